/** The people of a live lesson, each with a browser. */
import type { Page } from '@playwright/test';
import { press } from './liveRoom';
import { button } from './page';
import { expect, type Visitors } from './school';

export interface Member {
  page: Page;
  uid: number;
}

/** Small windows, since three of them are drawn at once. */
const windows = { phone: { width: 844, height: 390 }, tablet: { width: 800, height: 600 } };

export const enrol = (school: Visitors, nickname: string) => school.accounts.create({ nickname, coin: 0 }).uid;

export async function inLobby(school: Visitors, uid: number, play: keyof typeof windows): Promise<Member> {
  const page = await school.visit(`?play=${play}`, school.accounts.issueTicket(uid), { viewport: windows[play] });
  await press(page, '直播课堂');
  return { page, uid };
}

/** A teacher and two children. */
export const threeInLobby = (school: Visitors, third = enrol(school, '乐乐')) =>
  Promise.all([
    inLobby(school, enrol(school, '王老师'), 'tablet'),
    inLobby(school, enrol(school, '豆豆'), 'phone'),
    inLobby(school, third, 'tablet'),
  ]);

/** Taps the card of the lesson that is about this. */
export const chooseLesson = ({ page }: Member, about: string) => press(page, '刷新', new RegExp(about));

export const expectInRoom = ({ page }: Member) => expect(page.getByTestId('liveBoard')).toBeVisible();

export const expectInLobby = ({ page }: Member) => expect(button(page, '多媒体教室')).toBeVisible();

export const everyone = (members: Member[], step: (member: Member) => Promise<unknown>) =>
  Promise.all(members.map(step));

export const rowOf = ({ page }: Member, { uid }: Member) => page.getByTestId(`user ${uid}`);

/** The child raises a hand, and the teacher gives it the right that the picker proposes: to play and to speak. */
export async function callOn(teacher: Member, child: Member) {
  await press(child.page, '举手发言');
  await expect(rowOf(teacher, child).getByLabel('举手')).toBeVisible();
  await press(teacher.page, '学生权限');
  await teacher.page.getByRole('radio').click();
  await press(teacher.page, '确定');
  await expect(rowOf(child, child).getByLabel('可以发言')).toBeVisible();
}
