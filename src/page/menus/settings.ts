/** Sound, graphics and controls, and the ways out of the game. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { live as asShown } from 'lit-html/directives/live.js';
import { VOICE_CREDITS_LINE } from '../../data/looks/voices';
import { NEAREST_BLOW } from '../../rules/audio/combat-hearing';
import {
  getKeyBindings,
  KEY_ACTIONS,
  type KeyAction,
  rebindKey,
  resetKeyBindings,
} from '../../rules/view/key-bindings';
import { createCombatSound } from '../audio/combat-sound';
import { effectsVolume, setEffectsVolume } from '../audio/effects';
import { musicEngine } from '../audio/music-engine';
import { setVoicesEnabled, setVoicesVolume, voicesEnabled, voicesVolume } from '../audio/voices';
import { isFpsMeterOn, setFpsMeterOn } from '../kit/fps-meter';
import {
  type GfxSettings,
  getGfxSettings,
  gfxDefaults,
  saveGfxSettings,
  tiltSettingsChanged,
} from '../kit/gfx-settings';
import { installed } from '../shell/installed';
import { live } from '../shell/live';
import { dismissModal, openModal, redrawModal } from '../shell/modals';
import { showToast } from '../shell/notices';
import { exitApp, isAppWrapper, isBattleTest, leaveBattleTest } from '../shell/page-mode';
import { enterScene, stopActiveScenes } from '../shell/scenes';
import { abandonLife } from './lives';
import { showMainMenu } from './menu';
import { confirmLeave, openLoadSlots, openSaveSlots } from './slots';

/**
 * The order here is the order of the tab buttons, and the keys must match those of the panes in
 * body().
 */
const TABS = { general: 'General', graphics: 'Graphics', controls: 'Controls' } as const;
type Tab = keyof typeof TABS;

/**
 * The type asks for an entry for each KeyAction, so a new action will not compile until it has its
 * words. The "also" key is text for the player; changing it here binds nothing.
 */
const KEY_WORDS: Readonly<Record<KeyAction, { label: string; also: string }>> = {
  up: { label: 'Move Up', also: '↑' },
  down: { label: 'Move Down', also: '↓' },
  left: { label: 'Move Left', also: '←' },
  right: { label: 'Move Right', also: '→' },
  interact: { label: 'Interact', also: 'Enter' },
};

/** Sliders show hundredths. */
const GFX_SLIDERS = [
  { field: 'shadowStrength', label: 'Shadows', min: 0, max: 150, step: 10 },
  { field: 'forestDensity', label: 'Forest density', min: 40, max: 160, step: 10 },
  { field: 'tiltFar', label: 'Perspective distance', min: 40, max: 80, step: 2 },
  { field: 'tiltZoom', label: 'Map zoom', min: 100, max: 130, step: 5 },
] as const;

const isOn = (event: Event): boolean => (event.target as HTMLInputElement).checked;
/**
 * The way back from the slider's scale: 85 on the slider is 0.85 in the settings.
 */
const hundredths = (event: Event): number => (event.target as HTMLInputElement).valueAsNumber / 100;

/**
 * The player's click changes the box before any drawing does. asShown compares with the box as it
 * now stands, so a redraw sets it right if the setting went another way.
 */
function switchRow(label: string, on: boolean, change: (on: boolean) => void): TemplateResult {
  return html`<label class="set-row">
    <span class="set-label">${label}</span>
    <input type="checkbox" .checked=${asShown(on)} @change=${(event: Event) => change(isOn(event))} />
  </label>`;
}

/**
 * Left out entirely, this gives a slider from 0 to 100 in steps of 1, which is 0 to 1 in the
 * setting.
 */
interface SliderRange {
  min?: number;
  max?: number;
  step?: number;
  disabled?: boolean;
  /** What else it moves. */
  also?: string;
  /** When the slider is let go. */
  settled?(): void;
}

function sliderRow(
  label: string,
  value: number,
  change: (value: number) => void,
  { min = 0, max = 100, step = 1, disabled = false, also, settled }: SliderRange = {},
): TemplateResult {
  // Rounding clears away floating point dust: 0.57 * 100 is 56.99999999999999 and should stand at
  // 57. The change runs on each move while dragging, settled just once at the end; where there is
  // none, nothing leaves the event without a listener.
  return html`<label class="set-row">
    <span class="set-label">${label}${also ? html`<span class="bind-alt">also ${also}</span>` : nothing}</span>
    <input
      type="range"
      min=${min}
      max=${max}
      step=${step}
      ?disabled=${disabled}
      .value=${asShown(String(Math.round(value * 100)))}
      @input=${(event: Event) => change(hundredths(event))}
      @change=${settled ?? nothing}
    />
  </label>`;
}

