/** What a night's sleep gives and costs. Prices in mon. */

export interface Rest {
  healthPerNight: number;
  energyPerNight: number;
}

export const INN_REST: Rest = { healthPerNight: 20, energyPerNight: 3 };
export const CAMP_REST: Rest = { healthPerNight: 8, energyPerNight: 2 };

export interface InnStay {
  id: 'night' | 'week';
  name: string;
  nights: number;
  cost: number;
}

export const INN_STAYS: readonly InnStay[] = [
  { id: 'night', name: 'Stay the night', nights: 1, cost: 10 },
  { id: 'week', name: 'Stay a week', nights: 7, cost: 50 },
];

/** Whoever keeps quietly to a room is slowly forgotten. */
export const LIE_LOW = { nightsPerInfamy: 2, bountyPerNight: 15 };
