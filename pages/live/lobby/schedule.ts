/** What the two dialogs that schedule a lesson work out and send. */
import { createLive } from '@/api/live';
import { audiences, LONGEST_DESC, PASSWORD_LENGTH, PASSWORD_MINUTES, SINGLE_GROUP } from '@/live';
import { coverChange, showErrorToast, showToast } from '@/utils/feedback';
import { checkMumToLetterTs } from '@/utils/texts';
import { strTimeToMsec } from '@/utils/time';
import type { NewLesson } from '@/wire';

export const DESC_PLACEHOLDER = '请输入讲课内容描述...';
export const TOO_EARLY = '开课时间不能小于等于当前时间！';
export const DESC_TOO_LONG = `讲课内容最多${LONGEST_DESC}个字`;
const WRONG_PASSWORD = '请正确设置密码！';

export const isDesc = (text: string) => text.length <= LONGEST_DESC;
/** Whole, or on its way to be; a class's lesson may have a short one. */
export const isPassword = (text: string) => !text || (text.length <= PASSWORD_LENGTH && checkMumToLetterTs(text));

/** In the device's time zone. */
export interface Start {
  day: string;
  hour: string;
  minute: string;
}

export const secondsOf = ({ day, hour, minute }: Start) => strTimeToMsec(`${day} ${hour}:${minute}`);

type Group = (typeof audiences)[number]['field'];
export type Groups = Record<Group, boolean>;

/** The chosen groups are always one run of neighbours. */
export function onClickGroup(groups: Groups, tapped: Group): Groups {
  const chosen = audiences.map(({ field }) => groups[field] !== (field === tapped));
  const [first, last] = [chosen.indexOf(true), chosen.lastIndexOf(true)];
  return Object.fromEntries(audiences.map(({ field }, at) => [field, at >= first && at <= last])) as Groups;
}

/** What is sent for a public lesson, or the words for the first thing that is wrong. */
export function createVerify(
  form: Groups & { pwd: string; desc: string },
  start_time: number,
  minutes: number,
  now: number,
) {
  const { pwd, desc } = form;
  const [fromlv, ...higher] = audiences.filter(({ field }) => form[field]).map(({ level }) => level);
  if (!fromlv) return '请选择适合人群！';
  if (pwd && (pwd.length < PASSWORD_LENGTH || !isPassword(pwd))) return WRONG_PASSWORD;
  if (start_time <= now) return TOO_EARLY;
  if (!desc || desc === DESC_PLACEHOLDER) return '请填写讲课内容！';
  const duration = (pwd ? PASSWORD_MINUTES : minutes) * 60;
  return { fromlv, tolv: higher.at(-1) ?? SINGLE_GROUP, start_time, duration, desc, pwd };
}

const faultOf = ({ pwd = '', desc }: NewLesson) =>
  isPassword(pwd) ? (isDesc(desc) ? undefined : DESC_TOO_LONG) : WRONG_PASSWORD;

/** Tells the user how it went, and the caller whether the lesson stands. `onCreated` runs though the screen has moved on. */
export async function createLesson(lesson: NewLesson, onCreated: () => void): Promise<boolean> {
  const fault = faultOf(lesson);
  if (fault) {
    showToast(fault);
    return false;
  }
  const reply = await coverChange(createLive(lesson), onCreated);
  if (reply?.errcode === 0) showToast('创建成功！');
  else showErrorToast(reply);
  return reply?.errcode === 0;
}
