/** The tales by name, and for whom each can be told. */
import { STORY_PLANS } from '../../data/stories/story-kinds';
import { TALE_TITLES, type TaleActivity, type TaleRole } from '../../data/stories/tale-titles';
import { carrierLine } from '../people/rare-blood';
import type { Npc, NpcRole } from '../records/people';
import type { StoryQuest } from '../records/stories';
import type { GameState } from '../state';

export interface Tale {
  /** The role, a hyphen and the number. */
  id: string;
  role: TaleRole;
  /** From 1 to 8. */
  number: number;
  title: string;
  activity: TaleActivity;
}

const ROLES = Object.keys(TALE_TITLES) as TaleRole[];
export const HOUSEHOLD_ROLES: readonly TaleRole[] = ['spouse', 'child', 'retainer'];

export const TALES: readonly Tale[] = ROLES.flatMap((role) =>
  TALE_TITLES[role].map(([title, activity], at) => ({
    id: `${role}-${at + 1}`,
    role,
    number: at + 1,
    title,
    activity,
  })),
);

export const taleById = (id: string | undefined): Tale | undefined => TALES.find((tale) => tale.id === id);

export const storyTitle = ({ kind, taleId }: Pick<StoryQuest, 'kind' | 'taleId'>): string =>
  taleById(taleId)?.title ?? STORY_PLANS[kind].title;

/** A title as it stands within a sentence. */
export const titleInSentence = (title: string): string => title.toLowerCase().replace('buddha', 'Buddha');

const WITNESSES: Readonly<Record<TaleRole, NpcRole>> = {
  retainer: 'samurai',
  spouse: 'lady',
  child: 'monk',
  emperor: 'monk',
  monk: 'monk',
  merchant: 'merchant',
  traveler: 'talvo',
  lord: 'peasant',
  peasant: 'peasant',
};

export const witnessRole = ({ id, role }: Tale): NpcRole => (id === 'traveler-3' ? 'physician' : WITNESSES[role]);

/** Tales of a trade are told by whoever follows it; the oldest trades run in a rare blood. */
const TRADES: Readonly<Record<string, { role: NpcRole; isRare?: true }>> = {
  'traveler-2': { role: 'courtesan' },
  'traveler-3': { role: 'physician', isRare: true },
  'traveler-5': { role: 'blacksmith', isRare: true },
  'traveler-6': { role: 'courtesan' },
};

export function taleFitsSubject(state: GameState, taleId: string, npc?: Npc): boolean {
  if (taleById(taleId)?.role !== 'traveler') return true;
  if (!npc) return false;
  const trade = TRADES[taleId];
  return !trade || (npc.role === trade.role && (!trade.isRare || carrierLine(state, npc.id) !== null));
}
