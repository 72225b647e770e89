/** Opens a developer page: asks the gate, puts the page's own markup back and loads the tool that belongs to the page. */
import '../styles/fonts.css';
import '../styles/index.css';
import { useSettingsStore } from '../../rules/base/settings-store';
import { watchPresses } from '../kit/presses';
import { testAccessGate } from '../shell/test-access';

const TOOLS: Readonly<Record<string, () => Promise<unknown>>> = {
  'harness.html': () => import('./harness-preview'),
  'scenes.html': () => import('./scenes-preview'),
  'intpreview.html': () => import('./interior-preview'),
  'wmpreview.html': () => import('./worldmap-preview'),
  'townpreview.html': () => import('./town-preview'),
  'eventpreview.html': () => import('./event-preview'),
};

const markup = document.body.innerHTML;
if (await testAccessGate(document.body)) {
  document.body.innerHTML = markup;
  // The player's own view settings hold here too, and stay as they are.
  useSettingsStore({ getItem: (key) => localStorage.getItem(key), setItem: () => {} });
  watchPresses();
  await TOOLS[location.pathname.split('/').at(-1)!]?.();
}
