/** The stories that somebody could begin to tell now. */
import type { TaleRole } from '../../data/stories/tale-titles';
import { distanceBetween } from '../base/geometry';
import { hashWithSeed } from '../base/rng';
import { livingSpouse } from '../family/household';
import { ADULT_AGE } from '../people/bonds';
import type { Npc, NpcRole, Person } from '../records/people';
import type { StoryQuest } from '../records/stories';
import type { GameState } from '../state';
import { nodeOf } from '../world/places';
import { byId } from './cast';
import { activeStories, householdMemberById, personMet, storyHousehold, subjectOfHouse } from './company';
import { storyClosedReason } from './gate';
import { lifeWorkAvailable } from './life-work';
import { HOUSEHOLD_ROLES, TALES, taleFitsSubject } from './tales';

const TALES_AT_ONCE = 2;
/** A child of this age has a path to find. */
const [YOUNGEST, OLDEST] = [8, 17];
/**
 * The lowest bond that opens a story. A patron can also be won by service favor, and the emperor's
 * 35 holds only below court rank 1.
 */
const BOND = { tale: 10, patron: 20, mediator: 30, emperor: 35 };
const PATRON_FAVOR = 20;
const MEDIATORS: readonly NpcRole[] = ['peasant', 'merchant', 'physician', 'monk'];
const TELLERS: readonly NpcRole[] = ['lord', 'emperor', 'merchant', 'monk', 'peasant'];

/** Without somebody: those of the house. Nothing of it is stored. */
export function storyOffers(state: GameState, npc?: Npc): StoryQuest[] {
  const { scene, inside, person } = state;
  if (!person.alive || !(scene === 'village' || (scene === 'estate' && inside === 'homestead'))) return [];
  // A member of the household who is met as an Npc gets the offers of the house, narrowed down to
  // their own. The inner call has no npc, so it cannot come back here.
  const member = npc && householdMemberById(state, personMet(state, npc.id));
  if (member) return storyOffers(state).filter(({ subjectId }) => subjectId === member.id);
  // Every offer needs a second settlement, even a tale that stays at home: on a map with a single
  // node nobody tells anything.
  const destination = nearestOtherVillage(state);
  if (!destination) return [];
  const known = new Set((state.storyQuests ?? []).map(({ id }) => id));
  const fixed = (npc ? offersOf(state, npc) : offersOfHouse(state))
    .map(({ kind, subject, factionId = null }): StoryQuest => {
      // The head's id is part of this one, so an heir can be offered the same kind of story about
      // the same person again. The same head cannot, as long as the old one, finished or not, is
      // in storyQuests.
      const id = `story-${person.id}-${kind}-${subject.id}`;
      return { ...begun(state, subject), id, kind, destination, factionId };
    })
    .filter(({ id }) => !known.has(id));
  return [...fixed, ...chronicleOffers(state, destination, npc)];
}

/** The settlement nearest to this one on the map. */
function nearestOtherVillage(state: GameState): string | null {
  const here = nodeOf(state, state.currentVillageId);
  const others = state.overworld.nodes
    .filter((node) => node !== here)
    .map(({ villageId: id, pos }) => ({ id, distance: here ? distanceBetween(here.pos, pos) : 0 }));
  // When the current settlement is not among the nodes, all distances are 0 and byId alone
  // decides.
  return others.sort((a, b) => a.distance - b.distance || byId(a, b))[0]?.id ?? null;
}

type Subject = Pick<Npc | Person, 'id' | 'name'>;

/**
 * What both sorts of offers start from. The destination is the current settlement until the caller
 * replaces it: fixed stories always do, tales only when the teller is not of the house.
 */
function begun({ person, currentVillageId, day }: GameState, subject: Subject): Omit<StoryQuest, 'id' | 'kind'> {
  return {
    ownerId: person.id,
    subjectId: subject.id,
    subjectName: subject.name,
    origin: currentVillageId,
    destination: currentVillageId,
    factionId: null,
    stage: 0,
    readyDay: day,
    choices: [],
    history: [],
    status: 'active',
  };
}

interface FixedOffer {
  kind: Exclude<StoryQuest['kind'], 'chronicle'>;
  subject: Subject;
  factionId?: string;
}

const isComingOfAge = ({ ageYears }: Person): boolean => ageYears >= YOUNGEST && ageYears <= OLDEST;

function offersOfHouse(state: GameState): FixedOffer[] {
  const spouse = livingSpouse(state);
  return [
    ...(spouse ? [{ kind: 'letters' as const, subject: spouse }] : []),
    ...state.children
      .filter((child) => child.alive && isComingOfAge(child))
      .map((subject) => ({ kind: 'child-path' as const, subject })),
  ];
}

