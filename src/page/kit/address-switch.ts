import { readSetting, writeSetting } from '../../rules/base/settings-store';

/** A switch for testers: what the page's address asks for holds for later visits too. */
export function keptSwitch(parameter: string, key: string): string | null {
  const asked = new URLSearchParams(location.search).get(parameter);
  if (asked === null) return readSetting(key);
  writeSetting(key, asked);
  return asked;
}

export function keptNumber(parameter: string, key: string, usual: number): number {
  const number = Number.parseFloat(keptSwitch(parameter, key) ?? '');
  return Number.isFinite(number) ? number : usual;
}
