/** What comes of a duel: with wooden swords, with steel in the street, before witnesses, and in the tournament. */
import type { ArrangedDuel } from '../../data/combat/arranged-duels';
import { formatMon } from '../base/money';
import { type Rng, round } from '../base/rng';
import { addInfamy, currentLordId, loseHonor } from '../crime/crime-record';
import { recordCrime } from '../crime/crimes';
import { kinVengeance } from '../crime/killing';
import { addHousePrestige } from '../family/house';
import { BASE_STAT_XP, duelXp } from '../game/experience';
import { findUniqueBlade, ownsItem } from '../holdings/equipment';
import { recordDuel } from '../holdings/sword-career';
import { adjustBond } from '../people/bonds';
import { killNpc } from '../people/mortality';
import { npcPrefixedName } from '../people/npc-stats';
import { adjustClamped } from '../people/person';
import { duelRecordTraits } from '../people/trait-growth';
import type { BoutResult } from '../records/duel';
import type { Npc } from '../records/people';
import type { GameState } from '../state';
import type { Duelist } from '../venues/duel-board';
import { type Tournament, tournamentRunnerUpReward, winTournament } from '../venues/tournament';
import { duelContext, honourClassOfRole } from './duel-outcome';
import { type FightEnd, judgedBy, settleFight } from './settlement';

/**
 * Shared by three kinds of bout, on different terms: a street duel teaches it win or lose unless
 * somebody fled, while a formal duel and a tournament round teach it only to the winner.
 */
const LESSON = { kenjutsu: BASE_STAT_XP };

/** Wooden swords leave bruises only: the head walks away as whole as before. */
export function settleSpar(state: GameState, npc: Npc, result: BoutResult, healthBefore: number): FightEnd {
  const { person } = state;
  const name = npcPrefixedName(npc, state);
  const won = result.winner === 'player';
  // Both branches read the head's own wounds, since he is the winner in one and the loser in the
  // other. A win is worth at least 0.3 and a loss at most 0.4: winning with 0.25 lost gives 0.75,
  // losing with 0.4 or more lost gives 0.
  const quality = won ? Math.max(0.3, 1 - result.winnerHurtFrac) : Math.max(0, 0.4 - result.loserHurtFrac);
  const kenjutsu = duelXp(quality);
  // Quality moves the bond only after a win: an unhurt win gives 5 + 3 = 8, while a defeat gives 3
  // however it went.
  const bond = won ? 5 + round(3 * quality) : 3;
  // Overwrites whatever the bout did to health, so the caller has to read healthBefore before any
  // of it is taken.
  person.health = healthBefore;
  adjustBond(npc, bond);
  recordDuel(state, { won, killed: false });
  return {
    heading: won ? 'A clean touch' : 'Well struck against you',
    lines: [
      won
        ? `You find the opening first; ${name} laughs and concedes the point. Bond +${bond}.`
        : `${name} marks you first, in good humor. There is no shame in honest sport. Bond +${bond}.`,
      'Bokken leave only bruises — you walk away whole.',
    ],
    journal: [...duelRecordTraits(state), `Sparred with ${name}: ${won ? 'won' : 'lost'} the bout (bond +${bond})`],
    won,
    lessons: won ? { kenjutsu, constitution: round(kenjutsu / 3) } : { kenjutsu },
  };
}

/** Whoever is struck from behind keeps at least the head. */
const howTheHeadFell = ({ person }: GameState, { reason }: BoutResult, foe: string, where: string): string => {
  // The head is the one who dies in both sentences. In flight the place is left out, because
  // `where` is worded for a beheading.
  if (reason === 'fled') return `${person.name} dies of wounds, cut down in flight from ${foe}.`;
  return `${person.name} is beheaded${where}.`;
};

/**
 * The closing line of the street duel spells these numbers out as text: +3 is this renown, and −4
 * is the −8 of drawing steel with the mercy honor of 4 given back. Change the text together with
 * the constants.
 */
const STREET_RENOWN = 3;
const MERCY_HONOR = 4;

