import { EventManager } from '#framework/bus/EventManager';
import type { ArgsOf } from '#framework/bus/Events';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { findService, services } from '#framework/services';
import { waitUntil } from '#framework/util/waits';
import type { PlayerData } from '#player/PlayerData';
import type { base_pb } from '#protocol/base_pb';
import { pb } from '#protocol/pb';
import type { MenuPageEnum } from '#ui/lists/MenuPageEnum';
import type { Notice } from '#ui/views/CommonNoticeBar';
import { GameNetService } from './GameNetService';
import type { NetOpt } from './NetOpt';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.RECEIVE_NOTICE_BAR]: [notice: Notice];
    [EventEnum.BAN_STANDALONE]: [];
    [EventEnum.GUILD_SELF_KICKED]: [];
    [EventEnum.GUILD_BOSS_CHALLENGE_STATUS_CHANGE]: [];
  }
}

/** Handles a push. The body is null if it couldn't be decoded. */
export type PushHandler<Body = never> = (body: Body | null, packet: base_pb.Packet, opt: NetOpt | null) => unknown;

/** The menu's main page, as a literal, since the enum's module may not be imported here. */
const MAIN_PAGE: typeof MenuPageEnum.MAIN = 1;

/** Milliseconds between checks whether the menu is open, or the player is known. */
const POLL_MS = 100;

const logger = new Logger('BroadcastService');
const emit = <T extends number>(event: T, ...args: ArgsOf<T>): void => EventManager.Instance.emit(event, ...args);

interface Push {
  readonly take: PushHandler;
  readonly ask?: () => unknown;
}

/** Returns the handler of each push. A push may be lost, so most have a request beside them (`ask`) that is sent after each reconnect. */
export function pushHandlers(): ReadonlyMap<number, Push> {
  const { CMD } = pb;
  const pushes = new Map<number, Push>();
  const on = (command: number, take: PushHandler, ask?: () => unknown): void => void pushes.set(command, { take, ask });

  on(CMD.BROADCAST_CMD_SRV_CLOSE_CONNECT, (body: pb.BroadcastSrvCloseConnect | null) => GameNetService.Instance.onServerCloseConnect(body));
  on(
    CMD.BROADCAST_CMD_ORDER_DELIVERY,
    // Needs no `ask`: with each heartbeat, the server announces undelivered orders again.
    requireBody((body: pb.BroadcastOrderDelivery) => services.PayModule.onReceiveDelivery(body)),
  );
  on(
    CMD.BROADCAST_CMD_ACTIVITY_INFO,
    (body: pb.BroadcastActivityInfo | null) => services.ActivityModule.onActivityBroadcast(body),
    () => services.ActivityModule.getActivityInfoList(),
  );
  on(
    CMD.BROADCAST_CMD_RED_DOT_INFO,
    (body: pb.BroadcastRedDotInfo | null) => services.RedDotModule.updataRedDotWithBroadcast(body),
    () => services.RedDotModule.fetch(),
  );
  on(CMD.BROADCAST_CMD_JOIN_GUILD, followGuild, askForGuild);
  on(CMD.BROADCAST_CMD_APPOINT_GUILD, reloadGuild, askForGuild);
  on(CMD.BROADCAST_CMD_KICK_GUILD, requireBody(onKickGuild), askForGuild);
  on(CMD.BROADCAST_CMD_QUIT_GUILD, reloadGuild, askForGuild);
  on(CMD.BROADCAST_CMD_APPLY_JOIN_GUILD, () => Promise.all([reloadGuild(), services.GuildModule.checkApplyListRedDot()]), askForGuild);
  on(CMD.BROADCAST_CMD_GUILD_BOSS_STATUS_CHANGE, onGuildBoss, () => services.GuildModule.Data.IsJoinedGuild && onGuildBoss());

  // These two need no `ask`, since their pages send their own requests.
  on(CMD.BROADCAST_CMD_PEAK_ARENA_TARGET_STATUS_CHANGE, body => emit(EventEnum.PEAK_ARENA_TARGET_STATUS_CHANGE, body));
  on(CMD.BROADCAST_CMD_WISH_LOTTERY_RANK_CHANGE, body => emit(EventEnum.QIXI_RANK_CHANGED, body));
  // These need no `ask` either. A notice is soon outdated, and only the login reports bans and the payment switch.
  on(CMD.BROADCAST_CMD_NOTICE_BAR_MSG, requireBody(onNotices));
  on(CMD.BROADCAST_CMD_BAN_USER, onBan);
  on(CMD.BROADCAST_CMD_PAY_SWITCH, requireBody(onPaySwitch));
  return pushes;
}

