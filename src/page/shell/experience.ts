/** Tells the player what the head has learned: in the journal, and with a bar that fills. */
import { html, nothing, render } from 'lit-html';
import { type AwardedDeed, XP_AWARDS } from '../../data/people/training';
import { type Gain, gainLevelXp, gainStatXp, levelProgress } from '../../rules/game/experience';
import { levelsEnabled, skillXpToLevelXp, totalLevelXp } from '../../rules/people/levels';
import { bumpTally, duelRecordTraits } from '../../rules/people/trait-growth';
import type { Person, SkillKey } from '../../rules/records/people';
import { hearPage } from '../audio/page-sounds';
import { addJournal, live, runningGame } from './live';
import { noticePlace } from './notices';

/**
 * Books what the head learns and shows it. Gains from the rules pass through tell, which writes
 * their lines and may show a toast, while showLevelGain measures the difference a rule makes by
 * itself. Both ways meet in showXpToast, whose bar runs from the old progress to the new. The
 * tallies only write to the journal.
 */
const SHOWN_MS = 2600;
const FADE_MS = 400;
const FILL_MS = 480;

const isHead = (person: Person): boolean => person.id === live.gameState?.person.id;

/**
 * The journal gets the lines even when no toast is shown, as for a person who is not the head.
 */
function tell(gain: Gain | null, show: boolean): void {
  if (!gain) return;
  for (const line of gain.lines) addJournal(line);
  if (show) showXpToast(gain);
}

export function addStatXp(person: Person, skill: SkillKey, amount: number): void {
  tell(gainStatXp(person, skill, amount), isHead(person));
}

/** What an activity teaches. */
export function grantStatXp(person: Person, skill: SkillKey, amount: number): void {
  // With levels on, the head's skill experience is converted to level experience and the skill
  // itself gains nothing; everybody else still gains in the skill.
  if (levelsEnabled() && isHead(person)) grantLevelXp(skillXpToLevelXp(amount));
  else addStatXp(person, skill, amount);
}

function grantLevelXp(amount: number): void {
  const head = live.gameState?.person;
  if (head) tell(gainLevelXp(head, amount), true);
}

/** For rules that teach the head by themselves: the bar shows what they have added. */
export function showLevelGain<Result>(rule: () => Result): Result {
  // Progress and total must be read before the rule runs, because the gain is the difference. A
  // rule that adds nothing shows no toast.
  const { person } = runningGame();
  const before = levelProgress(person);
  const earned = totalLevelXp(person);
  const result = rule();
  const amount = totalLevelXp(person) - earned;
  if (amount > 0) showXpToast({ label: 'Level', amount, unit: '功', before, after: levelProgress(person), lines: [] });
  return result;
}

export function grantXpForDeed(deed: AwardedDeed): void {
  grantLevelXp(XP_AWARDS[deed]);
}

export function tallyDeeds(): void {
  for (const line of duelRecordTraits(runningGame())) addJournal(line);
}

export function tallyCount(deed: string): void {
  for (const line of bumpTally(runningGame(), deed)) addJournal(line);
}

const percent = (fraction: number): string => `${Math.round(fraction * 100)}%`;

function showXpToast({ label, amount, unit, before, after }: Gain): void {
  const rose = after.level - before.level;
  const toast = document.createElement('div');
  toast.className = rose > 0 ? 'xp-toast xp-levelup' : 'xp-toast';
  // Going from 3 to 5 in this unit adds "(+2)"; a single step adds nothing.
  const points = unit === '気' && rose > 1 ? ` (+${rose})` : '';
  render(
    html`<div><span>${label}</span><span>+${amount} ${unit}</span></div>
      <div class="xp-bar"><div class="xp-bar-fill"></div></div>
      ${rose > 0 ? html`<div>▲ ${label} ${after.level}${points}</div>` : nothing}`,
    toast,
  );
  noticePlace('xp-toasts').append(toast);
  if (rose > 0) hearPage('level');
  fillBar(toast.querySelector<HTMLElement>('.xp-bar-fill')!, before.frac, after.frac, rose > 0);
  setTimeout(() => toast.classList.add('xp-toast-out'), SHOWN_MS);
  // Removed after 3000 ms in all, which leaves 400 ms for the closing style set just before.
  setTimeout(() => toast.remove(), SHOWN_MS + FADE_MS);
}

/** The bar fills to the brim and begins anew when a point was gained. */
function fillBar(fill: HTMLElement, from: number, to: number, overflows: boolean): void {
  fill.style.width = percent(from);
  // Waiting two frames lets the browser draw the starting width first; otherwise there would be no
  // change to animate.
  const nextFrame = (run: () => void): number => requestAnimationFrame(() => requestAnimationFrame(run));
  nextFrame(() => {
    fill.style.width = percent(overflows ? 1 : to);
    if (!overflows) return;
    // With a level gained, a bar going from 0.8 to 0.3 runs 80%, 100%, 0%, 30%. The transition is
    // off for the drop to 0%, so the bar does not visibly run backwards. Several levels at once
    // still fill it to the brim only once.
    setTimeout(() => {
      fill.style.transition = 'none';
      fill.style.width = '0%';
      nextFrame(() => {
        fill.style.transition = '';
        fill.style.width = percent(to);
      });
    }, FILL_MS);
  });
}
