/** A word, a gift, an hour together: the leaves of somebody's panel where friendships are made. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { BASE_STAT_XP, duelXp } from '../../rules/game/experience';
import { findGiftGood } from '../../rules/holdings/counter-goods';
import { energyCost } from '../../rules/holdings/energy';
import { isTooStrongFor } from '../../rules/people/acquaintance';
import { talkTopics, topicReaction } from '../../rules/people/bonds';
import {
  beginTalk,
  endOuting,
  endTalk,
  giveGift,
  OUTING_BOND,
  type Outing,
  outingLesson,
  outingPrice,
  outingWords,
  setOut,
  talkAbout,
} from '../../rules/people/friendship';
import { findNpcAnywhere } from '../../rules/people/npc-lookup';
import type { Npc } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { hearPage } from '../audio/page-sounds';
import { typeset } from '../kit/typeset';
import { spendDays } from '../shell/clock';
import { conclude } from '../shell/conclude';
import { grantStatXp } from '../shell/experience';
import { type Deed, type DeedWith, installed, type PlaySitting, type Redraw } from '../shell/installed';
import { afterNews } from '../shell/matters';
import { sitDown } from '../shell/sittings';
import { playParley } from '../skill/enter';
import { deedRow, purse } from './deed-rows';

/**
 * Rows and leaves for talks, gifts and outings with a resident. A deed either carries a leaf,
 * which opens a further page, or a run, which acts at once. Talks and outings take two steps: the
 * rules must first let them begin, then sitDown is handed the resident's id and the particulars,
 * and the matching player looks the resident up again and opens a parley whose settle books the
 * result. A gift has no parley and is settled in the click itself.
 */
const WELCOME = { like: 'liked', dislike: 'disliked', neutral: undefined } as const;

/** The head of a leaf, with what its deeds are paid with. */
export const leafHead = (state: GameState, title: string): TemplateResult =>
  html`<h3 class="section">${title}</h3>${purse(state)}`;

/** For an hour that takes the day: what lies beneath is shown again, after what the day has brought. */
export function endOfDay(redraw: () => void): void {
  // The day is spent before the news is asked for. The redraw is handed on and not called here, or
  // the page would come back ahead of what the day has brought.
  spendDays(1);
  afterNews(redraw);
}

export const talkWithThem: DeedWith = () => ({ label: 'Talk', energy: energyCost('talk'), leaf: talkLeaf });

/**
 * A neutral topic maps to undefined in WELCOME, and the conditional spread then leaves the
 * `welcome` key off the deed altogether.
 */
function talkLeaf(state: GameState, redraw: Redraw, npc: Npc): TemplateResult {
  return html`${leafHead(state, 'Talk about…')}
    <div class="deeds">
      ${talkTopics(npc).map((topic) => {
        const welcome = WELCOME[topicReaction(npc, topic)];
        const deed: Deed = { label: topic, energy: energyCost('talk'), ...(welcome && { welcome }) };
        return deedRow(state, deed, 'topic', '', () => talkOf(state, npc, topic, redraw));
      })}
    </div>`;
}

/**
 * Nothing is granted or opened when beginTalk gives nothing back. Experience is earned by
 * beginning the talk, however it ends, and a repeated topic earns none. `isRepeat` travels with
 * the sitting because talkAbout needs it later.
 */
function talkOf(state: GameState, npc: Npc, topic: string, redraw: Redraw): void {
  const talk = beginTalk(state, npc, topic);
  if (!talk) return;
  if (!talk.isRepeat) grantStatXp(state.person, 'charisma', BASE_STAT_XP);
  sitDown(state, 'talk', { npcId: npc.id, topic, isRepeat: talk.isRepeat }, redraw);
}

export const playTalk: PlaySitting<'talk'> = (state, { npcId, topic, isRepeat }, onClose) => {
  const npc = findNpcAnywhere(state, npcId);
  if (!npc) return;
  // Worked out once: the same talk sets the bias of the parley and is handed to endTalk when it is
  // settled.
  const talk = talkAbout(npc, topic, isRepeat);
  playParley({
    mode: 'talk',
    npc,
    title: `Talk of ${topic}`,
    subtitle: talk.subtitle,
    setting: 'street',
    bias: talk.bias,
    // endTalk gives a single journal entry, so it is wrapped in a list for conclude; giveGift
    // below already gives what conclude takes. The returned text goes back to the parley.
    settle(summary) {
      const { text, journal } = endTalk(state, npc, talk, summary);
      conclude({ journal: [journal] });
      return text;
    },
    onClose,
  });
};

/**
 * An id that findGiftGood does not know counts as no gift, just as in giftLeaf, so a satchel of
 * nothing but such ids is refused like an empty one.
 */
