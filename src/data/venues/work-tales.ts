/** What was seen at paid work and at the lord's duties: one line of it stands over what it brought. */

interface WorkTales {
  readonly done: readonly string[];
  readonly failed: readonly string[];
}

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
    ],
    failed: [
      'The pickles go to the widow, and her letter to the pickle seller. He is still reading it.',
      'You stop to ask the way, and are told it so thoroughly that it gets dark.',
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
    ],
    failed: [
      'A bale slips, and the canal takes it. Rice swells, and for an hour people come to look.',
      'You lift with the back, as everybody does once.',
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
    ],
    failed: [
      'The river has taken the bridge. The next bridge costs you a day, and the letter was about yesterday.',
      'You run past the house and on through the village, until somebody asks what you are selling.',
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
    ],
    failed: [
      'They come by way of the roof, while you are guarding the door as nobody ever guarded a door.',
      'You search every corner with the lantern. They stand in the dark behind it.',
    ],
  },
  'gig-escort': {
    done: [
      'The carters sing one song for seven days. You will be able to sing it on your deathbed.',
      'You send the train round by the ford. At the bridge, you hear later, some men waited all day and caught a cold.',
      'Every bolt of cloth arrives dry. You do not.',
      'A wheel breaks in the one place where you would have chosen to rest.',
      'The merchant keeps his purse in his hat, and all along the road people greet the hat.',
    ],
    failed: ['The short way was short for a reason. The cloth merchant counts what is left, aloud.'],
  },
  'gig-bounty': {
    done: [
      'He lives in a charcoal burner’s hut and has planted beans. He asks whether somebody could water them.',
      'The drawing on the board flattered him. He is pleased to see that you brought it along.',
      'You follow the smoke, then the smell of fish, then the snoring, which stops.',
      'Half the way down he tells you about his mother. The magistrate’s men say that he tells everybody.',
      '“You took your time,” he says, and gives you his bundle to carry.',
    ],
    failed: ['The hut is empty, and the ashes are warm. He has left you the beans.'],
  },
  'merc-muscle': {
    done: [
      'He pays the whole sum in small coin, and makes you count it.',
      'His own guard has not been paid for months either, and fights like it.',
      'You need not say a word. The merchant talks for both of you, and ends by opening the chest.',
    ],
    failed: ['He has hired somebody, too, and has paid him better.'],
  },
  'merc-road': {
    done: [
      'They come down between two bends, as somebody always does there, and go up again with fewer sandals.',
      'One arrow from the trees, one hole in a hat. The silk is not touched.',
      'The driver of the last cart sleeps through all of it, and calls you a liar at supper.',
    ],
    failed: ['When the dust settles there is one cart less, and nobody can say on which side it left.'],
  },
  'merc-vendetta': {
    done: [
      'For six days nothing leaves the warehouse but rumours, and most of those are yours.',
      'The carters find other roads. One of them asks whether your patron needs a carter.',
    ],
    failed: ['On the second evening the rival sends you out a bowl of soup. He has known from the first.'],
  },
  'merc-warband': {
    done: [
      'Ten days of wet feet for one hour on a hillside. The captain says that it is a good hour when it is only one.',
      'The line opposite breaks at noon. By evening both sides are looking for the same lost mule.',
      'You share a fire with men whose names you learn on the last day, when they are called out for their pay.',
    ],
    failed: ['The skirmish goes through your camp instead of theirs. The captain has not been seen since.'],
  },
  'duty-patrol': {
    done: [
      'A man with a drawn sword is waiting for somebody else at the second bridge. You persuade him to stop waiting.',
      'At dusk the doors along the road close one by one. On your way back some of them are open again.',
      'Children follow you as far as the last field, at a distance, in step.',
      'Somebody has been cutting purses at the ferry. He tries yours, which settles it.',
    ],
    failed: ['You hear the whistle on your left and run to the left. It was meant for the one on your right.'],
  },
  'duty-message': {
    done: [
      'The captain at the border reads it, burns it, and asks you what the weather is like at home.',
      'Snow or dust, the wax arrives whole. Your soles do not.',
      'A sentry of fifteen demands the password. You have none, and he is so ashamed of you that he lets you through.',
    ],
    failed: ['It reaches the post a day after the answer has been sent.'],
  },
  'duty-ceremony': {
    done: [
      'A wasp sits down on your sleeve for the whole of the long prayer. The priest mentions it afterwards, with respect.',
      'You stand where you have been put, and the house looks a little taller for it.',
      'The abbot forgets a line. You bow at the right moment, and everybody takes it for the custom.',
    ],
    failed: ['You kneel on the side of the house of the bride. There is no bride; it was a funeral.'],
  },
  'duty-taxes': {
    done: [
      'The headman’s measure holds a thumb more than the lord’s. You weigh with a third one, and both are offended alike.',
      'They bring out the old woman who remembers the flood. You write the flood down, and they bring out the rice.',
      'In the last village there is nothing to weigh, and you write that, too.',
    ],
    failed: ['The villages have the same four sacks. They are always just ahead of you, under a cloth.'],
  },
  'duty-bandits': {
    done: [
      'Their lookout has fallen asleep in a pine. The rest you find by the noise he makes falling out of it.',
      'A gully, a fire, a pot of somebody else’s rice. Their leader comes out with the ladle still in his hand.',
      'Most of them are farmers from two provinces away. The one who is not steps forward.',
      'They have a wall of thornbush and a gate with a bell. It is the bell that annoys you.',
      'You go up by the goat path at first light. The goats have gone already, which should have warned them.',
    ],
    failed: ['They know the hill, and you know the map. The map has the hill the wrong way round.'],
  },
  'duty-drill': {
    done: [
      'On the fifth day forty spears come down with one sound. Nobody says anything, and then they want to do it again.',
      'There is one who turns left whatever you call. You put him at the left end.',
      'They go home with straw in their hair and the step still in their feet. Their wives will hear of it.',
    ],
    failed: ['The second rank charges the first. Nobody is hurt but the straw man, and he was on your side.'],
  },
  'duty-command': {
    done: [
      'The lord sleeps from one gate to the next. You could not be paid a greater compliment.',
      'At the ford you send the baggage first and the palanquin last. An arrow finds the bedding.',
      'He lifts the blind only once, to ask what that mountain is called, and you know it.',
    ],
    failed: ['The road is clear, the men are steady, and it is the wrong road.'],
  },
};
