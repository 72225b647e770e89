/** Loudness as the player has set it, from 0 to 1. */
import { clampBetween } from '../../rules/base/rng';
import { readSetting, writeSetting } from '../../rules/base/settings-store';

export function storedVolume(key: string, ordinary: number): number {
  // Text that does not parse as a number becomes NaN and gives way to `ordinary`; a stored 1.7
  // comes back as 1.
  const volume = Number.parseFloat(readSetting(key) ?? '');
  return Number.isFinite(volume) ? clampBetween(volume, 0, 1) : ordinary;
}

export function storeVolume(key: string, wanted: number): number {
  const volume = clampBetween(wanted, 0, 1);
  writeSetting(key, String(volume));
  // The clamped value goes back so that `setVoicesVolume` can set the playing clip to what was
  // stored.
  return volume;
}
