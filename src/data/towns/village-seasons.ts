/** How the ground of a settlement and what lies on it change through the year. */
import type { Rgb, Season } from '../world/world-palette';
import { VILLAGE_PALETTE as INK } from './village-palette';

interface VillageSeason {
  /** Four shades of open ground, for when no tile has arrived. */
  ground: readonly string[];
  tuft: string;
  tuftLit: string;
  /** Laid over the grass, and how strongly. */
  grass: readonly [colour: string, strength: number];
  /** Blades at the edges of streets, hardly darker or lighter than the grass. */
  verge: readonly [string, string];
  /** Wide soft patches of warm and of cool light. */
  warm: Rgb;
  cool: Rgb;
  /** Dark, mid and lit: petals, leaves or bare twigs, on the trees and under them. */
  litter: readonly [string, string, string];
}

export const VILLAGE_SEASONS: Readonly<Record<Season, VillageSeason>> = {
  Spring: {
    ground: ['#1d2b1f', '#213321', '#1a2620', '#243621'],
    tuft: INK.leaf,
    tuftLit: INK.leafLit,
    grass: ['#5f7d40', 0.3],
    verge: ['#4c6833', '#688744'],
    warm: [150, 170, 80],
    cool: [60, 95, 80],
    litter: ['#b5678a', '#e59ab8', '#f7d0e2'],
  },
  Summer: {
    ground: ['#1c2a1e', '#20301f', '#192520', '#22331f'],
    tuft: INK.leaf,
    tuftLit: INK.leafLit,
    grass: ['#536039', 0.3],
    verge: ['#43592e', '#5f7a3c'],
    warm: [120, 140, 60],
    cool: [45, 75, 60],
    litter: ['#213a25', INK.leaf, INK.leafLit],
  },
  Autumn: {
    ground: ['#2b2a1c', '#312d1b', '#262417', '#2e2b1a'],
    tuft: '#7a6a2e',
    tuftLit: '#9a8638',
    grass: ['#8c7638', 0.46],
    verge: ['#675a2c', '#93803f'],
    warm: [160, 120, 55],
    cool: [95, 85, 60],
    litter: ['#6e3f1a', '#b5732a', '#e0a63e'],
  },
  Winter: {
    ground: ['#2a2f31', '#333a3d', '#272d2f', '#30363a'],
    tuft: '#5a6468',
    tuftLit: '#c9d3da',
    grass: ['#ffffff', 0],
    verge: ['#aab4bb', '#dfe6ea'],
    warm: [214, 220, 226],
    cool: [150, 166, 182],
    litter: ['#3f3733', '#5a4f47', '#c9d3da'],
  },
};
