/*
 * These browser tests use a teacher's classroom board: first by hand, with moves, marks, pen and
 * votes, then with material loaded from the clipboard, past games, favourites and a copied
 * exercise link. Positions are compared as names such as "black 2,6", which the page carries as
 * test ids and which the helpers here build from server games and problem data. Games and accounts
 * are made directly on the test server, and planned faults or held requests bring about the
 * failures and delays.
 */
import type { Page, Route } from '@playwright/test';
import { comeIn, playUntilValid, resign } from '../server/rooms/testing';
import { type LoggedIn, TestDevice } from '../server/testing';
import { myBase64Encode } from '../src/cipher';
import { isRecordProblem, problemBoardData } from '../src/go';
import type { Move } from '../src/live';
import { ErrorCode, PacketType, WQRoundBeginNotify } from '../src/protocol';
import { battleinfo, courses } from '../src/school';
import { problemSet } from './board';
import { expectStones, labels, placeOf, press, shown, stroke, tab, tick, touch, write } from './liveRoom';
import { button, open, text } from './page';
import { expect, test, type Visitors } from './school';

const IMPORT = '导入战绩/sgf/题目';
const CLIPBOARD = '剪切板sgf/题目';
/**
 * SGF counts rows from the top, the names on the board from the bottom: on 9 lines cc is column 2,
 * row 8 - 2 = 6, thus "black 2,6". The main line follows the first branch, so ef is played as 4,3
 * and aa must not appear.
 */
const SGF = '(;SZ[9]PB[小明]PW[小红]AB[cc][gg]AW[cg]LB[ee:100]TR[cc];W[gc](;B[ef])(;B[aa]))';
const SGF_STONES = ['black 2,6', 'black 6,2', 'white 2,2', 'white 6,6', 'black 4,3'];

async function enterClassroom(page: Page) {
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await press(page, '直播课堂', '多媒体教室');
}

async function openClassroom(school: Visitors, play = 'phone') {
  const { page } = await school.atHome({ play });
  await enterClassroom(page);
  return page;
}

const copy = (page: Page, words: string) => page.evaluate((copied) => navigator.clipboard.writeText(copied), words);
const problemLink = (id: string) => `复制该文本#${myBase64Encode(`e_id=${id}`)}#粘贴给官方即可修改该题目`;
const blackboard = (page: Page) => page.getByTestId('blackboard');

