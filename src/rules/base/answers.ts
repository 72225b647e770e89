/** What rules answer when something is asked of them. The reason is what the player reads. */

/** Whether something may be done. */
export type GateResult = { ok: true; reason?: undefined } | { ok: false; reason: string };

/** What an act came to, or why it was refused. */
export type ActResult = { ok: true; note: string; reason?: undefined } | { ok: false; reason: string };

export const refuse = (reason: string): { ok: false; reason: string } => ({ ok: false, reason });
