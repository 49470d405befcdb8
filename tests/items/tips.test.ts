/*
 * Checks the widgets that show items and the windows that open from them: tips, strips, potions,
 * ways to get an item, and the quick purchase of tickets. Most tests put a strip on the popup
 * layer, fill it, let game time run and then read texts, icons and positions. Others tap through
 * windows and compare the client's counts with the peer's tables. Several refill a widget before
 * its last fill is done, since the newest fill has to win.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { goods } from '#content/items/items';
import { cardIDOf } from '#content/items/monsterCards';
import { monsters } from '#content/world';
import type { Node } from '#engine/node';
import { PropConsume } from '#items/records/PropConst';
import type { RewardStrip } from '#items/widget/RewardStrip';
import type { StripLook } from '#kit/items';
import { row } from '#peer/tables';
import { pb } from '#protocol/pb';
import { endGame, Game } from '#tests/play/Game';
import { contentsOf, gift, openBag, owned, tapItem, widgets } from './play';

afterEach(endGame);

const { Coin, GreedDiamond: Gem, Wood, RedOre } = PropConsume;
const one = (PropID: number, Value = 1) => ({ PropID, Value });

/**
 * Puts an empty strip on the popup layer of a game that has been entered, so that it can be seen
 * and tapped like any other.
 */
async function stripOn(game: Game, look?: StripLook): Promise<RewardStrip> {
  const strip = (await import('#kit/items')).rewardStrip(look);
  game.client.services.GameUIManager.PopupLayer.add(strip.node);
  return strip;
}
/**
 * Returns the lower left and upper right corners of a node on the screen, so that nodes with
 * different parents can be compared.
 */
function boxOf(game: Game, node: Node) {
  const low = game.client.nodeToScreen(node, node.left, node.bottom);
  return { low, high: game.client.nodeToScreen(node, node.left + node.width, node.bottom + node.height) };
}

it('puts the tips of items in each corner on the screen, and beside what was tapped', async () => {
  const game = await Game.enter();
  const { width, height } = game.client.screen;
  const strip = await stripOn(game);
  strip.show([one(Coin)]);
  await game.run(0.1);
  for (const [x, y] of [
    [-1, 1],
    [1, 1],
    [-1, -1],
    [1, -1],
  ]) {
    // The centre of the strip lies 45 pixels from both edges of its corner. A tip that was simply
    // centred on it would reach beyond the screen.
    strip.node.setPosition(x * (width / 2 - 45), y * (height / 2 - 45));
    const check = async (): Promise<void> => {
      const bubble = boxOf(game, game.all('bubbleNode')[0]);
      const item = boxOf(game, strip.node);
      // The smallest of the four margins must not be negative, so the whole bubble is on the
      // screen.
      expect(Math.min(bubble.low.x, bubble.low.y, width - bubble.high.x, height - bubble.high.y)).toBeGreaterThanOrEqual(0);
      // In the upper corners the bubble hangs below the item, in the lower ones it stands above. A
      // negative gap would mean that they overlap.
      const gap = y > 0 ? item.low.y - bubble.high.y : bubble.low.y - item.high.y;
      expect(gap > 0 && gap < 30 && game.all('arrowNode').length === 1).toBe(true);
      await game.tapBeside();
    };
    await game.tap(strip.items[0].clickBtn);
    expect(game.texts('PropNormalTipView')[0]).toBe('金币');
    await check();
    // The null in the list must be left out without a hole: four entries give three widgets.
    await game.open('PropShowTipView', [one(Coin), null, one(Gem, 5), one(Wood, 7)], strip.node);
    expect(contentsOf(await widgets(game, 'PropShowTipView'))).toEqual([
      [Coin, 1],
      [Gem, 5],
      [Wood, 7],
    ]);
    await check();
  }
});

