import { showDialog } from '@/component/boxes';
import type { PlayResult } from './playResult';
import { PlayResultModal } from './PlayResultModal';

export type { PlayResult };

/** Returns what closes it, for a room that closes first. */
export const showPlayResultModal = (game: PlayResult) => showDialog(<PlayResultModal {...game} />);
