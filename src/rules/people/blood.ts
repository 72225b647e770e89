/** Blood: which line runs strongest in a person, how pure, and what that lets the attributes reach. */
import {
  type AttributeRange,
  BLOOD_LINE_IDS,
  BLOOD_LINES,
  COMMON_LINE_IDS,
  COMMON_STOCK,
  COMMON_STOCK_RANGE,
  GRADES,
  MOUNTAIN_BLOOD,
  ROLE_BLOODS,
} from '../../data/people/blood-lines';
import { clampBetween, hashString32, round } from '../base/rng';
import type { AttributeKey, Blood, BloodLineId, NpcRole, Person } from '../records/people';

/** A swordsman of no recorded family. */
function defaultBlood(): Blood {
  return { lines: { kenkaku: 40 }, genes: null };
}

export function bloodOf(person: Pick<Person, 'blood'>): Blood {
  return person.blood ?? defaultBlood();
}

export function copyBlood({ lines, genes }: Blood): Blood {
  return { lines: { ...lines }, genes: genes && { ...genes } };
}

export function primaryLine(blood: Blood): BloodLineId {
  let best = BLOOD_LINE_IDS[0]!;
  for (const id of BLOOD_LINE_IDS) if ((blood.lines[id] ?? 0) > (blood.lines[best] ?? 0)) best = id;
  return best;
}

export function primaryPurity(blood: Blood): number {
  return blood.lines[primaryLine(blood)] ?? 0;
}

/** 0..100 */
export function nobilityOf(blood: Blood): number {
  return BLOOD_LINE_IDS.reduce((sum, id) => sum + (blood.lines[id] ?? 0) * BLOOD_LINES[id].nobility, 0) / 100;
}

/** From here on people are spoken of in courtly words. */
const NOBLE_FROM = 60;

export function isNobleBlood(blood: Blood): boolean {
  return nobilityOf(blood) >= NOBLE_FROM;
}

export function commonStockShare(blood: Blood): number {
  const named = BLOOD_LINE_IDS.reduce((sum, id) => sum + (blood.lines[id] ?? 0), 0);
  return clampBetween(100 - named, 0, 100);
}

export interface BloodShare {
  id: BloodLineId | typeof COMMON_STOCK.id;
  name: string;
  kanji: string;
  share: number;
  shomin: boolean;
}

/** The largest share first; common stock after lines of equal share. */
export function bloodComposition(blood: Blood): BloodShare[] {
  const rows: BloodShare[] = BLOOD_LINE_IDS.map((id) => {
    const { name, kanji } = BLOOD_LINES[id];
    return { id, name, kanji, share: blood.lines[id] ?? 0, shomin: false };
  });
  const { id, name, kanji } = COMMON_STOCK;
  rows.push({ id, name, kanji, share: commonStockShare(blood), shomin: true });
  return rows.filter((row) => row.share > 0).sort((a, b) => b.share - a.share);
}

export function isCommonLine(lineId: BloodLineId): boolean {
  return COMMON_LINE_IDS.includes(lineId);
}

/** What an attribute can reach: the wide range of common stock, drawn towards the line's own as the blood runs purer. */
export function attributeEnvelope(lineId: BloodLineId, attribute: AttributeKey, purity: number): AttributeRange {
  const p = clampBetween(purity, 0, 100) / 100;
  const pure = BLOOD_LINES[lineId].env[attribute];
  const { min, max } = COMMON_STOCK_RANGE;
  return { min: round(min + (pure.min - min) * p), max: round(max + (pure.max - max) * p) };
}

export function letterGrade(value: number): string {
  return GRADES.find(([, least]) => value >= least)?.[0] ?? 'F';
}

/** The blood of a resident about whom nothing is recorded: by trade, and for humble folk now and then the mountains. */
export function npcBlood(role: NpcRole, npcId: string): Blood {
  const humble = (MOUNTAIN_BLOOD.roles as readonly NpcRole[]).includes(role);
  const fromMountains = humble && hashString32(`blood:${npcId}`) % MOUNTAIN_BLOOD.oneIn === 0;
  const { line, purity } = fromMountains ? MOUNTAIN_BLOOD : ROLE_BLOODS[role];
  return { lines: { [line]: purity }, genes: null };
}
