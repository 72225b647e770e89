/** What a person of thirteen or more looks like, told in parts: the same person always gives the same recipe. */
import {
  FACE_REGISTRY,
  FACE_SHAPE_NAMES,
  type FaceBand,
  type FaceGender,
  type HeritageBaseFace,
  type HeritageFacePart,
  PART_SLOT_ORDER,
  type PartSlot,
  SHARED_LINE,
  SLOT_GENE,
} from '../../../data/looks/face-registry';
import { GREY_HAIR, SHIRAKO_IRIS, WEAK_EYED_IRIS, WHITE_HAIR } from '../../../data/looks/portrait-colours';
import { LINE_HAIR_VARIANTS } from '../../../data/people/blood-lines';
import type { SignatureMark } from '../../../data/people/techniques';
import { isFeatureOn } from '../../base/flags';
import { clampBetween, hashMixed32 } from '../../base/rng';
import { readSetting } from '../../base/settings-store';
import { dominantBloodLine } from '../../family/blood-mix';
import { bloodOf, primaryLine } from '../../people/blood';
import { genesOf, ladderFixedGenes } from '../../people/genes';
import { signatureMarks } from '../../people/techniques';
import { faceGenePriority, getTrait } from '../../people/traits';
import type { BloodLineId, FaceGenes, GeneSlot, Person } from '../../records/people';
import { ageBand } from '../role-portraits';
import { layPart, partsForSlot, plainPartsOfLine } from './layers';
import type { ChildPortraitTint, PortraitEffects, PortraitRecipe } from './record';

/** Younger people have painted portraits. */
const FIRST_COMPOSED_AGE = 13;
/**
 * Compared with the unrounded age, like the age for composed portraits.
 */
const FIRST_BEARD_AGE = 18;

/**
 * Asks only for the fields that the recipe depends on, so a sitter can be put together without a
 * whole Person.
 */
export interface Sitter extends Pick<Person, 'id' | 'gender' | 'ageYears' | 'traitIds' | 'blood'> {
  /** Of those who have left the world. */
  isShaven?: boolean;
}

const ODD_EYES_TRAIT = 'kinme-ginme';
const GREY_EARLY_TRAIT = 'grey-early';
const SLIGHT_PINCH = 0.91;
const HULKING_PINCH = 1.07;
const TOWERING_STRETCH = 1.06;

/** Two of the four beard genes grow none. */
const BEARD_GENE_STYLE = [null, 0, null, 1] as const;

/**
 * A missing gene is left free. Zero is a valid pin, so test against undefined and not for truth.
 */
type GenePins = Partial<FaceGenes>;

/** The parts of the face that traits force; of two traits that force one part the weightier wins. */
function traitFaceGenePins(traitIds: readonly string[]): GenePins {
  // Equal weights are settled by id, so the order in which a person's traits are stored cannot
  // change the face.
  const byWeight = [...traitIds].sort((a, b) => faceGenePriority(b) - faceGenePriority(a) || (a < b ? -1 : 1));
  // Reversed so that the weightiest trait is assigned last and overwrites the others. Traits
  // without a faceGene add nothing, and the fresh object keeps the trait data from being written
  // to.
  return Object.assign({}, ...byWeight.reverse().map((id) => getTrait(id)?.faceGene));
}

/** All that decides which part is taken. */
interface Descent {
  genes: FaceGenes;
  pins: GenePins;
  /**
   * The primary line, whose own parts come into play only for genes found in reached.
   */
  line: BloodLineId;
  /** What the line has already fixed in the face. */
  reached: Partial<FaceGenes>;
  /**
   * At most one mark for each gene slot; signatureMarksBySlot settles which.
   */
  marks: ReadonlyMap<GeneSlot, SignatureMark>;
}

/**
 * Variants count from 1 and genes from 0, so gene 2 finds variant 3.
 */
const ofVariant = (pool: readonly HeritageFacePart[], gene: number) => pool.find((part) => part.variant === gene + 1);

/**
 * Narrows the pool only if at least two liked styles remain, or the whole pool when it is smaller
 * than that; otherwise one liked style among five would give the entire line the same hair.
 */
function likedHair(pool: HeritageFacePart[], line: BloodLineId): HeritageFacePart[] {
  const liked = pool.filter((part) => LINE_HAIR_VARIANTS[line].includes(part.variant! - 1));
  return liked.length >= Math.min(2, pool.length) ? liked : pool;
}

/**
 * Tries a trait's pin first, then a signature mark, then the gene. Undefined when there is nothing
 * to choose from, and the slot then gets no layer.
 */
