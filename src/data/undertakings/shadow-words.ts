/** What the hooded figure says over the shadow board, by how closely the network is watched. */
export const SHADOW_GREETINGS = {
  calm: [
    'Sit with your back to the wall. The names are under the cup.',
    'You were not followed. I looked twice.',
    'Read, choose, and leave the paper where it lies. It burns well.',
  ],
  watched: [
    'There are new men at the gates, and they count heads. Go softly.',
    'Somebody has been asking at the dyer’s for dark cloth. Not one of ours.',
  ],
  hunted: [
    'Drink your tea and go home. Tonight nobody of ours is on the roofs.',
    'They took a basket-maker on the east road because he walked too quietly. We wait.',
  ],
} as const;
