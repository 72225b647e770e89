/** What stores pay for things out of the fields, the garden and the woods. */
export interface Produce {
  /** As it lies in the pantry. */
  readonly id: string;
  readonly name: string;
  /** Mon for a portion. */
  readonly basePrice: number;
  /** The trade good whose price it follows from town to town. */
  readonly like?: string;
}

/** Unwatered fields earn their keep by it, watered ones a living. */
export const PRODUCE: readonly Produce[] = [
  { id: 'rice', name: 'Rice', basePrice: 22, like: 'trade-rice' },
  { id: 'daikon', name: 'Daikon', basePrice: 24 },
  { id: 'soybean', name: 'Soybean', basePrice: 40 },
  { id: 'herb', name: 'Medicinal herb', basePrice: 60 },
  { id: 'tea', name: 'Green tea', basePrice: 86, like: 'trade-tea' },
  { id: 'chili', name: 'Chili pepper', basePrice: 75 },
  { id: 'ginseng', name: 'Ginseng', basePrice: 260 },
  { id: 'greens', name: 'Greens', basePrice: 12 },
  { id: 'ginger', name: 'Ginger', basePrice: 18 },
  { id: 'mushroom', name: 'Mushrooms', basePrice: 24 },
];
