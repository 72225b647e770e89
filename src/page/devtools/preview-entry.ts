/** Opens a developer page: asks the gate, puts the page's own markup back and loads its one tool. */
import '../styles/fonts.css';
import '../styles/index.css';
import { useSettingsStore } from '../../rules/core/settings-store';
import { testAccessGate } from './test-access';

const TOOLS: Record<string, string> = {
  'harness.html': './harness.ts',
  'scenes.html': './scenes-preview.ts',
  'intpreview.html': './interior-preview.ts',
  'wmpreview.html': './worldmap-preview.ts',
  'townpreview.html': './town-preview.ts',
  'eventpreview.html': './event-preview.ts',
};

const modules = import.meta.glob(
  './{harness,scenes-preview,interior-preview,worldmap-preview,town-preview,event-preview}.ts',
);

const markup = document.body.innerHTML;
if (await testAccessGate(document.body)) {
  document.body.innerHTML = markup;
  // The player's own view settings hold here too, and stay as they are.
  useSettingsStore({ getItem: (key) => localStorage.getItem(key), setItem: () => {} });
  const page = location.pathname.slice(location.pathname.lastIndexOf('/') + 1);
  await modules[TOOLS[page] ?? '']?.();
}
