/** Any two fighters in any arena, on any terms. */
import { html, render } from 'lit-html';
import { type ArenaId, DUEL_ARENAS } from '../../data/combat/duel-arenas';
import { DAYS_PER_SEASON, SEASON_NAMES, type SeasonName } from '../../rules/base/calendar';
import type { DuelMode, FighterSpec } from '../../rules/records/duel';
import type { Gender, NpcRole } from '../../rules/records/people';
import { type DuelRequest, openDuelScene } from '../duel/duel-scene';
import { live } from '../shell/live';
import { chosenHero, heroName } from './preview-choice';

type Look = Pick<FighterSpec, 'role' | 'gender' | 'archetype' | 'beast' | 'modelIndex'>;

const person = (role: NpcRole, gender: Gender = 'male', archetype?: string): Look => ({ role, gender, archetype });

const FOES: Readonly<Record<string, Look>> = {
  'Samurai ♂': person('samurai'),
  'Samurai ♀': person('samurai', 'female'),
  'Talvo ♂': person('talvo'),
  'Talvo ♀': person('talvo', 'female'),
  Monk: person('monk'),
  Merchant: person('merchant'),
  'Peasant ♂': person('peasant'),
  'Peasant ♀': person('peasant', 'female'),
  'Noble ♀': person('lady', 'female'),
  Lord: person('lord'),
  Emperor: person('emperor'),
  'Samurai ♂ II': person('samurai', 'male', 'samurai2'),
  'Samurai ♂ III': person('samurai', 'male', 'samurai3'),
  'Samurai ♀ II': person('samurai', 'female', 'samurai2'),
  'Samurai ♀ III': person('samurai', 'female', 'samurai3'),
  'Bandit ♂': person('peasant', 'male', 'bandit'),
  'Bandit ♀': person('peasant', 'female', 'bandit'),
  Wolf: { ...person('peasant'), beast: 'wolf' },
  Bear: { ...person('peasant'), beast: 'bear' },
  Boar: { ...person('peasant'), beast: 'boar' },
};

const MODES: readonly DuelMode[] = ['yield', 'spar', 'steel'];

const fighter = (look: Look, name: string, kenjutsu: number, isPlayer: boolean): FighterSpec => ({
  ...look,
  name,
  kenjutsu,
  constitution: 46,
  healthFrac: 1,
  style: null,
  firstStrike: null,
  tenguLeap: isPlayer,
});

type Terms = Pick<DuelRequest, 'title' | 'arena' | 'mode' | 'day'>;

function fight(terms: Terms, skill: number, foe: FighterSpec): void {
  const hero = chosenHero();
  document.body.classList.add('ingame');
  openDuelScene({
    ...terms,
    player: fighter({ ...hero, role: 'talvo' }, heroName(hero), skill, true),
    foe,
    onEnd: ({ winner, reason }) => ({
      heading: winner === 'player' ? 'Preview — you win' : 'Preview — you lose',
      lines: [`${reason} · scene preview, nothing saved.`],
    }),
    onClose: () => {},
  });
}

/** For scripted checks of an arena. */
export function previewDuel(arena: ArenaId): void {
  const foe = fighter(person('talvo'), 'Hayashi Gennosuke', 46, false);
  fight({ title: `Arena check — ${arena}`, arena, mode: 'steel', day: 40 }, 52, foe);
}

export function mountDuels(root: HTMLElement): void {
  const begin = (event: Event) => {
    event.preventDefault();
    const asked = new FormData(event.target as HTMLFormElement);
    const choice = (name: string) => String(asked.get(name));
    live.dayFraction = Number(choice('hour')) / 24;
    fight(
      {
        title: `${choice('foe')} — ${choice('arena')}`,
        arena: choice('arena') as ArenaId,
        mode: choice('mode') as DuelMode,
        day: SEASON_NAMES.indexOf(choice('season') as SeasonName) * DAYS_PER_SEASON,
      },
      Number(choice('skill')),
      fighter(FOES[choice('foe')]!, choice('foe'), Number(choice('foe-skill')), false),
    );
  };
  const choose = (label: string, name: string, of: readonly string[], first = of[0]) => html`
    <label>${label} <select name=${name}>${of.map((one) => html`<option ?selected=${one === first}>${one}</option>`)}</select></label>
  `;
  const skill = (label: string, name: string, value: number) => html`
    <label>${label} <input type="number" name=${name} min="0" max="255" .value=${String(value)} /></label>
  `;
  render(
    html`<h2><i class="bm-kanji">刀</i> Duels</h2>
      <form class="launchers" data-duel @submit=${begin}>
        ${skill('Your kenjutsu', 'skill', 52)}
        ${choose('against', 'foe', Object.keys(FOES))} ${skill('kenjutsu', 'foe-skill', 46)}
        ${choose('at the', 'arena', Object.keys(DUEL_ARENAS))} ${choose('terms', 'mode', MODES, 'steel')}
        ${choose('in', 'season', SEASON_NAMES)} ${choose('at', 'hour', ['8', '12', '17', '20', '2'], '12')}
        <button class="primary">Fight</button>
      </form>`,
    root,
  );
}
