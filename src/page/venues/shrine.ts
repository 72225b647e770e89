/** The shrine: prayer and stillness, rites for the dead of the house, a blessing, and paper burnt for old misdeeds. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { TIER_LABELS } from '../../data/events/outcome-labels';
import { BLESSING, PRAYER_DIFFICULTY, PRAYER_OFFERING, RITE_DAYS } from '../../data/venues/shrine';
import { formatMon } from '../../rules/base/money';
import { ATONEMENT, atone } from '../../rules/crime/crimes';
import { tendAncestorTablets } from '../../rules/family/ancestors';
import { BASE_STAT_XP } from '../../rules/game/experience';
import { energyCost } from '../../rules/holdings/energy';
import { pietyTier } from '../../rules/people/pursuits';
import type { GameState } from '../../rules/state';
import { blessingRefusal, isDevout, receiveBlessing, settlePrayer } from '../../rules/venues/shrine';
import { hearPage } from '../audio/page-sounds';
import { announceSeason, passDays } from '../shell/clock';
import { conclude } from '../shell/conclude';
import { grantStatXp } from '../shell/experience';
import type { PlaySitting, Redraw } from '../shell/installed';
import { closeModals } from '../shell/modals';
import { type ApproachCheckOptions, openApproachCheck, playApproach } from './approach-check';
import { energyCostBadge, energyShortReason, wordyRow } from './rows';
import { openVenue } from './venue';
import { startZazen } from './zazen';

/**
 * Prayer and zazen go on in windows of their own. The three sections below them get show instead
 * and tell their outcome in this window.
 */
export function openShrine(): void {
  openVenue('shrine', {
    title: 'The Shrine',
    subtitle: 'Seek the favour of the kami',
    seal: '祈',
    body: (state, show) => {
      const zen = energyCost('zen');
      // Weariness holds back only the zazen button. Prayer asks for no energy and stays open, so
      // the reason is printed under the pair and belongs to the second button.
      const weary = energyShortReason(state, zen);
      return html`<p class="hint">
          Offer a prayer. The kami reward sincerity — and notice its absence. Piety <b>${state.piety}</b> ·
          ${pietyTier(state.piety)}.
        </p>
        <div class="pair">
          <button class="primary" data-pray @click=${() => openApproachCheck(prayer(state))}>Pray</button>
          <button class="ghost" data-zen ?disabled=${!!weary} @click=${() => startZazen(true)}>
            Sit zazen ${energyCostBadge(zen)}
          </button>
        </div>
        ${weary ? html`<p class="why">${weary}</p>` : nothing} ${ancestors(state, show)} ${blessing(state, show)}
        ${atonement(state, show)}`;
    },
  });
}

/**
 * The Pray button and this sitting build their options with the same prayer(), so a change there
 * reaches both; here the approach has already been chosen.
 */
export const playPrayer: PlaySitting<'prayer'> = (state, { approachId }) => playApproach(prayer(state), approachId);

/** Whoever rises from it has left the altar. */
function prayer(state: GameState): ApproachCheckOptions {
  // The same pair gives the words on the offering and the modifier for the roll, so what is
  // promised and what is added cannot drift apart.
  const { coin, modifier } = PRAYER_OFFERING;
  // Read before the roll, because keepRite lets days pass inside apply. onDone needs the day from
  // before them to tell announceSeason where the stretch began.
  const from = state.day;
  // A purse holding exactly the offering is enough, since only less than that disables it. The
  // plain prayer has no price, so there is an approach open to an empty purse.
  return {
    sitting: 'prayer',
    title: 'Pray at the Shrine',
    seal: '祈',
    flavor: 'You kneel before the kami with what sincerity you can muster. They reward it — and notice its absence.',
    stakes: `${RITE_DAYS} days of rites. Honor may rise; hollow words can cost it.`,
    stat: 'learning',
    difficulty: PRAYER_DIFFICULTY,
    approaches: [
      {
        id: 'offering',
        label: 'Lay an offering',
        detail: `${formatMon(coin)} before the altar steadies the heart. +${modifier} to the roll.`,
        modifier,
        disabled: state.coin < coin ? 'Not enough mon for an offering.' : null,
      },
      { id: 'plain', label: 'A simple prayer', detail: 'Empty hands, honest words.' },
    ],
    // The outcome is settled before the rite is written down, because the journal line needs the
    // honor that settlePrayer returns.
    apply({ tier }, approach) {
      const { honor, told } = settlePrayer(state, tier, approach === 'offering');
      grantStatXp(state.person, 'learning', BASE_STAT_XP);
      // A minus sign comes with the number itself and only the plus has to be added: 2 reads "+2",
      // 0 reads "+0" and -1 reads "-1".
      const change = `${honor < 0 ? '' : '+'}${honor}`;
      // The days pass with quiet set, and the season is left to onDone, once the windows are
      // closed.
      keepRite(`Prayed at the shrine: ${TIER_LABELS[tier]} (honor ${change})`, true);
      return told;
    },
    onDone() {
      // The windows close first, so the season is not announced behind them.
      closeModals();
      announceSeason(from);
    },
  };
}

