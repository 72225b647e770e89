/**
 * What is said when a talk goes well, by its subject: at least three things for each, so that a friendship of many years
 * does not go round in circles. {them} is the name of whoever speaks.
 */
import type { Wording } from '../../rules/records/events';

/** With grown people, whether they love the subject or cannot abide it. */
export const TALK_OF: Readonly<Record<string, readonly Wording[]>> = {
  'the weather': [
    'Clouds from the sea side mean nothing, you learn. Clouds from the hill side mean take the washing in.',
    {
      when: 'summer',
      text: 'The frogs have been loud three nights running. {them} has a theory about that, and so did a grandfather.',
    },
    'There was a winter, {them} says, when the soy froze in the jar. Everybody here has a relative who remembers a worse one.',
    'A knee is consulted. It says rain by tomorrow evening, and it was right at the last festival.',
    'You both look up, for longer than the sky deserves.',
    'They tell you which farmer watches the swallows and which one watches that farmer.',
    { when: 'spring', text: 'The plum was early and the cherry is late, and {them} blames the plum.' },
    {
      when: 'spring',
      text: 'It is warm in the sun and cold in the shade, so you finish the talk with one foot in each.',
    },
    {
      when: 'summer',
      text: 'You move along the wall together as the shade does. By the end you are in front of another house.',
    },
    { when: 'summer', text: 'Too hot to work, they say, and too hot to sit at home being told so.' },
    {
      when: 'autumn',
      text: 'They smell the air and give it ten days until the first frost. You agree on a small wager, and on no stake.',
    },
    {
      when: 'autumn',
      text: 'The wind has brought down the persimmons that nobody could reach. {them} knows a child who is grateful.',
    },
    {
      when: 'winter',
      text: 'You both stamp your feet. It turns out that you stamp in time, and after that the talk is easy.',
    },
    { when: 'winter', text: 'Snow on the roof keeps a house warm, {them} explains, until it is inside the house.' },
  ],
  'the province': [
    'They draw the roads for you in the dust, with a twig for the river. One road is new to you, and a dog lies down on it.',
    'Two villages over, you hear, they still ring the bell for a war that ended before anyone was born. Nobody has told them to stop.',
    'They ask how far you have walked. You name the places, and {them} knows something against each of them.',
    'A cousin married across the river. She writes that they salt everything there, and that she is happy.',
    'The best noodles in the province are a day to the north, and the cook will not serve anybody who says so to his face.',
    'There are three versions of why the old bridge fell. You are given all of them, and asked to choose.',
    'A lord’s surveyor came through with ropes and pegs. By morning the pegs had moved, and no field had grown smaller.',
    {
      when: 'war',
      text: 'They have counted the carts going out and the carts coming back. They do not tell you the difference.',
    },
    {
      when: 'war',
      text: 'There is a boy from three doors down with the army. His mother has begun to ask travellers what they saw.',
    },
    { when: 'lean', text: 'It is a thin year. They know who has rice, who had it, and who says that he never did.' },
    { when: 'sworn', text: 'They look at the crest you serve and choose their words. After a while they forget to.' },
    {
      when: 'mounted',
      text: 'From the back of a horse, {them} supposes, it all looks smaller. You say that it looks muddier.',
    },
    { when: 'capital', text: 'Here, they say, the province is what other people live in. They mean it kindly.' },
  ],

  'rice wine': [
    'The secret is the water, they say, and then, lower, the secret is the brewer’s wife.',
    'They can tell this year’s pressing from last year’s by the smell of the cedar ball. You are made to try.',
    'There was a wedding at which the cask went into the river. The whole village went in after it.',
    'One cup makes them talk, two make them sing. You hear the song, without the cups.',
    'Their uncle brewed his behind the pigsty, so that nobody would ask about the smell.',
    'It should be drunk with the eyes shut, they hold. They open one to see whether you agree.',
  ],
  sake: [
    'Warm for grief, cold for summer, and for company whatever is on the shelf. {them} has given it thought.',
    'You hear about a keeper three towns back who watered his cask, and what his guests did with the rest of the water.',
    'They once lost a good sandal over a drinking match and won it back over the next. It is the left one. They still have it on.',
  ],
  'fair weather': [
    'On a day like that, they say, even the tax collector whistles. They have heard him.',
    'They remember one whole week of it, and everything that got dry.',
    'When it holds until the ears are full they will go up to the shrine and say thank you, and no more requests for a month.',
    'They have never trusted a sky without a cloud. Nobody is that friendly for nothing, they say.',
    'You both turn up your faces and shut your eyes. A cart has to go round you.',
    'It dries the washing, the fish and the road, and they have something to say about each.',
  ],
  'good weather': [
    'The beans like it. {them} speaks for the beans at some length.',
    'They keep one job back for a day with no cloud in it. They have been keeping it for two years.',
    'Enough sun to dry a mat, enough wind to want it back. That is all anybody asks, they say.',
  ],
  taxes: [
    'They show you with both hands how the collector heaps the measure, and with one hand what is left.',
    'There is a field behind the wood that is on no map. {them} has told you nothing, and you have heard nothing.',
    'Their father paid with a smile and went home and kicked a bucket. They have inherited the bucket.',
    'They have worked out which of their radishes is the lord’s. It is the handsome one, and it hurts to pull it.',
    'The collector is somebody’s son, they admit. They have met the mother. She counts, too.',
    'One year they paid in eels, because it was written nowhere that one could not. It is written there now.',
  ],
  bandits: [
    'They sleep with a hoe by the door. It has never met a bandit, but the cat respects it.',
    'You hear how the village hid its rice under the manure. It was safe there. It has never been quite forgiven.',
    'One of them had been a neighbour’s son, they say. He took the pot and left the lid.',
    'They ask what one does against six men. You say that one is not there. They think that this is good advice.',
    'A cousin of theirs was robbed so politely that he recommended the road to others.',
    'It has been the same three on the pass for years, they say. One worries when there are only two.',
  ],
  coin: [
    'They let you weigh a bad coin against a good one in your palm. You guess wrong, and they are delighted.',
    'Money is like a guest, they say: it must be fed, and it never tells you when it is leaving.',
    'You learn how much a cart of indigo loses between here and the coast, and in whose pocket.',
    'They can tell by the ring on the counter who had it last. You drop one. It was the fishmonger.',
    'There is a jar under the floor, they say, and then that there is no jar, and then they ask you to forget the floor.',
    'They were once paid a whole debt in small copper, out of spite. It took a day to count. They enjoyed that day.',
  ],
  gossip: [
    'You are told who was seen on whose back step, and made to promise. So was everybody before you.',
    'They have it from the bath-house that the widow has bought two combs. Two, they say, and wait for you to see it.',
    'It seems that you were in it yourself last week. It was mostly flattering, and they tell you the rest too.',
    'A good story must be carried warm, they say, like tofu. They have walked fast.',
    'They know why the cooper sleeps at his brother’s. The cooper does not, yet.',
    'You are told it in a whisper. The woman across the lane nods in the right places.',
    'They will not say a word about the miller. They go on not saying it for quite some time.',
  ],
  haggling: [
    'There is a man who comes each month, halves the price, and then asks for thread to tie it up. They do his voice.',
    'They once gave something away for nothing, just to see a haggler’s face. It was worth more than the thing.',
    'A price is a promise, they say. You say that it is often a question, and you part on good terms between the two.',
    'They name a price for something that is not for sale, to keep their hand in. You get it down by a third.',
    'The art is in the sigh, they say. You are made to practise, and yours is too happy.',
    'Their mother could get a melon for the price of its seeds. She is still spoken of in the next market.',
  ],
  threats: [
    'Somebody said that it would be a pity if the shop burned. They agreed that it would, and went on counting.',
    'Those who mean it do not say it, they tell you. They have had the chance to compare.',
    'They show you where a fist came down on the counter. There is a bowl over the dent now, with sweets in it.',
    'There was a man who used to crack his knuckles at the counter. They recommended an ointment.',
    'They have kept a list of what people swore to do to them. Two on it have since come back to ask for credit.',
    'A loud one wants an answer, they say, and a quiet one has had it. They prefer the loud ones.',
  ],
  duels: [
    'They cut the air for you with an empty hand: here he stood, there she stood, and here was the sandal that decided it.',
    'It was over before the tea came. The keeper charged for the tea all the same.',
    'They hold that the feet win it. You hold that the eyes do. A fishwife who has been listening says that it is the mouth.',
    'They have seen two masters bow, stand still until noon, and bow again. They have thought about it ever since.',
  ],
  boasting: [
    'There is a man here who has killed forty. {them} has met the forty; they were geese.',
    'The ones who had done something never needed to raise their voices. They tell you about one of those, quietly.',
    'They ask you for your worst defeat. When you have told it they tell theirs, and yours was better.',
  ],
  cowardice: [
    'You expect a hard word. Instead they tell you whom they once left behind on a road, and what it weighs.',
    'Anybody can run, they say. It is the walking back that they look at.',
    'They knew a man who shook before every fight and went first into all of them. They do not know the word for him.',
  ],
  honesty: [
    'They tell you that your sash has been crooked since you came. Nobody else had.',
    'An honest man once sold them a horse. He listed its faults until it grew dark, and they bought it by lantern light.',
    'You are asked a straight question and give a straight answer. It takes no time, and you both enjoy the quiet after it.',
  ],
  duty: [
    'They stood a whole night before a gate that nobody came to. They would like you to know that it was well guarded.',
    'Duty is heavy as a mountain, the saying goes. {them} says that it is more like rain: small, and all day.',
    'They have not seen their parents since the thaw. It is two hours’ walk, and there is the watch list.',
    'They were once told to guard a melon for a lord who then forgot it. It was an excellent melon. They guarded it to the end.',
    'Somebody has to be the one who is still there, they say. They say it standing.',
  ],
  skill: [
    'A cooper here makes barrels without a nail, and they will stand in his door and watch when they should be elsewhere.',
    'Ten thousand times, they say, and then it begins. They are somewhere past six.',
    'They ask to see your hands, find the callus where it ought to be, and nod. You are absurdly pleased.',
    'They can tell you who split the kindling at any hearth in the street.',
    'A master needs one stroke, they tell you, and a fool needs one, too. It took them years to see the difference.',
  ],
  honor: [
    'You hear of a retainer who returned a gift so often that it wore out on the way.',
    'A name takes three lives to make, they say, and one evening to drink. They drink little.',
    'They paid a debt once that only they remembered. They have not told anybody until now, and are annoyed to have done so.',
    'They bow to a scarecrow every morning. It stands where their captain fell, and nobody smiles.',
    'They tell you whom they respect. It is a short list, and the cook is on it.',
  ],
  disorder: [
    'They straighten a row of buckets while they talk. By the end you are passing them the buckets.',
    'It starts with one cart left standing across a lane, they say. You hear how it ended: with a goat on a roof.',
    'Somebody once hung the watch bell upside down. They know who. They are waiting for him to say it himself.',
    'They set your collar straight, beg your pardon, and cannot go on until they have done the other side.',
    'One tile in this street hangs wrong. They show you the corner from which it cannot be seen.',
  ],
  discipline: [
    'Everyone up before the bell, they say, and the bell feels foolish. That is how it should be.',
    'There was a sergeant who could fold a blanket so that it frightened recruits. They do the fold for you on a sleeve.',
    'They have risen at the same hour for eleven years. On feast days they lie there with their eyes open.',
  ],
  loyalty: [
    'Their dog waited at the ferry for a man who had taken the bridge. They tell it as a story about the dog.',
    'They have served two lords and would sooner have served one. They go no further, and you do not push.',
    'You are asked who would come if you called. You count, honestly. They say that it is more than most.',
  ],
  punctuality: [
    'You came when you said that you would. They mention it twice.',
    'They once began a meeting alone, at the hour, and had settled everything when the others arrived.',
    'The temple bell is slow, they tell you. They have spoken to the monks. The monks said: compared to what?',
  ],
  idleness: [
    'They cannot sit with empty hands. You finish the talk holding one end of a rope that they are mending.',
    'There is a man who has watched the river for a year, and says that it needs watching. They nearly believed him.',
    'They tried a day of rest once. By noon they had re-stacked the firewood, by size.',
  ],
  talvo: [
    'They look at the two swords in your sash and go on anyway: nobody’s men, they say, eat at everybody’s table.',
    'One of them broke a door here. Another came back a year later and paid for it. They have not decided what to think.',
    'They ask where you will be in ten years. You say that you do not know, and they say: there, you see. But they say it kindly.',
  ],
  meditation: [
    'They tell you not to think of a white crane. You walk ten steps, all of them behind the crane.',
    'It took nine years until they could sit without listening for supper.',
    'You sit down on the same step and say nothing at all. Afterwards they thank you for the talk.',
    'You shut your eyes together. When you open yours, theirs are open, and on your rice ball.',
    'They counted their breaths for a year, they say, and twice they got to ten.',
  ],
  charity: [
    'A bowl left outside at night was always empty by morning. In the tenth year there was a radish in it.',
    'Give before they ask, they say; the asking is the expensive part.',
    'There is a family that has had no smoke over its roof since the new moon. You are told which one, and nothing else.',
    'They have given away their good cloak four times. People keep bringing it back.',
    'The poorest house here puts out the fullest bowl. They have stopped trying to explain it.',
  ],
  peace: [
    'They remember the year when nobody in the street owned a whole shutter. They like to look at shutters.',
    'Two brothers who had not spoken since a funeral carried a pig home together. {them} had only asked each of them about the pig.',
    'You hear the loom next door, a saw, a child being called in. They hold up a finger until you have heard it all.',
  ],
  violence: [
    'They washed a man for burial who had been alive at breakfast. They ask you to remember that sometimes, on the way to your sword.',
    'They do not ask what you have done with it. They ask whether you sleep.',
    'It is never the two who fight, they say, who have to bring in the harvest afterwards.',
    'They have a stick that once belonged to a robber. They use it for walking away.',
  ],
  greed: [
    'There was a rich man here who counted his grains. When the roof came down they found him under the heavy side of it.',
    'They were given a silk cushion once and could not kneel for thinking of it. Somebody’s cat has it now.',
    'Everybody has a bowl, they say, and some go about looking for its bottom.',
    'They knew a man who could not pass a well without drinking, thirsty or not. He owned three wells.',
  ],
  learning: [
    'You are shown one character that has changed its meaning three times. They speak of it as of an aunt.',
    'They read by snow light as a child, like the boy in the story. It works for about a page, they say, and then one has a cold.',
    'You do not know the word, and say so. They are so pleased to explain it that it grows dark.',
  ],
  herbs: [
    'Bitter for the liver, sour for the heart, and a slap for those who only want a day in bed.',
    'They pull up a weed from between the stones, and it turns out to be good for coughs. The whole lane is, apparently.',
    'Monkshood looks like mugwort to people in a hurry. They knew such people.',
  ],
  cleanliness: [
    'Boiled water, they say. They have said it in four villages. In two of them people live longer.',
    'They look at your hands until you put them behind your back, and then laugh at the two of you.',
    'You hear of a bath so hot that it cured a lawsuit.',
  ],
  quackery: [
    'A man came through who sold powdered dragon for the joints. It was roof tile. It helped two people, and that still hurts.',
    'They collect such remedies. The oldest asks for a frog that has been spoken to.',
    'He had a beard down to here, they say, and everybody believed the beard.',
  ],
  filth: [
    'They trace one bad summer back to one bad well, and the well back to one lazy evening.',
    'There was an inn where the mat moved. They slept outside, in the rain, and were the only guest who left well.',
    'Nobody thanks you for a clean ditch, they say. You thank them for the ditch.',
  ],
  poetry: [
    'They give you the first line and wait. Your second is not good, but it is yours, and they find it a third.',
    'There is a verse about a broom that they have been trying to finish since the equinox. You hear it up to the broom.',
    'You learn that one never says “sad”. One says that the boat has been left out.',
    'They recite four lines, and a carter who was passing stands still until the end.',
  ],
  kindness: [
    'Somebody once held an umbrella over them for the length of a street and turned off without a word. They still look for the umbrella.',
    'They tell it against themselves: how they were scolding a beggar, and he was worried that they would catch cold.',
    'It need not be large, they say. You carry a basket for them to the corner. It is not large, and it is noticed.',
  ],
  crudeness: [
    'A guest wiped his hands on the scroll, they say. It had been a crane. They can speak of it now.',
    'They can make one raised eyebrow last a whole dinner. You are shown the eyebrow.',
    'It is not the words, they tell you, it is that nobody has looked round first to see who is there.',
  ],
  dishonor: [
    'There is a house with its gate nailed shut, and children who are not told why they walk the long way round it.',
    'They knew somebody who took the blame for a brother. The brother has a fine garden.',
    'What people say passes in a season, they tell you. It is the not being asked that stays.',
  ],
  silk: [
    'They let an end of it slip through your fingers, and ask which village. You say that it feels like water. It is the right village.',
    'A silkworm eats all day and sleeps four times in its life. They know people like that, without the silk.',
    'One good sash is better than five robes, they say. They own the sash. It has outlived the robes.',
  ],
  wit: [
    'You have an answer ready, for once. They stop, count it on a finger, and owe you one.',
    'They were paid once for keeping silent at a party. It was the best joke of the evening.',
    'The trick is to let the other one have the last word, and to have chosen it for him.',
  ],
  rudeness: [
    'One gentleman snapped his fingers. He was brought everything he asked for, in the wrong order, with a smile.',
    'They remember every name that was not asked of them.',
    'It is always those who have lately come into shoes, they say, who step on people.',
  ],
  stinginess: [
    'He lit one candle for eleven guests, and blew it out when they had found their cups.',
    'They tell you of a miser who willed his money to himself. The court is still thinking about it.',
    'You reach for your purse and are told to put it away. It was the reaching that they wanted to see.',
  ],
  steel: [
    'They ring your guard with a fingernail and listen. It is apparently from further west than you were told.',
    'It must be the colour of the moon in the eighth month, they say, and held there for one breath. They hold theirs.',
    'They have kept the first thing they ever forged. It was to be a knife. It is a good doorstop.',
  ],
  craft: [
    'They turn a bowl over to look at the foot. Anybody, they say, can make the side that is seen.',
    'You hear of a carpenter who planed a shaving so long that it was read from like a letter.',
    'It is finished when nothing more can be taken off, they say. Then the customer comes and wants a dragon on it.',
  ],
  'fair pay': [
    'You agree that a day is a day. It is not agreed everywhere, and they tell you where.',
    'A captain paid them once in compliments. They have kept the bill.',
    'Half before and half after, and both halves the same size. They have had to explain that.',
  ],
  rust: [
    'They saw a grandfather’s blade come out of a shed as brown lace. They had to go and stand in the yard.',
    'Oil, paper, and a dry day, they say, looking at your scabbard in a way that makes you promise.',
    'It never sleeps, and it does not care who your father was.',
  ],
  service: [
    'They speak of an old cook who has outlasted three stewards and one roof. The best post in the house, they say, was always hers.',
    'It is not the bowing, you are told. It is to have the lamp lit before anybody has noticed the dark.',
    'They ask what you would do with one trusted man. You answer too quickly, and are made to answer again.',
  ],
  strength: [
    'They saw a man carry a temple bell up the steps, and then saw him carry his mother. The second time he went more slowly.',
    'A wall is strong until somebody leans on it, they say. They have been leant on.',
    'You are asked to hold out your arm. A falcon is put on it. You both look straight ahead until it is over.',
  ],
  decorum: [
    'You had counted the mats and stopped at the right one. Nothing is said, but the good tea is brought.',
    'There are eleven ways to decline a cup, and they know someone who was ruined by using the ninth.',
    'They tell you, with an unmoved face, about an envoy, a sneeze, and a very long letter.',
  ],
  order: [
    'Every key has its nail. They could find the one for the rice store in the dark, and in one bad year they did.',
    'They have moved the vase back while you were speaking. You both pretend that it was always there.',
    'A house is like a drum, they say: one slack cord and everybody hears it.',
  ],
  insolence: [
    'A page once corrected their brushwork before guests. He was right. He has a province to inspect now, far away.',
    'They can stand a bold tongue, it turns out, if there is a head behind it. You are looked at for a while.',
    'Somebody sat down first. You hear what became of him, and you remain standing until the end of the story.',
  ],
  weakness: [
    'They do not mean illness, they say at last. They mean the one who sees the crack in the dam and looks for his hat.',
    'It is the first time that they have spoken of the brother who was not made for the saddle. He grew the irises here.',
    'They ask what you fear. You tell them. They nod, as at a map that agrees with theirs.',
  ],
  offerings: [
    'A cup of water and one flower, each morning, and something to tell the dead. Today it will be that you stopped by.',
    'There is a fox statue up the hill that has been given so much fried tofu that the real foxes are devout.',
    'Their grandmother shared her incense in half-sticks, so that nobody up there should get ideas.',
  ],
  tea: [
    'The second cup from the same leaves is the honest one. You stay for the second cup.',
    'They know a well, and will not say where. Their kettle does, to anybody who can taste.',
    'You speak about the bowl. It has been mended with gold lacquer, and they like it better since.',
    'They drank it once with a man who said nothing from the first bow to the last. They call him their best friend.',
  ],
  fairness: [
    'One cuts the cake, the other chooses. They have settled a field that way, and nearly a marriage.',
    'They carried the measuring rope for the whole village one year. Everybody was a little unhappy, so it must have been right.',
    'You hear about a headman who judged against his own son. The son tells the story too, and tells it prouder.',
  ],
  horses: [
    'They ask the name of the last horse you rode. You know it. After that you may ask anything.',
    'Talk to the ears, they say. The rest of the horse will hear of it.',
    'There was a mare who opened gates. They took away the latch, and she waited, looking at them, until they put it back.',
  ],
  quiet: [
    'You lean on the fence together. A good deal is not said, and you both leave it there.',
    'They like the hour before the birds. They tell you so in about that many words.',
    'Someone in the village plays the flute. They have asked him to play it in another one.',
  ],
  whips: [
    'They show you the whip that came with the stable. It is holding up the beans.',
    'A carter raised his hand to a tired ox here, once. They drove the cart home themselves, and he walked behind with the ox.',
    'Fear gets you to the next bend, they say, and then you are alone with a frightened horse.',
  ],
  drought: [
    'They went to the river with buckets that year and came home with fish, because the fish were just lying there.',
    'You hear of the night when somebody opened the neighbour’s sluice. Nobody ever asked who. It was everybody.',
    'They still wake up at the first drops and go out, and stand in it.',
  ],
  dust: [
    'They have a feather for the shelves, another for the books, and a third that is only for the feathers.',
    'It comes in with the readers, they say. They have considered going on without readers.',
    'You are offered a cushion. It is turned over first. You see why, for some time, in the sunlight.',
  ],
  sweets: [
    'They were promised one for every tooth that they let go without a fuss. They tell you how they helped two along.',
    'There is a woman at the crossing who shapes rice cakes like ducks. Grown people buy them, for nephews, they say.',
    'You find half a bean cake in your sleeve, forgotten since the last town. It is shared out with great justice.',
  ],
  thunder: [
    'They used to hide in the rice chest. They would still fit, and they tell you how they know.',
    'It hit the old pine and ran down it like a squirrel. They have not stood under one since, and move you both along a little.',
    'They count the breaths between the light and the noise. You count too. It is good to have company up to seven.',
  ],
  lessons: [
    'They had a teacher who fell asleep on his own proverbs. They can still do him, and do.',
    'They never learned why the crane stands on one leg. You both try it, out of sight of the street.',
    'Everything useful they learned behind the schoolroom, they say. One of the things was how to climb.',
  ],
};

