/** The letters that are written on canvases: words are told or counted by the Latin faces, single characters are carved. */
export const taleFont = (size: number, weight = 500) => `${weight} ${size}px Alegreya, 'Yuji Syuku', serif`;
export const textFont = (size: number, weight = 500) => `${weight} ${size}px 'Alegreya Sans', 'Yuji Syuku', sans-serif`;
export const sealFont = (size: number) => `${size}px 'Yuji Syuku', 'Noto Serif JP', serif`;

/** The colour of unprinted paper, in which words stand on dark ground. */
export const washi = (alpha: number) => `rgba(232,224,208,${alpha})`;
