/**
 * What people say of what the head of the house has done, the day after and years later. {name} is the foe, the spouse, the
 * late head, the house, the rank, the tale or the building; {place} is where it happened.
 */
import type { DeedKind } from '../../rules/records/house';

/**
 * The pools divide by place and by age. Only `far` may be absent, as it is for 'scar', 'birth' and
 * 'duty', among others: those deeds have no words for people elsewhere, and a reader must allow
 * for undefined. There is no pool for a deed that is both old and far away. The types allow empty
 * lists, but each list in the table has at least one line, and a random pick relies on that.
 * Several hold exactly one, so a pick that refuses to repeat itself would run dry there.
 */
interface WordsOfDeed {
  /** Where it happened, while it is news. */
  near: readonly string[];
  /** Elsewhere, while it is news. */
  far?: readonly string[];
  /** Where it happened, years later. */
  later: readonly string[];
}

/**
 * Every `DeedKind` needs an entry, so a new kind does not compile without its words. Lines bring
 * their own curly quotation marks, so adding more would double them. Many have no placeholder and
 * must pass through unchanged. Others need their value years later: `later` uses {name} under
 * 'duel' and {place} under 'conquest', so both must outlast the news. With {name} as Aki, 'You
 * beat {name}.' reads 'You beat Aki.' No line calls {name} he or she, which lets one text fit
 * anybody; new lines should keep to that.
 */
