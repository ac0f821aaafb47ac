/** What a member writes into a lesson, for the chat or the blackboard, until it is known whether the others see it. */
interface Text {
  text: string;
  end: (isSeen: boolean) => void;
}

export function openWritten() {
  /** the oldest first */
  const unseen = new Set<Text>();

  function end(isSeen: boolean, text?: Text): void {
    if (text && unseen.delete(text)) text.end(isSeen);
  }

  return {
    /** Gives whether the others see it, once that is known. */
    send(text: string, step: (text: string) => void): Promise<boolean> {
      const isSeen = new Promise<boolean>((resolve) => unseen.add({ text, end: resolve }));
      step(text);
      return isSeen;
    },
    /** It has come back. */
    see(seen: string): void {
      const isIt = ({ text }: Text) => text === seen;
      end(true, [...unseen].find(isIt));
    },
    refuse: () => end(false, [...unseen][0]),
    /** After a lost connection: what left before and isn't among the lines that are caught up won't come any more. */
    async settle(catchUp: () => Promise<void>): Promise<void> {
      const before = [...unseen];
      await catchUp();
      for (const text of before) end(false, text);
    },
  };
}
