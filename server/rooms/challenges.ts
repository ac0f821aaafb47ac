import {
  ChallengeAgreeNotify,
  ChallengeAgreeReq,
  ChallengeNotify,
  ChallengeReq,
  ErrorCode,
  user_mask,
} from '@/protocol';
import { aiUid, getAIExp, outsideEnginePrice } from '@/school';
import type { Accounts } from '../accounts/accounts';
import { hasFlag } from '../accounts/userRecords';
import { misfit, Refusal, refused, succeeded } from '../core/refusal';
import type { School } from '../core/school';
import type { Engine } from '../engine/types';
import type { Games } from './games';
import { readGameSettings } from './gameSettings';

/** How long a challenge waits for its answer. */
const PATIENCE = 2 * 60_000;

/** The app's own are much shorter. */
const LONGEST_REASON = 100;
const LONGEST_SETTINGS = 300;

interface Challenge {
  challenger: number;
  challenged: number;
  cfg: string;
  /** when it was sent, in ms */
  time: number;
}

export function challenges(school: School, accounts: Accounts, games: Games, engine: Engine) {
  let waiting: Challenge[] = [];

  /** Takes a challenge out of those that wait for an answer. */
  function take(challenger: number, challenged: number): Challenge | undefined {
    const found = waiting.find((one) => one.challenger === challenger && one.challenged === challenged);
    waiting = waiting.filter((one) => one !== found && school.clock.now() - one.time < PATIENCE);
    return found && school.clock.now() - found.time < PATIENCE ? found : undefined;
  }

  school.on(ChallengeReq, ({ _to_uid: opponent, _reason: reason, _cfg }, { uid }) => {
    if (_cfg.length > LONGEST_SETTINGS) throw misfit();
    const seat = school.seats.get(uid);
    // The app goes back into the game that this text names.
    if (seat) throw new Refusal(ErrorCode.error_player_is_gaming, seat);
    school.beginnings.tell(uid);
    if (opponent === aiUid) return [succeeded(), agreement(uid, opponent, _cfg, feeFor(_cfg))];

    if (opponent === uid) throw refused('不能向自己发起挑战!');
    readGameSettings(_cfg);
    checkIsFree(opponent);
    if (hasFlag(accounts.get(opponent)!, user_mask.refuse_challenge)) {
      throw refused('对方拒绝接受挑战');
    }
    school.budget.spend('challenge', school.sessionOf(uid)!);
    // With other settings, a challenge back takes the place of the one that it answers.
    take(opponent, uid);
    take(uid, opponent);
    waiting.push({ challenger: uid, challenged: opponent, cfg: _cfg, time: school.clock.now() });
    const _reason = reason.slice(0, LONGEST_REASON);
    school.push(opponent, new ChallengeNotify(false, { _from_uid: uid, _to_uid: opponent, _reason, _cfg }));
    return succeeded();
  });

  school.on(ChallengeAgreeReq, ({ _from_uid: challenger, _is_agree, _reason: reason }, { uid }) => {
    const challenge = take(challenger, uid);
    if (!challenge) throw new Refusal(ErrorCode.error_expired, '挑战已经失效');
    if (!_is_agree) {
      const _reason = reason.slice(0, LONGEST_REASON);
      school.push(challenger, new ChallengeAgreeNotify(false, { _to_uid: uid, _is_agree, _reason }));
      return succeeded();
    }
    school.beginnings.tell(uid);
    checkIsFree(challenger);
    checkIsFree(uid);
    const notice = agreement(challenger, uid, challenge.cfg);
    school.push(challenger, notice);
    return [succeeded(), notice];
  });

  /** Opens the room; each player is told its address and enters by request. */
  function agreement(challenger: number, opponent: number, cfg: string, fee = 0): ChallengeAgreeNotify {
    const { serverid } = games.start(challenger, opponent, cfg, { fee });
    return new ChallengeAgreeNotify(false, { _to_uid: opponent, _is_agree: true, _reason: serverid });
  }

  /** The strong levels cost coins only where an outside program plays them, and that plays only for territory. */
  function feeFor(cfg: string): number {
    const { settings, text } = readGameSettings(cfg, { isAgainstComputer: true });
    const exp = getAIExp(text);
    return engine.isOutside(exp) && !settings.chicount ? outsideEnginePrice(exp) : 0;
  }

  function checkIsFree(uid: number) {
    if (!accounts.get(uid)) throw new Refusal(ErrorCode.error_user_notexist);
    if (!school.sessionOf(uid)) throw new Refusal(ErrorCode.error_player_is_offline);
    if (school.seats.has(uid)) throw new Refusal(ErrorCode.error_player_is_gaming);
  }
}
