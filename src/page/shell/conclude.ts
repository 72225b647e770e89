/** Where every deed of the player ends: it is written down, saved and shown. What it has stirred up opens by itself. */
import type { DayAdvanceResult } from '../../rules/records/events';
import { renderHud } from './game-screen';
import { addJournal } from './live';
import { queueNews } from './matters';
import { showToast } from './notices';
import { saveGame } from './saves';

interface Told {
  /** Lines for the journal, oldest first. */
  journal?: readonly string[];
  toast?: string;
  /** What the days have brought that the deed took. */
  news?: DayAdvanceResult;
}

export function conclude({ journal = [], toast, news }: Told = {}): void {
  for (const line of journal) addJournal(line);
  if (news) queueNews(news);
  saveGame();
  renderHud();
  if (toast) showToast(toast);
}
