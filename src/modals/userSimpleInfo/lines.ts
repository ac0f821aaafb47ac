import type { UserRecord } from '@/wire';

const LISTED = 100;

/** The player's places on the lists of the week, as far as they are among the first hundred. */
export function rankLine({ cls_rank, race_rank }: Pick<UserRecord, 'cls_rank' | 'race_rank'>): string {
  const place = (list: string, rank?: number | null) =>
    typeof rank === 'number' && rank < LISTED ? [`${list}:第${rank + 1}名`] : [];
  return [...place('班级周榜', cls_rank), ...place('积分赛', race_rank)].join('/');
}

export const classLine = ({ cls_name, cls_desc }: Pick<UserRecord, 'cls_name' | 'cls_desc'>) =>
  `班级名称:${cls_name}${cls_desc ? `;班级签名:${cls_desc.replace(/[\r\n]/g, '')}` : ''}`;
