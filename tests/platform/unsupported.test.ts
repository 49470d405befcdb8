/*
 * Presses six buttons that depend on the host and collects the toasts that follow. In the first
 * round the host offers nothing, and each press must give exactly one message. In the second round
 * an installed SDK refuses as if the player had cancelled, and no toast may appear. `buttons` maps
 * each button's text to the steps that bring it on screen, and `pressAll` opens, presses and
 * closes them in turn within one game.
 */
import { afterEach, expect, it, vi } from 'vitest';
import type { SdkCallbacks } from '#platform/hosts/sdkOperations';
import { endGame, type Game } from '../play/Game';
import { enterWithActivities } from '../shop/play';
import { installSdk, openFromMore } from '../social/play';

afterEach(async () => {
  vi.unstubAllGlobals();
  await endGame();
});

const openBoard = async (game: Game) => {
  await game.tap('任务');
  await game.read('登录游戏1天');
  // Positive `dy` moves the list up, by 4 × 450 = 1800 units in all, to reach the tasks further
  // down.
  for (let i = 0; i < 4; i++) await game.drag('listView', 0, 450);
  await game.run(2);
};
const openPhoneForm = async (game: Game) => {
  const form = await game.open('BindTelephoneView');
  form.phoneBox.string = '13800138000';
};
const buttons: Readonly<Record<string, (game: Game) => Promise<unknown>>> = {
  去邀请: game => game.open('InviteRewardsBoardView'),
  去分享: openBoard,
  去关注: game => openFromMore(game, '关注'),
  加入粉丝群: game => openFromMore(game, '粉丝团'),
  消息提醒: game => game.open('SettingPanelView'),
  发送: openPhoneForm,
};

it('a button for which the host has nothing says so once; what the player cancels and what the game does by itself stay silent', async () => {
  const toasts: unknown[] = [];
  const game = await enterWithActivities({
    prepare({ services }) {
      // Taken before the spy replaces it, so that the toast can still be shown for real.
      const { showToast } = services.GameViewCtrl;
      vi.spyOn(services.GameViewCtrl, 'showToast').mockImplementation((...args) => {
        toasts.push(args[0]);
        return showToast.apply(services.GameViewCtrl, args);
      });
    },
  });
  // The spy was set before the client ran, so this covers the whole way from the launch through
  // the login.
  expect(toasts).toEqual([]);
  const pressAll = async (names: readonly string[]) => {
    const told: Record<string, unknown[]> = {};
    for (const name of names) {
      await buttons[name](game);
      // Emptied in place, because the spy holds this same array. Toasts from opening the screen
      // don't count, only those after the press.
      toasts.length = 0;
      await game.tap(name);
      await game.run(1);
      // A copy, since the next round empties the array.
      told[name] = [...toasts];
      await (game.isOpen('SettingPanelView') ? game.tap('closeBtn') : game.close());
      await game.run(1);
    }
    return told;
  };
  const names = Object.keys(buttons);
  expect(await pressAll(names)).toEqual(Object.fromEntries(names.map(name => [name, ['暂不支持此功能！']])));

  // The callbacks are the last argument, whatever comes before them.
  const refuse = (...args: SdkCallbacks[]) => args.at(-1)?.fail?.(-1, 'cancel');
  installSdk({ shareAppMessage: refuse, joinGroup: refuse, sendCode: refuse });
  const offered = names.filter(name => name !== '去关注');
  expect(await pressAll(offered)).toEqual(Object.fromEntries(offered.map(name => [name, []])));
});
