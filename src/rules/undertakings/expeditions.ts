/** Expeditions: a villager asks the head to go to one wild place, to do certain things there in their order, and to come back. */
import { EXPEDITION_TEMPLATES, SITE_OBJECTIVE_LABELS } from '../../data/undertakings/expeditions';
import { distanceBetween } from '../base/geometry';
import { hashWithSeed, makeSeededRng } from '../base/rng';
import type { Npc } from '../records/people';
import type { Quest } from '../records/undertakings';
import type { GameState } from '../state';
import { GROWN_ENOUGH, isKnownQuest, newQuest } from './quests';
import { listWildSites } from './site-list';
import { doneAt } from './site-points';

/** Nobody asks for what was asked so lately, whoever it was. */
const REMEMBERED = 10;
const OFFERS = 2;
/** Days for which somebody keeps to the same wishes. */
const SAME_FOR = 90;

/** Nothing is kept of them until one is taken. A place where anything has been done yet is nobody's errand. */
export function offerExpeditions(state: GameState, npc: Npc): Quest[] {
  if (state.scene !== 'village' || !npc.alive || npc.age < GROWN_ENOUGH || npc.grudge) return [];
  const sent = state.quests.flatMap(({ expedition }) => expedition ?? []);
  const recent = sent.slice(-REMEMBERED).map(({ templateId }) => templateId);
  const taken = new Set(sent.map(({ siteId }) => siteId));
  const open = listWildSites(state)
    .filter(({ id }) => !taken.has(id) && doneAt(state, id).length === 0)
    .map((site) => ({ site, away: distanceBetween(site.pos, state.worldPos) }))
    .sort((a, b) => a.away - b.away);

  const rng = makeSeededRng(hashWithSeed(`expedition:${npc.id}:${Math.floor(state.day / SAME_FOR)}`, state.seed));
  const wishes = EXPEDITION_TEMPLATES.filter(({ id, roles }) => roles.includes(npc.role) && !recent.includes(id))
    .map((template) => ({ template, rank: rng.next() }))
    .sort((a, b) => a.rank - b.rank);

  const offers: Quest[] = [];
  for (const { template } of wishes) {
    if (offers.length === OFFERS) break;
    const site = open.find(({ site: { id, kind } }) => kind === template.kind && !taken.has(id))?.site;
    if (!site) continue;
    const id = `expedition-${npc.id}-${site.id}-${template.id}`;
    if (isKnownQuest(state, id)) continue;
    taken.add(site.id);
    const { title, objectives, reason, bond } = template;
    offers.push(
      newQuest({
        id,
        kind: 'explore-site',
        title,
        giver: npc.name,
        giverNpcId: npc.id,
        originVillageId: state.currentVillageId,
        targetVillageId: site.villageId,
        steps: [
          ...objectives.map((objective) => `${SITE_OBJECTIVE_LABELS[objective]} — ${site.name}.`),
          `Report to ${npc.name}.`,
        ],
        rewardMon: 120 + 65 * objectives.length + 30 * site.danger,
        rewardHonor: 2,
        rewardRenown: 1,
        rewardXp: 60 + 20 * objectives.length,
        rewardSkill: site.kind === 'camp' ? 'strategy' : 'learning',
        rewardSkillXp: 25,
        ...(bond > 0 && { rewardItem: 'omamori' }),
        rewardBond: 8,
        requiredBond: bond,
        personalRequest: true,
        takenDay: state.day,
        expedition: { siteId: site.id, templateId: template.id, objectives: [...objectives], reason },
      }),
    );
  }
  return offers;
}
