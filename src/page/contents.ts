/** All that can be opened in the game: whoever builds an area enters it here. Lines only; what they do stands in the areas. */
import { acceptChallenge } from '../rules/combat/duels';
import { leavePlace } from '../rules/game/whereabouts';
import { newLordGreeting } from '../rules/province/subjects';
import { storyContacts } from '../rules/stories/rooms';
import { inviteTravelerHome } from '../rules/stories/travelers';
import { questContacts } from '../rules/undertakings/contacts';
import { plotContacts } from '../rules/undertakings/imperial-ways';
import { listWildSites } from '../rules/undertakings/site-list';
import { enterFieldBattleScene } from './battlefield/enter';
import { enterEstateScene, openDrillYard } from './estate/enter';
import { openEstateBook } from './estate/estate-book';
import { openFields } from './estate/fields';
import { openDailyLife, openHouseholdLife } from './estate/household-life';
import { plotOffer } from './estate/plot-offer';
import { seekQuestFoe } from './fights/begin';
import { meetAvenger, meetWaitingEncounter, playFlight, stopWantedHead } from './fights/confrontations';
import { drawSteel, murder, robThem, spar } from './fights/deeds';
import { duelingBoard, grandTournament } from './fights/duel-board';
import { playRoadRobbery, playRobbery, playWaylaying } from './fights/lift';
import {
  openIronSandPanning,
  openRoadActorMeeting,
  playPanning,
  startBanditAmbush,
  startBeastHunt,
} from './fights/road';
import { takeUpFight } from './fights/standing-fight';
import { openWaitingEvent, playEventChoice } from './happenings/event-modal';
import { handleHeadDeath } from './happenings/fate';
import { openJailSentence } from './happenings/jail';
import { playByHand, playByLabour, playInWords, playWithBlades } from './happenings/played-choices';
import { openBastardChoice, openBirthNaming } from './house/births';
import { openHouseModal } from './house/house-book';
import { playMatchTalk, playOathTalk } from './house/tea-talk';
import { enterInteriorScene } from './interiors/enter';
import { playCourtSession } from './lords/court-session';
import { playDuty } from './lords/duties';
import { openLordsManor } from './lords/manor';
import { showPatronNotices } from './lords/patron-words';
import { playPetition } from './lords/petition';
import { openThroneApproach } from './lords/throne';
import { openSettings } from './menus/settings';
import {
  considerMatch,
  courtThem,
  meetInSecret,
  playCourting,
  playLiaison,
  playProposal,
  proposeToThem,
} from './people/courtship';
import {
  drinkTea,
  giveThem,
  inviteThem,
  playOuting,
  playTalk,
  talkWithThem,
  walkByTheRiver,
} from './people/friendship';
import { rulingFamily } from './people/ruling-family';
import { mayAssaultHere, openAssaultPrompt, siegeSection } from './realm/assault';
import { discussDuties, openDomainCouncil } from './realm/domain-council';
import { openConquestJudgment } from './realm/judgment';
import { askAboutVillage, openWarCouncil } from './realm/war-council';
import { commissionInJournal, commissionWith } from './shadows/commission-entry';
import { takeUpNight } from './shadows/enter';
import { shadowCorner } from './shadows/tavern-corner';
import type { Contents } from './shell/installed';
import { go } from './shell/scenes';
import { takeUpSitting } from './shell/sittings';
import { enterExplorationScene, enterWildSite } from './sites/enter';
import { openSiteList } from './sites/list';
import { storiesInJournal, storiesOfHouse, storiesWith } from './stories/story-list';
import { vowInJournal, vowOf } from './stories/vow-entry';
import { enterSettlementScene } from './towns/enter';
import { openPeopleList, openPlacesList } from './travel/lists';
import { openRoadList } from './travel/road-list';
import { assignments, assignmentsWith, hearBriefing } from './undertakings/assignments';
import { playDebt } from './undertakings/debts';
import { openJournal } from './undertakings/journal';
import { askAboutWork, noticeBoard } from './undertakings/offers';
import { duties, undertakings } from './undertakings/promises';
import { businessToSettle } from './undertakings/reports';
import { openArms } from './venues/arms';
import { playArt } from './venues/art-practice';
import { openBlacksmith } from './venues/blacksmith';
import { openBookshop } from './venues/bookshop';
import { openDojo } from './venues/dojo';
import { openChohanTable, openTavernGomoku, playGomokuWith, returnToTable } from './venues/gaming-tables';
import { openGeneralStore, playProtection } from './venues/general-store';
import { goBetween } from './venues/go-between';
import { bladesWanted, playJob, workWanted } from './venues/jobs';
import { lordsTutelage, monksInstruction } from './venues/lessons';
import { openCampPrompt, openInn, restAtHome } from './venues/lodging';
import { bountyPayoff } from './venues/magistrate';
import { openPursuits } from './venues/pursuits';
import { openShrine, playPrayer } from './venues/shrine';
import { openStable } from './venues/stable';
import { playForms } from './venues/sword-school';
import { openTavern } from './venues/tavern';
import { playDrill } from './venues/training';
import { playZazen } from './venues/zazen';
import { enterWorldMapScene } from './worldmap/enter';

