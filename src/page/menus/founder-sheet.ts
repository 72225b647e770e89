/** Who the founder is: house, blood, nature and talents, as fate dealt them and the origin bent them. */
import { html, nothing, type TemplateResult } from 'lit-html';
import {
  type OriginCard,
  STARTING_COIN,
  STARTING_HONOR,
  STAT_BAR_MAX,
  STAT_BLURBS,
  STAT_SHORT_LABELS,
} from '../../data/family/founding';
import { BLOOD_LINES } from '../../data/people/blood-lines';
import { signed } from '../../rules/base/words';
import { type CreationDraft, founderTraitIds, originById, originName, originStats } from '../../rules/game/fate-draft';
import { findItem } from '../../rules/holdings/equipment';
import { letterGrade } from '../../rules/people/blood';
import { genderSymbol } from '../../rules/people/npc-stats';
import { SKILL_KEYS } from '../../rules/people/person';
import { getTrait } from '../../rules/people/traits';
import type { Person, SkillBlock, SkillKey, Trait } from '../../rules/records/people';
import { typeset } from '../kit/typeset';

/** From this value on a talent is worth a second look. */
const FINE_TALENT = 41;

/**
 * Puts the true minus sign in place of the hyphen: -5 becomes "−5", while 3 stays "3" without a
 * plus.
 */
const signedText = (n: number): string => String(n).replace('-', '−');

/** The first word of the name; empty while there is none. */
export function houseNameOf({ name }: Pick<CreationDraft, 'name'>): string {
  // The trim comes first, since a leading space would otherwise make the first piece empty: "
  // Hana Mori" gives "Hana". Runs of spaces count as one break.
  return name.trim().split(/\s+/)[0] ?? '';
}

/** In the order in which they were written down: what counts most comes first. */
export function statChips(mods: Partial<SkillBlock>): TemplateResult[] {
  // Object.entries keeps the order in which string keys were added, so the data decides the order
  // of the chips. The cast is needed because Object.entries forgets the key type.
  return (Object.entries(mods) as [SkillKey, number][]).map(([skill, change]) => {
    return html`<span class="chip ${change > 0 ? 'up' : 'down'}">${STAT_SHORT_LABELS[skill]} ${signed(change)}</span>`;
  });
}

/** What the founder sets out with. */
export function startingLine(origin: OriginCard, withTrait: boolean): TemplateResult {
  const { itemIds, traitId, honorDelta, renownDelta, infamyDelta } = origin;
  // An id that finds no item is shown as it stands, so the line stays complete.
  const items = itemIds.map((id) => typeset(findItem(id)?.name ?? id)).join(', ');
  // Parts that come out falsy are filtered away: an empty item list, a missing trait, a renown or
  // infamy change of 0. Honor is a finished text and so stays even when its sum is 0. A new part
  // that may be absent has to come out falsy as well, or a stray separator will show.
  const parts = [
    items,
    withTrait && traitId && `trait: ${getTrait(traitId)?.name ?? traitId}`,
    `Honor ${STARTING_HONOR + honorDelta}`,
    renownDelta && `Renown ${signedText(renownDelta)}`,
    infamyDelta && `Infamy ${signedText(infamyDelta)}`,
  ].filter(Boolean);
  // The coin shown is the sum, not the origin's share: an origin with a coinDelta of -20 shows
  // STARTING_COIN less 20.
  return html`<p class="starts">Starts with <b>${STARTING_COIN + origin.coinDelta} mon</b> · ${parts.join(' · ')}.</p>`;
}

/** The founder as the player has shaped them so far. */
interface FounderLook {
  /**
   * The creation page works these four out once for each drawing and passes them in, so the sheet
   * shows the same face, body and crest as the rest of the page.
   */
  founder: Person;
  crest: string;
  /**
   * Null when there is no portrait; the sheet then shows a dash.
   */
  face: string | null;
  body: string;
}

