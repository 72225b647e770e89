/**
 * A settlement of any kind, outside a game: `?kind=fishing`, `&season=winter`, `&time=night`, `&seed=12`; `&at=0.5,0.8`
 * begins at that share of the map's width and height, `&bare=1` leaves out names, signs and the buttons.
 */
import './preview-bar.css';
import { seasonName } from '../../rules/base/calendar';
import type { Archetype, Faction, Village, WorldNode } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { estateYards } from '../../rules/towns/estate-grounds';
import { sceneHeight, sceneWidth } from '../../rules/world/collision';
import { buildEstateMap } from '../../rules/world/estate';
import { buildVillage } from '../../rules/world/village';
import type { VillageSceneHandle } from '../shell/contract';
import { mountVillageScene } from '../towns/scene';
import { idleScene, nothing, previewPerson, previewSeed, startAt } from './preview-stage';

/**
 * The name is what the address and the button use, and the order is that in which the button goes
 * round. Castle and capital share an archetype and are told apart by two flags in mount(). The
 * estate's archetype only fills its node, as its map is built another way.
 */
const KINDS: readonly (readonly [name: string, archetype: Archetype])[] = [
  ['farming', 'farming-hamlet'],
  ['fishing', 'fishing-village'],
  ['market', 'market-town'],
  ['post', 'post-town'],
  ['shrine', 'shrine-town'],
  ['castle', 'castle-town'],
  ['capital', 'castle-town'],
  ['estate', 'farming-hamlet'],
];
/**
 * One day for each stop of the season button; the names are worked out from these days.
 */
const SEASON_DAYS = [0, 30, 60, 90] as const;
/**
 * The name for address and button, with the share of the day at which the scene stands.
 */
const TIMES = [
  ['morning', 0.27],
  ['noon', 0.5],
  ['evening', 0.76],
  ['night', 0.95],
] as const;
/**
 * Only these fields are filled, and the cast hides the rest from the type checker. Its id ties
 * together the node's lord and the homestead's faction.
 */
const RULER = { id: 'ruler', color: '#2f6db0', seatId: '', kind: 'house' } as Faction;

declare global {
  interface Window {
    /** For scripted checks of the page. */
    __town?: { state: GameState; village: Village; ready: boolean };
  }
}

const query = new URLSearchParams(location.search);
const seed = previewSeed(query);
/**
 * The element type is taken on the caller's word, and a missing id would give null in spite of it.
 */
const element = <E extends HTMLElement>(id: string) => document.getElementById(id) as E;

/**
 * The names are passed in the order of KINDS, so that the result can serve as an index into it.
 * Season and time below follow the same pattern.
 */
let kind = startAt(
  KINDS.map(([name]) => name),
  query.get('kind'),
  0,
);
let season = startAt(
  SEASON_DAYS.map((day) => seasonName(day)),
  query.get('season'),
  1,
);
let time = startAt(
  TIMES.map(([name]) => name),
  query.get('time'),
  1,
);
let scene: VillageSceneHandle | undefined;

/**
 * Builds the grounds from a made-up homestead of tier 3. The state holds just these two fields, so
 * whatever else the builder comes to read must be added here.
 */
function estate(): Village | undefined {
  const homestead = { villageId: 'home', tier: 3, name: 'The family seat', factionId: RULER.id };
  const levels = { pond: 1, garden: 1, smokehouse: 1, guesthouse: 1, workshop: 1 };
  return buildEstateMap({ homestead, life: { levels } } as unknown as GameState);
}

/**
 * Builds everything anew from the three indexes, so a button need only move its index and call
 * this.
 */
function mount(): void {
  // The old scene has to stop first, as the next one takes the same canvas.
  scene?.stop();
  const [name, archetype] = KINDS[kind]!;
  const [hour, fraction] = TIMES[time]!;
  const day = SEASON_DAYS[season]!;
  const node: WorldNode = {
    villageId: name,
    name,
    archetype,
    lordId: RULER.id,
    isCapital: name === 'capital',
    isCastleSeat: name === 'castle',
    pos: { x: 0, y: 0 },
  };
  // Set for the estate alone. It then stands in for the generated village, and further down it
  // also adds the map and its yards to the scene's options.
  const map = name === 'estate' ? estate() : undefined;
  const village = map ?? buildVillage(seed, node, [RULER]);
  // '0.5,0.8' gives 0.5 and 0.8, which on a scene 1000 wide puts x at 500. A missing, unreadable
  // or zero share on either side fails the test below, and the spawn point is used instead.
  const [across, down] = (query.get('at') ?? '').split(',').map(Number);
  const state = {
    seed,
    day,
    npcs: village.npcs,
    factions: [RULER],
    villages: { [name]: village },
    currentVillageId: name,
    overworld: { nodes: [node] },
    person: previewPerson(),
    heroModel: null,
    mount: null,
    pos: across && down ? { x: across * sceneWidth(village), y: down * sceneHeight(village) } : { ...village.spawn },
  } as unknown as GameState;
  // Window and frame callback hold the same object, so a script sees the change to true. Each
  // mount makes a new one, which starts as not ready until its own scene has drawn.
  const hook = { state, village, ready: false };
  window.__town = hook;
  // The idle callbacks are spread first, so those written out here take their place.
  scene = mountVillageScene(element<HTMLCanvasElement>('town'), state, {
    ...idleScene(fraction),
    onFrame: () => {
      hook.ready = true;
    },
    onInteract: nothing,
    onInteractNpc: nothing,
    onEnterHouse: nothing,
    onLeaveVillage: nothing,
    cinematic: query.has('bare'),
    ...(map && { map, yards: estateYards({ tier: 3 }, map) }),
  });
  // All labels are written here, so they fit the scene after any button and also on the first
  // mount.
  element('kind').textContent = `Kind: ${name}`;
  element('season').textContent = `Season: ${seasonName(day)}`;
  element('time').textContent = `Time: ${hour}`;
  element('info').textContent = `${village.tilesX}×${village.tilesY} tiles · seed ${seed}`;
}

element('kind').onclick = () => {
  // Goes round: after index 7, the last of eight, comes 0.
  kind = (kind + 1) % KINDS.length;
  mount();
};
element('season').onclick = () => {
  season = (season + 1) % SEASON_DAYS.length;
  mount();
};
element('time').onclick = () => {
  time = (time + 1) % TIMES.length;
  mount();
};
// The bar is hidden and not removed, because mount() still writes its labels.
if (query.has('bare')) document.querySelector<HTMLElement>('.preview-bar')!.style.display = 'none';
mount();