it('opens the tip of each kind; outside the bag nothing can be used', async () => {
  const game = await Game.enter();
  const strip = await stripOn(game);
  const [monster] = Object.values(monsters);
  const tips = [
    [cardIDOf(monster), 'PropNormalTipView', `${monster.name}卡`],
    [goods.heroChest.id, 'ChestTipView', '宝箱内容'],
    [goods.expPotion.id, 'PropBuffTipView', '持续时间：1小时'],
  ] as const;
  strip.show(tips.map(([id]) => one(id)));
  await game.run(0.1);
  for (const [id, form, text] of tips) {
    await tapItem(game, id);
    // The strip lies outside the bag, so no tip may offer the button for use, not even for the
    // potion.
    expect([game.isOpen(form), game.sees(text), game.all('使用')]).toEqual([true, true, []]);
    await game.tapBeside();
  }
});

it('shows nothing of a widget’s former item when it is refilled during a slow load', async () => {
  const game = await Game.enter();
  const { ResManager } = game.client.services;
  const strip = await stripOn(game);
  strip.show([one(Coin, 7), one(Gem)]);
  await game.run(0.1);
  const [view] = strip.items;
  strip.show([one(Coin, 8)]);
  // The same item with another amount keeps its icon without a reload, so the frame is checked
  // before any time has passed.
  expect(view.propIconSprite.frame?.name).toBe(String(Coin));
  // Bound before the spy is set, because the replacement calls it. Looked up later, it would be
  // the replacement itself, which would call itself without end.
  const load = ResManager.loadAssetByPath.bind(ResManager);
  const slow = vi.spyOn(ResManager, 'loadAssetByPath').mockImplementation(async path => {
    await new Promise(resolve => setTimeout(resolve, 1000));
    return load(path);
  });
  strip.show([one(goods.dungeonScroll.id, 9)], {
    showCompleteGreenMask: true,
    isGrey: true,
    each: item => void item.activeLockEffect(true),
  });
  await game.run(0.1);
  // Only 0.1 of the load's 1 second has passed. The widget must be blank by now, as the coin would
  // be a wrong icon for the scroll.
  expect(view.propIconSprite.frame).toBeNull();

  slow.mockRestore();
  // The scroll's icon is still loading when Wood takes its place. The two seconds that follow let
  // that load finish, and its late result must not replace the icon of Wood.
  strip.show([one(Wood, 0)]);
  await game.run(2);
  expect([strip.items, view.propIconSprite.frame?.name, view.propIconSprite.grey]).toEqual([[view], String(Wood), false]);
  // An amount of 0 shows no text, the former 9 is gone, and so are the mask and the lock.
  expect([game.texts(view), view.topParent.children.filter(mark => mark.active)]).toEqual([[], []]);
});

it('lets the newest fill of a strip win, keeps its costs right, and gives its widgets back', async () => {
  const game = await Game.enter();
  const factory = (await import('#items/widget/PropItemViewFactory')).PropItemViewFactory.Instance;
  const spare = factory.spareCount;
  const strip = await stripOn(game);
  strip.show([one(Coin), one(Gem), one(Wood)], { delay: 0.2, appear: true });
  strip.show([one(Wood), one(Coin), one(Gem)]);
  // Three fills without a pause, the first of them delayed. A second later only the two costs may
  // be there, each as owned/needed.
  strip.showCosts([one(RedOre, 20_001), one(Gem, 5)]);
  await game.run(1);
  expect(game.texts(strip)).toEqual(['20000/20001', '20000/5']);
  game.client.services.RewardManager.onProcessRewards(gift(game, RedOre), { banDisplayView: true });
  // No game time runs between the gain and this check, so the strip has to follow the count by
  // itself: 20,000 + 1 of the 20,001 needed.
  expect(game.texts(strip)[0]).toBe('20001/20001');
  // Destroying the node is enough to return the widgets; the strip needs no call before it.
  strip.node.destroy();
  expect(factory.spareCount).toBe(spare);
});

