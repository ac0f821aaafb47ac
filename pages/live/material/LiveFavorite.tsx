import { ScrollView } from 'react-native';
import { lessonPatience } from '@/api/live';
import { userFavorite } from '@/api/users';
import type { FavouriteProblem } from '@/wire';
import { isRecordProblem } from '@/go';
import { getUid } from '@/models/ownRecord';
import { getCourseType } from '@/school';
import { coverWhile, showMsgBoxTs, showToast } from '@/utils/feedback';
import { dateFormat } from '@/utils/time';
import { showDialog } from '../dialogs/showDialog';
import { Cell, cellBox, ListDialog, Table } from './ListDialog';

const heads = [
  ['序号', 1],
  ['题目', 2],
  ['课程', 1],
  ['收藏时间', 1],
] as const;

const cellsOf = ({ _content, _vid, _add_time }: FavouriteProblem) => [
  <ScrollView key="text" nestedScrollEnabled style={cellBox.scroll} contentContainerStyle={cellBox.content}>
    <Cell text={_content} />
  </ScrollView>,
  <Cell key="course" text={getCourseType(_vid) ?? ''} color="blue" />,
  dateFormat({ fmt: 'YYYY-MM-DD\nHH:mm:ss', d: _add_time }),
];

/** Picks one of the user's favourite problems, and stays open beneath what follows. */
export async function showLiveFavorite(callback: (problem: FavouriteProblem) => void): Promise<void> {
  const rows = await coverWhile(userFavorite(getUid(), lessonPatience).catch(() => undefined));
  if (!Array.isArray(rows)) return void showMsgBoxTs({ content: '获取收藏夹失败!' });
  rows.sort((one, other) => other._add_time - one._add_time);
  const choose = (problem: FavouriteProblem) =>
    isRecordProblem(problem) ? showToast('不支持打谱题！') : callback(problem);
  showDialog(
    <ListDialog heads={heads} titleSize={50}>
      <Table heads={heads} rows={rows} cellsOf={cellsOf} onChoose={choose} />
    </ListDialog>,
  );
}
