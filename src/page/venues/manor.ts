/** The lord's manor, as far as it receives people who were not sent for: its magistrate sits near the door. */
import { html } from 'lit-html';
import { bountyIn, currentLordId } from '../../rules/crime/crime-record';
import { openVenue } from './venue';

export function openManor(): void {
  openVenue('manor', {
    title: 'The Lord’s Manor',
    subtitle: 'Its magistrate keeps the rolls of the wanted',
    seal: '館',
    body: (state) =>
      bountyIn(state, currentLordId(state)) > 0
        ? ''
        : html`<p class="hint">The magistrate runs a finger down his rolls. No bounty stands against you here.</p>`,
  });
}
