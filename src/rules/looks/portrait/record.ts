/** A face told in parts, as it is handed from the rules of blood to the brush. Types only. */
import type { FaceBand, PartSlot } from '../../../data/looks/face-registry';
import type { Rgb } from '../../../data/looks/portrait-colours';

export interface PortraitLayer {
  slot: PartSlot;
  partId: string;
  file: string;
  dx: number;
  dy: number;
  /** Hair only: how it is stretched across and upwards. */
  fit?: readonly [sx: number, sy: number];
  /** Beards only: the head they were drawn on. */
  fitDonorFile?: string;
}

export interface PortraitEffects {
  greyStreak?: true;
  saltPepper?: true;
  irises?: Rgb;
  /** The scars of a plague, scattered by this number. */
  pocks?: number;
  /** Width and height of the whole figure against the usual. */
  pinchX?: number;
  stretchY?: number;
}

export interface PortraitRecipe {
  base: string;
  baseFile: string;
  layers: PortraitLayer[];
  skin: number;
  hairColor: number;
  band: FaceBand;
  ageYears: number;
  oddEyes: boolean;
  effects: PortraitEffects;
  /** The line whose colour lies behind the figure; without it the ground stays clear. */
  ground?: string;
  /** The line in whose colour the robe is dyed. */
  cloth?: string;
  /** The colour of a robe of office; other robes are of undyed cloth. */
  dye?: Rgb;
  /** The robe keeps the colours it was painted in. */
  collarRaw?: true;
  /** Changes exactly when the picture would. */
  key: string;
}

/** The colouring of somebody too young for a composed face. */
export interface ChildPortraitTint {
  skin: number;
  hairColor: number;
  key: string;
}
