/** How the crops stand in the field: small plants that are told apart at a glance, from the first leaf to the harvest. */
import type { CropId } from '../../data/holdings/crops';

/** Of one plant; it is shown at twice its size, side by side with others. */
const PLANT = { width: 16, height: 25 };
/**
 * Growth from 0 to 1 falls into the stages 0 to 5, so a crop has six pictures, and the last one is
 * the only ripe one.
 */
const STAGES = 5;

/**
 * `x` counts from the left; `y` counts upwards from the ground to the lower edge of the rectangle,
 * which reaches `h` up from there.
 */
type Dot = (x: number, y: number, w: number, h: number, colour: string) => void;

/** Draws upwards from the ground, which is at 0; `tall` is how high the plant stands now. */
type Growth = (dot: Dot, tall: number, isRipe: boolean) => void;

/** A stalk that leans outwards the higher it gets. */
function blade(dot: Dot, foot: number, tall: number, lean: number, colour: string): void {
  // The lean grows with the square of the height and is complete at y = 22. With a lean of 6 the
  // blade is 1.5 aside at y = 11 and 6 at y = 22, before rounding.
  for (let y = 0; y < tall; y++) dot(Math.round(foot + lean * (y / 22) ** 2), y, 1, 1, colour);
}

/** Leaves as a round heap. */
function heap(dot: Dot, middle: number, foot: number, width: number, height: number, colours: readonly string[]): void {
  for (let y = 0; y < height; y++) {
    // Half a sine wave, entered at 0.22 so that the heap has a broad foot, and cut at 0.94 so that
    // its top does not taper to nothing. A ripe soybean, 13 wide and 17 high, has a half-width of
    // 4 at the bottom, 6 about a third of the way up and 1 at the top.
    const half = Math.round((width / 2) * Math.sin(Math.PI * Math.min(0.94, 0.22 + (0.78 * y) / height)));
    // `x * x + 5 * x` is never below -6, so adding 90 keeps the index from turning negative. With
    // three colours the row cancels out and the leaves form upright stripes; with two the column
    // does, and they lie in layers.
    for (let x = -half; x < half; x++)
      dot(middle + x, foot + y, 1, 1, colours[(x * x + 5 * x + 3 * y * y + 90) % colours.length]!);
  }
}

