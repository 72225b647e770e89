import './styles/fonts.css';
import './styles/index.css';
import { CONTENTS } from './contents';
import { startPage } from './menus/start';
import allCharacters from './styles/all-characters.css?url';

startPage(CONTENTS);
addEventListener('load', addAllCharacters);

/** Only a name that the player writes can need them. Of two faces that have a character the later one is asked: theirs comes first. */
function addAllCharacters(): void {
  const sheet = document.createElement('link');
  sheet.rel = 'stylesheet';
  sheet.href = allCharacters;
  document.head.prepend(sheet);
}
