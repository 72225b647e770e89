/** What comes of a fight on open ground: with a guard, an avenger, on the road, over a caravan, or with a beast. */
import { TRADE_GOODS } from '../../data/holdings/trade-goods';
import { formatMon } from '../base/money';
import type { Rng } from '../base/rng';
import { capital } from '../base/words';
import { currentLordId } from '../crime/crime-record';
import { recordCrime } from '../crime/crimes';
import { kinVengeance } from '../crime/killing';
import { addCargo } from '../holdings/cargo';
import { encounterFoeRank, grantMaterials, lootText, questFoeRank, rollMaterialDrops } from '../holdings/materials';
import { findGood } from '../holdings/prices';
import { creditLiegeForDuel } from '../lords/service';
import { GRIEVOUS_WOUND_TEXT, killNpc } from '../people/mortality';
import { npcEffectiveStats, npcPrefixedName } from '../people/npc-stats';
import { adjustClamped } from '../people/person';
import { bumpTally } from '../people/trait-growth';
import type { RoadEncounter } from '../records/combat';
import type { BoutResult } from '../records/duel';
import type { Npc } from '../records/people';
import type { Quest } from '../records/undertakings';
import type { GameState } from '../state';
import { ended } from '../undertakings/quests';
import { huntLoot } from '../world/hunting';
import { duelContext, honourClassOfRole, lawmanContext } from './duel-outcome';
import { type FightEnd, type Fought, judgedBy, settleFight } from './settlement';

/**
 * For beating a person, whether he dies of it or not.
 */
const RENOWN = 3;
const BEAST_RENOWN = 2;
/** Nothing with fur gets up again from a blow that felled it. */
const FELLING_BLOW = 3;

function winRenown({ state, lines }: Fought, renown = RENOWN): void {
  adjustClamped(state.person, 'renown', renown);
  lines.push(`Renown +${renown}.`);
}

/** What is read at once and can be read again. */
function tellTwice({ lines, journal }: Fought, line: string | null): void {
  // Callers pass on what a rule returned without looking at it first; null means there is nothing
  // to tell.
  if (!line) return;
  lines.push(line);
  journal.push(line);
}

/**
 * Rolls with the fight's own generator, so the same seed gives the same finds. The better the
 * foe's kenjutsu is said to be, the more the caller decides what is rolled for: some pass the bare
 * stat, one the effective one, one the quest's.
 */
function searchBody(fought: Fought, rank: Parameters<typeof rollMaterialDrops>[0]['rank'], kenjutsu: number): void {
  const drops = rollMaterialDrops({ rank, kenjutsu }, fought.rng);
  grantMaterials(fought.state, drops);
  tellTwice(fought, lootText(fought.foe.name, drops));
}

/** Of a resident: their house, and the town, will not forget it. */
function buryFoe({ state, foe, rng, journal }: Fought): void {
  // The death is carried out and told first, the vows of the kin after it.
  journal.push(...killNpc(state, foe, 'combat', rng), ...kinVengeance(state, foe));
}

/** `words` say why the head was beaten. Returns the heading. */
function beatenBy({ foeVerdict, lines }: Fought, words: string, place: 'street' | 'road'): string {
  // Beheading ends in darkness; any other verdict that reaches this point is told as a grievous
  // wound. `settleGuardFight` deals with `jailed` before it comes here.
  if (foeVerdict === 'beheaded') {
    lines.push(`${words} The ${place} darkens, and does not lighten.`);
    return 'Cut down';
  }
  lines.push(words, GRIEVOUS_WOUND_TEXT);
  return 'Defeated';
}

/**
 * `settleFight` gets the judge, who depends on the kind of foe, and a `story` that turns the
 * outcome into lines, journal and heading. Coin, loot and renown change inside the story, so they
 * follow the verdict.
 */
