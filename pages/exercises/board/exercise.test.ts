import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { log } from '@/api/log';
import { fakeScreen } from '@/api/wire.fixture';
import { myBase64Encode } from '@/cipher';
import { drawDiagram } from '@/go';
import { addErrorXts, type ErrorRecord } from '@/models/errorBook';
import { setTeenMode } from '@/models/ownRecord';
import { getFromClipboard } from '@/platform/clipboard';
import { LocalStorage } from '@/platform/storage';
import { tgExercise } from '@/protocol';
import type { PracticeKind } from '@/school';
import getStore from '@/store';
import * as khlxInfo from '@/store/features/khlxInfo';
import * as questionBankInfo from '@/store/features/questionBankInfo';
import { updateStudyInfo } from '@/store/features/studyInfo';
import { updateCoursesState, updatePersistUserModelState } from '@/store/features/userModelState';
import { setClock } from '@/utils/clock';
import { EVENT_APPSTATE } from '@/utils/constants';
import eventBus from '@/utils/event';
import { getSec } from '@/utils/time';
import { confirmTouch, onClick } from './answering';
import { reset } from './position';
import { newPractice } from './practice';
import { recoverGo, replayAnswer } from './replays';
import { get_his_count, shixia_back } from './tryStones';
import { _load_e, closePractice, openPractice, refreshAudio } from './loading';

vi.mock('@/api/log');

const { dispatch, getState } = getStore();
/** How long a verdict's sound lasts while sound is off. */
const VERDICT = 1500;

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2024, 4, 15, 12) });
  dispatch(updatePersistUserModelState({ isSoundOn: false, courseStatistics: {} }));
});
afterEach(() => {
  vi.useRealTimers();
  vi.clearAllMocks();
});

const problem = (fields: Partial<tgExercise>) =>
  new tgExercise({ _id: 'a', _content: '黑先', _boardtype: 7, _is_choise: true, _answers: ['0#1#1#1'], ...fields });

interface Options {
  type?: PracticeKind;
  bank?: boolean;
  index?: string;
}

/** A practice whose screen is as small as it can be. */
function practise(problems: Partial<tgExercise>[], { type = 'kehou', bank = false, index = '1_1' }: Options = {}) {
  const slice = bank ? questionBankInfo : khlxInfo;
  const info = () => slice.selectKhlxInfo(getState() as never);
  const [checkLoadNext, tmOverCallBack] = [vi.fn(), vi.fn()];
  const options = { type, index, titleFor: () => '', checkLoadNext, tmOverCallBack };
  const practice = newPractice({ slice, isQuestionBank: bank }, options);
  openPractice(practice, problems.map(problem), 1);
  onTestFinished(() => closePractice(practice));
  return {
    checkLoadNext,
    tmOverCallBack,
    board: {
      get errorBook() {
        return info().errorBook ?? [];
      },
      get_his_count: () => get_his_count(practice),
      shixia_back: () => shixia_back(practice),
      reset: () => reset(practice),
      refreshAudio: () => refreshAudio(practice),
      recoverGo: () => recoverGo(practice),
      replayAnswer: () => replayAnswer(practice),
    },
    info,
    update: (fields: Parameters<typeof khlxInfo.updateKhlxInfo>[0]) => void dispatch(slice.updateKhlxInfo(fields)),
    load: (cursor: number) => _load_e(practice, cursor),
    /** Touches a point of the window, from 1 at the lower left. */
    tap(x: number, y: number) {
      onClick(practice, { x: x - 1, y: y - 1 });
      settle();
    },
    confirm() {
      confirmTouch(practice);
      settle();
    },
    rows: () => drawDiagram(info().board_data).split('\n').reverse(),
  };
}

/** The verdict follows when the stone has been shown. */
const settle = () => wait(0);
const wait = (ms: number) => vi.advanceTimersByTime(ms);