function requireBody<Body extends object>(handle: (body: Body) => unknown): PushHandler<Body> {
  return (body, packet) => {
    if (body) return handle(body);
    logger.error(`push ${packet.Head?.Cmd} without a body was dropped`);
    return undefined;
  };
}

const reloadGuild = (): Promise<unknown> => services.GuildModule.getGuildInfo();

async function onNotices({ NoticeBarMsgs }: pb.BroadcastNoticeBarMsg): Promise<void> {
  if (!services.FeatureUnlockModule.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_NOTICE_BAR)) return;
  const { MenuViewManager } = services;
  const waiting = MenuViewManager.NoticeList;
  for (const notice of NoticeBarMsgs) {
    if (!notice) continue;
    if (notice.BarScene === pb.NOTICE_BAR_SCENE_TYPE.NOTICE_BAR_SCENE_TYPE_INIT) waiting.push(notice);
    else emit(EventEnum.RECEIVE_NOTICE_BAR, { ...noticeText(notice), sceneType: notice.BarScene });
  }
  if (!waiting.length) return;
  const mainMenu = () => MenuViewManager.getMenuViewCtrlWithPageEnum(MAIN_PAGE)?.MenuView;
  if (!mainMenu()) await waitUntil(() => !!mainMenu(), 0, POLL_MS);
  // Another push may have emptied the list meanwhile.
  for (const notice of waiting.splice(0)) mainMenu()?.noticeBarView?.setData(noticeText(notice));
}
/** The text and priority of a notice. Real news comes before invented news. */
const noticeText = ({ IsReal, Content }: pb.NoticeBarMsg) => ({ priority: IsReal ? 1 : 2, msg: Content });

let playerKnown: Promise<void> | undefined;
/** The player's data. Pushes that arrive while the game is being built wait for it, in their order. */
async function playerData(): Promise<PlayerData> {
  const isKnown = (): boolean => !!findService('PlayerModule')?.Data;
  await (playerKnown ??= isKnown() ? Promise.resolve() : waitUntil(isKnown, 0, POLL_MS));
  return services.PlayerModule.Data;
}

async function onBan(body: pb.BroadcastBanUser | null): Promise<void> {
  const ban = body?.BanUserInfo;
  if (!ban) {
    logger.error('BroadcastBanUser data is null');
    return;
  }
  const player = await playerData();
  player.setBanData(ban.BanType, ban.ExpireTime);
  if (player.isBanStandalone()) emit(EventEnum.BAN_STANDALONE);
}

async function onPaySwitch({ IsPayClose }: pb.BroadcastPaySwitch): Promise<void> {
  const player = await playerData();
  const wasClosed = player.getIsPayClose();
  player.setIsPayClose(IsPayClose);
  if (wasClosed === IsPayClose) return;
  const { ActivityModule, RedDotModule } = services;
  if (IsPayClose) {
    RedDotModule.putOutClosed();
    // Backwards: each removal shortens the list.
    const running = ActivityModule.Data.activityDataList;
    for (let i = running.length - 1; i >= 0; i--) ActivityModule.removeActivityData(running[i].scheduleID, true);
  }
  // Activities that cost nothing continue, as after a login.
  await ActivityModule.getActivityInfoList();
  services.MenuViewManager.getMenuViewCtrlWithPageEnum(MAIN_PAGE)?.updateFuncMenu();
  await RedDotModule.fetch();
}

const askForGuild = (): unknown => services.GuildModule.IsOpen && followGuild();

async function followGuild(): Promise<void> {
  const guild = services.GuildModule;
  const wasMember = guild.Data.IsJoinedGuild;
  await guild.getGuildInfo();
  if (!wasMember && guild.Data.IsJoinedGuild) emit(EventEnum.GUILD_JOIN);
  if (wasMember && !guild.Data.IsJoinedGuild) emit(EventEnum.GUILD_SELF_KICKED);
  if (guild.Data.IsJoinedGuild) await guild.checkApplyListRedDot();
}

function onKickGuild({ User }: pb.BroadcastKickGuild): unknown {
  if (User?.RoleID !== services.PlayerModule.Data.RoleID) return reloadGuild();
  emit(EventEnum.GUILD_SELF_KICKED);
  return undefined;
}

async function onGuildBoss(): Promise<void> {
  if (await services.GuildBossModule.initGuildBossData()) emit(EventEnum.GUILD_BOSS_CHALLENGE_STATUS_CHANGE);
}
