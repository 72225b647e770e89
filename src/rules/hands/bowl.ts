/** A bowl in four pieces, on a mat of 900 by 440: each is fitted where it belongs, then the joints are sealed. */

interface MendFragment {
  x: number;
  y: number;
  homeX: number;
  homeY: number;
  joined: boolean;
}

interface MendState {
  pieces: MendFragment[];
  /** 0..1 */
  sealed: number;
}

/** A piece this near to its place slips into it. */
const REACH = 38;
const SEALING_S = 4;
const LONGEST_STEP_S = 0.1;

export function newMendState(): MendState {
  const lies = (x: number, y: number, homeX: number, homeY: number) => ({ x, y, homeX, homeY, joined: false });
  return {
    pieces: [lies(120, 140, 400, 170), lies(670, 130, 490, 170), lies(160, 355, 400, 260), lies(710, 345, 490, 260)],
    sealed: 0,
  };
}

export const isWhole = ({ pieces }: MendState): boolean => pieces.every(({ joined }) => joined);

/** True when the piece has slipped into its place. */
export function fitFragment({ pieces }: MendState, index: number): boolean {
  const piece = pieces[index];
  if (!piece || piece.joined || Math.hypot(piece.x - piece.homeX, piece.y - piece.homeY) > REACH) return false;
  Object.assign(piece, { x: piece.homeX, y: piece.homeY, joined: true });
  return true;
}

export function advanceSeal(mend: MendState, seconds: number): void {
  if (!isWhole(mend) || !Number.isFinite(seconds) || seconds <= 0) return;
  mend.sealed = Math.min(1, mend.sealed + Math.min(LONGEST_STEP_S, seconds) / SEALING_S);
}