/** It is written down before its days go by. */
function keepRite(line: string, quiet = false): void {
  hearPage('rite');
  conclude({ journal: [line] });
  // The journal line has gone through its own conclude by now. What passDays returns goes through
  // a second one as news, so the rite stands before whatever happened during its days.
  conclude({ news: passDays(RITE_DAYS, quiet) });
}

/**
 * A house without dead gets no section. The button has no reason against it and is not disabled;
 * any refusal shows only at the click.
 */
function ancestors(state: GameState, show: Redraw): TemplateResult | typeof nothing {
  const count = state.ancestors.length;
  if (count === 0) return nothing;
  const honor = (): void => {
    const note = tendAncestorTablets(state);
    // Without a note the click does nothing: no days pass and no line is written.
    if (!note) return;
    keepRite('Honored the ancestors at the shrine.');
    show(note);
  };
  return html`<h3 class="shop-group">The ancestral dead</h3>
    ${wordyRow(
      html`<p class="hint">
        Tablets stand for the <b>${count}</b> of your house who came before. Tending them steadies the living.
      </p>`,
      html`<button class="buy" data-ancestors @click=${honor}>
        Honor the ancestors <small>${RITE_DAYS} days of rites</small>
      </button>`,
    )}`;
}

/**
 * There are two gates. Without enough piety only the threshold is told and there is no button; the
 * devout see the button, with blessingRefusal giving the reason if it is disabled.
 */
function blessing(state: GameState, show: Redraw): TemplateResult {
  const { piety } = state;
  const heading = html`<h3 class="shop-group">The monk’s blessing</h3>`;
  if (!isDevout(state)) {
    return html`${heading}
      <p class="hint">
        The monk blesses the devout — piety ${BLESSING.piety}+ (yours ${piety}, ${pietyTier(piety)}).
      </p>`;
  }
  const why = blessingRefusal(state);
  const receive = (): void => {
    // A refusal here leaves the journal and the window as they were, since the reason already
    // stands in the row.
    const blessed = receiveBlessing(state);
    if (!blessed.ok) return;
    // This goes straight to conclude and not through keepRite, so the blessing takes no days.
    conclude({ journal: ["Received the monk's blessing."] });
    show(blessed.note);
  };
  return html`${heading}
    ${wordyRow(
      html`<p class="hint">
        A ${pietyTier(piety)} name is known to the kami. The monk will speak a blessing over you —
        ${formatMon(BLESSING.coin)} offering.
      </p>`,
      html`<button class="buy" data-blessing ?disabled=${!!why} @click=${receive}>
        Receive the blessing <small>${formatMon(BLESSING.coin)}</small>
      </button>`,
      why,
    )}`;
}

function atonement(state: GameState, show: Redraw): TemplateResult | typeof nothing {
  const { infamy } = state.crime;
  if (infamy <= 0) return nothing;
  // Exactly the offering is enough. This governs only the button and its reason; atone decides for
  // itself at the click.
  const isShort = state.coin < ATONEMENT.offering;
  const burn = (): void => {
    const done = atone(state);
    // The days of rites pass only for an atonement that was granted. The window is redrawn either
    // way, after those days, so it shows the state they left behind.
    if (done.ok) keepRite(done.note);
    show(done.ok ? done.note : done.reason);
  };
  return html`<h3 class="shop-group">Atonement</h3>
    ${wordyRow(
      html`<p class="hint">
        Your name carries a stain — infamy <b>${infamy}</b>. The monk will hear your misdeeds and burn the paper they
        are written on.
      </p>`,
      html`<button class="buy" data-atone ?disabled=${isShort} @click=${burn}>
        Atone <small>${formatMon(ATONEMENT.offering)} offering</small>
      </button>`,
      isShort ? 'Not enough mon.' : null,
    )}`;
}
