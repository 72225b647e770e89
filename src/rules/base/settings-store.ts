/** The player's stored settings. The page hands in its storage once at start-up; without one, settings last as long as the process. */

interface SettingsStore {
  getItem(key: string): string | null;
  setItem(key: string, text: string): void;
}

function memoryStore(): SettingsStore {
  const texts = new Map<string, string>();
  return { getItem: (key) => texts.get(key) ?? null, setItem: (key, text) => void texts.set(key, text) };
}

let store: SettingsStore | null = null;

export function useSettingsStore(next: SettingsStore): void {
  store = next;
}

/** The stored text; null when there is none or the storage refuses. */
export function readSetting(key: string): string | null {
  store ??= memoryStore();
  try {
    return store.getItem(key);
  } catch {
    return null;
  }
}

/** False when the storage refuses; what is in force now does not depend on it. */
export function writeSetting(key: string, text: string): boolean {
  store ??= memoryStore();
  try {
    store.setItem(key, text);
    return true;
  } catch {
    return false;
  }
}
