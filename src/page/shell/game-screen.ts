/** The screen of every scene: the band of commands, the picture, and the margin with name, season and strength. */
import { html, nothing, render, type TemplateResult } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';
import { live as asShown } from 'lit-html/directives/live.js';
import { dateLabel, seasonName } from '../../rules/base/calendar';
import { formatMon } from '../../rules/base/money';
import { bountyIn, currentLordId, nearestLordId } from '../../rules/crime/crime-record';
import { MAX_ENERGY } from '../../rules/holdings/energy';
import { genderSymbol } from '../../rules/people/npc-stats';
import { activeTechnique } from '../../rules/people/techniques';
import { personFullName } from '../../rules/people/traits';
import { callToArms, standsAlone } from '../../rules/province/campaign-battle';
import { playerWarSide } from '../../rules/province/relations';
import type { House, Person } from '../../rules/records/people';
import { statusTitle } from '../../rules/saves/saved-state';
import type { GameState } from '../../rules/state';
import { hearPage } from '../audio/page-sounds';
import { icon } from '../kit/icons';
import { shieldPress } from '../kit/presses';
import { PAD_MARKS } from '../kit/touch-pad';
import { typeset } from '../kit/typeset';
import { clockText, SEASON_KANJI } from './clock-face';
import { runCommand, shownCommands } from './commands';
import { type Command, installed } from './installed';
import { live } from './live';
import { setMusicBaseForScene } from './music-base';
import { isBattleTest } from './page-mode';
import { showScreen } from './page-root';
import { isMovementBlocked } from './pause';
import { reportPresenceScene } from './presence';

/** Writes the screen for a scene that is about to begin and returns its canvas. */
export function mountGameScreen(hint: string): HTMLCanvasElement {
  document.body.classList.add('ingame');
  // The second argument sets or clears the class outright, so mounting one scene after another
  // cannot flip it back and forth.
  document.body.classList.toggle('touch-capable', navigator.maxTouchPoints > 0);
  // Read once for each mount: renderHud redraws only the two bars, so this mark stays as it is
  // until a screen is mounted again.
  const isIndoors = Boolean(live.gameState?.inside);
  // The header and footer are left empty because renderHud fills them with render calls of its
  // own. The one click listener sits on the element around them, so buttons that a redraw adds or
  // replaces need no listener.
  const root = showScreen(html`<div class="game" ?data-indoors=${isIndoors} @click=${pressCommand}>
    <header class="topbar"></header>
    <main class="stage"><canvas id="view"></canvas></main>
    <footer class="statusbar"></footer>
    <div class="touch">
      <div class="pad">
        ${Object.entries(PAD_MARKS).map(([way, mark]) => html`<button data-pad=${way} tabindex="-1" aria-label="Walk ${way}">${mark}</button>`)}
      </div>
      <button class="is-idle" data-pad="action" aria-label="Interact with nearby people or places">Use</button>
    </div>
    <p class="hint controls-hint">${hint}</p>
  </div>`);
  // Has to come after showScreen: renderHud looks the two bars up in the document and returns
  // without a word when they are not there.
  renderHud();
  setMusicBaseForScene();
  if (live.gameState) reportPresenceScene(live.gameState.scene);
  return root.querySelector('canvas')!;
}

/**
 * Serves both bars. The press may land on an icon or a label, so closest climbs to the button that
 * carries data-act. The buttons of the touch pad carry data-pad instead and fall through here.
 */
function pressCommand(event: Event): void {
  const button = (event.target as Element).closest<HTMLElement>('[data-act]');
  if (!button || isMovementBlocked()) return;
  // A double press would meet the bar of another place: whoever leaves a house stays before its door.
  shieldPress();
  const { act = '' } = button.dataset;
  // This button is added by renderHud itself and is not among the commands, so it is caught before
  // runCommand. Nothing happens when no area has brought the test grounds.
  if (act === 'test-menu') installed.openTestGrounds?.();
  else runCommand(act);
}

