/** The road of a caravan escort as it is drawn: places, pictures and colours on the stage of 960 by 640. */
export type CaravanGroundId = 'road' | 'forest' | 'ford' | 'pass' | 'waystation';
export type CaravanSide = 'van' | 'flank' | 'rear';
type Place = readonly [x: number, y: number];

export const CARAVAN_POSTS: Readonly<Record<CaravanSide, Place>> = {
  van: [826, 566],
  flank: [508, 606],
  rear: [130, 566],
};

/** Where the band that follows shows itself. */
export const CARAVAN_SHADOW_SPOTS: Readonly<Partial<Record<CaravanGroundId, Place>>> = {
  road: [800, 448],
  forest: [168, 462],
  ford: [148, 452],
  pass: [806, 440],
};

export const CARAVAN_GROUND_BACKDROPS: Readonly<Record<CaravanGroundId, string>> = {
  road: 'duel-bg/road.png',
  forest: 'duel-bg/forest.png',
  ford: 'duel-bg/riverbank.png',
  pass: 'duel-bg/pass.png',
  waystation: 'scene-bg/caravan-waystation.png',
};
export const CARAVAN_NIGHT_CAMP = 'scene-bg/caravan-nightcamp.png';

/** Sky from top to bottom, then the ground, where the picture has not come. */
export const CARAVAN_GROUND_SKY: Readonly<Record<CaravanGroundId, readonly [string, string, string]>> = {
  road: ['#4a5a6a', '#c9a97a', '#6a5a3c'],
  forest: ['#2c3a30', '#5a6a4a', '#3c4a30'],
  ford: ['#41586a', '#8aa0a0', '#4a5a44'],
  pass: ['#3a3f52', '#8a7a6a', '#5a5048'],
  waystation: ['#3a3548', '#c98a5a', '#5a4a38'],
};

export const CARAVAN_GROUND_GLYPHS: Readonly<Record<CaravanGroundId, string>> = {
  road: '道',
  forest: '林',
  ford: '渡',
  pass: '峠',
  waystation: '宿',
};

export const CARAVAN_PALETTE = {
  ink: '#14110f',
  washi: '#e8e0d0',
  washiDim: 'rgba(232,224,208,0.75)',
  vermillion: '#c1362f',
  vermillionBright: '#e04a3a',
  gold: '#c9a227',
  warm: '#e0a94a',
  cool: '#7a8db0',
  green: '#7a9a5a',
} as const;
