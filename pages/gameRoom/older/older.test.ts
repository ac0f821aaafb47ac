import { expect, test, vi } from 'vitest';
import { seconds } from '@/api/wire.fixture';
import { BLACK, decOneSec } from '@/go';
import { playAudio } from '@/models/sounds';
import { actionsOf } from './actions';
import { spokenAt } from './countdown';
import { listenAtDesk, openDesk } from './desk';
import { ended, inAnyRoom, moved, operation, type Scene } from '../game/room.fixture';

vi.mock('@/platform/sound', () => ({ playAudioUtil: vi.fn(), setSoundSwitch() {} }));

test.each([
  [1, 3, 30, false, ''],
  [0, 3, 30, false, 'duiyi_3'],
  [0, 2, 30, false, 'duiyi_4'],
  [0, 4, 30, false, ''],
  [0, 3, 25, false, ''],
  [0, 3, 21, false, 'duiyi_6'],
  [0, 3, 11, false, 'duiyi_7 time'],
  [0, 3, 10, false, '9'],
  [0, 3, 2, false, '1'],
  [0, 3, 1, false, ''],
  [0, 1, 1, false, 'time'],
  [0, 1, 0, false, 'time'],
  [0, 2, 30, true, ''],
  [0, 2, 5, true, ''],
  [0, 1, 30, true, 'duiyi_5'],
  [0, 1, 5, true, '4'],
])('from %i s, %i periods and %i s of 30 (simple: %s) the clock says "%s"', (free_time, count, sec, isSimple, said) => {
  const before = { free_time, count, sec, cost_sec: 0 };
  const { prompt, sounds } = spokenAt(before, decOneSec(before, 30), 30, isSimple);
  expect(
    [prompt ?? [], sounds]
      .flat()
      .join(' ')
      .replace(/x_|\.mp3/g, ''),
  ).toBe(said);
});

function atDesk(scene: Scene) {
  const seen = inAnyRoom(scene, (packet, dialogs) => {
    const desk = openDesk(scene.isWatched ? 'watchRoom' : 'battleRoom', packet, dialogs);
    return { ...desk, removers: listenAtDesk(desk) };
  });
  return { ...seen, actions: actionsOf(seen) };
}

test("only the learner's clock speaks, and it stops with the move, before the echo", async () => {
  const { actions, players } = atDesk({ cfg: 'freetime=0|sec=5' });
  const counts = () => players.map(({ texts }) => texts.get().countString);
  expect(counts()).toEqual(['3次 5 秒', '3次 5 秒']);
  vi.mocked(playAudio).mockClear();
  await seconds(2);
  actions.input.updatePosIfValid({ x: 2, y: 2 });
  await seconds(1);
  expect(counts()).toEqual(['3次 3s', '3次 4s']);
  expect(vi.mocked(playAudio).mock.calls.flat()).toEqual(['x_duiyi_3.mp3', 'x_4.mp3', 'x_3.mp3', 'x_qimove.mp3']);
});

test('no request leaves the room, and none is answered', async () => {
  const { actions, receive, tap, operations, overlays } = atDesk({ moves: [[2, 2], undefined] });
  actions.menu.sqhuiq!();
  actions.menu.sqheq!();
  actions.menu.fqys!();
  await tap('对方已放弃一手,双方都放弃一手将强制点目?');
  await receive(operation(7), operation(8), operation(10, 'tydm'));
  expect([operations(), overlays()]).toEqual([[], []]);
});

test('a watcher who looks back starts no clock, and catches up with undo, moves and the end', async () => {
  const { actions, players, receive, stones, overlays, room } = atDesk({
    isWatched: true,
    moves: [
      [2, 2],
      [6, 6],
    ],
  });
  actions.handleScrollBoardData(1.7);
  await receive(operation(2, 'ty'), moved(BLACK, [4, 4]), ended(0, 0));
  await seconds(2);
  expect(players.map(({ seat }) => seat.clock.time.get()?.cost_sec)).toEqual([0, 2]);
  actions.handleLRClick(1);
  actions.handleLRClick(1);
  await seconds(0.5);
  expect([stones(), overlays(), room.state.get().resultType]).toEqual([1, ['result peace'], undefined]);
});