/** The honour that drawing steel costs was lost when it was drawn. */
export function settleStreetDuel(state: GameState, npc: Npc, result: BoutResult, rng: Rng): FightEnd {
  const name = npcPrefixedName(npc, state);
  // One class serves twice, as the temper by which the foe judges the head and as the isHonorable
  // flag.
  const honour = honourClassOfRole(npc.role);
  // The judge's view of the head's honor and renown is read as this call is built, before the
  // story below changes either, so the rewards of this duel can't sway its own verdict.
  const end = settleFight(state, npc, result, rng, {
    judge: duelContext(state, honour),
    name,
    isHonorable: honour === 'honorable',
    summary: `Drew steel on ${name}`,
    lastWords: howTheHeadFell(state, result, name, ', cut down in the street'),
    story(fought) {
      const { won, slain, lines, journal } = fought;
      // A defeat costs no renown here, and its telling is left to judgedBy. Everything below may
      // therefore assume that the head has won.
      if (!won) {
        return judgedBy(fought);
      }
      // Paid for killing and for sparing alike; the two differ only in what follows.
      adjustClamped(state.person, 'renown', STREET_RENOWN);
      if (slain) {
        lines.push(`Your blade finds its mark — ${name} falls, and does not rise.`);
        journal.push(...killNpc(state, npc, 'combat', rng), ...kinVengeance(state, npc));
        // The notice of the crime goes to the journal and to the lines of the scene, after the
        // entries of the death and of the kin, so the journal tells the killing before its price.
        const notice = recordCrime(state, currentLordId(state), 'murder');
        journal.push(notice);
        lines.push(notice);
      } else {
        adjustClamped(state.person, 'honor', MERCY_HONOR);
        lines.push(`${name} lies beaten in the dust. You stay your blade and grant them their life.`);
      }
      if (result.riposte) lines.push('The deciding stroke came off the parry — a counter they will retell.');
      lines.push(slain ? 'Honor −8, Renown +3.' : 'Honor −4, Renown +3 — mercy restores some standing.');
      return slain ? `${name} falls` : `You spare ${name}`;
    },
  });
  // A flight by either side teaches nothing and counts as no deed. Otherwise the lesson is laid
  // over the end by the later keys of the spread, and a lost duel still leaves its own deed.
  return result.reason === 'fled' ? end : { ...end, lessons: LESSON, deeds: [end.won ? 'duel-won' : 'duel-lost'] };
}

/**
 * Stakes and wording come from the arranged duel itself. No judge is handed over here, unlike in a
 * street duel, and no lesson or deed is added to the end.
 */
export function settleArrangedDuel(
  state: GameState,
  { title, win, loss, winLine, loseLine }: ArrangedDuel,
  foe: Npc,
  result: BoutResult,
  rng: Rng,
): FightEnd {
  return settleFight(state, foe, result, rng, {
    summary: title,
    tellsHealth: result.winner !== 'player',
    story({ won, lost, lines }) {
      if (!won) {
        // `loss` is added as it stands, so it must be zero or negative. With −3 the line below
        // reads "Renown −3", the sign being typed in the text and the number turned positive; with
        // 0 the renown part is dropped.
        adjustClamped(state.person, 'renown', loss);
        const shame = loss === 0 ? '' : `, Renown −${-loss}`;
        lines.push(loseLine, `Health −${lost}${shame}.`);
        return 'Bested';
      }
      // The riposte figure replaces the plain one and is not added to it, unlike in a formal duel,
      // where a riposte puts a bonus on top.
      const renown = result.riposte ? win.renownByRiposte : win.renown;
      adjustClamped(state.person, 'renown', renown);
      adjustClamped(state.person, 'honor', win.honor);
      lines.push(winLine);
      if (result.riposte) lines.push('The winning stroke came off the parry — a counter they will retell.');
      lines.push(`Renown +${renown}, Honor +${win.honor}.`);
      return 'The day is yours';
    },
  });
}

const RIPOSTE_RENOWN = 2;
const FORMAL_HONOR = 2;
const KILLERS_INFAMY = 6;

/**
 * Only a duel to the death hands over a judge, so only there is the head's standing weighed by the
 * foe. Purse, prestige, renown and blade are all paid inside the story, after the check for a win.
 */
