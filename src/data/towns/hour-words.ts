/** What strangers in the street say of the hour and the weather, in any place. */
import type { DaySlot } from '../../rules/records/people';

export const HOUR_WORDS: Readonly<Record<DaySlot, readonly string[]>> = {
  morning: [
    '“Up before the cock. He is furious.”',
    '“That smell is everybody’s first rice. Walk slowly, it is free.”',
    '“Good morning. I say so now, before I have met anybody.”',
    '“They take the shutters down in the same order every day. Then the oil seller’s boy drops one.”',
  ],
  midday: [
    '“It is the hour when shops are full of people keeping out of the sun.”',
    '“I have eaten already. I could be talked into eating again.”',
    '“If anybody asks, I passed here running.”',
  ],
  evening: [
    '“One lantern is lit, and then nobody wants to be the last.”',
    '“From here you can tell by the smell who is being forgiven tonight.”',
    '“The light is kind at this hour. We should all do our business in it.”',
    '“They call the children in three times. Between the second and the third there is a whole life.”',
  ],
  night: [
    '“You walk late. So do I, so I shall not ask.”',
    '“Listen. That is the river. By day it hardly dares.”',
    '“The dogs know me. It is the new one that worries me.”',
  ],
};

export const RAIN_WORDS: readonly string[] = [
  '“Stand under the eaves. That one there does not leak, I have tried them all.”',
  '“It is only water. I tell myself so every few steps.”',
  '“My umbrella is at home, where it is dry.”',
  '“The ducks have been asking for this for days.”',
  '“Good for the rice, good for the umbrella maker, and I am neither.”',
];
