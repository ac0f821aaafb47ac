import type { IncomingMessage } from 'node:http';
import { z } from 'zod';
import { ErrorCode, user_mask } from '@/protocol';
import { text } from '../core/calls';
import { maySignInByPlay } from '../core/ownMachine';
import { remember } from '../core/remember';
import { Refusal, refused } from '../core/refusal';
import type { School } from '../core/school';
import type { Account, Accounts } from './accounts';
import { tellUser } from './news';
import type { Vendors, WechatUser } from './vendors';

const token = text(4000).optional().catch(undefined);

/** What the app sends after a sign-in with an outside account. */
const signInRecord = z.object({
  src: token,
  /** the ticket of the account to which the outside one shall be bound */
  bindingSid: token,
  openid: token,
  unionid: token,
  identityToken: token,
  unionId: token,
  user_id: token,
  authorizationCode: token,
});
type SignInRecord = z.infer<typeof signInRecord>;

/** Somebody whom a vendor has confirmed. */
interface Identity {
  /** the kind by which the app names the binding, at the beginning of `_location` */
  kind: 'wxminiapp' | 'huawei' | 'apple';
  id: string;
  profile?: Partial<Account>;
}

const TABLE = `
  CREATE TABLE IF NOT EXISTS outsideAccounts (
    kind TEXT NOT NULL,
    id TEXT NOT NULL,
    uid INTEGER NOT NULL REFERENCES accounts (uid) ON DELETE CASCADE,
    PRIMARY KEY (kind, id)
  )`;

/** How long a WeChat user may take from the exchange of the code to the login. */
const EXCHANGE_LIFE = 5 * 60_000;
const MOST_EXCHANGED = 10_000;

export class OutsideAccounts {
  /** WeChat users whose code was exchanged here and who have not logged in since */
  private readonly exchanged = new Map<string, { user: WechatUser; time: number }>();

  constructor(
    private readonly school: School,
    private readonly accounts: Accounts,
    private readonly vendors: Vendors,
  ) {
    school.migrate('outsideAccounts', [
      TABLE,
      'ALTER TABLE outsideAccounts ADD replacesPhoto TEXT',
      'CREATE INDEX outsideAccounts_uid ON outsideAccounts (uid)',
    ]);
  }

  checkOffered(request: IncomingMessage) {
    if (!maySignInByPlay(request, this.school.settings)) throw refused('暂不支持这种登录方式，请使用手机号登录');
  }

  /** Exchanges a code of WeChat's for the user; the ids then serve for one login. */
  exchange(code: string, findUser = this.vendors.wechat): WechatUser | undefined {
    const user = findUser(code);
    if (!user) return undefined;
    remember(this.exchanged, exchangeKey(user), { user, time: this.school.clock.now() }, MOST_EXCHANGED);
    return user;
  }

  /** Finds, makes or binds the account for a sign-in record; nothing is taken on the device's word. */
  logIn(json: string, request: IncomingMessage): { account: Account; sid?: string } {
    this.checkOffered(request);
    const record = readRecord(json);
    const identity = this.confirm(record);
    if (!identity) throw new Refusal(ErrorCode.error_nameorpwd, '登录已失效，请重新登录');
    return record.bindingSid ? this.bind(identity, record.bindingSid) : { account: this.find(identity) };
  }

  isBound(uid: number): boolean {
    return !!this.school.db.prepare('SELECT 1 FROM outsideAccounts WHERE uid = ?').get(uid);
  }

  /** Frees a user's outside accounts for whoever signs in with them next. */
  release(uid: number) {
    this.school.db.prepare('DELETE FROM outsideAccounts WHERE uid = ?').run(uid);
    this.accounts.update(uid, { location: '' });
  }

  /** The next sign-in brings the outside account's picture back, unless the user has chosen yet another by then. */
  wishPhotoBack({ uid, photo }: Account) {
    const { changes } = this.school.db
      .prepare('UPDATE outsideAccounts SET replacesPhoto = ? WHERE uid = ?')
      .run(photo, uid);
    if (!changes) throw refused('没有绑定第三方账号');
  }

  private confirm(record: SignInRecord): Identity | undefined {
    if (record.src === 'wxweb') return this.confirmWechat(record);
    const { identityToken = '', authorizationCode = '' } = record;
    if (record.src === 'huawei') {
      const id = this.vendors.huawei(identityToken);
      return id && id === record.unionId ? { kind: 'huawei', id } : undefined;
    }
    if (record.src === 'apple') {
      const id = this.vendors.apple(identityToken, authorizationCode);
      return id && id === record.user_id ? { kind: 'apple', id } : undefined;
    }
  }

  private confirmWechat({ openid, unionid }: SignInRecord): Identity | undefined {
    // In the record the two ids have changed places.
    const key = exchangeKey({ openid: unionid, unionid: openid });
    const found = this.exchanged.get(key);
    this.exchanged.delete(key);
    if (!found || this.school.clock.now() - found.time > EXCHANGE_LIFE) return undefined;
    const { user } = found;
    return {
      kind: 'wxminiapp',
      id: user.unionid,
      profile: { nickname: user.nickname, gender: user.sex, photo: user.headimgurl },
    };
  }

  private bind(identity: Identity, sid: string): { account: Account; sid: string } {
    const uid = this.accounts.ownerOf(sid);
    if (!uid) throw new Refusal(ErrorCode.error_sid_expired);
    const holder = this.holderOf(identity);
    if (holder && holder !== uid) throw new Refusal(ErrorCode.error_nameorpwd, '该账号已绑定其他用户');
    if (!holder) this.keep(identity, uid);
    tellUser(this.school, uid, { updateTaskId: 3 });
    return { account: this.accounts.get(uid)!, sid };
  }

  private find(identity: Identity): Account {
    const uid = this.holderOf(identity) ?? this.accounts.create(identity.profile).uid;
    this.keep(identity, uid);
    this.bringPhotoBack(identity, uid);
    return this.accounts.get(uid)!;
  }

  private bringPhotoBack({ profile }: Identity, uid: number) {
    const fulfil = this.school.db.prepare(
      'UPDATE outsideAccounts SET replacesPhoto = NULL WHERE uid = ? AND replacesPhoto = ?',
    );
    if (!fulfil.run(uid, this.accounts.get(uid)!.photo).changes) return;
    this.accounts.update(uid, { photo: profile?.photo ?? '' });
    this.accounts.setFlag(uid, user_mask.photo_setted, false);
  }

  private holderOf({ kind, id }: Identity): number | undefined {
    const row = this.school.db.prepare('SELECT uid FROM outsideAccounts WHERE kind = ? AND id = ?').get(kind, id);
    return (row as { uid: number } | undefined)?.uid;
  }

  private keep({ kind, id }: Identity, uid: number) {
    this.school.db.prepare('INSERT OR IGNORE INTO outsideAccounts (kind, id, uid) VALUES (?, ?, ?)').run(kind, id, uid);
    this.accounts.update(uid, { location: kind });
    this.accounts.setFlag(uid, user_mask.account_binded);
  }
}

const exchangeKey = ({ openid, unionid }: Partial<WechatUser>) => JSON.stringify([openid, unionid]);

function readRecord(json: string): SignInRecord {
  try {
    return signInRecord.parse(JSON.parse(json));
  } catch {
    // An unreadable record is one of no sign-in that we know.
    return {};
  }
}
