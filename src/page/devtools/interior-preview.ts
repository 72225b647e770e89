/**
 * The inside of any building, outside a game: `?seed=12`, `&kind=inn` or `&kind=palace` to begin there,
 * `&time=night`, and `&people=1` with the residents of a town who are there at that hour.
 */
import { capital } from '../../rules/base/words';
import { HOUSE_TIERS } from '../../rules/towns/interior/occupants';
import './preview-bar.css';
import { createRng } from '../../rules/base/rng';
import { sampleState } from '../../rules/family/sample-house';
import { createLordHousehold } from '../../rules/people/npc-families';
import { ensureVenueKeepers, generateVillageNpcs } from '../../rules/people/population';
import type { InteriorKind } from '../../rules/records/interior';
import type { Npc } from '../../rules/records/people';
import { buildInteriorLayout } from '../../rules/towns/interior/layout';
import { runInteriorScene } from '../interiors/scene';
import type { SceneHandle } from '../shell/contract';
import { idleScene, nothing, previewPerson, previewSeed, startAt } from './preview-stage';

/**
 * The place in this list is what the page remembers, and the two arrows walk it in this order. It
 * also supplies the venues that residents need keepers for.
 */
const KINDS: readonly InteriorKind[] = [
  'house',
  'store',
  'bookshop',
  'blacksmith',
  'stable',
  'inn',
  'tavern',
  'dojo',
  'shrine',
  'manor',
];
/**
 * The second value is the share of the day that has passed, so Midday is 0.5.
 */
const TIMES = [
  ['Dawn', 0.22],
  ['Midday', 0.5],
  ['Dusk', 0.78],
  ['Night', 0.96],
] as const;
const DAY = 30;
const VILLAGE = 'preview';

const query = new URLSearchParams(location.search);
const seed = previewSeed(query);
/**
 * Nothing is checked here: the page must hold an element of each id asked for.
 */
const element = <E extends HTMLElement>(id: string) => document.getElementById(id) as E;

/**
 * A palace is no kind of its own but a manor with this flag set, which is why the next line turns
 * it into the place of 'manor'.
 */
let isPalace = query.get('kind') === 'palace';
let kind = isPalace ? KINDS.indexOf('manor') : startAt(KINDS, query.get('kind'), 0);
let tier = startAt(HOUSE_TIERS, query.get('tier'), 1);
let time = startAt(
  TIMES.map(([name]) => name),
  query.get('time'),
  1,
);
/**
 * Undefined until the first mount.
 */
let scene: SceneHandle | undefined;

/** Residents of a seat with their ruler; the first household lives in the house that is shown. */
function residents(): Npc[] {
  // Without the parameter the rooms stay without residents.
  if (!query.has('people')) return [];
  // A new generator from the same seed at each call, so a change of hour or building brings back
  // the same people.
  const rng = createRng(seed);
  const npcs = generateVillageNpcs(rng, 'castle-town', VILLAGE);
  const court = createLordHousehold(rng, { npcId: 'ruler', name: 'Kitano Sadahiro', emperor: isPalace }, VILLAGE);
  // Works on npcs in place. A house needs no keeper, so it is left out of the list.
  ensureVenueKeepers(
    npcs,
    VILLAGE,
    KINDS.filter((name) => name !== 'house'),
  );
  // Takes the first person with children, or simply the first one if nobody has any.
  const family = npcs.find(({ childIds }) => childIds.length > 0) ?? npcs[0]!;
  const isHome = ({ id }: Npc) => [family.id, family.spouseId, ...family.childIds].includes(id);
  // Members of that family are copied with a new home, which must be the same 'house' that mount
  // passes to the layout; the others go through unchanged.
  return [...npcs, ...court].map((npc) => (isHome(npc) ? { ...npc, homeId: 'house' } : npc));
}

/**
 * Rebuilds the whole scene from the variables above, so a button has only to change one of them
 * and call this.
 */
function mount(): void {
  // The old scene must stop before the next one starts on the same canvas.
  scene?.stop();
  const shown = KINDS[kind]!;
  const [label, fraction] = TIMES[time]!;
  const rank = isPalace ? 'palace' : "lord's manor";
  const layout = buildInteriorLayout(seed, VILLAGE, shown, shown, {
    name: shown === 'house' ? `House (${HOUSE_TIERS[tier]})` : capital(shown),
    verb: 'Enter',
    grand: shown === 'manor' && isPalace,
    tier: HOUSE_TIERS[tier]!,
  });
  // A new state at each mounting. The spawn point is copied, so that moving the person leaves the
  // layout's own point alone.
  const state = sampleState({
    day: DAY,
    npcs: residents(),
    factions: [],
    villages: {},
    currentVillageId: VILLAGE,
    person: previewPerson(),
    pos: { ...layout.spawn },
  });
  // Leaving mounts the same room again, as there is no street to go out to. The idle handlers come
  // first, so that those written after them win.
  scene = runInteriorScene(element<HTMLCanvasElement>('int'), state, layout, {
    ...idleScene(fraction),
    onInteractNpc: nothing,
    onStation: nothing,
    onLeave: mount,
    extraOccupants: () => [],
    isPlayerResidence: false,
    playerSeat: () => null,
  });

  const tierButton = element<HTMLButtonElement>('tier');
  // The tier button has a meaning for two kinds: a house goes through its tiers, and a manor
  // changes between lord and palace.
  tierButton.disabled = shown !== 'house' && shown !== 'manor';
  tierButton.textContent = `Tier: ${shown === 'manor' ? rank : HOUSE_TIERS[tier]}`;
  element('time').textContent = `Time: ${label}`;
  // Kinds without a grade add nothing to the line.
  const grade = shown === 'house' ? ` · ${HOUSE_TIERS[tier]}` : shown === 'manor' ? ` · ${rank}` : '';
  element('info').textContent = `${shown}${grade} · ${layout.tilesX}×${layout.tilesY} tiles · ${label} · seed ${seed}`;
}

/**
 * The change must come first, because mount reads the variables it sets.
 */
const onClick = (id: string, change: () => void) => {
  element(id).onclick = () => {
    change();
    mount();
  };
};
/**
 * Goes round at both ends. Adding the length keeps a step back from turning negative: with ten
 * kinds, 0 and -1 give 9, and 9 and 1 give 0.
 */
const turn = (at: number, step: number, { length }: readonly unknown[]) => (at + step + length) % length;

onClick('prev', () => {
  kind = turn(kind, -1, KINDS);
});
onClick('next', () => {
  kind = turn(kind, 1, KINDS);
});
onClick('tier', () => {
  // The tier of the house is kept while a manor is shown, and the flag is kept while a house is.
  if (KINDS[kind] === 'manor') isPalace = !isPalace;
  else tier = turn(tier, 1, HOUSE_TIERS);
});
onClick('time', () => {
  time = turn(time, 1, TIMES);
});
// Shows the first room without waiting for a button.
mount();