it('begins with the first item again when it was filled anew while hidden', async () => {
  const game = await Game.enter();
  // Four items don't fit into this room, so the strip can scroll. Without a scroll view, the last
  // check would compare undefined with 0 and fail.
  const strip = await stripOn(game, { room: 200 });
  const fill = async (): Promise<void> => {
    strip.show([Coin, Gem, Wood, RedOre].map(id => one(id)));
    await game.run(0.1);
  };
  await fill();
  strip.scrollView?.scrollToEnd();
  strip.node.active = false;
  await fill();
  strip.node.active = true;
  expect(strip.scrollView?.offsetX).toBe(0);
});

it('counts a potion down, asks before another takes its place, and takes the menu’s entry away at the end', async () => {
  const game = await Game.enter();
  const { BuffPropModule } = game.client.services;
  await openBag(game);
  await tapItem(game, goods.expPotion.id);
  await game.tap('使用');
  // The potion lasts an hour, so this text is due ten seconds after its use; the wait allows
  // twelve.
  await game.read('00:59:50', 12);
  expect([game.sees('1/2'), game.sees('x100.00%'), owned(game, goods.expPotion.id)]).toEqual([true, true, 49]);
  // The bonus is what comes on top: at 100 percent, 70 points of experience bring 70 more.
  expect(BuffPropModule.getExpBonus(70, pb.MAP_TYPE.MAP_TYPE_WORLD)).toBe(70);
  await game.close();

  await tapItem(game, goods.minorExpPotion.id);
  await game.tap('使用');
  await game.tap('取消');
  // Cancelling must not use up the potion, so the peer still counts all 50.
  expect(game.player.count(goods.minorExpPotion.id)).toBe(50);
  await game.tap('使用');
  await game.tap('确定');
  // Matches each second from 00:29:50 to 00:29:59. The new potion starts its own half hour and
  // doesn't add to what was left of the other.
  await game.read('00:29:5', 3);
  await game.close();
  await game.close();

  await game.tap('增益');
  expect(BuffPropModule.Data.getItemDatas().map(buff => buff.getSourceID())).toEqual([goods.minorExpPotion.id]);
  // Moves the peer's clock by the full half hour, so the potion has run out without the test
  // waiting for it.
  game.peer.controls.clockOffset = 30 * 60 * 1000;
  await game.read('0/2', 45);
  await game.close();
  expect(game.all('增益')).toEqual([]);
});

it('shows a player where to get what he lacks, without shops that are closed', async () => {
  const game = await Game.enter();
  const { PropModule, PlayerUtils } = game.client.services;
  // Only the target of the jump is recorded; no shop opens.
  const jump = vi.spyOn((await import('#ui/jump/JumpUtils')).JumpUtils, 'jumpTo').mockResolvedValue();
  expect({
    nothing: PropModule.isEnough(0, 5),
    allCoins: PropModule.isEnough(Coin, 200_000),
    oneMore: PropModule.isEnough(Coin, 200_001),
  }).toEqual({ nothing: true, allCoins: true, oneMore: false });
  // The failed check for 200,001 coins has opened this window. The two successful ones before it
  // open nothing.
  await game.read('金币不足', 1);
  await game.tap('前往');
  expect([jump.mock.calls, game.isOpen('CommonGetWayView')]).toEqual([
    [[pb.JUMP_TYPE.JUMP_TYPE_SHOP, pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_DAILY]],
    false,
  ]);

  // With purchases closed, the same lack must still list the other ways, but no shop.
  vi.spyOn(PlayerUtils, 'isJumpPayClose').mockReturnValue(true);
  PropModule.isEnough(Coin, 200_001);
  await game.read('野外探索', 1);
  expect(game.texts('CommonGetWayView')).not.toContain('商店');
});

