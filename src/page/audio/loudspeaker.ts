/** The last thing that every sound of the page goes through. */

/** What lets a page be heard: a finger does so in some browsers only when it is lifted. */
export const GESTURES = ['pointerdown', 'keydown', 'touchstart', 'touchend', 'click'] as const;

/** Only what would overdrive the loudspeaker is held back: everything is balanced already. */
const GUARD: DynamicsCompressorOptions = { threshold: -2, knee: 0, ratio: 20, attack: 0.002, release: 0.2 };

export function guardLoudspeaker(context: BaseAudioContext): AudioNode {
  const guard = new DynamicsCompressorNode(context, GUARD);
  guard.connect(context.destination);
  return guard;
}