export function settleRoadFight(state: GameState, encounter: RoadEncounter, result: BoutResult, rng: Rng): FightEnd {
  const { foe, kind, purse, factionId } = encounter;
  const { name } = foe;
  return settleFight(state, foe, result, rng, {
    judge: duelContext(state, kind === 'bandits' ? 'outlaw' : 'honorable'),
    summary: `Fought ${name} on the road`,
    story(fought) {
      const { won, slain, lines, journal } = fought;
      if (!won) return beatenOnRoad(fought);
      // A foe who clings to life keeps his purse and is not searched, but the renown is the same
      // as for a kill.
      if (!slain) {
        lines.push(`Your stroke should have killed — ${name} barely clings to life, and the road is yours.`);
        winRenown(fought);
        return `${name} is cut down`;
      }
      state.coin += purse;
      lines.push(`${name} falls in the road dust, and does not rise. You take ${formatMon(purse)} from the body.`);
      journal.push(`${name} lies dead on the road.`);
      // Credit with a lord is for bandits alone, and just where the encounter names a faction.
      if (kind === 'bandits' && factionId) tellTwice(fought, creditLiegeForDuel(state, factionId));
      searchBody(fought, encounterFoeRank(kind, foe.stats.kenjutsu), foe.stats.kenjutsu);
      winRenown(fought);
      return `${name} falls`;
    },
  });
}

function beatenOnRoad(fought: Fought): string {
  // A beheading gets no remark about the better blade; the rest of the telling, and the heading,
  // come from `judgedBy`.
  if (fought.foeVerdict !== 'beheaded') fought.lines.push(`${fought.foe.name} is the better blade.`);
  return judgedBy(fought);
}

/**
 * Beating the foe is enough here: slain or merely broken, he yields the purse and the quest moves
 * on. Death adds the search of the body. After a defeat the quest is left alone, and
 * `settleByKind` writes down the wounds he has taken.
 */
export function settleQuestFoeFight(
  state: GameState,
  quest: Quest,
  { foe, purse }: RoadEncounter,
  result: BoutResult,
  rng: Rng,
): FightEnd {
  const { name } = foe;
  return settleFight(state, foe, result, rng, {
    judge: duelContext(state, 'outlaw'),
    story(fought) {
      const { won, slain, lines, journal } = fought;
      if (!won) return beatenOnRoad(fought);
      // Stage and health are set together. With three steps the stage becomes 2, the last, even if
      // it was still 0.
      quest.foeHealth = 0;
      // Whoever is met on the way there is as beaten as in his lair.
      quest.stage = quest.steps.length - 1;
      state.coin += purse;
      if (slain) {
        lines.push(`${name} falls and does not rise.`);
        if (purse > 0) lines.push(`You take ${formatMon(purse)} from the body.`);
        // Rank and skill are read from the quest, not from the foe who stood in the field.
        searchBody(fought, questFoeRank(quest.kind), quest.foeKenjutsu);
      } else {
        lines.push(`Your stroke leaves ${name} broken in the dust — the work is done.`);
        if (purse > 0) lines.push(`You take ${formatMon(purse)}.`);
      }
      // Read after the stage has moved, so it is the closing step. The fallback serves a quest
      // without steps, where the stage would be -1 and find nothing.
      const next = ended(quest.steps[quest.stage] ?? 'Return and report.');
      adjustClamped(state.person, 'renown', RENOWN);
      lines.push(`Renown +${RENOWN}. ${next}`);
      journal.push(`${quest.title}: ${name} is beaten — ${next}`);
      return slain ? `${name} falls` : `${name} is cut down`;
    },
  });
}

