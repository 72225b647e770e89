/** The small marks that stand beside a person's name: grades, blood, level, technique and what they are to the house. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { STAT_LABELS } from '../../data/events/outcome-labels';
import { STAT_SHORT_LABELS } from '../../data/family/founding';
import { BLOOD_LINES } from '../../data/people/blood-lines';
import { attributesToday } from '../../rules/holdings/stat-bonus';
import { bloodComposition, bloodOf, letterGrade, primaryLine, primaryPurity } from '../../rules/people/blood';
import { levelXpCost, MAX_LEVEL } from '../../rules/people/levels';
import { genderSymbol } from '../../rules/people/npc-stats';
import { ATTRIBUTE_KEYS, SKILL_KEYS, statsWithTraits } from '../../rules/people/person';
import { activeTechnique } from '../../rules/people/techniques';
import { getTrait } from '../../rules/people/traits';
import type { AttributeKey, Gender, Person, SkillKey } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { typeset } from '../kit/typeset';

export const ATTRIBUTE_ABBREVIATIONS: Readonly<Record<AttributeKey, string>> = {
  strength: 'Str',
  agility: 'Agi',
  constitution: 'Con',
  intelligence: 'Int',
  charm: 'Cha',
};

type Mark = TemplateResult | typeof nothing;

/** The best grades are struck in gold, so that a glance finds what somebody is good for. */
function gradeBadge(value: number, title: (grade: string) => string): TemplateResult {
  const grade = letterGrade(value);
  return html`<span class="sgrade ${/^[SA]/.test(grade) ? 'high' : ''}" title=${title(grade)}>${grade}</span>`;
}

export function genderMark(gender: Gender): TemplateResult {
  return html`<span class="gmark" role="img" aria-label=${gender}>${genderSymbol(gender)}</span>`;
}

/** `trained` is the skill that the person is learning. */
export function skillGrades(person: Person, trained?: SkillKey): TemplateResult {
  const skills = statsWithTraits(person, getTrait);
  return html`<div class="member-stats" role="group" aria-label="Skills">
    ${SKILL_KEYS.map((skill) => {
      // Traits can take more than there is: what is missing has to be learned first.
      const value = skills[skill];
      return html`<span class="stat ${skill === trained ? 'training' : ''}">
        <span class="stat-key">${STAT_SHORT_LABELS[skill]}</span><b>${typeset(`${value}`)}</b>
        ${gradeBadge(value, (grade) => typeset(`${STAT_LABELS[skill]} ${value} — grades ${grade} today`))}
      </span>`;
    })}
  </div>`;
}

/** Where gear or traits have lifted an attribute, its own value stands beside it. */
export function attributeGrades(state: GameState, person: Person): TemplateResult {
  const attributes = attributesToday(state, person);
  return html`<div class="member-stats attr-row" role="group" aria-label="Attributes">
    <span class="row-name" aria-hidden="true" title="attributes">資</span>
    ${ATTRIBUTE_KEYS.map((key) => {
      const { live, base } = attributes[key];
      const name = ATTRIBUTE_ABBREVIATIONS[key];
      return html`<span class="stat">
        <span class="stat-key">${name}</span><b>${typeset(`${live}`)}${live === base ? nothing : html`<small> (${typeset(`${base}`)})</small>`}</b>
        ${gradeBadge(live, (grade) => typeset(`${name} ${live} grades ${grade} today`))}
      </span>`;
    })}
  </div>`;
}

/** The attributes that the person's blood favours. */
export function favouredGrades(state: GameState, person: Person): TemplateResult {
  const attributes = attributesToday(state, person);
  const favoured = BLOOD_LINES[primaryLine(bloodOf(person))].favoredAttrs;
  return html`<span title="What they hold today">
    ${favoured.map((key) => `${ATTRIBUTE_ABBREVIATIONS[key]} ${letterGrade(attributes[key].live)}`).join(' · ')}
  </span>`;
}

export function bloodBadge(person: Pick<Person, 'blood'>): TemplateResult {
  const blood = bloodOf(person);
  const { name, kanji } = BLOOD_LINES[primaryLine(blood)];
  const purity = primaryPurity(blood);
  const title =
    bloodComposition(blood).length > 1
      ? `${name} ${purity} — mixed blood; open for the full line`
      : `${name} blood, ${purity} pure`;
  return html`<span class="blood-badge" title=${title}><i>${kanji}</i> ${purity}</span>`;
}

/** "Lv 9", and of the head how far it is to the next. */
export function levelMark(state: GameState, person: Person): string {
  const level = person.level ?? 1;
  if (person.id !== state.person.id) return `Lv ${level}`;
  return `Lv ${level} · ${level >= MAX_LEVEL ? '極' : `${person.levelXp ?? 0}/${levelXpCost(level)}`}`;
}

/** "Carries" and the technique of their line, with what it does. */
export function techniqueLine(person: Person, verb = 'Carries'): Mark {
  const technique = activeTechnique(person);
  if (!technique) return nothing;
  const runsTrue = primaryPurity(bloodOf(person)) >= technique.potencyPurity;
  return html`<p class="technique">
    ${verb} <span class="tech-badge">${technique.kanji}</span> <b>${technique.name}</b> — ${technique.effect}
    ${runsTrue ? html`<i>The blood runs true: the technique bites half again as hard.</i>` : nothing}
  </p>`;
}

/** As the register writes what somebody is to the house; empty for those who are nothing to it. */
export function relationKanji(relation: string, { gender, adopted }: Person): string {
  const words = relation.toLowerCase();
  if (words.startsWith('head')) return '戸主';
  if (words.startsWith('spouse')) return gender === 'female' ? '妻' : '夫';
  if (words.startsWith('grandchild')) return '孫';
  if (words.startsWith('child')) return adopted ? '養子' : words.includes('outside marriage') ? '庶子' : '子';
  if (words.startsWith('retainer')) return '家臣';
  return words.startsWith('kin') ? '縁者' : '';
}
