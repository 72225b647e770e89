/** Further ways to tell what a new season brings. The endings of `crow-ignore` have no full stop: the boon follows in brackets. */
import type { MoreEventTexts } from '../../rules/records/events';

/**
 * Holds extra wordings as plain data, keyed by event id: `prompt` lists openings, and `choices`
 * maps a choice id to endings grouped by outcome (`done`, `success`, `failure`, `disaster`). A
 * bare string carries no condition, while a `{ when, text }` entry names one, and several entries
 * may share it, as the four `masterless` ones in `rivals-insult` do. `omen` adds openings only, so
 * its `choices` is empty. `{amount}` under `keep-it` is literal text in ordinary quotes, not
 * interpolated here, so it must survive rewording exactly. `as const` keeps keys and strings as
 * readonly literal types, while `satisfies` checks each entry's shape but accepts any string as an
 * event id, so a misspelt one still compiles.
 */
export const MORE_VILLAGE_TEXTS = {
  'province-fever': {
    prompt: [
      'First the ferryman had the fever, and then everybody who had crossed by the ferry. This morning your bones ache one after the other, in order, as if they were being counted. Most people are on their feet again in a week. The ferryman is not, but he was always a gloomy man.',
      'You put down your cup, and it lands beside the table. Your neighbour looks at you, takes three steps back, and asks very kindly from there how you feel. Half the province has had this fever since the last moon, and the greater half of that half has got over it.',
      'They hung paper demons along the street to frighten the sickness off, and it seems to have come in to look at them. You are hot, and then you are cold, and then you are both. People tell you to drink, to lie still, and, if it is no trouble, to settle any small debts.',
      {
        when: 'winter',
        text: 'It is snowing, and you have thrown off both quilts and asked who lit the brazier. Nobody has lit it. The fever came through the pass with the last carts before the snow, and has been going from house to house since then, like everyone else who is shut in.',
      },
      {
        when: 'summer',
        text: 'The whole village is hot, so it takes until evening before you notice that you are shivering. By then your teeth have started. It is the fever from down the river. It goes in at one end of a person and out at the other, people say, and only sometimes forgets to leave.',
      },
      {
        when: 'child',
        text: 'Your child has laid a wet cloth on your forehead, most of it in your eyes. It is the fever that is going round the villages. "Are you one of those who get up again?" you are asked, from very near. You say that you are, and mean to see to it.',
      },
      {
        when: 'old',
        text: 'You have had this fever before, in the year of the great snow, and it has come back to see how you are getting on. So far it seems pleased. The young ones throw it off in a week. You lie there with your teeth going and try to remember how it was done.',
      },
    ],
    choices: {
      healer: {
        done: [
          'The healer looks at your tongue, your nails and your purse, and is satisfied with all three. By cockcrow you are wet through and asking for soup.',
          'You are given a drink made of bark, and another, made of another bark, to take away the taste. Toward morning the fever leaves all at once, like a guest who has just remembered something.',
          'All night a dry, cool hand comes and goes at your wrist. In the morning there is a bowl of gruel, and a bill, and no fever.',
          '"Hot head, cold feet," says the healer, and has you turned round in your own bed. At first light the shivering stops.',
        ],
      },
      'ride-out': {
        success: [
          'It shakes you, finds nothing loose, and goes on to the next house.',
          "You sweat through two mats and a pillow. On the third morning it is gone, and so is the neighbour's dog, which had moved in on your feet.",
          'There is one bad night, in which you win an argument with the ceiling. After that there is soup.',
          'You tell it that you have no time for this. It takes offence, though not before the second evening.',
        ],
        disaster: [
          'You can hear them discussing, quite near by, who is to have the good kettle.',
          'It is snowing in the room. You say so, and somebody agrees with you, in the voice that is kept for agreeing.',
          'The carpenter puts his head in, looks you over from one end to the other, and goes out again to cut a little more.',
          'Your dead come to see how you are. They are very nice about it, and have left a place free on their side of the mat.',
          'Whoever changes the cloths no longer tells you that it will be better tomorrow. You had not noticed how much you liked to hear it.',
          'They have moved your bed to where it can be seen from the road, so that people can bow as they go by.',
        ],
      },
    },
  },

  'rivals-insult': {
    prompt: [
      'A rival house\'s man holds his sleeve to his nose as you pass his table. "Something has come in from the yard," he tells the teahouse. He barks, once, quite well, and the whole room turns round to see what you will do.',
      '"Sit," says somebody in a rival house\'s colours, as you look for a place in the teahouse. You were about to. "Good dog," he says, and they are slapping the tables as far back as the kitchen.',
      {
        when: 'masterless',
        text: '"Do they let dogs in here now?" The question goes up to the ceiling from a table of a rival house\'s men, so that the whole teahouse can have some of it. "Even the ones without a master?" The biggest of them whistles for you, on two notes, and the laughter comes before he has finished.',
      },
      {
        when: 'masterless',
        text: 'The retainer has had his hair oiled and his rival lord\'s crest starched, and has been waiting for somebody to be seen by. You come into the teahouse. "Ah," he tells the full room, "a dog with no master. Has it been fed?" And he puts his bowl on the floor. It gets a good laugh. There is still some rice in it.',
      },
      {
        when: 'masterless',
        text: "He has made a verse about you. He wears a rival house's colours, and he gives it from the step, to a teahouse packed to the walls. There is a dog in it, and there is no master in it, and they are laughing at the second line already. The worst of it is that it scans.",
      },
      {
        when: 'masterless',
        text: 'You have sat down in the last free place in the teahouse when the talk stops. One of a rival house\'s men is going from cushion to cushion on his knees, sniffing, with a good deal of art. He gets to you. "Here it is," he says. "Wet dog, and no master\'s smell on it at all." Even the kettle seems to be laughing.',
      },
      {
        when: 'winter',
        text: 'Everybody who could get in out of the snow is in the teahouse, and nobody can get out again for laughing. "Leave the door," the man from the rival house has just called across the room. "That dog is just going out again." He holds up a bone from his soup, so that people at the back can follow.',
      },
      {
        when: 'old',
        text: '"That one has gone grey round the muzzle," says the young man in a rival house\'s colours, loudly, to a full teahouse, "and still it comes in for scraps. Poor old dog." His friends laugh at once. The older men look into their tea, and then, since everybody else is doing it, they laugh as well.',
      },
      {
        when: 'sworn',
        text: '"I hear that a house throws it scraps these days," says the rival\'s man, with his elbows on two tables. "It is still a masterless dog. It has only found out where the kitchen is." The teahouse is full, and likes it, and somebody at the back asks him to say it again.',
      },
    ],
    choices: {
      'answer-with-steel': {
        success: [
          'He yields. You ask the maid whether the dog may have its tea now.',
          'He says that it is a scratch and that he could go on. Then he looks at his hand, which is red to the fingertips, and yields.',
          'His friends have been holding his cloak for him. He yields while they are tearing it into strips.',
          'He fights as he talks, a little too long. You wait for the end of a flourish, and there is his wrist, and he sits down on the teahouse step to yield.',
        ],
      },
      'swallow-it': {
        done: [
          'There is an answer. It comes to you on the bridge, complete, and very good.',
          'You get up, bow to the owner, and go. It is nine steps to the door. You had never counted them before.',
          'You leave your tea half drunk, and stand in the road for a time with nothing in your hands.',
          'The boy at the door has turned your sandals round, so that they point to the street. He does not look up.',
          'You let it lie, and walk out. For some days so does everybody else, with great tact, in every shop that you go into.',
          'Behind you the laughter goes on for a little longer than it has breath.',
        ],
      },
    },
  },

  'duel-of-honour': {
    prompt: [
      'The paper is so thin that you can see your thumb through it, and the writing so fine that you read it three times before you find the threat. A samurai whom people have heard of asks for the honour of a formal duel, on the shrine field, at dawn. He has taken the liberty of asking some witnesses.',
      'There are two lines about the season, three about your reputation, and then, in the same good hand, the shrine field, at dawn, in front of witnesses. It is a samurai of some name who would like to fight you. It is also the friendliest letter that you have had all year.',
      'The letter has been scented, sealed, and carried here on a tray. You open it expecting a wedding. It is a samurai with a name, who requests a formal duel on the shrine field at dawn, lists the witnesses in order of rank, and hopes that this finds you in good health.',
      {
        when: 'old',
        text: 'He is twenty-four, he writes, on paper that you could not afford, and has admired you since he was a boy. It gives you a turn. He would therefore count it an honour to meet you at dawn on the shrine field, formally, before witnesses, while there is still the opportunity.',
      },
    ],
    choices: {
      'accept-duel': {
        success: [
          'He is better at bowing.',
          'He has dressed for the stroke that he was going to make. You make another.',
          'It is so quiet that you can hear one of the witnesses peeling an egg. He is still peeling it when the samurai lowers his sword.',
          'At the second exchange he finds that the sun has come up, and that it is behind you.',
        ],
        failure: [
          'You make one mistake, and he has come a long way to be there for it.',
          'He is very good. People tell you so for weeks, in case it should be a comfort.',
          'The mist lifts just in time for everyone of note to see you fall.',
          'It is a clean cut, and much admired. You are carried home by the ones who had put money on you.',
        ],
      },
      'decline-duel': {
        done: [
          'You write that you have a cold, a vow, and an aunt on the way. Any one of them would have been enough.',
          'You send a courteous refusal, on the back of his own letter. By noon it is known that you could not even spare the paper.',
          'The witnesses had been invited, so they come anyway, and look at the field.',
          'You decline with regret. The regret is being acted in three teahouses by evening, with a limp.',
        ],
      },
    },
  },

  'wandering-teacher': {
    prompt: [
      "The innkeeper has a guest who pays in advance and folds his own bedding, and it worries him. The old man's cloak has been patched with other patches. He kept a sword school in the capital once, it is said, until there was some business with a lord's nephew. He will teach here too. He takes money, or he takes an interest.",
      'You see the children first: six of them in the inn yard, each on one leg, in perfect silence. "I only asked them to wait," says the old swordsman. His cloak is mostly thread. They say that people used to be turned away at his gate in the capital. He would take a pupil for a fee, or for a reason.',
      'He has the small room at the inn, a cloak that is held together by its mending, and, thirty years behind him, a school in the capital with two hundred pairs of sandals at the door. He teaches anybody who can pay. Now and then he has been known to teach somebody who could not.',
      'The old man at the inn has been watching you cross the yard. "Whose shoulder is that?" he asks. "You carry it as if you were minding it for someone." The innkeeper whispers that he once had a school in the capital, which one would not think to look at the cloak. He can be hired. He can also, it is thought, be convinced.',
      {
        when: 'winter',
        text: 'The snow has shut the pass, and so the inn has, until it opens, a master of the sword who had only stopped for soup. He had a school in the capital before his cloak looked like that. He is bored, he says, and would teach for money, or for something in the pupil that would keep him awake.',
      },
      {
        when: 'old',
        text: 'The old swordsman at the inn is older than you are. You had stopped expecting that of teachers. His cloak is in its third set of patches, and in the capital, people say, his school had a gate with a roof. He looks at your hands and says that it is late, but not dark. He will want paying, or persuading.',
      },
    ],
    choices: {
      'pay-sword': {
        done: [
          'In seven mornings you are hit with a spoon, a sandal, a radish and, on the last day, as a mark of respect, with the practice sword.',
          'He has you draw, and put it back, and draw. On the sixth morning he lets you finish the cut, and you see what the putting back was for.',
          'For a week, in the yard behind the inn, you learn to stand. The hens no longer trouble to get out of your way, and he counts it as progress.',
          '"Again," he says. It is the only word that you get for your money, and it is worth it.',
        ],
      },
      'pay-letters': {
        done: [
          'There are four ways to read the line. He shows you three of them, and goes to bed.',
          'You have always skipped the notes. He reads only the notes. That, it turns out, is where people said what they thought.',
          'He reads the classics as others read a bill, looking for the mistake. By the last evening you have found one by yourself.',
          'You sit with a borrowed book between you, and a moth between you and the book. He makes you say each page in your own words, and then in fewer.',
        ],
      },
      'impress-him': {
        success: [
          '"Your teacher was bad," he says. You tell him that you had none. "Then there is less to throw out," he says, and he waives the fee.',
          'You say that you would like to stop being afraid. He moves his things off the other half of the mat.',
          'He has you carry a full bowl across the yard. You spill some, stop, and look at the ground to see why. The lessons are free, he tells you, because of the looking.',
          'You ask for nothing, and sweep the yard. When you come to put the broom back, a wooden sword is standing in its place.',
        ],
        disaster: [
          'You show him your best stance. He looks at it for some time, and asks you what it is for. Then he drinks up and goes.',
          'You bow so low that your scabbard comes up behind you and takes the teapot. He finishes what is in his cup, since that is now all there is, and moves on.',
          '"I learn quickly," you tell him. "Yes," he says sadly, "they were all quick," and puts on his hat.',
          'You tell him that the sword is the soul of the warrior. He says that he had been wondering where he left his, pays for the tea, and goes to look for it.',
        ],
      },
    },
  },

  'family-matter': {
    prompt: [
      "You have cousins whom you only see at funerals, and nobody has died. They kneel in a row and look at their hands. The family signed for a loan, your house's name is on the paper, and it has come due. The moneylender's men have come as well. They are outside, admiring your gate.",
      "First they praise the roof. Then they praise the tea, the weather and your health, in falling order of truth, and all of it to the floor. You ask them how much. It is an old debt of the family's, it is due, and the house's name stands under it. The moneylender's men have said that they would sooner not call again.",
      "The paper has been folded and unfolded until it came apart in four. Your kin lay the quarters on the mat and push them together with lowered eyes. On one is the debt, on another the date, which was yesterday, and your house's name runs across the middle. The moneylender's men, it seems, have a copy in better condition.",
      "An aunt has been chosen to do the talking, and two nephews to do the bowing. A family debt has come due. She says the sum quickly, as one draws out a splinter, and then she says that your house's name is on the paper. The moneylender has started sending his men round with a handcart, to look at the furniture.",
      {
        when: 'summer',
        text: "They have brought you a melon. People of your own blood do not carry a melon for two days unless it is about money. They set it down and do not look up. A debt of the family's is due, your house's name is on it, and the moneylender's men have followed the melon as far as your gate.",
      },
      {
        when: 'winter',
        text: "They came away by the back door, in their house clothes, in the snow, because the moneylender's men were at the front. Now they drip on your mats and cannot look at you. It is the family's debt. It fell due with the first frost, and the name on the paper is your house's.",
      },
      {
        when: 'child',
        text: '"There are people at the back who have our nose," your child reports. They will not come further in than the kitchen, and they will not look up. The family owes money, it should have been paid by now, and your house\'s name is on the paper. The moneylender\'s men, your child adds, are at the front, and have no noses to speak of.',
      },
    ],
    choices: {
      'pay-debt': {
        done: [
          'The moneylender wets his thumb, counts, and hands you the paper with a bow. It burns for a long time. There was a good deal of interest in it.',
          'You pay before they have finished explaining. Your kin watch the paper in the hearth until the last corner has gone, the one with the thumbprint.',
          'You burn it in the yard. An uncle asks whether he might have the ashes, and puts them on his beans.',
          'Nobody thanks you, since that would mean that there had been something. The paper is smoke by supper, and at supper they talk about the roof.',
        ],
      },
      negotiate: {
        success: [
          "The moneylender's beads click for some time in one direction. Then, one by one, they click back.",
          'You ask him to explain the interest to you as he would explain it to the magistrate. About halfway through he finds that he would rather not.',
          'You offer to pay him exactly as he paid the temple for its new roof. He is silent. Then he asks for his hat, and forgets the paper on purpose.',
          'You speak of his father, who lent money for forty years and was asked to weddings. He looks at the paper, and at the wall, and then he folds the one and leaves by the door in the other.',
        ],
      },
      'turn-them-away': {
        done: [
          'You tell them that this is another branch of the family. All of them have your nose.',
          'You close the door gently. It makes the same sound.',
          'The bar goes across the gate. On the other side an old voice explains to a young one that you must be having a hard year.',
          'You say that the house has paid enough. They bow to the house, since it is there.',
          'They ask whether they may stay until the rain is over. It is not raining.',
          'They leave behind the present that they had brought you. It stands on the step until evening, and you use the back door.',
        ],
      },
    },
  },

  windfall: {
    prompt: [
      "You sit down on the step of a roadside shrine to shake a stone out of your sandal, and the step chinks. Under you is somebody's purse, packed tight. The road lies open in both directions with no one on it, and that will change as soon as somebody puts a hand in a sleeve.",
      'A crow on the step of the wayside shrine is pulling at a purse and cannot shift it. It sees you, thinks it over, and walks off like a customer who was only looking. The purse is as heavy as the crow found it. There is no one on the road. There soon will be, running.',
      'Somebody knelt at this little shrine not long ago. There are two dents in the gravel, and between them lies a purse. To judge by its weight, the prayer was not about money. You look up the road, and down it, and there is not even dust.',
      'You have kicked it along as far as the wayside shrine before it occurs to you that pebbles do not jingle. It is a good purse, and full. Nobody is in sight, and for the moment you and the stone fox are the only ones who know that anybody has lost it.',
      "Beside the offering dish at the roadside shrine lies a purse that is not an offering. Offerings are lighter, and are not tied with a traveller's knot. The road is empty as far as the next hill, where somebody must be about to order noodles.",
      {
        when: 'winter',
        text: 'There is one hole in the smooth snow before the roadside shrine, as deep as your forearm, and at the bottom of it a fat purse. The footprints that go past it are already filling. Whoever made them has not looked back yet, and it is a long way to the next fire.',
      },
    ],
    choices: {
      'keep-it': {
        done: [
          'It is {amount} mon. You count it behind a hedge, which is not where people count their own.',
          "There are {amount} mon in it, and a child's milk tooth in a twist of paper. You walk on. You do not throw the tooth away.",
          'You go on with {amount} mon more than you had, and order the good fish at the next inn. It tastes of fish.',
          'It comes to {amount} mon. You bow to the shrine in passing, in case it was looking.',
        ],
      },
    },
  },

  'night-robbery': {
    prompt: [
      'You have been meaning to mend that floorboard since last year. Tonight it gives a single creak, outside your door, and you lie in the dark and are glad of every lazy day. There are three of them, or two and a heavy one. They have not stopped at the kitchen. They are going straight to the strongbox, which is full.',
      '"Left foot," somebody breathes on the other side of the screen, "then not that board, then left again." The board creaks all the same. They have been told the way by someone who knows it, through the passage, past the chest with the bedding, to the place where the strongbox stands. It has seldom stood so heavy.',
      "The mice stop first. Then a board takes somebody's weight in the passage, and nothing follows, as it would if a person were only going for water. They are standing still to find out whether you woke. They are already at the right door, and behind it is a full strongbox.",
      'A floorboard creaks, a lamp that you did not light shines under the screen, and several people are quarrelling in whispers over who is to carry the strongbox. They know where it is. They even seem to know what is in it, which is more than you told your own kin.',
      {
        when: 'summer',
        text: 'All the frogs in the garden stop at once. Somebody steps up out of the wet grass on to the veranda, takes his sandals off, from habit, and finds the board that creaks. There are others behind him. They do not look into any other room. The strongbox is full, and it has been spoken of.',
      },
      {
        when: 'winter',
        text: "Cold is running along the floor from a door that you had shut. A board creaks, and then another, nearer. You can see your breath, and beyond the screen you can see somebody else's. They have come through the snow for the one full strongbox in the street, and they know which wall it stands against.",
      },
    ],
    choices: {
      'fight-thieves': {
        success: [
          'You say good evening. It is the last thing that they expect. They leave through three different shutters, one of which was open.',
          'The biggest of them runs into the pillar. The others take it for you, and run too.',
          'You know where the floor creaks. It tells you where each of them is standing, and one by one you go and tell them.',
          'They get away with nothing, and leave a good rope behind, and a packed supper.',
        ],
      },
      'let-them': {
        done: [
          'Somebody tucks the quilt in round your feet on the way past. You lie awake and think about that until morning, and about the money.',
          'One of them knocks his head on the beam and begs its pardon. He must have been well brought up. Then the lid of the strongbox goes, and the counting starts.',
          'You count their steps on the way out, and they are heavier than they were on the way in.',
          'They are quick about it, and there is not a scratch on the lacquer. They have even picked out the worn coins, and left you those.',
        ],
      },
    },
  },

  'village-fire': {
    prompt: [
      '"It is only the kitchen," the man keeps telling everybody, "it is only the kitchen." Behind him it has become the roof. The temple bell is hammering into the dark, the next thatch in the row has started to smoke, and people are lining up from the ditch with buckets, tubs, and one large hat.',
      'You think that it is morning, and that the light is on the wrong wall. Then the temple bell begins to hammer. A kitchen in the lower street has let its fire out, a whole row of roofs lies downwind of it, and half the village is running the one way with buckets and the other way with grandmothers.',
      'Everybody in the street is shouting something different, except for the temple bell, which keeps to one thing. A hearth has got out. It has had the kitchen, and is looking along the row of roofs for something to follow it. From the well comes a line of people with buckets, shorter than it ought to be.',
      'The bell wakes you, and then the smell, and then your own feet on the cold ground. Down the street a kitchen is burning with the door politely shut. Sparks are dropping on the next roof in the row, and on the one after that, and people in their night clothes are making a line to the ditch, one bucket to every three of them.',
      {
        when: 'summer',
        text: "There has been no rain since the planting, and fire goes along the thatch like news. It was one kitchen when the temple bell began. Now the neighbours' roof is listening, and the whole row behind it. A bucket line has formed down to the river, which is a long way off this summer.",
      },
      {
        when: 'winter',
        text: 'They are breaking the ice on the ditch with a rice pestle while the temple bell hammers over their heads. A kitchen fire has climbed out through the roof, and all along the row the snow is sliding off the thatch, as if to make room. The first buckets come up the line half full of ice.',
      },
      {
        when: 'child',
        text: 'Your child is standing beside your bed with your sandals, left and right the wrong way round. "The bell is cross," you are told. It is the temple\'s, hammering. Down the street a kitchen is alight and a row of roofs is next, and between the well and the fire there is a line of buckets with a gap in it as wide as you.',
      },
    ],
    choices: {
      'join-line': {
        success: [
          'Somebody has to think of pulling down the fence, and it is you. The fire comes up to the gap, looks across, and dies.',
          "When the well gives out they pass up bath water, rice water, and somebody's soup. It is enough. The whole street smells of leeks.",
          "You stop being anybody in particular and become the part of the line between the barber and the barber's wife. Toward morning two roofs are steaming, and all the others are only wet.",
          'The wind turns at dawn and finds nothing left to work with, since forty people have poured half a river over it. You were one of the forty, and they know which.',
        ],
      },
      'watch-fire': {
        done: [
          'Somebody runs up with two buckets, sees that you are not coming, and leaves you one.',
          "The light is very good. You can see everybody's face by it, and they can see yours.",
          'You guard your gate with great care against a fire that is going the other way.',
          'They carry a grandmother past you on a shutter. She wishes you a good evening.',
          'There is not a scorch on your house. For weeks people stop in front of it and point this out to one another.',
          'You wet the roof, the gate and the woodpile. It is the only wet woodpile in the street, and it is much admired.',
        ],
      },
    },
  },

  'winter-famine': {
    prompt: [
      'The pines along the road have been stripped of their bark as high as a grown man can reach, and since yesterday a little higher. The rice was thin this autumn. The headman has started on his round with a sack, and holds it by the bottom as well as the top, so that it will look like something.',
      'There is a smell of resin over the lower street, and it comes from the cooking pots, where they are boiling bark. That is what a thin harvest smells like by the time it has got to the poorest. The headman is going from gate to gate, asking what each can spare, and he begins by telling them what he has given himself.',
      'Nobody has thrown anything away since the first snow, and the dogs have become thin and polite. The autumn rice did not reach. In the low houses it is bark now, twice a day, and the headman is out collecting for them, with a face like someone who has been doing sums in bed.',
      '"A cup," says the headman. "A cup from every gate makes a bale." The harvest was short, and down by the ditch they are boiling bark and telling the children that it is tea. He has worked it out, gate by gate. It comes right only if nobody says no.',
      {
        when: 'child',
        text: 'Your child went out this morning with a rice ball and has come home hungry, and will not say who had it. The autumn harvest was thin. There are houses by the ditch with bark in the pot. Now the headman is at the gate with his sack, and the two of them look at each other like people in the same line of business.',
      },
      {
        when: 'old',
        text: 'You have eaten pine bark. It was a long time ago, and you could still say which side of the tree is better. The rice was thin this autumn, and there are pots in the lower street with that smell again. The headman is collecting from gate to gate. He is too young to know it, and has come to you first.',
      },
    ],
    choices: {
      'shut-gate': {
        done: [
          'The headman says that he understands. He has said it at enough gates by now to be good at it.',
          '"Every house must look to itself," you tell him. He writes it down, having nothing else to write down.',
          'You tell him to try next door. He has come from next door, and there is a bowl on the cart, half full, with a cloth over it.',
          'The handcart has a wheel that squeaks. All down the street you can hear where it stops, and for how long.',
        ],
      },
    },
  },

  omen: {
    prompt: [
      'The first night people called it pretty. The second night they called the children in. Now it is the third, and the star stands over the western hills as red as before, with its tail up. The monk says that it is only a star. He has said so nine times.',
      'It is red, it has a tail, and it has been over the western hills for three nights running. The inn has put up the price of the rooms on that side. The monk was asked what it means, looked troubled, and answered some other question.',
      'For the third night it hangs above the western hills with its red hair streaming. There are six people in the village with enemies, four with a bad conscience and one with a sick cow, and it has come for each of them. Even the monk is fasting, and it is not a fast day.',
      'The hens have not laid since it came. It has been three nights now, a red star trailing its tail over the hills in the west, and people go out to look at it with their hands over their purses. The monk looks too, for longer than he would need to if he knew.',
      {
        when: 'war',
        text: 'With a war on, nobody has to ask what it means, only for whom. It has hung over the western hills for three nights, red, with a tail like a pennon. Each side has sent to say that it is meant for the other. The monk, who prays for both, is not sleeping.',
      },
      {
        when: 'old',
        text: 'You have seen one before, when you were small enough to be lifted up for it. Nothing came of it, so far as anybody told you. This one is red, and has dragged its tail over the western hills for three nights, and the monk has come to ask you, quietly, what your grandfather did.',
      },
    ],
    choices: {},
  },

  'omen-crow-at-gate': {
    prompt: [
      'You go out to look at the crow on the gatepost. The crow looks at you. It is you who goes back in. It has been sitting there since first light with its face to the door, and the neighbours have remembered that they had something to do at the other end of the street.',
      'It has not cawed once, and that is what people do not like. A crow has been on the gatepost since first light, looking at the door, and any other crow would have had something to say about it.',
      'There are thirty gateposts in the street. Since first light a single crow has been sitting on yours, with its face to the door, and the neighbours are being very nice to you.',
      'The fish seller has put down your fish at the corner, and called to you from there. On the gatepost sits a crow. It came at first light, it is looking at the door, and it does not so much as turn its head for the fish.',
      {
        when: 'winter',
        text: "There is snow on the crow's back, so it has not moved since it came, and it came at first light. It sits on the gatepost and looks at the door. Every other bird in the village is under a roof.",
      },
      {
        when: 'child',
        text: 'A crow has been sitting on the gatepost since first light, with its eye on the door, and the neighbours are crossing the road. Your child has given it a name. You would rather that had not happened.',
      },
    ],
    choices: {
      'crow-offering': {
        done: [
          'It leaves one grain in the dish. The old woman across the road says that this is the polite amount.',
          'You put out rice and, after some thought, a little fish. It takes the fish first, like a guest of some standing, and is gone over the roofs.',
          'The crow waits until you have finished bowing. It seems to have been brought up with that.',
          'You bow to a bird, and feel foolish, and it eats. Then the post is only a post, and you feel less foolish than you had expected.',
        ],
      },
      'crow-ignore': {
        done: [
          'It flies off at last, quite slowly, in the direction in which you have to go tomorrow',
          'It is a bird. You tell yourself so at noon, and at dusk, and once in the middle of the night',
          'When you next look out it has gone, and you would have liked to see it go',
          'You wave a broom, and it leaves, and a single feather stays behind on the step. Nobody in the house will pick it up',
          '"A bird," you tell your neighbour. He says of course, and moves his bench to the other side of his door',
          'You get on with your work, and all day long you put things down and cannot find them again',
        ],
      },
    },
  },
} as const satisfies Record<string, MoreEventTexts>;
