/** Whether a record that was saved can stand in for one that is made now. */

/** Every field of the fresh one is there, and of its kind; what is empty in either says nothing. */
export function isLike(saved: unknown, fresh: unknown): boolean {
  if (fresh === null || fresh === undefined || saved === null) return true;
  if (typeof saved !== typeof fresh || Array.isArray(saved) !== Array.isArray(fresh)) return false;
  if (typeof fresh !== 'object' || Array.isArray(fresh)) return true;
  return Object.entries(fresh).every(([name, value]) => isLike((saved as Record<string, unknown>)[name], value));
}
