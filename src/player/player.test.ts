/*
 * Checks the logged-in player's record, other players' profiles and the rules for what is open to
 * a player. `logIn` encodes and decodes a login message and hands it to the one shared
 * `PlayerModule`, whose `Data` the cases then read or change. As that instance outlives a single
 * case, those that depend on its data log in first, while `beforeEach` restores spies and resets
 * the scene, clock and server name text.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { openScene } from '#engine/scene';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { LogLevel } from '#framework/log/LogLevel';
import { replaceService } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { languages } from '#framework/text/languages';
import { GameNetService } from '#net/GameNetService';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { PlayerModule } from './PlayerModule';
import { PlayerUtils } from './PlayerUtils';
import { UserData } from './UserData';
import { UserTagModule } from './UserTagModule';

const Ban = pb.BAN_ACC_REASON_TYPE;
const now = 1_700_000_000;
const player = PlayerModule.Instance;

/** Creates the player's record, as the login does. */
function logIn(info: Plain<pb.RichUserInfo> = {}): void {
  const brief = { Name: '阿木', RoleID: '1000007', ServerID: 7, SrvGroupID: 2, ...info.BriefUserInfo };
  // `brief` must follow the spread, or the partial `BriefUserInfo` in `info` would replace it.
  // Decoding fills unsent fields with their defaults, which a plain object would lack.
  const bytes = pb.UserGameInfo.encode({ RichUserInfo: { ...info, BriefUserInfo: brief }, TeamInfo: { Level: 9 } }).finish();
  player.onLoginSuccess(pb.UserGameInfo.decode(bytes));
}

beforeEach(() => {
  vi.restoreAllMocks();
  Logger.level = LogLevel.ERROR;
  openScene();
  EventManager.Instance.setEventEnum(EventEnum);
  GameTime.setGameTime(now * 1000);
  languages.common_server_name = '{0}{1}服';
});

it("keeps each player's stored values apart from the login on", () => {
  logIn();
  StorageManager.Instance.setWithUID('seen', 'yes');
  logIn({ BriefUserInfo: { RoleID: '1000008' } });
  // The role's id is appended to the key: role 1000007 stored 'seen1000007', so role 1000008 finds
  // nothing under 'seen'.
  expect([player.Data.Level, StorageManager.Instance.getWithUID('seen'), StorageManager.Instance.get('seen1000007')]).toEqual([
    9,
    null,
    'yes',
  ]);
});

describe('a ban', () => {
  it('counts while its time runs, except the one without an end', () => {
    const kinds = ['isBanAccount', 'isBanRole', 'isBanShutup', 'isBanStandalone'] as const;
    // A timed ban must end later than the clock: `now + 1` still counts, `now` no longer does. The
    // standalone ban holds even at `now - 9`, and the INIT type bans nothing although its time
    // runs.
    const cases: [type: pb.BAN_ACC_REASON_TYPE, end: number, holds: string[]][] = [
      [Ban.BAN_ACC_REASON_TYPE_INIT, now + 9, []],
      [Ban.BAN_ACC_REASON_TYPE_BANNED, now + 9, ['isBanAccount']],
      [Ban.BAN_ACC_REASON_TYPE_BANNED_ROLE, now + 1, ['isBanRole']],
      [Ban.BAN_ACC_REASON_TYPE_BANNED_PROHIBITION, now + 9, ['isBanShutup']],
      [Ban.BAN_ACC_REASON_TYPE_BANNED_PROHIBITION, now, []],
      [Ban.BAN_ACC_REASON_TYPE_BANNED_STANDALONE, now - 9, ['isBanStandalone']],
    ];
    for (const [BanAccType, BanLoginTime, holds] of cases) {
      logIn({ BanAccountInfo: { BanAccType, BanLoginTime } });
      const ban = player.Data.getBanData()!;
      expect(kinds.filter(kind => ban[kind]())).toEqual(holds);
    }
  });

  it('gives way to the next one, whose reminders end with it unless told otherwise', () => {
    logIn();
    expect([player.Data.isBanShutup(), player.Data.getBanEndTime() < Date.now() / 1000 - 50]).toEqual([false, true]);
    player.Data.setBanData(Ban.BAN_ACC_REASON_TYPE_BANNED, now + 5, now + 2);
    expect(player.Data.getBanData()!.getPopEndTime()).toBe(now + 2);
    // Without a third argument the reminders end with the ban, at `now + 7`; the former ban's `now
    // + 2` must not linger.
    player.Data.setBanData(Ban.BAN_ACC_REASON_TYPE_BANNED_RANK, now + 7);
    expect(player.Data.getBanData()!.getPopEndTime()).toBe(now + 7);
  });
});

