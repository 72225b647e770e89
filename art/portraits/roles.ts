/*
 * Holds the people of each class as a table and paints any one of them at a given age. The table
 * is spread out into one folder per class, gender and age band, and each entry there can be handed
 * to the painter together with its band. From it a recipe of base face and parts is made and
 * composed twice, with and without hair, so that the difference shows where hair must stay above
 * the new dress. Dress, headgear with its shade, and ground follow in that order.
 */
import type { Canvas } from '@napi-rs/canvas';
import {
  FACE_SHAPE_NAMES,
  type FaceBand,
  type FaceGender,
  type HeritageBaseFace,
  type PartSlot,
  SHARED_LINE,
} from '../../src/data/looks/face-registry';
import { layPart, partsForSlot, plainPartsOfLine } from '../../src/rules/looks/portrait/layers';
import type { PortraitRecipe } from '../../src/rules/looks/portrait/record';
import { DYE, light, PAPER, shadow } from '../kit/palette';
import { baseNamed } from './bases';
import { castShade } from './hair';
import { headOf, outline } from './head';
import { HEADGEAR, type HeadgearName } from './headgear';
import { MIDDLE, overlay, pixelPlate, SIZE } from './plate';
import { REGALIA, type RegaliaName } from './regalia';
import { drawRobe, PAPER as LINING, type Robe } from './robe';
import { composed, pixels, withGround } from './studio';

/** One person of a class, who keeps face, hair and dress from youth to old age. */
interface RolePerson {
  /**
   * Names the family whose parts are preferred for each slot, and is handed on again when the
   * ground is laid.
   */
  line: string;
  /** Build (3 is comely), then the choice among the line's eyes, brows, noses and mouths. */
  face: readonly [number, number, number, number, number];
  /**
   * A number here is the variant number of a hairstyle, not a place in a list; 'shaven' leaves the
   * hair layer out.
   */
  hair: number | 'shaven';
  /**
   * Counts from 1, unlike the choices in `face`, and shows only from middle age on.
   */
  beard?: 1 | 2;
  /**
   * Taken as 1 when left out; 0 is a real choice and not the same as leaving it out.
   */
  skin?: number;
  brown?: boolean;
  /**
   * One dye is enough, since drawRole derives the shaded and the lit tone from it.
   */
  robe: readonly [string, Robe['weave']];
  /**
   * Painted last over face, hair and dress, without the test that keeps the dress off the hair.
   */
  wears?: HeadgearName;
  /**
   * Painted on the same plate as the robe, so it too gives way to the head and to hair falling
   * over it.
   */
  over?: RegaliaName;
}

type Category = 'ruler' | 'court' | 'warrior' | 'cleric' | 'artisan' | 'commoner';

/**
 * The last letter of a key is read as the gender, so it must stay there. The order within a list
 * matters as well: a person of build 3 takes the comely face numbered by their place, so moving an
 * entry can change its face, and a place needs a comely base of that number in each age band.
 */
