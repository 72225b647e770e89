/** The set of bare heads and face parts from which everybody of thirteen and older is put together. */

/** Women and men have faces of their own. */
export type FaceGender = 'f' | 'm';
export type FaceBand = 'youth' | 'middle' | 'elder';
export type FaceShape = 'fine' | 'heavy' | 'middling' | 'comely';
export type PartSlot = 'nose' | 'mouth' | 'eyeL' | 'eyeR' | 'browL' | 'browR' | 'beard' | 'hair';
type PartFeature = 'eyes' | 'brows' | 'nose' | 'mouth' | 'hair' | 'beard' | 'signature';
/** Column and row on the plate. */
type Place = readonly [x: number, y: number];

/** Where unshifted parts expect the features of a face. Every plate and every portrait is as large as this. */
export const FACE_TEMPLATE = { size: 128, eyeL: [52, 52], eyeR: [76, 52], mouth: [64, 84] } as const;

/** By the value of the face gene `shape`; only a trait gives the last. */
export const FACE_SHAPE_NAMES: readonly FaceShape[] = ['fine', 'heavy', 'middling', 'comely'];

/** In the order in which parts are laid on a head. */
export const PART_SLOT_ORDER: readonly PartSlot[] = [
  'nose',
  'mouth',
  'eyeL',
  'eyeR',
  'browL',
  'browR',
  'beard',
  'hair',
];

export const SLOT_GENE = {
  nose: 'nose',
  mouth: 'mouth',
  eyeL: 'eyes',
  eyeR: 'eyes',
  browL: 'brows',
  browR: 'brows',
  beard: 'beard',
  hair: 'hair',
} as const satisfies Record<PartSlot, PartFeature>;

/** The landmark that a part moves with; the others stay where they are drawn. */
export const SLOT_ANCHOR: Partial<Record<PartSlot, 'mouth' | 'eyeL' | 'eyeR'>> = {
  mouth: 'mouth',
  eyeL: 'eyeL',
  eyeR: 'eyeR',
  browL: 'eyeL',
  browR: 'eyeR',
};

/** Parts that belong to no line of blood. */
export const SHARED_LINE = 'shared';

/** A bare head with neck, shoulders and robe. */
export interface HeritageBaseFace {
  key: string;
  gender: FaceGender;
  band: FaceBand;
  shape: FaceShape;
  variant: number;
  file: string;
  /** The same head without a mouth. */
  noMouthFile: string | null;
  mouth: Place;
  eyeL: Place;
  eyeR: Place;
  /** The top row of the skull, and its width. */
  dome: readonly [crown: number, width: number];
}

export interface HeritageFacePart {
  slot: PartSlot;
  /** The two sides of a pair share it. */
  partId: string;
  file: string;
  /** Null fits either. */
  gender: FaceGender | null;
  /** The build it was drawn for; null fits every one. */
  shape: FaceShape | null;
  feature: PartFeature;
  /** One more than the gene that stands for it. */
  variant: number | null;
  /** The mark of very pure blood that it shows. */
  signature: string | null;
  line: string;
  /** The head on which it was drawn, where others need it refitted. */
  fitDonor: string | null;
}

interface FaceRegistry {
  bases: readonly HeritageBaseFace[];
  parts: readonly HeritageFacePart[];
}

