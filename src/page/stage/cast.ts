/** The people of a running game, as a scene of skill is told of them and as its stage shows them. */
import { FIGURE_PALETTE } from '../../data/looks/figure-looks';
import { childModelKeys, heroSpriteKey, heroVariantIndex, spriteKeysForNpc } from '../../rules/looks/sprite-keys';
import { isChildAge } from '../../rules/people/npc-stats';
import type { Npc } from '../../rules/records/people';
import type { SceneFigure } from '../../rules/records/scenes';
import type { GameState } from '../../rules/state';
import { CHILD_SCALE } from '../kit/character-sprites';
import { figureStyle } from '../kit/procedural-figure';
import type { StagePerson } from './people';

export const headFigure = ({ person, heroModel }: Pick<GameState, 'person' | 'heroModel'>): SceneFigure => ({
  name: person.name,
  gender: person.gender,
  role: 'talvo',
  id: person.id,
  spriteKey: heroSpriteKey(person, heroModel),
  modelIndex: heroVariantIndex(person, heroModel),
  sash: true,
});

/** With the body in which the player knows them from the street. */
export const npcFigure = (npc: Npc): SceneFigure => ({
  name: npc.name,
  gender: npc.gender,
  role: npc.role,
  id: npc.id,
  spriteKey: isChildAge(npc) ? childModelKeys(npc)[0]! : spriteKeysForNpc(npc)[0],
  sash: npc.spouse,
});

const GROWN = 30;

/** `view` is the ending of another picture of the same body, as "-sit" or "-back". */
export function stagePerson({ gender, role, id = '', spriteKey, sash = false }: SceneFigure, view = ''): StagePerson {
  const style = figureStyle({ role, gender, spouse: sash }, false, 0);
  return {
    keys: spriteKeysForNpc({ gender, role, id, spriteKey, age: GROWN }, view),
    style: role === 'talvo' ? { ...style, body: FIGURE_PALETTE.body, bodyLit: FIGURE_PALETTE.bodyLit } : style,
    ...(spriteKey?.startsWith('child-') && { tall: CHILD_SCALE }),
  };
}

/** Nobody lifts bales or sits under a waterfall with two swords in their belt. */
export const withoutArms = (person: StagePerson): StagePerson => ({
  ...person,
  style: { ...person.style, hat: 'none', swords: 0, robe: 'plain', ornament: false },
});

/** For the loading cover. Stand-ins are asked for only where these are missing. */
export const picturesOf = (people: readonly StagePerson[]): string[] =>
  people.map(({ keys }) => `characters/${keys[0]}.png`);
