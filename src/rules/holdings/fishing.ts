/** A line in the water: where it can be cast, what takes the bait, the fight, and what becomes of the catch. */
import { FISH_SPECIES, type FishSpecies } from '../../data/holdings/fish';
import { distanceToRect } from '../base/geometry';
import { clampBetween, type Rng, round } from '../base/rng';
import type { BaitKind, FishCatch, FishingCast, FishingDepth, WaterKind } from '../records/province';
import type { GameState } from '../state';
import { ESTATE_POND } from '../world/estate';
import { hasEnergy, spendEnergy } from './energy';
import { biteWeight, fishTugWave, freshFish } from './fish';
import { addDeed, ensureLife, isAtEstate, POND_SPOT } from './life-record';
import { takeFromPantry } from './pantry';

interface FishingSpot {
  /** What a cast remembers. */
  id: string;
  water: WaterKind;
}

/** Pixels from the water's edge over which a line reaches. */
const CAST_REACH = 105;
export const CAST_ENERGY = 2;

/** Seconds in which a fish that has bitten can be hooked. */
const HOOKING_S = 1.7;
/** Seconds of danger after which it is gone. */
const LOST_AFTER_S = 1.8;
/** Beyond these the line is about to break, or too slack to hold anything. */
const TAUT = 0.93;
const SLACK = 0.08;
/** Between these the fish comes in. */
export const SOUND_LINE = [0.15, 0.85] as const;
/** Less danger than this, and the catch is worth more. */
const CLEAN_S = 0.3;

export const findSpecies = (id: string): FishSpecies | undefined => FISH_SPECIES.find((species) => species.id === id);

export function findFishingSpot(state: GameState): FishingSpot | null {
  const { scene, inside, pos, homestead, exploration, currentVillageId } = state;
  if (inside) return null;
  if (scene === 'estate') {
    const canReach = isAtEstate(state) && !!ensureLife(state).levels.pond && isNearWater(pos, [ESTATE_POND]);
    return canReach ? { id: POND_SPOT + homestead!.villageId, water: 'pond' } : null;
  }
  if (scene === 'exploration') {
    const siteId = exploration?.active?.siteId;
    return siteId?.endsWith('-river') ? { id: siteId, water: 'river' } : null;
  }
  const village = scene === 'village' ? state.villages[currentVillageId] : undefined;
  const waters = village?.props.filter(({ kind }) => kind === 'water' || kind === 'pier') ?? [];
  if (!village || !isNearWater(pos, waters)) return null;
  return { id: village.id, water: village.archetype === 'fishing-village' ? 'coast' : 'river' };
}

const isNearWater = (pos: GameState['pos'], waters: readonly Parameters<typeof distanceToRect>[1][]): boolean =>
  waters.some((water) => distanceToRect(pos, water) <= CAST_REACH);

/** The head's own line, as long as something can still come of it. */
export function unfinishedCast({ life, person }: Pick<GameState, 'life' | 'person'>): FishingCast | null {
  const cast = life?.cast;
  return cast && !cast.paid && cast.phase !== 'escaped' && cast.ownerId === person.id ? cast : null;
}

/** A fish that has been landed and waits for what is to become of it. */
export function waitingCatch(state: Pick<GameState, 'life' | 'person'>): FishingCast | null {
  const cast = unfinishedCast(state);
  return cast?.phase === 'caught' ? cast : null;
}

/** A new line, or the one that was left at this place. Null when refused; then nothing is spent or drawn. */
export function castLine(
  state: GameState,
  bait: BaitKind,
  depth: FishingDepth,
  hour: number,
  rng: Rng,
): FishingCast | null {
  const spot = findFishingSpot(state);
  if (!spot || !state.person.alive) return null;
  const left = unfinishedCast(state);
  if (left) return left.spot === spot.id ? left : null;
  const life = ensureLife(state);
  if (!hasEnergy(state, CAST_ENERGY) || !(life.bait[bait] > 0) || ![0, 1, 2].includes(depth)) return null;

  const weights = FISH_SPECIES.map((species) => biteWeight(species, spot.water, state.day, hour, bait, depth));
  const total = weights.reduce((sum, weight) => sum + weight, 0);
  if (total === 0) return null;
  let rest = rng.next() * total;
  const bites = FISH_SPECIES.find((_, i) => {
    const isTaken = weights[i]! > rest;
    rest -= weights[i]!;
    return isTaken;
  });
  const { id, size, power } = bites ?? FISH_SPECIES.at(-1)!;
  spendEnergy(state, CAST_ENERGY);
  life.bait[bait] -= 1;
  const cm = round(size * (0.55 + rng.next() * 0.8));
  life.cast = {
    spot: spot.id,
    ownerId: state.person.id,
    species: id,
    cm,
    power: power * (0.8 + (0.25 * cm) / size),
    phase: 'waiting',
    clock: 0,
    biteAt: 2 + rng.next() * 5,
    tension: 0.35,
    progress: 0,
    escape: 0,
    seed: rng.int(1, 100000),
    paid: false,
  };
  return life.cast;
}

