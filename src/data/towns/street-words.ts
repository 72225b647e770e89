/** What strangers in the street say by place and season. Any grown one may say it, whatever the trade. */
import type { SeasonName } from '../../rules/base/calendar';
import type { Archetype } from '../../rules/records/world';

export const STREET_WORDS: Readonly<Record<Archetype | 'capital', Readonly<Record<SeasonName, readonly string[]>>>> = {
  capital: {
    Spring: [
      '“There are nine names for that green. I have been corrected on all of them.”',
      '“The plum is over. One is not to mention the plum.”',
    ],
    Summer: [
      '“The great families have gone up to the hills. You can hear the city loosen its sash.”',
      '“That is ice, for the palace. It was a bigger piece at the last bridge.”',
    ],
    Autumn: [
      '“A letter about the moon costs six mon to have written. With tears, eight.”',
      '“Everybody is going out to look at the maples. Nobody has asked the maples.”',
    ],
    Winter: [
      '“Snow on the palace roof is a poem. On mine it is a leak.”',
      '“They are all in white today, so mind whom you step on.”',
    ],
  },
  'castle-town': {
    Spring: [
      '“The lord’s horses are coming out. Stand in a doorway and look loyal.”',
      '“They are drilling the new ones. I counted three left feet.”',
    ],
    Summer: [
      '“It is cool in the gatehouse. I have half a mind to be arrested.”',
      '“Full armour, in this heat, for a guest who has sent his regrets.”',
    ],
    Autumn: [
      '“The rice tax goes in by that gate. I have never seen any come out.”',
      '“They are counting sacks up there. Walk softly, or they have to begin again.”',
    ],
    Winter: [
      '“He stands up there all night so that we can sleep. I lie awake thinking how cold he is.”',
      '“The moat has frozen, so now the guards have to be awake.”',
    ],
  },
  'market-town': {
    Spring: [
      '“He is buying another hoe. It was not the hoe.”',
      '“Half of those seed beans come up. The other half are good in soup.”',
    ],
    Summer: [
      '“Buy the melon now. By noon it will be vinegar.”',
      '“Smell the fish first, and then decide which end of the street you like.”',
    ],
    Autumn: [
      '“New rice, new prices. The scales are the old ones.”',
      '“He says that the mushrooms are safe. I am letting my cousin go first.”',
    ],
    Winter: ['“Haggle quickly. I am losing my lips.”', '“Everything costs more in the snow, except advice.”'],
  },
  'post-town': {
    Spring: [
      '“First come the swallows, then the pilgrims, and then the price of a bed.”',
      '“The pass is open. Some of it has come down to tell us.”',
    ],
    Summer: [
      '“We were four to a mat last night, and one of us was a drum.”',
      '“The ford is low. People wade, and the ferryman watches.”',
    ],
    Autumn: [
      '“A lord’s train comes through tomorrow. Two hundred men, and one bath.”',
      '“Start early. The sun goes home before we do now.”',
    ],
    Winter: [
      '“They are taking bets on the pass. I have taken a room.”',
      '“Put your sandals by the fire, and sit between them and everybody else.”',
    ],
  },
  'shrine-town': {
    Spring: [
      '“I asked for a charm for an easy birth. It is for my cow.”',
      '“Two hundred steps, and at the top they tell you to be humble.”',
    ],
    Summer: [
      '“I have rinsed my hands at every basin. That is the heat, not the faith.”',
      '“The cicadas know more sutras than I do, and begin earlier.”',
    ],
    Autumn: [
      '“I came to give thanks for the harvest. I also had a question about it.”',
      '“They sweep the leaves as far as the gate, and then they are sent some more.”',
    ],
    Winter: [
      '“My wish from last year is still hanging there. It has faded. So have I.”',
      '“The monks go barefoot in this. I felt holy just watching.”',
    ],
  },
  'fishing-village': {
    Spring: [
      '“The squid are back. So is my brother-in-law.”',
      '“It is only seaweed. In the mountains they pay for it, poor things.”',
    ],
    Summer: ['“Do not swim just there. It is not deep, it is somebody’s net.”'],
    Autumn: [
      '“When the gulls walk, nobody goes out.”',
      '“That wind has a name here. I am not allowed to say it in front of the children.”',
    ],
    Winter: [
      '“It is warmer in the water than in the house. Ask the fish.”',
      '“If he says that it was as long as his arm, look at his arm.”',
    ],
  },
  'farming-hamlet': {
    Spring: [
      '“That field is ours, from the stone to the frog.”',
      '“Mind the seedlings. That is next winter you are about to step on.”',
    ],
    Summer: ['“It might rain. I will not say more, because it listens.”'],
    Autumn: [
      '“Take a persimmon. Take six. I cannot look at them any more.”',
      '“My back stopped last night. The rest of me is finishing the field.”',
    ],
    Winter: [
      '“There is nothing to do, and we are only half done with it.”',
      '“We make rope until the thaw. By then there is enough to go and fetch the spring.”',
    ],
  },
};