test('a teacher teaches on one device, and no live packet is sent', async ({ school }) => {
  const { page } = await school.atHome({ play: 'tablet' });
  const cdp = await page.context().newCDPSession(page);
  // Collects the packet type of what the page sends: binary frames arrive here as base64, and the
  // type is the 16-bit number at byte 4. The listener has to be in place before the classroom is
  // entered, or the first packets would be missed.
  const sent: number[] = [];
  await cdp.send('Network.enable');
  cdp.on('Network.webSocketFrameSent', ({ response }) =>
    sent.push(Buffer.from(response.payloadData, 'base64').readUInt16BE(4)),
  );
  await enterClassroom(page);

  await test.step('a ko, the forbidden sign, and another move after scrolling back', async () => {
    // Black's 2,1 is the ninth move and takes the white stone on 1,1, whose other neighbours are
    // black already. White's tenth touch would take straight back, which the ko rule forbids.
    await touch(page, '1,0 2,0 0,1 3,1 1,2 2,2 9,9 1,1 2,1 1,1');
    await expect(page.getByTestId('forbidden')).toBeVisible();
    expect(await shown(page, /1,1$/)).toEqual([]);
    await press(page, '后退一手');
    await expect(page.getByTestId('white 1,1')).toBeVisible();
    await expect(page.getByTestId('forbidden')).toBeHidden();
    // One step back left eight moves, and five more leave three. White is then to move, so 5,5
    // becomes move four and replaces the old continuation; that is why the step forward finds
    // nothing.
    await press(page, '后退五手');
    await touch(page, '5,5');
    await press(page, '前进一手');
    await expect(text(page, '已到最后')).toBeVisible();
  });
  const main = ['black 1,0', 'white 2,0', 'black 0,1', 'white 5,5'];
  await expectStones(page, main);

  await test.step('a variation with marks, the pen and a vote', async () => {
    await expect(button(page, '数字')).toBeDisabled();
    await press(page, '研讨');
    await touch(page, '7,7 8,8');
    await press(page, '字母');
    // The letters A and B are set, the second touch on 10,3 takes A away again, and 12,3 still
    // gets C. With the numbers of the two variation moves the labels read 12BC.
    await touch(page, '10,3 11,3 10,3 12,3');
    await press(page, '三角');
    await touch(page, '5,5');
    await expect(labels(page)).toHaveText('12BC');
    await expect(page.getByTestId('mark! 5,5')).toBeVisible();
    await press(page, '画笔');
    // The handle refers to an array inside the page that the observer goes on filling. Its length
    // is read after the stroke, and 0 proves that drawing with the pen does not redraw the labels.
    const redrawn = await labels(page).evaluateHandle((points) => {
      const changes: MutationRecord[] = [];
      const watched = { subtree: true, childList: true, attributes: true };
      new MutationObserver((more) => changes.push(...more)).observe(points, watched);
      return changes;
    });
    await stroke(page, [await placeOf(page, '3,12', 19), await placeOf(page, '9,15', 19)]);
    await expect(page.getByTestId('pen')).toHaveAttribute('d', /^M[\d. ]+(L[\d. ]+)+$/);
    expect(await redrawn.evaluate(({ length }) => length)).toBe(0);
    await press(page, '投票');
    // Two votes for the same point add up. 7,7 holds a stone of the variation and gets no count.
    await touch(page, '15,15 15,15 7,7');
    await expect.poll(() => shown(page, /^votes/)).toEqual(['votes 2 15,15']);
    // Leaving the variation brings the main line back and drops votes and marks, while the pen's
    // stroke stays.
    await press(page, '结束研讨');
    await expectStones(page, main);
    expect(await shown(page, /^(votes|mark)/)).toEqual([]);
    await expect(page.getByTestId('pen')).toBeVisible();
  });

  await test.step('numbers, coordinates, the size and the estimate', async () => {
    await press(page, '手数', '坐标', '棋盘大小');
    // Labels come column by column, not in order of play: move 3 is on column 0, move 1 on column
    // 1, move 2 on column 2 and move 4 on column 5.
    await expect(labels(page)).toHaveText('3124');
    await tick(page, '9路');
    await press(page, '确定');
    await expect(page.getByTestId('rulers')).toBeHidden();
    await touch(page, '2,4 6,4', 9);
    await press(page, '形势计算');
    await expect(blackboard(page)).toHaveText(/^形势计算结果：黑\d+目 白\d+目\.$/);
    expect(await shown(page, /^owner/)).not.toEqual([]);
    // The next move wipes the estimate, and it is Black's turn as if nothing had come between.
    await touch(page, '4,4', 9);
    await expectStones(page, ['black 2,4', 'white 6,4', 'black 4,4']);
    expect(await shown(page, /^owner/)).toEqual([]);
  });

  await tab(page, '信息窗口').click();
  await press(page, '点击输入');
  await write(page, '金角银边');
  await text(page, '1.金角银边').click();
  await expect(text(page, "是否删除'1.金角银边'?")).toBeVisible();
  await press(page, '确定');
  await expect(blackboard(page)).toHaveText('');
  await press(page, '返回');
  await expect(button(page, '多媒体教室')).toBeVisible();
  // Checked only after the way back, so that leaving the classroom is covered as well.
  expect(sent.filter((type) => type === PacketType.live_operate_req || type === PacketType.LEAVEROOM_REQ)).toEqual([]);
});

test('hover stone, stone and pen lie under the mouse, in a wide and in a letterboxed window', async ({ school }) => {
  const page = await openClassroom(school, 'tablet');
  // Compares the centre of the element with the wanted point and allows less than 4 pixels between
  // them. It polls, since the element may still be on its way.
  const expectAt = (name: string, [x, y]: number[]) =>
    expect
      .poll(async () => {
        const box = (await page.getByTestId(name).boundingBox())!;
        return Math.hypot(box.x + box.width / 2 - x, box.y + box.height / 2 - y);
      })
      .toBeLessThan(4);

  for (const window of [
    { width: 1500, height: 600 },
    { width: 900, height: 900 },
  ]) {
    await page.setViewportSize(window);
    // Confirming the size starts an empty board, so the same corners are free again in the second
    // window. Choosing black keeps the colour from alternating.
    await press(page, '棋盘大小', '确定', '黑子');
    for (const corner of ['0,0', '0,18', '18,18', '18,0']) {
      const [x, y] = await placeOf(page, corner, 19);
      await page.mouse.move(x, y, { steps: 3 });
      await expectAt('hoverStone', [x, y]);
      await page.mouse.click(x, y);
      await expectAt(`black ${corner}`, [x, y]);
      await expect(page.getByTestId('hoverStone')).toBeHidden();

      await press(page, '画笔');
      // The stroke runs from 8 pixels before the corner to 8 pixels after it, so its box is
      // centred on the corner. Strokes left over from earlier corners would pull that centre away.
      await page.mouse.move(x - 8, y - 8);
      await page.mouse.down();
      await page.mouse.move(x + 8, y + 8, { steps: 4 });
      await page.mouse.up();
      await expectAt('pen', [x, y]);
      await press(page, '画笔');
    }
  }
});

