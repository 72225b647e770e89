/** The drum of the stage: the sticks fall, and between the beats the drummer calls. */
import { sealFont } from '../../kit/lettering';
import { lay, oval, type Thing } from './cut-out';
import { type Deed, ease, FAIR, type MovementLook } from './movement';
import { DARK, drawGoldRing, PALE } from './picture-frame';

/**
 * Draws the drum and answers what has been struck on it. For each frame the deeds come first, as
 * rings and calls, so that the drum covers the inner part of a ring; the sticks, the track and the
 * travelling pulse follow on top. The age of the latest deed decides whether drum and sticks show
 * a blow, and otherwise near alone brings the sticks down.
 */
type Ctx = CanvasRenderingContext2D;

const drum: Thing = {
  w: 176,
  h: 172,
  cut(c) {
    c.fill('#5d3a26', 'M22 106L40 100L60 168H40ZM154 106L136 100L116 168H136Z');
    c.fill('#7a2c1e', oval(88, 74, 72));
    c.fill('#a5422c', oval(86, 70, 68));
    c.fill('#e9dcc0', oval(88, 74, 58));
    c.fill('#f6eedb', oval(84, 68, 50));
    for (let i = 0; i < 18; i++) {
      // Eighteen studs, 20 degrees apart, on a circle of 65 between the skin at 58 and the rim at
      // 72.
      const a = (i * Math.PI) / 9;
      c.fill('#e2bd62', oval(88 + Math.cos(a) * 65, 74 + Math.sin(a) * 65, 3.4));
    }
    // Three commas chasing each other.
    for (let i = 0; i < 3; i++) {
      const a = (i * 2 * Math.PI) / 3 - 1.2;
      // A point r from the middle of the drum, turned on from this comma's own angle, so one tail
      // is written once and serves for all three.
      const at = (turn: number, r: number) => `${88 + Math.cos(a + turn) * r} ${74 + Math.sin(a + turn) * r}`;
      c.fill('#24304a', oval(88 + Math.cos(a) * 15, 74 + Math.sin(a) * 15, 10));
      c.line('#24304a', 6, `M${at(0.3, 20)}Q${at(0.9, 30)} ${at(1.7, 27)}`);
    }
  },
};

const stick: Thing = {
  w: 96,
  h: 14,
  cut(c) {
    c.fill('#d6b274', 'M4 2h84l6 5l-6 5h-84Z');
    c.fill('#8c6a38', 'M4 9h86l-4 3h-82Z');
  },
};

const pulse: Thing = {
  w: 52,
  h: 52,
  cut(c) {
    c.fill('#efe6d2', oval(26, 26, 24));
    c.fill('#b23c27', oval(26, 26, 15));
    c.fill('#d9604a', oval(22, 21, 6));
  },
};

function drawTrack(ctx: Ctx): void {
  ctx.fillStyle = DARK;
  ctx.fillRect(138, 275, 624, 10);
  ctx.fillStyle = '#cdb98c';
  ctx.fillRect(140, 277, 620, 6);
  ctx.fillStyle = '#8d7548';
  for (let x = 146; x < 756; x += 12) ctx.fillRect(x, 277, 4, 6);
}

/** What is called before the beat, in the order of the phrase. */
const CALLS = ['ヨー', 'ホー', 'ヨー', 'イヤ', 'ホー', 'ヨイ'] as const;

/**
 * The middle of the drum's face on the picture, from which rings and calls are placed.
 */
const DRUM = [450, 170] as const;
const STRUCK_S = 0.16;

function drawBeat(ctx: Ctx, { score, age }: Deed, index: number): void {
  const [x, y] = DRUM;
  if (age > 1.2) return;
  const spread = ease(age, 1.2);
  ctx.lineWidth = 5 * (1 - spread);
  ctx.strokeStyle = score > FAIR ? `rgba(247,220,146,${1 - spread})` : `rgba(243,234,214,${0.3 * (1 - spread)})`;
  for (const after of score > FAIR ? [0, 34] : [0]) {
    const radius = 72 + 150 * spread - after;
    // The second ring trails by 34 and waits until it has come out past the rim of the drum, at a
    // spread of about 0.23.
    if (radius < 72) continue;
    ctx.beginPath();
    ctx.arc(x, y, radius, 0, 2 * Math.PI);
    ctx.stroke();
  }
  if (score <= FAIR) return;
  // Calls change sides, the first on the left. The index must stay within the six CALLS.
  const side = index % 2 ? 1 : -1;
  ctx.font = sealFont(46);
  ctx.textAlign = 'center';
  ctx.lineWidth = 8;
  // The cube holds the call clear for long and fades it late: at half the spread it still has
  // 0.875.
  ctx.globalAlpha = 1 - spread ** 3;
  ctx.strokeStyle = DARK;
  ctx.fillStyle = PALE;
  const [cx, cy] = [x + side * (190 + 40 * spread), y - 20 - 40 * spread];
  ctx.strokeText(CALLS[index]!, cx, cy);
  ctx.fillText(CALLS[index]!, cx, cy);
  // Put back by hand, since nothing here saves the context and the drum is drawn next.
  ctx.globalAlpha = 1;
}

export const DRUMMING: MovementLook = {
  sign: '鼓',
  place: 'scene-bg/noh-stage.png',
  top: 110,
  deed: 'Strike',
  gesture: 'press',
  opening: 'The dancers are waiting for the first beat. On the picture, strike the drum itself.',
  sounds: ['drum', 'rim'],
  draw(ctx, { p, near, deeds }) {
    const last = deeds.at(-1);
    const isStruck = last !== undefined && last.age < STRUCK_S;
    for (const [i, deed] of deeds.entries()) drawBeat(ctx, deed, i);
    lay(ctx, drum, DRUM[0], DRUM[1] + (isStruck ? 4 : 0), { at: [88, 74] });
    // The sticks come down as the beat comes near.
    const lift = isStruck ? 0 : 1 - near;
    // A blow goes 8 lower than the nearest approach, for the 0.16 seconds of STRUCK_S.
    const low = isStruck ? 26 : 18 * near;
    // The two turns add up to about half a circle, which makes the sticks mirror each other.
    lay(ctx, stick, 548, 130 + low, { turn: 2.4 + 0.5 * lift, at: [4, 7] });
    lay(ctx, stick, 352, 130 + low, { turn: 0.74 - 0.5 * lift, at: [4, 7] });
    drawTrack(ctx);
    drawGoldRing(ctx, 450, 280, 44, near);
    // At p = 0.5 the pulse is at 450, in the middle of the gold ring.
    lay(ctx, pulse, 140 + 620 * p, 280);
  },
};
