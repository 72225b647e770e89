/** Every theme of the game at the press of a button, and the sounds of a fight. */
import { html, nothing, render, type TemplateResult } from 'lit-html';
import type { MusicTheme } from '../../data/music';
import { NEAREST_BLOW } from '../../rules/audio/combat-hearing';
import type { MusicThemeOptions } from '../../rules/audio/programme';
import { createCombatSound } from '../audio/combat-sound';
import type { CombatEffect } from '../audio/effects';
import { musicEngine } from '../audio/music-engine';

/**
 * A press here passes no options. 'battle' also stands in KINDS, so it can be heard both plain and
 * with each of its kinds.
 */
const THEMES: readonly MusicTheme[] = ['menu', 'battle', 'parley', 'court'];
/**
 * One row of buttons for each entry: `option` is the key under which a value from `of` is handed
 * to the engine, so the first village button sends { kind: 'town' }. A theme added here also needs
 * its own marker line in kindRow, or its buttons carry no data attribute for a script to find.
 */
const KINDS = [
  { theme: 'worldmap', option: 'season', of: ['spring', 'summer', 'autumn', 'winter'] },
  { theme: 'village', option: 'kind', of: ['town', 'castle', 'capital'] },
  {
    theme: 'interior',
    option: 'kind',
    of: ['house', 'blacksmith', 'tavern', 'store', 'shrine', 'stable', 'manor', 'palace', 'bookshop', 'dojo', 'inn'],
  },
  { theme: 'battle', option: 'kind', of: ['beast', 'noble', 'emperor'] },
] as const;
const EFFECTS: readonly CombatEffect[] = ['draw', 'step', 'swing', 'hit', 'block', 'down', 'clap', 'drum'];

const STATUS_MS = 600;
const STATUS = { file: '▶ produced track', proc: '▶ procedural synth' } as const;

/**
 * The timer started at the end is kept nowhere and runs as long as the page does, so this is to be
 * called once for a page.
 */
export function mountMusicCues(root: HTMLElement): void {
  const fight = createCombatSound();

  // Needs the markup to be rendered already, since the lookup of the status element is asserted to
  // succeed. Without an active mode it writes a dash.
  function showMusicStatus(): void {
    const mode = musicEngine.activeMode();
    root.querySelector('[data-music-status]')!.textContent = mode ? STATUS[mode] : '—';
  }

  // Returns the click handler rather than playing at once. Unlocking comes first because browsers
  // let sound start only from a user's gesture, and the click is that gesture.
  const play = (theme: MusicTheme, options?: MusicThemeOptions) => () => {
    musicEngine.unlock();
    musicEngine.setBase(theme, options);
    showMusicStatus();
  };
  const stop = (): void => {
    musicEngine.stop();
    showMusicStatus();
  };

  // The value `nothing` makes lit-html leave an attribute out, so each button ends up with just
  // one of the four markers: 'winter' gets data-music-wm="winter" and no other.
  const kindRow = ({ theme, option, of }: (typeof KINDS)[number]): TemplateResult =>
    html`<div class="launchers">
      ${of.map((each) => {
        const only = (one: MusicTheme) => (one === theme ? each : nothing);
        return html`<button
          class="ghost"
          data-music-wm=${only('worldmap')}
          data-music-vil=${only('village')}
          data-music-int=${only('interior')}
          data-music-bat=${only('battle')}
          @click=${play(theme, { [option]: each })}
        >
          ${theme} · ${each}
        </button>`;
      })}
    </div>`;

  render(
    html`<h2>Music — procedural + produced-track cues</h2>
      <p class="hint">
        A cue plays its recorded theme where there is one and live players otherwise; the status tells which. The first
        click also unlocks the sound.
      </p>
      <div class="launchers">
        ${THEMES.map((theme) => html`<button class="ghost" data-music=${theme} @click=${play(theme)}>${theme}</button>`)}
        <button class="ghost" data-music-stop @click=${stop}>■ Stop</button>
        <label>
          Vol
          <input
            type="range"
            min="0"
            max="100"
            .value=${String(Math.round(100 * musicEngine.getVolume()))}
            @input=${(event: Event) => musicEngine.setVolume((event.target as HTMLInputElement).valueAsNumber / 100)}
          />
        </label>
        <span data-music-status>—</span>
      </div>
      ${KINDS.map(kindRow)}
      <div class="launchers">
        ${EFFECTS.map(
          (effect) =>
            html`<button class="ghost" data-effect=${effect} @click=${() => fight.play(effect, NEAREST_BLOW)}>
              ${effect}
            </button>`,
        )}
      </div>`,
    root,
  );
  // The handlers above refresh the status at once; the timer picks up a mode that changes without
  // a press.
  setInterval(showMusicStatus, STATUS_MS);
}
