/** The picture above the words of an event: a painted place with the head of the house in it. */
import { html, type TemplateResult } from 'lit-html';
import { styleMap } from 'lit-html/directives/style-map.js';
import type { EventPicture, Standing } from '../../data/events/event-pictures';
import { seasonName } from '../../rules/base/calendar';
import { heroSpriteKey } from '../../rules/looks/sprite-keys';
import type { GameState } from '../../rules/state';
import { pictureAddress } from '../kit/emblem';

/** Painted in the green of the year; in winter snow lies on them. */
const OPEN_PLACES = /^duel-bg\/(road|pass|riverbank|shrine|street)$|^scene-bg\/parley-(street|riverbank)$/;

export function eventPicture(state: GameState, { place, at, light, standing }: EventPicture): TemplateResult {
  const weather = light ?? (OPEN_PLACES.test(place) && seasonName(state.day) === 'Winter' ? 'snow' : '');
  const ground = { '--place': `url("${pictureAddress(`${place}.png`)}")`, '--x': `${at[0]}px`, '--y': `${at[1]}px` };
  return html`<div class="event-picture ${weather}" style=${styleMap(ground)} aria-hidden="true">
    <div>${standing.map((thing) => standingThing(state, thing))}</div>
  </div>`;
}

function standingThing(state: GameState, { show, x, y = 0, turned }: Standing): TemplateResult {
  const { person, heroModel } = state;
  const path = show === 'the head' ? `characters/${heroSpriteKey(person, heroModel)}` : show;
  // People are drawn at the size in which they stand here, things at half of it.
  const size = /^(characters|duel)\//.test(path) ? 1 : 2;
  const scale = `${turned ? -size : size} ${size}`;
  return html`<img src="./${path}.png" alt="" style=${styleMap({ left: `calc(50% + ${x}px)`, bottom: `${y}px`, scale })} />`;
}