test('a right answer is replied to, judged at its end, and no tap counts until the next problem', async () => {
  const { tap, rows, info, ...screen } = practise([{ _answers: ['0#1#1#1,0#2#1#-1,0#3#1#1'] }, {}]);
  tap(1, 1);
  tap(3, 1);
  expect([rows()[0], info()._disable_touch]).toEqual(['X......', true]);
  wait(300);
  expect(rows()[0]).toBe('XO.....');
  tap(3, 1);
  expect([rows()[0], info().status, info().starList]).toEqual(['XOX....', 1, [1, 0]]);
  expect(await getFromClipboard()).toBe(`复制该文本#${myBase64Encode('e_id=a', true)}#粘贴给官方即可修改该题目`);
  expect(screen.checkLoadNext).not.toHaveBeenCalled();
  wait(VERDICT);
  expect(screen.checkLoadNext.mock.calls).toEqual([[0]]);
  wait(10_000);
  tap(5, 5);
  expect([rows()[0], rows()[4], info().status]).toEqual(['XOX....', '.......', 0]);
  screen.load(2);
  tap(2, 2);
  expect([rows().slice(0, 2), info().status]).toEqual([['.......', '.X.....'], -1]);
});

test('what comes later belongs to its problem', () => {
  const { tap, rows, info, ...screen } = practise([{ _answers: ['0#1#1#1,0#2#1#-1,0#3#1#1'] }, {}]);
  tap(1, 1);
  screen.load(2);
  wait(300);
  expect(rows()[0]).toBe('.......');
  tap(1, 1);
  screen.load(1);
  wait(VERDICT);
  expect(screen.checkLoadNext).not.toHaveBeenCalled();
  // The same problem once more is a new start as well.
  tap(2, 2);
  screen.load(1);
  expect([rows()[1], info().status, info().danNodeList]).toEqual(['.......', 0, []]);
});

test('a wrong answer goes back to the start; from the third on the answer may be seen', () => {
  const shown = fakeScreen();
  const { tap, rows, info } = practise([{ _desc: '0#7#7#1', _answers: ['0#1#1#1', '0#2#2#-1,0#1#1#1'] }]);
  for (const errorNum of [1, 2, 3]) {
    tap(4, 1);
    // The colour is that of the longest answer.
    expect([rows()[0], info().status]).toEqual(['...O...', -1]);
    wait(VERDICT);
    expect([rows()[0], rows()[6], info().errorNum]).toEqual(['.......', '......X', errorNum]);
    expect([info().status, info().isShowAnswerBtn]).toEqual([0, errorNum === 3]);
  }
  expect(shown).toEqual([expect.stringContaining('累计答错三次')]);
  expect(info().errorCount).toBe(1);
});

test('a level challenge never offers the answer and notes no error', () => {
  const { tap, info, board } = practise([{}], { type: 'chuangguan' });
  for (let i = 0; i < 3; i += 1) {
    tap(4, 4);
    wait(VERDICT);
  }
  expect([info().errorNum, info().isShowAnswerBtn, board.errorBook]).toEqual([3, false, []]);
});

test('favourites offer the answer from the start', () => {
  expect(practise([{}], { type: 'tms', bank: true }).info().isShowAnswerBtn).toBe(true);
});

// Black takes the white stone in the middle with a ko.
const ko = '0#3#4#1,0#4#5#1,0#4#3#1,0#4#4#-1,0#6#4#-1,0#5#5#-1,0#5#3#-1';

test('tries follow the rules with their ko, can be undone, and leave nothing behind', () => {
  const { tap, rows, info, board, update } = practise([{ _desc: ko, _answers: ['0#5#4#1,0#1#1#-1,0#4#4#1'] }]);
  update({ _is_shixia: true });
  tap(5, 4);
  expect([rows()[3], info().mark_data[4][3]]).toEqual(['..X.XO.', [1]]);
  // White may not take back, so white is still to play.
  tap(4, 4);
  expect([rows()[3], info()._jiaocuobtnData![0], info().shixiaCount]).toEqual(['..X.XO.', -1, 1]);
  tap(1, 1);
  tap(1, 2);
  tap(4, 4);
  expect([rows()[3], info().mark_data[4][3]]).toEqual(['..XO.O.', []]);
  // The number that was captured with its stone comes back with it.
  expect([board.shixia_back(), rows()[3], info().mark_data[4][3]]).toEqual([[true, -1], '..X.XO.', [1]]);
  expect([1, 2, 3, 4].map(() => board.shixia_back()[0])).toEqual([true, true, true, false]);
  expect(rows()[3]).toBe('..XO.O.');

  tap(5, 4);
  board.reset();
  expect([info()._is_shixia, info().isShixiaBack, board.get_his_count()]).toEqual([false, false, 0]);
  tap(5, 4);
  expect([rows()[3], info().status]).toEqual(['..X.XO.', 0]);
});

