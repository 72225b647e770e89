import type { SkillBlock } from '../../rules/records/people';

export interface Horse {
  readonly id: string;
  readonly name: string;
  /** In mon. */
  readonly price: number;
  /** Of walking and of travel by road. */
  readonly speedMult: number;
  /** Units of cargo beyond what a walker carries. */
  readonly cargo: number;
  /** Added to the skills of the rider. */
  readonly statMods: Readonly<Partial<SkillBlock>>;
  readonly description: string;
}

export const HORSES: readonly Horse[] = [
  {
    id: 'packhorse',
    name: 'Packhorse',
    price: 2000,
    speedMult: 1.25,
    cargo: 14,
    statMods: { constitution: 2 },
    description: 'A shaggy, patient walker that never complains of the load.',
  },
  {
    id: 'riding-horse',
    name: 'Riding Horse',
    price: 4800,
    speedMult: 1.6,
    cargo: 6,
    statMods: { constitution: 3, politics: 2 },
    description: 'A clean-gaited saddle horse. Arriving mounted opens doors.',
  },
  {
    id: 'warhorse',
    name: 'Warhorse',
    price: 12000,
    speedMult: 1.8,
    cargo: 4,
    statMods: { kenjutsu: 3, constitution: 4, politics: 4 },
    description: 'A battle-trained stallion of intimidating bearing.',
  },
];
