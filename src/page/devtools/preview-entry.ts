/** Opens a developer page: asks the gate, puts the page's own markup back and loads the tool that the body names. */
import '../styles/fonts.css';
import '../styles/index.css';
import { useSettingsStore } from '../../rules/base/settings-store';
import { testAccessGate } from '../shell/test-access';

const tools = import.meta.glob('./*-preview.ts');

const markup = document.body.innerHTML;
if (await testAccessGate(document.body)) {
  document.body.innerHTML = markup;
  // The player's own view settings hold here too, and stay as they are.
  useSettingsStore({ getItem: (key) => localStorage.getItem(key), setItem: () => {} });
  await tools[`./${document.body.dataset.tool}-preview.ts`]?.();
}