/** For subjects that some people love, said by those who do not. */
export const TALK_AGAINST: Readonly<Record<string, readonly Wording[]>> = {
  gossip: [
    'They tell you how a rumour once married them to a man they had never met. He had been told too. He sent a melon.',
    'Somebody slows down to listen, and the two of you talk about turnips until he has gone by.',
    'What is said in the bath-house ought to be rinsed off there, {them} thinks. You hear nothing about anybody, and it is restful.',
  ],
};

/** With children; they have other news. */
export const CHILD_TALK_OF: Readonly<Record<string, readonly string[]>> = {
  'the weather': [
    'If it rains the street becomes a river, and {them} has a boat. It is a sandal, but it is ready.',
    'You are told where clouds sleep. It is behind the hill, and it is why the hill is wet.',
    'You are shown how far the last puddle went up. It went up to here, and then there was trouble.',
    'They ask whether it rains on the other side of the mountain too, and who told it to.',
  ],
  'the province': [
    'They ask what a province is. You explain. They ask whether it has a door.',
    'They have been as far as the mill. You are told about the mill.',
    'They ask whether you have met everybody in the world yet. You say that you are getting there.',
    'They are going to walk to the sea when they are bigger. They will be back for supper.',
  ],
  sweets: [
    'You are told how to make one last until evening. It has never been done, but it is known how.',
    'They once got two, because an aunt did not know about the other aunt.',
    'They hold out a hand, open it, and it is empty and very sticky. That was it, they say.',
  ],
  kites: [
    'It flew over the roof, and over the other roof, and it lives in the pine now.',
    'You are allowed to hold the string. You are told that you are doing it wrong, and then how.',
    'The secret is the tail. This one has a tail from a sash that nobody was wearing.',
  ],
  'spinning tops': [
    'Theirs beat a bigger one. The bigger one is crying, or its owner is.',
    'You spin it, and it falls over. You are patted on the sleeve.',
    'It sleeps when it stands quite still, they whisper. You both hold your breath until it wakes up.',
  ],
  frogs: [
    'There is one in their sleeve. There was one in their sleeve.',
    'The big one is a lord, and the others have to listen. You listen too. He speaks well.',
    'They can do the sound so that a real one answers. It takes a while, and then one does.',
  ],
  'ghost stories': [
    'An umbrella with one eye lives behind the store. It hops. They tell you so that you can be careful.',
    'They know one about a lady with a long neck. At the best place they have to stop, because it is getting dark.',
    'You tell one. They are not frightened at all, and ask whether you could walk with them as far as the corner.',
  ],
  horses: [
    'They fed one once. They show you all their fingers.',
    'When they have a horse it will be called Thunder, or Bean.',
    'They gallop beside you for the length of the street, and have to be given water at the end.',
  ],
  duels: [
    'You are killed with a radish, fairly and in front of witnesses.',
    'They ask whether it hurts. You say yes. They think about that, with the stick held lower.',
    'They teach you a cut that nobody knows. You fall down from it, and somebody’s grandmother claps.',
  ],
  festivals: [
    'Last year they were carried on somebody’s shoulders and saw everything, mostly hats.',
    'They know how many days it is. They ask you to count too, in case some have gone.',
    'They may hold a lantern this time, with both hands. You are shown how, with a turnip.',
  ],
  kindness: [
    'A cat had no house, so it got their hat. They would like you not to mention the hat.',
    'They gave half their rice ball to a boy, and then he was not a stupid boy any more.',
    'They ask why you are by yourself, and keep you company as far as the well.',
  ],
  thunder: [
    'It is only a drum, they tell you. A very big one. And whoever drums cannot see under blankets.',
    'They cover their navel, so that it cannot be stolen, and advise you to do the same.',
    'They were not afraid last time. The dog was, and they had to hold the dog all night.',
  ],
  lessons: [
    'They can write “one”, “two” and “three” already. It is four that goes wrong.',
    'They ask what you had to learn. When you tell them, they look at your swords as if there had been a mistake.',
    'The teacher says everything twice, so they only listen the second time.',
  ],
  'rice gruel': [
    'If you blow on it long enough it is time for something else.',
    'It is for ill people. They are never ill. They feel that this has been overlooked.',
    'They do the face that they do. You are asked to guess what is in the bowl, and you guess it.',
  ],
  'going to bed': [
    'All the good things are said after they are in bed. They have heard them through the wall.',
    'They are not tired. They tell you so sitting down, and then leaning.',
    'They asked whether the sun has to, too. Nobody could say that it did not.',
  ],
  haircuts: [
    'They held still once, and look. You look. It will grow.',
    'The scissors are cold and they talk, right beside the ear. You had forgotten that.',
    'They ask whether your hair hurts when you comb it, and if not, what you do to it.',
  ],
  waiting: [
    'They have been waiting since morning. It is morning.',
    'You teach them to count the slats of a shutter. They finish, and start on yours.',
    'They ask how long a while is. You say: from here to the bridge. They run to the bridge, and it is over.',
  ],
};

