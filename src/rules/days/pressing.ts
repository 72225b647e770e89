/** News for which a sleeper is woken and work is laid down: it is told at once, wherever the head is. */
import { BANNER_LOST, CALL_TO_ARMS, FOUGHT_WITHOUT } from '../province/campaigns';
import { DEADLINE_NEARS } from '../undertakings/commission-ledger';

/** Of a battle that was fought without the head. */
export const isFromTheField = (note: string): boolean => note.endsWith(BANNER_LOST) || note.endsWith(FOUGHT_WITHOUT);

const ENDINGS = [CALL_TO_ARMS, BANNER_LOST, FOUGHT_WITHOUT, DEADLINE_NEARS];

export const isPressing = (note: string): boolean => ENDINGS.some((ending) => note.endsWith(ending));
