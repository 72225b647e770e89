/** The hermit smith, who folds one last blade for whoever brings him the steel. Once in a world. */
import { SMITH_QUEST_MATERIALS } from '../../data/holdings/materials';
import { SMITH_NAME } from '../../data/undertakings/undertaking-texts';
import { type ActResult, refuse } from '../base/answers';
import { hashWithSeed, makeSeededRng } from '../base/rng';
import { consumeMaterials, materialsText, missingMaterials } from '../holdings/materials';
import type { Quest } from '../records/undertakings';
import type { GameState } from '../state';
import { isInVillage, nodeNameOrId } from '../world/places';
import { isKnownQuest, newQuest } from './quests';

const FORGING_DAYS = 30;
const SMITH_RENOWN = 6;

/** He lives away from the great forges, and from wherever the rumour is heard. */
export function smithQuestOffer(state: GameState): Quest | null {
  // The id depends on the seed alone, so each world has exactly one such id, and once isKnownQuest
  // finds it no second offer is made, whatever the day or village.
  const id = `q-smith-${state.seed}`;
  if (isKnownQuest(state, id)) return null;
  const others = state.overworld.nodes.filter(({ villageId }) => villageId !== state.currentVillageId);
  const quiet = others.filter(({ isCapital, isCastleSeat }) => !isCapital && !isCastleSeat);
  // Capitals and castle seats are left out only while something else remains. Where all the others
  // are great seats, one of them is taken, and only a world without another village gives no
  // quest.
  const places = quiet.length > 0 ? quiet : others;
  if (places.length === 0) return null;
  // Seeded by the id and not by the day, so asking again from the same village names the same
  // place. The choice is out of a list without the current village, so it may differ elsewhere.
  const { name, villageId } = makeSeededRng(hashWithSeed(id, state.seed)).pick(places);
  const asked = materialsText(SMITH_QUEST_MATERIALS);
  return newQuest({
    id,
    kind: 'forge-blade',
    title: 'The Hermit Smith',
    giver: 'the old masters of the dojo',
    originVillageId: state.currentVillageId,
    targetVillageId: villageId,
    takenDay: state.day,
    steps: [
      `Follow the rumor to ${name}, where the hermit smith ${SMITH_NAME} works alone`,
      `Bring ${SMITH_NAME} ${asked} — tamahagane rides with the bandit chiefs of the highways (or is folded from stream-panned iron-sand); the shard must be taken from a named outlaw. None of it is sold at any market`,
      `Return to ${SMITH_NAME} in ${name} when the forging is done`,
    ],
    rewardRenown: SMITH_RENOWN,
  });
}

/** Lays the steel on his bench. */
export function beginForging(state: GameState, quest: Quest): ActResult {
  const { kind, status, stage, steps, targetVillageId, originVillageId } = quest;
  if (kind !== 'forge-blade' || status !== 'active') return refuse('Not that kind of work.');
  // Stage 1 means that the rumour has been followed. At any other stage the answer is that stage's
  // own step: the journey at 0, the return at 2.
  if (stage !== 1) return refuse(steps[stage] ?? 'Not yet.');
  const forge = targetVillageId ?? originVillageId;
  if (!isInVillage(state, forge)) return refuse(`${SMITH_NAME} works in ${nodeNameOrId(state, forge)}.`);
  const missing = missingMaterials(state, SMITH_QUEST_MATERIALS);
  if (missing.length > 0) {
    // Tamahagane goes first: if both it and the shard are lacking, his words are about the steel,
    // while the list of what is short still names both.
    const words = missing.some(({ id }) => id === 'mat-tamahagane')
      ? 'Tamahagane is folded from iron-sand — take it from the bandit chiefs who haunt the highways, or pan the mountain streams.'
      : 'The shard of a named blade is carried by named outlaws. Bring me steel with a story.';
    return refuse(
      `${SMITH_NAME} asks ${materialsText(SMITH_QUEST_MATERIALS)}; you are short ${materialsText(missing)}. ` +
        `"${words}" None of it is sold at any market.`,
    );
  }
  // Nothing is taken before every refusal is behind us, so a refused visit costs nothing. The
  // stage moves in the same call, so a second visit is turned away above and cannot consume the
  // materials twice.
  consumeMaterials(state, SMITH_QUEST_MATERIALS);
  quest.stage = 2;
  quest.forgeReadyDay = state.day + FORGING_DAYS;
  return {
    ok: true,
    note:
      `${SMITH_NAME} weighs the tamahagane in one hand and says nothing for a long time. ` +
      `"Come back in ${FORGING_DAYS} days." The forging has begun.`,
  };
}
