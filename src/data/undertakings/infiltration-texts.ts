/** How a night in a castle ends, and what is said of it. */
export type NightEnd = 'critical-success' | 'success' | 'mixed' | 'failure';

export const NIGHT_HEADINGS: Readonly<Record<NightEnd, string>> = {
  'critical-success': 'A shadow, unseen',
  success: 'In, and quiet',
  mixed: 'Glimpsed in the halls',
  failure: 'The watch is roused',
};

/** For whoever came for papers, stores or a captive. */
export const ERRAND_TEXTS = {
  done: 'You reach the entry gate with the assignment completed. The network awaits your report.',
  caught: 'The watch catches your movement. You abandon the assignment and withdraw without the objective.',
} as const;

/** For whoever is inside already, and only has to get out. */
export const ESCAPE_TEXTS = {
  done: 'You reach the entry gate, and nobody has closed it yet. The night takes you in.',
  caught: 'The watch catches your movement. You fall back into the inner chambers: the way out is still before you.',
} as const;

/** For whoever came for the lord. */
export const CHAMBER_TEXTS: Readonly<Record<NightEnd, string>> = {
  'critical-success': 'Not one guard so much as turned his head. You stand over the lord before he stirs.',
  success: 'A sentry paused once, frowning at nothing. You reach the chamber unheard — you are on him before he wakes.',
  mixed:
    'Twice the cry nearly went up; the halls behind you are whispering. He half-rouses as you enter, reaching for steel.',
  failure:
    'A shout, lanterns flaring, steel rasping from sheaths — the lord is up, armed, and waiting. This will be bloody.',
};
