/** Rooms are shown in depth, or plainly from above for those who asked for it. */
import { readSetting } from '../../rules/base/settings-store';

export const dioramaEnabled = (): boolean => readSetting('talvo.diorama') !== '0';
