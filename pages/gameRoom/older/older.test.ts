import { expect, onTestFinished, test, vi } from 'vitest';
import { seconds } from '@/api/wire.fixture';
import { BLACK, decOneSec, WHITE } from '@/go';
import { playAudio } from '@/models/sounds';
import { dispatch } from '@/models/state';
import { updatePersistUserModelState } from '@/store/features/userModelState';
import { ended, inAnyRoom, moved, operation, type Scene } from '../game/room.fixture';
import { actionsOf } from './actions';
import { spokenAt } from './countdown';
import { listenAtDesk, openDesk } from './desk';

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

test('with "精简读秒" only the last period speaks, and its prompt only once a visit', async () => {
  const { actions, receive } = atDesk({ cfg: 'freetime=0|count=2|sec=3' });
  dispatch(updatePersistUserModelState({ isOpenDuMiao: true }));
  onTestFinished(() => void dispatch(updatePersistUserModelState({ isOpenDuMiao: false })));
  vi.mocked(playAudio).mockClear();
  await seconds(4);
  actions.input.updatePosIfValid({ x: 2, y: 2 });
  await receive(moved(BLACK, [2, 2], { free_time: 0, count: 1, sec: 3 }), moved(WHITE, [6, 6]));
  await seconds(1);
  const spoken = vi
    .mocked(playAudio)
    .mock.calls.flat()
    .filter((name) => name !== 'x_qimove.mp3');
  expect(spoken).toEqual(['x_duiyi_5.mp3', 'x_2.mp3', 'x_2.mp3']);
});

test('captures go to their colour; no tried stone carries the dot, and after a pass none does until the game is over', async () => {
  const { actions, boardRef, receive } = atDesk({
    moves: [
      [1, 0],
      [0, 0],
      [0, 1],
    ],
  });
  expect([BLACK, WHITE].map((colour) => boardRef.getCaptureStone(colour))).toEqual([1, 0]);
  const dots = [boardRef.lastpos];
  actions.handleShiXiaClick();
  actions.input.updatePosIfValid({ x: 4, y: 4 });
  dots.push(boardRef.lastpos);
  await seconds(1);
  actions.handleShiXiaClick();
  dots.push(boardRef.lastpos);
  await receive(moved(WHITE, undefined));
  dots.push(boardRef.lastpos);
  await receive(ended(3, 1));
  dots.push(boardRef.lastpos);
  const last = { x: 0, y: 1 };
  expect(dots).toEqual([last, undefined, last, undefined, last]);
});

test("a race's title is one line, and its knockout ends like its points race", async () => {
  const { room, receive, results } = atDesk({ cfg: 'src=race13|stage=1|round=3|raceType=1|wintype=2|chicount=5' });
  await receive(ended(3, 0));
  expect([room.facts.roomTitle, results[0].roomType]).toEqual(['围棋币赛-吃5子-第3轮', 'race']);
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
