/** Duels on every term, with every body; and any two fighters in any arena. */
import { html, render } from 'lit-html';
import { type ArenaId, DUEL_ARENAS } from '../../data/combat/duel-arenas';
import { DAYS_PER_SEASON, SEASON_NAMES, type SeasonName } from '../../rules/base/calendar';
import type { DuelMode, FighterSpec } from '../../rules/records/duel';
import type { Gender, NpcRole } from '../../rules/records/people';
import { type DuelRequest, openDuelScene } from '../duel/duel-scene';
import { live } from '../shell/live';
import { launcher, PREVIEW_DAY, PREVIEW_PLAYER } from './mock-people';
import { nothing } from './preview-stage';

/**
 * The part of a fighter that decides how he is drawn; fighter adds the name and the numbers.
 */
type Look = Pick<FighterSpec, 'role' | 'gender' | 'archetype' | 'beast'>;

/**
 * Gender falls back to male, and archetype stays undefined where none is named.
 */
const person = (role: NpcRole, gender: Gender = 'male', archetype?: string): Look => ({ role, gender, archetype });

/**
 * Feeds both the model duels and, through FOES, the list of opponents in the form. A look added
 * here appears in both places.
 */
const PREVIEW_MODELS: Readonly<Record<string, Look>> = {
  'Samurai ♂': person('samurai'),
  'Samurai ♀': person('samurai', 'female'),
  'Talvo ♂': person('talvo'),
  'Talvo ♀': person('talvo', 'female'),
  Monk: person('monk'),
  Merchant: person('merchant'),
  'Peasant ♂': person('peasant'),
  'Peasant ♀': person('peasant', 'female'),
  'Noble ♀': person('lady', 'female'),
  'Samurai ♂ II': person('samurai', 'male', 'samurai2'),
  'Samurai ♂ III': person('samurai', 'male', 'samurai3'),
  'Samurai ♀ II': person('samurai', 'female', 'samurai2'),
  'Samurai ♀ III': person('samurai', 'female', 'samurai3'),
  'Bandit ♂': person('peasant', 'male', 'bandit'),
  'Bandit ♀': person('peasant', 'female', 'bandit'),
};

/**
 * Adds rulers and beasts, which can be met through the form but have no button among the model
 * duels. A beast keeps the role and gender of a peasant and carries its kind beside them. The keys
 * double as option values, so the form finds its foe by the text of the option.
 */
const FOES: Readonly<Record<string, Look>> = {
  ...PREVIEW_MODELS,
  Lord: person('lord'),
  Emperor: person('emperor'),
  Wolf: { ...person('peasant'), beast: 'wolf' },
  Bear: { ...person('peasant'), beast: 'bear' },
  Boar: { ...person('peasant'), beast: 'boar' },
};

/**
 * Whoever is built here begins in full health, with no style, no first strike and no leap, so two
 * bouts differ in looks, kenjutsu, constitution and the terms of the request.
 */
const fighter = (look: Look, name: string, kenjutsu: number, constitution: number): FighterSpec => ({
  ...look,
  name,
  kenjutsu,
  constitution,
  healthFrac: 1,
  style: null,
  firstStrike: null,
  tenguLeap: false,
});

/**
 * The player keeps one look and one name whatever his strength.
 */
const player = (kenjutsu: number, constitution: number): FighterSpec =>
  fighter(person('talvo'), PREVIEW_PLAYER.name, kenjutsu, constitution);

const PLAYER = player(52, 48);
/**
 * Far above the 6 and 16 of the weak foes, so that a bout soon comes to its end.
 */
const STRONG_PLAYER = player(120, 90);
const SWORDSMAN = fighter(person('talvo'), 'Hayashi Gennosuke', 46, 44);
const FOOTPAD = fighter(person('peasant'), 'A cornered footpad', 6, 16);

/**
 * Whatever is left out falls back to the defaults in openPreviewDuel. Leave a field out instead of
 * setting it to undefined, because an undefined value would still replace the default.
 */
interface Bout extends Partial<Pick<DuelRequest, 'arena' | 'mode' | 'day' | 'player' | 'foe'>> {
  title: string;
  /** What kind of test it is. */
  test?: string;
  /** In place of who has won. */
  heading?: string;
}

/**
 * The one way into the duel scene from here. The test and heading are taken out first, as they
 * serve the closing text alone; the rest of the bout is laid over the defaults. A bout with just a
 * title is therefore a steel duel in the dojo between PLAYER and SWORDSMAN.
 */