export function settleGuardFight(state: GameState, guard: Npc, result: BoutResult, rng: Rng): FightEnd {
  const { name } = guard;
  // Read once, so the judge, the jailer and the record of the murder all go by the same lord.
  const lordId = currentLordId(state);
  return settleFight(state, guard, result, rng, {
    judge: lawmanContext(state, lordId),
    summary: `Crossed steel with ${name}`,
    story(fought) {
      const { won, slain, lines, journal, foeVerdict } = fought;
      // This has to come before the test for a defeat, since being taken is one too: further down
      // it would be told as an ordinary beating and no jailer would be set.
      if (foeVerdict === 'jailed') {
        if (lordId !== null) state.jailerId = lordId;
        lines.push(
          `${name}'s blade knocks you sprawling — but the law wants you alive. Rough hands haul you off to the cells.`,
        );
        journal.push(`Beaten and taken by ${name} — dragged to the cells.`);
        return 'Taken';
      }
      if (!won) return beatenBy(fought, `${name} is the better blade.`, 'street');
      // Only a death is a crime to be recorded here. A guard who survives adds no murder, is not
      // searched, and leaves any earlier bounty standing.
      if (slain) {
        lines.push(`Your blade finds its mark — ${name} falls, and does not rise.`);
        buryFoe(fought);
        tellTwice(fought, recordCrime(state, lordId, 'murder'));
        searchBody(fought, 'guard', npcEffectiveStats(guard).kenjutsu);
      } else {
        lines.push(
          `Your stroke should have killed — ${name} barely clings to life. The price on your head still stands.`,
        );
      }
      winRenown(fought);
      return slain ? `${name} falls` : `${name} is cut down`;
    },
  });
}

export function settleGrudgeFight(state: GameState, avenger: Npc, result: BoutResult, rng: Rng): FightEnd {
  const name = npcPrefixedName(avenger, state);
  // The avenger's role decides both who judges the fight and whether it counts as honorable.
  const honour = honourClassOfRole(avenger.role);
  return settleFight(state, avenger, result, rng, {
    judge: duelContext(state, honour),
    name,
    isHonorable: honour === 'honorable',
    summary: 'Vengeance',
    story(fought) {
      const { won, slain, lines } = fought;
      // If the head survives a defeat the grudge stays, and the avenger may come again; it is
      // dropped once the head is dead. This relies on `settleFight` having decided over the head's
      // life before it calls the story.
      if (!won) {
        // The heir owes no blood.
        if (!state.person.alive) delete avenger.grudge;
        const deed = fought.foeVerdict === 'beheaded' ? 'has their vengeance' : 'is the better blade';
        return beatenBy(fought, `${name} ${deed}.`, 'street');
      }
      if (!slain) {
        delete avenger.grudge;
        lines.push(`You beat ${name} down. Bloodied, they slink away — the debt of blood, for now, is paid.`);
        return `${name} is beaten`;
      }
      lines.push(`${name} came for your blood and found only your steel — they fall, and do not rise.`);
      // No crime is recorded, unlike with a guard, but the kin of the dead can still take up the
      // quarrel through `kinVengeance`.
      buryFoe(fought);
      lines.push('You struck no first blow — the law finds no fault in a death met in self-defence.');
      return `${name} falls`;
    },
  });
}

/** What a hurried hand can cut from the pack horses. */
const PACKS_CUT = 2;
/**
 * Rolled for each pack by itself: with two tries at 0.6 both succeed in 36 of 100 raids, one in 48
 * and none in 16.
 */
const PACK_CHANCE = 0.6;

function stripPackTrain({ state, rng, lines }: Fought): void {
  const taken: string[] = [];
  for (let pack = 0; pack < PACKS_CUT; pack++) {
    if (!rng.chance(PACK_CHANCE)) continue;
    const { id, name } = rng.pick(TRADE_GOODS);
    // What finds no room in the hold is not named, so the line tells of goods the head really has.
    if (addCargo(state, id, 1) > 0) taken.push(name.toLowerCase());
  }
  if (taken.length > 0) lines.push(`You strip the pack train of ${taken.join(' and ')}.`);
}

