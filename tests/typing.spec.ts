/** What children write comes out as they see it, and stays until the school has taken it. */
import type { Page } from '@playwright/test';
import { attend, operate, scheduleLesson, startLesson } from '../server/live/testing';
import { TestDevice } from '../server/testing';
import { resign, ROOM } from './game';
import { inputMethod, typeInFirefox } from './inputMethod';
import { chooseLesson, enrol, inLobby } from './liveMembers';
import { press, tab, tick, write } from './liveRoom';
import { button, text } from './page';
import { chooseTab, sees, tap } from './rewards';
import { expect, test, type Visitors } from './school';

/** Where one writes in the newest dialog. */
const field = (page: Page) => page.getByRole('textbox').last();

/**
 * Makes a head with one class and opens the class page as that head. The returned fromMenu goes
 * through the menu afresh on each call, so a test can come back to a dialog after it has closed.
 */
async function withClass(school: Visitors) {
  const head = school.accounts.create();
  const { cid } = school.classes.create(head.uid, { name: '星星班' });
  const page = await school.visit('?play=phone', school.accounts.issueTicket(head.uid));
  await button(page, '班级').tap();
  async function fromMenu(entry: string) {
    await button(page, '菜单').tap();
    await button(page, entry).tap();
  }
  return { page, uid: head.uid, cid, fromMenu };
}

test('a word is composed undisturbed and checked when it is finished', async ({ school }) => {
  const { page, uid } = await inLobby(school, enrol(school, '王老师'), 'tablet');
  await press(page, '创建公开课堂');
  await tick(page, '入门');
  const hand = await inputMethod(page);
  const [password, about] = ['请输入6位数字或字母', '请输入讲课内容描述...'].map((name) => page.getByPlaceholder(name));

  await password.focus();
  // The apostrophes belong to the unfinished word and are not allowed in a password. Were the
  // field checked during composition, the word would be broken up before abc is committed.
  await hand.type("a'b'c", 'abc');
  await page.keyboard.type('123');
  await expect(password).toHaveValue('abc123');
  // What is refused leaves the caret where it was.
  await password.fill('14');
  // The caret stands between 1 and 4. The hyphen is refused and 2 goes in, giving 124; the
  // composed character is refused too. The 3 then lands behind the 2 and gives 1234, which it
  // could not do if a refusal had moved the caret to the end.
  await password.press('ArrowLeft');
  await page.keyboard.type('-2');
  await hand.type('wei', '围');
  await expect(password).toHaveValue('124');
  await page.keyboard.type('3');
  await expect(password).toHaveValue('1234');
  await password.fill('');
  await typeInFirefox(password, "a'b'c", 'abc');
  await expect(password).toHaveValue('abc');
  await about.fill('棋'.repeat(99));
  const { width, height } = page.viewportSize()!;
  // With half the height, the message about the limit must still be wholly in view. 99 characters
  // and the two composed ones make 101, so the word is refused as a whole and the 99 stay.
  await page.setViewportSize({ width, height: height / 2 });
  await hand.type("wei'qi", '围棋');
  await expect(text(page, '讲课内容最多100个字')).toBeInViewport({ ratio: 1 });
  await page.setViewportSize({ width, height });
  await expect(about).toHaveValue('棋'.repeat(99));

  // Whoever taps on in the middle of a word gets no other password than the one that is seen.
  await password.fill('');
  // The word is left unfinished, with seven letters where six are allowed. The refusal must leave
  // all seven in sight instead of quietly cutting them to a valid password.
  await hand.compose('abcdefg');
  await press(page, '创建课堂');
  await sees(page, '请正确设置密码！');
  await expect(password).toHaveValue('abcdefg');
  // A word that is begun at the front and given up there leaves the caret alone.
  await password.press('Home');
  await hand.type('wei', '');
  await password.press('End');
  // Two steps back from the end turn seven letters into five, so the field can still be edited
  // normally after the abandoned word.
  await password.press('Backspace');
  await password.press('Backspace');
  await expect(password).toHaveValue('abcde');
  // The refused attempt must not have created a lesson on the server.
  expect(school.live.coming().filter(({ info }) => info._creator === uid)).toEqual([]);
});

