/*
 * Tests the way of a push from the bus to the modules. Each case puts doubles in place of
 * services, emits a packet as `RECEIVE_BROADCAST_MSG` and compares what the handlers then called
 * and emitted. Calls and events share the list `told`, so their order is checked as well, while
 * `errors` collects what goes to `console.error`. Doubles must stand before the push that needs
 * them, because handlers look services up when they run.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { endScene, openScene } from '#engine/scene';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { replaceService, type ServiceName } from '#framework/services';
import { base_pb } from '#protocol/base_pb';
import { pb } from '#protocol/pb';
import { BroadcastService } from './BroadcastService';

const { CMD } = pb;
/** Calls to modules and events on the bus, in order. */
let told: unknown[];
let errors: unknown[][];

const tell =
  <R>(what: string, result?: R) =>
  (...args: unknown[]): R => {
    told.push([what, ...args]);
    return result as R;
  };
/**
 * The cast admits doubles with only the members that a handler touches. A handler that starts to
 * use another member needs it added here, and the compiler won't say so.
 */
const module = (name: ServiceName, double: object): void => void replaceService(name, double as never);

beforeEach(() => {
  openScene();
  vi.spyOn(console, 'error').mockImplementation((...args) => void errors.push(args));
  // The spy above reads `errors` when it is called, so it fills this new array.
  [told, errors] = [[], []];
  EventManager.Instance.setEventEnum(EventEnum);
  for (const name of ['GUILD_JOIN', 'GUILD_SELF_KICKED', 'RECEIVE_NOTICE_BAR', 'BAN_STANDALONE', 'QIXI_RANK_CHANGED'] as const)
    EventManager.Instance.on(EventEnum[name], (arg?: unknown) => told.push(arg === undefined ? [name] : [name, arg]));
  new BroadcastService().init();
});
afterEach(() => {
  endScene();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/** Sends a push, and returns the calls and events that follow. */
async function push(Cmd: number, body: object | null = {}): Promise<unknown[]> {
  EventManager.Instance.emit(EventEnum.RECEIVE_BROADCAST_MSG, new base_pb.Packet({ Head: { Cmd, Seq: 0 } }), body, null);
  // Pending promise callbacks run before `setImmediate` fires, so handlers that await only settled
  // promises have finished by then. One that polls with a timer is still waiting.
  await new Promise(done => setImmediate(done));
  // Emptying the list lets each expectation see its own push only.
  return told.splice(0);
}

it('hears only what lies between the bounds and has an owner', async () => {
  for (const command of [0, CMD.BROADCAST_CMD_START, 50_999, CMD.BROADCAST_CMD_END, CMD.GAME_CMD_HEARTBEAT_RSP])
    expect(await push(command)).toEqual([]);
  expect(await push(CMD.BROADCAST_CMD_WISH_LOTTERY_RANK_CHANGE, { a: 1 })).toEqual([['QIXI_RANK_CHANGED', { a: 1 }]]);
  // Commands without an owner are passed over without a line in the log.
  expect(errors).toEqual([]);
});

it('keeps notices for the main menu until it is there, and gives the others at once', async () => {
  const menus = { NoticeList: [], getMenuViewCtrlWithPageEnum: (): unknown => null };
  module('MenuViewManager', menus);
  const NoticeBarMsgs = [
    { BarScene: 0, IsReal: false, Content: 'a' },
    { BarScene: 2, IsReal: true, Content: 'b' },
    { BarScene: 0, IsReal: true, Content: 'c' },
  ];
  module('FeatureUnlockModule', { isFeatureUnlock: () => false });
  // While the feature is locked, the handler returns before it stores anything. That is why the
  // list holds two notices after the second push, not four.
  expect(await push(CMD.BROADCAST_CMD_NOTICE_BAR_MSG, { NoticeBarMsgs })).toEqual([]);
  module('FeatureUnlockModule', { isFeatureUnlock: () => true });
  expect(await push(CMD.BROADCAST_CMD_NOTICE_BAR_MSG, { NoticeBarMsgs })).toEqual([
    ['RECEIVE_NOTICE_BAR', { priority: 1, msg: 'b', sceneType: 2 }],
  ]);
  expect(menus.NoticeList).toHaveLength(2);
  // The handler is still polling and calls this method anew each time, so replacing it on the same
  // object ends the wait.
  menus.getMenuViewCtrlWithPageEnum = () => ({ MenuView: { noticeBarView: { setData: tell('bar') } } });
  await vi.waitFor(() => expect(menus.NoticeList).toEqual([]));
  expect(told).toEqual([
    ['bar', { priority: 2, msg: 'a' }],
    ['bar', { priority: 1, msg: 'c' }],
  ]);
});

it('takes all activities off when paying closes, and asks for them when it opens', async () => {
  let isClosed = false;
  const running = [{ scheduleID: 1 }, { scheduleID: 2 }];
  module('PlayerModule', { Data: { getIsPayClose: () => isClosed, setIsPayClose: (on: boolean) => (isClosed = on) } });
  module('ActivityModule', {
    Data: { activityDataList: running },
    // Really shortens the list, as the handler's loop expects: index 1 removes 2, then index 0
    // removes 1. A forward loop would skip an entry.
    removeActivityData: (id: number) => {
      tell('off')(id);
      running.splice(
        running.findIndex(a => a.scheduleID === id),
        1,
      );
    },
    getActivityInfoList: tell('load', Promise.resolve()),
  });
  module('MenuViewManager', { getMenuViewCtrlWithPageEnum: () => ({ updateFuncMenu: tell('menu') }) });
  module('RedDotModule', { putOutClosed: tell('dots out'), fetch: tell('dots', Promise.resolve()) });
  const reloads = [['load'], ['menu'], ['dots']];
  // The switch already has this value, so nothing is reloaded.
  expect(await push(CMD.BROADCAST_CMD_PAY_SWITCH, { IsPayClose: false })).toEqual([]);
  expect(await push(CMD.BROADCAST_CMD_PAY_SWITCH, { IsPayClose: true })).toEqual([['dots out'], ['off', 2], ['off', 1], ...reloads]);
  expect(await push(CMD.BROADCAST_CMD_PAY_SWITCH, { IsPayClose: false })).toEqual(reloads);
});

it('follows the player into and out of guilds', async () => {
  const Data = { IsJoinedGuild: false };
  module('PlayerModule', { Data: { RoleID: 'me' } });
  module('GuildModule', {
    Data,
    // Membership changes during the request, so the handler sees false before it and true after
    // it, which makes `GUILD_JOIN` due. On the second push both are true, and only the red dot is
    // checked.
    getGuildInfo: async () => {
      tell('guild')();
      Data.IsJoinedGuild = true;
    },
    checkApplyListRedDot: tell('dot'),
  });
  expect(await push(CMD.BROADCAST_CMD_JOIN_GUILD)).toEqual([['guild'], ['GUILD_JOIN'], ['dot']]);
  expect(await push(CMD.BROADCAST_CMD_JOIN_GUILD)).toEqual([['guild'], ['dot']]);
  // Another member's removal reloads the guild; the player's own emits the event without a
  // request.
  expect(await push(CMD.BROADCAST_CMD_KICK_GUILD, { User: { RoleID: 'other' } })).toEqual([['guild']]);
  expect(await push(CMD.BROADCAST_CMD_KICK_GUILD, { User: { RoleID: 'me' } })).toEqual([['GUILD_SELF_KICKED']]);
});

it('bans, and drops with a line in the log what has no body or whose owner fails', async () => {
  module('PlayerModule', { Data: { setBanData: tell('ban'), isBanStandalone: () => true } });
  const BanUserInfo = { BanType: 2, ExpireTime: 99 };
  expect(await push(CMD.BROADCAST_CMD_BAN_USER, { BanUserInfo })).toEqual([['ban', 2, 99], ['BAN_STANDALONE']]);
  module('PayModule', {
    onReceiveDelivery: () => {
      throw new Error('no order');
    },
  });
  // Fails by a rejected promise, whereas the order above throws at once. Both must end in the log.
  module('GuildBossModule', { initGuildBossData: () => Promise.reject(new Error('no boss')) });
  // The first two fail for want of a body. The last has none either, but its handler ignores the
  // body, so its error comes from the rejection.
  for (const [command, body] of [
    [CMD.BROADCAST_CMD_BAN_USER, null],
    [CMD.BROADCAST_CMD_KICK_GUILD, null],
    [CMD.BROADCAST_CMD_ORDER_DELIVERY, {}],
    [CMD.BROADCAST_CMD_GUILD_BOSS_STATUS_CHANGE, null],
  ] as const)
    expect(await push(command, body)).toEqual([]);
  expect(errors).toHaveLength(4);
});
