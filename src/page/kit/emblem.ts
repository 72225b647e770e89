/** To carry on: the sign of the game. */
export const EMBLEM = '継';

/** A picture for a style sheet, which would otherwise look for it beside itself. */
export function pictureAddress(path: string): string {
  return new URL(path, document.baseURI).href;
}