function choosePart(
  slot: PartSlot,
  candidates: readonly HeritageFacePart[],
  { genes, pins, line, reached, marks }: Descent,
): HeritageFacePart | undefined {
  const gene = SLOT_GENE[slot];
  const shared = plainPartsOfLine(candidates, SHARED_LINE);
  // The line's own parts are used only once the line has fixed this gene, and even then the shared
  // ones step in if it has none for the slot.
  const own = reached[gene] === undefined ? shared : plainPartsOfLine(candidates, line);
  let pool = own.length > 0 ? own : shared;

  const pin = pins[gene];
  // A variant missing from the line's parts is sought among the shared ones. If it is in neither,
  // the choice falls through to the mark and the gene.
  const pinned = pin === undefined ? undefined : (ofVariant(pool, pin) ?? ofVariant(shared, pin));
  if (pinned) return pinned;
  // Hair drawn for the line itself needs no narrowing, so this applies to shared hair alone.
  if (slot === 'hair' && own.length === 0) pool = likedHair(pool, line);

  const mark = marks.get(gene);
  // A mark either names a signature part, which has to be sought among all candidates because the
  // pools leave those out, or gives a gene value to look up in the pool.
  const marked =
    mark && ('part' in mark ? candidates.find((part) => part.signature === mark.part) : ofVariant(pool, mark.value));
  const place = slot === 'beard' ? BEARD_GENE_STYLE[genes.beard % 4] : genes[gene];
  // The remainder keeps large genes in range: 5 in a pool of four takes index 1. A beard gene of 7
  // becomes 3 and so style 1. A null style counts as 0, which matters when a pin grew the beard
  // but matched no variant. With an empty pool the index is NaN and the result undefined.
  return marked ?? pool[(place ?? 0) % pool.length];
}

/**
 * A pinned beard grows whatever the gene says, but neither sex nor age can be overridden by it.
 */
const growsBeard = ({ gender, ageYears }: Sitter, { genes, pins }: Descent) =>
  gender === 'male' &&
  ageYears >= FIRST_BEARD_AGE &&
  (pins.beard !== undefined || BEARD_GENE_STYLE[genes.beard % 4] !== null);

/**
 * Sorting by variant makes the pick independent of registry order: faceVariant 4 among six faces
 * takes the fifth. With no fitting base the result is undefined, and the whole recipe becomes
 * null.
 */
function chooseBase(gender: FaceGender, band: FaceBand, { genes, pins }: Descent): HeritageBaseFace | undefined {
  const shape = FACE_SHAPE_NAMES[pins.shape ?? genes.shape];
  const fitting = FACE_REGISTRY.bases
    .filter((base) => base.gender === gender && base.band === band && base.shape === shape)
    .sort((a, b) => a.variant - b.variant);
  return fitting[(genes.faceVariant || 0) % fitting.length];
}

/**
 * Undefined both for a missing mark and for one that names a part instead of a value.
 */
const markedGene = (mark: SignatureMark | undefined) => (mark && 'value' in mark ? mark.value : undefined);

function signatureMarksBySlot(sitter: Sitter): ReadonlyMap<GeneSlot, SignatureMark> {
  const marks = signatureMarks(bloodOf(sitter), genesOf(sitter));
  // A Map keeps the last entry for a key, so reversing lets the first mark listed for a slot win.
  return new Map(marks.reverse().map((mark) => [mark.slot, mark]));
}

/**
 * The same precedence as for parts: trait, then mark, then gene.
 */
function skinOf(sitter: Sitter): number {
  const marked = markedGene(signatureMarksBySlot(sitter).get('skin'));
  return traitFaceGenePins(sitter.traitIds).skin ?? marked ?? genesOf(sitter).skin;
}

/** Grey is no colour to be born with: it comes with the years, in a streak or strewn in. */
function hairColorOf(sitter: Sitter): number {
  // The early-grey trait is left out here because effectsOf shows it as strewn grey over the
  // person's own colour.
  const pin = traitFaceGenePins(sitter.traitIds.filter((id) => id !== GREY_EARLY_TRAIT)).hairColor;
  const marked = markedGene(signatureMarksBySlot(sitter).get('hairColor'));
  const born = genesOf(sitter).hairColor;
  // A grey mark gives way to the colour of birth, since effectsOf turns it into a streak; any
  // other marked colour is used as it is.
  const colour = pin ?? (marked === GREY_HAIR ? born : marked) ?? born;
  // Catches a grey that came from some other trait's pin.
  return colour === GREY_HAIR ? born : colour;
}

/**
 * Needs the colour already settled by hairColorOf, because white hair takes neither streak nor
 * strewn grey.
 */
