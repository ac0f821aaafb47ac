import { ask } from '@/api/conn';
import { GetSubjectTmReq, GetTmAck } from '@/protocol';
import { battleinfo } from '@/school';
import { getRouter } from '@/store';
import { showErrorToast } from '@/utils/feedback';
import { toMyHref } from '@/utils/routeParams';

/** Fetches an inner level's problems and opens the exercise screen with them. */
export async function godtb(outer: number, inner: number) {
  const id = battleinfo[outer - 1].item[inner - 1].xtj_id;
  const reply = await ask(new GetSubjectTmReq(true, { _subject_id: id }));
  if (!(reply instanceof GetTmAck) || !reply._tm.length) return showErrorToast(reply);
  const { _tm: eSet, _title: title } = reply;
  const params = { eSet, title, id, type: 'chuangguan', index: outer, idx: inner };
  getRouter()?.push(toMyHref('/pages/exercises/khlx', params));
}
