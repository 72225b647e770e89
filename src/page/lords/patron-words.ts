/** What the patrons have to say is heard all at once, in the hall of whoever says it. */
import { html, nothing } from 'lit-html';
import { heroSpriteKey, spriteKeysForNpc } from '../../rules/looks/sprite-keys';
import { genderOfRuler, wordsOf } from '../../rules/lords/ruler-words';
import { courtRankName, liegeFaction } from '../../rules/lords/service';
import { findNpcAnywhere } from '../../rules/people/npc-lookup';
import type { GameState } from '../../rules/state';
import { EFFECTS, openSounding } from '../audio/effects';
import { eventPicture } from '../happenings/event-picture';
import { typeset } from '../kit/typeset';
import { openModal } from '../shell/modals';
import { newRank } from './new-rank';

const DRUM = 0.2;

const SEATS = {
  lord: { place: 'scene-bg/parley-court', at: [480, 470], ruler: { x: 84, y: 10 } },
  throne: { place: 'scene-bg/court-hall', at: [480, 540], ruler: { x: 0, y: 34 } },
} as const;

export function showPatronNotices(state: GameState): boolean {
  const { news } = state;
  const notices = [...(news?.patronNotices ?? [])];
  if (!news || notices.length === 0) return false;
  const sounding = openSounding();
  openModal(
    'Word from Your Patron',
    html`${inTheirHall(state, notices)} ${notices.map((notice) => html`<p class="event-prompt">${typeset(notice)}</p> ${newRank(state, notice)}`)}
      <div class="event-choices">
        <button class="event-choice" data-close><span class="choice-label">So be it</span></button>
      </div>`,
    {
      seal: '命',
      subtitle: wordsOf(genderOfRuler(liegeFaction(state)), 'Rank and duty are the lord’s to bestow'),
      onClosed() {
        news.patronNotices.splice(0, notices.length);
        sounding.stop();
      },
    },
  );
  sounding.play(EFFECTS.drum, DRUM);
  return true;
}

/** Before the emperor when the court gives a title or takes a charge away, else before the head's own lord; a lord who was left receives nobody. */
function inTheirHall(state: GameState, notices: readonly string[]): unknown {
  // Of a house that has fallen a messenger tells, not another patron.
  if (notices.every((notice) => notice.includes('has lost its last town'))) return nothing;
  const title = courtRankName(state);
  const isCourts = notices.some((notice) => notice.includes('The court ') || (title && notice.includes(title)));
  const house = isCourts ? state.factions.find(({ kind }) => kind === 'court') : liegeFaction(state);
  if (!house) return nothing;
  // The people of a town that was never seen are not known yet.
  const role = isCourts ? 'emperor' : 'lord';
  const stranger = { id: house.lordNpcId, role, gender: genderOfRuler(house), age: 45 } as const;
  const ruler = findNpcAnywhere(state, house.lordNpcId) ?? stranger;
  const { person, heroModel } = state;
  const kneeling = `${heroSpriteKey(person, heroModel)}-sit`;
  const seat = isCourts ? SEATS.throne : SEATS.lord;
  return eventPicture(state, {
    ...seat,
    standing: [
      { show: `characters/${spriteKeysForNpc(ruler, '-sit')[0]!}`, ...seat.ruler },
      { show: `characters/${kneeling}`, x: -120, turned: true },
    ],
  });
}