/** How a talk ends that nobody will remember. */
export const TALKS_RUN_DRY: readonly string[] = [
  'A bucket has to be fetched, all at once.',
  'You say the next thing at the same moment, both stop, and neither begins again.',
  'They look at the sky, then at the lane, then at anything that is not you.',
  'A neighbour goes by with a ladder, and is greeted like a rescuer.',
  'The answers get shorter, until there is only a nod, and then not that.',
  'They have heard that one. They tell you how it ends.',
  'You notice that you have been talking for some time.',
  'There is a pause that a dog uses to bark in.',
  'They wish you a good day in the voice of somebody shutting a shop.',
  'They remember a pot on the fire. There is no smoke over their roof.',
  'Somebody calls a name from a window. It is not theirs, but they go and see.',
  'They agree with you, and with that it is over.',
  'You both look at the same hen. It does what it can.',
  'They say how late it has become. You have only just begun.',
  'You ask a question, and get your own back, somewhat used.',
  'They pick a thread off a sleeve, look at it, and go on looking.',
  'A cart comes by, and you both make room for it. Neither of you comes back to the middle.',
  'They have begun to count something on their fingers. It is not what you are saying.',
];

/**
 * The children's counterpart of `TALKS_RUN_DRY`, with seven lines to its eighteen, so each list
 * needs its own length when one is drawn. No line names a subject, which lets it follow any talk,
 * even on a subject that `CHILD_TALK_OF` has no entry for. `taxes`, for instance, is a key of
 * `TALK_OF` but not of the children's table; a lookup there yields `undefined`, although
 * `Record<string, …>` may let it pass as a list. The lines are plain strings without season or
 * `{them}`, and can be shown as they stand. They say “they” from the first word, so the child
 * should have been named before.
 */
export const CHILD_TALKS_RUN_DRY: readonly string[] = [
  'They have seen a beetle, and you are no beetle.',
  'Somebody calls from round the corner, and there is only dust where they were standing.',
  'They tell you that you are boring. They say it quite politely.',
  'They stand on one leg, and then on the other, and then they have to go.',
  'They ask whether that was the end of the story.',
  'They were only resting, and now they have rested.',
  'They yawn, and count how many of your teeth show when you do.',
];
