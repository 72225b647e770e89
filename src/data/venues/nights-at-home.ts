/** What is left of a night under one's own roof when there was nothing to sleep off. */
export const NIGHTS_AT_HOME = {
  /** While the last head of the house is newly dead. */
  bereaved: [
    'You lie awake for the step on the third board. Nobody steps on it.',
    'You have moved your mat into the head’s room. In the night you move it back.',
    'There is a light under the door of the old room. It is only the moon, and you look twice.',
    'By the door stand two pairs of sandals, and one of them is too large for you.',
    'You wake with the answer to a question, and there is nobody left who had asked it.',
  ],
  family: [
    'You wake in the grey and count the breathing in the house. It comes out right.',
    'In the night your quilt has gone to somebody else. They are sorry, and warm.',
    'There was an argument about a cat. You slept through it, and are told about it twice.',
    'The rice is on before you are up, and nobody will say whose turn it was.',
  ],
  alone: [
    'You sleep until the sparrows begin on the gutter.',
    'A mouse has been at the candle. It has left you the wick.',
    'The house creaks all night, like somebody getting comfortable.',
    'You wake once and think of something important. In the morning it is gone.',
  ],
} as const;
