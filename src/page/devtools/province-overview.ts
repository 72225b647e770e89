/** Shows the whole province as a paper map in place of the walkable one, with the player's place marked. */
import type { RunWorldMapScene } from '../shell/contract';
import { drawProvinceMap } from './province-map';

const MARK = '#a3271c';

export const runProvinceOverview: RunWorldMapScene = (canvas, state, options) => {
  const ink = canvas.getContext('2d')!;
  const map = document.createElement('canvas');
  const { overworld, factions } = state;
  const ratio = overworld.tilesY / overworld.tilesX;
  let frame = 0;
  let last = performance.now();

  const draw = (now: number) => {
    // The next frame is asked for before anything else, so `frame` holds the pending request even
    // while onFrame runs, and a stop called from there still cancels it.
    frame = requestAnimationFrame(draw);
    const sharpness = devicePixelRatio;
    const width = Math.round(canvas.clientWidth * sharpness);
    const height = Math.round(canvas.clientHeight * sharpness);
    // The map is costly to draw and is redone only when the size changes; setting a canvas width
    // or height also wipes it. Other frames just copy the finished picture.
    if (canvas.width !== width || canvas.height !== height) {
      canvas.width = width;
      canvas.height = height;
      // Fits the map into the canvas without distortion. With a ratio of 0.5, a canvas of 1200 by
      // 400 gives min(1200, 800) = 800 wide and 400 high.
      map.width = Math.min(width, Math.floor(height / ratio));
      map.height = Math.round(map.width * ratio);
      drawProvinceMap(map.getContext('2d')!, overworld, factions, map.width);
    }
    // Halved to whole pixels, so the copy is not blurred by a half-pixel offset.
    const left = (width - map.width) >> 1;
    const top = (height - map.height) >> 1;
    ink.clearRect(0, 0, width, height);
    ink.drawImage(map, left, top);
    // From world pixels, 32 to a tile, to map pixels: a map 800 wide over 100 tiles gives 0.25, so
    // x = 1000 lands 250 from the left edge of the map.
    const scale = map.width / (overworld.tilesX * 32);
    ink.strokeStyle = MARK;
    ink.lineWidth = 3 * sharpness;
    ink.beginPath();
    ink.arc(left + state.worldPos.x * scale, top + state.worldPos.y * scale, 12 * sharpness, 0, 2 * Math.PI);
    ink.stroke();
    // Seconds since the last frame, held between 0.001 and 0.05. After two seconds in a hidden tab
    // the game is told 0.05 and does not leap ahead.
    options.onFrame(Math.min(0.05, Math.max(0.001, (now - last) / 1000)));
    last = now;
  };
  frame = requestAnimationFrame(draw);
  return {
    stop: () => cancelAnimationFrame(frame),
    travelTo: () => {},
    travelToSite: () => {},
    consumeActor: () => {},
  };
};
