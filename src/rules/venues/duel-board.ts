/** Three swordsmen whose names hang at the dojo for a season. They are made anew from the seed, never stored. */
import { DUELIST_EPITHETS_HIGH, DUELIST_EPITHETS_LOW, DUELIST_EPITHETS_MID } from '../../data/venues/duelists';
import { seasonSerial } from '../base/calendar';
import { hashWithSeed, makeSeededRng } from '../base/rng';
import { randomDuelistName } from '../holdings/sword-career';
import { newNpc } from '../people/npc-factory';
import { makeSchedule } from '../people/schedules';
import type { Npc } from '../records/people';
import type { GameState } from '../state';

export interface Swordsman {
  id: string;
  name: string;
  epithet: string;
  role: 'talvo' | 'samurai';
  kenjutsu: number;
  age: number;
}

export interface Duelist extends Swordsman {
  /** With steel until one falls. */
  toTheDeath: boolean;
  /** He has called the head out: answering costs no energy and cannot be refused with honour. */
  challenger: boolean;
  /** What a victory over him brings. */
  purse: number;
  renown: number;
  prestige: number;
  bladeId: string | null;
}

/** The weakest first; he who stands highest stakes his blade. */
export function duelBoard(state: Pick<GameState, 'day' | 'seed'>): Duelist[] {
  const season = seasonSerial(state.day);
  const rng = makeSeededRng(hashWithSeed(`duelboard:${season}`, state.seed));
  const taken = new Set<string>();
  const called = (epithets: readonly string[]) => ({
    name: randomDuelistName(rng, taken),
    epithet: rng.pick(epithets),
  });
  // The fields are drawn as they are written: a literal is filled from top to bottom.
  return [
    {
      id: `duelist-${season}-0`,
      ...called(DUELIST_EPITHETS_LOW),
      role: 'talvo',
      kenjutsu: rng.int(38, 48),
      age: rng.int(19, 30),
      toTheDeath: false,
      challenger: false,
      purse: 60 + rng.int(0, 40),
      renown: 3,
      prestige: 1,
      bladeId: null,
    },
    {
      id: `duelist-${season}-1`,
      ...called(DUELIST_EPITHETS_MID),
      role: 'samurai',
      kenjutsu: rng.int(52, 62),
      age: rng.int(24, 40),
      toTheDeath: false,
      challenger: rng.chance(0.4),
      purse: 180 + rng.int(0, 80),
      renown: 5,
      prestige: 2,
      bladeId: null,
    },
    {
      id: `duelist-${season}-2`,
      ...called(DUELIST_EPITHETS_HIGH),
      role: 'samurai',
      kenjutsu: rng.int(66, 76),
      age: rng.int(30, 52),
      toTheDeath: rng.chance(0.35),
      challenger: false,
      purse: 380 + rng.int(0, 160),
      renown: 8,
      prestige: 3,
      bladeId: 'blade-oborozuki',
    },
  ];
}

/** The figure that fights for a swordsman of the board or of a tournament. */
export function makeDuelistNpc({ id, name, epithet, role, kenjutsu, age }: Swordsman): Npc {
  return newNpc({
    id,
    name,
    gender: 'male',
    role,
    title: epithet,
    stats: { kenjutsu, charisma: 40, politics: 25 },
    likes: [],
    dislikes: [],
    schedule: makeSchedule('roam', 'roam', 'roam', 'roam'),
    age,
    houseId: id,
  });
}
