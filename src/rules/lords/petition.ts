/** What a petition before a lord's hall wins. */
import type { ParleySummary, SceneResultText } from '../records/scenes';
import type { GameState } from '../state';

/**
 * The bound itself is not enough: a degree of 0.6 wins 4, anything above it 8.
 */
const CLEARLY_WON = 0.6;

/** Whoever is sworn to the lord wins his favour with it. */
export function settlePetition(
  state: Pick<GameState, 'person' | 'service'>,
  { won, degree, alarmed }: ParleySummary,
  isLiege: boolean,
): SceneResultText {
  const { person, service } = state;
  if (won) {
    const isClear = degree > CLEARLY_WON;
    const gain = isClear ? 8 : 4;
    person.renown += gain;
    // Added directly and not through addServiceFavor, so blood does not multiply it and the text
    // names exactly what was gained.
    if (isLiege) service.favor += gain;
    const favor = isLiege ? ` Favor with your liege +${gain}.` : '';
    return {
      heading: isClear ? 'The hall is yours' : 'You are heard',
      lines: [`Your petition carries. Renown +${gain}.${favor}`],
    };
  }
  // An alarmed hall gives nothing and takes nothing; a calm defeat still earns the one point of
  // renown below.
  if (alarmed) {
    return {
      heading: 'Laughed from the hall',
      lines: ['Your words fall flat, and the hall turns cold. Nothing is granted this day.'],
    };
  }
  person.renown += 1;
  return {
    heading: 'A clerk takes your name',
    lines: ['You hold your ground but win nothing today. Renown +1.'],
  };
}
