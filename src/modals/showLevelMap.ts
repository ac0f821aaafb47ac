import { ask } from '@/api/conn';
import { getUid } from '@/models/user';
import { CGInfoAck, CGInfoReq } from '@/protocol';
import { getRouter } from '@/store';
import { showErrorToast } from '@/utils/feedback';
import { toMyHref } from '@/utils/routeParams';

/** Opens the level map where the server says that the learner stands. */
export async function showLevelMap() {
  const reply = await ask(new CGInfoReq(true, { _id: getUid() }));
  if (!(reply instanceof CGInfoAck)) return showErrorToast(reply);
  getRouter()?.push(toMyHref('/pages/breakThrough/breakThrough', { cginfo: reply._cginfo }, true));
}
