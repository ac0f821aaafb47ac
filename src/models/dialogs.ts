import type { ReplyHandler } from '@/api/conn';

/** What the learner's record needs of the screen beyond toasts and boxes. The app hands it in at start. */
export interface Dialogs {
  /** the settings of a game, to send or to answer a challenge; returns what takes them away without an answer */
  showChallenge(options: ChallengeOptions): (() => void) | void;
  /** asks for a room's password and enters it again with that */
  askPassword(serverId: string, wait: boolean, onRefused: ReplyHandler): void;
  showCoins(coins: ReceivedCoins): void;
  showSignIn(): void;
  /** takes away all that lies over the screens */
  closeAll(): void;
  /** the address of the screen on top */
  screenOnTop(): string;
  /** opens the main screen of a folder, unless it lies open beneath others, and then goes on */
  withScreen(address: string, then: () => void): void;
}

export interface ChallengeOptions {
  /** what the dialog says of the opponent; without it the game is one against the AI */
  reason?: string;
  /** a challenge that somebody else has sent */
  isPassive?: boolean;
  isReceived?: boolean;
  /** its settings, as this user sees them */
  ctg?: Record<string, string>;
  /** gets the chosen settings text and what was chosen: 0 refuse, 1 start, 2 accept */
  callback: (settings: string, choice: 0 | 1 | 2) => void;
}

interface ReceivedCoins {
  day_coin: number;
  txt?: string;
  /** without sounds */
  silence?: boolean;
}

const none: Dialogs = {
  showChallenge() {},
  askPassword() {},
  showCoins() {},
  showSignIn() {},
  closeAll() {},
  screenOnTop: () => '',
  withScreen: (_, then) => then(),
};

export const dialogs: Dialogs = { ...none };

/** Returns the function that takes them away again. */
export function setDialogs(next: Partial<Dialogs>): () => void {
  Object.assign(dialogs, next);
  return () => void Object.assign(dialogs, none);
}
