import type { SoundPlayer } from './soundPlayer.types';

/** As many sounds as may start by themselves at once: a won game's call, three stars, the gift and the music. */
const MOST_AT_ONCE = 6;
const SILENCE = 'data:audio/wav;base64,UklGRiQAAABXQVZFZm10IBAAAAABAAEAQB8AAEAfAAABAAgAZGF0YQAAAAA=';

/** Safari lets a player sound later than some seconds after a tap only if it has played within one, whatever it played. */
const players: HTMLAudioElement[] = [];

const onTap = (step: () => void) => document.addEventListener('click', step, { once: true, capture: true });

if (typeof Audio === 'function') {
  onTap(() => {
    for (let i = 0; i < MOST_AT_ONCE; i++) {
      const player = new Audio(SILENCE);
      player.play().catch(() => {});
      players.push(player);
    }
  });
}

export const soundPlayer: SoundPlayer = {
  play(source, isLooped, onEnd) {
    if (typeof Audio !== 'function') {
      const pending = setTimeout(onEnd, 0, false);
      return { position: () => 0, stop: () => clearTimeout(pending) };
    }
    const reserved = players.pop();
    const audio = reserved ?? new Audio();
    audio.src = String(source);
    audio.loop = isLooped;
    audio.onended = () => onEnd(true);
    audio.onerror = () => onEnd(false);

    const start = () => {
      audio.play().catch(({ name }: DOMException) => {
        // Browsers stay silent until the first tap: music waits for it, a short sound is out of date by then.
        if (name === 'NotAllowedError' && isLooped) onTap(start);
        else if (name !== 'AbortError') onEnd(false);
      });
    };
    start();

    return {
      position: () => audio.currentTime,
      stop() {
        document.removeEventListener('click', start, { capture: true });
        audio.onended = audio.onerror = null;
        audio.pause();
        audio.removeAttribute('src');
        // Only this ends a request that hangs; a browser has six connections.
        audio.load();
        if (reserved) players.push(reserved);
      },
    };
  },
};