/** Columns of the mouth and the left eye, then the top row and the width of the skull. */
const BASE_ROWS: readonly (readonly [key: string, mouth: number, eye: number, crown: number, dome: number])[] = [
  ['f-elder-comely-1', 64, 48, 7, 53],
  ['f-elder-comely-2', 64, 47, 3, 64],
  ['f-elder-comely-3', 64, 47, 7, 57],
  ['f-elder-comely-4', 64, 48, 2, 64],
  ['f-elder-comely-5', 64, 46, 5, 59],
  ['f-elder-comely-6', 66, 48, 8, 53],
  ['f-elder-fine', 65, 47, 3, 59],
  ['f-elder-heavy', 64, 46, 2, 69],
  ['f-elder-middling', 65, 46, 3, 63],
  ['f-middle-comely-1', 64, 48, 4, 61],
  ['f-middle-comely-2', 64, 47, 2, 68],
  ['f-middle-comely-3', 64, 47, 4, 57],
  ['f-middle-comely-4', 64, 48, 4, 61],
  ['f-middle-comely-5', 64, 46, 4, 65],
  ['f-middle-comely-6', 64, 48, 3, 61],
  ['f-middle-fine', 64, 47, 3, 61],
  ['f-middle-heavy', 65, 46, 0, 69],
  ['f-middle-middling', 64, 46, 4, 62],
  ['f-youth-comely-1', 64, 48, 5, 61],
  ['f-youth-comely-2', 64, 47, 1, 64],
  ['f-youth-comely-3', 64, 47, 1, 65],
  ['f-youth-comely-4', 64, 48, 1, 64],
  ['f-youth-comely-5', 65, 46, 3, 68],
  ['f-youth-comely-6', 64, 48, 2, 73],
  ['f-youth-fine', 64, 47, 1, 64],
  ['f-youth-heavy', 64, 46, 2, 70],
  ['f-youth-middling', 64, 46, 4, 63],
  ['m-elder-comely-1', 64, 49, 3, 61],
  ['m-elder-comely-2', 64, 48, 8, 53],
  ['m-elder-comely-3', 64, 48, 1, 65],
  ['m-elder-comely-4', 64, 48, 3, 63],
  ['m-elder-comely-5', 64, 48, 7, 54],
  ['m-elder-comely-6', 64, 48, 5, 59],
  ['m-elder-fine', 64, 49, 4, 60],
  ['m-elder-heavy', 64, 49, 11, 47],
  ['m-elder-middling', 65, 49, 4, 61],
  ['m-middle-comely-1', 64, 49, 4, 63],
  ['m-middle-comely-2', 64, 48, 7, 59],
  ['m-middle-comely-3', 63, 48, 7, 54],
  ['m-middle-comely-4', 64, 48, 7, 55],
  ['m-middle-comely-5', 64, 48, 5, 56],
  ['m-middle-comely-6', 64, 48, 4, 59],
  ['m-middle-fine', 64, 49, 7, 55],
  ['m-middle-heavy', 64, 49, 10, 56],
  ['m-middle-middling', 62, 49, 1, 63],
  ['m-youth-comely-1', 64, 49, 4, 59],
  ['m-youth-comely-2', 64, 48, 7, 57],
  ['m-youth-comely-3', 65, 48, 2, 64],
  ['m-youth-comely-4', 65, 48, 2, 63],
  ['m-youth-comely-5', 64, 48, 5, 58],
  ['m-youth-comely-6', 64, 48, 4, 60],
  ['m-youth-fine', 64, 49, 3, 62],
  ['m-youth-heavy', 64, 49, 9, 54],
  ['m-youth-middling', 64, 49, 1, 64],
];

function baseFace([key, mouth, eye, crown, dome]: (typeof BASE_ROWS)[number]): HeritageBaseFace {
  const [gender, band, shape, variant] = key.split('-') as [FaceGender, FaceBand, FaceShape, string?];
  return {
    key,
    gender,
    band,
    shape,
    variant: Number(variant ?? 1),
    file: `/heritage/base/${key}.png`,
    noMouthFile: `/heritage/base/${key}-nomouth.png`,
    mouth: [mouth, FACE_TEMPLATE.mouth[1]],
    eyeL: [eye, FACE_TEMPLATE.eyeL[1]],
    eyeR: [FACE_TEMPLATE.size - eye, FACE_TEMPLATE.eyeR[1]],
    dome: [crown, dome],
  };
}

const ALL_LINES = ['kuge', 'buke', 'kenkaku', 'chonin', 'yamabito', 'nomin', 'miya', 'tojin', 'emishi', 'tengusuji'];

/** Lines that have this feature of their own, in two variants; and the variants that belong to nobody. */
const FEATURES = {
  eyes: { slots: ['eyeL', 'eyeR'], lines: ALL_LINES, shared: { f: [1, 2, 3, 4], m: [1, 2, 4] } },
  brows: { slots: ['browL', 'browR'], lines: ALL_LINES, shared: { f: [1, 2], m: [1, 2] } },
  mouth: {
    slots: ['mouth'],
    lines: ['buke', 'chonin', 'kenkaku', 'kuge', 'miya', 'nomin', 'tojin'],
    shared: { f: [1, 2, 3], m: [1, 2, 3] },
  },
  nose: {
    slots: ['nose'],
    lines: ['emishi', 'kuge', 'miya', 'tengusuji', 'yamabito'],
    shared: { f: [1, 2, 3], m: [1, 2, 3] },
  },
} as const;

