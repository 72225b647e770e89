/** What was seen at paid work and at the lord's duties: one line of it stands over what it brought. */

interface WorkTales {
  /**
   * For work that came off. There are from three lines (several of the duties) to eleven
   * (`gig-errand` and `duty-bandits`), so an index must be taken from the length of the list in
   * hand. Some lines count days, and agree with `days` in the postings of jobs.ts: the guard's
   * tale lasts "exactly five nights" for a job of 5 days, the carters sing for seven days on an
   * escort of 7, and the warband has "ten days of wet feet" for 10. If the length of such a job is
   * changed, its lines have to be changed too.
   */
  readonly done: readonly string[];
  /**
   * For work that came to nothing. There are four lines for errands, labour, courier runs and the
   * night watch, and three for everything else. With so few, the same line soon comes round again.
   * Pay in jobs.ts knows five outcomes, but there are only two lists here, so whoever picks a tale
   * has to bring the five down to two first. The half-paid `mixed` is the one that needs a
   * decision: a night watch of 260 mon then brings 130, and neither list is written especially for
   * it. Lines here also lean on the length of the work, such as "on the second morning" for labour
   * of 2 days.
   */
  readonly failed: readonly string[];
}

/**
 * Keyed by the id of the work: the six `gig-` and four `merc-` ids of the postings in jobs.ts, and
 * seven `duty-` ids. The key is any string, so the compiler does not notice a job without tales or
 * a misspelt id; the lookup then gives undefined, and reading `done` from it throws. A new posting
 * therefore needs an entry here under exactly the same id. Within an entry the compiler does ask
 * for both lists, though it accepts empty ones. The lines have no places to fill in, unlike those
 * in word-of-work.ts, and can be shown as they stand.
 */
