/**
 * What presses in the head's own domain, as it stands in the journal. {town} is a settlement, {who} a house or a retainer,
 * {count} days or soldiers, {own} how many follow the banner.
 */
interface CounselWords {
  readonly title: string;
  readonly words: readonly string[];
}

export const COUNSEL = {
  hunger: {
    title: '{town} goes hungry',
    words: [
      'Nobody there has had a full bowl for {count}. Rice can be ordered from a neighbour, if there is money in the village chest.',
      'They have been chewing bark for {count}. Put something into the village chest, and order rice with it.',
    ],
  },
  lean: {
    title: '{town} has food for {count}',
    words: [
      'The headman looks into the bin before he answers. Fields take a while; a shipment is quicker.',
      'The mice have begun to leave. New fields would help next year, and a cart of rice would help now.',
    ],
  },
  building: {
    title: 'Nobody builds in {town}',
    words: [
      'There is money in the village chest and timber in the shed, and the carpenters are playing dice on it.',
      'The village could pay for it, and the wood is dry. A wren has moved into the wood.',
      'The master carpenter has built himself a chair, and then a better one. There is money for more than chairs.',
    ],
  },
  war: {
    title: 'The war with {who}',
    words: [
      'It will not end by itself. By now they would listen to a word about peace.',
      'It has lasted long enough for both sides to be tired of the songs. Somebody has to send the first messenger.',
      'On both sides of the border they have begun to mend fences at night. One could let them do it by day.',
    ],
  },
  retainer: {
    title: '{who} waits for an order',
    words: [
      'There are roads to be ridden, soldiers to be drilled, and neighbours to be flattered.',
      'Somebody who could carry a treaty has been seen carrying cushions.',
      'All the lamps in the house have been cleaned, and cleaned again. It is a good pair of hands, and the roads are long.',
    ],
  },
  heir: {
    title: 'Nobody to rule after you',
    words: [
      'The banner over {town} passes to your child, and you have none.',
      'People in {town} ask politely who comes after you. They have stopped asking what the child is called.',
      'In {town} two old men have a wager on who will have the hall after you. Neither has put any money on your house.',
    ],
  },
  beyond: {
    title: 'Beyond the border: {town}',
    words: [
      '{who} keeps {count} behind its gate. You lead {own}.',
      'It belongs to {who}. There are {count} on its wall, and you could stand before it with {own}.',
      'A pedlar has counted {count} of {who} at its gate, and was given a cup of tea by each. You lead {own}.',
    ],
  },
} as const satisfies Record<string, CounselWords>;
