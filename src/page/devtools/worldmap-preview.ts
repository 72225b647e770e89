/**
 * The province of any seed, outside a game: `?seed=12`, `&vp=coast` to begin at the coast, `&time=0.9` for a fixed
 * time of day, `&view=map` for the whole province at a glance.
 */
import './preview-bar.css';
import { seasonName } from '../../rules/base/calendar';
import { clampBetween } from '../../rules/base/rng';
import type { Faction, MapProp, Point, WorldNode } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { generateWorld } from '../../rules/world/generate';
import type { WorldMapSceneHandle } from '../shell/contract';
import { runWorldMapScene } from '../worldmap/scene';
import { idleScene, nothing, previewPerson, previewSeed } from './preview-stage';
import { runProvinceOverview } from './province-overview';
import { coastViewpoint, viewpointsOf } from './viewpoints';

/** For scripted checks of the page. */
interface PreviewHook {
  /**
   * The state of the mounted scene itself and not a copy; the arrow keys move the traveller
   * through it.
   */
  state: GameState;
  nodes: WorldNode[];
  props: MapProp[];
  /** The time of day, 0 to 0.999. */
  hour: number;
  /** True once the mounted scene has drawn a frame. */
  ready: boolean;
}

declare global {
  interface Window {
    __wm?: PreviewHook;
  }
}

const SEASON_DAYS = [0, 30, 60, 90] as const;
const FACTION_COLOURS = ['#c1362f', '#2f6db0', '#3f8f4e', '#8a4fb0', '#c98a1e', '#1f9c9c', '#b04f7a', '#6b6f2a'];
/**
 * How far one key press moves the place, in the units of the map.
 */
const ARROW_STEP = 40;
const ARROWS: Readonly<Record<string, Point>> = {
  ArrowLeft: { x: -ARROW_STEP, y: 0 },
  ArrowRight: { x: ARROW_STEP, y: 0 },
  ArrowUp: { x: 0, y: -ARROW_STEP },
  ArrowDown: { x: 0, y: ARROW_STEP },
};

const query = new URLSearchParams(location.search);
const seed = previewSeed(query);
const timeText = query.get('time');
/**
 * Missing, empty or unreadable text leaves this undefined, and mount() then takes 0.5. Text '0' is
 * not empty and stands as 0, while 1.5 is brought down to 0.999.
 */
const fixedTime = timeText && !Number.isNaN(Number(timeText)) ? clampBetween(Number(timeText), 0, 0.999) : undefined;
/**
 * Generated once; every mount shares this same land.
 */
const { overworld } = generateWorld(seed);
const views = viewpointsOf(overworld.props);
/**
 * Each lord once, in the order in which the settlements name them.
 */
const lords = [...new Set(overworld.nodes.map((node) => node.lordId))];
/**
 * The colours go round: with eight of them, the ninth lord has the first again.
 */
const factions = lords.map((id, i) => ({ id, name: id, color: FACTION_COLOURS[i % FACTION_COLOURS.length]! }));

type ViewList = keyof typeof views;
/**
 * Each list remembers its own place, so coming back to it goes on from there.
 */
const indexes: Record<ViewList, number> = { ranges: 0, waters: 0, bridges: 0, lakes: 0, forests: 0 };
/**
 * Both runners take the same arguments, so mount() need not know which it has.
 */
const run = query.get('view') === 'map' ? runProvinceOverview : runWorldMapScene;
let season = 1;
let scene: WorldMapSceneHandle | undefined;

const element = (id: string) => document.getElementById(id)!;

/**
 * Replaces the running scene with one at the given place, in the season now chosen. Everything but
 * the land and its factions is made anew.
 */
function mount(place: Point, view: string): void {
  scene?.stop();
  const day = SEASON_DAYS[season]!;
  // The place is copied, because the arrow keys change the position and would otherwise shift the
  // stored viewpoint.
  const state = {
    worldPos: { ...place },
    day,
    mount: null,
    person: previewPerson(),
    factions: factions as Faction[],
    villages: {},
    npcs: [],
    quests: [],
    commissions: [],
    clearedSpots: {},
    consumedJourneys: [],
    seed,
    overworld,
  } as unknown as GameState;
  const hook: PreviewHook = {
    state,
    nodes: overworld.nodes,
    props: overworld.props,
    hour: fixedTime ?? 0.5,
    ready: false,
  };
  // Set before the scene runs, so that its first frame already has this hook to mark.
  window.__wm = hook;
  scene = run(element('wm') as HTMLCanvasElement, state, {
    ...idleScene(hook.hour),
    // Read at each call, so a script that changes the hook's hour changes the time of the running
    // scene.
    getDayFraction: () => hook.hour,
    onFrame: () => {
      hook.ready = true;
    },
    onEnterVillage: nothing,
    onEnterEstate: nothing,
    onEnterSite: nothing,
    onActorInteract: nothing,
    onBeastEncounter: () => true,
    onBanditEncounter: nothing,
    onQuestBandit: nothing,
    onPan: nothing,
  });
  element('info').textContent = `${view} · ${seasonName(day)} · seed ${seed}`;
}

const VIEW_BUTTONS: readonly (readonly [id: string, list: ViewList, name: string])[] = [
  ['next', 'ranges', 'range'],
  ['water', 'waters', 'water'],
  ['bridge', 'bridges', 'bridge'],
  ['pond', 'lakes', 'lake'],
  ['forest', 'forests', 'forest'],
];
/**
 * Counted from 1: index 0 of 12 reads '1/12'. It takes the index as it stands, so call it after
 * moving on.
 */
const labelOf = (list: ViewList, name: string) => `${name} ${indexes[list] + 1}/${views[list].length}`;

/**
 * What is on view now, kept so that a change of season can show it again. A province without
 * mountains begins at its spawn point.
 */
let shown: [place: Point, view: string] = [views.ranges[0] ?? overworld.spawn, labelOf('ranges', 'range')];
const coast = query.get('vp') === 'coast' ? coastViewpoint(overworld) : undefined;
if (coast) shown = [coast, labelOf('waters', 'water')];

for (const [id, list, name] of VIEW_BUTTONS) {
  element(id).onclick = () => {
    // An empty list must stop here, since a remainder by 0 would turn the index into NaN.
    if (views[list].length === 0) return;
    // Moves on before reading, so the first press shows the second entry, if there is one.
    indexes[list] = (indexes[list] + 1) % views[list].length;
    shown = [views[list][indexes[list]]!, labelOf(list, name)];
    mount(...shown);
  };
}
element('season').onclick = () => {
  season = (season + 1) % SEASON_DAYS.length;
  element('season').textContent = `Season: ${seasonName(SEASON_DAYS[season]!)}`;
  // Mounts the stored viewpoint, so any way walked with the arrow keys is given up.
  mount(...shown);
};
addEventListener('keydown', ({ key }) => {
  const step = ARROWS[key];
  // Looked up at each key press, so that it is the latest scene's position and not that of a
  // stopped one.
  const place = window.__wm?.state.worldPos;
  if (!step || !place) return;
  // Changed in place, because the running scene holds this same state.
  place.x += step.x;
  place.y += step.y;
});
// Stands last, as mount() reads variables that must all have been set by then.
mount(...shown);
