/** What strangers in the street say of the hour and the weather, in any place. */
import type { DaySlot } from '../../rules/records/people';

/**
 * Each list has its own length: eight lines for morning and evening, six for midday, seven for
 * night. An index must therefore come from the length of the slot's own list; index 7 reads the
 * last morning line but gives undefined for midday and night. The Record type asks for a list
 * under each DaySlot, so a slot added to that type does not compile until it has lines here. The
 * curly quotation marks are part of the strings.
 */
export const HOUR_WORDS: Readonly<Record<DaySlot, readonly string[]>> = {
  morning: [
    '“Up before the cock. He is furious.”',
    '“That smell is everybody’s first rice. Walk slowly, it is free.”',
    '“Good morning. I say so now, before I have met anybody.”',
    '“They take the shutters down in the same order every day. Then the oil seller’s boy drops one.”',
    '“Go by the well, if you want to know how everybody slept.”',
    '“I have been up since the bell, and the bell was wrong.”',
    '“Do not speak to him yet. He is a good man from noon on.”',
    '“Somebody has swept here already. It makes one feel looked at.”',
  ],
  midday: [
    '“It is the hour when the shops are full of people who are only resting their feet.”',
    '“I have eaten already. I could be talked into eating again.”',
    '“If anybody asks, I passed here running.”',
    '“The cat has the step, so I am on my feet.”',
    '“One more street, I said, and that was three streets ago.”',
    '“They are all lying down behind those shutters. Talk low, or buy something.”',
  ],
  evening: [
    '“One lantern is lit, and then nobody wants to be the last.”',
    '“From here you can tell by the smell who is being forgiven tonight.”',
    '“The light is kind at this hour. We should all do our business in it.”',
    '“They call the children in three times. Between the second and the third there is a whole life.”',
    '“That is my gate, and that is my supper, and that is somebody telling me that I am late.”',
    '“I always mean to be home by now. I have never found out how it is done.”',
    '“They have lit the lamps at the inn. It looks like a better place than it is.”',
    '“The moneylender has gone in. Now one can walk.”',
  ],
  night: [
    '“You walk late. So do I, so I shall not ask.”',
    '“Listen. That is the river. By day it hardly dares.”',
    '“The dogs know me. It is the new one that worries me.”',
    '“If that is your lantern, somebody else is walking about with it.”',
    '“I cannot sleep, so I have come out to see who can.”',
    '“Two cats, a thief, and you. It is a busy night.”',
    '“At this hour everything sounds like my name.”',
  ],
};

/**
 * Rain has one list for the whole day, unlike the hours above, so a line added here has to make
 * sense at dawn as well as at midnight and should not mention the time. The nine lines all speak
 * of wet ground or falling water and would sound wrong in dry weather. They carry their own
 * quotation marks too.
 */
export const RAIN_WORDS: readonly string[] = [
  '“Stand under the eaves. That one there does not leak, I have tried them all.”',
  '“It is only water. I tell myself so every few steps.”',
  '“My umbrella is at home, where it is dry.”',
  '“The ducks have been asking for this for days.”',
  '“Good for the rice, good for the umbrella maker, and I am neither.”',
  '“The lane has made up its mind to be a river. It had been talking of it.”',
  '“Walk behind me. I find the deep ones.”',
  '“It will stop. I have been saying so since the bridge.”',
  '“My hat keeps off the first half of it.”',
];
