/** Material from outside is checked here, once. A reader gives it, or the words with which it is refused. */
import type { DownloadedRecord } from '@/api/gameRecord';
import { lessonPatience } from '@/api/live';
import { getSubjectInfo } from '@/api/users';
import { bytesToBase64, encodeBase64, myBase64Decode } from '@/cipher';
import { BOARD_SIZES, isRecordProblem, load_sgf_2_boarddata, problemBoardData } from '@/go';
import { get_tm_arrbuffer } from '@/live';
import type { MaterialKind } from '@/live';
import { coverWhile } from '@/utils/feedback';
import type { ProblemRecord } from '@/wire';

export const INVALID = '无效的数据!';

export interface Material {
  type: MaterialKind;
  /** the proposed one; may be empty */
  title: string;
  /** what goes onto the board, in base64 */
  data: string;
  /** what a chat link carries: the SGF text, the problem's id or the game's */
  reference: string;
}

export const sgfMaterial = (title: string, text: string, data = encodeBase64(text)): Material => ({
  type: 'sgf',
  title,
  data,
  reference: text,
});

export const problemMaterial = (title: string, problem: ProblemRecord): Material => ({
  type: 'tmdesc',
  title: title || problem._content || '',
  data: bytesToBase64(get_tm_arrbuffer(problem)),
  reference: problem._id,
});

export const gameMaterial = (title: string, { data, globalid }: DownloadedRecord): Material => ({
  type: 'zhanji',
  title,
  data: bytesToBase64(new Uint8Array(data)),
  reference: globalid,
});

/** Without a `title` it is named after its players. */
export function readSgf(text: string, title?: string): Material | string {
  const content = load_sgf_2_boarddata(text);
  if (!content) return '无效的sgf内容!';
  if (!BOARD_SIZES.includes(content.size)) return '不支持的棋盘大小!';
  const { black, white, result_txt } = content;
  const players = black && white ? `[${black}-执黑]VS[${white}]${result_txt ? `-${result_txt}` : ''}` : '';
  return sgfMaterial(title ?? players, text);
}

/** The id in the text that an exercise copies; nothing when the text holds none. */
export function problemIdIn(text: string): string | undefined {
  const token = /#(\S+)#/.exec(text)?.[1];
  return (token && myBase64Decode(token, false).split('=')[1]) || undefined;
}

export const hasBoard = ({ _boardtype }: ProblemRecord) => !!problemBoardData({ _boardtype, _desc: '' });

/** A problem by its id, else what to tell the user. */
export async function fetch_tm(id: string): Promise<ProblemRecord | string> {
  const reply = await coverWhile(getSubjectInfo([id], lessonPatience).catch(() => undefined));
  const problem = Array.isArray(reply) ? reply[0] : undefined;
  if (!problem) return '获取失败!';
  if (isRecordProblem(problem)) return '不支持打谱题!';
  return hasBoard(problem) ? problem : INVALID;
}