const PEOPLE: Record<`${Category}-${FaceGender}`, readonly RolePerson[]> = {
  'ruler-m': [
    {
      line: 'kuge',
      face: [0, 0, 1, 1, 0],
      hair: 5,
      beard: 2,
      skin: 0,
      robe: [DYE.plum, 'brocade'],
      wears: 'crown',
      over: 'court-layers',
    },
    { line: 'buke', face: [1, 1, 0, 1, 1], hair: 5, beard: 1, robe: [DYE.navy, 'crest'], wears: 'eboshi' },
    { line: 'buke', face: [2, 0, 1, 0, 0], hair: 1, beard: 2, robe: [DYE.charcoal, 'crest'] },
    { line: 'miya', face: [3, 1, 0, 0, 1], hair: 5, skin: 0, robe: [DYE.vermilion, 'brocade'], wears: 'eboshi-purple' },
    { line: 'kenkaku', face: [0, 1, 0, 1, 1], hair: 3, beard: 2, robe: [DYE.pine, 'brocade'], over: 'blue-armour' },
    {
      line: 'buke',
      face: [1, 0, 0, 2, 0],
      hair: 6,
      beard: 1,
      skin: 2,
      robe: [DYE.madder, 'brocade'],
      wears: 'helmet-moon',
      over: 'red-armour',
    },
  ],
  'ruler-f': [
    {
      line: 'kuge',
      face: [0, 0, 0, 0, 0],
      hair: 4,
      skin: 0,
      robe: [DYE.madder, 'brocade'],
      wears: 'diadem',
      over: 'court-layers',
    },
    {
      line: 'miya',
      face: [3, 1, 1, 0, 1],
      hair: 4,
      skin: 0,
      robe: [DYE.plum, 'brocade'],
      wears: 'diadem',
      over: 'spring-layers',
    },
    { line: 'buke', face: [2, 0, 0, 1, 0], hair: 1, robe: [DYE.navy, 'crest'], over: 'autumn-layers' },
    { line: 'kuge', face: [1, 1, 1, 1, 1], hair: 4, skin: 0, robe: [DYE.ochre, 'brocade'], over: 'court-layers' },
    {
      line: 'buke',
      face: [0, 1, 1, 0, 1],
      hair: 2,
      robe: [DYE.charcoal, 'crest'],
      wears: 'white-band',
      over: 'red-armour',
    },
    { line: 'tojin', face: [3, 0, 1, 1, 0], hair: 6, robe: [DYE.pine, 'brocade'], wears: 'diadem' },
  ],
  'court-m': [
    { line: 'kuge', face: [0, 1, 1, 0, 1], hair: 5, skin: 0, robe: [DYE.celadon, 'brocade'], wears: 'eboshi-purple' },
    { line: 'kuge', face: [2, 0, 0, 1, 0], hair: 5, beard: 2, skin: 0, robe: [DYE.slate, 'brocade'], wears: 'eboshi' },
    { line: 'miya', face: [3, 0, 0, 0, 0], hair: 4, skin: 0, robe: [DYE.rose, 'brocade'], over: 'spring-layers' },
    { line: 'chonin', face: [1, 0, 0, 0, 0], hair: 3, robe: [DYE.ochre, 'stripes'] },
    {
      line: 'kuge',
      face: [0, 0, 1, 1, 1],
      hair: 5,
      skin: 0,
      robe: [DYE.plum, 'plain'],
      wears: 'eboshi',
      over: 'autumn-layers',
    },
    { line: 'tojin', face: [2, 1, 1, 2, 1], hair: 5, beard: 2, robe: [DYE.indigo, 'brocade'] },
  ],
  'court-f': [
    { line: 'kuge', face: [3, 0, 0, 0, 0], hair: 4, skin: 0, robe: [DYE.rose, 'brocade'], over: 'spring-layers' },
    { line: 'chonin', face: [3, 0, 0, 0, 0], hair: 3, skin: 0, robe: [DYE.vermilion, 'brocade'], wears: 'gold-pins' },
    { line: 'miya', face: [0, 1, 0, 1, 0], hair: 4, skin: 0, robe: [DYE.plum, 'plain'], over: 'court-layers' },
    { line: 'chonin', face: [2, 1, 1, 1, 1], hair: 3, robe: [DYE.indigo, 'dots'], wears: 'jade-pins' },
    { line: 'kuge', face: [1, 1, 1, 0, 1], hair: 1, skin: 0, robe: [DYE.ochre, 'brocade'], over: 'autumn-layers' },
    { line: 'tojin', face: [3, 1, 0, 0, 1], hair: 6, robe: [DYE.pine, 'dots'], wears: 'jade-pins' },
  ],
  'warrior-m': [
    { line: 'buke', face: [2, 0, 0, 0, 0], hair: 1, robe: [DYE.indigo, 'crest'] },
    { line: 'kenkaku', face: [0, 0, 0, 1, 0], hair: 2, beard: 2, robe: [DYE.charcoal, 'plain'] },
    {
      line: 'buke',
      face: [1, 1, 1, 2, 1],
      hair: 5,
      beard: 1,
      skin: 2,
      robe: [DYE.madder, 'plain'],
      wears: 'helmet-horns',
      over: 'red-armour',
    },
    {
      line: 'yamabito',
      face: [1, 0, 0, 0, 2],
      hair: 7,
      beard: 1,
      skin: 2,
      robe: [DYE.earth, 'plain'],
      wears: 'iron-band',
      over: 'green-armour',
    },
    { line: 'kenkaku', face: [3, 1, 1, 0, 1], hair: 2, robe: [DYE.slate, 'stripes'], wears: 'white-band' },
    {
      line: 'buke',
      face: [2, 1, 0, 1, 1],
      hair: 6,
      beard: 2,
      robe: [DYE.pine, 'plain'],
      wears: 'war-hat',
      over: 'blue-armour',
    },
  ],
  'warrior-f': [
    { line: 'buke', face: [0, 0, 1, 0, 0], hair: 2, robe: [DYE.madder, 'plain'], wears: 'white-band' },
    { line: 'kenkaku', face: [3, 0, 0, 0, 0], hair: 2, robe: [DYE.indigo, 'stripes'] },
    {
      line: 'buke',
      face: [2, 1, 0, 1, 1],
      hair: 6,
      robe: [DYE.pine, 'plain'],
      wears: 'iron-band',
      over: 'green-armour',
    },
    { line: 'emishi', face: [1, 0, 0, 0, 1], hair: 7, skin: 2, robe: [DYE.tea, 'crosses'], wears: 'red-band' },
    { line: 'tengusuji', face: [0, 1, 1, 0, 0], hair: 2, robe: [DYE.charcoal, 'plain'], wears: 'war-hat' },
    { line: 'buke', face: [2, 0, 1, 0, 0], hair: 1, robe: [DYE.plum, 'crest'], over: 'blue-armour' },
  ],
  'cleric-m': [
    { line: 'nomin', face: [2, 1, 1, 0, 0], hair: 'shaven', robe: [DYE.charcoal, 'plain'], over: 'gold-mantle' },
    {
      line: 'kuge',
      face: [0, 0, 0, 1, 1],
      hair: 'shaven',
      skin: 0,
      robe: [PAPER.warm, 'plain'],
      over: 'purple-mantle',
    },
    { line: 'yamabito', face: [1, 0, 0, 0, 1], hair: 7, beard: 1, skin: 2, robe: [DYE.tea, 'crosses'], over: 'beads' },
    { line: 'buke', face: [1, 0, 0, 2, 0], hair: 'shaven', beard: 1, robe: [DYE.slate, 'plain'], wears: 'white-hood' },
    {
      line: 'nomin',
      face: [0, 0, 0, 2, 1],
      hair: 'shaven',
      skin: 2,
      robe: [DYE.navy, 'plain'],
      wears: 'straw-hat',
      over: 'beads',
    },
    { line: 'chonin', face: [2, 1, 1, 1, 1], hair: 'shaven', robe: [DYE.madder, 'plain'], over: 'tea-mantle' },
  ],
  'cleric-f': [
    {
      line: 'kuge',
      face: [0, 0, 1, 0, 1],
      hair: 'shaven',
      skin: 0,
      robe: [DYE.charcoal, 'plain'],
      wears: 'white-hood',
    },
    {
      line: 'nomin',
      face: [2, 1, 0, 0, 0],
      hair: 'shaven',
      robe: [DYE.slate, 'plain'],
      wears: 'grey-hood',
      over: 'beads',
    },
    { line: 'miya', face: [3, 1, 1, 0, 0], hair: 4, skin: 0, robe: [PAPER.pale, 'plain'], wears: 'diadem' },
    {
      line: 'yamabito',
      face: [1, 0, 0, 1, 1],
      hair: 4,
      skin: 2,
      robe: [PAPER.aged, 'plain'],
      wears: 'white-band',
      over: 'beads',
    },
    { line: 'buke', face: [2, 0, 1, 1, 0], hair: 'shaven', robe: [DYE.plum, 'plain'], wears: 'tea-hood' },
    { line: 'chonin', face: [0, 1, 0, 2, 1], hair: 'shaven', robe: [DYE.navy, 'plain'], over: 'gold-mantle' },
  ],
  'artisan-m': [
    { line: 'chonin', face: [1, 0, 0, 0, 0], hair: 1, robe: [DYE.tea, 'stripes'] },
    {
      line: 'chonin',
      face: [2, 1, 1, 2, 1],
      hair: 1,
      skin: 2,
      beard: 1,
      robe: [DYE.indigo, 'coat'],
      wears: 'white-band',
    },
    { line: 'tojin', face: [0, 0, 0, 1, 0], hair: 3, beard: 2, robe: [DYE.slate, 'coat'] },
    { line: 'chonin', face: [1, 1, 0, 1, 1], hair: 3, beard: 2, robe: [DYE.moss, 'brocade'], wears: 'red-cap' },
    { line: 'buke', face: [2, 0, 1, 0, 1], hair: 7, skin: 2, robe: [DYE.earth, 'plain'], wears: 'blue-kerchief' },
    { line: 'chonin', face: [3, 0, 1, 0, 0], hair: 5, brown: true, robe: [DYE.plum, 'crosses'], wears: 'tea-cap' },
  ],
  'artisan-f': [
    { line: 'chonin', face: [2, 0, 0, 0, 0], hair: 3, robe: [DYE.ochre, 'stripes'] },
    { line: 'chonin', face: [1, 1, 1, 2, 1], hair: 1, robe: [DYE.indigo, 'crosses'], wears: 'blue-kerchief' },
    { line: 'tojin', face: [0, 0, 0, 1, 0], hair: 6, robe: [DYE.celadon, 'coat'] },
    { line: 'chonin', face: [3, 0, 1, 0, 1], hair: 3, robe: [DYE.madder, 'dots'], wears: 'jade-pins' },
    { line: 'nomin', face: [2, 1, 0, 2, 0], hair: 7, skin: 2, robe: [DYE.slate, 'stripes'], wears: 'white-band' },
    { line: 'chonin', face: [0, 1, 0, 0, 1], hair: 1, brown: true, robe: [DYE.plum, 'coat'] },
  ],
  'commoner-m': [
    { line: 'nomin', face: [2, 0, 0, 2, 0], hair: 7, skin: 2, robe: [DYE.indigo, 'crosses'] },
    {
      line: 'nomin',
      face: [1, 1, 1, 0, 1],
      hair: 7,
      beard: 1,
      skin: 2,
      robe: [DYE.earth, 'plain'],
      wears: 'straw-hat',
    },
    {
      line: 'yamabito',
      face: [0, 0, 1, 0, 1],
      hair: 2,
      beard: 1,
      brown: true,
      robe: [DYE.moss, 'plain'],
      over: 'straw-cape',
    },
    { line: 'nomin', face: [2, 1, 0, 0, 0], hair: 1, skin: 2, robe: [DYE.tea, 'stripes'], wears: 'blue-band' },
    { line: 'nomin', face: [0, 0, 0, 1, 1], hair: 6, robe: [DYE.slate, 'crosses'], wears: 'plain-kerchief' },
    {
      line: 'emishi',
      face: [1, 1, 1, 1, 0],
      hair: 4,
      beard: 1,
      brown: true,
      robe: [DYE.navy, 'crosses'],
      wears: 'straw-hat',
      over: 'straw-cape',
    },
  ],
  'commoner-f': [
    { line: 'nomin', face: [2, 0, 0, 0, 1], hair: 7, skin: 2, robe: [DYE.indigo, 'crosses'], wears: 'plain-kerchief' },
    { line: 'nomin', face: [1, 1, 1, 2, 0], hair: 1, robe: [DYE.madder, 'stripes'], wears: 'straw-hat' },
    { line: 'nomin', face: [0, 1, 0, 0, 1], hair: 6, robe: [DYE.celadon, 'crosses'] },
    {
      line: 'yamabito',
      face: [2, 1, 1, 1, 0],
      hair: 7,
      skin: 2,
      brown: true,
      robe: [DYE.tea, 'plain'],
      over: 'straw-cape',
    },
    { line: 'chonin', face: [3, 0, 0, 0, 0], hair: 1, robe: [DYE.ochre, 'dots'], wears: 'red-kerchief' },
    { line: 'nomin', face: [1, 0, 0, 2, 1], hair: 7, skin: 2, robe: [DYE.slate, 'stripes'], wears: 'red-band' },
  ],
};