export function openSettings(): void {
  let tab: Tab = 'general';
  // A copy, so that moving a slider on the graphics tab leaves the stored settings alone until
  // Apply.
  let wanted: GfxSettings = { ...getGfxSettings() };
  // The action that waits for a key, or null. It goes together with the keydown listener:
  // capture() sets both and stopCapture() clears both.
  let capturing: KeyAction | null = null;
  const sample = createCombatSound();

  const redraw = (): void => redrawModal(modal, body());
  // The window opens empty because redraw needs the modal that this call returns; reading it any
  // earlier would throw. The redraw after it puts in the first content.
  const modal = openModal('Settings', nothing, {
    seal: '設',
    subtitle: 'Sound · Graphics · Controls',
    onClosed() {
      // The key listener sits on the window, not in the dialog. If it stayed after closing, it
      // would swallow the next key meant for the game.
      stopCapture();
      sample.stop();
    },
  });
  redraw();

  function body(): TemplateResult {
    // The panes are kept as functions, and just the one for the open tab is called, so the others
    // cost nothing in a redraw.
    const panes = { general: generalPane, graphics: graphicsPane, controls: controlsPane };
    return html`<div class="tabs" role="tablist">
        ${(Object.keys(TABS) as Tab[]).map(
          (each) =>
            html`<button role="tab" data-tab=${each} aria-selected=${each === tab} @click=${() => openTab(each)}>
              ${TABS[each]}
            </button>`,
        )}
      </div>
      <div role="tabpanel" data-pane=${tab}>${panes[tab]()}</div>`;
  }

  function openTab(next: Tab): void {
    // Leaving the tab gives up a key capture, since its "Press…" chip is no longer visible.
    // Graphics wishes not yet applied are kept in wanted and are still there when the player comes
    // back.
    stopCapture();
    tab = next;
    redraw();
  }

  function generalPane(): TemplateResult {
    const musicOn = musicEngine.isMusicEnabled();
    const switchMusic = (on: boolean): void => {
      musicEngine.setMusicEnabled(on);
      // The volume slider is disabled while the music is off, so this switch needs a redraw.
      redraw();
    };
    // Battle effects have no steady sound to judge by, so letting go of their slider plays one
    // blow at the volume just set.
    return html`${switchRow('Music', musicOn, switchMusic)}
      ${sliderRow('Volume', musicEngine.getVolume(), (v) => musicEngine.setVolume(v), { disabled: !musicOn })}
      ${switchRow('Spoken Japanese', voicesEnabled(), setVoicesEnabled)}
      ${sliderRow('Voice volume', voicesVolume(), setVoicesVolume)}
      ${sliderRow('Battle effects volume', effectsVolume(), setEffectsVolume, {
        also: 'doors, coins and birds',
        settled: () => sample.play('block', NEAREST_BLOW),
      })}
      <details>
        <summary>Voice credits</summary>
        <p class="hint">
          ${VOICE_CREDITS_LINE}
          <a href="./voices/CREDITS.html" target="_blank">Licenses and acknowledgments</a>
        </p>
      </details>
      ${switchRow('Show FPS', isFpsMeterOn(), setFpsMeterOn)}
      <div class="deeds after">${menuButtons()}<button class="primary" data-close>Back to Game</button></div>`;
  }

  // The buttons depend on where the game runs. In the app wrapper there are ways to the menu and
  // to the desktop, each behind confirmLeave; elsewhere there is Abandon, which asks its own
  // question.
  function menuButtons(): TemplateResult {
    const practising = isBattleTest();
    /** A practice fight has nothing to keep: every way out of it leads back to the player's own game. */
    const button = (name: string, label: string, run: () => void, look = ''): TemplateResult =>
      html`<button class="ghost ${look}" data-set=${name} @click=${practising ? leaveBattleTest : run}>${label}</button>`;
    // Passed to confirmLeave as what to do, not called here.
    const toMenu = (): void => {
      stopActiveScenes();
      showMainMenu();
    };
    return html`${
      practising
        ? html`${button('test-exit', 'Exit Battle Test', leaveBattleTest)}
          <button class="ghost" data-set="battle-test" @click=${installed.openTestGrounds}>Choose / Restart admin practice</button>`
        : button('save', 'Save Game', openSaveSlots)
    }
    ${button('load', 'Load Game', openLoadSlots)}
    ${
      isAppWrapper()
        ? html`${button('menu', 'Exit to Main Menu', () => confirmLeave(toMenu, 'Exit to the main menu?'))}
          ${button('quit', 'Quit to Desktop', () => confirmLeave(exitApp, 'Quit to your desktop?'))}`
        : button('abandon', 'Abandon This Talvo', abandonLife, 'danger')
    }`;
  }

  function graphicsPane(): TemplateResult {
    // Makes a new object and saves nothing. The redraw also lets the Apply button follow, as it
    // asks changes() whether there is anything to save.
    const want = (patch: Partial<GfxSettings>): void => {
      wanted = { ...wanted, ...patch };
      redraw();
    };
    // The first slider in GFX_SLIDERS is placed under the god rays and the rest after the season
    // particles, so the order of that list matters. What remains of each entry, min, max and step,
    // is passed on as the range.
    const [shadows, ...ofTheMap] = GFX_SLIDERS.map(({ field, label, ...range }) =>
      sliderRow(label, wanted[field], (value) => want({ [field]: value }), range),
    );
    return html`${switchRow('God rays', wanted.godrays, (godrays) => want({ godrays }))} ${shadows}
      ${switchRow('Season particles', wanted.seasonDrift, (seasonDrift) => want({ seasonDrift }))} ${ofTheMap}
      <p class="hint after">
        Forest density, perspective and zoom re-open the world map when applied. Higher forest density may lower FPS on
        older phones.
      </p>
      <div class="deeds after">
        <button class="ghost" data-gfx="reset" @click=${() => want(gfxDefaults())}>Reset to defaults</button>
        <button class="primary" data-gfx="apply" ?disabled=${changes() === null} @click=${apply}>Apply</button>
      </div>`;
  }

  // Compares with the stored settings at each call instead of remembering edits. Moving a value
  // from 0.8 to 1 and back gives null again, and Apply is disabled.
  function changes(): Partial<GfxSettings> | null {
    const stored = getGfxSettings();
    const changed = Object.entries(wanted).filter(([field, value]) => stored[field as keyof GfxSettings] !== value);
    return changed.length ? Object.fromEntries(changed) : null;
  }

  function apply(): void {
    const patch = changes();
    if (!patch) return;
    const reopensMap = tiltSettingsChanged(patch);
    saveGfxSettings(patch);
    // On the world map the scene has to be entered anew for these settings to show. The dialog is
    // closed first, and the return matters: the redraw further down would work on a window that is
    // gone.
    if (reopensMap && live.gameState?.scene === 'worldmap') {
      dismissModal();
      enterScene();
      showToast('Applying graphics — reloading the world map.');
      return;
    }
    showToast(reopensMap ? 'Saved — applies when you next open the world map.' : 'Graphics updated.');
    // Reads back what was stored, so that wanted and the settings agree and Apply is disabled
    // until the next edit.
    wanted = { ...getGfxSettings() };
    redraw();
  }

  // Pressing the chip that is already listening passes null to capture, which ends the wait
  // without a new key. Pressing another chip moves the wait over to that action.
  function controlsPane(): TemplateResult {
    const bindings = getKeyBindings();
    return html`<p class="hint">
        Tap a key to rebind it. Key remapping applies to physical keyboards — the touch D-pad and E button are fixed.
      </p>
      ${KEY_ACTIONS.map((action) => {
        const { label, also } = KEY_WORDS[action];
        const listening = action === capturing;
        return html`<div class="set-row">
          <span class="set-label">${label}<span class="bind-alt">also ${also}</span></span>
          <button
            class="bind-chip ${listening ? 'capturing' : ''}"
            data-bind=${action}
            aria-label="${label}: ${bindings[action].toUpperCase()}"
            @click=${() => capture(listening ? null : action)}
          >
            ${listening ? 'Press…' : bindings[action].toUpperCase()}
          </button>
        </div>`;
      })}
      <div class="deeds after"><button class="ghost" data-keys="reset" @click=${resetKeys}>Reset to defaults</button></div>`;
  }

  function capture(action: KeyAction | null): void {
    stopCapture();
    capturing = action;
    // Listening on the window in the capture phase brings the key here before it reaches the
    // handlers of elements further in.
    if (action) addEventListener('keydown', takeKey, { capture: true });
    redraw();
  }

  function stopCapture(): void {
    capturing = null;
    // The browser finds a listener by its function and its capture flag, so both must be the same
    // as in capture(). Removing one that is not there does no harm, which lets the other functions
    // call this freely.
    removeEventListener('keydown', takeKey, { capture: true });
  }

  function takeKey(event: KeyboardEvent): void {
    // The key is used up here: the browser does not act on it, and it does not travel on to the
    // elements below.
    event.preventDefault();
    event.stopPropagation();
    // Read before stopCapture, which sets capturing to null.
    const action = capturing;
    stopCapture();
    // Escape ends the wait and leaves the binding as it was, so it cannot be bound from here.
    if (action && event.key !== 'Escape') {
      const result = rebindKey(action, event.key);
      // The result is 'ok', 'reserved' or an object that names the action already holding the key.
      // Just the first is reported as a new binding; the other two tell the player why the key was
      // turned down.
      if (result === 'ok') showToast(`${KEY_WORDS[action].label} → ${event.key.toUpperCase()}`);
      else if (result === 'reserved') showToast('That key is reserved.');
      else showToast(`Already used by ${KEY_WORDS[result.conflict].label}.`);
    }
    redraw();
  }

  function resetKeys(): void {
    // A chip still waiting would otherwise take the next key and change the defaults just
    // restored.
    stopCapture();
    resetKeyBindings();
    redraw();
    showToast('Controls reset to defaults.');
  }
}
