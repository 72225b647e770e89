/** An audience at court, played on the stage: whom one addresses and how, and what the hall makes of it. */
import { html } from 'lit-html';
import { COURT_MOODS } from '../../../data/lords/court';
import {
  type CourtAction,
  type CourtActionResult,
  type CourtAudienceState,
  type Courtier,
  courtMoodBand,
} from '../../../rules/lords/audience';
import type { SceneFigure, SceneResultText } from '../../../rules/records/scenes';
import { createCombatSound } from '../../audio/combat-sound';
import { loadImage } from '../../kit/image-cache';
import { holdTaps } from '../../kit/presses';
import { typeset } from '../../kit/typeset';
import type { SceneHandle } from '../../shell/contract';
import { stagePerson } from '../../stage/cast';
import { nearing } from '../../stage/effects';
import { openStage } from '../../stage/frame';
import { stageBoard } from '../../stage/panels';
import { deedPath } from '../../stage/people';
import { wordsOnPaper } from '../../stage/size';
import { COURT_AIR } from './airs';
import { courtActions, courtResult } from './court-cards';
import {
  drawCourt,
  drawCourtNote,
  drawFavour,
  drawLampGlow,
  type Manner,
  type SeenCourtier,
  throneFavour,
} from './court-picture';
import { paintAudienceHall } from './painted-places';

interface CourtAudienceScene {
  emperor: SceneFigure;
  /** Each with the id that the audience knows them by. */
  courtiers: readonly SceneFigure[];
  court: CourtAudienceState;
  /** Plays one action by the rules. */
  act(action: CourtAction, courtierId: string | null): CourtActionResult;
  /** Once, with the action that ends the audience: here its consequences take place and are concluded. */
  onEnd(court: CourtAudienceState): SceneResultText;
  /** Once, after the guest has withdrawn. */
  onClose(): void;
}

const HALL = 'scene-bg/court-hall.png';
const DAIS = 'scene-props/court-dais.png';
/** How long the hall shows what it thinks of a word. */
const REACTION_S = 1.6;
const KNOCK = 0.12;

/** Whoever is heeded has a say in every word: without it the favour told would not be the favour seen. */
function sayOfTheHall(gained: number, { favorDelta, roomDelta }: CourtActionResult): string {
  const change = gained - (favorDelta - roomDelta);
  if (change * roomDelta <= 0) return '';
  // It stays in one line.
  return ` ${`The hall’s mood ${change > 0 ? 'adds' : 'takes'} ${Math.abs(change)}.`.replaceAll(' ', '\u00a0')}`;
}

export function openCourtAudienceScene(scene: CourtAudienceScene): SceneHandle {
  const { court, act, onEnd, onClose } = scene;
  const favourName = throneFavour(scene.emperor.gender);
  const throne = { body: stagePerson(scene.emperor), name: scene.emperor.name };
  const people = court.courtiers.map((courtier) => {
    const known = scene.courtiers.find(({ id }) => id === courtier.id);
    const figure: SceneFigure = known ?? { ...courtier, gender: 'male' };
    return { courtier, name: figure.name, body: stagePerson(figure) };
  });
  const everybody = [throne.body, ...people.map(({ body }) => body)];
  const sound = createCombatSound();

  let clock = 0;
  let shownFavour = 0;
  let flash = 0;
  let note = '';
  let told: SceneResultText | null = null;
  let sinceWord = REACTION_S;
  /** How each of them took the last word; the throne stands last. */
  let manners: Manner[] = [];

  const moodOf = ({ known, regard }: Courtier) => {
    if (!known) return null;
    const band = courtMoodBand(regard);
    return { band, ...COURT_MOODS[band] };
  };

  function arrange(): void {
    const { favor, target, round, maxRounds, done } = court;
    const cards = people.map(({ courtier, name }) => ({ ...courtier, name, mood: moodOf(courtier) }));
    stage.below(html`
      ${stageBoard({
        glyph: '廷',
        heading: `${Math.round(favor)} / ${target}`,
        line: done ? 'the audience concludes' : `round ${round + 1} of ${maxRounds}`,
        meters: [{ name: favourName, share: Math.min(1, favor / Math.max(1, target)), tone: 'warm' }],
        told: done ? '' : note,
      })}
      <div class="court-scene-actions" tabindex="-1" @click=${pressed}>
        ${told ? courtResult(told.heading, told.lines) : courtActions(cards)}
      </div>
    `);
  }

  function pressed({ target }: Event): void {
    const button = (target as Element).closest<HTMLElement>('button');
    if (button?.matches('[data-court-done]')) stage.stop();
    else if (button?.dataset.courtAct) speak(button.dataset.courtAct as CourtAction, button.dataset.cid ?? null);
  }

  function speak(action: CourtAction, courtierId: string | null): void {
    if (court.done || !stage.isPlaying()) return;
    const before = court.courtiers.map(({ regard }) => regard);
    const { favor } = court;
    const answer = act(action, courtierId);
    note = typeset(answer.note + sayOfTheHall(court.favor - favor, answer));
    manners = [...court.courtiers.map(({ regard }, i) => mannerFor(regard - before[i]!)), mannerFor(answer.favorDelta)];
    sinceWord = 0;
    flash = 1;
    sound.play(court.done ? 'drum' : 'clap', KNOCK);
    // There are few words to say, and after the last one the way out lies there: a double click presses once.
    holdTaps(below());
    if (court.done) conclude();
    else arrange();
  }

  const below = (): HTMLElement =>
    stage.canvas.closest('.court-scene-frame')!.querySelector<HTMLElement>('.court-scene-actions')!;

  function conclude(): void {
    told = onEnd(court);
    const place = below();
    // The picture stays where it is.
    place.style.minHeight = `${place.offsetHeight}px`;
    arrange();
    place.focus({ preventScroll: true });
  }

  const seen = (): SeenCourtier[] =>
    people.map(({ courtier, name, body }, i) => ({
      body,
      name,
      bloc: courtier.bloc,
      mood: moodOf(courtier),
      manner: sinceWord < REACTION_S ? manners[i]! : 'rests',
    }));

  const stage = openStage({
    kind: 'court-scene',
    title: 'The Court in Session',
    loading: 'Loading the Court',
    pictures: [HALL, DAIS, ...everybody.flatMap((body) => deedPath(body, 'talk') ?? [])],
    music: 'court',
    air: COURT_AIR,
    longestFrame: 0.05,
    draw(ctx, dt, played, { scale }) {
      clock += dt;
      sinceWord += played;
      flash = Math.max(0, flash - 2 * dt);
      shownFavour += (court.favor - shownFavour) * nearing(dt, 0.1);
      const hall = loadImage(HALL);
      if (hall) {
        ctx.drawImage(hall, 0, 0, 960, 640);
        drawLampGlow(ctx, clock);
      } else paintAudienceHall(ctx, clock);
      const { favor: favour, target, round, maxRounds, done: isDone } = court;
      if (!wordsOnPaper()) {
        drawFavour(ctx, { name: favourName, favour, shownFavour, target, round, maxRounds, isDone }, scale);
      }
      const manner = sinceWord < REACTION_S ? manners.at(-1)! : 'rests';
      drawCourt(ctx, { ...throne, manner }, seen(), loadImage(DAIS), clock, scale);
      drawCourtNote(ctx, isDone ? '' : note, flash, scale);
    },
    onLeave() {
      sound.stop();
      if (told) onClose();
    },
  });
  arrange();
  return stage;
}

function mannerFor(change: number): Manner {
  if (change === 0) return 'rests';
  return change > 0 ? 'speaks' : 'isPutOff';
}