test('Enter works in the middle of a predicted word, and Escape leaves a dialog to the input method', async ({
  school,
}) => {
  const { page, fromMenu } = await withClass(school);
  await fromMenu('班级成员');
  await button(page, '添加学生').tap();
  await field(page).focus();
  const hand = await inputMethod(page);
  await hand.compose(String(school.accounts.create().uid));
  // This Escape goes through the input method while the word is being composed, so the dialog has
  // to stay open. The later one comes from the plain keyboard with no word under way, and closes
  // it.
  await hand.press('Escape');
  await page.keyboard.press('Enter');
  await expect(button(page, '添加')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(button(page, '添加')).toBeHidden();
});

test('a class’s notice stays until it was saved', async ({ school }) => {
  const { page, uid, cid, fromMenu } = await withClass(school);
  const notice = page.getByRole('textbox', { name: '班级公告' });
  await fromMenu('班级设置');
  // Waiting for the name makes sure that the class's data is in the form before the notice is
  // written over it.
  await expect(page.getByRole('textbox', { name: '班级名称' })).toHaveValue('星星班');
  await notice.fill('棋'.repeat(201));
  await tap(page, '保存修改');
  await sees(page, '班级公告长度不能大于200!');
  await notice.fill('周六上课');
  // The server's refusal is shown in its own words, and the unsaved notice must be there when the
  // settings are opened again.
  school.school.faults.plan('cls/modify', { code: 15, text: '服务器忙' });
  await tap(page, '保存修改');
  await sees(page, '服务器忙');
  await fromMenu('班级设置');
  await expect(notice).toHaveValue('周六上课');
  await expect(page.getByRole('textbox', { name: '班级名称' })).toHaveValue('星星班');
  // While the save is held back, the notice is changed once more and a game takes the page away.
  // The save that then succeeds carries the text from the moment of the tap, so the server has
  // Saturday's notice while the newer draft for Sunday survives in the form.
  const release = school.school.faults.hold('cls/modify');
  await tap(page, '保存修改');
  await fromMenu('班级设置');
  await expect(notice).toHaveValue('周六上课');
  await notice.fill('周日上课');
  school.games.sendIn(school.games.start(uid, school.accounts.create().uid, 'postype=0|boardsize=9'));
  await expect(page).toHaveURL(ROOM);
  release();
  await sees(page, '修改成功');
  expect(school.classes.known(cid).notice).toBe('周六上课');
  await resign(page);
  await fromMenu('班级设置');
  await expect(notice).toHaveValue('周日上课');
});

test('a line that nobody in the lesson sees stands in the field again', async ({ school }) => {
  const teacher = await TestDevice.loggedIn(school.url, school.accounts.issueTicket(enrol(school, '王老师')));
  await attend(teacher, scheduleLesson(school, teacher.uid, { about: '安静的课' }));
  await startLesson(teacher);
  const child = await inLobby(school, enrol(school, '豆豆'), 'phone');
  const { page, uid } = child;
  // A duration of 0 lifts the ban again.
  const mute = (duration: number) => operate(teacher, 'forbid_talk', { uid, nick: '豆豆', duration });
  await chooseLesson(child, '安静的课');
  await tab(page, '聊天窗口').click();

  await press(page, '点击输入');
  // One character more than the 30 allowed: the line is refused and stands in the field at the
  // next opening.
  await write(page, '棋'.repeat(31));
  await sees(page, '不能超过30个字!');
  await press(page, '点击输入');
  await expect(field(page)).toHaveValue('棋'.repeat(31));
  mute(300);
  await write(page, '我有问题');
  await expect(text(page, /请先安静听课/).first()).toBeVisible();
  mute(0);
  await press(page, '点击输入');
  await expect(field(page)).toHaveValue('我有问题');

  // The line leaves on a connection that ends before it arrives.
  const release = school.school.faults.hold('TalkReq');
  await field(page).press('Enter');
  await expect(field(page)).toBeHidden();
  const connection = school.school.sessionOf(uid)!;
  connection.drop();
  // Between the two connections there may be no session at all. That counts as the old one, so the
  // poll ends only when a new connection is there, and the held line is released after its own has
  // gone.
  await expect.poll(() => school.school.sessionOf(uid) ?? connection).not.toBe(connection);
  release();
  // It is not known when the line comes back, so the dialog is opened, read and cancelled in each
  // round. The comparison comes last: if it fails, no open dialog stands in the way of the next
  // try.
  await expect(async () => {
    await press(page, '点击输入');
    const words = await field(page).inputValue();
    await press(page, '取消');
    await expect(field(page)).toBeHidden();
    expect(words).toBe('我有问题');
  }).toPass();
  teacher.close();
});

test('the own game takes a dialog away, and not what was written in it', async ({ school }) => {
  const { page, uid } = await school.atHome();
  await tap(page, '设置');
  await chooseTab(page, '账号设置');
  await tap(page, '问题反馈');
  await field(page).fill('微信');
  const about = page.getByPlaceholder('请详细的描述你的问题');
  await about.fill('棋盘再大一点就更好了');
  // The game starts on the server and pulls the page into the room while the dialog is open and
  // nothing has been sent.
  school.games.sendIn(school.games.start(uid, school.accounts.create().uid, 'postype=0|boardsize=9'));
  await expect(page).toHaveURL(ROOM);
  await expect(about).toBeHidden();
  await resign(page);
  // A fast machine is here while the button is still deaf from its first tap.
  await page.waitForTimeout(700);
  await tap(page, '问题反馈');
  // Both fields must have kept their text, not just the one written last.
  await expect(about).toHaveValue('棋盘再大一点就更好了');
  await expect(field(page)).toHaveValue('微信');
});
