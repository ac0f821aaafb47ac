/** Reads a text aloud, higher or lower than usual (1). `onEnd` tells, later, whether it was heard. Returns what stops it. */
export type Speak = (text: string, pitch: number, onEnd: (success: boolean) => void) => () => void;
