/** What the player is told to do in a scene of skill. */
export const ACTIVITY_INSTRUCTIONS = {
  target: 'Aim the ring at the stall target. Tap Toss or press Space when the moving ring meets the gold circle.',
  tea: 'Prepare and serve the tea. Choose the next action with a tap or keys 1–3.',
  poetry: 'Compose a short verse through concrete images. Choose a line with a tap or keys 1–3.',
  care: 'Arrange practical care. Choose the next action with a tap or keys 1–3.',
  survey: 'Walk the watercourse and test the evidence. Choose with a tap or keys 1–3.',
  brush:
    'Trace each pale stroke from its red starting point. You can also hold Space to guide the brush along the stroke.',
  hawk: 'Watch the circling bird. Tap Release or press Space when it enters the gold ring.',
  rhythm: 'Keep the drum phrase. Tap Strike or press Space as each pulse reaches the central drum.',
  pan: 'Tilt the pan to follow the pale water mark. Hold the left or right buttons, or use the arrow keys. Gentle corrections keep the heavy sand.',
  breath: 'Let the breath settle. Tap Exhale or press Space as the outer circle meets the gold ring.',
  escape:
    'Keep your footing on the road. Tap Step or press Space when the approaching footprint reaches the gold mark.',
} as const;

/**
 * Taken from the keys, so that no kind can exist without its instruction, and a new entry above
 * widens the type by itself. Renaming a key breaks whatever names the old one when it is compiled.
 * The wording is not checked in that way: tea, poetry, care and survey promise keys 1–3, so the
 * text must change together with the number of choices.
 */
export type ActivityKind = keyof typeof ACTIVITY_INSTRUCTIONS;
