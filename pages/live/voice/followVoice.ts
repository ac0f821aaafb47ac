/*
 * Ties a room's state to its voice: each change makes the voice follow the lesson, or leave once
 * an exit is asked for, and a login event reconnects the engine.
 */
import { loginEvent } from '@/api/conn';
import { voiceDevice } from '@/platform/voice';
import eventBus from '@/utils/event';
import type { Room } from '../room/room';
import { tellNoMicrophone } from '../room/turn';
import { VoiceEngine } from './engine';
import { LiveAudio } from './LiveAudio';

/** Gives a room its voice; returns what takes it away. */
export function followVoice(room: Room): () => void {
  if (room.state.get().isLocal) return () => {};
  const engine = new VoiceEngine({
    device: voiceDevice,
    yieldsTo: room.lesson().info._creator,
    onMicrophoneRefused: () => tellNoMicrophone(room),
  });
  const audio = new LiveAudio(room.uid, engine);
  const follow = () => {
    const { lesson, voice, __ask_exit } = room.state.get();
    if (__ask_exit) audio.destroy();
    else audio.follow(lesson, voice);
  };
  audio.init();
  follow();
  const removers = [room.state.subscribe(follow), eventBus.on(loginEvent, () => engine.reconnect())];
  return () => {
    // The subscriptions go first, since a change of state after the leave could join the channel
    // again.
    removers.forEach((remove) => remove());
    audio.destroy();
  };
}