const nameOf = ({ x, y, v }: Move) => `${v > 0 ? 'black' : 'white'} ${x},${y}`;

const deviceOf = ({ url, accounts }: Visitors, nickname: string) =>
  TestDevice.loggedIn(url, accounts.issueTicket(accounts.create({ nickname }).uid));

/** Plays a game to its end; gives the stones of its last position. */
async function played(school: Visitors, teacher: LoggedIn, nickname: string, cfg: string) {
  const other = await deviceOf(school, nickname);
  const game = school.games.start(teacher.uid, other.uid, `postype=0|boardsize=9|${cfg}`);
  for (const device of [teacher, other]) await comeIn(device, game.serverid);
  await teacher.push(WQRoundBeginNotify);
  // The table is looked up while the game is on, and its stones are read before the resignation
  // that ends it.
  const table = school.games.tableOf(teacher.uid)!;
  await playUntilValid(school, teacher, other);
  const { stones } = table.course.record;
  await resign(other);
  other.close();
  // The record is indexed by column, then row; 0 is an empty point and is left out.
  return stones.flatMap((column, x) => column.flatMap((v, y) => (v ? nameOf({ x, y, v }) : [])));
}

const [problem] = problemSet(battleinfo[0].item[0].xtj_id)!.problems;
const problemStones = problemBoardData(problem)!.record.map(nameOf);

test('material comes by every road, and from the history after a reload', async ({ school }) => {
  const teacher = await deviceOf(school, '王老师');
  const stones = await played(school, teacher, '豆豆', 'handicap=3');
  const crosscut = await played(school, teacher, '果果', 'wintype=2|chicount=5');
  await teacher.call('favourite', { fav: [problem._id] });
  teacher.close();
  const page = await school.visit('?play=phone', teacher.sid);
  await enterClassroom(page);
  await tab(page, '加载列表').click();

  await copy(page, SGF);
  await press(page, IMPORT, CLIPBOARD);
  // Ticking flips a box, and its state lasts until the next load. Here the board is switched off,
  // so the game goes into the list alone; the same tick further down switches the board on again,
  // and later loads need none.
  await tick(page, '载入到棋盘');
  await tick(page, '添加到载入列表');
  await press(page, '标题');
  await write(page, '对角');
  await press(page, '确定');
  await expectStones(page, []);
  await press(page, '棋谱：1.对角', '确定');
  await expectStones(page, SGF_STONES);
  await expect(labels(page)).toHaveText('100');
  await expect(blackboard(page)).toHaveText('对角');

  // The fault strikes one request: this game fails, the next one opens, and the same game opens
  // later on.
  school.school.faults.plan('record', { code: ErrorCode.error_fail });
  await press(page, IMPORT, '历史战绩', /^果果/);
  await expect(text(page, '记录已经过期')).toBeVisible();
  // The same row is pressed again below, and would take that for a double tap.
  await expect(text(page, '记录已经过期')).toBeHidden();
  await press(page, /^豆豆/);
  await expect(text(page, '围空/让3子')).toBeVisible();
  await press(page, '选择');
  await tick(page, '载入到棋盘');
  await tick(page, '添加到载入列表');
  await press(page, '确定');
  await expectStones(page, stones);
  await expect(blackboard(page)).toHaveText('[王老师-执黑] VS [豆豆]-对弈-围空');
  await press(page, /^果果/, '选择', '确定', '关闭');
  await expectStones(page, crosscut);
  await expect(blackboard(page)).toHaveText('[王老师-执黑] VS [果果]-对弈-吃5子胜');

  await press(page, '题目收藏夹', /^1 /, '选择', '确定');
  await expectStones(page, problemStones);

  await page.reload();
  await enterClassroom(page);
  await tab(page, '加载列表').click();
  await press(page, IMPORT, '载入历史记录');
  // After the reload the page has to offer all three kinds of material from its history. Rows
  // begin with a number and their kind, which the pattern matches.
  for (const [kind, expected, title] of [
    ['sgf', SGF_STONES, '对角'],
    ['战绩.*豆豆', stones, '豆豆'],
    ['题目', problemStones, problem._content],
  ] as const) {
    await press(page, new RegExp(`^\\d ${kind}`), '选择', '确定');
    await expectStones(page, expected);
    await expect(blackboard(page)).toContainText(title);
  }
});