export const WORDS_OF_DEEDS: Readonly<Record<DeedKind, WordsOfDeed>> = {
  duel: {
    near: [
      '“You beat {name}. I had my back to it. I have told everybody that I saw it.”',
      '“They have not raked the ground where you stood with {name}. The children ask a bean for a look.”',
      '“{name} paid at the inn and left before breakfast. It was a good breakfast.”',
      '“You and {name}! I had gone in to turn the fish. I have not forgiven the fish.”',
      '“My uncle showed us at supper how you beat {name}. We are short of a lamp.”',
      '“There is a tea stall where the witnesses of you and {name} sat. It is mine. Business is good.”',
      '“They say that you never blinked. Do you do that on purpose?”',
    ],
    far: [
      '“You are the one who beat {name}. The story got here before you, and has grown on the way.”',
      '“A carter has told us about you and {name}. He did both voices.”',
      '“Somebody was being you in the square, with a broom. {name} was a bucket.”',
      '“In the song about you and {name} it rains. Did it rain?”',
    ],
    later: [
      '“It was just there that you stood against {name}. I show it to guests, and am never quite sure of the spot.”',
      '“My sister’s boy was not born when you beat {name}. He tells it as if he had held your cloak.”',
      '“{name}, that was the name! You were quick. So was I, at getting out of the way.”',
      '“I have told the one about you and {name} so often that some evenings you lose.”',
    ],
  },
  spared: {
    near: [
      '“You had {name} on the ground, and you put the sword away. I have told it twice today, and both times people sat down.”',
      '“{name} is walking with a stick this week, and speaks of you with respect. With some.”',
      '“They say that {name} had a last word ready, and did not need it.”',
      '“{name} has bought two cakes, one for the kami and one for you, and has eaten yours.”',
      '“I would have let {name} live, too. I would have run, but it comes to the same.”',
    ],
    far: [
      '“Was it you who had {name} at the point of a sword, in {place}, and went home to supper?”',
      '“You are the one who put the sword away. Nobody here believes it, and everybody tells it.”',
    ],
    later: [
      '“You and {name}, in the middle of the street! They moved the fish stall because of it.”',
      '“That is the corner where nobody died. There ought to be a stone for it.”',
    ],
  },
  'fatal-duel': {
    near: [
      '“They carried {name} past my door. I bowed, and then I did not know to whom.”',
      '“A fair fight, everybody says, and {name} is dead of it. I have gone round by the other lane since.”',
      '“They have sent word to the people of {name}. Somebody has to take the sandals home.”',
      '“Six witnesses have told it at the bathhouse, and I hear that two of them agree.”',
    ],
    far: [
      '“You are the one who killed {name}. No, no, before witnesses. We heard that, too.”',
      '“Whoever killed {name} is a head taller, over here. I would leave it at that.”',
    ],
    later: [
      '“There is a post where {name} fell. By now people lean on it.”',
      '“Somebody pours out a cup of sake there each year, for {name}. By evening the cup has gone, too.”',
    ],
  },
  defeat: {
    near: [
      '“You got up again. That is what I say to people when they begin on {name}.”',
      '“I would not mind about {name}. The whole street did not see it. The left side was indoors.”',
      '“{name} has a sore wrist, if that is of any use to you.”',
      '“Lose one where people can see it, my mother says, and they will lend you a ladder.”',
    ],
    later: [
      '“That business with {name}? Nobody speaks of it. We have agreed on that several times.”',
      '“I saw you lose to {name}. I have never liked anybody so much for getting up.”',
    ],
  },
  scar: {
    near: [
      '“You are up again. The physician had told everybody that he would say so.”',
      '“Sit down. I am not being polite, I am looking at you.”',
      '“They say that it went in here and came out there. I have asked them to stop showing me.”',
    ],
    later: [
      '“Does yours tell the weather, too? My knee and I would like a third opinion.”',
      '“You still hold yourself round it a little. Nobody else would see. I keep horses.”',
    ],
  },
  killing: {
    near: [
      '“I saw nothing, and I have seen it every night since.”',
      '“The stones have been washed. We walk round them all the same.”',
      '“Say what you need, please, and I will fetch it.”',
      '“We were all at the back of the house that evening. The whole street was at the back.”',
      '“The children have a new game, and have been told to stop it.”',
    ],
    far: [
      '“We have heard what was done in {place}. I mention it only because you are standing between me and the door.”',
      '“From {place}? I have heard nothing from {place}. Nothing at all. Will there be anything else?”',
    ],
    later: [
      '“Somebody still puts down a cup of water there, on the day. I do not ask who.”',
      '“People have stopped speaking of it. They have not stopped knowing it.”',
    ],
  },
  robbery: {
    near: [
      '“I have sewn my purse to my sash. It is nothing personal.”',
      '“There is a new bolt on my door. I am only saying that there is a bolt.”',
      '“They say that you were seen, and that it took no trouble at all to see you.”',
    ],
    far: ['“You have a name in {place}. I will just put my basket on the other arm.”'],
    later: ['“Somebody was once robbed in this street. He still tells it, and by now there were six of you.”'],
  },
  fire: {
    near: [
      '“You were third from the water, and I was fourth. My sleeves are still wet.”',
      '“That roof is standing because of you and about forty others. I thought that I would begin with you.”',
      '“The whole row smells of smoke, and everybody in it is alive. Take a radish.”',
    ],
    later: [
      '“That is the row that did not burn. You had the heavy bucket.”',
      '“The young ones think that the black beam was painted like that.”',
    ],
  },
  wedding: {
    near: [
      '“So it is {name}. Half the street had money on somebody else.”',
      '“My aunt cried at your wedding. She had only been passing with a bucket.”',
      '“Two sandals today, and both of one pair. That will be {name}.”',
      '“There was one cup too few at your wedding, and I have it. I shall bring it back.”',
    ],
    far: [
      '“Newly married, I hear. From now on the way out is long and the way home is short.”',
      '“Married! One can see it on your sleeves. Somebody has looked at them.”',
    ],
    later: [
      '“I was at your wedding. I was the one asleep beside the sake.”',
      '“You and {name}, still! I lost a good sash on that.”',
    ],
  },
  birth: {
    near: [
      '“A child in the house! Now you can fall asleep on anything.”',
      '“We hear yours at night, three doors off. A fine voice. Say so to it, toward morning.”',
      '“I met the midwife. All there, she says, and loud.”',
      '“I have left a bundle of old cloth on your step. It has been through five of ours, and it is soft.”',
    ],
    later: [
      '“Was that your little one who went by? Somebody has been watering that child.”',
      '“I gave you the cloth for that child, and today I was told by it to stand up straight.”',
    ],
  },
  'lost-child': {
    near: [
      '“I am not going to say anything. I have brought you some beans.”',
      '“My mother lost one, the second winter. It does not go away. It learns to sit quietly.”',
      '“They have stopped playing in your lane. Nobody told them to.”',
    ],
    later: [
      '“There is always a paper windmill beside that little stone. I thought that it was you. It is not only you.”',
    ],
  },
  'lost-spouse': {
    near: [
      '“I did not know what to say, so I have swept your step.”',
      '“There is a pot on our fire with too much in it. Come, or do not come.”',
    ],
    later: ['“{name} used to stop just there and tell me what was wrong with my radishes. It was always true.”'],
  },
  headship: {
    near: [
      '“So it is you now. {name} stood just like that, but with less to think about.”',
      '“We heard about {name}. My wife has made too much soup. She says it was an accident.”',
      '“They rang the small bell for {name}. The large one is for people who gave money for a bell.”',
      '“{name} still owed me a game. I let it stand. Somebody in your house can lose it another day.”',
      '“People will call you by the wrong name for a while. It is not rudeness. It is {name}.”',
      '“Half the street walked behind {name}. The other half had to mind the shops, and closed them.”',
    ],
    far: ['“The new head of the house of {name}, here? Then whom have I been consoling all morning?”'],
    later: [
      '“For years I looked past you for {name}. Now when I think of your house, it has your face.”',
      '“I have the lantern from the funeral of {name}. You may have it back. I would rather you did not ask.”',
    ],
  },
  oath: {
    near: [
      '“So you belong to {name} now. Does one bow differently to you, or only more?”',
      '“I saw you come out of the hall. You had the face of somebody who has just put a seal to something.”',
      '“They have given you a place on the bench in the hall, I hear. Third from the draught.”',
    ],
    far: [
      '“You are a sword of {name} these days? Then I did not say that about the bridge toll.”',
      '“Sworn to {name}! My brother-in-law is, too. Nobody has seen him sit down since.”',
    ],
    later: ['“You have served {name} about as long as I have owed them rice. We ought to drink to it.”'],
  },
  'oath-broken': {
    near: [
      '“You have handed back the crest. One can see on your sleeve where it was.”',
      '“They say that you walked out of the hall of {name} on your own feet. Others have needed four men for it.”',
    ],
    far: ['“Nobody’s sword again? They told it here as if they had been kneeling next to you.”'],
    later: ['“They have never hung anything on your old peg at the hall. The clerk says that the wall is damp there.”'],
  },
  rank: {
    near: [
      '“{name}, is it now? Give me a day to practise.”',
      '“I bowed to you this morning before I had heard. Now I do not know whether that one counts.”',
      '“They read out your new rank at the well. The bucket had to wait.”',
    ],
    later: ['“I knew you when one of your sandals was tied on with string. I tell nobody. I tell very few.”'],
  },
  duty: {
    near: [
      '“You have been out for the hall again. You bring back the mud of three villages, and I sweep it.”',
      '“The hall is pleased with you. The cook says so, and she hears it through the floor.”',
      '“They say that it went well. When it goes badly they say it sooner.”',
      '“The clerk greeted me this morning. That is your doing; he only greets when the lists are in order.”',
      '“You walk like somebody who has been paid. It is a good walk.”',
    ],
    later: [
      '“You go past here on the hall’s business, always at the same step. For years I have boiled my eggs by it.”',
    ],
  },
  'duty-undone': {
    near: [
      '“It happens to everybody. It has just not happened to anybody else this month.”',
      '“I heard how it went. I heard it at the well, and the well had it from the clerk.”',
    ],
    later: ['“There was some business of the hall’s that went wrong, and you were in it. I remember the hat.”'],
  },
  battle: {
    near: [
      '“I knew your banner by the hole in it. There are more holes now.”',
      '“There is an arrow in my roof that nobody has asked for. Is it one of yours?”',
      '“Somebody has already planted beans along the trench. That was me.”',
      '“I watched the battle from the pine. Then somebody else wanted the pine.”',
    ],
    far: [
      '“You were at {place}! We heard that it was over before the rice was cooked.”',
      '“My nephew carried a spear behind you at {place}. He has shown us how far behind.”',
    ],
    later: [
      '“Every spring the plough turns up another helmet. The hens drink out of them.”',
      '“That is the field where you fought. It looks smaller, with radishes in it.”',
    ],
  },
  'battle-missed': {
    near: [
      '“There was a battle, and you were not in it. You look well.”',
      '“They kept a place for you in the line. Somebody’s uncle stood in it.”',
    ],
    later: ['“The day of that battle you were away. I have always thought that you must have known something.”'],
  },
  conquest: {
    near: [
      '“One banner down and one banner up. It is the same pole.”',
      '“They are beating the dents out of the gate. I have kept one of the nails.”',
    ],
    far: ['“You took {place}. I have a cousin there. He writes that the soup is the same.”'],
    later: [
      '“The night you took {place} I lay under the floor. I could still tell you by their feet who walked over me.”',
      '“That arrow in the gate is from your night. We hang the lantern on it.”',
    ],
  },
  party: {
    near: [
      '“There is a petal in my accounts from that party of yours. I have entered it as a gain.”',
      '“That was a party. I have found one of my sandals.”',
    ],
    later: ['“When the cherry opens somebody always says that it was better the year you put out the mats.”'],
  },
  contest: {
    near: [
      '“You won me eleven beans in that ring, and I mean to plant them.”',
      '“I held my breath in your last bout. My neighbour says that I held hers.”',
    ],
    later: [
      '“You were the last one in the ring that autumn. We have dug it over since, and the radishes do well there.”',
    ],
  },
  tournament: {
    near: [
      '“The grand tournament! I know a man who stood behind a man who saw you.”',
      '“They have written your name up on the board of winners. It is nearly yours.”',
    ],
    far: ['“You won in {place}! We had it from a pedlar, and he had it from the man who sells the sashes.”'],
    later: ['“Your name is still up there among the winners. Somebody has to dust it, and that is me.”'],
  },
  tale: {
    near: [
      '“That business of {name}, is it settled? Then I can stop looking as if I knew nothing.”',
      '“I have heard about {name} from both sides. In one of them you are taller.”',
    ],
    later: ['“My aunt still tells the one about {name}. You come in toward the end, with snow on you.”'],
  },
  house: {
    near: [
      '“I can see {name} from my roof. I was up there about a leak.”',
      '“So {name} is finished. The carpenters came down the road singing, and from that we knew that they had been paid.”',
    ],
    later: ['“There was nothing there but nettles before you built. I do miss the nettles, in soup.”'],
  },
};

