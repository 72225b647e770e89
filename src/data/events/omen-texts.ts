/**
 * Signs of the gods. `heed-dream` and `crow-ignore` end without a full stop: the boon follows in brackets and closes the
 * sentence.
 */
import type { EventTexts } from '../../rules/records/events';

/**
 * Holds the wording of the omen events as plain data, from event id to `prompt` and `choices`, and
 * from choice id to lists of lines. The entries in a list are alternative tellings of one moment,
 * so each must stand alone and agree with every prompt of its event: "It was a heavy supper" fits
 * the dream whether or not the prompt mentioned pickles. All choices here have the single outcome
 * key `done`, with no graded results. `satisfies` checks the shape against `EventTexts`, while `as
 * const` keeps the exact ids in the type, so renaming an id changes the type that importers see.
 */
export const OMEN_EVENT_TEXTS = {
  'omen-auspicious-dream': {
    prompt: [
      'On the first night of the season you dream of a mountain, and then of a hawk, and then, quite distinctly, of an eggplant. They are the three lucky signs, and they came in their proper order. You wake sure of it, while the roof beams are only just turning grey.',
      'First there was the great mountain, white to the knees. Then a hawk, which looked you over. Last of all came an eggplant, on a dish, shining. People wait a lifetime to dream the three lucky signs together and in order, and you have done it on the first night of the season, after a late supper of pickles.',
    ],
    choices: {
      'heed-dream': {
        done: [
          'You eat your breakfast and say nothing about it to anyone. A dream that is not told keeps its luck',
          'Somebody asks why you are smiling, and you say that it is the soup. Untold, the luck of it will stay in the house for a while',
          'You very nearly tell it at the well, and bite into a radish instead. What is kept behind the teeth goes on growing',
        ],
      },
      'dismiss-dream': {
        done: [
          'You tell it over breakfast as a joke, and it gets a laugh.',
          'It was a heavy supper, and there is work to be done. By noon you could not say whether it had been a hawk or a kite.',
          'You tell the neighbour, who had the same dream once, with a better eggplant.',
        ],
      },
    },
  },

  'omen-crow-at-gate': {
    prompt: [
      'A single crow has been sitting on the gatepost since first light, facing the door. Shouting does not shift it, and neither does a thrown clog. Your neighbours have begun to walk on the other side of the road.',
      'It was there when the shutters were opened at first light, and it is there now: one crow, on the gatepost, looking at the door as a creditor would. It has been shooed with a broom, and it watched the broom. The neighbours are keeping their children in.',
    ],
    choices: {
      'crow-offering': {
        done: [
          'You set out a dish of rice and bow to whatever sent the bird. It eats tidily, wipes its beak on your gate, left and right, and goes.',
          'You leave some rice on a leaf, bow, and take three steps back. When you look up the post is bare, and across the road a shutter slides open again.',
        ],
      },
      'crow-ignore': {
        done: [
          'It leaves at dusk without a sound. You find that you go on looking at the gatepost, every time you pass it, and forget what you came out for',
          'You go out past it and come home past it, and it turns its head both times. That night you see to the shutters twice, and sleep badly',
        ],
      },
    },
  },

  'omen-white-crane': {
    prompt: [
      'A white crane is standing in the shallows at the ford. Cranes leave when people come, and this one stays. It watches you cross from the one bank to the other, and then it settles its wings like somebody who has added up a column and found it right.',
      'You are halfway over the ford before you see it: a crane, white as new paper, up to its knees in the shallows and not at all startled. It looks at you for as long as it takes you to pass. Then it nods, or it swallows a fish.',
    ],
    choices: {
      'crane-bow': {
        done: [
          'You bow with the river round your shins. The crane draws up one leg and lets you go.',
          'You bow as low as the water allows, and your sleeves come up dripping. When you look back from the bank, the shallows are empty and the rings are still spreading.',
          'You bow. It goes on looking at you out of one eye, and then it turns its head and looks out of the other, to make sure.',
        ],
      },
    },
  },
} as const satisfies Record<string, EventTexts>;