const GROWTHS: Readonly<Record<CropId, Growth>> = {
  rice(dot, tall, isRipe) {
    const [dark, light] = isRipe ? ['#b88a2e', '#e6c15a'] : ['#3f7038', '#78a94c'];
    for (const [foot, lean] of [
      [6, -5],
      [7, -2],
      [8, 0],
      [9, 3],
      [10, 6],
    ] as const)
      blade(dot, foot, tall - (foot % 3), lean, foot % 2 ? light : dark);
    if (!isRipe) return;
    for (const x of [1, 5, 12]) dot(x, tall - 6, 2, 5, '#f4dc86');
  },
  daikon(dot, tall, isRipe) {
    if (isRipe) dot(6, 0, 5, 4, '#f6f1e2');
    for (const lean of [-7, -4, 0, 4, 7]) {
      // The lean is doubled because these leaves stay short: a ripe one ends near y = 16, where
      // little more than half of it has been reached.
      blade(dot, 8, tall * 0.7, lean * 2, '#3c6b35');
      const top = Math.round(tall * 0.7);
      dot(
        Math.round(7 + lean * 0.9),
        top - 5 + Math.abs(lean) / 4,
        2,
        5 - Math.abs(lean) / 3,
        lean % 4 ? '#6b9c44' : '#8fbf5c',
      );
    }
  },
  soybean(dot, tall, isRipe) {
    blade(dot, 8, tall * 0.5, 0, '#5d6b34');
    heap(dot, 8, Math.round(tall * 0.2), 13, Math.round(tall * 0.7), ['#4f8038', '#78a848', '#3c682f']);
    if (isRipe)
      for (const [x, y] of [
        [3, 7],
        [7, 11],
        [11, 8],
        [8, 4],
      ] as const)
        dot(x, y, 2, 4, '#dcc97a');
  },
  herb(dot, tall, isRipe) {
    for (const lean of [-4, 0, 4]) {
      blade(dot, 8 + lean / 2, tall * 0.9, lean, '#56795a');
      // `y` stays odd, so its remainder by 4 is 3 or 1 in turn, which sets the leaves right and
      // left of the stem alternately.
      for (let y = 3; y < tall * 0.8; y += 2)
        dot(Math.round(7 + lean * 0.9 + (y % 4 === 1 ? -2 : 1)), y, 2, 1, '#8fb28a');
      if (isRipe) dot(Math.round(7 + lean * 1.3), Math.round(tall * 0.85), 3, 3, '#a487c4');
      if (isRipe) dot(Math.round(8 + lean * 1.3), Math.round(tall * 0.85) + 2, 1, 2, '#c8b2dd');
    }
  },
  tea(dot, tall, isRipe) {
    heap(dot, 8, 0, 16, Math.round(tall * 0.62), ['#2f5a35', '#3f7040', '#2a5030']);
    const top = Math.round(tall * 0.62) - 2;
    // Ripe tea puts out six shoots, at 3, 5 and so on to 13, unripe tea three; those at the edges
    // sit two lower to follow the round of the bush.
    for (let x = 3; x < 14; x += isRipe ? 2 : 4)
      dot(x, top - (x === 3 || x > 11 ? 2 : 0), 1, 2, isRipe ? '#c4de78' : '#6d9a4a');
  },
  chili(dot, tall, isRipe) {
    blade(dot, 8, tall * 0.5, 0, '#4f6b32');
    heap(dot, 8, Math.round(tall * 0.25), 12, Math.round(tall * 0.6), ['#3f7238', '#67983f']);
    if (isRipe)
      for (const [x, y] of [
        [3, 6],
        [6, 10],
        [9, 5],
        [12, 9],
        [8, 14],
      ] as const)
        dot(x, y, 1, 4, '#d43f2a');
  },
  ginseng(dot, tall, isRipe) {
    blade(dot, 8, tall * 0.8, 0, '#7b8a45');
    const crown = Math.round(tall * 0.55);
    for (const [x, w, y] of [
      [2, 5, 0],
      [10, 5, 0],
      [4, 4, 3],
      [9, 4, 3],
    ] as const)
      dot(x, crown + y, w, 2, y ? '#86b052' : '#4f8040');
    if (isRipe) dot(7, Math.round(tall * 0.8), 3, 3, '#cf3b2c');
  },
};

/**
 * Data URLs by crop and stage, such as `rice 3`, kept as long as the page lives, so that each is
 * painted once.
 */
const drawn = new Map<string, string>();

/** The address of one plant's picture; `growth` from 0 to 1. */
export function plantPicture(crop: CropId, growth: number): string {
  // Rounded down, so a plant at 0.99 is still at stage 4 and unripe; only a full 1 gives stage 5.
  const stage = Math.min(STAGES, Math.floor(growth * STAGES));
  const key = `${crop} ${stage}`;
  const known = drawn.get(key);
  if (known) return known;
  const canvas = document.createElement('canvas');
  Object.assign(canvas, PLANT);
  const ctx = canvas.getContext('2d')!;
  // The canvas counts downwards, so the height is turned over here: a dot at y = 0 that is 4 high
  // starts at canvas row 21 and ends on the bottom edge.
  const dot: Dot = (x, y, w, h, colour) => {
    ctx.fillStyle = colour;
    ctx.fillRect(x, PLANT.height - y - h, w, h);
  };
  // The stages stand 5, 9, 13, 16, 20 and 24 high, which leaves one row free above a ripe plant.
  GROWTHS[crop](dot, Math.round(5 + (19 * stage) / STAGES), stage === STAGES);
  const picture = canvas.toDataURL();
  drawn.set(key, picture);
  return picture;
}