const BANDS: readonly FaceBand[] = ['youth', 'middle', 'elder'];
/**
 * One fixed age in years stands for each band in the recipe.
 */
const AGES = { youth: 22, middle: 46, elder: 71 } as const;

/**
 * Twelve keys times three bands give 36 folders, such as 'ruler-m-youth'. Each person keeps the
 * same `n` in all three bands, since it comes from the place in the list, and so stays the same
 * person while ageing.
 */
export const ROLE_FOLDERS = Object.entries(PEOPLE).flatMap(([key, people]) =>
  BANDS.map((band) => ({
    folder: `${key}-${band}`,
    band,
    people: people.map((person, n) => ({ ...person, gender: key.slice(-1) as FaceGender, n })),
  })),
);

/**
 * Derived from the folders, so it carries the gender and the place `n` that the table itself does
 * not hold.
 */
type Person = (typeof ROLE_FOLDERS)[number]['people'][number];

/**
 * Turns the numbers of a person into parts laid on the given base. The base's gender and shape
 * narrow the parts first, then the person's line does.
 */
function layersOf(person: Person, base: HeritageBaseFace): PortraitRecipe['layers'] {
  const [, eyes, brows, nose, mouth] = person.face;
  const part = (slot: PartSlot, choice: number) => {
    const parts = partsForSlot(slot, base.gender, base.shape);
    const own = plainPartsOfLine(parts, person.line);
    // The shared line steps in only when the person's own line has nothing at all for this slot. A
    // line that has some hair but not the wanted variant does not fall back.
    const pool = own.length > 0 ? own : plainPartsOfLine(parts, SHARED_LINE);
    // Hair must match its variant exactly, so a number that the pool lacks finds nothing, and the
    // `!` below does not catch that. Other slots wrap round: choice 2 among two mouths takes the
    // first one.
    const worn = slot === 'hair' ? pool.find(({ variant }) => variant === choice) : pool[choice % pool.length];
    return layPart(worn!, base);
  };
  // Left and right eye share one choice number, as do the brows below, to keep the pair matched.
  const layers = [part('nose', nose), part('mouth', mouth), part('eyeL', eyes), part('eyeR', eyes)];
  layers.push(part('browL', brows), part('browR', brows));
  // Beard 1 becomes choice 0 and beard 2 choice 1, because the pool is counted from 0. In youth
  // the beard is left out even when the table gives one.
  if (person.beard && base.band !== 'youth') layers.push(part('beard', person.beard - 1));
  if (person.hair !== 'shaven') layers.push(part('hair', person.hair));
  return layers;
}