/**
 * Gathers the handlers of every area into one table, keyed by the words under which they are
 * looked up, so that the page's shell can reach them through a single value. The functions are
 * mostly entered by name and not called, because a call written here would run while the module
 * loads. The exception is playByHand, called once for each of four challenges so that the handler
 * it returns is entered. Lists keep the order in which they are written. The Contents annotation
 * lets the type checker reject an entry of the wrong shape.
 */
export const CONTENTS: Contents = {
  scenes: {
    village: enterSettlementScene,
    interior: enterInteriorScene,
    estate: enterEstateScene,
    worldmap: enterWorldMapScene,
    exploration: enterExplorationScene,
    battlefield: enterFieldBattleScene,
  },
  commands: [
    { act: 'household', label: 'House', icon: 'house', run: () => openHouseModal() },
    { act: 'people', label: 'People', icon: 'people', scenes: ['village'], run: openPeopleList },
    { act: 'gear', label: 'Arms', icon: 'arms', run: openArms },
    { act: 'pursuits', label: 'Pursuits', icon: 'fan', run: openPursuits },
    { act: 'journal', label: 'Journal', icon: 'journal', run: openJournal },
    { act: 'places', label: 'Places', icon: 'places', scenes: ['village'], outdoors: true, run: openPlacesList },
    { act: 'leave', label: 'Leave', icon: 'leave', scenes: ['village', 'estate'], run: () => go(leavePlace) },
    { act: 'explore', label: 'Explore', icon: 'cave', scenes: ['village', 'worldmap'], run: openSiteList },
    {
      act: 'campaigns',
      label: 'Campaigns',
      icon: 'banner',
      scenes: ['village'],
      hint: 'Faction campaigns',
      run: openWarCouncil,
    },
    {
      act: 'assault',
      label: 'Assault',
      icon: 'swords',
      scenes: ['village'],
      offered: mayAssaultHere,
      hint: 'Lead your army against this town',
      run: openAssaultPrompt,
    },
    { act: 'travel', label: 'Travel', icon: 'travel', scenes: ['worldmap'], run: openRoadList },
    { act: 'camp', label: 'Camp', icon: 'camp', scenes: ['worldmap'], run: openCampPrompt },
    {
      act: 'life',
      label: 'Daily life',
      icon: 'pot',
      hint: 'Fishing, cooking and estate',
      run: openDailyLife,
    },
    { act: 'settings', label: '', icon: 'gear', hint: 'Settings', run: openSettings },
  ],
  matters: [
    takeUpFight,
    takeUpNight,
    takeUpSitting,
    openJailSentence,
    returnToTable,
    openConquestJudgment,
    handleHeadDeath,
    openWaitingEvent,
    meetWaitingEncounter,
    openBastardChoice,
    openBirthNaming,
    showPatronNotices,
  ],
  services: {
    store: { deed: 'Trade at the counter', open: openGeneralStore },
    blacksmith: { deed: 'Trade — steel & armor', open: openBlacksmith },
    bookshop: { deed: 'Browse the shelves', open: openBookshop },
    stable: { deed: 'Trade — mounts & tack', open: openStable },
    dojo: { deed: 'Train — the Way of the Sword', open: openDojo },
    shrine: { deed: 'Pray at the altar', open: openShrine },
    manor: { deed: 'Seek an audience', open: openLordsManor, approach: openThroneApproach },
    inn: { deed: 'Take a room for the night', open: openInn },
    tavern: { deed: 'Call for the keeper', open: openTavern },
  },
  boards: {
    dojo: [duelingBoard, grandTournament],
    manor: [bountyPayoff, lordsTutelage, plotOffer, siegeSection],
    shrine: [monksInstruction],
    store: [workWanted, noticeBoard],
    tavern: [bladesWanted, shadowCorner],
    inn: [goBetween],
  },
  sittings: {
    talk: playTalk,
    outing: playOuting,
    courting: playCourting,
    proposal: playProposal,
    liaison: playLiaison,
    match: playMatchTalk,
    oath: playOathTalk,
    petition: playPetition,
    court: playCourtSession,
    debt: playDebt,
    drill: playDrill,
    forms: playForms,
    art: playArt,
    zazen: playZazen,
    job: playJob,
    duty: playDuty,
    prayer: playPrayer,
    protection: playProtection,
    flight: playFlight,
    pan: playPanning,
    rob: playRobbery,
    robOnRoad: playRoadRobbery,
    waylay: playWaylaying,
    event: playEventChoice,
  },
  estate: { store: openEstateBook, stable: openFields, dojo: openDrillYard },
  // The arrow fixes the argument and puts off the call: openHouseholdLife('fishing') written bare
  // would run while the table is being built, and its result would be entered instead of a
  // function. The estate book needs no such wrapping and is entered by name in three places, as
  // the estate's store, as the home-ledger station and as openEstate, so a change to its
  // parameters has to suit all three.
  fish: () => openHouseholdLife('fishing'),
  holdCouncil: openDomainCouncil,
  stations: {
    'home-rest': restAtHome,
    'home-ledger': openEstateBook,
    chohan: openChohanTable,
    gomoku: openTavernGomoku,
  },
  openEstate: openEstateBook,
  hostTraveler: inviteTravelerHome,
  road: {
    sites: listWildSites,
    onEnterSite: enterWildSite,
    onActorInteract: openRoadActorMeeting,
    onBeastEncounter: startBeastHunt,
    onBanditEncounter: startBanditAmbush,
    onQuestBandit: seekQuestFoe,
    onPan: openIronSandPanning,
  },
  person: {
    meetings: [stopWantedHead, meetAvenger, hearBriefing],
    sections: {
      village: askAboutVillage,
      vow: vowOf,
      conspiracy: commissionWith,
      stories: storiesWith,
      assignments: assignmentsWith,
      family: rulingFamily,
      business: businessToSettle,
    },
    deeds: {
      work: askAboutWork,
      talk: talkWithThem,
      gift: giveThem,
      invite: inviteThem,
      gomoku: playGomokuWith,
      match: considerMatch,
      court: courtThem,
      propose: proposeToThem,
      affair: meetInSecret,
      rob: robThem,
      murder,
      steel: drawSteel,
    },
    invitations: [drinkTea, walkByTheRiver, spar],
    household: [discussDuties],
    greetRuler: newLordGreeting,
  },
  house: [storiesOfHouse],
  journal: [vowInJournal, commissionInJournal, assignments, storiesInJournal, duties, undertakings],
  challenges: {
    care: playByHand('care'),
    duel: playWithBlades,
    labor: playByLabour,
    pan: playByHand('pan'),
    parley: playInWords,
    poetry: playByHand('poetry'),
    rhythm: playByHand('rhythm'),
    target: playByHand('target'),
  },
  acceptChallenge,
  contacts: [questContacts, storyContacts, plotContacts],
  // The dynamic import loads the test grounds only when this is called, unlike the static imports
  // above, which load together with this module. Later calls get the same module instance, so any
  // state at its top level lives on between openings. The result is a promise: it rejects if the
  // module can't be loaded, and a caller that needs the grounds to be open has to await it. Moving
  // this to a static import would make the developer pages load with the game.
  openTestGrounds: async () => (await import('./devtools/test-grounds')).openTestGrounds(),
};
