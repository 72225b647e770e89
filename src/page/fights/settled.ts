/** Where every settled fight ends: the head learns from it, it is written down and saved, and then it can be read. */
import type { FightEnd } from '../../rules/combat/settlement';
import type { SkillKey } from '../../rules/records/people';
import type { SceneResultText } from '../../rules/records/scenes';
import { conclude } from '../shell/conclude';
import { grantStatXp, grantXpForDeed } from '../shell/experience';
import { runningGame } from '../shell/live';

export function concludeFight({ heading, lines, journal, lessons = {}, deeds = [] }: FightEnd): SceneResultText {
  const { person } = runningGame();
  if (person.alive) {
    for (const [skill, xp] of Object.entries(lessons)) grantStatXp(person, skill as SkillKey, xp);
    for (const deed of deeds) grantXpForDeed(deed);
  }
  conclude({ journal });
  return { heading, lines };
}
