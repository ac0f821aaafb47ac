import { z } from 'zod';
import { user_mask } from '@/protocol';
import {
  avatarAt,
  avatarPrice,
  calcExpLevel,
  configured,
  costOfAction,
  experienceAt,
  profileActions,
  readLevel,
  withAvatar,
} from '@/school';
import type { Accounts } from '../accounts/accounts';
import { tellUser } from '../accounts/news';
import { remoteConfigOf } from '../config/remoteConfig';
import { text } from '../core/calls';
import { nameFrom } from '../core/names';
import { misfit, refused } from '../core/refusal';
import type { School } from '../core/school';
import type { Learners } from './learners';

const LONGEST_NICKNAME = 20;

const edit = z.object({ nick: text(1000), level: text(2), photo: text(500) }).partial();

/** Name, level and avatar: a few changes are free, later ones cost coins. What changes nothing costs nothing. */
export function profileEdits(school: School, accounts: Accounts, learners: Learners) {
  school.api('user/modify/info', { body: edit }, ({ uid, body }) => {
    if (Object.keys(body).length !== 1) throw misfit();
    const { nick, level, photo } = body;
    if (nick !== undefined) return { errcode: 0, data: rename(uid, nick) };
    return { errcode: 0, data: level !== undefined ? setLevel(uid, level) : setAvatar(uid, photo!) };
  });

  function rename(uid: number, typed: string) {
    const nickname = nameFrom(typed);
    if ([...nickname].length > LONGEST_NICKNAME) throw refused(`名字最多${LONGEST_NICKNAME}个字`);
    if (nickname !== accounts.get(uid)!.nickname) payFor(uid, profileActions.nickname);
    accounts.update(uid, { nickname });
    accounts.setFlag(uid, user_mask.nick_setted);
    return { nick: nickname };
  }

  /** The place on the path stays, and study may raise the level again. */
  function setLevel(uid: number, level: string) {
    const kyu = readLevel(level);
    if (!kyu || String(kyu) !== level) throw refused('只支持修改范围25级-5级');
    if (kyu !== calcExpLevel(accounts.get(uid)!.exp)) payFor(uid, profileActions.level);
    const exp = experienceAt(kyu);
    accounts.update(uid, { exp });
    return { exp };
  }

  /** Only the path of one of the school's own pictures is kept: no address that a child sends reaches other devices. */
  function setAvatar(uid: number, address: string) {
    const avatar = avatarAt(address);
    if (!avatar) throw refused('没有这个头像');
    const { photoIds } = learners.get(uid).extra;
    if (avatar.path !== accounts.get(uid)!.photo) payFor(uid, profileActions.avatar, avatarPrice(avatar, photoIds));
    learners.change(uid, { photoIds: withAvatar(avatar, photoIds) });
    accounts.update(uid, { photo: avatar.path });
    accounts.setFlag(uid, user_mask.photo_setted);
    return { photo: avatar.path };
  }

  /** Takes a free use of the action, else its price; `onTop` is paid in any case. */
  function payFor(uid: number, action: number, onTop = 0) {
    const limits = [...learners.get(uid).extra.limits];
    const coin = accounts.charge(
      uid,
      costOfAction(action, configured(remoteConfigOf(school.settings), 'task_cost_coin'), limits) + onTop,
    );
    limits[action - 1] = Math.max(0, limits[action - 1] - 1);
    learners.change(uid, { limits }, { quietly: true });
    tellUser(school, uid, { coin, limits: { [action]: limits[action - 1] } });
  }
}
