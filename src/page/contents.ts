/** All that can be opened in the game: whoever builds an area enters it here. Lines only; what they do stands in the areas. */
import { leavePlace } from '../rules/game/whereabouts';
import { enterEstateScene } from './estate/enter';
import { enterInteriorScene } from './interiors/enter';
import { openWarCouncil } from './realm/war-council';
import { openCampPrompt, openInn, restAtHome } from './services/lodging';
import type { Contents } from './shell/installed';
import { go } from './shell/scenes';
import { meetWaitingEncounter } from './shell/screens/confrontations';
import { openWaitingEvent } from './shell/screens/event-modal';
import { handleHeadDeath } from './shell/screens/fate';
import { openJournal } from './shell/screens/journal';
import { openPeopleList, openPlacesList } from './shell/screens/lists';
import { showPatronNotices } from './shell/screens/patron-words';
import { openRoadList } from './shell/screens/road-list';
import { openSettings } from './shell/screens/settings';
import { enterSettlementScene } from './towns/enter';
import { enterWorldMapScene } from './worldmap/enter';

export const CONTENTS: Contents = {
  scenes: {
    village: enterSettlementScene,
    interior: enterInteriorScene,
    estate: enterEstateScene,
    worldmap: enterWorldMapScene,
  },
  commands: [
    { act: 'people', label: 'People', icon: 'people', scenes: ['village'], run: openPeopleList },
    { act: 'journal', label: 'Journal', icon: 'journal', run: openJournal },
    { act: 'places', label: 'Places', icon: 'places', scenes: ['village'], outdoors: true, run: openPlacesList },
    { act: 'leave', label: 'Leave', icon: 'leave', scenes: ['village', 'estate'], run: () => go(leavePlace) },
    {
      act: 'campaigns',
      label: 'Campaigns',
      icon: 'travel',
      scenes: ['village'],
      hint: 'Faction campaigns',
      run: openWarCouncil,
    },
    { act: 'travel', label: 'Travel', icon: 'travel', scenes: ['worldmap'], run: openRoadList },
    { act: 'camp', label: 'Camp', icon: 'camp', scenes: ['worldmap'], run: openCampPrompt },
    { act: 'settings', label: '', icon: 'gear', hint: 'Settings', run: openSettings },
  ],
  matters: [handleHeadDeath, openWaitingEvent, meetWaitingEncounter, showPatronNotices],
  services: {
    inn: { deed: 'Take a room for the night', open: openInn },
  },
  stations: { 'home-rest': restAtHome },
  estate: {},
  road: {},
  contacts: [],
};
