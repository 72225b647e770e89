/** How hard a beast of the wilds fights, and what it leaves behind. */
import { clampBetween, type Rng } from '../base/rng';

interface BeastFoeStats {
  role: 'talvo';
  kenjutsu: number;
  /** Without social meaning for a beast: with `politics` it makes a bear hard to wear down and a wolf easy. */
  charisma: number;
  politics: number;
  health: number;
  label: string;
}

interface LootLine {
  id: 'hunt-meat' | 'hunt-wolf-pelt' | 'hunt-boar-hide' | 'hunt-bear-pelt';
  qty: number;
}

export function beastFoeStats(kind: string, menace: number): BeastFoeStats {
  const m = clampBetween(menace, 0, 1);
  const beast = { role: 'talvo', health: 100 } as const;
  switch (kind) {
    case 'wolf':
      return { ...beast, kenjutsu: Math.round(20 + 15 * m), charisma: 8, politics: 8, label: 'a gaunt wolf' };
    case 'bear':
      return { ...beast, kenjutsu: Math.round(35 + 15 * m), charisma: 90, politics: 88, label: 'a great bear' };
    default:
      return { ...beast, kenjutsu: Math.round(10 + 10 * m), charisma: 46, politics: 44, label: 'a wild boar' };
  }
}

export function huntLoot(kind: string, menace: number, rng: Rng): LootLine[] {
  const m = clampBetween(menace, 0, 1);
  const extra = Math.round(2 * m);
  switch (kind) {
    case 'wolf':
      return [
        { id: 'hunt-wolf-pelt', qty: 1 },
        { id: 'hunt-meat', qty: rng.int(1, 2) + Math.min(1, extra) },
      ];
    case 'boar':
      return [
        { id: 'hunt-boar-hide', qty: 1 },
        { id: 'hunt-meat', qty: rng.int(2, 3) + extra },
      ];
    default: {
      const meat = rng.int(3, 4) + extra;
      return [
        { id: 'hunt-bear-pelt', qty: rng.chance(0.2 + 0.3 * m) ? 2 : 1 },
        { id: 'hunt-meat', qty: meat },
      ];
    }
  }
}
