/** The duties that a lord gives to those who are sworn to him, and how each of them is played. */
import { html, type TemplateResult } from 'lit-html';
import { SERVICE_DUTIES, type ServiceDuty } from '../../data/lords/service';
import { JOB_HEADINGS } from '../../data/venues/jobs';
import { daysText } from '../../rules/base/calendar';
import { formatMon } from '../../rules/base/money';
import { withChance } from '../../rules/base/rng';
import { BASE_STAT_XP } from '../../rules/game/experience';
import { jobEnergyCost, spendEnergy } from '../../rules/holdings/energy';
import { skillAgainst } from '../../rules/holdings/stat-bonus';
import { settleDuty } from '../../rules/lords/duties';
import { genderOfRuler, wordsOf } from '../../rules/lords/ruler-words';
import { canTakeDuty } from '../../rules/lords/service';
import type { Faction } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { conclude } from '../shell/conclude';
import { grantStatXp } from '../shell/experience';
import type { PlaySitting, Redraw } from '../shell/installed';
import { sitDown } from '../shell/sittings';
import { energyCostBadge, energyShortReason, settled, shopRow } from '../venues/rows';
import { playWork } from '../venues/work';

/**
 * Each duty is reworded for the ruler before its row is drawn, so the row and the click both work
 * with the same reworded copy.
 */
export const lordsDuties = (state: GameState, show: Redraw, faction: Faction): TemplateResult =>
  html`<h3 class="shop-group" data-way="Assignments">${wordsOf(genderOfRuler(faction), 'The lord’s assignments')}</h3>
    <div class="duties">${SERVICE_DUTIES.map((duty) => dutyRow(state, dutyOf(faction, duty), faction.id, show))}</div>`;

/** As it is told by whoever rules the house. */
function dutyOf(faction: Faction, duty: ServiceDuty): ServiceDuty {
  // The gender is looked up from the faction at each call, so name and blurb always agree with
  // each other.
  const told = (words: string): string => wordsOf(genderOfRuler(faction), words);
  // A copy, since the entries of SERVICE_DUTIES are shared by every house. Only name and blurb
  // change; id, pay, days and favor stay as the table gives them.
  return { ...duty, name: told(duty.name), blurb: told(duty.blurb) };
}

/**
 * Two separate hindrances shape the row. A failed gate puts a closed mark in place of the button,
 * while a lack of energy keeps the button but disables it.
 */
function dutyRow(state: GameState, duty: ServiceDuty, factionId: string, show: Redraw): TemplateResult {
  const { id, name, days, pay, favor, blurb } = duty;
  const gate = canTakeDuty(state, duty, factionId);
  // The energy asked follows from the pay alone. runDuty works it out the same way, so the badge
  // and the sum really spent agree; change both together.
  const cost = jobEnergyCost(pay);
  // Null means there is energy enough. Otherwise it is the reason shown in the row, unless the
  // gate has a reason of its own, which goes first.
  const weary = energyShortReason(state, cost);
  return shopRow({
    name,
    mods: `${skillAgainst(state, duty)} · ${daysText(days)} · pays ${formatMon(pay)} · favor +${favor}`,
    desc: blurb,
    why: gate.ok ? weary : gate.reason,
    action: gate.ok
      ? html`<button
          class="buy"
          data-duty=${id}
          ?disabled=${weary !== null}
          @click=${() => runDuty(state, duty, factionId, show)}
        >
          Take ${energyCostBadge(cost)}
        </button>`
      : settled('Closed'),
    owned: !gate.ok,
  });
}

/**
 * Judged again at the click, because the state may have moved on since the row was drawn. The
 * order matters: energy is spent only once the duty is known to be open, and the sitting begins
 * only if the spending succeeded.
 */
function runDuty(state: GameState, duty: ServiceDuty, factionId: string, show: Redraw): void {
  if (!canTakeDuty(state, duty, factionId).ok || !spendEnergy(state, jobEnergyCost(duty.pay))) return;
  // Energy is already paid at this point, and playDuty does not charge it again. The redraw is
  // passed on as what to do when the sitting is over.
  sitDown(state, 'duty', { dutyId: duty.id, factionId }, show);
}

/**
 * The sitting carries two ids, not objects, so both the house and the duty are looked up afresh
 * and the duty is reworded for its ruler once more.
 */
export const playDuty: PlaySitting<'duty'> = (state, { dutyId, factionId }, onDone) => {
  const faction = state.factions.find(({ id }) => id === factionId);
  const charge = SERVICE_DUTIES.find(({ id }) => id === dutyId);
  // If either is not found, the sitting stops without playing anything and without calling onDone.
  if (!faction || !charge) return;
  const duty = dutyOf(faction, charge);
  playWork(duty, {
    escort: duty.id === 'duty-command' && 'command',
    // Called with the tier reached in play. The duty is settled first, since its result supplies
    // both the journal entry and the line the player reads; the stat that the duty names gains the
    // same base experience at every tier.
    settle(tier, mayHarm) {
      const { note, journal } = withChance(state, (rng) => settleDuty(state, duty, tier, { mayHarm, rng }));
      grantStatXp(state.person, duty.stat, BASE_STAT_XP);
      conclude({ journal });
      return { heading: JOB_HEADINGS[tier], lines: [note] };
    },
    onDone,
  });
};