/** Shows in both bars what the game holds now. Every change that they tell of calls this. */
export function renderHud(): void {
  // May be called at any time: without a game or without the bars it does nothing. The purse is
  // not counted then either, so a change in coin made meanwhile shows up at the next draw that
  // succeeds.
  const state = live.gameState;
  const top = document.querySelector<HTMLElement>('.topbar');
  const foot = document.querySelector<HTMLElement>('.statusbar');
  if (!state || !top || !foot) return;
  const commands = shownCommands();
  render(
    html`${commands.filter(isLabelled).map(commandButton)}
      ${isBattleTest() ? html`<button class="cmd" data-act="test-menu"><span class="lbl">Battle Test</span></button>` : nothing}
      <span class="spacer"></span>${commands.filter((command) => !isLabelled(command)).map(commandButton)}`,
    top,
  );
  // Before the footer is drawn, because purse reads the lastSum that this call sets. The other way
  // round, a payment would appear one redraw late.
  countPurse(state);
  render(html`${identity(state)} ${calendar(state)} ${vitals(state)} ${callOut(state)}`, foot);
}

/** Milliseconds for which a sum stands beside the purse. */
const SUM_STANDS = 2600;
/** Another house begins with a purse of its own. */
let counted: { of: House; coin: number } | null = null;
/**
 * Minus infinity makes the age of the sum infinite, so purse takes it for stale. A plain 0 would
 * count as fresh during the first moments after the page loads.
 */
let lastSum = { mon: 0, at: Number.NEGATIVE_INFINITY };

/** Whatever is paid or earned, and wherever, is heard and seen here. */
function countPurse(state: GameState): void {
  const { coin, house } = state;
  // Houses are compared as objects, not by name. On the first call counted is null, which also
  // lands here, so the opening purse makes no sound and shows no sum.
  if (counted?.of !== house) lastSum = { mon: 0, at: Number.NEGATIVE_INFINITY };
  else if (counted.coin !== coin) {
    hearPage('coins');
    // The difference since the last draw, not each single payment: from 500 to 380 gives -120,
    // while 50 earned and 20 paid between two draws show as 30 earned.
    lastSum = { mon: coin - counted.coin, at: performance.now() };
  }
  // Recorded in every case. Otherwise the same difference would sound again at each redraw.
  counted = { of: house, coin };
}

function purse(state: GameState): TemplateResult {
  const { mon, at } = lastSum;
  // Judged only while drawing: a redraw after 1000 ms keeps the sum, one after 3000 ms leaves it
  // out.
  const isFresh = performance.now() - at < SUM_STANDS;
  const sum = html`<span class="sum ${mon > 0 ? 'earned' : 'paid'}" aria-hidden="true">${mon > 0 ? '+' : '−'}${formatMon(Math.abs(mon))}</span>`;
  // Keyed by the time of the payment: a new sum gets a new element even if the amount is the same,
  // while redraws of the same sum keep the element they have.
  return html`<div class="vi plain coins">
    <div class="vr"><span class="v-lbl">Mon</span><span class="v-num">${formatMon(state.coin)}</span></div>
    ${isFresh ? keyed(at, sum) : nothing}
  </div>`;
}

/** The others stand apart, at the end of the bar. */
const isLabelled = ({ label }: Command): boolean => label !== '';

function commandButton({ act, label, icon: sign, hint }: Command): TemplateResult {
  return html`<button
    class=${label ? 'cmd' : 'cmd ghost'}
    data-act=${act}
    title=${hint ?? nothing}
    aria-label=${hint ?? nothing}
  >
    ${icon(sign)}${label ? html`<span class="lbl">${label}</span>` : nothing}
  </button>`;
}

/**
 * There is no return after the switch, so a new scene name needs its own case. An estate whose
 * name is empty also reads as 'Your estate', while an unknown village gives an empty text.
 */
function placeText(state: GameState): string {
  switch (state.scene) {
    case 'worldmap':
      return 'On the road';
    case 'estate':
      return state.homestead?.name || 'Your estate';
    case 'exploration':
      return 'Exploring the wilds';
    case 'battlefield':
      return 'On the battlefield';
    case 'village':
      return state.villages[state.currentVillageId]?.name ?? '';
  }
}

function techniqueBadge(person: Person): TemplateResult | typeof nothing {
  const technique = activeTechnique(person);
  if (!technique) return nothing;
  const { kanji, name, effect } = technique;
  return html`<span class="tech-badge" title="${kanji} ${name} — ${effect}">${kanji}</span>`;
}

