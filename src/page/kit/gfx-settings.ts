/** Six choices of the player about how the land is drawn, kept in the browser and read once per page. */
import { clampBetween } from '../../rules/base/rng';
import { readSetting, writeSetting } from '../../rules/base/settings-store';

export interface GfxSettings {
  godrays: boolean;
  /** 0..1.5, on the cast shadows. */
  shadowStrength: number;
  seasonDrift: boolean;
  /** 0.4..1.6, on the number of trees. */
  forestDensity: number;
  /** 0.4..0.8, how small the far edge of the tilted map is drawn. */
  tiltFar: number;
  /** 1..1.3 */
  tiltZoom: number;
}

type Field<T> = { key: string; normal: T; lo?: number; hi?: number };

const FIELDS: { [K in keyof GfxSettings]: Field<GfxSettings[K]> } = {
  godrays: { key: 'talvo.gfx.godrays', normal: true },
  shadowStrength: { key: 'talvo.gfx.shadow', normal: 1, lo: 0, hi: 1.5 },
  seasonDrift: { key: 'talvo.gfx.drift', normal: true },
  forestDensity: { key: 'talvo.gfx.forest', normal: 1, lo: 0.4, hi: 1.6 },
  tiltFar: { key: 'talvo.wmtilt.far', normal: 0.62, lo: 0.4, hi: 0.8 },
  tiltZoom: { key: 'talvo.wmzoom', normal: 1, lo: 1, hi: 1.3 },
};
const FIELD_NAMES = Object.keys(FIELDS) as (keyof GfxSettings)[];

let current: GfxSettings | undefined;

function readField<K extends keyof GfxSettings>(name: K): GfxSettings[K] {
  const field = FIELDS[name];
  const stored = readSetting(field.key);
  if (stored === null) return field.normal;
  if (typeof field.normal === 'boolean') return (stored !== '0') as GfxSettings[K];
  const value = Number.parseFloat(stored);
  return Number.isFinite(value) ? (clampBetween(value, field.lo!, field.hi!) as GfxSettings[K]) : field.normal;
}

export function gfxDefaults(): GfxSettings {
  return Object.fromEntries(FIELD_NAMES.map((name) => [name, FIELDS[name].normal])) as unknown as GfxSettings;
}

export function getGfxSettings(): GfxSettings {
  current ??= Object.fromEntries(FIELD_NAMES.map((name) => [name, readField(name)])) as unknown as GfxSettings;
  return current;
}

/** Takes over what the patch holds; only those fields are written to the browser's storage. */
export function saveGfxSettings(patch: Partial<GfxSettings>): void {
  const merged: Record<string, boolean | number> = { ...getGfxSettings() };
  for (const name of FIELD_NAMES) {
    const value = patch[name];
    if (value === undefined) continue;
    const field = FIELDS[name];
    const kept = typeof value === 'number' ? clampBetween(value, field.lo!, field.hi!) : value;
    merged[name] = kept;
    writeSetting(field.key, typeof kept === 'number' ? String(kept) : kept ? '1' : '0');
  }
  current = merged as unknown as GfxSettings;
}

/** Whether the patch changes something that the baked world map has to be rebuilt for. */
export function tiltSettingsChanged(patch: Partial<GfxSettings>): boolean {
  const now = getGfxSettings();
  return (['forestDensity', 'tiltFar', 'tiltZoom'] as const).some(
    (name) => patch[name] !== undefined && patch[name] !== now[name],
  );
}
