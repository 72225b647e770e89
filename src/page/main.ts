import './styles/fonts.css';
import './styles/index.css';
import { startPage } from './menus/start';
import { areasToCome } from './shell/installed';
import allCharacters from './styles/all-characters.css?url';

startPage(async () => (await import('./contents')).CONTENTS);
addEventListener('load', () => {
  addAllCharacters();
  // The first words in the street are written in faces that the founding of a house does not use.
  for (const face of ['500 1em Alegreya', "700 1em 'Alegreya Sans'"]) document.fonts.load(face).catch(() => {});
  // Without them nothing is lost yet: the first scene asks again.
  areasToCome()?.catch(() => {});
});

/** Only a name that the player writes can need them. Of two faces that have a character the later one is asked: theirs comes first. */
function addAllCharacters(): void {
  const sheet = document.createElement('link');
  sheet.rel = 'stylesheet';
  sheet.href = allCharacters;
  document.head.prepend(sheet);
}
