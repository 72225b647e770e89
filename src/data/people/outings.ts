/** What stays of an hour together: one thing of each tea, walk and courting. {them} is the name of the other. */
import type { Wording } from '../../rules/records/events';

/**
 * Twenty lines: twelve are plain strings that fit at any time of year, and eight are objects whose
 * `when` names a season, two for each. Code that keeps the plain lines and those of the current
 * season has 12 + 2 = 14 to choose from in every season. The two shapes are mixed freely, so a
 * reader must handle both a bare string and an object with `text`. `{them}` is a literal marker
 * and not a template expression: the strings are in ordinary quotes, so the name has to be put in
 * before the line is shown. Here only the line about the second pot has it.
 */
export const TEAS: readonly Wording[] = [
  'There was a chip in the rim of your bowl, turned to you as the best side. You drank from it.',
  'A carter on the next mat lowered his voice without being asked.',
  'The water boiled like wind in pines, as it is supposed to, and then the lid fell off.',
  'They found your cup empty before you did.',
  'You both reached for the last bean cake, and both said that it was for the sparrow. The sparrow thought so too.',
  'The keeper forgot to charge for the second pot. {them} reminded him.',
  'They showed you how their grandmother held the whisk. It had nothing to do with how it is held.',
  'Nobody spoke while the steam went up. It went up for some time.',
  { when: 'spring', text: 'A petal came down into the bowl. It was left there, and drunk around.' },
  {
    when: 'summer',
    text: 'It was served cold from the well, in the deep shade, and you both put the bowl to your forehead first.',
  },
  { when: 'autumn', text: 'The keeper burned maple twigs under the kettle, and the smoke was as good as the tea.' },
  { when: 'winter', text: 'You kept your hands around the bowls long after they were empty.' },
  'There was one drop on the rim of the kettle, and you both watched it make up its mind.',
  'They turned the bowl twice, as one should, and a third time because they liked it.',
  'On the next mat there was a quarrel about a goat. By the end you each had an opinion.',
  'You were asked what you heard in the kettle, and said the sea. They had been hoping for a cart.',
  {
    when: 'spring',
    text: 'The keeper had put a twig of plum into a cracked jar. They moved it round to its good side.',
  },
  { when: 'summer', text: 'A fly took part. It was carried out in a cupped hand, and bowed to.' },
  {
    when: 'autumn',
    text: 'A leaf came in at the door, went once round the room, and settled by the stove. It was allowed to stay.',
  },
  { when: 'winter', text: 'The keeper brought the brazier over, and half the other guests came with it.' },
];

/**
 * Built like `TEAS`, but the seasons are not even: twelve of the twenty-two lines are plain,
 * spring and summer have three each, autumn and winter two each. With the plain lines added that
 * makes 15 that fit in spring or summer and 14 in autumn or winter, so a reader should count what
 * is left after filtering and not assume a fixed number. The one `{them}` sits inside the `text`
 * of a winter object, which means that the name must be filled in after the wording has been
 * resolved to its text, and not only in lines that are bare strings.
 */
