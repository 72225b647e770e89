/** What a lord builds in the villages of the domain, and where the lord's retainers are sent. */
import type { DomainWork, MissionKind } from '../../rules/records/province';

interface DomainProjectKind {
  readonly label: string;
  /** Mon for the first level; each further level costs as much again. */
  readonly cost: number;
  readonly days: number;
  readonly benefit: string;
}

export const DOMAIN_PROJECTS: Readonly<Record<DomainWork, DomainProjectKind>> = {
  irrigation: { label: 'Irrigation channels', cost: 800, days: 8, benefit: 'Improves local food production' },
  market: {
    label: 'Market and storehouses',
    cost: 1100,
    days: 10,
    benefit: 'Improves workshops and local tax revenue',
  },
  barracks: { label: 'Drill yard and barracks', cost: 900, days: 7, benefit: '+10 recruits per draft per level' },
};

interface MissionWork {
  readonly label: string;
  readonly days: number;
  /** Mon, paid at departure. */
  readonly cost: number;
  readonly description: string;
}

export const RETAINER_MISSIONS: Readonly<Record<MissionKind, MissionWork>> = {
  patrol: {
    label: 'Patrol the roads',
    days: 4,
    cost: 100,
    description: 'Returns with recovered tolls and experience.',
  },
  trade: {
    label: 'Escort domain trade',
    days: 6,
    cost: 180,
    description: 'Earns trade revenue according to the retainer’s ability and office.',
  },
  envoy: {
    label: 'Carry a diplomatic embassy',
    days: 7,
    cost: 250,
    description: 'Builds standing; a receptive house agrees to a 30-day truce.',
  },
  drill: {
    label: 'Train the standing army',
    days: 5,
    cost: 200,
    description: 'Improves army command, up to 20 training points.',
  },
};