function effectsOf(sitter: Sitter, hairColor: number): PortraitEffects {
  const has = (trait: string) => sitter.traitIds.includes(trait);
  const canGrey = hairColor !== WHITE_HAIR;
  const effects: PortraitEffects = {};
  // Reads the very mark that hairColorOf set aside, so the two must agree on what counts as grey.
  if (canGrey && markedGene(signatureMarksBySlot(sitter).get('hairColor')) === GREY_HAIR) effects.greyStreak = true;
  if (canGrey && has(GREY_EARLY_TRAIT)) effects.saltPepper = true;
  // Only one iris colour can apply, and shirako goes before weak-eyed.
  if (has('shirako')) effects.irises = SHIRAKO_IRIS;
  else if (has('weak-eyed')) effects.irises = WEAK_EYED_IRIS;
  // Stores a number and not a flag, so that the same face keeps the same scars.
  if (has('plague-marked')) effects.pocks = ownChance(genesOf(sitter), 'pocks');
  if (has('slight')) effects.pinchX = SLIGHT_PINCH;
  else if (has('hulking')) effects.pinchX = HULKING_PINCH;
  if (has('towering')) effects.stretchY = TOWERING_STRETCH;
  return effects;
}

/** A number that stays with a face for life, for what nobody inherits. */
const ownChance = ({ eyes, brows, nose, mouth, hair, beard }: FaceGenes, what: string) =>
  hashMixed32([what, eyes, brows, nose, mouth, hair, beard].join());

/** Stored by the player's browser, and read for every face. */
function portraitSettings(line: string): Pick<PortraitRecipe, 'ground' | 'cloth' | 'collarRaw'> {
  // Ground is on unless switched off with '0', cloth is off unless switched on with '1', and
  // collarRaw is set only by '0'. The results become part of the recipe's key, so changing a
  // setting changes the key too.
  const settings: Pick<PortraitRecipe, 'ground' | 'cloth' | 'collarRaw'> = {};
  if (readSetting('talvo.heritageground') !== '0') settings.ground = line;
  if (readSetting('talvo.heritagecloth') === '1') settings.cloth = line;
  if (readSetting('talvo.heritagecollar') === '0') settings.collarRaw = true;
  return settings;
}

/** Between these ages hair greys; outside of them the year changes nothing. */
const [GREYS_FROM, GREYS_TO] = [35, 75];

/** Null for children, and where portraits are not composed. */
export function buildPortraitRecipe(sitter: Sitter): PortraitRecipe | null {
  // Tests the exact age, while the recipe stores it rounded down.
  if (!isFeatureOn('talvo.heritage') || sitter.ageYears < FIRST_COMPOSED_AGE) return null;
  const band = ageBand(sitter.ageYears) as FaceBand;
  const gender: FaceGender = sitter.gender === 'female' ? 'f' : 'm';
  const blood = bloodOf(sitter);
  const descent: Descent = {
    genes: genesOf(sitter),
    pins: traitFaceGenePins(sitter.traitIds),
    line: primaryLine(blood),
    reached: ladderFixedGenes(blood),
    marks: signatureMarksBySlot(sitter),
  };
  const base = chooseBase(gender, band, descent);
  if (!base) return null;

  // Layers keep the order of PART_SLOT_ORDER, and each slot adds one layer or none.
  const layers = PART_SLOT_ORDER.flatMap((slot) => {
    if (slot === 'beard' && !growsBeard(sitter, descent)) return [];
    if (sitter.isShaven && (slot === 'hair' || slot === 'beard')) return [];
    // Filters by the shape of the chosen base, so a shape pinned by a trait also decides which
    // parts fit.
    const part = choosePart(slot, partsForSlot(slot, gender, base.shape), descent);
    return part ? [layPart(part, base)] : [];
  });
  // With a mouth layer the base without a painted mouth is preferred, if it has one; otherwise the
  // ordinary file serves.
  const hasMouth = layers.some(({ slot }) => slot === 'mouth');
  const hairColor = hairColorOf(sitter);
  const recipe = {
    base: base.key,
    baseFile: (hasMouth && base.noMouthFile) || base.file,
    layers,
    skin: skinOf(sitter),
    hairColor,
    band,
    ageYears: Math.floor(sitter.ageYears),
    oddEyes: sitter.traitIds.includes(ODD_EYES_TRAIT),
    effects: effectsOf(sitter, hairColor),
    ...portraitSettings(dominantBloodLine(blood)),
  };
  // The key covers every field of the recipe, so a new field changes it without further work. Only
  // the age is held to 35..75 there: 80 counts as 75, while ageYears itself stays 80.
  return {
    ...recipe,
    key: JSON.stringify({ ...recipe, ageYears: clampBetween(recipe.ageYears, GREYS_FROM, GREYS_TO) }),
  };
}

/** Null for whoever is no child any more. */
export function childPortraitTint(sitter: Sitter): ChildPortraitTint | null {
  // The exact counterpart of the age test in buildPortraitRecipe, so no sitter gets both a tint
  // and a recipe.
  if (!isFeatureOn('talvo.heritage') || sitter.ageYears >= FIRST_COMPOSED_AGE) return null;
  const [skin, hairColor] = [skinOf(sitter), hairColorOf(sitter)];
  // Skin 3 with hair 1 gives "3|1"; the bar keeps the two numbers apart.
  return { skin, hairColor, key: `${skin}|${hairColor}` };
}
