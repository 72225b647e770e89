/*
 * Joins the picture lists of eleven sibling modules into one flat array. A call runs the eleven
 * builders afresh and keeps their results in the order written below, without sorting or dropping
 * repeats, so a new module needs both its import and its spread line.
 */
import type { Picture } from '../kit/picture';
import { armsPictures } from './arms';
import { beddingPictures } from './bedding';
import { firePictures } from './fires';
import { floorPictures } from './floors';
import { hangingPictures } from './hangings';
import { horsePictures } from './horse';
import { labourPictures } from './labour';
import { sacredPictures } from './sacred';
import { storagePictures } from './storage';
import { tablePictures } from './tables';
import { wallPictures } from './walls';

export function pictures(): Picture[] {
  return [
    ...floorPictures(),
    ...wallPictures(),
    ...tablePictures(),
    ...sacredPictures(),
    ...hangingPictures(),
    ...horsePictures(),
    ...labourPictures(),
    ...firePictures(),
    ...armsPictures(),
    ...beddingPictures(),
    ...storagePictures(),
  ];
}