const HAIR_VARIANTS = [1, 2, 3, 4, 5, 6, 7];
const BEARD_VARIANTS = [1, 2];

/** Slight and heavy women have no fifth way to wear their hair. */
const isWorn = (gender: FaceGender, shape: FaceShape, variant: number) =>
  !(gender === 'f' && variant === 5 && (shape === 'fine' || shape === 'heavy'));

const SIGNATURE_PARTS: readonly (readonly [slots: readonly PartSlot[], ids: readonly string[]])[] = [
  [
    ['eyeL', 'eyeR'],
    ['sig-chonin-crease', 'sig-kenkaku-stare', 'sig-miya-still', 'sig-tengusuji-hawk', 'sig-tojin-round'],
  ],
  [
    ['browL', 'browR'],
    [
      'sig-buke-scowl',
      'sig-chonin-round',
      'sig-emishi-ridge',
      'sig-kuge-hikimayu',
      'sig-miya-court',
      'sig-nomin-heavy',
      'sig-tengusuji-rake',
      'sig-yamabito-thicket',
    ],
  ],
  [['mouth'], ['sig-buke-set', 'sig-chonin-merchant', 'sig-kenkaku-line', 'sig-kuge-bow']],
  [['nose'], ['sig-emishi-broad', 'sig-tengusuji-beak', 'sig-tojin-bridge']],
  [['hair'], ['sig-buke-warcord', 'sig-emishi-braid', 'sig-yamabito-mane']],
];

const part = (
  slot: PartSlot,
  partId: string,
  row: Pick<HeritageFacePart, 'gender' | 'feature'> & Partial<HeritageFacePart>,
): HeritageFacePart => ({
  slot,
  partId,
  file: `/heritage/parts/${slot}/${partId}.png`,
  shape: null,
  variant: null,
  signature: null,
  line: SHARED_LINE,
  fitDonor: null,
  ...row,
});

function partsOf(gender: FaceGender): HeritageFacePart[] {
  const parts: HeritageFacePart[] = [];
  for (const feature of ['eyes', 'brows', 'mouth', 'nose'] as const) {
    const { slots, lines, shared } = FEATURES[feature];
    for (const slot of slots) {
      for (const variant of shared[gender]) {
        parts.push(part(slot, `${gender}-${feature}-${variant}`, { gender, feature, variant }));
      }
      for (const line of lines) {
        for (const variant of [1, 2]) {
          parts.push(part(slot, `${gender}-${line}-${feature}-${variant}`, { gender, feature, variant, line }));
        }
      }
    }
  }
  for (const shape of FACE_SHAPE_NAMES) {
    const fitDonor = youthOfShape(gender, shape);
    for (const variant of HAIR_VARIANTS) {
      if (!isWorn(gender, shape, variant)) continue;
      const id = `${gender}-hair-${variant}-${shape}`;
      parts.push(part('hair', id, { gender, feature: 'hair', variant, shape, fitDonor }));
    }
    for (const variant of gender === 'm' ? BEARD_VARIANTS : []) {
      parts.push(part('beard', `m-beard-${variant}-${shape}`, { gender, feature: 'beard', variant, shape }));
    }
  }
  for (const [slots, ids] of SIGNATURE_PARTS) {
    for (const slot of slots) {
      const fitDonor = slot === 'hair' ? youthOfShape(gender, 'fine') : null;
      for (const signature of ids) {
        parts.push(part(slot, `${signature}-${gender}`, { gender, feature: 'signature', signature, fitDonor }));
      }
    }
  }
  return parts;
}

/** The young head of a build, on which its hair and its beards are drawn. */
export function youthOfShape(gender: FaceGender, shape: FaceShape): string {
  return shape === 'comely' ? `${gender}-youth-comely-1` : `${gender}-youth-${shape}`;
}

export const FACE_REGISTRY: FaceRegistry = {
  bases: BASE_ROWS.map(baseFace),
  parts: [...partsOf('f'), ...partsOf('m')],
};
