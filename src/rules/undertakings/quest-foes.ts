/** The outlaw or bandit chief of a quest, as he stands before the head. */
import { newNpc } from '../people/npc-factory';
import { makeSchedule } from '../people/schedules';
import type { RoadEncounter } from '../records/combat';
import type { Quest } from '../records/undertakings';

/** He carries a part of what he is worth to others. */
const PURSE_SHARE = 5;

export function questFoeEncounter(quest: Quest): RoadEncounter {
  const { id, kind, foeName, foeKenjutsu, foeHealth, rewardMon } = quest;
  const foe = newNpc({
    id: `quest-foe-${id}`,
    name: foeName ?? 'a nameless outlaw',
    gender: 'male',
    role: 'talvo',
    title:
      kind === 'clear-bandits'
        ? 'The chief of the band, his men in the treeline'
        : 'An outlaw with a price on his head',
    stats: { kenjutsu: foeKenjutsu, charisma: 25, politics: 10 },
    likes: [],
    dislikes: [],
    schedule: makeSchedule('roam', 'roam', 'roam', 'roam'),
    bond: 0,
    age: 34,
    health: foeHealth,
    alive: foeHealth > 0,
    houseId: `quest-foe-${id}`,
  });
  return { kind: 'bandits', foe, factionId: null, purse: Math.floor(rewardMon / PURSE_SHARE), toll: 0 };
}
