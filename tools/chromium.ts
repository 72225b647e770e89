/** Finds the browser in which the game is tested. */
import { execFileSync } from 'node:child_process';
import { accessSync, constants, existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

/**
 * Order matters: a name is looked for in all folders of PATH before the next name gets its turn.
 */
const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome', 'chrome.exe'];

const USUAL_PLACES = [
  '/usr/lib/chromium/chromium',
  '/snap/bin/chromium',
  '/opt/google/chrome/chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
  'C:\\Program Files (x86)\\Google\\Chrome\\Application\\chrome.exe',
];

/**
 * `accessSync` answers by throwing, which is turned into a plain yes or no here.
 */
function runs(file: string): boolean {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

function installed(): string | undefined {
  // An unset PATH splits into one empty entry, which `join` would turn into a bare file name in
  // the working folder; the filter drops it.
  const folders = (process.env.PATH ?? '').split(delimiter).filter(Boolean);
  return [...NAMES.flatMap((name) => folders.map((folder) => join(folder, name))), ...USUAL_PLACES].find(runs);
}

/** The program to start: the one that CHROMIUM names, one that is installed, or on Debian as root a new one. */
export function findChromium(): string {
  const named = process.env.CHROMIUM;
  // A wrong setting is an error and does not fall back to another browser, so nobody tests in one
  // he did not choose.
  if (named) {
    if (runs(named)) return named;
    throw new Error(`CHROMIUM names ${named}, which is no program.`);
  }
  const found = installed();
  if (found) return found;
  // `getuid` does not exist on Windows, hence the optional call.
  if (existsSync('/etc/debian_version') && process.getuid?.() === 0) {
    console.log('Installing Chromium for the browser tests ...');
    // Its input is closed, so it must not ask questions. A failing command throws, and the steps
    // after it are not reached.
    const apt = (...words: string[]) =>
      execFileSync('apt-get', ['-qq', ...words], {
        stdio: ['ignore', 'ignore', 'inherit'],
        env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
      });
    apt('update');
    apt('install', '--yes', '--no-install-recommends', 'chromium');
    // Looks through the same places again; if there is still nothing, the error below is thrown.
    const fresh = installed();
    if (fresh) return fresh;
  }
  throw new Error('The browser tests need Chromium: install it, or set CHROMIUM to its program file.');
}
