/** Who somebody is, at a glance: face, what they are to the head, tastes, traits, blood and family. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { BLOOD_LINES } from '../../data/people/blood-lines';
import { RARE_LINES, type RareLineId } from '../../data/people/rare-lines';
import { isFeatureOn } from '../../rules/base/flags';
import { capital } from '../../rules/base/words';
import { wordsUnder } from '../../rules/lords/ruler-words';
import { familyLine } from '../../rules/people/acquaintance';
import { relationshipLabel } from '../../rules/people/bonds';
import { prospectTraits } from '../../rules/people/prospects';
import { carrierLine, isLineDiscovered } from '../../rules/people/rare-blood';
import { getTrait } from '../../rules/people/traits';
import type { Npc } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { metFaceUrl, npcBloodInState } from '../shell/faces';
import { renderBloodMix } from './blood-widgets';

type Part = TemplateResult | typeof nothing;

export function faceOf(state: GameState, npc: Npc): Part {
  const face = metFaceUrl(state, npc);
  return face ? html`<div class="face large"><img src=${face} alt="" /></div>` : nothing;
}

const fact = (name: string, value: unknown): TemplateResult => html`<div><dt>${name}</dt><dd>${value}</dd></div>`;

export function standingOf(state: GameState, npc: Npc): TemplateResult {
  const { likes, dislikes } = npc;
  return html`<div class="person-who">
    ${faceOf(state, npc)}
    <div class="standing">
      <p class="to-you"><b>${relationshipLabel(npc)}</b><span>Bond ${npc.bond}</span></p>
      <div class="mtr bond"><i style="width:${npc.bond}%"></i></div>
      <dl class="facts">
        ${fact('Age', `${npc.age} yrs`)} ${fact('Rank', npc.spouse ? 'Your spouse' : capital(wordsUnder(npc.gender, npc.role)))}
      </dl>
    </div>
    ${
      likes.length + dislikes.length > 0
        ? html`<dl class="tastes">
            ${likes.length > 0 ? fact('Likes', likes.join(', ')) : nothing}
            ${dislikes.length > 0 ? fact('Dislikes', dislikes.join(', ')) : nothing}
          </dl>`
        : nothing
    }
  </div>`;
}

/** `words` are what they say as the head comes up to them. */
export function descentOf(state: GameState, npc: Npc, words: string | null): TemplateResult {
  return html`<div class="person-blood">
    ${words ? html`<p class="said">${words}</p>` : nothing}
    ${rareBloodTell(state, npc)} ${traitChips(npc.traitIds ?? [])} ${renderBloodMix({ blood: npcBloodInState(npc) })}
    <p class="hint">${familyLine(state, npc)}</p>
  </div>`;
}

/** What people notice about the carrier of a rare line; its name is known once the house has met it. */
function rareBloodTell(state: GameState, npc: Npc): Part {
  const line = isFeatureOn('talvo.rareblood') ? carrierLine(state, npc.id) : null;
  if (!line) return nothing;
  const { blurb, tell } = RARE_LINES[line as RareLineId];
  const { name, kanji } = BLOOD_LINES[line];
  if (isLineDiscovered(state, line)) return html`<p class="rare-tell">◆ ${name} ${kanji} — ${blurb}</p>`;
  // Newcomers are known by it already.
  return npc.title === tell ? nothing : html`<p class="rare-tell">◆ ${tell}</p>`;
}

/** Traits that run in the blood are told from those that die with their bearer. */
export function traitChips(traitIds: readonly string[]): Part {
  if (!isFeatureOn('talvo.npctraits') || traitIds.length === 0) return nothing;
  return html`<div class="chips">
    ${prospectTraits(traitIds).map(
      ({ id, name, heritable, flaw }) =>
        html`<span
          class="chip ${heritable ? 'blood' : ''} ${heritable && flaw ? 'flaw' : ''}"
          title=${getTrait(id)?.description ?? nothing}
          >${name} <small>${heritable ? 'of the blood' : 'their own'}</small></span
        >`,
    )}
  </div>`;
}
