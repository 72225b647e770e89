/** What the land around a fight looks like: the season, and the town that is fought for. */
import { seasonName } from '../../rules/base/calendar';
import type { FieldBattle } from '../../rules/records/combat';
import type { GameState } from '../../rules/state';
import { nodeOf } from '../../rules/world/places';
import { nightFactor } from '../kit/night';
import { live } from '../shell/live';
import type { Battleground } from './ground';

/**
 * Keyed by the archetype of a settlement; one that is not listed gets 'market' houses.
 */
const HOUSES: Readonly<Record<string, string>> = {
  'castle-town': 'castle',
  'market-town': 'market',
  'post-town': 'post',
  'shrine-town': 'temple',
  'fishing-village': 'shore',
  'farming-hamlet': 'farm',
};

/**
 * The hour is read from `live` at the moment of the call, so the darkness in the result does not
 * move on with the clock.
 */
export function battlegroundOf(
  state: GameState,
  { settlementId, capital }: FieldBattle,
  isWild: boolean,
): Battleground {
  // May find nothing: the houses are then 'market', and the wall is 'castle' if the battle's own
  // `capital` is set, otherwise 'stakes'.
  const node = nodeOf(state, settlementId);
  return {
    season: seasonName(state.day),
    isWild,
    wall: node?.isCapital ? 'court' : capital || node?.archetype === 'castle-town' ? 'castle' : 'stakes',
    houses: node?.isCapital ? 'court' : (HOUSES[node?.archetype ?? ''] ?? 'market'),
    night: nightFactor(live.dayFraction),
  };
}
