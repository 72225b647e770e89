/** How a guest is served tea: the bowl is made ready, the tea measured before the water, whisked, and offered. */
import type { Quiz } from './quiz-question';

/**
 * Holds seven servings of tea, each a run of four questions that follow one bowl from the shelf to
 * the guest. The steps keep one order: warm and dry the bowl, measure the tea, whisk, then offer
 * it with its best side to the guest. Ladling in the water is never asked about; the third prompt
 * of a set simply finds it done. Each prompt describes the state that the right answer before it
 * leaves behind, so questions must not be shuffled inside a set or taken from different ones.
 * Whole sets are independent and share only the procedure.
 */
export const TEA_QUESTIONS: readonly Quiz[] = [
  [
    {
      prompt: 'Your guest is seated; the kettle has begun to sing.',
      options: [
        'Whisk the tea at once, while the water is at its hottest.',
        'Warm the bowl with a little hot water and wipe it dry.',
        'Pour a cup for yourself, to see whether it is good.',
      ],
      answer: 1,
      explanation: 'A cold bowl takes the heat out of the tea before the guest can taste it.',
    },
    {
      prompt: 'The bowl is warm and dry; what goes into it first?',
      options: [
        'Tea from the caddy, two scoops.',
        'Water to the brim, and tea if there is room.',
        'A rice cake, so that the guest has something to fish for.',
      ],
      answer: 0,
      explanation: 'With the tea measured first, the powder tells you how much water it wants.',
    },
    {
      prompt: 'Under the water you have ladled in, the powder lies in lumps.',
      options: [
        'Set it aside to settle while you look for the sweets.',
        'Pick out the lumps with the scoop.',
        'Whisk from the wrist until a fine foam stands.',
      ],
      answer: 2,
      explanation: 'A quick, light wrist breaks the lumps and leaves no mud at the bottom.',
    },
    {
      prompt: 'The tea is ready, and the guest is watching your hands.',
      options: [
        'Turn the best side of the bowl to the guest and set it down with both hands.',
        'Push the bowl across by its rim and start clearing away.',
        'Drink half, to show that it is safe.',
      ],
      answer: 0,
      explanation: 'The side with the best glaze is for whoever is being served.',
    },
  ],
  [
    {
      prompt: 'The guest has arranged her sleeves, and the bowl is cold from the shelf.',
      options: [
        'Hand it to her as it is, and praise the weather.',
        'Swill hot water round it, and dry it with the cloth.',
        'Hold it in your armpit until it is warm.',
      ],
      answer: 1,
      explanation: 'Tea cools fast enough by itself, without cold clay to help it along.',
    },
    {
      prompt: 'You have the ladle in one hand, the caddy within reach, and an empty bowl.',
      options: [
        'Put the ladle back, and measure out the tea.',
        'Pour first, and shake in tea until it turns green.',
        'Put the caddy away, since hot water is cheaper.',
      ],
      answer: 0,
      explanation: 'You can add water to tea by the drop, but nobody can take tea out of water.',
    },
    {
      prompt: 'Tea and water are in the bowl together, and have taken no notice of each other.',
      options: [
        'Stir once with your finger, and lick it.',
        'Tell the guest that the green part is at the bottom.',
        'Take the whisk, and keep it quick and light.',
      ],
      answer: 2,
      explanation: 'The powder does not melt, so it has to be beaten until it floats.',
    },
    {
      prompt: 'There is foam on the tea, but the painted blossom has ended up on the wrong side.',
      options: [
        'Turn the blossom to the guest, and use both hands.',
        'Leave the blossom, since it was you who paid for it.',
        'Slide the bowl over, as one does with noodles.',
      ],
      answer: 0,
      explanation: 'You can look at the blossom any day, and the guest has only this one.',
    },
  ],
  [
    {
      prompt: 'The kettle sounds like wind in the pines, which means that it is ready and you are late.',
      options: [
        'Scoop tea into whatever bowl is nearest.',
        'Rinse the bowl with hot water, and wipe it round once.',
        'Take the kettle off, and wait to be asked.',
      ],
      answer: 1,
      explanation: 'A bowl that has been warmed has also been washed where the guest can see it.',
    },
    {
      prompt: 'The cloth is folded, the bowl is warm, and your hand hovers.',
      options: [
        'Over the caddy: tea now, and water after.',
        'Over the kettle: a good deep pond.',
        'Over the sweets: one for each sleeve.',
      ],
      answer: 0,
      explanation: 'Two scoops stay where you put them, but two scoops on a pond go everywhere.',
    },
    {
      prompt: 'The bowl now holds hot water with a green island in it.',
      options: ['Admire the island.', 'Sink it with more water.', 'Whisk to and fro until it has all gone into foam.'],
      answer: 2,
      explanation: 'An island is drunk last, all at once, by the guest.',
    },
    {
      prompt: 'The foam will stand for perhaps ten breaths.',
      options: [
        'Turn the bowl, set it before the guest and bow.',
        'Explain first where the bowl was made, and by whom.',
        'Clean the whisk first, since it is easier wet.',
      ],
      answer: 0,
      explanation: 'Whatever you have to say about the bowl can be said while it is being emptied.',
    },
  ],
  [
    {
      prompt: 'Your guest says not to go to any trouble, and looks at the bowl.',
      options: [
        'Take her at her word, and serve it dusty.',
        'Warm it with a ladle of hot water, tip that out and dry it.',
        'Apologize for the bowl until the kettle is empty.',
      ],
      answer: 1,
      explanation: 'This is the trouble she means.',
    },
    {
      prompt: 'The bowl steams a little, and the caddy is still shut.',
      options: [
        'Open it, and put in the tea.',
        'Leave it shut and pour the water, to save time.',
        'Shake it by your ear, to hear whether it is fresh.',
      ],
      answer: 0,
      explanation: 'Tea first and water after: the rest of the ceremony was built round that.',
    },
    {
      prompt: 'You have poured, and the tea sits under the water like a frog.',
      options: [
        'Wait for it to come up.',
        'Pour it all out of the window, and ask after her family.',
        'Whisk it, hard at first and then gently.',
      ],
      answer: 2,
      explanation: 'Hard breaks the lumps, and gently takes the big bubbles off the top.',
    },
    {
      prompt: 'There is nothing left to do to the tea, though you could think of something.',
      options: [
        'Set it down within her reach, the best side forward.',
        'Taste it, and then taste it again, to be sure.',
        'Hold on to it until she says something kind.',
      ],
      answer: 0,
      explanation: 'It was made to be given away, and it will never be better than it is now.',
    },
  ],
  [
    {
      prompt: 'You have one good bowl, and the last to use it was a spider.',
      options: [
        'Tell the guest that spiders are lucky.',
        'Rinse it with hot water, and dry it while it is warm.',
        'Put the tea on top, where it will not show.',
      ],
      answer: 1,
      explanation: 'Hot water sees to the dust and the chill in one go.',
    },
    {
      prompt: 'The guest has stopped talking, the better to count your scoops.',
      options: [
        'Two of tea, and only then the ladle.',
        'None yet: fill it with water, and count later.',
        'Seven, so that nobody can call you mean.',
      ],
      answer: 0,
      explanation: 'Two scoops with water on them are tea, and seven are plaster.',
    },
    {
      prompt: 'Tea and water are both in, and it looks like a ditch in the rainy season.',
      options: [
        'Say so, before the guest can.',
        'Blow on it, to bring up the green.',
        'Lift your elbow, and let the whisk run.',
      ],
      answer: 2,
      explanation: 'A loose wrist makes foam, and a stiff one makes a noise.',
    },
    {
      prompt: 'The foam has come up pale and close.',
      options: [
        'Put the bowl before the guest, with the blossom toward her.',
        'Set it halfway, and see which of you is quicker.',
        'Pass it over her shoulder, as they do at the inn.',
      ],
      answer: 0,
      explanation: 'A guest should find nothing left to do but lift it.',
    },
  ],
  [
    {
      prompt: 'Your guest has been on the road since dawn, and would drink it out of the bucket.',
      options: [
        'Let her have the bucket.',
        'Warm the bowl with hot water, and dry it while she watches.',
        'Ask which road it was, and whether the bridge is mended.',
      ],
      answer: 1,
      explanation: 'A tired guest is half rested once somebody takes trouble over her.',
    },
    {
      prompt: 'The bowl is ready, and she has shut her eyes.',
      options: [
        'Measure in the tea, two quiet scoops.',
        'Pour the water now, while nobody is looking.',
        'Shut yours too.',
      ],
      answer: 0,
      explanation: 'The order is the same when nobody is looking, which is the difficult part.',
    },
    {
      prompt: 'You have added the water, and one lump goes round and round in it.',
      options: [
        'Bet on where it will stop.',
        'Squash it against the side with your thumb.',
        'Whisk across the bowl, and not round it.',
      ],
      answer: 2,
      explanation: 'Round and round only takes the lump for a ride.',
    },
    {
      prompt: 'The foam is up, and she has opened her eyes.',
      options: [
        'Turn the bowl, and set it down in front of her.',
        'Hold it behind your back, and let her guess.',
        'Ask her to wait while you make your own.',
      ],
      answer: 0,
      explanation: 'She has been waiting for it since dawn, and that is long enough.',
    },
  ],
  [
    {
      prompt: 'Your guest is known to have views about tea.',
      options: [
        'Begin with yours.',
        'Begin with the bowl: hot water in, hot water out, and a dry cloth.',
        'Begin with rice wine, and hope that she forgets them.',
      ],
      answer: 1,
      explanation: 'There is only one view of a cold bowl, and everybody holds it.',
    },
    {
      prompt: 'She looks at the caddy, then at the kettle, and then at you.',
      options: ['Take up the caddy.', 'Take up the kettle.', 'Take up the subject of the weather.'],
      answer: 0,
      explanation: 'Water before tea is what she came to catch you at.',
    },
    {
      prompt: 'Her views on lumps can be read in her face.',
      options: [
        'Call them dumplings.',
        'Hide them under more tea.',
        'Whisk until there are none left to have views on.',
      ],
      answer: 2,
      explanation: 'Nobody has ever found anything to say against a fine foam.',
    },
    {
      prompt: 'Nothing has gone wrong so far, and she is beginning to look uneasy.',
      options: [
        'Offer the bowl with both hands, its best side toward her.',
        'Ask for her opinion before she has drunk.',
        'Put it down hard, so that she has something.',
      ],
      answer: 0,
      explanation: 'She will find something, but it will not be this.',
    },
  ],
];
