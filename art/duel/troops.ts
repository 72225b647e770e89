/** The foot soldiers of the player’s banner in pictures of the war: lacquered hats, light armour, spears longer than their bearers. */
import type { Canvas } from '@napi-rs/canvas';
import { fewColours } from '../figures/colours';
import { BLACK, BROWN, DARK, LINEN, type Person, person, robe, sash, TANNED, WARM } from '../figures/people/person';
import { CUTS, type Head, type Pose, paintFigure } from '../figures/rig/index';
import { type Picture, pixelPicture } from '../kit/picture';
import { FRAME } from './draw';
import { withTread } from './strokes';

/**
 * This scale, the soles and the view repeat values that draw.ts keeps to itself. Change them
 * together, or the soldiers no longer match the duellists in size, footing and angle.
 */
const SCALE = 1.03;
const SOLES = 3;
const VIEW = { turn: -26 };
const SPEAR = { thing: 'spear', colour: '#5a3a2a' } as const;

/** What they are given to wear. */
const LIVERY = {
  cloth: '#3d5c86',
  lacquer: '#2f3442',
  lace: '#d8b561',
  hat: '#3a3c48',
  trim: '#e6c877',
  legs: '#8a8168',
};

/** Three men: a crowd of one face is no army. */
function ranks(): Person[] {
  const { cloth, lacquer, lace, hat, trim, legs } = LIVERY;
  // The type of `head` leaves out `hat` and `eyes` because both are set here. Only the war hat
  // takes the colours of the livery; a headband is plain linen.
  const soldier = (build: 'man' | 'strong' | 'slim', head: Omit<Head, 'hat' | 'eyes'>, form: 'war' | 'band') =>
    person({
      build,
      head: { ...head, eyes: 'keen', hat: form === 'war' ? { form, colour: hat, trim } : { form, colour: LINEN } },
      dress: {
        robe: robe(cloth, { sleeve: 'slim' }),
        under: [LINEN],
        sash: sash(cloth),
        legs: { cut: 'gathered', colour: legs, gaiters: '#34313a' },
        feet: 'sandals',
        socks: LINEN,
        over: [{ kind: 'armour', lacquer, lace, skirt: true }],
      },
      gear: { blades: { long: '#34313a', wrap: '#5a2f26' } },
    });
  return [
    soldier('man', { skin: WARM, hair: BLACK, cut: CUTS.service, jaw: 'square', brows: 'heavy' }, 'war'),
    soldier('strong', { skin: TANNED, hair: DARK, cut: CUTS.service, jaw: 'square', beard: 'moustache' }, 'war'),
    soldier('slim', { skin: BROWN, hair: DARK, cut: CUTS.service, jaw: 'lean', mark: 'scar' }, 'band'),
  ];
}

/**
 * The first man goes without a number: `ashigaru`, `ashigaru2`, `ashigaru3`. These keys end up in
 * the picture paths, so changing the order in `ranks` changes who is seen under which name.
 */
export const TROOPS = new Map<string, Person>(
  ranks().map((soldier, i): [string, Person] => [`ashigaru${i ? i + 1 : ''}`, soldier]),
);

/** Both hands on the shaft, the rear one so far behind the other. */
const hold = (forward: number, up: number, tilt: number, apart = 30): Pick<Pose, 'nearArm' | 'farArm'> => {
  // A negative tilt points the spear upwards, while `up` grows upwards, so the rear hand comes out
  // behind and below the front one on the same line. For idle, `hold(22, 34, -86, 24)` puts it 1.7
  // further back and 23.9 lower, at about [20.3, -2, 10.1].
  const angle = (tilt * Math.PI) / 180;
  return {
    nearArm: { reach: [forward, 5, up], tilt },
    farArm: { reach: [forward - Math.cos(angle) * apart, -2, up + Math.sin(angle) * apart] },
  };
};
const feet = (front: number, back: number): Pick<Pose, 'nearLeg' | 'farLeg'> => ({
  nearLeg: { reach: [front, 6, 6] },
  farLeg: { reach: [back, -7, 6] },
});

/**
 * The keys become the endings of the file names. The hips sink as the feet part: 3 down with the
 * feet 30 apart in idle, 9 down with 65 in the long stride.
 */
const STANCES = {
  /** Spears are carried high: from afar an army is a wood of them. */
  idle: { ...feet(14, -16), hips: [-1, -3], ...hold(22, 34, -86, 24) },
  'walk-a': { ...feet(33, -32), hips: [3, -9], lean: 7, sweep: 10, ...hold(26, 32, -70, 26) },
  'walk-b': { ...feet(7, -9), hips: [0, -3], lean: 5, sweep: 5, ...hold(25, 33, -72, 26) },
} satisfies Record<string, Pose>;

function soldierIn(look: Person, pose: keyof typeof STANCES): Canvas {
  const { width, height, anchor, ground } = FRAME;
  const place = { at: [anchor, ground - SOLES] as const, scale: SCALE, view: VIEW };
  const shown = { ...look, head: { ...look.head, mouth: 'stern' }, gear: { ...look.gear, right: SPEAR } } as Person;
  const figure = pixelPicture(width, height, (pen) =>
    paintFigure(pen, shown, STANCES[pose], VIEW, { facing: 'right', at: place.at, scale: SCALE }),
  );
  // The tread is worked out from the build and pose once more, so it needs the very stance, scale
  // and point used for painting, or the dark lines miss the feet.
  return withTread(figure, look.build, STANCES[pose], { ...place, at: [anchor, ground - SOLES] });
}

export function pictures(): Picture[] {
  return [...TROOPS].flatMap(([model, look]) =>
    (Object.keys(STANCES) as (keyof typeof STANCES)[]).map((pose) => ({
      path: `duel/${model}-${pose}.png`,
      // Nothing is painted until `draw` is called; listing the pictures only fixes their paths.
      draw: () => fewColours(soldierIn(look, pose)),
    })),
  );
}