export function settleFormalDuel(state: GameState, duelist: Duelist, foe: Npc, result: BoutResult, rng: Rng): FightEnd {
  const { name, toTheDeath, renown, prestige, purse, bladeId } = duelist;
  const end = settleFight(state, foe, result, rng, {
    judge: toTheDeath ? duelContext(state, honourClassOfRole(foe.role)) : undefined,
    defeatedId: duelist.id,
    summary: `Formal duel with ${name}`,
    lastWords: howTheHeadFell(state, result, name, ` in a formal duel with ${name}`),
    story(fought) {
      const { won, slain, lines, journal } = fought;
      if (!won) {
        // Charged before the two kinds of defeat part ways, so losing to the death costs this
        // point as well.
        adjustClamped(state.person, 'renown', -1);
        if (toTheDeath) return judgedBy(fought);
        lines.push(`${name} takes the bout before the witnesses. Renown −1.`);
        return 'Defeated';
      }
      // A duelist worth 4 renown brings 6 when the deciding stroke was a riposte. The sum is kept
      // because the closing line tells the same figure.
      const gained = renown + (result.riposte ? RIPOSTE_RENOWN : 0);
      adjustClamped(state.person, 'renown', gained);
      adjustClamped(state.person, 'honor', FORMAL_HONOR);
      state.coin += purse;
      addHousePrestige(state, prestige);
      if (slain) {
        // A death in a formal duel raises infamy but records no crime, where a street killing is
        // entered as murder.
        addInfamy(state, KILLERS_INFAMY);
        lines.push(
          `${name} is carried from the ground feet first. The duel was formal — the law has no quarrel, but the name ` +
            'of a killer travels.',
          `Infamy +${KILLERS_INFAMY}.`,
        );
      } else lines.push(`Bloodied, ${name} lowers the blade and yields before the witnesses.`);
      if (result.riposte) {
        lines.push('The deciding stroke came off the parry — a counter the circuit will retell.');
      }
      // Of the three names on the board the highest is worth telling a grandchild.
      const blade = bladeId === null ? undefined : findUniqueBlade(bladeId);
      // A duelist without a blade ends up with undefined and is passed over. The check for
      // ownership keeps a unique blade from entering the inventory twice.
      if (blade && !ownsItem(state, blade.id)) {
        state.inventory.push(blade.id);
        lines.push(`By the custom of the circuit, ${blade.name} passes to the victor. ${blade.description}`);
        journal.push(`${blade.name} is won in formal duel from ${name}.`);
      }
      const paid = purse > 0 ? `, the purse ${formatMon(purse)}` : '';
      lines.push(`Renown +${gained}, honor +${FORMAL_HONOR}, house prestige +${prestige}${paid}.`);
      return slain ? `${name} falls` : `${name} yields`;
    },
  });
  // The lesson goes to the winner alone, and no deed is added here.
  return end.won ? { ...end, lessons: LESSON } : end;
}

/** The head's word over a foe who has yielded before witnesses. */
export function giveVerdict(state: GameState, duelist: Duelist, spares: boolean): { text: string; journal: string } {
  // Cleared before the choice is looked at, so the duel is closed whichever way the verdict falls.
  delete state.duel;
  if (spares) {
    adjustClamped(state.person, 'honor', 3);
    const text =
      `You step back and let them rise. The witnesses mark the mercy — honor +3. ${duelist.name} will tell of ` +
      'this duel for the rest of their days.';
    return { text, journal: `Spared ${duelist.name} after the duel.` };
  }
  // The text below repeats both numbers by hand, so they have to change together. Of the duel
  // record only the kills go up here; wins and losses are left alone.
  loseHonor(state, 12);
  addInfamy(state, 10);
  state.duelRecord.kills++;
  const text =
    'One stroke, and the ground drinks. It was within the forms — barely — and everyone present will remember exactly ' +
    'how it looked. Honor −12, infamy +10.';
  return { text, journal: `Killed ${duelist.name} where he knelt.` };
}

export function settleTournamentRound(
  state: GameState,
  tournament: Tournament,
  roundIndex: number,
  foe: Npc,
  result: BoutResult,
  rng: Rng,
): FightEnd {
  const { hostName, rounds } = tournament;
  // Rounds are counted from zero and told from one: with three rounds, index 2 is the final and is
  // told as round 3.
  const isFinal = roundIndex === rounds.length - 1;
  const number = roundIndex + 1;
  const end = settleFight(state, foe, result, rng, {
    tellsHealth: true,
    story({ won, lines, journal }) {
      if (!won) {
        lines.push(`${foe.name} marks you first, and the seconds call it.`);
        // Only a loser of the final gets the runner-up's reward. Its lines go both to the scene
        // and to the journal, ahead of the entry for leaving the tournament.
        if (isFinal) {
          const reward = tournamentRunnerUpReward(state);
          lines.push(...reward);
          journal.push(...reward);
        }
        journal.push(`Out of the ${hostName} tournament in round ${number}.`);
        return isFinal ? 'Beaten in the final' : `Out in round ${number}`;
      }
      if (isFinal) {
        const reward = winTournament(state, tournament);
        lines.push(`Before the host's box you are named champion of the ${hostName} grand tournament.`, ...reward);
        journal.push(...reward, `Champion of the ${hostName} grand tournament.`);
      } else {
        // Undoes the wounds of the round just won, so they don't carry into the next bout. The
        // final takes the other branch, which sets no health here.
        state.person.health = 100;
        lines.push(
          'The seconds call the blood; the crowd calls your name.',
          "The host's own physicians bind your cuts between rounds — you will enter the next bout whole.",
        );
      }
      if (result.riposte) lines.push('The deciding stroke came off the parry — the stands will talk of it.');
      return isFinal ? 'Champion of the tournament' : `Round ${number} — yours`;
    },
  });
  // Each round won brings the lesson and the deed, the final included; a lost round passes the end
  // on unchanged.
  return end.won ? { ...end, lessons: LESSON, deeds: ['tournament-round'] } : end;
}
