/** The imperial palace: the ladder of court ranks, the court's commission, and its sessions for those who may pass the gate. */
import { html } from 'lit-html';
import { HALL_DAYS } from '../../data/lords/court';
import { COURT_RANKS } from '../../data/lords/service';
import { formatMon } from '../../rules/base/money';
import { headEffectiveStats, statsWithGear } from '../../rules/holdings/stat-bonus';
import { canEnterCourt, canRiseAtCourt, nextCourtRank } from '../../rules/lords/court';
import { genderOfRuler, wordsOf } from '../../rules/lords/ruler-words';
import type { Gender } from '../../rules/records/people';
import type { Faction } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { typeset } from '../kit/typeset';
import { patronsCharge, reportToRuler } from '../undertakings/hall';
import { openVenue } from '../venues/venue';
import { runCourtSession } from './court-session';
import { rankLadder } from './rank-ladder';

/**
 * The palace opens under the same venue key as a lord's manor, with its own title, seal and body.
 */
export function openImperialPalace(faction: Faction): void {
  openVenue('manor', {
    title: 'The Imperial Palace',
    subtitle: wordsOf(genderOfRuler(faction), 'Seek the emperor’s favor — the apex of ambition'),
    seal: '御',
    wide: true,
    // Takes the state as an argument, so the chip tells the favor of the moment it is drawn, not
    // that of the opening.
    words: (state) => html`<p class="chips"><span class="chip">Court favor <b>${state.court.favor}</b></span></p>`,
    body(state, show) {
      // Judged anew at each drawing. The session gets show as its onDone, so on return the gate,
      // the favor and the ladder all reflect what the session changed.
      const gate = canEnterCourt(state, headEffectiveStats(state));
      // The button to attend and the reason for being kept out exclude each other: only an open
      // gate offers a session. Reports to the ruler and the patron's charge stay within reach
      // either way.
      return html`<div class="columns">
        <div>
          <p class="hint">${faction.lordName}’s court — the prestige apex of the realm. Provincial lords bow here.</p>
          ${
            gate.ok
              ? html`<p class="after">
                  <button class="primary" data-attend @click=${() => runCourtSession(faction, show)}>
                    Attend court — ${HALL_DAYS} days of ceremony
                  </button>
                </p>`
              : html`<div class="after"><p class="why">${typeset(gate.reason)}</p></div>`
          }
          ${reportToRuler(state, show)} ${patronsCharge(state, show)}
        </div>
        <div>${courtStanding(state, genderOfRuler(faction), gate.ok)}</div>
      </div>`;
    },
  });
}

/** What keeps somebody at the gate is told there. */
function courtStanding(state: GameState, gender: Gender, mayEnter: boolean): unknown {
  // Rank 0 stands for no court rank; the first title is rank 1.
  const { rank, favor } = state.court;
  // Rank 2 reads entry 1, the second title. At rank 0 the index is -1, which gives undefined and
  // so leads to the words for somebody without a title.
  const held = COURT_RANKS[rank - 1];
  const next = nextCourtRank(state);
  // A good meal opens the gate, but raises nobody.
  const gate = canRiseAtCourt(state, statsWithGear(state));
  // Either a hint that the rise is near or the reason it is not. It is shown only to those who may
  // enter.
  const prospect = gate.ok ? ' Word in the corridors is that your name is spoken well.' : ` (${typeset(gate.reason)})`;
  // The ladder wants a place counted from 0, hence rank - 1: at rank 2 the places 0 and 1 are lit
  // and place 1 is marked as the present one; at rank 0 the place is -1 and none is lit. Once no
  // next rank is left, the ladder drops its bars and the last line speaks of the throne.
  return html`<h3 class="shop-group" data-way="Your rank">Your rank at court</h3>
    ${rankLadder(state, { ranks: COURT_RANKS.map(({ name }) => name), reached: rank - 1, favor, next })}
    <p class="hint">
      ${
        held
          ? html`You hold the title <b>${held.name}</b> — court favor <b>${favor}</b>, stipend
              ${formatMon(held.stipend)}/season.`
          : html`You hold no court rank — court favor <b>${favor}</b>.`
      }
    </p>
    <p class="hint">
      ${
        next
          ? html`Next: <b>${next.name}</b> at court favor
              ${next.favor}${next.statGates.map(([skill, needed]) => ` · ${skill} ${needed}`)} — the court invests whom the
              ${wordsOf(gender, 'emperor')} judges
              worthy.${mayEnter ? prospect : ''}`
          : 'Only the throne stands higher.'
      }
    </p>`;
}