test('what cannot be loaded says why, and leaves the board as it was', async ({ school }) => {
  const page = await openClassroom(school);
  const playThrough = problemSet(courses.at(-1)!.kehou)!.problems.find(isRecordProblem)!;
  // This stone is the witness: at the end it must still be the only one on the board.
  await touch(page, '3,3');
  await tab(page, '加载列表').click();
  await press(page, IMPORT);
  // The texts fail at different stages. A leading space keeps the second from being taken for SGF
  // at all, while the third begins like SGF and breaks off inside a value. The last two are
  // well-formed links, one to an unknown id and one to a kind of problem the board does not take.
  for (const [copied, refusal] of [
    ['', '剪切板数据为空!'],
    [` ${SGF}`, '无效的数据!'],
    ['(;B[aa', '无效的sgf内容!'],
    ['(;SZ[15])', '不支持的棋盘大小!'],
    [problemLink('0'.repeat(24)), '获取失败!'],
    [problemLink(playThrough._id), '不支持打谱题!'],
  ]) {
    await copy(page, copied);
    await press(page, CLIPBOARD);
    await expect(text(page, refusal)).toBeVisible();
  }
  school.school.faults.plan('myfavorite', { code: ErrorCode.error_fail });
  await press(page, '题目收藏夹');
  await expect(text(page, '获取收藏夹失败!')).toBeVisible();
  // This SGF is valid but large: 60,000 characters of three bytes each in UTF-8. It gets past the
  // clipboard step and is refused on confirming.
  await copy(page, `(;C[${'长'.repeat(60_000)}])`);
  await press(page, '确定', CLIPBOARD, '确定');
  await expect(text(page, '内容太大')).toBeVisible();
  await expectStones(page, ['black 3,3']);
});

test('the link that an exercise has copied comes onto the board, and an impatient teacher gets it once', async ({
  school,
}) => {
  const { page } = await school.atHome();
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  const { xtj_id: id } = battleinfo[0].item[0];
  await open(page, '/pages/exercises/khlx', {
    eSet: [problem],
    title: '练习',
    id,
    type: 'chuangguan',
    index: 1,
    idx: 0,
  });
  // Holding the press for 900 ms is what copies the link; the clipboard then outlasts the page
  // change below.
  await text(page, problem._content).click({ delay: 900 });
  await expect(text(page, '习题ID已复制!')).toBeVisible();
  await page.goto(`${school.url}?play=phone`);
  await enterClassroom(page);
  await tab(page, '加载列表').click();
  await press(page, IMPORT, CLIPBOARD, '确定');
  await expectStones(page, problemStones);
  await expect(button(page, CLIPBOARD)).toBeHidden();

  const held: Route[] = [];
  // Requests are kept unanswered, so the second click of the double click surely falls into the
  // time of waiting.
  await page.route(/tminfo/, (route) => held.push(route));
  await press(page, IMPORT);
  await button(page, CLIPBOARD).dblclick();
  await expect(text(page, '请稍等')).toBeVisible();
  await expect.poll(() => held.length).toBeGreaterThan(0);
  // The wait for the response is set up before the request is let go, or a quick answer could be
  // missed.
  await Promise.all([page.waitForResponse(/tminfo/), held[0].continue()]);
  // One confirmation must be enough. A second dialog from the second click would still be open,
  // and a second request would show in the count.
  await press(page, '确定');
  await expect(text(page, '载入配置')).toBeHidden();
  expect(held).toHaveLength(1);
});