it("names another player's server", () => {
  // 'North' is cut to two characters, 'N' stays whole, and an empty region gives no label at all
  // instead of '[-7]'.
  const labels = [
    ['North', '[No-7]'],
    ['N', '[N-7]'],
    ['', ''],
  ];
  for (const [RegionName, label] of labels)
    expect(new UserData(new pb.BriefUserInfo({ RegionName, ServerIndex: 7 })).getRegionShortName()).toBe(label);
  const info = new pb.BriefUserInfo({ RegionName: 'North', ServerIndex: 7 });
  const user = new UserData(info);
  // No `ServerName` was sent, so region and index fill '{0}{1}服'. The unset guild id reads as the
  // text '0', not null.
  expect([user.ServerName, user.ClanID]).toEqual(['North7服', '0']);
  user.Level = 5;
  // `init` replaces the server's name but doesn't touch `Level`, so the 5 survives.
  user.init(Object.assign(info, { ServerName: 'Dawn' }));
  expect([user.ServerName, user.Level]).toEqual(['Dawn', 5]);
});

describe("the host's name and picture", () => {
  const sync = async (account: { nickName: string; avatarUrl: string }, Code = 0) => {
    logIn({ BriefUserInfo: { AvatarUrl: 'old.png' } });
    replaceService('LoginManager', { getLoginModule: () => ({ Data: { openID: 'me', ...account } }) as never });
    const send = vi.spyOn(GameNetService.Instance, 'sendReq').mockResolvedValue({ Head: { Code } });
    // One case calls `sync` several times, and `logIn` runs while an earlier spy is still in
    // place, so earlier calls must not count.
    send.mockClear();
    const done = await player.onSyncAvatarAndName();
    const sent = send.mock.calls.map(([request]) => ({ ...(request as pb.UpdateUserInfoReq) }));
    return { done, sent, now: [player.Data.Name, player.Data.AvatarUrl] };
  };

  it('are taken over where they differ', async () => {
    const heard = vi.fn();
    EventManager.Instance.on(EventEnum.UPDATE_USER_HEAD_ICON, heard);
    expect(await sync({ nickName: '', avatarUrl: '' })).toEqual({ done: false, sent: [], now: ['阿木', 'old.png'] });
    expect(await sync({ nickName: '阿木', avatarUrl: 'old.png' })).toEqual({ done: false, sent: [], now: ['阿木', 'old.png'] });
    const request = { Name: '小满', AvatarURL: 'old.png' };
    // The host has no picture here, so the request repeats the current 'old.png'. Code 5 refuses
    // the change: the request went out, but the record stays as it was and no event fires.
    expect(await sync({ nickName: '小满', avatarUrl: '' }, 5)).toEqual({ done: false, sent: [request], now: ['阿木', 'old.png'] });
    expect(heard).not.toHaveBeenCalled();
    expect(await sync({ nickName: '小满', avatarUrl: '' })).toEqual({ done: true, sent: [request], now: ['小满', 'old.png'] });
    expect(heard).toHaveBeenCalledOnce();
  });
});

describe('what is open to the player', () => {
  it('follows the lists of servers', () => {
    logIn();
    // The player is on server 7 in group 2, so '1-3' shuts out the server but admits the group. A
    // lone '5' and the backward '10-8' leave server 7 in, '5,8-9' doesn't, and null restricts
    // nobody.
    const cases: [list: string | null, byGroup: boolean, open: boolean][] = [
      ['1-3,7-7', false, true],
      ['1-3', false, false],
      ['1-3', true, true],
      ['5', false, true],
      ['10-8', false, true],
      ['5,8-9', false, false],
      [null, false, true],
    ];
    for (const [list, byGroup, open] of cases) expect(PlayerUtils.canOpenByServerID(list, byGroup), `${list}`).toBe(open);
  });

  it('is what costs nothing while payment is closed', () => {
    logIn();
    const toast = vi.spyOn(GameViewCtrl.Instance, 'showToast').mockImplementation(async () => null as never);
    expect(PlayerUtils.isJumpPayClose(true)).toBe(false);
    player.Data.setIsPayClose(true);
    // `map` calls the function detached from `PlayerUtils`, so it must work that way. This check
    // stays silent, whereas `isJumpPayClose(true)` shows the toast.
    expect([pb.ACTIVITY_TYPE.ACTIVITY_TYPE_VIP, pb.ACTIVITY_TYPE.ACTIVITY_TYPE_NOVICE_SIGN].map(PlayerUtils.isActivityPayClose)).toEqual([
      true,
      false,
    ]);
    expect(toast).not.toHaveBeenCalled();
    expect(PlayerUtils.isJumpPayClose(true)).toBe(true);
    expect(toast).toHaveBeenCalledOnce();
  });

  it('are the offers for the tag, and those for everybody', () => {
    // Day 1 has no `UserTag` and fits any tag. Day 2 sets 0, which is a tag like others: it
    // matches the default 0 but is left out for tag 2.
    const rows = [{ Day: 1 }, { Day: 2, UserTag: 0 }, { Day: 3, UserTag: 2 }];
    vi.spyOn(ConfigModule, 'getConfigAry').mockReturnValue(rows as never);
    const days = (tag?: number) => UserTagModule.Instance.getConfigAry('NoviceSign', tag).map(({ Day }) => Day);
    expect([days(), days(2)]).toEqual([
      [1, 2],
      [1, 3],
    ]);
  });
});
