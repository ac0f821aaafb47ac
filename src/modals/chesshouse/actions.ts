/** The notices of a class in words. */
import { classFields } from '@/school';
import { dateFormat } from '@/utils/time';
import type { ClassMessage, ClassNotices } from '@/wire';

interface Words {
  title?: string;
  desc?: string;
}

const EVERY_FIELD = 0xfffffff;

const changes = (jv: ClassNotices['cls/modify']) =>
  (
    [
      ['desc', '班级签名'],
      ['name', '班级名称'],
      ['loc', '班级所在地区'],
      ['notice', '班级公告'],
    ] as const
  )
    .filter(([field]) => (jv.mask || EVERY_FIELD) & classFields[field].bit)
    .map(([field, label]) => `${label}改为:${jv[field]}`)
    .join(',');

const asWritten = ({ _title, _desc }: Partial<ClassNotices['cls/user/study']>) => ({
  title: _title || undefined,
  desc: _desc || undefined,
});

type Renderers = { [Event in keyof ClassNotices]?: (jv: ClassNotices[Event]) => Words };

export const actions: Renderers & { 'default/msg': typeof asWritten } = {
  'default/msg': asWritten,
  'cls/create': ({ desc, name, loc }) => ({ desc: `创建班级${desc} ${name} ${loc}` }),
  'cls/modify': (jv) => ({ title: '修改班级信息', desc: changes(jv) }),
  'cls/user/add': ({ teacher, cnick }) => ({ desc: `欢迎${teacher ? '老师' : '学员'}${cnick}加入班级` }),
  'cls/user/del': ({ cnick }) => ({ desc: `${cnick}退出班级` }),
  'cls/modify/nick': ({ oldnick, nick }) => ({ desc: `${oldnick}的班级昵称修改为${nick}` }),
  'cls/user/study': asWritten,
};

type Told = Pick<ClassMessage, 'type' | 'jv'>;

export function wordsOf({ type, jv }: Told): Words {
  const render = (actions[type] ?? actions['default/msg']) as (jv: object) => Words;
  return render(jv ?? {});
}

/** For the running line of the class screen. */
export function noticeLine(notice: Told): string {
  const { title, desc = '' } = wordsOf(notice);
  return title ? `【${title}】${desc}` : desc;
}

/** Both in Unix seconds. */
export function ageOf(ctime: number, now: number): string {
  const minutes = Math.floor((ctime ? now - ctime : 0) / 60);
  const hours = Math.floor(minutes / 60);
  const days = Math.floor(hours / 24);
  if (minutes <= 0) return '刚刚';
  if (minutes < 60) return `${minutes}分钟前`;
  if (hours < 24) return `${hours}小时前`;
  return days < 7 ? `${days}天前` : dateFormat({ fmt: 'YYYY/MM/DD hh:mm:ss', d: ctime });
}