export function founderSheet(draft: CreationDraft, look: FounderLook): TemplateResult {
  const { founder, crest, face, body } = look;
  const origin = originById(draft.originId);
  // The blood line is looked up through the origin, so choosing another origin card changes the
  // line and its purity at once.
  const line = BLOOD_LINES[origin.line];
  // May be blank while the player is typing; the sheet then writes a dash after "House". The
  // founder called nameless gets no "the …" after the house.
  const house = houseNameOf(draft);
  return html`<section class="fate">
    <h2>Your Talvo <small>— the hand fate dealt</small></h2>
    <div class="founder">
      <div class="face">${face ? html`<img src=${face} alt="" />` : '—'}</div>
      <div class="words">
        <h3>${founder.name || 'your talvo'} <span>${crest}</span></h3>
        <p>
          House ${house || '—'}${origin.id === 'nameless' ? '' : ` · the ${typeset(originName(origin, draft.gender))}`}\u00a0·\u00a0${genderSymbol(draft.gender)}
        </p>
        <p class="blood"><i class="bm-kanji">${line.kanji}</i> ${line.name} <span>purity ${origin.purity}</span></p>
      </div>
      <img class="body" src=${body} alt="" />
    </div>
    <h4><i aria-hidden="true">性</i> Nature</h4>
    ${nature(draft, origin)}
  </section>`;
}

/**
 * The closing line leaves the trait out, because nature() already gives the origin's trait a row
 * of its own.
 */
export function talentSheet(draft: CreationDraft): TemplateResult {
  const origin = originById(draft.originId);
  return html`<section class="gifts">
    <h4><i aria-hidden="true">芸</i> Talents</h4>
    <div class="talents dealt">${talentRows(draft, origin)}</div>
    <p class="hint after">
      Born, not built — the road decides who sets out on it. Training and deeds raise them in play.
    </p>
    ${startingLine(origin, false)}
  </section>`;
}

/** What fate has dealt, and under it what the origin adds. */
function nature(draft: CreationDraft, origin: OriginCard): TemplateResult {
  // An id without a known trait becomes an empty list, which flatMap drops, so the rows below deal
  // with real traits alone.
  const traits = founderTraitIds(draft.traitIds, origin).flatMap((id) => getTrait(id) ?? []);
  // The list is walked twice: the first pass keeps the traits found in the draft, the second the
  // rest, which the origin brought. A trait that is both dealt and of the origin therefore appears
  // once, among the dealt ones and without the "origin" tag.
  const [dealt, brought] = [true, false].map((isDealt) =>
    traits.filter(({ id }) => draft.traitIds.includes(id) === isDealt).map((trait) => traitRow(trait, !isDealt)),
  );
  return html`<div class="dealt">${traits.length > 0 ? dealt : html`<p class="hint">no traits</p>`}</div>
    <p class="hint">2 traits, dealt by fate. They shift your stats and follow your bloodline.</p>
    <div class="dealt">${brought}</div>`;
}

/**
 * The row shows the trait's own stat changes, through the same chips that the origin panel uses
 * for its changes.
 */
function traitRow({ name, statMods, description }: Trait, isOfOrigin: boolean): TemplateResult {
  return html`<div class="trait">
    <b>${name}</b>
    ${isOfOrigin ? html`<span class="tag">origin</span>` : nothing} ${statChips(statMods)}
    <span>${description}</span>
  </div>`;
}

function talentRows(draft: CreationDraft, origin: OriginCard): TemplateResult[] {
  // These values already include the origin's shift. The chip in each row just tells how much of
  // the value came from it, so it must not be added again.
  const stats = originStats(draft.stats, origin);
  // Rows follow SKILL_KEYS and not the key order of the draft, so they stay in place when the
  // origin changes.
  return SKILL_KEYS.map((skill) => {
    const value = stats[skill];
    // Missing or 0 both mean that the origin leaves this talent alone, and no chip is drawn.
    const shift = origin.statDelta[skill];
    // The grade is marked high from FINE_TALENT on: 40 stays plain, 41 is marked. The bar is
    // capped at 100 percent, so a value above STAT_BAR_MAX fills it without running over.
    return html`<div class="talent-row" title=${STAT_BLURBS[skill]}>
      <span class="name">${skill}</span>
      <span>${shift ? html`<span class="chip ${shift > 0 ? 'up' : 'down'}">${signed(shift)}</span>` : nothing}</span>
      <b>${value}</b>
      <span class="sgrade ${value >= FINE_TALENT ? 'high' : ''}">${letterGrade(value)}</span>
      <div class="mtr talent"><i style="width:${Math.min(100, (value / STAT_BAR_MAX) * 100)}%"></i></div>
      <p class="hint">${STAT_BLURBS[skill]}</p>
    </div>`;
  });
}