export function settleCaravanRaid(
  state: GameState,
  guard: Npc,
  { purse, factionId }: { purse: number; factionId: string | null },
  result: BoutResult,
  rng: Rng,
): FightEnd {
  const { name } = guard;
  return settleFight(state, guard, result, rng, {
    judge: duelContext(state, 'honorable'),
    isHonorable: true,
    summary: 'Raided a caravan',
    story(fought) {
      const { won, slain, lines } = fought;
      if (!won) {
        return beatenBy(fought, `${name} guards the caravan too well.`, 'road');
      }
      // Purse, packs, murder and search all hang on the guard's death. If he lives the raid brings
      // in no goods or coin, though the renown is still won.
      if (slain) {
        state.coin += purse;
        lines.push(`${name} falls, and the caravan is yours to plunder — ${formatMon(purse)} from the strongbox.`);
        stripPackTrain(fought);
        tellTwice(fought, recordCrime(state, factionId, 'murder'));
        searchBody(fought, 'guard', guard.stats.kenjutsu);
      } else {
        lines.push(
          `Your stroke should have killed — ${name} barely clings to life, and the caravan scatters into the hills ` +
            `with its strongbox.`,
        );
      }
      winRenown(fought);
      return slain ? `${name} falls` : `${name} is cut down`;
    },
  });
}

export function settleBeastHunt(
  state: GameState,
  beast: Npc,
  { kind, menace }: { kind: string; menace: number },
  result: BoutResult,
  rng: Rng,
): FightEnd {
  const { name } = beast;
  // For use inside a sentence: "The bear" becomes "the bear".
  const it = name.charAt(0).toLowerCase() + name.slice(1);
  // A won fight comes in with an overkill of 1.2 and is raised to 3; a higher one would stay as it
  // is. When the beast wins nothing is raised, so the head's own chance is untouched.
  const overkill = result.winner === 'player' ? Math.max(FELLING_BLOW, result.overkill) : result.overkill;
  return settleFight(state, beast, { ...result, overkill }, rng, {
    summary: 'Hunt',
    // Told in place of the story when the head runs. The first entry is the heading, the others
    // are lines.
    flight: ({ playerBlow, lines }) => {
      const [heading, ...told] = BEAST_FLIGHTS[playerBlow](it);
      lines.push(...told);
      return heading;
    },
    story(fought) {
      const { won, slain, lines, journal, playerBlow } = fought;
      if (!won) {
        // The head's own wound picks the words: a deadly one ends the tale, anything less is told
        // as a mauling.
        if (playerBlow === 'slain') {
          lines.push(`${name} is on you before you can set your feet. The world goes red, then dark.`);
          return 'Savaged';
        }
        lines.push(`${name} very nearly has you.`, GRIEVOUS_WOUND_TEXT);
        return 'Mauled';
      }
      if (slain) journal.push(...bumpTally(state, 'beastKills'));
      lines.push('You stand over the kill, blade dark.');
      // Each kind of loot is put into the hold as far as it fits and told by what went in: of 3
      // with room for 2, the line says "2×", and what found no room at all is left out.
      const taken = huntLoot(kind, menace, rng).flatMap(({ id, qty }) => {
        const added = addCargo(state, id, qty);
        return added > 0 ? `${added}× ${findGood(id)?.name ?? id}` : [];
      });
      if (taken.length > 0) tellTwice(fought, `You skin and butcher the kill: ${taken.join(', ')}.`);
      else lines.push('Your hold is already full — you leave the carcass to the crows.');
      winRenown(fought, BEAST_RENOWN);
      return `${name} is felled`;
    },
  });
}

/**
 * Keyed by the blow the head takes while fleeing. The type asks for an entry for each possible
 * blow, so a new one cannot be added without its words.
 */
const BEAST_FLIGHTS: Readonly<Record<Fought['playerBlow'], (beast: string) => [string, ...string[]]>> = {
  slain: (beast) => [
    'Run down',
    `You turn to run, but ${beast} drags you down from behind. The world goes red, then dark.`,
  ],
  grievous: (beast) => [
    'A parting maul',
    `You break away — but not before ${beast} opens you to the bone.`,
    GRIEVOUS_WOUND_TEXT,
  ],
  wounded: (beast) => [
    'Broken off',
    `You give ground and slip into the brush. ${capital(beast)} lands a parting swipe, but you keep your feet.`,
  ],
  unhurt: (beast) => [
    'Broken off',
    `You back away clean. ${capital(beast)} lets the distance grow and turns back to the wild.`,
  ],
};
