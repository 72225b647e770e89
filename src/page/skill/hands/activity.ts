/** The quiet activities, each with its own way to be done: whoever needs one opens it here. */
import { ACTIVITY_INSTRUCTIONS, type ActivityKind } from '../../../data/events/activity-texts';
import type { SceneHandle } from '../../shell/contract';
import type { ActivityEnd } from './bench';
import { openMendActivity } from './mending';
import { openMovements } from './movements';
import { openPanning } from './panning';
import { openQuestions } from './questions';
import { openWeighActivity } from './weighing';
import { openWriting } from './writing';

/** But for what a closed page has left of it, nothing of the game is read or changed here: what an activity brings, its caller settles in `onEnd`. */
export interface ActivityRequest extends ActivityEnd {
  kind: ActivityKind | 'weigh' | 'mend' | 'flight';
  /** Said before how it is done. */
  instructions?: string;
  /** Of the player, for this attempt; at 100 the hand is as sure as it can be. */
  skill: number;
  /** Of the game: what is asked is put in other words from time to time. */
  day: number;
}

export function openActivity(request: ActivityRequest): SceneHandle {
  const { kind, skill, day, instructions } = request;
  if (kind === 'weigh') return openWeighActivity(request);
  if (kind === 'mend') return openMendActivity(request);
  const hint = [instructions, ACTIVITY_INSTRUCTIONS[kind === 'flight' ? 'escape' : kind]].filter(Boolean).join(' ');
  switch (kind) {
    case 'tea':
    case 'poetry':
    case 'care':
    case 'survey':
      return openQuestions(request, kind, day, hint);
    case 'brush':
      return openWriting(request, hint);
    case 'pan':
      return openPanning(request, skill, hint);
    default:
      return openMovements(request, kind, skill, hint);
  }
}
