/** What the address of a preview page asks for. */
const DEFAULT_SEED = 7;

export function previewSeed(query = new URLSearchParams(location.search)): number {
  return Number(query.get('seed')) >>> 0 || DEFAULT_SEED;
}
