/** The courier and the keeper of the seals: who lodges at an inn for the imperial commission, and who comes after them. */
import { IMPERIAL_CONTACTS, type ImperialContact } from '../../data/undertakings/imperial-commission';
import { makeSeededRng } from '../base/rng';
import { ensureVillage } from '../game/whereabouts';
import { ADULT_AGE } from '../people/bonds';
import { callApart } from '../people/namesakes';
import { createAdultNpc } from '../people/npc-factory';
import { findNpcAnywhere, villageOfNpc } from '../people/npc-lookup';
import { makeSchedule } from '../people/schedules';
import type { Npc } from '../records/people';
import type { ImperialConspiracy } from '../records/undertakings';
import type { GameState } from '../state';

type Part = keyof typeof IMPERIAL_CONTACTS;
type Stage = ImperialConspiracy['stage'];

const SEED_STRIDE = 7919;

/** Who is still needed, whoever is spoken to first. */
const NEEDED: { readonly [stage in Stage]?: readonly Part[] } = {
  briefing: ['handler', 'witness'],
  witness: ['witness', 'handler'],
  evidence: ['handler'],
};

/** `successor` counts those who had the part before. */
export function ensureInnContact(
  state: GameState,
  villageId: string,
  { id: called, title, role, from }: ImperialContact,
  successor = 0,
): Npc | null {
  const village = ensureVillage(state, villageId);
  if (!village) return null;
  const id = successor === 0 ? called : `${called}-${successor + 1}`;
  const known = village.npcs.find((npc) => npc.id === id);
  if (known) return known;
  const rng = makeSeededRng(state.seed ^ (called.length * SEED_STRIDE + successor));
  const npc = createAdultNpc(rng, village.archetype, village.id, id, { role, title });
  callApart(npc, village.npcs);
  npc.age += from - ADULT_AGE;
  npc.homeId = 'inn';
  npc.schedule = makeSchedule('inn', 'inn', 'inn', 'inn');
  village.npcs.push(npc);
  return npc;
}

const idOf = ({ handlerId, witnessId }: ImperialConspiracy, part: Part): string =>
  part === 'handler' ? handlerId : witnessId;

/** Whoever dies by the head's steel has learnt to hate him first. */
const isBetrayed = (npc: Npc | undefined): boolean => npc !== undefined && !npc.alive && npc.bond === 0;

/** Why nobody will take the place of a contact; null while somebody would. */
export function betrayalOf(state: GameState, commission: ImperialConspiracy): string | null {
  const killed = NEEDED[commission.stage]?.find((part) => isBetrayed(findNpcAnywhere(state, idOf(commission, part))));
  return killed ? IMPERIAL_CONTACTS[killed].betrayed : null;
}

/** Every day and on every arrival: the network sends another for one who has died, and knows where the court is. */
export function keepContactsPosted(state: GameState): void {
  const { imperialConspiracy: commission } = state;
  if (commission?.ownerId !== state.person.id) return;
  // A sovereign who has lost the palace holds court elsewhere.
  if (commission.outcome === undefined) {
    commission.capital = villageOfNpc(state, commission.emperorId)?.id ?? commission.capital;
  }
  for (const part of NEEDED[commission.stage] ?? []) {
    const id = idOf(commission, part);
    const npc = findNpcAnywhere(state, id);
    if (npc?.alive || isBetrayed(npc)) continue;
    const before = Number(id.slice(IMPERIAL_CONTACTS[part].id.length + 1) || 1);
    const villageId = part === 'handler' ? commission.origin : commission.capital;
    // One who has vanished with his settlement comes back as he was.
    const next = ensureInnContact(state, villageId, IMPERIAL_CONTACTS[part], npc ? before : before - 1);
    if (!next || !npc) continue;
    commission[part === 'handler' ? 'handlerId' : 'witnessId'] = next.id;
    commission.history.push(IMPERIAL_CONTACTS[part].replaced);
  }
}

interface ContactNow {
  id: string;
  villageId: string;
}

/** Whom to speak with next, and where. */
export function imperialContact(state: GameState): ContactNow | null {
  const { imperialConspiracy: commission } = state;
  if (!commission) return null;
  const { stage, origin, capital, emperorId, handlerId, witnessId } = commission;
  const at = (id: string, villageId: string): ContactNow => ({
    id,
    villageId: villageOfNpc(state, id)?.id ?? villageId,
  });
  if (stage === 'briefing' || stage === 'evidence') return at(handlerId, origin);
  if (stage === 'witness') return at(witnessId, capital);
  return stage === 'decision' ? { id: emperorId, villageId: capital } : null;
}
