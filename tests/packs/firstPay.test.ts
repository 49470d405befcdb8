/*
 * Follows the first-payment packs from the purchase through the daily claims to the point where
 * their icon goes, and tests when their window opens by itself. The packs come in tiers that open
 * with the total paid, and each is claimed in daily portions. `settle` clears the windows that
 * follow a payment or claim, since these would cover the next button.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { tasks } from '#content/world';
import { skipTo } from '#peer/handlers/tasks';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { endGame, type Game } from '../play/Game';
import { enterWithActivities, owned } from '../shop/play';
import { claim, isLit } from '../signin/play';

const { STARTER_PACK_TYPE: Tier, PROP_ID } = pb;

afterEach(endGame);

async function settle(game: Game): Promise<void> {
  await game.run(2);
  // Closing one window can bring up the next, so the loop looks again after each pause until
  // neither kind is open.
  while (game.isOpen('RewardDisplayView') || game.isOpen('VipLevelUpgradeView')) {
    await game.tapBeside();
    await game.run(2);
  }
}
async function take(game: Game): Promise<void> {
  await claim(game, 'buyBtn');
  await settle(game);
}

it('is bought, claimed day by day, opened further by other payments, and then goes', async () => {
  const game = await enterWithActivities();
  const { services } = game.client;
  const gems = owned(game, PROP_ID.PROP_ID_GEM);
  await game.tap('首充');
  await game.read('第2天');
  // Asks for a reward before anything is paid, past the buttons. The gems must stay the same.
  await game.finish(services.FirstPayActivityModule.getReward(Tier.STARTER_PACK_TYPE_GREAT));
  expect(owned(game, PROP_ID.PROP_ID_GEM)).toBe(gems);

  await game.tap('buyBtn');
  await game.tap('模拟支付');
  await settle(game);
  expect(isLit(game, RedDotEnum.RED_DOT_TYPE_FIRST_PAY)).toBe(true);
  await take(game);
  // The first portion is taken, so the page points to tomorrow and the dot goes out.
  expect([game.sees('明日再来'), isLit(game, RedDotEnum.RED_DOT_TYPE_FIRST_PAY)]).toEqual([true, false]);
  await game.tap('超值');
  await game.read('累计充值 6/30 元');

  const { ShopPayData } = await import('#shop/purchase/ShopPayData');
  // Pays for another product. The total then opens the two higher tiers as well, and each gives
  // its first portion.
  await game.finish(services.PayModule.onImmediatelyPay(ShopPayData.of(1004)));
  await game.tap('模拟支付');
  await settle(game);
  await take(game);
  await game.tap('豪华');
  await take(game);
  await game.close();

  for (const _ of [2, 3]) {
    // Leaves 5 s until midnight, which the run of 10 s crosses. Two days pass this way without a
    // claim.
    game.peer.nextDay(5);
    await game.run(10);
  }
  await game.tap('首充');
  await game.read('可领取');
  // A single press is enough for the portions of both missed days, after which the icon
  // disappears.
  await take(game);
  await game.close();
  await game.run(2);
  expect([game.sees('首充'), owned(game, PROP_ID.PROP_ID_GEM)]).toEqual([false, game.player.count(PROP_ID.PROP_ID_GEM)]);
});

it.each([0, 1])('opens by itself after its unlock only if the setting is 1: %i', async StartPackAutoPopup => {
  const game = await enterWithActivities({
    as: 'new',
    // Starts just before the recruiting task, whose completion below brings the unlock.
    before: player => skipTo(player, tasks.recruit),
    async prepare() {
      const { ConfigModule } = await import('#framework/config/ConfigModule');
      // Keeps the real function before the spy replaces it. Calling it by name inside the mock
      // would recurse without end.
      const read = ConfigModule.getConfigAry.bind(ConfigModule);
      vi.spyOn(ConfigModule, 'getConfigAry').mockImplementation(key =>
        key === 'ClientConstConfig'
          ? read(key)?.map(row => Object.assign(new pb.ClientConstConfigRow(), row, { StartPackAutoPopup }))
          : read(key),
      );
    },
  });
  game.player.did(pb.TASK_TYPE.TASK_TYPE_PUB_RECRUIT_HERO);
  game.client.services.MainTaskModule.Data.addProgress(1);
  await game.until(() => game.isOpen('FeatureUnlockView'));
  await game.run(1);
  // The pack's window has to wait as long as the unlock is on screen, whatever the setting.
  expect(game.isOpen('FirstPayView')).toBe(false);
  while (game.isOpen('FeatureUnlockView')) {
    await game.tapBeside();
    await game.run(2);
  }
  await game.run(2);
  expect(game.isOpen('FirstPayView')).toBe(StartPackAutoPopup === 1);
});
