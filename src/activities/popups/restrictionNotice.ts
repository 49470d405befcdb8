/*
 * Reminds a player of certain bans in a pop-up with the end time, at most three times a day for
 * each kind. `remindOfRestriction` decides whether a notice is due, and `countNotice` keeps the
 * daily count in storage. `AutoPopupModule` calls it once its queue is empty.
 */
import { GameTime } from '#framework/clock/GameTime';
import { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { PlayerModule } from '#player/PlayerModule';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

/**
 * Kinds of bans that aren't listed here lead to no notice. Each listed kind has its own counter,
 * so one doesn't use up the other's limit.
 */
const notices = new Map<pb.BAN_ACC_REASON_TYPE, { textKey: string; counter: string }>([
  [
    pb.BAN_ACC_REASON_TYPE.BAN_ACC_REASON_TYPE_BANNED_STANDALONE,
    { textKey: 'common_ban_standalone_tips', counter: StorageKey.USER_BANNED_POP_TIMES_STANDALONE },
  ],
  [
    pb.BAN_ACC_REASON_TYPE.BAN_ACC_REASON_TYPE_BANNED_RANK,
    { textKey: 'common_ban_rank_tips', counter: StorageKey.USER_BANNED_POP_TIMES_RANK },
  ],
]);
const TIMES_A_DAY = 3;

/** Counts a notice, and stores the count as "<count>-<milliseconds>". Returns false if today's limit is reached. */
function countNotice(counter: string): boolean {
  const now = GameTime.getGameTimeMS();
  // A missing or malformed value gives 0 for both numbers. The time 0 lies in 1970, so the count
  // starts afresh.
  const [, count = 0, last = 0] = /^(\d+)-(\d+)/.exec(StorageManager.Instance.getWithUID(counter) ?? '')?.map(Number) ?? [];
  // A stored 2 from today becomes 3 and the notice appears; the next call finds 3 and refuses. A 3
  // from yesterday counts as 0.
  const today = new Date(last).toDateString() === new Date(now).toDateString() ? count : 0;
  if (today >= TIMES_A_DAY) return false;
  StorageManager.Instance.setWithUID(counter, `${today + 1}-${Math.floor(now)}`);
  return true;
}

/** Tells a player about a ban that only excludes him from other players or from rankings, and when it ends. */
export function remindOfRestriction(): void {
  const player = PlayerModule.Instance.Data;
  const ban = player?.getBanData();
  const notice = ban && notices.get(ban.getBanType());
  // `countNotice` must come last, because it already records the notice: called earlier, it would
  // use up the limit for notices that aren't shown.
  if (!player || !notice || GameTime.getGameTime() >= ban.getPopEndTime() || !countNotice(notice.counter)) return;
  const until = Utility.formatTime(ban.getBanEndTime() * 1000, languages.common_date_type_total);
  const who = {
    game_openid: String(PlayerModule.Instance.getOpenID()),
    level: 0,
    check_point: 0,
    zone_id: player.ServerID,
    role_id: player.RoleID,
    name: player.Name || 'Player',
  };
  void GameViewCtrl.Instance.showNetworkConfirmPopup({
    title: languages.common_warm_tip,
    richContent: Formatter.formatText(languages[notice.textKey], until),
    isMask: true,
    cancelTxt: languages.common_connect_customer_service,
    cancelCallback: () => PlatformUtility.callCustomService(who),
  });
}
