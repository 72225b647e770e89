/** Somebody of the house on a card: face, age, gifts, blood, and what they are being taught. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { personFullName } from '../../rules/people/traits';
import type { Person, SkillKey } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { memberFaceUrl } from '../shell/faces';
import { renderBloodMix } from './blood-widgets';
import { attributeGrades, genderMark, levelMark, relationKanji, skillGrades, techniqueLine } from './marks';
import { traitChips } from './person-sheet';

interface CardOptions {
  /** The skill that is being trained. */
  trained?: SkillKey;
  /** What can be done with them, below everything else. */
  foot?: unknown;
  /** Left out where the foot tells of them. */
  traits?: boolean;
  /** How their technique is introduced; null leaves it out. */
  technique?: string | null;
}

export function renderMemberCard(
  state: GameState,
  person: Person,
  relation: string,
  { trained, foot = nothing, traits = true, technique = 'Carries' }: CardOptions,
): TemplateResult {
  const isHead = person.id === state.person.id;
  const [name, ...epithet] = personFullName(person, state).split(/(?=, )/);
  return html`<article class="member" data-member=${person.id}>
    ${faceFrame(memberFaceUrl(state, person))}
    <div class="member-who">
      <h4 class="member-name">
        <span>${name}<small class="epithet">${epithet}</small></span>
        ${isHead ? html`<span class="seal-mark" title="Head of the house">当主</span>` : nothing}
        <span class="member-rel" aria-hidden="true">${relationKanji(relation, person)}</span>
      </h4>
      <p class="member-line">
        ${relation} · ${person.ageYears} yrs · ${genderMark(person.gender)} · ${levelMark(state, person)}
      </p>
      ${skillGrades(person, trained)}
    </div>
    ${attributeGrades(state, person)} ${renderBloodMix(person)}
    ${traits ? traitChips(person.traitIds) : nothing} ${technique === null ? nothing : techniqueLine(person, technique)}
    ${foot === nothing ? nothing : html`<div class="member-foot">${foot}</div>`}
  </article>`;
}

export function faceFrame(url: string | null, extra = ''): TemplateResult {
  return html`<div class="face ${extra}">${url ? html`<img src=${url} alt="" draggable="false" />` : nothing}</div>`;
}