export const WORK_TALES: { readonly [workId: string]: WorkTales } = {
  'gig-errand': {
    done: [
      'Eleven doors, and at nine of them somebody wanted to talk.',
      'The parcel turns out to be a cat. It arrives in a better temper than you do.',
      'Two shopkeepers who have not spoken for a year speak through you all day, very politely.',
      'You are given tea at every stop, and find out what that does to an afternoon.',
      'One parcel must be signed for by a grandmother. It takes her two cups of tea and a new brush.',
      'You carry a fish across the whole town, and eleven cats with it.',
      'A boy shows you a short cut. It goes through his aunt’s kitchen, and his aunt is in it.',
      'You bring a hat to a man who is wearing one just like it. He pays, and looks thoughtful.',
      'The last address is a well. You call down, and somebody answers.',
      'The seaweed has to go back. You carry it there three times, and the third time it stays.',
      'You are to say that the bill is only a reminder. You say it to a man twice your size, and he is reminded.',
    ],
    failed: [
      'The pickles go to the widow, and her letter to the pickle seller. He is still reading it.',
      'You stop to ask the way, and are told it so thoroughly that it gets dark.',
      'You are told the third house after the willow. There was a storm last week, and there is no willow.',
      'The eggs arrive. It is only that they arrive together.',
    ],
  },
  'gig-labour': {
    done: [
      'By noon you know which of the planks over the canal gives way, and so does everybody below it.',
      'The barge rides higher with every bale, and you lower.',
      'An old carrier shows you how to let the bale walk by itself. You owe him your back.',
      'You learn the song to which one lifts. None of its words can be used at home.',
      'The foreman counts the bales, and then the men, and is satisfied with the bales.',
      'At noon the rice is shared out on leaves, and yours is as large as theirs. It was not, this morning.',
      'One of the steps has a hollow in it, from a hundred years of people like you.',
      'The foreman counts the bales aloud and the bargeman counts them under his breath. You are the only one whom both of them believe.',
      'It rains from the fourth bale on. Wet straw has opinions about your neck.',
      'At the evening meal your hand will not close round the chopsticks. The old carriers have brought spoons.',
    ],
    failed: [
      'A bale slips, and the canal takes it. Rice swells, and for an hour people come to look.',
      'You lift with the back, as everybody does once.',
      'On the second morning you cannot get up. The foreman has seen it before, and has already called your name off the list.',
      'You stack them as you would have liked to find them. They lean, they think about it, and they go.',
    ],
  },
  'gig-courier': {
    done: [
      'The last ri you run with a dog beside you who seems to know the way.',
      'At the post station they break the seal, read three words, and laugh until they have to sit down.',
      'You sleep in a hay barn with the letter under your shirt, and wake with the print of the seal on your ribs.',
      'A toll keeper wants to know what is in it. So do you, you tell him, and he lets you pass.',
      'You wear out one pair of sandals on the way there, and come back in somebody’s clogs.',
      'They had expected bad news, and have cooked for it. You are asked to stay and help.',
      'The ferryman will not cross in this current. You read him the name on the cover, and he crosses.',
      'You overtake a rival’s runner at the foot of the pass. He is sitting on a stone and looking at his own feet.',
      'It is handed over at dusk. The man weighs the letter in his hand, sighs, and asks you to stay and eat first.',
    ],
    failed: [
      'The river has taken the bridge. The next bridge costs you a day, and the letter was about yesterday.',
      'You run past the house and on through the village, until somebody asks what you are selling.',
      'The rain finds the oiled paper. What you deliver can be read by those who knew already what it said.',
      'You take the wrong fork in the dark, and are made very welcome in the wrong village.',
    ],
  },
  'gig-guard': {
    done: [
      'On the third night a ladder appears at the wall. You wait until he is at the top of it.',
      'The merchant comes down at midnight to see whether you are asleep, and meets your blade before your face.',
      'You learn the sounds of the storehouse: rats, beams, rats. Then one that is none of them.',
      'He had bribed the dog. Nobody had thought of bribing you.',
      'Four times it is only the wind. The fifth time the wind has a cough.',
      'Until the morning you and the other guard take turns at naming rivers. He makes up the last three.',
      'Two of them come to the gate with a sick uncle on a door. The uncle has boots on. You wish him a good recovery from where you stand.',
      'Nothing, nothing, nothing, nothing, and a hand under the shutter. You tread on it.',
      'The other watchman tells you his whole life, and it lasts exactly five nights.',
    ],
    failed: [
      'They come by way of the roof, while you are guarding the door as nobody ever guarded a door.',
      'You search every corner with the lantern. They stand in the dark behind it.',
      'There was one in the rice store all the time. He had been carried in with the rice.',
      'You run after the one who makes the noise. That is what he is there for.',
    ],
  },
  'gig-escort': {
    done: [
      'The carters sing one song for seven days. You will be able to sing it on your deathbed.',
      'You send the train round by the ford. At the bridge, you hear later, some men waited all day and caught a cold.',
      'Every bolt of cloth arrives dry. You do not.',
      'A wheel breaks in the one place where you would have chosen to rest.',
      'The merchant keeps his purse in his hat, and all along the road people greet the hat.',
      'An axle goes on the fourth day. While it is being mended you sell two bolts to the smith’s wife, at the merchant’s price.',
      'You let the slowest ox set the pace, and nobody has to be waited for.',
      'There is a rope across the road, and a boy who says that it is a toll. You pay him a rice ball, and he lifts it.',
    ],
    failed: [
      'The short way was short for a reason. The cloth merchant counts what is left, aloud.',
      'You had reckoned with bandits, and not with the moths.',
      'The carters will not go past the shrine after dark, and you have planned everything for after dark.',
    ],
  },
  'gig-bounty': {
    done: [
      'He lives in a charcoal burner’s hut and has planted beans. He asks whether somebody could water them.',
      'The drawing on the board flattered him. He is pleased to see that you brought it along.',
      'You follow the smoke, then the smell of fish, then the snoring, which stops.',
      'Half the way down he tells you about his mother. The magistrate’s men say that he tells everybody.',
      '“You took your time,” he says, and gives you his bundle to carry.',
      'He has shaved his head and joined a pilgrimage. The other pilgrims are glad to point him out; he does not sing.',
      'His own dog brings you to him, wagging.',
      'He asks what is being paid for him now, and is hurt by it.',
    ],
    failed: [
      'The hut is empty, and the ashes are warm. He has left you the beans.',
      'You bring in a man with the right scar on the wrong side. You apologise all the way back up the hill.',
      'A village has hidden him for two years, and it hides him very well from you.',
    ],
  },
  'merc-muscle': {
    done: [
      'He pays the whole sum in small coin, and makes you count it.',
      'His own guard has not been paid for months either, and fights like it.',
      'You need not say a word. The merchant talks for both of you, and ends by opening the chest.',
      'You sit down on his doorstep and sharpen your blade. By the evening meal the neighbours have lent him the rest.',
      'He owes, he says, and he is owed. You go with him to the next house, and from there to the next. The fourth man pays for all of them.',
      'He throws an abacus. It is a good one, and it goes into the reckoning.',
    ],
    failed: [
      'He has hired somebody, too, and has paid him better.',
      'There is nothing in the chest but a letter from another patron. It is about the same money.',
      'His mother opens. You come home with a bag of dried persimmons.',
    ],
  },
  'merc-road': {
    done: [
      'They come down between two bends, as somebody always does there, and go up again with fewer sandals.',
      'One arrow from the trees, one hole in a hat. The silk is not touched.',
      'The driver of the last cart sleeps through all of it, and calls you a liar at supper.',
      'A tree lies across the road, freshly cut. You let the oxen drink, and wait for whoever cut it to lose patience.',
      'They want to know whose silk it is. You tell them, and they look at each other and ask you the way to somewhere else.',
      'On the fifth morning one bandit is still following. He would like to know whether there is work.',
    ],
    failed: [
      'When the dust settles there is one cart less, and nobody can say on which side it left.',
      'They do not come out of the wood. They come out of the third cart.',
      'You hold the ford very well. They cross by the other one.',
    ],
  },
  'merc-vendetta': {
    done: [
      'For six days nothing leaves the warehouse but rumours, and most of those are yours.',
      'The carters find other roads. One of them asks whether your patron needs a carter.',
      'You buy every bucket in the street on the first day. After that nobody there is quite easy about fire.',
      'His best carter is getting married, and you send a barrel. The whole yard is asleep until the day after.',
      'You do nothing but write down who comes and goes, standing where they can see that you are writing.',
    ],
    failed: [
      'On the second evening the rival sends you out a bowl of soup. He has known from the first.',
      'You frighten the carters of the house next door. They had nothing against anybody.',
      'Your patron and his rival meet by chance at a funeral, and weep, and make it up. Nobody has thought of you.',
    ],
  },
  'merc-warband': {
    done: [
      'Ten days of wet feet for one hour on a hillside. The captain says that it is a good hour when it is only one.',
      'The line opposite breaks at noon. By evening both sides are looking for the same lost mule.',
      'You share a fire with men whose names you learn on the last day, when they are called out for their pay.',
      'The other side has hired a band as well. The two captains know each other, and the thing is settled by noon, with as little harm as looks decent.',
      'It is a bridge this time. You hold one end of it until nobody wants the other.',
      'You come back with somebody else’s helmet. It fits better than your own, and he does not need it.',
    ],
    failed: [
      'The skirmish goes through your camp instead of theirs. The captain has not been seen since.',
      'The pay chest was in the cart that was lost. There are long faces, and then there is no warband.',
      'You are told to wait for the drum. It was captured in the first hour.',
    ],
  },
  'duty-patrol': {
    done: [
      'A man with a drawn sword is waiting for somebody else at the second bridge. You persuade him to stop waiting.',
      'At dusk the doors along the road close one by one. On your way back some of them are open again.',
      'Children follow you as far as the last field, at a distance, in step.',
      'Somebody has been cutting purses at the ferry. He tries yours, which settles it.',
      'A lamp is burning in the mill, and the miller is in bed. The man with the sack is surprised at how quietly you came.',
      'Three drunk spearmen want to know who you think you are. You tell them, and one of them can still carry the other two.',
      'The boundary stone has moved two paces since spring. You catch it moving.',
      'There is a fresh grave by the road, and it is full of rice. You sit down behind it until its mourners come.',
    ],
    failed: [
      'You hear the whistle on your left and run to the left. It was meant for the one on your right.',
      'You walk the whole road and meet nobody. They were walking it, too, a bend ahead of you.',
      'Two villages complain of the patrol. You had asked both of them for the way.',
    ],
  },
  'duty-message': {
    done: [
      'The captain at the border reads it, burns it, and asks you what the weather is like at home.',
      'Snow or dust, the wax arrives whole. Your soles do not.',
      'A sentry of fifteen demands the password. You have none, and he is so ashamed of you that he lets you through.',
    ],
    failed: [
      'It reaches the post a day after the answer has been sent.',
      'The seal has cracked in your sleeve. The captain will not open what is open already.',
      'You are told at the post that the captain rode out to meet you.',
    ],
  },
  'duty-ceremony': {
    done: [
      'A wasp sits down on your sleeve for the whole of the long prayer. The priest mentions it afterwards, with respect.',
      'You stand where you have been put, and the house looks a little taller for it.',
      'The abbot forgets a line. You bow at the right moment, and everybody takes it for the custom.',
    ],
    failed: [
      'You kneel on the side of the house of the bride. There is no bride; it was a funeral.',
      'The incense makes you sneeze, and the horses answer.',
      'You know when to bow and when to rise. Nobody has told you when to stop.',
    ],
  },
  'duty-taxes': {
    done: [
      'The headman’s measure holds a thumb more than the lord’s. You weigh with a third one, and both are offended alike.',
      'They bring out the old woman who remembers the flood. You write the flood down, and they bring out the rice.',
      'In the last village there is nothing to weigh, and you write that, too.',
    ],
    failed: [
      'The villages have the same four sacks. They are always just ahead of you, under a cloth.',
      'They feed you so well in the first village that you reach the second after dark.',
      'The figures are right, but they are the figures of the year before.',
    ],
  },
  'duty-bandits': {
    done: [
      'Their lookout has fallen asleep in a pine. The rest you find by the noise he makes falling out of it.',
      'A gully, a fire, a pot of somebody else’s rice. Their leader comes out with the ladle still in his hand.',
      'Most of them are farmers from two provinces away. The one who is not steps forward.',
      'They have a wall of thornbush and a gate with a bell. It is the bell that annoys you.',
      'You go up by the goat path at first light. The goats have gone already, which should have warned them.',
      'They have been robbing the same four carters for a year. The carters have told you where everything is, down to the loose board.',
      'The cave has two mouths. You make a smoke at one of them and wait at the other, with a wet cloth and some patience.',
      'Their leader has been a soldier, and posts his sentries as soldiers do. So you know where they stand.',
      'You find them at supper and let them finish. They fight no better for it, and walk down to the town without complaining.',
      'It has rained for three days, and nobody has kept a bowstring dry. It comes down to who minds the mud less.',
      'A dog barks, and goes on barking, until the whole band comes out to beat it. You have the dog to thank.',
    ],
    failed: [
      'They know the hill, and you know the map. The map has the hill the wrong way round.',
      'You storm the camp at dawn. It has been a camp of pilgrims since the day before yesterday.',
      'There are more of them than there were on the paper.',
    ],
  },
  'duty-drill': {
    done: [
      'On the fifth day forty spears come down with one sound. Nobody says anything, and then they want to do it again.',
      'There is one who turns left whatever you call. You put him at the left end.',
      'They go home with straw in their hair and the step still in their feet. Their wives will hear of it.',
    ],
    failed: [
      'The second rank charges the first. Nobody is hurt but the straw man, and he was on your side.',
      'The rain comes, and the harvest is still out. On the third morning you drill the straw men alone.',
      'They have learnt to run in step. You had hoped for the other direction.',
    ],
  },
  'duty-command': {
    done: [
      'The lord sleeps from one gate to the next. You could not be paid a greater compliment.',
      'At the ford you send the baggage first and the palanquin last. An arrow finds the bedding.',
      'He lifts the blind only once, to ask what that mountain is called, and you know it.',
    ],
    failed: [
      'The road is clear, the men are steady, and it is the wrong road.',
      'The bearers change shoulders on the narrow part. The lord arrives wet to the knee, and silent.',
      'You keep such a good distance from the palanquin that another train comes in between.',
    ],
  },
};