test('on a whole 19-line board a tap waits for its confirmation', () => {
  const { tap, info, confirm, load } = practise([{ _boardtype: 4, _desc: '0#3#3#-1' }, { _boardtype: 4 }]);
  tap(3, 3);
  expect(info().touchPos?.slice(0, 3)).toEqual([2, 2, false]);
  confirm();
  expect(info().status).toBe(0);
  tap(1, 1);
  load(2);
  confirm();
  expect([info().touchPos, info().board_data[0][0]]).toEqual([undefined, 0]);
  tap(1, 1);
  confirm();
  expect([info().board_data[0][0], info().status]).toEqual([1, 1]);
});

test('a choice problem takes only its letters, on 19 lines without confirmation', () => {
  const { tap, info } = practise([{ _boardtype: 4, _desc: '3#3#3#A,3#5#5#B', _answers: ['3#3#3#A'] }]);
  tap(4, 4);
  expect([info().touchPos, info().status]).toEqual([undefined, 0]);
  tap(5, 5);
  expect(info().status).toBe(-1);
});

test('the answer plays itself from the start, numbered, and the learner goes on afresh', () => {
  const shown = fakeScreen();
  const { tap, rows, info, board } = practise([{ _desc: ko, _answers: ['0#5#4#1,0#1#1#-1,0#4#4#1'] }]);
  tap(5, 4);
  wait(300);
  board.replayAnswer();
  expect(rows()[3]).toBe('..XO.O.');
  wait(2000);
  expect([rows()[3], rows()[0], info().mark_data[0][0]]).toEqual(['..X.XO.', 'O......', [2]]);
  wait(3000);
  expect([rows()[0], info().answerClick, info()._disable_touch]).toEqual(['.......', false, false]);
  expect([shown, info().tj_is_seeanswer]).toEqual([['toast 开始答题'], 1]);
  tap(5, 4);
  expect([rows()[3], info().status]).toEqual(['..X.XO.', 0]);
});

test('a record plays its game after a pause for reading, then the learner lays it again', () => {
  const words = (text: string) => myBase64Encode(text);
  const record = `0#1#1#1#${words('占角')},0#2#1#-1,0#3#1#1#${words('补')}`;
  const { tap, rows, info, board } = practise([{ _content: '看棋', _answers: [record], _status: 4 }]);
  wait(350);
  expect(rows()[0]).toBe('.......');
  wait(100);
  expect([rows()[0], info().tmDesc]).toEqual(['X......', ' 1.占角']);
  tap(2, 2);
  wait(2000);
  expect(info().tmDesc).toBe('');
  wait(4000);
  expect([rows()[0], info().isVisible, info().tmDesc]).toEqual(['XOX....', false, ' 1.占角 3.补']);
  board.recoverGo();
  expect([rows()[0], info().isVisible, info().tmDesc]).toEqual(['.......', true, '看棋']);
  tap(1, 1);
  expect([info().tmDesc, info().mark_data[0][0]]).toEqual(['1,占角', [1]]);
  tap(2, 1);
  expect([rows()[0], info().tmDesc]).toEqual(['XO.....', '看棋']);
});

test('a tap on the board cuts the pause short, and one on the text of a record does without', () => {
  const { tap, rows, board } = practise([{ _answers: ['0#1#1#1,0#2#1#-1'], _status: 4 }]);
  tap(5, 5);
  wait(0);
  expect(rows()[0]).toBe('X......');
  wait(4000);
  board.recoverGo();
  board.refreshAudio();
  wait(10);
  expect(rows()[0]).toBe('X......');
  wait(2000);
  expect(rows()[0]).toBe('XO.....');
  wait(2000);
  board.recoverGo();
  expect(rows()[0]).toBe('.......');
});

test('in the question bank a solved problem may stay: a tap only puts it back', () => {
  const { tap, rows, info, tmOverCallBack } = practise([{}], { bank: true, type: 'xtdq' });
  tap(1, 1);
  wait(VERDICT + 1000);
  tap(4, 4);
  expect([rows()[0], rows()[3], info().status]).toEqual(['.......', '.......', 0]);
  tap(4, 4);
  expect([info().status, tmOverCallBack.mock.calls]).toEqual([-1, [[0], [undefined]]]);
});

