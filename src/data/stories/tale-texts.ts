/** What the tales tell, in the order of their names. */
import type { TaleRole } from './tale-titles';

/**
 * The six strings are told apart by position alone; the labels exist for the reader and the editor
 * and are gone at run time. Index 0 is the opening, 1 the evidence, 2 and 3 the first decision and
 * its result, 4 and 5 the second. In the first lord tale, index 2 creates a public allowance and
 * index 3 shows the widows signing with their own names. The compiler rejects a tale with five or
 * seven strings, but since all are plain strings it cannot notice two that have changed places,
 * which would give a choice the other one's outcome.
 */
type TaleText = readonly [
  /** The subject's own account, and what it left out. */
  opening: string,
  evidence: string,
  /** The two decisions, each with what follows from it. */
  a: string,
  afterA: string,
  b: string,
  afterB: string,
];

/**
 * The position in a role's list is the tale's identity: number n is found at index n - 1, so
 * 'spouse-5', the cracked bowl, is TALE_TEXTS.spouse[4]. Inserting, removing or reordering a tale
 * shifts the later ones and would tie the briefs, household works and work texts keyed by number
 * to the wrong stories. Each role has eight tales here, but the type fixes only the roles, not the
 * length, so index 8 gives undefined. The titles are mere comments. The texts contain no
 * placeholders, and their curly apostrophes let them stand in single quotes without escaping.
 */