function openPreviewDuel({ test = 'scene preview', heading, ...bout }: Bout): void {
  openDuelScene({
    arena: 'dojo',
    mode: 'steel',
    day: PREVIEW_DAY,
    player: PLAYER,
    foe: SWORDSMAN,
    ...bout,
    // Stands after the spread along with onClose, so the closing text is the same in form for each
    // bout. A heading given by the bout wins over the one that names the winner.
    onEnd: ({ winner, reason }) => ({
      heading: heading ?? (winner === 'player' ? 'Preview — you win' : 'Preview — you lose'),
      lines: [`${reason} · ${test}, nothing saved.`],
    }),
    onClose: nothing,
  });
}

/** For scripted checks of an arena. */
export function previewDuel(arena: ArenaId): void {
  document.body.classList.add('ingame');
  // The fixed heading keeps the closing title the same whoever wins.
  openPreviewDuel({ title: `Arena check — ${arena}`, arena, test: 'arena check', heading: 'Preview' });
}

/**
 * Exported so that a spar can be opened without the buttons; it takes the default fighters and
 * arena.
 */
export const spar = (): void => openPreviewDuel({ title: 'Spar — Kenjutsu (to the brink)', mode: 'spar' });

/**
 * The two steel rows name no mode because steel is the default. The id marks the launcher.
 */
const DUELS: readonly (readonly [id: string, label: string, bout: Bout])[] = [
  ['yield', 'Fight to yield (safe)', { title: `Fight to Yield — ${SWORDSMAN.name}`, mode: 'yield' }],
  ['steel', 'Steel (lethal)', { title: `Steel — ${SWORDSMAN.name}` }],
  ['weak', 'Steel — weak foe (behead)', { title: 'Steel — a cornered footpad', player: STRONG_PLAYER, foe: FOOTPAD }],
];

/**
 * In the order of the select; the form picks steel as the preselected one, although it stands
 * last.
 */
const MODES: readonly DuelMode[] = ['yield', 'spar', 'steel'];

export function mountDuels(root: HTMLElement): void {
  // Turns the form into a bout. The names asked for here must match those given to choose and
  // skill below, since a missing one would be read as the text 'null'.
  const begin = (event: Event) => {
    // Without this the browser would submit the form and load the page anew.
    event.preventDefault();
    const asked = new FormData(event.target as HTMLFormElement);
    const choice = (name: string) => String(asked.get(name));
    // The hour becomes a share of the day, so 12 gives 0.5 and 20 gives about 0.833. It is set on
    // the shared live object before the scene opens.
    live.dayFraction = Number(choice('hour')) / 24;
    document.body.classList.add('ingame');
    // The day is the place of the season in SEASON_NAMES times the length of a season: the first
    // season gives day 0, the third gives twice DAYS_PER_SEASON. Both constitutions are held at
    // 46, so the two kenjutsu fields set the difference between the fighters.
    openPreviewDuel({
      title: `${choice('foe')} — ${choice('arena')}`,
      arena: choice('arena') as ArenaId,
      mode: choice('mode') as DuelMode,
      day: SEASON_NAMES.indexOf(choice('season') as SeasonName) * DAYS_PER_SEASON,
      player: player(Number(choice('skill')), 46),
      foe: fighter(FOES[choice('foe')]!, choice('foe'), Number(choice('foe-skill')), 46),
    });
  };
  // A labelled select. The option equal to first is preselected, which is the head of the list
  // unless the caller names another.
  const choose = (label: string, name: string, of: readonly string[], first = of[0]) => html`
    <label>${label} <select name=${name}>${of.map((one) => html`<option ?selected=${one === first}>${one}</option>`)}</select></label>
  `;
  // The number is held between 0 and 255 by the browser's own check on submitting.
  const skill = (label: string, name: string, value: number) => html`
    <label>${label} <input type="number" name=${name} min="0" max="255" .value=${String(value)} /></label>
  `;
  render(
    html`<h2>Duels</h2>
      <div class="launchers">
        ${DUELS.map(([id, label, bout]) => launcher(label, 'd', id, () => openPreviewDuel(bout)))}
      </div>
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

export function mountModelDuels(root: HTMLElement): void {
  // Returns the handler for one look. The foe gets the same 6 and 16 as the footpad, whatever his
  // role, so the looks are tried on equal terms.
  const openModelDuel = (label: string, look: Look) => () =>
    openPreviewDuel({
      title: `Model test — ${label}`,
      player: STRONG_PLAYER,
      foe: fighter(look, label, 6, 16),
      test: 'model test',
    });
  render(
    html`<h2>Model duels — behead test (every sprite set)</h2>
      <p class="hint">
        Fight each weak foe and choose the kill, to check the duel poses and the kneeling beheading of each sprite set.
      </p>
      <div class="launchers">
        ${Object.entries(PREVIEW_MODELS).map(([label, look]) => launcher(label, 'model', label, openModelDuel(label, look)))}
      </div>`,
    root,
  );
}
