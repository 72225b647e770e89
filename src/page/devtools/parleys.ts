/** Parleys with people who stand still for it: of every kind, with every role, and by every body of the player. */
import { html, render } from 'lit-html';
import type { ParleyModeId } from '../../data/people/parley';
import { heroModelCount, heroSpriteKey } from '../../rules/looks/sprite-keys';
import { type ParleyState, parleyStance, resolveParleyApproach } from '../../rules/people/parley';
import { beginTelling } from '../../rules/people/parley-tale';
import type { Gender, Npc, NpcRole } from '../../rules/records/people';
import type { SceneFigure } from '../../rules/records/scenes';
import { npcPortraitUrl } from '../shell/faces';
import { openParleyScene, type ParleySetting } from '../skill/talk/parley-scene';
import { npcFigure } from '../stage/cast';
import { launcher, mockNpc, PREVIEW_DAY, PREVIEW_PLAYER, previewRng } from './mock-people';

const LADY = mockNpc('preview-lady', 'Lady Otsuru', 'lady', 'female');
/**
 * How much a parley of each kind needs to be won; kinds not named here take 34 in mockParleyState.
 */
const THRESHOLDS: Readonly<Partial<Record<ParleyModeId, number>>> = { court: 60, tea: 45 };

/**
 * Makes a new object for each parley, because the answers of the player are worked into it as the
 * scene goes on. Skill 55 stands against resistance 42 whatever the role, so the figures differ in
 * looks and words but not in difficulty.
 */
function mockParleyState(mode: ParleyModeId): ParleyState {
  const parley: ParleyState = {
    mode,
    skill: 55,
    resist: 42,
    stationGap: 0,
    warmth: 0,
    threshold: THRESHOLDS[mode] ?? 34,
    guard: 25,
    guardRise: 8,
    round: 0,
    stance: '',
    hint: '',
    status: 'ongoing',
  };
  // Called for what it does to the parley, as its result is dropped: the stance and the hint are
  // still empty here. The draw comes from the page's one shared stream, so what turns up depends
  // on what was pressed before.
  parleyStance(parley, previewRng);
  return parley;
}

/**
 * One teller serves all parleys of the page; it is made once, when the module loads, and not anew
 * for each scene.
 */
const tellRound = beginTelling();

interface Talk {
  title: string;
  npc?: Npc;
  you?: SceneFigure;
}

/**
 * Every parley of this module passes through here. A talk that names nobody is held with LADY, and
 * one that names no player figure is played by PREVIEW_PLAYER, so callers give only what they want
 * to vary.
 */
function openPreviewParley(
  mode: ParleyModeId,
  setting: ParleySetting,
  { title, npc = LADY, you = PREVIEW_PLAYER }: Talk,
): void {
  const parley = mockParleyState(mode);
  // Has to be extended by hand when a further setting under the open sky is used, since anything
  // not listed counts as indoors.
  const isOutdoors = setting === 'street' || setting === 'riverbank';
  openParleyScene({
    title,
    subtitle: `Preview · ${mode} in the ${setting}`,
    setting,
    day: PREVIEW_DAY,
    hour: 0.5,
    you,
    them: npcFigure(npc),
    face: npcPortraitUrl(npc),
    parley,
    // Must be given the same parley object as the scene itself, or the scene would show one state
    // while the answers change another.
    answer: (approach) => resolveParleyApproach(parley, approach, previewRng),
    // The station gap of 0 repeats the one in mockParleyState; the two have to agree for the words
    // to fit the odds.
    tell: (round) => tellRound({ mode, npc, stationGap: 0, isOutdoors }, npc.name, round),
    settle: ({ won, degree }) => ({
      heading: won ? 'Preview — won' : 'Preview — lost',
      lines: [`degree ${degree.toFixed(2)} · this is a scene preview, nothing saved.`],
    }),
  });
}

/**
 * The id becomes the data-p value of the button. It shares that attribute with the contest of wits
 * in the training section, so 'wits' is not free for use here.
 */
type Place = readonly [id: string, label: string, mode: ParleyModeId, setting: ParleySetting, talk: Talk];

const LORD = mockNpc('preview-lord', 'Lord Iwakura', 'lord');