export const TALE_TEXTS: Readonly<Record<TaleRole, readonly TaleText[]>> = {
  lord: [
    // The Winter Roll
    [
      'Twelve dead soldiers still draw their winter rice, because their widows sign the roll and are afraid of what the children will eat if they stop.',
      'The clerk wrote the dead men in himself, month after month. He gained nothing, and twelve households lived to see spring.',
      'Create a public allowance for the widows',
      'The widows fetch their rice in daylight and sign with their own names, and the treasury will feel it before the year is out.',
      'Let the village administer the relief',
      'The headman measures the rice at his own gate. Eleven families are content; the twelfth once quarreled with him over a ditch.',
    ],
    // A Bridge Without a Banner
    [
      'There is a new bridge over the border river. No lord ordered it. No lord paid for it. Two of them would like to hang a banner on it.',
      'The ferrymen built the bridge after a boat went down with the midwife aboard, and have been out of work ever since.',
      'Leave the bridge bare and free to cross',
      'Carts cross day and night. Nobody owns the bridge, and nobody has replaced the loose plank in the middle.',
      'Raise a banner and charge a small toll',
      'One mon a cart pays for planks, and for four old ferrymen to sit by the toll box. The lord across the river is displeased.',
    ],
    // The Borrowed Crest
    [
      'Carters who owe the ruling house nothing are driving under its crest, and for a year the gate guards have saluted them.',
      'The crests were sewn in one village, at night, and the bandits at the old camp stop every cart on the road except those.',
      'Give the crest to every carter who asks',
      'Every cart on the road wears the crest now, including those of people who cannot stand the house it belongs to.',
      'Take back the crests and ride escort',
      'The crests came back washed and folded, and riders go out with the carts on even days; on odd days the carts wait.',
    ],
    // The Orchard Judgment
    [
      'Two families claim the same persimmon orchard, and each has brought a deed with the seal of the ruling house on it.',
      'Neither deed is forged. In a bad year the old lord sold the orchard twice, and both families have paid tax on every tree.',
      'Buy one deed back at today’s price',
      'By evening one family’s ladders were out of the orchard, and the treasury roof will have to leak for another year.',
      'Divide the orchard and refund the tax',
      'Thirty trees each, and a rope through the orchard. The best one leans, and drops its fruit wherever the wind likes.',
    ],
    // The General’s Empty Chair
    [
      'The general’s chair has stood empty since the defeat at the ford. No one at council will sit in it, or say that he is gone.',
      'The general is alive. He is two valleys away, plowing for the widow of a man he lost, and answers to no title.',
      'Ask him to come back and teach',
      '“Retreats first,” said the general. He will come for three days in each season, on foot, and he wants no chair.',
      'Give the chair to someone else',
      'A younger officer has the chair and talks more than he used to, and two valleys away the plowing is nearly done.',
    ],
    // The Festival Levy
    [
      'Three villages paid the festival levy in full, down to the last coin, and then stayed away from the dancing.',
      'The villages had pawned their festival clothes to pay, and no one wanted to dance before the castle in a straw rain cape.',
      'Return the levy and hold a plain festival',
      'There will be one drum and no stage, and all three villages are coming. The lantern maker had already bought his paper.',
      'Spend the levy on redeeming the clothes',
      'The festival robes are home again and smell of the pawnshop. The players, for whom nothing was left, have gone on south.',
    ],
    // The Surveyor’s Daughter
    [
      'The surveyor has been blind for two years. He has hidden it, and the maps that set the land tax are drawn by his daughter.',
      'By the daughter’s lines, which are truer than her father’s were, the hill farms owe less and the castle pastures more.',
      'Give her the post, and tax by her map',
      'The daughter has a seal of her own. Seven farms will pay less, and the castle steward wants every pasture measured again.',
      'Let her father sign until he retires',
      'The surveyor signs where his daughter puts his finger. No one questions the map. The wages are still paid to him.',
    ],
    // The Unlocked Granary
    [
      'The granary has had no lock for thirty years. The new steward ordered one. The smith, who makes anything, refused to make it.',
      'In the famine the granary was locked. The smith’s parents died on the step, with four hundred bales behind the door.',
      'Leave the granary without a lock',
      'Every morning the steward counts the bales and finds them right, and he has moved his bed to where he can see the door.',
      'Lock it and hang the key in the village',
      'The key hangs on a nail in the bathhouse, and the smith did make the lock, in the end, so that a child can force it.',
    ],
  ],
  emperor: [
    // Ink Beneath the Gold
    [
      'Gold leaf is flaking from the screen behind the throne. Underneath, in ink, there is a horse with five legs.',
      'A prince who died at seven drew the horse, and his father had it gilded over, so that no servant would ever clean it off.',
      'Lift the gold and show the horse',
      'Envoys have to wait beside the horse now, and most of them count the legs.',
      'Gild it again, as his father wished',
      'The gold is whole again. In passing, a hand is sometimes laid on the lower corner, where the tail would be.',
    ],
    // The Bell of Two Reigns
    [
      'The bell for the new reign was rung at dawn, although, by his physician’s diary, the old emperor lived until that evening.',
      'On his last afternoon the old emperor signed a pardon for thirty exiles. It was set aside, because his reign was over.',
      'Honor the old emperor’s last signature',
      'Boats have left for the islands with the pardon. The historians are left with a day that had two emperors in it.',
      'Keep the dates and draft a new pardon',
      'The new pardon is faultless and needs eleven seals. Of the thirty exiles nineteen are living, and some are very old.',
    ],
    // A Map Without the North
    [
      'On the great map in the audience hall the land ends at the mountains, and everything north of them has been painted over.',
      'The northern villages sold their temple bells to bribe the painter. No tax collector has come since, and no physician.',
      'Paint the north back and build a road',
      'A physician has set out for the mountains, with six masons and, a little way behind them, a tax clerk.',
      'Leave it blank and send them a bell',
      'The bell went north on a sled, without papers. If it cracks, or if the fever comes, there is no office they can write to.',
    ],
    // The Emperor’s Plain Bowl
    [
      'Every dish that reaches the imperial table has passed four tasters and gone cold. There has been no hot meal in ten years.',
      'Three tasters were thought enough, until one died of a mushroom. The fourth is his daughter, and she chews very slowly.',
      'Eat one bowl hot, untasted, by the hearth',
      'The bowl was emptied in the kitchen, too fast and too hot, while the fourth taster stood in the door with her eyes shut.',
      'Seat the tasters at the same table',
      'Five people eat together while the food is hot, saying very little, and the master of ceremonies has taken to his bed.',
    ],
    // The Astronomer’s Cloud
    [
      'For a year the astronomer has entered the same word for every night: cloud. Most of those nights were clear.',
      'The tower has ninety steps, the astronomer’s knees have given out, and he would rather be thought unlucky than old.',
      'Bring his instruments down to the garden',
      'The sky is smaller from the garden, and a cedar hides the north. The astronomer is out there every night, in two coats.',
      'Have him carried up every evening',
      'Two porters carry the astronomer up every evening. The whole palace knows about his knees, and the porters know the planets.',
    ],
    // The Silent Envoy
    [
      'An envoy has sat in the guest hall for eight days without a word. His papers are in order. He eats well.',
      'The envoy was sent to declare war. He is waiting for the river to rise, because then no army can cross before next year.',
      'Hear him now, while the ford is low',
      'War was declared in four sentences. Then the envoy had to sit down, and at the ford the water still comes only to the knee.',
      'Ask him nothing and let the river rise',
      'More tea was brought, and a book about fish. It has rained since noon. The generals do not know why that matters.',
    ],
    // The Garden Gate at Dawn
    [
      'Someone unlatches the garden gate before dawn and is gone by sunrise. The guards would like to know whether they may shoot.',
      'The visitor is the old falconer. He was dismissed with the last reign. The hawk he trained still comes to no one else.',
      'Give the old falconer back his glove',
      'The old falconer comes in by the front gate, in a livery cut for a wider man. His successor carries the meat.',
      'Set the hawk free and let him rest',
      'The hawk went up over the wall and did not turn. The old man sleeps late these days, or tells his neighbors that he does.',
    ],
    // The Petition Sewn in Silk
    [
      'A bolt of tribute silk had a petition sewn into its hem. Eighty weavers ask for their wages; the ministry says they were paid.',
      'The weavers were paid in paper. It is good only at the ministry’s own shop, where rice costs twice the market price.',
      'Redeem the paper in silver',
      'Eighty packets of silver have gone out, and the court will wear last year’s robes to the moon viewing.',
      'Free them to sell their own silk',
      'Buyers come to the weavers’ doors; the quick ones are doing well, and the slow ones could at least rely on the paper.',
    ],
  ],
  retainer: [
    // The Sword Left at Home
    [
      'On the last two patrols, the sword in the scabbard was a wooden one. The real one lies at home, oiled, under the bedding.',
      'At the kilns a potter’s child ran out between the lines, and your retainer’s stroke stopped a hand’s width short.',
      'Trade the sword for a staff and gate duty',
      'Dogs and drunkards respect the staff. On worse nights somebody else has to be woken for the gate.',
      'Practice the stopped stroke together',
      'A bundle of straw is struck at every morning, and spared. Yesterday the real sword went out on patrol.',
    ],
    // A Soldier’s Letters
    [
      'Every season a soldier’s mother gets a letter from her son. He has been dead for four years, and somebody has to write them.',
      'The soldier could not write. His mother has known since the first letter, and has a neighbor help her to answer each one.',
      'Visit her and put an end to the letters',
      'Two cups stood ready, and the letters were not mentioned. The mother’s roof leaks, and your retainer has borrowed a ladder.',
      'Write again and sign the right name',
      'The mother’s answer came by return. “At last,” it begins, and the rest of it is about the neighbor.',
    ],
    // The Night Watch Debts
    [
      'The night watch plays dice until dawn, and some of the guards have lost a year’s pay. This is a confession as well as a report.',
      'The sergeant started the game on purpose. Two guards had fallen asleep at the gate, and no one sleeps while he is losing.',
      'Cancel the debts and lock up the dice',
      'No one owes anyone anything. Toward dawn the yawning can be heard across the yard.',
      'Let them play on, but only for beans',
      'The quarrels over beans are as loud as they were over money, and the gate is well guarded. The winners feel cheated.',
    ],
    // The Younger Recruit
    [
      'The youngest recruit is the best archer in the yard and was handed the worst bow. That was done on purpose.',
      'The recruit’s mother has buried three sons. Good archers go to the border. Bad ones stay here and guard the rice.',
      'Offer a good bow and let the recruit choose',
      'Nine arrows out of ten hit the post, and the recruit chose the border. The mother watched the patrol leave and said nothing.',
      'Keep the recruit here to teach archery',
      'At twenty, the recruit teaches men twice that age, and stops the lesson whenever a patrol leaves, until it is out of sight.',
    ],
    // The Promise at the Ford
    [
      'In a retreat, at a ford, a wounded man was promised that someone would come back for him. That was six years ago.',
      'The man lived. He keeps a tea stall by the road, and tells his customers how your retainer carried him the whole way.',
      'Go to the stall and say what happened',
      '“They like the other one better,” said the tea seller, who had been wiping the same cup throughout. He took no money.',
      'Drink his tea and let him tell it',
      'The tea seller tells it well, with thunder, and a good deal more was left under the cup than the tea had cost.',
    ],
    // The Captain’s Small Hand
    [
      'The captain’s reports end in writing too small to read. Held up to a lamp, the last line is always a request to be relieved.',
      'Each request was written on the night after a death in the company. By morning the captain was back at the gate.',
      'Grant the request at last',
      'The captain handed over the keys and slept for two days. The company has been given a cheerful man with a lot to learn.',
      'Refuse it, and answer every line',
      'Sixteen answers went back, in writing just as small. The next report ends with a request for lamp oil.',
    ],
    // A Place on the Mat
    [
      'In the practice hall they sit by rank. The place by the door, in the draft and next to the dog, has not changed hands in two years.',
      'The old master kept the door for whoever he trusted to be first on their feet. He died before he had told anyone.',
      'Explain the place and change nothing',
      'Now everybody wants to sit there. It is not for sale. The draft is what it was, and the dog has been given a blanket.',
      'Let everyone sit as they arrive',
      'The early risers have the stove, and a few old swordsmen stand along the wall, waiting to be shown to a place.',
    ],
    // The Shield That Returned
    [
      'A shield thrown away in a rout has turned up at the market, mended. It had been reported stolen, which was a lie.',
      'A porter picked the shield up and held the path while the others ran. He was on no roll, and no one wrote to his family.',
      'Take the shield to the porter’s family',
      'The shield stands by the family’s hearth. They wanted to know how he died, and were told what one sees while running.',
      'Hang it in the hall, above his name',
      'New recruits pass the shield on the way to the yard. Who dropped it, they want to know, and your retainer says who.',
    ],
  ],
  spouse: [
    // The Room with Morning Light
    [
      'The room with the morning light is full of chests. It has been asked for twice, and both times the answer was: after the harvest.',
      'Two of the chests are your spouse’s own, and hold some fifty paintings of the room, all done from the doorway.',
      'Clear the room and hang the paintings',
      'Visitors are shown in and say what visitors say, and the three best pictures have been turned to the wall.',
      'Clear the room and let the chests be',
      'A mat, a desk, and the light. According to the maid who brings the water, the new pictures are all of the doorway.',
    ],
    // The Name Before Marriage
    [
      'The register has only the name taken at the wedding. The old one is inside the lid of a travel chest, and now under a stranger’s letter.',
      'The old name was given to a niece, and nobody asked. She is six, can write, and would like to meet the other one.',
      'Invite the girl to stay for a while',
      'When the old name is called, two people look up. One of them has already broken the second-best teapot.',
      'Answer her letter, signed with that name',
      'The letters have the same name at the top and at the bottom. They go on a shelf of their own, and the chest stays shut.',
    ],
    // The Festival We Missed
    [
      'Three times the lantern festival went by while the accounts were being done, and the last lanterns were never unwrapped.',
      'One year your spouse went alone, telling people that you were ill, and a neighbor sent soup, which then had to be eaten.',
      'Hang the lanterns now, out of season',
      'People stop at the gate and wonder what day it is. The accounts lie open where they lay, and it is past midnight.',
      'Write next year’s evening on the wall',
      'The date stands over the desk in figures that can be read from the door. The clerk has read it, and sighed.',
    ],
    // A Debt Never Mentioned
    [
      'An old receipt has turned up in the tea jar. Shortly before the wedding, somebody paid off your in-laws’ largest debt.',
      'The money came from the person your spouse was first promised to, who keeps a paper shop and has never mentioned it.',
      'Repay the money in person, with interest',
      'The money was counted twice, out of habit, and the interest pushed back across the mat. The tea lasted a long time.',
      'Buy the household’s paper at that shop',
      'A parcel comes every season, packed too full. There are lists in this house now of things that need no list.',
    ],
    // The Bowl with the Crack
    [
      'The tea bowl that came with the wedding is cracked. It leaks on the good mats. It is put out every day.',
      'The bowl was cracked when it was given. Your spouse’s mother dropped it on the way to the wedding, and had no other.',
      'Mend the crack with lacquer and gold',
      'The bowl holds tea. “That must have been expensive,” the mother said, and then she told the whole story herself.',
      'Leave the crack and keep plums in it',
      'The bowl holds dried plums, of which the mother takes one at every visit, turning the crack to the back.',
    ],
    // The Letter Addressed to Both
    [
      'A letter came, addressed to you both. It has lain on the shelf for a month with its seal whole, because the hand was known.',
      'An old friend is ill and asks whether you would bring up her daughter. Your spouse said yes once, before there was a house.',
      'Answer yes, with both your names',
      'The friend has the answer under her pillow and may well recover. In this house a small chest is being kept empty.',
      'Offer schooling and money, not a home',
      'A short letter of thanks came back. The first money has gone off, with an ink stone small enough for a child.',
    ],
    // The Guest Who Stayed
    [
      'A guest who came for one night, after a funeral, has been here for five weeks, and nobody mentions anymore that the road is dry.',
      'The guest has no house to go back to. The brothers divided it beside the grave, and were glad to see the guest set out.',
      'Offer the room for as long as it takes',
      'The guest has taken charge of the lamps, and every one of them is full to the brim. The good room is no longer free.',
      'Help the guest to claim a share',
      'The letter to the brothers names a magistrate and a day, and until then the guest packs, unpacks and sleeps badly.',
    ],
    // Two Wishes for Spring
    [
      'Two wishes for spring hang on the shrine tree, in one handwriting. One asks for a journey to the sea, the other for quiet days at home.',
      'The wish for quiet days is your spouse’s own. The journey was meant for you, because of something you say in your sleep.',
      'Go to the sea, and come home early',
      'Two small bags stand in the hall, and the account books are locked away. The road to the coast is dry.',
      'Stay at home and plant a chestnut',
      'The chestnut will bear in eight years. On clear days there is a line beyond the hills, and it may well be the sea.',
    ],
  ],
  child: [
    // The Kite Beyond the Wall
    [
      'The wind took the kite over the wall. The old man next door flies it every evening and will not give it back.',
      'The old man built the frame himself, when he was young. His mark is on the spar, and the kite was bought secondhand.',
      'Let him keep it and ask for lessons',
      'There are two kites up in the evenings, an old one that flies and a new one that mostly comes down on the roof.',
      'Offer to buy the kite back',
      '“One mon,” said the old man, “and one more evening with the string.” The kite came home with its tail properly knotted.',
    ],
    // The Beetle in the Lacquer Box
    [
      'A stag beetle lives in the lacquer letter box, and the letters are in a rice bowl. The beetle has stopped eating.',
      'The beetle is not ill. It is old, as beetles go; your child was told so at the temple, and asked to see another monk.',
      'Carry it back to the tree it came from',
      'The beetle sat on the bark for a while, and then it was gone. The letter box still smells of cucumber.',
      'Keep it warm for as long as it lives',
      'The beetle has moss, and a lamp at night. The household gets a report at breakfast: alive, and not hungry.',
    ],
    // The Second-Best Poem
    [
      'The second prize at the temple school, a very good brush, has been found at the bottom of the rice chest, still in its wrapping.',
      'Your child wrote the winning poem as well, as a present for a friend who had nothing to hand in.',
      'Tell the judges who wrote both poems',
      'The friend gave back the prize and was scolded for a whole lesson. The two share a desk as before, but keep their elbows in.',
      'Say nothing and let the friend be first',
      'The poem hangs over the friend’s hearth. Guests are told how it came to be written, and the account gets longer.',
    ],
    // The Smallest Practice Sword
    [
      'The smallest practice sword has been sawn off short, and nobody in the yard can use it now. The saw has been put back clean.',
      'A tanner’s son practices at night behind the temple. One of his arms ends at the elbow, and the short sword suits him.',
      'Ask the sword master to take him in',
      'With one arm tied down, the sword master worked out a guard that suits the boy. Some families have taken their sons away.',
      'Leave them the yard at night, and a lamp',
      'Each morning the practice post leans a little further. No one has given permission for the lamp, and it never lacks oil.',
    ],
    // A Friend at the Servants’ Gate
    [
      'There is a friend who waits at the servants’ gate on market days. It means coming home late, with mud to the knees.',
      'The friend is the moneylender’s daughter. Half the street is in his books, and no one lets their children play with her.',
      'Ask the friend in by the front gate',
      'The friend came in clean clothes, ate everything and broke a lantern. The neighbors’ greetings have grown short.',
      'Leave the back gate on the latch',
      'Someone has oiled the hinges. On market days the kitchen looks the other way, and the two of them sit in the ditch and talk.',
    ],
    // The Missing Seedling
    [
      'One seedling is missing from the herb bed. The hole was filled in so neatly that it took days for anyone to notice.',
      'Your child planted the seedling on the grave of a nurse who had used it for coughs. It died; the ground there is gravel.',
      'Carry good soil up to the grave',
      'Fourteen buckets of soil went up the hill, each less full than the one before. The new plant is small and green.',
      'Grow it at home and take her a sprig',
      'The first sprig lies on the stone, and there are chalk marks for the next ones on the kitchen door, far into the year.',
    ],
    // The Map of Home
    [
      'There is a new map of home, drawn from memory. It shows a path into the grove, and at the end of it a house that is not there.',
      'There was a house there. A woodcutter’s family lived in it until the fire, and the last of them sweeps the temple steps.',
      'Put up a post where the door was',
      '“A step too far to the left,” said the old sweeper when he saw the post. He did not want it moved.',
      'Keep the house on the map alone',
      'The map hangs over the bed. Rooms are still being added, at one rice cake each, payable at the temple steps.',
    ],
    // The Apology Left on the Step
    [
      'An apology was left on the potter’s step, written out three times to get it right. He sent it back: the matter was settled.',
      'Your child opened the kiln to look, and the whole firing cracked. An apprentice asleep beside it was blamed and sent home.',
      'Go to the apprentice first, together',
      'The apprentice laughed with relief, and then stopped laughing. He is not sure that he wants the place back.',
      'Pay the potter and ask him to relent',
      'The potter took the money and sent for the apprentice without saying why. On free days there is clay to be carried for him.',
    ],
  ],
  merchant: [
    // The Honest Counterweight
    [
      '“Cheat” was painted on the shutters overnight. Behind them stands the one true scale in the market; all the others weigh short.',
      'An old guild master filed the weights down to help the stalls through a flood year, and no one dared to be first to stop.',
      'Set every scale right on one morning',
      'For one morning the whole street was honest and in a temper; by noon the prices had moved, and it was merely loud.',
      'Keep the true scale and post the reason',
      'Most people read the sign to the end, nod, and buy next door. The apothecary read it and came in.',
    ],
    // The Dye That Changed in Rain
    [
      'Twelve bolts of blue cloth turned green in the rain. The buyers want their money, and the dyer swears that his recipe is the same.',
      'A weed from the riverbank makes the blue hold. A physician needs it for his fever patients, and has picked the bank clean.',
      'Leave the weed to the sick and sell green',
      'Green sells for curtains, at two thirds of the price. The first of the fever patients have gone home.',
      'Divide the riverbank with the physician',
      'A rope runs through the weed bed, cloth on this side and fever on that. There is not quite enough on either.',
    ],
    // The Empty Stall at Noon
    [
      'The fish stall shuts at noon, and the best trade of the day walks past a bare board. In the market they say that its owner drinks.',
      'The sun reaches the fish at noon, now that the neighbor has taken down his awning because of a quarrel over a cat.',
      'Buy a new awning for the stall',
      'The fish lie in the shade until evening. So, by a hand’s width, does the neighbor’s counter, and there has been a letter.',
      'Make peace with the neighbor',
      'The old awning is up again, and the cat has been forgiven. Every evening the count is one fish short.',
    ],
    // The Ledger in Two Hands
    [
      'There are two hands in the shop ledger. One is the clerk’s; the other enters small sums that no customer has paid.',
      'The night porter once emptied the till. He has been putting it back for six years, and writes up every coin himself.',
      'Forgive what is left of the debt',
      'The porter thanked them all and went on putting coins in the drawer. “Where else would I put them?” he said.',
      'Give him the whole ledger to keep',
      'The porter keeps the books now, and not a coin is missing. The clerk had been hoping for the post.',
    ],
    // Salt Before Silver
    [
      'A mountain village offers old silver for a load of salt, twice the usual price. A trader on the coast wants the same load.',
      'The silver is hairpins and a wedding cup. The village lost its salt in a landslide, with the catch still to be cured.',
      'Sell to the village at the old price',
      'The hairpins went back up the mountain with the salt, and the trader on the coast now buys from someone who answers sooner.',
      'Trade the salt for a share of the catch',
      'Half of the load is paid for, and the rest is owed in smoked fish. It has been entered under doubtful debts.',
    ],
    // The Customer Who Cannot Read
    [
      'A customer signed for forty tubs of pickled radish, paid, said thank you, and has been eating them ever since.',
      'The customer wanted four. He cannot read. He would rather eat radish for two years than have it known in the street.',
      'Take the tubs back as the shop’s mistake',
      '“My bad writing,” said the clerk, so that everyone could hear. Thirty tubs came back, and six were kept out of politeness.',
      'Offer him lessons after closing time',
      'The customer comes after dark, by the side door, with his own lamp. So far he can read radish.',
    ],
    // The Apprentice’s First Bargain
    [
      'The apprentice was sent out for rope and came back with sixty paper umbrellas, and it has not rained for five weeks.',
      'The umbrella maker was about to lose her shop. The apprentice used to sleep in its doorway and was never chased away.',
      'Take the cost out of the wages',
      'Paying it off will take a year and a half. The apprentice thought that was fair, and has not once looked sorry.',
      'Keep the umbrellas and wait for rain',
      'Sixty umbrellas hang from the rafters. Tall customers stoop. Each day begins with a look at the sky.',
    ],
    // The Stall Reserved for Tomorrow
    [
      'One stall in the row is swept and paid for, and always empty. A newcomer with a cartload of combs offers three times the rent.',
      'Six stallholders pay for the empty stall, each of whom was ruined once and began again there, with borrowed goods.',
      'Keep it free for whoever is ruined next',
      'On the best market days it stands swept and empty, while the comb seller does good business across the way, in the mud.',
      'Rent it out and save the money',
      'The rent goes into a box with three locks. Whoever is ruined next will have to find three people and say so.',
    ],
  ],
  monk: [
    // A Name Missing from the Bell
    [
      'The donors’ names are cast into the temple bell. After the sixth there is a smooth gap, just wide enough for one more.',
      'The largest gift came from a woman who kept a gambling house. She wished to be left out, and the founder left her room.',
      'Cut her name into the bronze',
      'Cutting it took a day, and the bell has sounded a little lower since. One of the old donor families has noticed.',
      'Leave the gap and tell the novices why',
      'The novices run a thumb over the smooth place and tell each other about her. In their version the gambling house burns down.',
    ],
    // The Fox at the Offering Bowl
    [
      'A fox empties the offering bowl every night, and the village is delighted. The food has never been so good.',
      'The fox gets the crusts. A woman with two children is living in the grove, and comes down after midnight for the rest.',
      'Let the village go on feeding the fox',
      'The bowl is as full as ever. Somebody has laid a blanket next to it, because the nights are cold for a fox.',
      'Bring the family to the temple kitchen',
      'The family sleeps behind the stove and eats with the monks. In the bowl there is plain millet again, and the fox is thin.',
    ],
    // The Novice Who Fell Asleep
    [
      'The youngest novice falls asleep at every dawn sitting. The others want him sent home, because he snores out of time with the drum.',
      'The novice comes from a house with nine people and one room, and had never slept a night through before he came here.',
      'Wake him gently, as often as it takes',
      'The monks take it in turns, with a hand on his shoulder. He is ashamed every time, and has begun to wake before the hand.',
      'Let him sleep, and sit around him',
      '“Since when is that allowed?” said the oldest monk, and moved over to make room for the boy’s feet.',
    ],
    // The Buddha Behind the Screen
    [
      'Behind the painted screen stands a second Buddha, roughly carved, that has not been shown to anyone for sixty years.',
      'The villagers cut the rough one from a barn door, after a fire. The fine one came later, from a lord with strong opinions.',
      'Set it beside the other, in the light',
      'The old people came early and stood on its side of the hall. The lord’s grandson has inquired when it will be finished.',
      'Keep it hidden and show it one day a year',
      'The village is already divided over which day. For the rest of the year the screen stays shut, though no longer nailed.',
    ],
    // The Funeral without Incense
    [
      'A man was buried without incense, since no one would pay for it: he had borrowed from the whole valley and returned nothing.',
      'The dead man had lent most of it on, to people too proud to ask. They have been very quiet since the funeral.',
      'Read out his debts at the memorial',
      'The list took longer than the sutra. By evening a plow, a loom and a ladder were leaning against the temple gate.',
      'Burn herbs for him and ask no one',
      'The herbs smelled like supper. A few people stood at the back, and were gone before anyone could speak to them.',
    ],
    // The Two Copies of the Sutra
    [
      'Two copies of one sutra differ by a single word. In one of them few are saved, and in the other, many.',
      'The mistake is in the old copy, the holy one. The copyist who put it right was sent to the kitchen for carelessness.',
      'Correct the old copy with a paper slip',
      'A slip the size of a fingernail covers the word. They fetched the copyist from the kitchen to see it, knife in hand.',
      'Keep both and let the novices argue',
      'The few and the many now eat at separate tables. The copyist cooks for both, and one side gets larger helpings.',
    ],
    // The Pilgrim’s Last Hill
    [
      'For twenty years a pilgrim has climbed to the pass and turned back below the last hill. This time she has not come down.',
      'The pilgrim vowed to finish the road when her husband came home from the war. If she finishes it now, he is not coming.',
      'Walk the last hill with her',
      'At the top there is a stone and a good deal of wind. The pilgrim put down her husband’s sandals, and nobody hurried her.',
      'Let her turn back, as every year',
      'The pilgrim turned at the foot of the hill and thanked everyone by name. Her bedding has been put away for next year.',
    ],
    // The Garden That Fed the Kitchen
    [
      'The temple’s moss garden is famous, and the monks go hungry at the end of every month. The cook has planted radishes in it.',
      'The founder grew vegetables in the garden; the moss came with an abbot who did not like to be seen holding a hoe.',
      'Give half the garden to the kitchen',
      'Leeks stand behind the famous rock, very straight. Fewer visitors come, and there will be soup on the last of the month.',
      'Keep the moss and dig behind the wall',
      'The visitors still come and leave their coins. Behind the wall the soil is mostly broken roof tile, and the cook says so.',
    ],
  ],
  peasant: [
    // Seed Under the Floor
    [
      'Six jars of seed rice are hidden under the floor, and the neighbors, who lost theirs to the damp, have nothing to sow.',
      'The man who hid the jars had seen his father lend out the seed, and then go from door to door to beg for it back.',
      'Lend a jar to every house that asks',
      'Five jars were gone by noon. The sixth went after dark, to a man who still owed for the last one.',
      'Lend four jars and keep two back',
      'Two houses will sow millet this year, and say that they prefer it. The mat over the last jars lies very straight.',
    ],
    // The Scarecrow’s Good Coat
    [
      'The scarecrow in the top field has a better coat than the headman. It appeared overnight, and nobody will say whose it was.',
      'The coat is the tax clerk’s. He left it at the brewery against his bill, and told his wife that bandits took it.',
      'Give it back before he is shamed',
      'The clerk put it on where he stood, straw and all. Now that he is warm, he would like another look at last year’s figures.',
      'Leave it where the clerk can see it',
      'The crows sit on the coat, the clerk goes home the long way round, and his sums have never been so generous.',
    ],
    // The Rice Birds’ Share
    [
      'A boy was hired to keep the birds off the rice. A tenth of the crop is gone, and he has given the birds names.',
      'Over the hill they drove off every bird last year. Then the locusts came, and there was nothing to eat them.',
      'Leave the birds their tenth',
      'The boy has marked off their tenth with string. Most of the sparrows keep to it, he says, and he talks to the others.',
      'Net the good field and give them the poor one',
      'All morning the boy cuts sparrows out of the nets and carries them across to the poor field, one in each hand.',
    ],
    // The Well That Tasted of Iron
    [
      'The well has begun to taste of iron. People blame the family that moved in beside it, and walk two hours for water.',
      'When the army came through, the village threw its swords down the well. Now somebody would have to say whose they were.',
      'Bring up the iron and hand it in',
      'Thirty-one blades came up, a helmet and a kettle. The officer wrote down “scrap” and took a long look at the faces.',
      'Fill in the well and dig another',
      'The new water is good. It is a long way from the kitchens. The blamed family has the old well in its yard, full of stones.',
    ],
    // The Borrowed Ox
    [
      'An ox was borrowed for three days’ plowing. That was a year ago. It has grown fat, and it answers to a name.',
      'The owner could not feed the ox then. He lent it out so as not to have to sell it, and now he has hay again.',
      'Take the ox home, with thanks',
      'The ox went home in a new halter. Twice since then it has been standing at the gate before breakfast.',
      'Share the ox from moon to moon',
      'So as not to seem mean, each farm feeds the ox double, and it already has trouble turning at the end of the furrow.',
    ],
    // The Harvest Song without a Verse
    [
      'The harvest song has four verses, and everyone hums the third. The young people wanted to know why, and were handed a rake.',
      'The third verse names the family that cut the dike and drowned the lower fields. Their grandchildren sing in front.',
      'Sing it once, with all four verses',
      'The song was sung through once, in the barn, with the doors shut. The front row knew the words.',
      'Write a new third verse together',
      'The new verse is about a rooster and is much too long. Some of the old people go on humming.',
    ],
    // The Daughter’s Account Book
    [
      'By the daughter’s account book, the farm has been paid for twice over. The landlord’s steward says there are five years to go.',
      'One payment was not for land. It bought the daughter’s brother out of the army, and nobody has ever told the two of them.',
      'Show them both the missing page',
      'The daughter entered it under livestock, in her best hand. Her brother gets up before her now and feeds the hens.',
      'Argue the rate and leave the page out',
      'The steward had never met such a book, and took off two years. At night the daughter sits over a column that does not add up.',
    ],
    // The Last Strip of Common Ground
    [
      'One strip of common ground is left between two fences that move a little every year. The goats have to stand in single file.',
      'The strip is the only way up to the pass when the river floods, which it last did when both owners were boys.',
      'Move both fences back to the old stones',
      'The owners have lost nine paces each. Neither believes in the other’s nine. The goats have lain down.',
      'Make the owners pay for a new track',
      'The new track is longer and has a gate at either end. The strip was plowed the same afternoon, from both sides.',
    ],
  ],
  traveler: [
    // The Name Hidden in the Hem
    [
      'There is a name sewn into the hem of an old coat. The coat was wrapped around a baby. The baby was left at an inn.',
      'The name belongs to a house outlawed in the last war. A groom reported one child dead, and carried it out in a basket.',
      'Take the old name back, openly',
      'The clerk wrote the name down without looking up. No land goes with it, only a grave to weed and, it turns out, an aunt.',
      'Sew the hem shut and keep the road name',
      'The seam is closed, with better thread than before. When the soup is ready, the inn calls the same name as ever.',
    ],
    // The Instrument with One Silent String
    [
      'One string of the old lute is always kept in tune and never played, and people at the inn have begun to listen for it.',
      'The teacher had lost the use of a finger, and played around that string until her pupils took it for the style.',
      'Play the songs on all the strings',
      'Two of the slow songs turn out to be dances. Late at night, when the room has emptied, they are still played the old way.',
      'Leave the string silent, as she did',
      'The string stays as she left it. A guest who knows music has offered, three evenings running, to explain the mistake.',
    ],
    // The Physician’s Red Thread
    [
      'Some patients are given a red thread to wear around the wrist. Their families take it for a charm and are very grateful.',
      'The thread tells the next physician: no cure, ease the pain, charge nothing. It has been wrong at least twice.',
      'Tell the families what it means',
      'Some wept, and some sent for another physician. One old man wanted a longer thread, so that his sons would notice it.',
      'Keep it between physicians',
      'The families go on admiring the thread. Whoever wears one is to be visited again, in case it has to be cut off.',
    ],
    // The Map Folded Against the Rain
    [
      'The map has been folded so often that one valley has worn away. A dying friend drew it, and was promised that someone would go.',
      'There is no such valley. The friend had been lost that summer, and had described it so often that there was no way back.',
      'Draw the true road over the worn place',
      'The new line goes the long way round. With the lamp held low, the friend’s road can still be seen beneath it.',
      'Leave the gap and ask at every door',
      'In the middle the map is no use at all, so that asking the way takes hours, with tea at nearly every house.',
    ],
    // The Swordsmith’s Unfinished Mark
    [
      'Every blade is signed with three strokes of a mark that has four. Buyers pay extra for the modesty.',
      'The fourth stroke belonged to the partner who did the polishing, never saw his half of the money, and sharpens sickles now.',
      'Find him and finish the mark together',
      'The fourth stroke is a little crooked, and half the price goes with it. Some collectors liked the modesty better.',
      'Keep three strokes and send him his half',
      'A purse went over the hills to him. The carter brought it back, empty but for a kitchen knife that can split a hair.',
    ],
    // The Dancer at the Wrong Gate
    [
      'It was to be a dance at a wedding. The gate was the wrong one, and the second song had begun before anybody said that it was a funeral.',
      'At the wedding they waited for an hour. Then the bride got up and danced herself, and her new family has not forgiven it.',
      'Return the fee and take the blame',
      'The blame was accepted, and so was the money. The bride is spoken to again, and sits very still at other people’s weddings.',
      'Keep the fee and teach the bride to dance',
      'The bride comes to the inn on market days. Her mother-in-law comes too, sits by the door, and counts the steps.',
    ],
    // The Heir Who Chose the Road
    [
      'There was a house to inherit, with land and a seal, and one night its heir walked out. A younger sister was left with all of it.',
      'The sister had meant to run away that same night. Her bag was packed, and when she came down the gate was already open.',
      'Write and offer to take a turn at home',
      '“One winter in four,” the sister wrote back, “and bring your own bedding.” There is time to get used to the idea.',
      'Ask her out on the road for a summer',
      'The sister is coming, with three trunks and the wrong shoes. Her steward has promised, rather quickly, that he will manage.',
    ],
    // The Recipe Remembered by Scent
    [
      'It is the same order at every inn: fish, rice, ginger, and something more that no cook has yet been able to name.',
      'The something more was smoke. The pot had been carried out of a burning house, and the family ate from it in the yard.',
      'Cook it once over a smoking fire',
      'One mouthful was enough. The rest was eaten slowly, with the door open, and you were told who had sat where.',
      'Cook it clean, as a dish of its own',
      'It was another dish. The bowl came back empty. The cook at the inn has the recipe now, and takes the credit.',
    ],
  ],
};