export const WALKS: readonly Wording[] = [
  'They know where the kingfisher sits. It sat there.',
  'You threw a stone that jumped four times. Theirs jumped five, and they did not mention it.',
  'At the stepping stones each of you offered the other a hand, and so nobody got across for a while.',
  'There was a heron, so you turned round and took the long way.',
  'A washerwoman told you both to mind the sheets. You came away with one end of a sheet each, folding.',
  'They showed you the mark of the great flood, higher than your hat.',
  'You sat on an upturned boat and worked out how long it had been there. The owner came and told you.',
  'They picked the burrs off your sleeve one by one, telling you meanwhile about something else.',
  {
    when: 'spring',
    text: 'The water was high and brown and full of other people’s branches. You guessed at their villages.',
  },
  {
    when: 'spring',
    text: 'There was horsetail coming up along the bank, and they filled a sleeve with it for supper.',
  },
  { when: 'summer', text: 'You came back with your sandals in your hands.' },
  {
    when: 'summer',
    text: 'The fireflies were early. You both stood still, so as not to be the one who frightened them.',
  },
  { when: 'autumn', text: 'You followed one red leaf from the bend to the weir. It was close at the end.' },
  { when: 'winter', text: 'There was ice along the edge as thin as paper, and {them} could not leave it alone.' },
  'Where the path divides round the great stone you each took a side, and met again like old friends.',
  'They knew a short cut. You saw a great deal of the country.',
  'A dog went with you as far as the mill, looked from one to the other, and took the news home.',
  'There was a boat going the same way, and for a while you raced it, without saying so.',
  { when: 'spring', text: 'The willows had come out since the day before. They showed you which one had begun it.' },
  { when: 'summer', text: 'You went from shade to shade, as one crosses a river by the stones.' },
  {
    when: 'autumn',
    text: 'They filled your sleeves with chestnuts, and then their own, and you rattled all the way back.',
  },
  {
    when: 'winter',
    text: 'One pair of feet had gone along the snow before you. You made up whose they were, and why in such a hurry.',
  },
];

/** Between people who are courting. */
export const COURTINGS: readonly Wording[] = [
  'They laughed with a hand before their mouth, and then forgot the hand.',
  'You learned that they had seen you the day you came, long before you saw them.',
  'They told you what they had wanted to be at ten. You would have been good neighbours.',
  'You walked them home under one umbrella, and it was small. Neither of you remarked on it.',
  'On the way home a flower seller looked from one to the other and gave you the bunch for half.',
  'They asked about your mother first. You talked about her until the tea was cold.',
  'They had brought a comb to show you, an aunt’s, and let you hold it.',
  'You were telling a story, and noticed that they knew it, and had asked for it all the same.',
  'There was a thread loose on your sleeve. They bit it off, and then looked elsewhere for a time.',
  'Somebody’s little brother followed you home as far as the bridge, on orders, and was bought off with a rice cake.',
  'They said your name differently, as if trying where it would stand in the house.',
  {
    when: 'spring',
    text: 'You went home under the cherry trees. It was the wrong evening, the blossom was all down, and you walked on it.',
  },
  { when: 'summer', text: 'They lent you their fan, and it was a moment until you gave it back.' },
  {
    when: 'autumn',
    text: 'You took the long way home, and the moon was up before you had run out of things to say about the sunset.',
  },
  { when: 'winter', text: 'You walked them home, and arrived with snow on one shoulder each, the outer ones.' },
  'They had an errand at the shrine afterwards, and so had you. Neither of you could remember it at the gate.',
  'You had rehearsed a sentence. They had, too, and for a while you were both very formal.',
  'You carried their parcel home. It was light, and you carried it with great care.',
  'They asked what your house smells of in the rain. You promised to find out.',
];

/** How a yes is said. */
export const WORDS_OF_CONSENT: readonly string[] = [
  'They say that they had begun to wonder whether you would ever get to it.',
  'They say yes to the bowl in front of them first, and then to you.',
  'They ask you to say it again, so that they can tell it properly at home.',
  'There is a very long pause, and in it their hand has come across the mat.',
];

/**
 * The counterpart of `WORDS_OF_CONSENT`, for a proposal that is not accepted yet. None of the four
 * is a final no: they speak of being asked differently, of a father, of today, of an answer that
 * was owed. A new line should leave the same door open. Like the lines of consent these are plain
 * strings, so an entry with a `when` would not pass the type check. There is no `{them}` in them
 * either; they say “they” throughout and rely on the reader knowing already who was asked.
 */
export const WORDS_OF_DELAY: readonly string[] = [
  'They are not angry. They would like to be asked by somebody who is less sure of the answer.',
  'There is a father to be thought of, they say, and they think of him for some time.',
  'They pour you another cup, and it is plain that this is all you will be given today.',
  'They ask what happens to the house if you do not come back from one of your roads. You should have had an answer.',
];