const PARLEYS: readonly Place[] = [
  ['tea', 'Tea — chadō (teahouse)', 'tea', 'teahouse', { title: `Tea with ${LADY.name}` }],
  ['walk', 'Walk — riverbank', 'talk', 'riverbank', { title: `A walk with ${LADY.name}` }],
  ['talk', 'Talk — street', 'talk', 'street', { title: 'Talk of the harvest' }],
  ['court', 'Court — teahouse', 'court', 'teahouse', { title: `Courting ${LADY.name}` }],
  [
    'petition',
    'Petition the lord (contest · court hall)',
    'contest',
    'court',
    { title: `Petition ${LORD.name}`, npc: LORD },
  ],
];

/**
 * Makes new buttons at each call, and each press opens a parley with fresh state; the talk objects
 * themselves are only read.
 */
export const parleyButtons = (): HTMLButtonElement[] =>
  PARLEYS.map(([id, label, mode, setting, talk]) =>
    launcher(label, 'p', id, () => openPreviewParley(mode, setting, talk)),
  );

/**
 * Has no button in this module: the training section supplies it. The opponent is LADY by default.
 */
export const contestOfWits = (): void => openPreviewParley('contest', 'teahouse', { title: 'Contest — Strategy' });

/**
 * The label doubles as the name of the person met. Role and gender together must be unique,
 * because the id and the data-fig marker are made of them: the Empress is role 'emperor' with
 * gender 'female', hence 'emperor-female'.
 */
const PREVIEW_FIGURES: readonly (readonly [label: string, role: NpcRole, gender: Gender])[] = [
  ['Talvo ♂', 'talvo', 'male'],
  ['Talvo ♀', 'talvo', 'female'],
  ['Samurai ♂', 'samurai', 'male'],
  ['Samurai ♀', 'samurai', 'female'],
  ['Peasant ♂', 'peasant', 'male'],
  ['Peasant ♀', 'peasant', 'female'],
  ['Merchant ♂', 'merchant', 'male'],
  ['Merchant ♀', 'merchant', 'female'],
  ['Monk', 'monk', 'male'],
  ['Lady', 'lady', 'female'],
  ['Courtesan', 'courtesan', 'female'],
  ['Officer', 'officer', 'male'],
  ['Lord', 'lord', 'male'],
  ['Lord ♀', 'lord', 'female'],
  ['Emperor', 'emperor', 'male'],
  ['Empress', 'emperor', 'female'],
  ['Physician', 'physician', 'male'],
  ['Blacksmith', 'blacksmith', 'male'],
];

/**
 * The player stays the same for every button here and only the other figure changes; mountHeroes
 * does it the other way round.
 */
export function mountFigures(root: HTMLElement): void {
  const meet = (label: string, role: NpcRole, gender: Gender) => () =>
    openPreviewParley('talk', 'street', {
      title: `Figure check — ${label}`,
      npc: mockNpc(`preview-${role}-${gender}`, label, role, gender),
    });
  render(
    html`<h2>Scene figures — every role (sprite check)</h2>
      <p class="hint">
        Each button parleys in the street against that role. A role without art falls back to the procedural figure.
      </p>
      <div class="launchers">
        ${PREVIEW_FIGURES.map(([label, role, gender]) => launcher(label, 'fig', `${role}-${gender}`, meet(label, role, gender)))}
      </div>`,
    root,
  );
}

export function mountHeroes(root: HTMLElement): void {
  // The index counts from 0 and the titles from 1, so data-hero="male-0" opens 'male model 1'.
  const play = (gender: Gender, modelIndex: number) => () => {
    const id = 'preview-hero';
    const spriteKey = heroSpriteKey({ id, gender, ageYears: 30 }, modelIndex);
    // The id, gender, index and sprite key must change together, as the key is made from the other
    // three. Name, role and sash are still those of PREVIEW_PLAYER, for women too.
    openPreviewParley('talk', 'street', {
      title: `Player body — ${gender} model ${modelIndex + 1}`,
      you: { ...PREVIEW_PLAYER, id, gender, spriteKey, modelIndex },
    });
  };
  // The number of buttons follows heroModelCount, so a new model gets its button without a change
  // here.
  const models = (gender: Gender, sign: string) =>
    Array.from({ length: heroModelCount(gender) }, (_, n) =>
      launcher(`Hero ${sign} ${n + 1}`, 'hero', `${gender}-${n}`, play(gender, n)),
    );
  render(
    html`<h2>Player body — every hero model</h2>
      <p class="hint">The head’s body is a model chosen and saved, not derived from the role.</p>
      <div class="launchers">${models('male', '♂')} ${models('female', '♀')}</div>`,
    root,
  );
}