const isGrownAndFriendly = ({ alive, grudge, age }: Npc): boolean => alive && !grudge && age >= ADULT_AGE;

const ruledBy = ({ factions }: GameState, npcId: string) => factions.find(({ lordNpcId }) => lordNpcId === npcId);

function offersOf(state: GameState, npc: Npc): FixedOffer[] {
  // `includes` compares by identity, so the npc must be the very object in the list of the
  // settlement where the head is now.
  if (!isGrownAndFriendly(npc) || !state.npcs.includes(npc)) return [];
  if (MEDIATORS.includes(npc.role)) return npc.bond >= BOND.mediator ? [{ kind: 'water', subject: npc }] : [];
  const faction = npc.role === 'lord' ? ruledBy(state, npc.id) : undefined;
  if (!faction) return [];
  // Favor of 20 in the service of this lord's faction stands in for a bond of 20.
  const isTrusted = state.service.factionId === faction.id && state.service.favor >= PATRON_FAVOR;
  return npc.bond >= BOND.patron || isTrusted ? [{ kind: 'granary', subject: npc, factionId: faction.id }] : [];
}

function taleRoleOf(state: GameState, id: string, npc?: Npc): TaleRole | null {
  const member = householdMemberById(state, id);
  if (member) {
    if (member === state.spouse) return 'spouse';
    if (state.retainers.includes(member)) return 'retainer';
    // A child of 7 or of 18 gets no role, and so no tale.
    return isComingOfAge(member) ? 'child' : null;
  }
  if (!npc || !isGrownAndFriendly(npc)) return null;
  // Guests are looked at before trades: a merchant on a visit here tells as a traveler, and a head
  // who is too young hears nothing from him, since null is returned before TELLERS is asked.
  const isGuest = state.travelers?.visits.some(
    ({ npcId, destination }) => npcId === npc.id && destination === state.currentVillageId,
  );
  // The friendship that such a tale ends in may lead to courtship.
  if (isGuest) return state.person.ageYears >= ADULT_AGE ? 'traveler' : null;
  return TELLERS.includes(npc.role) ? (npc.role as TaleRole) : null;
}

/** At most two tales for each of them, never the same one twice, and none that this house has heard. */
function chronicleOffers(state: GameState, destination: string, npc?: Npc): StoryQuest[] {
  const { seed, house, storyQuests = [], life } = state;
  const told = new Set([...(life?.storyLedger ?? []), ...storyQuests.map(({ taleId }) => taleId)]);
  // What an earlier head has left unfinished keeps nobody from telling the next one something new.
  const open = activeStories(state).filter((story) => storyClosedReason(state, story) === null);
  // One open story keeps its person busy, be it a tale or a fixed one, and the loop below then
  // passes them over.
  const busy = new Set(open.map((story) => subjectOfHouse(state, story)?.id ?? personMet(state, story.subjectId)));
  const offers: StoryQuest[] = [];
  for (const subject of npc ? [npc] : storyHousehold(state)) {
    const role = taleRoleOf(state, subject.id, npc);
    if (!role || busy.has(subject.id)) continue;
    const isOfHouse = HOUSEHOLD_ROLES.includes(role);
    if (!isOfHouse && !(npc && isOpenToHead(state, npc, role))) continue;
    // The order is a hash of person, tale and game seed, so asking again brings up the same two as
    // long as nothing has changed in between, and no random number is drawn.
    const tales = TALES.filter(
      ({ id, role: of }) =>
        of === role && !told.has(id) && taleFitsSubject(state, id, npc) && lifeWorkAvailable(state, id),
    )
      .map(({ id }) => ({ id, order: hashWithSeed(subject.id + id, seed) }))
      .sort((a, b) => a.order - b.order)
      .slice(0, TALES_AT_ONCE);
    for (const { id: taleId } of tales) {
      // Marked at once, so the next person in this loop picks from what is left: two children can
      // get four different tales, not the same two.
      told.add(taleId);
      offers.push({
        ...begun(state, subject),
        id: `tale-${house.foundedDay ?? 0}-${taleId}`,
        kind: 'chronicle',
        taleId,
        factionId: ruledBy(state, subject.id)?.id ?? null,
        ...(!isOfHouse && { destination }),
      });
    }
  }
  return offers;
}

/** A guest tells strangers more than residents do, and an emperor speaks to few. */
function isOpenToHead({ npcs, court }: GameState, npc: Npc, role: TaleRole): boolean {
  if (!npcs.includes(npc)) return false;
  // An emperor below court rank 1 needs a bond of 35; from rank 1 on the test below applies, and
  // 10 is enough.
  if (role === 'emperor' && court.rank < 1) return npc.bond >= BOND.emperor;
  return role === 'traveler' || npc.bond >= BOND.tale;
}
