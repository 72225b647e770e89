/** How the page was opened. None of this changes while it lives. */

interface WrapperBridge {
  exitApp(): void;
}

declare global {
  interface Window {
    /** Present inside the phone app. */
    talvoApp?: WrapperBridge;
  }
}

const DESKTOP_APP = 'TalvoDesktop';

const asked = (name: string): boolean => new URLSearchParams(location.search).has(name);

/** Practice fights: nothing is ever saved. */
export const isBattleTest = (): boolean => asked('battleTest');

export const isAppWrapper = (): boolean =>
  navigator.userAgent.includes(DESKTOP_APP) || window.talvoApp !== undefined || asked('native');

export function leaveBattleTest(): void {
  const address = new URL(location.href);
  address.searchParams.delete('battleTest');
  address.searchParams.delete('practice');
  location.assign(address);
}

export function exitApp(): void {
  if (window.talvoApp) {
    window.talvoApp.exitApp();
    return;
  }
  window.close();
  // A window that may not close itself is left empty.
  setTimeout(() => document.body.replaceChildren(), 200);
}

export const prefersReducedMotion = (): boolean =>
  typeof matchMedia === 'function' && matchMedia('(prefers-reduced-motion: reduce)').matches;
