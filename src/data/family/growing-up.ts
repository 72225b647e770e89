/** What is told of the children of the house in the years that count: first steps, first robes, and the age until which they are only lent. */

export const GROWING_UP: Readonly<Record<number, readonly string[]>> = {
  1: [
    '{child} has stood up, let go of the table, and looked as surprised as everybody else.',
    '{child} has said a first word. It is still being argued in the kitchen what it was.',
    '{child} has four teeth now, and has tried them on last autumn’s accounts.',
    '{child} walks. Everything in the house has been moved up by one shelf.',
    '{child} laughs at the same beam every morning. Nobody else has ever looked at it so long.',
  ],
  3: [
    '{child} is three: the hair may grow from today, and will not be held still for the comb.',
    '{child} is three, and was missing for an hour. The rice chest had been a ship.',
    '{child} is three, and has asked why about everything between the gate and the well.',
    '{child} is three, and tells visitors what you say of them when they have gone.',
  ],
  5: [
    '{child} is five, and has been put into the first grown robe of a life. It has been fallen over twice.',
    '{child} is five, and has given every hen a name. One of them is yours.',
    '{child} is five, and has buried a beetle with honours. The household stood in a row.',
    '{child} is five, and keeps a stone that is not to be touched. Nobody knows yet what it does.',
  ],
  7: [
    '{child} is seven. Until then, they say, a child is only lent by the gods. You had been counting.',
    '{child} is seven, and went to the shrine in a sash that had to be tied three times to reach round once.',
    '{child} is seven, and has lost the two front teeth, and whistles through the gap at meals.',
    '{child} is seven, and has written the family name on the store-room door, where it can stay.',
  ],
  10: [
    '{child} is ten, reads every sign in the street aloud, and finds mistakes.',
    '{child} is ten, and has been told the old story of the house. Two questions were new.',
    '{child} is ten, and came home with a split lip, and will only say that it was worth it.',
    '{child} is ten, and has begun to let the younger ones win, but not often.',
  ],
  13: [
    '{child} is thirteen. Last year’s sleeves end at the elbow.',
    '{child} is thirteen, and slides the door shut now, very quietly, so that nobody can complain of it.',
    '{child} is thirteen, and corrected you before a guest. The guest was shown the garden.',
    '{child} is thirteen, and asked what you were like at that age. You have promised to think about it.',
  ],
};