/** To an heir, where the one before is remembered: {late} is the name. */
export const WORDS_TO_AN_HEIR = {
  proud: [
    '“You are of {late}’s house. One sees it when you are about to speak.”',
    '“{late} once stood on that very spot. Everybody in {place} can tell you why, and no two of them alike.”',
    '“When {late} was head of your house I was afraid of that frown. Do it again.”',
  ],
  ashamed: ['“You are of {late}’s house. We do not hold it against you. We hold it.”'],
} as const;

/** To an heir, from whoever killed the one before: {late} is the name. */
export const WORDS_OF_A_SLAYER = [
  '“I know of which house you are. I knew it by the walk, before I saw the crest.” Both hands stay where you can see them.',
  '“I killed {late}. I would rather that you heard it from me, although I know that you have heard it.”',
  '“{late} was good. I have said so to everybody who asked, and nobody has asked twice.”',
  '“I sent incense. It came back. I have lit it here.”',
  '“You have come to look at me. Look. Then tell me whether I should keep my sword within reach.”',
] as const;

/** From whoever was given something, and was glad of it. */
export const WORDS_OF_GIFTS = {
  near: [
    '“I have not finished being pleased about it. Ask me again tomorrow.”',
    '“I told my sister what you had brought me. She asked what I had done to deserve it, and I could not think of anything.”',
    '“You should not have. I have told everybody that you should not have, and shown it to them.”',
  ],
  later: [
    '“You brought me something once. I have forgotten what it was, and not that you brought it.”',
    '“I still have the string from your present. One never knows, with string.”',
  ],
} as const;