/** Whether the rod leans against the pull. */
const isSteered = (cast: FishingCast, rod: number): boolean => Math.abs(rod + fishTugWave(cast)) < 0.65;

/** One frame. `rod` is -1, 0 or 1; `hook` is true in the frame in which it is struck. */
export function stepFishFight(cast: FishingCast, seconds: number, reeling: boolean, rod: number, hook = false): void {
  if (cast.phase === 'caught' || cast.phase === 'escaped') return;
  const dt = clampBetween(seconds, 0, 0.05);
  cast.clock += dt;
  if (cast.phase === 'waiting') {
    if (cast.clock >= cast.biteAt) cast.phase = 'bite';
    return;
  }
  if (cast.phase === 'bite') {
    if (hook) Object.assign(cast, { phase: 'fight', tension: 0.4 });
    else if (cast.clock > cast.biteAt + HOOKING_S) cast.phase = 'escaped';
    return;
  }
  const steered = isSteered(cast, rod);
  const pull = reeling ? 0.08 + 0.16 * cast.power - (steered ? 0.1 : 0) : -0.23;
  cast.tension = clampBetween(cast.tension + dt * pull, 0, 1);
  const { tension } = cast;
  const inDanger = tension > TAUT || tension < SLACK;
  cast.escape = inDanger ? cast.escape + dt : Math.max(0, cast.escape - 0.6 * dt);
  const comesIn = reeling && steered && tension > SOUND_LINE[0] && tension < SOUND_LINE[1];
  cast.progress = comesIn ? cast.progress + (dt * 0.055) / cast.power : Math.max(0, cast.progress - 0.009 * dt);
  if (cast.escape > LOST_AFTER_S) cast.phase = 'escaped';
  else if (cast.progress >= 1) cast.phase = 'caught';
}

/** Kept, or given back to the water. Returns what to tell the player, as the rules below do, also when refused. */
export function landCatch(state: GameState, release = false): string {
  const cast = waitingCatch(state);
  if (!cast) return 'No catch is ready.';
  const life = ensureLife(state);
  const { species, cm } = cast;
  const name = findSpecies(species)?.name ?? species;
  cast.paid = true;
  life.records[species] = Math.max(life.records[species] ?? 0, cm);
  if (release) {
    life.released += 1;
    addDeed(state, 'released');
    return `The ${cm} cm ${name} slips back into the water. Its size remains in your fishing journal.`;
  }
  addDeed(state, 'caught');
  life.serial += 1;
  life.fish.push({ id: life.serial, species, cm, day: state.day, quality: cast.escape < CLEAN_S ? 3 : 2 });
  const a = /^(8\d?|11|18)$/.test(String(cm)) ? 'an' : 'a';
  return `Landed ${a} ${cm} cm ${name}. Cook, preserve or sell it within three days.`;
}

const freshCatch = (state: GameState, id: number): FishCatch | undefined =>
  freshFish(state).find((fish) => fish.id === id);

export const isInStore = ({ scene, inside }: Pick<GameState, 'scene' | 'inside'>): boolean =>
  scene === 'village' && inside === 'store';

export function saleRefusal(state: GameState): string | null {
  return isInStore(state) ? null : 'Bring your catch to a town store.';
}

/** Mon. */
export function fishPrice({ species, cm, quality }: FishCatch): number {
  const kind = findSpecies(species);
  return kind ? round(((kind.value * cm) / kind.size) * (0.6 + 0.2 * quality)) : 0;
}

export function sellFish(state: GameState, id: number): string {
  const refusal = saleRefusal(state);
  if (refusal) return refusal;
  const fish = freshCatch(state, id);
  const species = fish && findSpecies(fish.species);
  if (!species) return 'That catch is no longer fresh.';
  const price = fishPrice(fish);
  const life = ensureLife(state);
  state.coin += price;
  life.fish = life.fish.filter((other) => other !== fish);
  return `${species.name} sold for ${price} mon.`;
}

export function smokingRefusal(state: GameState): string | null {
  return isAtEstate(state) && ensureLife(state).levels.smokehouse ? null : 'Use a smokehouse at your estate.';
}

export function smokeFish(state: GameState, id: number): string {
  const refusal = smokingRefusal(state);
  if (refusal) return refusal;
  const fish = freshCatch(state, id);
  if (!fish || fish.preserved) return 'Choose a fresh, unsmoked fish.';
  if (!takeFromPantry(state, 'salt')) return 'One measure of salt is needed.';
  fish.preserved = true;
  addDeed(state, 'smoked');
  return 'The fish is smoked and salted. It keeps for fourteen days from the catch date.';
}