test('a board whose practice has given way leaves the new one alone', () => {
  const { tap, update, info } = practise([{}, {}]);
  update({ practice: 'other', cursor: 2 });
  const { board_data } = info();
  tap(1, 1);
  expect([info().board_data, info().status]).toEqual([board_data, 0]);
});

test('errors are kept once a visit, the newest first, 150 in all', async () => {
  const { tap, info } = practise([{ _id: 'wrong' }], { type: 'mryl', index: undefined });
  const stored = () => LocalStorage.getItem<ErrorRecord[]>(`error_xt${getState().loginAck._user_info._id}`, []);
  tap(4, 4);
  await vi.advanceTimersByTimeAsync(0);
  expect(info().errorCount).toBe(1);
  expect((await stored())[0]).toEqual({
    _id: 'wrong',
    _courseType: 'mryl#1_1',
    _errorTime: expect.any(Number),
    index: 1,
  });
  for (let i = 0; i < 150; i += 1) await addErrorXts({ _id: String(i), _courseType: 'kehou#1_1', _errorTime: i });
  await addErrorXts({ _id: '7', _courseType: 'kehou#1_1', _errorTime: 999 });
  const ids = (await stored()).map(({ _id }) => _id);
  expect([ids.length, ids.slice(0, 2), ids.includes('wrong')]).toEqual([150, ['7', '149'], false]);
});

test('the usage log tells the time spent in the foreground', () => {
  const { tap } = practise([{}], { index: '3_2' });
  wait(10_000);
  void eventBus.emit(EVENT_APPSTATE, 'background');
  wait(60_000);
  void eventBus.emit(EVENT_APPSTATE, 'active');
  // The device sleeps, and the next login sets the school's time on.
  setClock(getSec() + 9 * 3600);
  onTestFinished(() => setClock());
  wait(5_000);
  tap(1, 1);
  const line = expect.stringMatching(
    /^uid=\d+\|qid=kehou\.3\.2\.1\.a\|result=1\|secs=15\|try=0\|seeanswer=0\|help=0\|explain=0$/,
  );
  expect(vi.mocked(log).mock.calls).toEqual([['test', line]]);
});

test('an answer in the question bank tells the usage log only that a child in teen mode is there', () => {
  const { tap } = practise([{}], { bank: true, type: 'xtdq' });
  tap(4, 4);
  expect(log).not.toHaveBeenCalled();
  setTeenMode(true, 0);
  onTestFinished(() => void setTeenMode(false, 0));
  wait(VERDICT);
  tap(1, 1);
  expect(vi.mocked(log).mock.calls).toEqual([['answer', expect.stringMatching(/^uid=\d+$/)]]);
});

test('once the answer was shown, the usage log says so until the next problem', () => {
  const { tap, load, board } = practise([{}, {}]);
  board.replayAnswer();
  wait(5_000);
  for (const x of [4, 1]) {
    tap(x, 1);
    wait(VERDICT);
  }
  load(2);
  tap(1, 1);
  const lines = vi.mocked(log).mock.calls.map(([, line]) => line.match(/(result|seeanswer)=./g)!.join());
  expect(lines).toEqual(['result=0,seeanswer=1', 'result=1,seeanswer=1', 'result=1,seeanswer=0']);
});

test.each([
  ['a passed lesson, wrong before', '2_1', 3, [1, 1], 1, 1],
  ['a passed lesson, right before', '2_1', 1, [1, 1], 0.5, 0],
  ['a lesson still to pass', '9_1', 3, [3, 1], 0.5, 0],
])('%s: a right answer corrects its results accordingly', (_, index, before, tmInfo, correct, changes) => {
  dispatch(updateStudyInfo({ index: 5, subIdx: 0 }));
  dispatch(updateCoursesState({ index, correct: 0.5, starList: [before, 1], lastIndx: 1 }));
  const heard = vi.fn();
  onTestFinished(eventBus.on('course.progress.change', heard));
  const { tap } = practise([{}, {}], { index, bank: true });
  tap(1, 1);
  expect(getState().userPersistModelState.courseStatistics[index]).toMatchObject({ correct, tmInfo });
  expect(heard.mock.calls).toEqual(changes ? [[[{ index: 2, subIdx: 1, noScrollTo: true }]]] : []);
});