it('sells an activity’s tickets up to the limit, once for two presses, then shows the other ways', async () => {
  const game = await Game.enter();
  const module = (await import('#items/quickPack/PackQuickModule')).PackQuickModule.Instance;
  const { ActivityID, AvailableNum, Loots, Costs } = row('PackQuickExchange');
  const before = [owned(game, Loots[0].PropID), owned(game, Costs[0].PropID)];
  // Without a reply about the offer, the player is led to the other ways to get the item.
  game.peer.controls.on(pb.GetPackQuickExchangeInfoReq, { mute: true }, 3);
  expect(await game.finish(module.showPackQuickView(ActivityID))).toBeUndefined();
  await game.read('获取途径');
  await game.close();
  await game.finish(module.showPackQuickView(ActivityID));
  await game.tap('最大');
  await game.tap('plusBtn');
  // A refused purchase closes the window and must leave the limit untouched, since the next round
  // buys the full amount.
  game.peer.controls.on(pb.PackQuickExchangeReq, { code: pb.ERR_CODE.ERR_CODE_NOT_ALLOWED });
  await game.tap('购买');
  await game.run(1);
  expect(game.isOpen('PackQuickView')).toBe(false);
  await game.finish(module.showPackQuickView(ActivityID));
  await game.tap('最大');
  // The delay keeps the first purchase under way while the second press lands. The counts below
  // allow for just one purchase of AvailableNum.
  game.peer.controls.on(pb.PackQuickExchangeReq, { delay: 2000 });
  await game.tap('购买');
  await game.tap('购买');
  await game.read('恭喜获得');
  await game.run(1);
  expect([owned(game, Loots[0].PropID), owned(game, Costs[0].PropID)]).toEqual([
    before[0] + AvailableNum * Loots[0].Value,
    before[1] - AvailableNum * Costs[0].Value,
  ]);
  await game.close();
  // The limit is used up, so there is nothing to sell and the other ways appear.
  expect(await game.finish(module.showPackQuickView(ActivityID))).toBeUndefined();
  await game.read('获取途径', 1);
});

it('sells as many of an activity’s tickets on the next day, also in a window that is open at midnight', async () => {
  const game = await Game.enter();
  const module = (await import('#items/quickPack/PackQuickModule')).PackQuickModule.Instance;
  const { ActivityID, AvailableNum } = row('PackQuickExchange');
  // In the first round no window is open when the day changes, and the second round begins by
  // reading the full limit in a new one. In the second round the window is opened before midnight,
  // after a purchase, and must return to the full limit by itself.
  for (const looksOn of [false, true]) {
    await game.finish(module.showPackQuickView(ActivityID));
    await game.read(`限购：${AvailableNum}/${AvailableNum}`);
    await game.tap('购买');
    await game.read('恭喜获得');
    await game.run(1);
    await game.close();
    if (looksOn) await game.finish(module.showPackQuickView(ActivityID));
    game.peer.nextDay(8);
    await game.run(20);
  }
  await game.read(`限购：${AvailableNum}/${AvailableNum}`);
});

it('refills a bubble and a row of rewards with fewer, the newest fill winning', async () => {
  const game = await Game.enter();
  const { rewardBubble, rewardRow } = await import('#kit/items');
  const { PropDataFactory } = game.client.services;
  const records = [1, 2, 3].flatMap(count => PropDataFactory.createConsumePropDataWithPropCount(pb.PROP_ID.PROP_ID_COIN, count) ?? []);
  const bubble = rewardBubble();
  const line = rewardRow();
  await game.finish(bubble.setData(records));
  const wide = bubble.getViewWidth();
  // Both fills of the row start without waiting for each other. The longer one must not add its
  // items after the shorter one.
  await game.finish(Promise.all([bubble.setData(records.slice(2)), line.createReward(records), line.createReward(records.slice(2))]));
  for (const strip of [bubble.container, line.rewardContainer]) expect(strip.items.map(item => item.getPropData())).toEqual([records[2]]);
  // Going from three items to one removes two items and the two gaps between them.
  expect(wide - bubble.getViewWidth()).toBeCloseTo(2 * (bubble.container.size + bubble.container.gap));
});