function identity(state: GameState): TemplateResult {
  const { person, house } = state;
  const title = typeset(statusTitle(state));
  // The lookahead splits before the comma and keeps it with the epithet: 'A, the Bold' becomes 'A'
  // and ', the Bold'. A name without a comma leaves the epithet undefined, and nothing is drawn
  // for it.
  const [name, epithet] = personFullName(person, state).split(/(?=, )/);
  return html`<div class="who">
    <span class="crest" aria-hidden="true">${house.mon}</span>
    <div class="who-name">
      ${name}<span class="epithet">${epithet ?? nothing}</span>
      <span class="gmark" role="img" aria-label=${person.gender}>${genderSymbol(person.gender)}</span>
      ${techniqueBadge(person)}
    </div>
    <div class="who-line">
      <span class="title" title=${title}>${title}</span> <span>·</span>
      <span>${person.ageYears} yrs · Lv ${person.level ?? 1} ·</span> <b>${placeText(state)}</b>
    </div>
  </div>`;
}

function calendar({ day }: GameState): TemplateResult {
  const season = seasonName(day);
  // The clock is set as a property through lit's live directive, which compares with what the
  // element holds now and not with the last value drawn. Text written into it between two draws is
  // therefore put right here.
  return html`<div class="calendar">
    <span class="season" title=${season}>${SEASON_KANJI[season]}</span>
    <span
      id="game-clock"
      role="timer"
      aria-label="Time of day"
      title="Rest at an Inn to pass time"
      .textContent=${asShown(clockText(live.dayFraction))}
    ></span>
    <span class="date">${dateLabel(day)}</span>
  </div>`;
}

function vitalMeter(label: string, value: number, max = 100): TemplateResult {
  // Only the width is held between 0 and 100: 45 of 60 fills 75%, and 130 of 100 fills the whole
  // bar though the number still says 130.
  const full = Math.min(100, Math.max(0, (value / max) * 100));
  // The label in small letters is also the class of the meter, so rewording a label changes which
  // styles apply.
  return html`<div class="vi">
    <div class="vr">
      <span class="v-lbl">${label}</span><span class="v-num">${max === 100 ? value : `${value}/${max}`}</span>
    </div>
    <div class="mtr ${label.toLowerCase()}"><i style="width:${full}%"></i></div>
  </div>`;
}

function vitalRow(label: string, value: string | number, extra = ''): TemplateResult {
  return html`<div class="vi plain ${extra}">
    <div class="vr"><span class="v-lbl">${label}</span><span class="v-num">${value}</span></div>
  </div>`;
}

/** What the lord of this place would pay for the head. */
function localBounty(state: GameState | null): number {
  if (!state) return 0;
  // On the world map the nearest lord is asked instead of the current one. A result of 0 keeps the
  // 'Wanted' row out of vitals.
  return bountyIn(state, state.scene === 'worldmap' ? nearestLordId(state) : currentLordId(state));
}

function vitals(state: GameState): TemplateResult {
  const { person, crime, energy } = state;
  const bounty = localBounty(state);
  return html`<div class="vitals">
    ${vitalMeter('Honor', person.honor)} ${vitalMeter('Infamy', crime.infamy)} ${vitalMeter('Health', person.health)}
    ${vitalMeter('Energy', energy, MAX_ENERGY)} ${vitalRow('Renown', person.renown)}
    ${bounty > 0 ? vitalRow('Wanted', formatMon(bounty), 'wanted') : nothing} ${purse(state)}
  </div>`;
}

function callOut(state: GameState): TemplateResult | typeof nothing {
  // Without a battlefield scene installed callToArms is not even asked, so no battle is offered
  // that could not be opened.
  const campaign = installed.scenes.battlefield && callToArms(state);
  if (!campaign) return nothing;
  const deed = playerWarSide(state, campaign) === 'defense' ? 'Defend' : 'Attack';
  const town = state.villages[state.currentVillageId]?.name;
  // The button needs no listener of its own: its data-act reaches pressCommand, which runs
  // 'campaigns' like any command of the top bar.
  return html`<div class="call-out">
    <span>${deed} ${town} · ${standsAlone(state, campaign) ? 'No garrison stands here' : 'Your army is gathering'}</span>
    <button class="primary" data-act="campaigns">Join battle</button>
  </div>`;
}