export const giveThem: DeedWith = ({ gifts }) => ({
  label: 'Give a gift',
  energy: energyCost('gift'),
  refusal: gifts.some(findGiftGood) ? null : 'You carry no gifts — the general store sells them.',
  leaf: giftLeaf,
});

function giftLeaf(state: GameState, redraw: Redraw, npc: Npc): TemplateResult {
  // One row for each kind, in the order first carried: gifts of a, b, a give two rows, and the
  // count below makes the first "×2". Unknown ids become an empty list, which flatMap drops.
  const carried = [...new Set(state.gifts)].flatMap((id) => findGiftGood(id) ?? []);
  // Needed although giveThem refuses an empty satchel: a redraw after giving builds this leaf
  // again, and by then no known gift may be left.
  if (carried.length === 0) {
    return html`${leafHead(state, 'From your satchel')}
      <p class="hint">You carry no gifts. The general store sells them.</p>`;
  }
  // The redraw comes last, so that the rows are counted afresh from `state.gifts` after giveGift
  // has done its work.
  const give = (goodId: string): void => {
    const { text, journal } = giveGift(state, npc, goodId);
    hearPage('cloth');
    conclude({ journal });
    redraw(html`<div class="result"><p>${typeset(text)}</p></div>`);
  };
  return html`${leafHead(state, 'From your satchel')}
    <div class="deeds one">
      ${carried.map((good) => {
        const count = state.gifts.filter((id) => id === good.id).length;
        const welcome = WELCOME[topicReaction(npc, good.tag)];
        const deed: Deed = {
          label: count > 1 ? `${good.name} ×${count}` : good.name,
          detail: `for those who like ${good.tag}`,
          refusal: isTooStrongFor(npc, good) ? 'Not for a child.' : null,
          energy: energyCost('gift'),
          ...(welcome && { welcome }),
        };
        return deedRow(state, deed, good.id, '', () => give(good.id));
      })}
    </div>`;
}

/**
 * A bond of exactly OUTING_BOND is enough. The invitation, the tea and the walk share this one
 * test.
 */
const wouldDecline = (npc: Npc): string | null =>
  npc.bond < OUTING_BOND ? `They would decline (bond ${OUTING_BOND}+).` : null;

export const inviteThem: DeedWith = (_state, _redraw, npc) => ({
  label: 'Invite…',
  energy: energyCost('outing'),
  refusal: wouldDecline(npc),
  leaf: invitationLeaf,
});

/**
 * An invitation that gives no deed for this resident is skipped, but the number in the row's key
 * still counts it: if the first is skipped, the second remains "invitation-1". Only `run` is
 * called here, so a leaf on such a deed would not open.
 */
function invitationLeaf(state: GameState, redraw: Redraw, npc: Npc): TemplateResult {
  return html`${leafHead(state, 'Invite them — a day passes')}
    <div class="deeds one">
      ${installed.person.invitations.map((inviteWith, place) => {
        const deed = inviteWith(state, redraw, npc);
        return deed ? deedRow(state, deed, `invitation-${place}`, '', () => deed.run?.()) : nothing;
      })}
    </div>`;
}

export const drinkTea: DeedWith = (state, redraw, npc) => ({
  label: 'Tea at the stall',
  price: outingPrice('tea'),
  energy: energyCost('outing'),
  refusal: wouldDecline(npc),
  run: () => goOut(state, npc, 'tea', redraw),
});

export const walkByTheRiver: DeedWith = (state, redraw, npc) => ({
  label: 'A walk by the river',
  energy: energyCost('outing'),
  refusal: wouldDecline(npc),
  run: () => goOut(state, npc, 'walk', redraw),
});

/**
 * The sitting opens only if setOut agrees.
 */
function goOut(state: GameState, npc: Npc, outing: Outing, redraw: Redraw): void {
  if (setOut(state, npc, outing)) sitDown(state, 'outing', { npcId: npc.id, outing }, redraw);
}

/**
 * The words are spread first, so the mode, resident and setting named after them win over entries
 * of the same name. Whatever is not tea is played as a talk on the riverbank.
 */
export const playOuting: PlaySitting<'outing'> = (state, { npcId, outing }, redraw) => {
  const npc = findNpcAnywhere(state, npcId);
  if (!npc) return;
  playParley({
    ...outingWords(state, npc, outing),
    mode: outing === 'tea' ? 'tea' : 'talk',
    npc,
    setting: outing === 'tea' ? 'teahouse' : 'riverbank',
    settle(summary) {
      // Unlike a talk, an outing earns its experience at the end, by how the parley went.
      grantStatXp(state.person, 'charisma', duelXp(outingLesson(summary)));
      const { text, journal } = endOuting(state, npc, outing, summary);
      conclude({ journal: [journal] });
      return text;
    },
    // The day is spent when the parley closes, after settle has booked the result, and not when
    // the outing begins.
    onClose: () => endOfDay(redraw),
  });
};
