/** A lord or the court has work to give out this season, and sends for the head. */
import { COURTS_SUMMONS, LORDS_SUMMONS } from '../../data/undertakings/summons';
import { tellAfresh } from '../days/telling';
import type { Commission } from '../records/undertakings';
import type { Faction } from '../records/world';
import type { GameState } from '../state';
import { nodeNameOrId } from '../world/places';
import { type CommissionDraft, previewCommission } from './commission-offers';

export interface Summons {
  patron: Faction;
  offer: CommissionDraft;
}

const TRACKS: readonly Commission['track'][] = ['service', 'court'];

/** They hold until the work is taken up or the season ends. */
export const openSummons = (state: GameState): Summons[] =>
  TRACKS.flatMap((track) => {
    const offer = previewCommission(state, track);
    const patron = offer && state.factions.find(({ id }) => id === offer.factionId);
    return patron ? [{ patron, offer }] : [];
  });

/** At each season start: what the messengers say. */
export const seasonsSummons = (state: GameState): string[] =>
  openSummons(state).map(({ patron, offer: { track, kind, targetVillageId } }) => {
    const words: readonly string[] = (track === 'court' ? COURTS_SUMMONS : LORDS_SUMMONS)[kind as 'collect-debt'];
    return tellAfresh(state, `summons/${track}/${kind}`, words, {
      lord: patron.lordName,
      seat: nodeNameOrId(state, patron.seatId),
      place: nodeNameOrId(state, targetVillageId),
    });
  });
