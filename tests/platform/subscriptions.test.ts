/*
 * Follows the subscription menu on four platforms, from the entry under "更多" to subscribing to all
 * messages at once. The fake SDK and the test share `itemSettings`: `sendMessage` writes the
 * accepted templates there, `getSubscribeStatus` reports them back, and the test counts them at
 * the end. A platform without messages must show neither the entry nor its red dot, and its case
 * ends there.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { serverFor } from '#peer/servers';
import type { SdkAccount, SdkCallbacks, SubscriptionRequest, SubscriptionStatus } from '#platform/hosts/sdkOperations';
import { patience } from '#scripts/patience';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { endGame, Game } from '../play/Game';
import { onMainScreen, pressStart } from '../play/steps';
import { installSdk } from '../social/play';

vi.setConfig({ testTimeout: patience(2) });
afterEach(async () => {
  vi.unstubAllGlobals();
  await endGame();
});

const { WECHAT_GAME, BYTEDANCE_MINI_GAME, HUAWEI_QUICK_GAME, OPPO_MINI_GAME } = GAME_PLATFORM;
const all = ['酒馆招募', '每日签到', '试炼之塔'];

// The third value lists the messages that a platform offers. ByteDance gets `all.slice(1)`, so
// 酒馆招募 must not appear there.
it.each<[string, GAME_PLATFORM, string[]]>([
  ['WeChat', WECHAT_GAME, all],
  ['ByteDance', BYTEDANCE_MINI_GAME, all.slice(1)],
  ['Huawei', HUAWEI_QUICK_GAME, all],
  ['OPPO, which has no messages', OPPO_MINI_GAME, []],
])('the menu leads to the messages of %s, and its dot to a first look', async (_, platform, messages) => {
  const itemSettings: Record<string, string> = {};
  installSdk({
    init: (_app: string, _version: string, { onInit }: { onInit(code: number): void }) => onInit(0),
    login: ({ success }: SdkCallbacks<SdkAccount>) => success!({ openid: 'Ann' }),
    getUserSource: () => '',
    getSubscribeStatus: ({ done }: { done(status: SubscriptionStatus): void }) => done({ mainSwitch: true, itemSettings }),
    sendMessage({ subscribeTmplIds }: SubscriptionRequest, { success }: SdkCallbacks) {
      for (const id of subscribeTmplIds) itemSettings[id] = 'accept';
      success!(1);
    },
  });
  const game = await Game.start({ build: { platform } });
  await game.read('新芽渡');
  await game.chooseServer(serverFor.settled.id);
  // Has to come before the login, because it listens for the event with which the login brings the
  // activities.
  game.skipPopups();
  await pressStart(game);
  await onMainScreen(game);
  await game.run(3);
  // A function, since the count is read twice: 1 before the first look and 0 after it.
  const dot = () => game.client.services.RedDotModule.getRedDotCount(RedDotEnum.RED_DOT_TYPE_SUBSCRIPTION_MENU_ICON);
  await game.tap('更多');
  expect([game.sees('订阅'), dot()]).toEqual(messages.length ? [true, 1] : [false, 0]);
  if (!messages.length) return;

  await game.tap('订阅');
  await game.read('全部订阅');
  // Filters the full list instead of checking only the expected messages, so a message that the
  // platform lacks would fail the test too.
  expect([all.filter(message => game.sees(message)), dot()]).toEqual([messages, 0]);
  await game.tap('全部订阅');
  await game.read('已全部订阅');
  // Template ids are the keys, so an id that is requested twice counts once.
  expect(Object.keys(itemSettings)).toHaveLength(messages.length);
});