/**
 * Builds the full recipe that the composer expects; the table decides face, skin and hair, and the
 * remaining fields are the same for everybody.
 */
function recipeOf(person: Person, band: FaceBand): PortraitRecipe {
  const shape = FACE_SHAPE_NAMES[person.face[0]]!;
  // Only comely faces are numbered. The second woman warrior has build 3 and `n` 1, so her
  // youthful base is 'f-youth-comely-2', while build 0, 1 or 2 gives a name without a number.
  const variant = shape === 'comely' ? `-${person.n + 1}` : '';
  const base = baseNamed(`${person.gender}-${band}-${shape}${variant}`);
  // The skin uses `??` and not `||`, since the table often asks for skin 0, which `||` would turn
  // into 1.
  return {
    base: base.key,
    baseFile: base.file,
    layers: layersOf(person, base),
    skin: person.skin ?? 1,
    hairColor: person.brown ? 1 : 0,
    band,
    ageYears: AGES[band],
    oddEyes: false,
    effects: {},
    dye: [0, 0, 0],
    collarRaw: true,
    key: '',
  };
}

/** Composes the face, then dresses it: hair that falls over the shoulders stays over the new robe. */
export function drawRole(person: Person, band: FaceBand): Canvas {
  const recipe = recipeOf(person, band);
  const man = person.gender === 'm';
  const head = headOf(baseNamed(recipe.base));
  // Gives half the breadth of the head at a row; both the dress and the shade of the hat are held
  // against it.
  const half = outline(head);
  const figure = composed(recipe);
  // The same recipe without hair and beard. Since nothing else differs, a pixel that changes
  // between the two pictures is one where hair or beard shows.
  const bald = composed({ ...recipe, layers: recipe.layers.filter(({ slot }) => slot !== 'hair' && slot !== 'beard') });

  const [dye, weave] = person.robe;
  // Body, shaded side and lit tone, in the order that drawRobe reads them.
  const robe: Robe = { cloth: [dye, shadow(dye, 0.32), light(dye, 0.22)], lining: LINING, weave };
  // The dress gets an empty plate of its own, so that its alpha tells afterwards where there is
  // cloth.
  const dress = pixelPlate(() => null);
  overlay(dress, (pen) => {
    drawRobe(pen, { head, man, robe });
    // Comes after the robe so that armour, mantle or beads lie on top of it.
    if (person.over) REGALIA[person.over]({ pen, head, man });
  });
  const cloth = pixels(dress);
  const whole = pixelPlate((x, y) => {
    // Four bytes for each pixel, row after row: the pixel at x 3 in row 2 starts at (2 * SIZE + 3)
    // * 4.
    const at = (y * SIZE + x) * 4;
    const own = figure.subarray(at, at + 4);
    // A pixel is kept from the dress if any channel differs from the bald picture or if its centre
    // lies within the outline of the head. Without the first test the robe would cut off long hair
    // at the shoulders; without the second it could run over chin and neck.
    const covered = own.some((c, i) => c !== bald[at + i]) || Math.abs(x + 0.5 - MIDDLE) < half(y + 0.5);
    // Cloth must be more than faintly opaque (alpha above 8) to replace the figure. Elsewhere the
    // composed picture stays, including whatever the base wears where the new dress does not
    // reach.
    return cloth[at + 3]! > 8 && !covered ? [...cloth.subarray(at, at + 4)] : [...own];
  });
  const { wears } = person;
  if (wears) {
    const hat = pixelPlate(() => null);
    overlay(hat, (pen) => HEADGEAR[wears]({ pen, head }));
    // The shade is kept to rows above 90 and one pixel inside the outline of the head, so that it
    // darkens the face and does not spill over its edge or onto the dress.
    const shade = castShade(hat, (x, y) => y < 90 && Math.abs(x + 0.5 - MIDDLE) < half(y + 0.5) - 1);
    // Shade first, hat second: the other way round the shade could darken the hat that casts it.
    for (const layer of [shade, hat]) whole.getContext('2d').drawImage(layer, 0, 0);
  }
  return withGround(pixels(whole), person.line);
}
