/** Families of rules that a player or tester can switch off in the browser's storage; read once at start-up. */

const FEATURE_DEFAULTS = {
  'talvo.bloodrates': true,
  'talvo.bloodcaps': true,
  'talvo.nakodo': true,
  'talvo.sigtech': true,
  'talvo.level': true,
  'talvo.npctrain': true,
  'talvo.npctraits': true,
  'talvo.rareblood': true,
  'talvo.npccon': true,
  'talvo.npctraitfx': true,
  'talvo.heritage': true,
} as const;

type FeatureKey = keyof typeof FEATURE_DEFAULTS;

const overrides = new Map<FeatureKey, boolean>();

export function isFeatureOn(key: FeatureKey): boolean {
  return overrides.get(key) ?? FEATURE_DEFAULTS[key] ?? false;
}

/** Only the stored text "0" switches a family off; without a stored text its default holds. */
export function loadFeatureOverrides(storedText: (key: string) => string | null | undefined): void {
  for (const key of Object.keys(FEATURE_DEFAULTS) as FeatureKey[]) {
    const text = readOrNothing(storedText, key);
    if (text == null) overrides.delete(key);
    else overrides.set(key, text !== '0');
  }
}

/** Storage may be forbidden by the browser; the game then runs with the defaults. */
function readOrNothing(storedText: (key: string) => string | null | undefined, key: string) {
  try {
    return storedText(key);
  } catch {
    return null;
  }
}
