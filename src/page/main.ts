import './styles/fonts.css';
import './styles/index.css';
import { makeSeededRng } from '../rules/core/rng';
import { rollFateDraft } from '../rules/game/fate-draft';
import { mountCharacterCreation } from './shell/screens/creation';
const deal=()=>rollFateDraft(makeSeededRng(Math.floor(Math.random()*4294967295)));
mountCharacterCreation(document.getElementById('app')!, deal(), { onBegin: console.log, dealAgain: deal });
