/** Somebody has just been raised: the rank in full, and what has changed for its holder since yesterday. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { COURT_RANKS, SERVICE_DUTIES } from '../../data/lords/service';
import { formatMon } from '../../rules/base/money';
import { genderOfRuler, wordsOf } from '../../rules/lords/ruler-words';
import {
  courtRankName,
  currentServiceRank,
  isNaming,
  liegeFaction,
  RECOMMENDING_RANK,
} from '../../rules/lords/service';
import type { GameState } from '../../rules/state';
import { typeset } from '../kit/typeset';

/** Below the words that give it; nothing below others. */
export function newRank(state: GameState, notice: string): TemplateResult | typeof nothing {
  // The notice is only words, so the rank is recognised by finding the holder's present rank named
  // in it. The state must therefore already hold the new rank when this is called.
  const service = currentServiceRank(state);
  // The service rank is tried first; a notice that names both ranks gets the service card alone.
  if (isNaming(notice, service.name)) return rankCard(service.name, servicePays(state));
  const court = courtRankName(state);
  // Without a court rank name there is nothing to look for, and the notice stays without a card.
  return court && isNaming(notice, court) ? rankCard(court, courtPays(state)) : nothing;
}

const rankCard = (name: string, brings: readonly string[]): TemplateResult =>
  html`<div class="new-rank">
    <h3>${name}</h3>
    <ul>
      ${brings.map((line) => html`<li>${typeset(line)}</li>`)}
    </ul>
  </div>`;

function servicePays(state: GameState): string[] {
  const { stipend, retinue } = currentServiceRank(state);
  const { rank } = state.service;
  const gender = genderOfRuler(liegeFaction(state));
  // Equality, not "at least": a rise to rank 3 lists the duties whose minRank is 3 and leaves out
  // those already open at 1 and 2.
  const entrusted = SERVICE_DUTIES.filter(({ minRank }) => minRank === rank).map(({ name }) => wordsOf(gender, name));
  // The stipend line is always there, the others only when they apply: a retinue of 0 or an empty
  // list of duties adds no line. The homestead must exist with tier exactly 0, so a missing one
  // adds nothing either.
  return [
    `${formatMon(stipend)} every season`,
    ...(retinue > 0 ? [`${retinue} men under you`] : []),
    ...(entrusted.length > 0 ? [`Entrusted to you from now on: ${entrusted.join(', ')}`] : []),
    ...(rank === RECOMMENDING_RANK ? ['A word for you at the gate of the imperial palace'] : []),
    ...(state.homestead?.tier === 0 ? ['Ground for a house of your own: the House menu leads there'] : []),
  ];
}

function courtPays({ court }: GameState): string[] {
  // Court ranks count from 1 while the list counts from 0, so rank 1 reads the first entry. Rank 0
  // would read before the list and fail on unpacking; newRank comes here only after a court rank
  // has been named.
  const { stipend } = COURT_RANKS[court.rank - 1]!;
  return [
    `${formatMon(stipend)} every season, counted out by the court’s bursar`,
    ...(court.rank === 1 ? ['Edicts to carry and tribute to fetch: ask at the palace every season'] : []),
    'Every house in the country thinks a little better of you',
  ];
}
