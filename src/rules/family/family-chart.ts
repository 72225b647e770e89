/**
 * Where everybody stands in the drawing of a line: couples side by side, their children centred below.
 * The line of heads runs straight down, so that a narrow screen shows all of it. Counted in places: one person wide,
 * one generation high. Whoever married in stands beside the one of the line.
 */
import type { LineageRecord } from '../records/people';

export interface ChartPlace {
  record: LineageRecord;
  /** Left edge and generation. */
  x: number;
  y: number;
}

export interface ChartLine {
  childId: string;
  /** Between the parents, and after an earlier marriage beside the later spouse; or the middle of the only parent. */
  from: number;
  /** The generation above the child, and the middle of the child. */
  y: number;
  to: number;
}

interface FamilyChart {
  places: ChartPlace[];
  couples: { x: number; y: number; width: number }[];
  lines: ChartLine[];
  columns: number;
  generations: number;
}

interface Branch {
  couple: LineageRecord[];
  children: Branch[];
  /** Left edge, relative to the parents' branch. */
  shift: number;
  /** Outermost edges of each generation below, relative to this branch. */
  left: number[];
  right: number[];
}

/** Between people who are not brothers and sisters. */
const GAP = 0.25;

const parentsOf = (record: LineageRecord): string[] =>
  (record.parentIds ?? record.adoptiveParentIds ?? []).filter((id) => id !== '');

export function familyChart(store: Readonly<Record<string, LineageRecord>>, headIds: ReadonlySet<string>): FamilyChart {
  const shown = new Set<string>();
  const childrenOf = new Map<string, LineageRecord[]>();
  for (const record of Object.values(store)) {
    for (const id of parentsOf(record)) childrenOf.set(id, [...(childrenOf.get(id) ?? []), record]);
  }
  const born = (record: LineageRecord): number => record.bornDay ?? -Infinity;

  function branchOf(record: LineageRecord): Branch {
    shown.add(record.id);
    const spouses = record.spouseIds.flatMap((id) => store[id] ?? []).filter(({ id }) => !shown.has(id));
    for (const { id } of spouses) shown.add(id);
    const couple = [record, ...spouses];
    const children = [...new Set(couple.flatMap(({ id }) => childrenOf.get(id) ?? []))]
      .filter(({ id }) => !shown.has(id))
      .sort((a, b) => born(a) - born(b) || (a.id < b.id ? -1 : 1))
      .flatMap((child) => (shown.has(child.id) ? [] : [branchOf(child)]));
    return settle({ couple, children, shift: 0, left: [], right: [] });
  }

  /** Pushes the children's branches together until they touch, and sets the couple above their middle, or above the heir. */
  function settle(branch: Branch): Branch {
    const { couple, children } = branch;
    const outermost: number[] = [];
    for (const child of children) {
      const gaps = child.left.map((edge, y) => (outermost[y] ?? -Infinity) + GAP - edge);
      child.shift = Math.max(0, ...gaps);
      for (const [y, edge] of child.right.entries()) outermost[y] = edge + child.shift;
    }
    const [first, last] = [children[0], children.at(-1)];
    const heir = children.find((child) => headIds.has(child.couple[0]!.id));
    const middle = heir ? heir.shift + 0.5 : first && last ? (first.shift + last.shift + 1) / 2 : couple.length / 2;
    for (const child of children) child.shift -= middle - couple.length / 2;

    branch.left = [0];
    branch.right = [couple.length];
    for (const { left, right, shift } of children) {
      for (const [i, edge] of left.entries())
        branch.left[i + 1] = Math.min(branch.left[i + 1] ?? Infinity, edge + shift);
      for (const [i, edge] of right.entries())
        branch.right[i + 1] = Math.max(branch.right[i + 1] ?? -Infinity, edge + shift);
    }
    return branch;
  }

  const chart: FamilyChart = { places: [], couples: [], lines: [], columns: 0, generations: 0 };
  function place({ couple, children }: Branch, x: number, y: number): void {
    for (const [i, record] of couple.entries()) chart.places.push({ record, x: x + i, y });
    if (couple.length > 1) chart.couples.push({ x: x + 0.5, y, width: couple.length - 1 });
    chart.generations = Math.max(chart.generations, y + 1);
    for (const child of children) {
      const parents = parentsOf(child.couple[0]!);
      const at = couple.flatMap(({ id }, i) => (parents.includes(id) ? [x + i + 0.5] : []));
      const from = at.length > 1 ? at.at(-1)! - 0.5 : at[0]!;
      chart.lines.push({ childId: child.couple[0]!.id, from, y, to: x + child.shift + 0.5 });
      place(child, x + child.shift, y + 1);
    }
  }

  // Whoever has parents in the book, or married somebody who has, is reached from above.
  const hasParents = (record: LineageRecord): boolean => parentsOf(record).some((id) => store[id]);
  const isRoot = (record: LineageRecord): boolean =>
    !hasParents(record) && !record.spouseIds.some((id) => store[id] && hasParents(store[id]));
  let x = 0;
  const isHead = ({ id }: LineageRecord): number => Number(headIds.has(id));
  for (const record of Object.values(store)
    .filter(isRoot)
    .sort((a, b) => isHead(b) - isHead(a))) {
    if (shown.has(record.id)) continue;
    const branch = branchOf(record);
    place(branch, x - Math.min(...branch.left), 0);
    x += Math.max(...branch.right) - Math.min(...branch.left) + 1;
  }
  chart.columns = Math.max(0, x - 1);
  return chart;
}
