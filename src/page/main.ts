import './styles/fonts.css';
import './styles/index.css';
import { startPage } from './shell/start';

startPage();
