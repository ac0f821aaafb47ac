import type { ReplyHandler } from '@/api/conn';
import { PortalsManager } from '@/component/overlay';
import { ModifyTxt } from '@/component/widgets';
import { enterGameServer, withPassword } from '@/models/rooms';

/** Asks for a room's password and enters the room again with it; a wrong one brings the question back. */
export function livePassword(serverId: string, wait: boolean, onRefused: ReplyHandler) {
  const enter = (password: string) => {
    if (password) enterGameServer(withPassword(serverId, password), wait, onRefused);
  };
  PortalsManager.push(<ModifyTxt title="请输入密码" callback={enter} />);
}
