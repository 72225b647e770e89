/** What strangers in the street say by place and season. Any grown one may say it, whatever the trade. */
import type { SeasonName } from '../../rules/base/calendar';
import type { Archetype } from '../../rules/records/world';

/**
 * Capital is a rank and not an archetype, so whoever looks up a line must settle the rank first
 * and fall back to the archetype for the rest. Most lists hold four lines, but the summers of the
 * fishing village and the farming hamlet hold three, so a draw has to go by the length of the
 * list: a fixed index of 3 would give undefined there. The type does not forbid an empty list,
 * which would leave a draw with nothing. Each line brings its own curly quotation marks, so none
 * are to be added around it, and its curly apostrophes need no escaping between the straight
 * quotes of the code.
 */
export const STREET_WORDS: Readonly<Record<Archetype | 'capital', Readonly<Record<SeasonName, readonly string[]>>>> = {
  capital: {
    Spring: [
      '“There are nine names for that green. I have been corrected on all of them.”',
      '“The plum is over. One is not to mention the plum.”',
      '“They have put off the blossom viewing by a day, for the convenience of the blossom.”',
      '“I bowed to a fine robe the whole length of the bridge. It was on a rack.”',
    ],
    Summer: [
      '“The great families have gone up to the hills. You can hear the city loosen its sash.”',
      '“That is ice, for the palace. It was a bigger piece at the last bridge.”',
      '“The pond is for looking at. I have been told so twice, with my feet in it.”',
      '“At court they are writing poems about the cool. They write them in the cool.”',
    ],
    Autumn: [
      '“A letter about the moon costs six mon to have written. With tears, eight.”',
      '“Everybody is going out to look at the maples. Nobody has asked the maples.”',
      '“Chrysanthemums are to be admired this week. After that one is free.”',
      '“There is a man who lets out a good view of the moon. By the hour.”',
    ],
    Winter: [
      '“Snow on the palace roof is a poem. On mine it is a leak.”',
      '“They are all in white today, so mind whom you step on.”',
      '“Three layers, and then the one that people see.”',
      '“The drains freeze, and for a month the whole city smells of incense.”',
    ],
  },
  'castle-town': {
    Spring: [
      '“The lord’s horses are coming out. Stand in a doorway and look loyal.”',
      '“They are drilling the new ones. I counted three left feet.”',
      '“The gate has been painted. The sentry is red as far as the elbow.”',
      '“The swordsmith has taken on two more boys. Somebody knows something.”',
    ],
    Summer: [
      '“It is cool in the gatehouse. I have half a mind to be arrested.”',
      '“Full armour, in this heat, for a guest who has sent his regrets.”',
      '“The banner hangs straight down. If there were an enemy, he would have to guess.”',
      '“They water the street before the lord rides by. The dust waits until he has gone.”',
    ],
    Autumn: [
      '“The rice tax goes in by that gate. I have never seen any come out.”',
      '“They are counting sacks up there. Walk softly, or they have to begin again.”',
      '“There is a list on the gate. I am not on it. I read it every day.”',
      '“They shoot at the butts in the evenings now. Walk behind the archers, and not too near.”',
    ],
    Winter: [
      '“He stands up there all night so that we can sleep. I lie awake thinking how cold he is.”',
      '“The moat has frozen, so now the guards have to be awake.”',
      '“You can tell the rich soldiers now. They have socks.”',
      '“The lord has sent the watch a barrel. Sleep well, and bolt your door.”',
    ],
  },
  'market-town': {
    Spring: [
      '“He is buying another hoe. It was not the hoe.”',
      '“Half of those seed beans come up. The other half are good in soup.”',
      '“Somebody has bought the blind horse again. It knows its own way home.”',
      '“The new cloth is up. Half the street has just remembered a cousin’s wedding.”',
    ],
    Summer: [
      '“Buy the melon now. By noon it will be vinegar.”',
      '“Smell the fish first, and then decide which end of the street you like.”',
      '“If it stands in the shade, it costs more.”',
      '“He is selling ice. Hurry, he has less and less of it.”',
    ],
    Autumn: [
      '“New rice, new prices. The scales are the old ones.”',
      '“He says that the mushrooms are safe. I am letting my cousin go first.”',
      '“They have brought out the big scales. Everybody stands a little straighter.”',
      '“I came to sell a goose. We have talked it over, and I am taking her home.”',
    ],
    Winter: [
      '“Haggle quickly. I am losing my lips.”',
      '“Everything costs more in the snow, except advice.”',
      '“The fishmonger has nothing to do today but be right.”',
      '“Stand here, by the brewer’s wall. It is the warmest place that one can have for nothing.”',
    ],
  },
  'post-town': {
    Spring: [
      '“First come the swallows, then the pilgrims, and then the price of a bed.”',
      '“The pass is open. Some of it has come down to tell us.”',
      '“Every inn here is the best one. I have asked in all of them.”',
      '“There is a cart in the ditch by the bridge. It comes back each year, like the swallows.”',
    ],
    Summer: [
      '“We were four to a mat last night, and one of us was a drum.”',
      '“The ford is low. People wade, and the ferryman watches.”',
      '“Sleep by the door. It is the only thing here that moves air.”',
      '“At the top of the pass they sell water. Down here they sell salt fish.”',
    ],
    Autumn: [
      '“A lord’s train comes through tomorrow. Two hundred men, and one bath.”',
      '“Start early. The sun goes home before we do now.”',
      '“The geese went over, and a whole inn came to the window to envy them.”',
      '“If they offer you the quiet room, ask who has the next one.”',
    ],
    Winter: [
      '“They are taking bets on the pass. I have taken a room.”',
      '“Put your sandals by the fire, and sit between them and everybody else.”',
      '“The road is open as far as you can see. You can see as far as the bridge.”',
      '“We have had the same two guests for nine days. They have begun to give orders.”',
    ],
  },
  'shrine-town': {
    Spring: [
      '“I asked for a charm for an easy birth. It is for my cow.”',
      '“Two hundred steps, and at the top they tell you to be humble.”',
      '“The fox at the gate has a new bib. It suits him, and he knows it.”',
      '“That cherry is three hundred years old. It has not told anybody how it is done.”',
    ],
    Summer: [
      '“I have rinsed my hands at every basin. That is the heat, not the faith.”',
      '“The cicadas know more sutras than I do, and begin earlier.”',
      '“The shade up there is holy. It is also taken.”',
      '“One asks them for rain, and the next one for sun. I should not like to sit up there.”',
    ],
    Autumn: [
      '“I came to give thanks for the harvest. I also had a question about it.”',
      '“They sweep the leaves as far as the gate, and then they are sent some more.”',
      '“The acorns from inside the fence are lucky. Outside it they are acorns.”',
      '“My uncle drew bad luck three times, and then he hid the box.”',
    ],
    Winter: [
      '“My wish from last year is still hanging there. It has faded. So have I.”',
      '“The monks go barefoot in this. I felt holy just watching.”',
      '“They have put straw coats on the pines. Nobody has put one on me.”',
      '“The bell sounds nearer in the cold. I have gone up twice by mistake.”',
    ],
  },
  'fishing-village': {
    Spring: [
      '“The squid are back. So is my brother-in-law.”',
      '“It is only seaweed. In the mountains they pay for it, poor things.”',
      '“The boats have had their bottoms scraped, and look surprised.”',
      '“Count the gulls. If one is missing, he has found something.”',
    ],
    Summer: [
      '“Do not swim just there. It is not deep, it is somebody’s net.”',
      '“We dry the fish, the sun dries us, and the flies come for both.”',
      '“The jellyfish are in. Let your brother go first.”',
    ],
    Autumn: [
      '“When the gulls walk, nobody goes out.”',
      '“That wind has a name here. I am not allowed to say it in front of the children.”',
      '“Rope, rice, lamp oil, and a quarrel. Then we are ready for the winter.”',
      '“He went out for mackerel and came back with an anchor. It is not his.”',
    ],
    Winter: [
      '“It is warmer in the water than in the house. Ask the fish.”',
      '“If he says that it was as long as his arm, look at his arm.”',
      '“Everybody is mending the same net. It is a way of sitting together.”',
      '“The oysters are good now. Nothing else is.”',
    ],
  },
  'farming-hamlet': {
    Spring: [
      '“That field is ours, from the stone to the frog.”',
      '“Mind the seedlings. That is next winter you are about to step on.”',
      '“They are letting the water in. Whoever is not shouting is digging.”',
      '“The ox has seen the plough. We are looking for the ox.”',
    ],
    Summer: [
      '“It might rain. I will not say more, because it listens.”',
      '“You pull a weed at this end, and they hear of it at the other.”',
      '“The scarecrow has my good hat. We drew lots.”',
    ],
    Autumn: [
      '“Take a persimmon. Take six. I cannot look at them any more.”',
      '“My back stopped last night. The rest of me is finishing the field.”',
      '“Mind the racks. That is the year hanging there.”',
      '“The sparrows have been paid. Now it is our turn.”',
    ],
    Winter: [
      '“There is nothing to do, and we are only half done with it.”',
      '“We make rope until the thaw. By then there is enough to go and fetch the spring.”',
      '“Everybody has been in to see our new pot. It has been a good month.”',
      '“The snow is up to the headman’s chin. He has stopped measuring.”',
    ],
  },
};
