/** What strangers in the street have heard about the head of the house. They say it to his face, as if he were somebody else. */

export const WORDS_OF_FAME = {
  /** Somebody people have begun to hear of. */
  known: [
    '“I have heard your name. I thought that it would be taller.”',
    '“You are the one from the story. Did you say that about the ox, or did my brother-in-law?”',
    '“My boy wants to know whether it is really you. I told him to bow first and ask later.”',
    '“So that is what you look like. I had given you a beard.”',
    '“Your name came through here last month, on a cart of salt. It is good to see what belongs to it.”',
    '“My neighbour says that she knows you. Would you mind nodding, as we go past her gate?”',
    '“They told us that you never smile. There, I have a wager to settle.”',
  ],
  famous: [
    '“They sing about you in the bathhouse. Mostly they hum; nobody knows the second verse.”',
    '“There is a man in the next town who is paid in sake for having met you. He has not, has he?”',
    '“People said that you would come by one day. I have swept this bit of road twice.”',
    '“A pedlar sells your footprint here, in clay. Yours is smaller.”',
    '“The children play at being you. Nobody wants to be the others any more, so you fight a great deal with yourself.”',
    '“I have said for years that we were at the same inn once. If anybody asks, it was the one with the plum tree.”',
  ],
  duels: [
    '“Is that the sword? It looks like any other. I suppose that is how it is done.”',
    '“I had money on the other man, that last time. I bear you no grudge, but I do have five children.”',
    '“Walk in the middle of the road, please. People say that somebody always wants to fight you, and I have just painted the fence.”',
    '“There is a list at the inn of all whom you have beaten. It hangs where the price of the fish used to hang.”',
  ],
  feared: [
    '“Good day. I did not see you, and I shall tell anybody who asks.”',
    '“My purse is on the left. I say it only to save us both the time.”',
    '“I have nothing that you would want. I went home and looked.”',
    '“The dog likes you. I say that so that you know one of us does.”',
  ],
  scarred: [
    '“I have one, too. Mine was a gate.”',
    '“My boy has drawn one on himself with charcoal. He says that it hurts.”',
    '“Whoever did that was in a hurry. So were you, I should think.”',
    '“Is it true that there are more? No. No, I was brought up better than that.”',
  ],
  old: [
    '“Take the shady side. The stones over there were laid by somebody young.”',
    '“Is it true that there was no bridge here when you were a child? I have a bet on it.”',
    '“After you. No, after you: my mother is watching from the window.”',
    '“Sit down for a moment. I always say that to people who would not say it themselves.”',
  ],
  /** Of whoever had the house before. */
  heir: [
    '“You walk like {late}. From behind I nearly said good morning to the wrong one.”',
    '“{late} never passed here without a word about my fence. Well? Say something about the fence.”',
    '“I knew {late}. I am not going to compare. I am only going to stand here and do it quietly.”',
  ],
  sworn: [
    '“You wear {lord}’s crest. Then perhaps you can tell me where my rice goes.”',
    '“Room for {lord}’s people! Not that much room, they are quite thin.”',
    '“Tell {lord} that the bridge is still down. Say it as if you had thought of it yourself.”',
    '“{lord}’s people always walk in the middle. It is drier there, I have tried it at night.”',
  ],
} as const;
