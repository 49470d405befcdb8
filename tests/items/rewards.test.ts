/*
 * Feeds reward messages to the game client and compares what the player sees and owns with what
 * was given. Each test enters a Game, builds gains with gift or costs with player.pay, hands them
 * to RewardManager or PendingRewards, and lets game time run before it looks. Booking takes effect
 * within the call, so counts are checked at once, while widgets need time to appear. The expected
 * counts rest on the stock of a fresh game: 200,000 Coin and 20,000 Gem.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { clipOf, goods } from '#content/items/items';
import { heroes } from '#content/world';
import { PropConsume } from '#items/records/PropConst';
import type { PropItemView } from '#items/widget/PropItemView';
import { pb } from '#protocol/pb';
import { endGame, Game } from '#tests/play/Game';
import { drawFrom } from '../network/chance';
import { contentsOf, gift, owned, widgets } from './play';

afterEach(endGame);

const { Coin, GreedDiamond: Gem, Wood, Meat, BlueOre, RedOre, PubTicket } = PropConsume;
const shown = async (game: Game) => contentsOf(await widgets(game));

it('shows twelve rewards one by one, and lets the currencies fly to the top bar', async () => {
  const game = await Game.enter();
  const { CommonAnimationHelper } = await import('#ui/widgets/motion/CommonAnimationHelper');
  const { PropItemViewFactory } = await import('#items/widget/PropItemViewFactory');
  const flights = vi.spyOn(CommonAnimationHelper, 'PlayRewardCollectEffect');
  const { woodenChest, supplyChest, heroChest, expPotion, renameCard } = goods;
  const ids = [
    Coin,
    Gem,
    Wood,
    Meat,
    BlueOre,
    RedOre,
    PubTicket,
    ...[woodenChest, supplyChest, heroChest, expPotion, renameCard].map(g => g.id),
  ];
  // The cost goes first in the same call as the gains. It is booked, taking the vouchers from
  // 20,000 to 19,995, but must not get a widget or a flight: the checks below expect the twelve
  // ids alone.
  const cost = new pb.Reward(game.player.pay({ PropID: goods.voucher.id, Value: 5 }));
  const closeCallback = vi.fn();
  const spare = PropItemViewFactory.Instance.spareCount;

  expect(game.client.services.RewardManager.onProcessRewards([cost, ...gift(game, ...ids)], { closeCallback })).toBe(true);
  expect([owned(game, Coin), owned(game, goods.voucher.id)]).toEqual([200_001, 19_995]);
  // A Set keeps the order of first insertion, so the comparison with 0 to 12 also proves that no
  // count was skipped. Two items that popped up within one step of 0.05 seconds, say from 3 to 5,
  // would leave out the 4.
  const counts = new Set<number>();
  for (let i = 0; i < 40; i++) {
    await game.run(0.05);
    counts.add((await widgets(game)).length);
  }
  expect([...counts]).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12]);
  expect(await shown(game)).toEqual(ids.map(id => [id, 1]));
  // The records must be fetched while the window is open. After the close each of them has the ID
  // 0, which shows that it was cleared.
  const records = (await widgets(game)).map(view => view.getPropData()!);
  await game.run(1.5);
  // The first of three lines has rolled out of sight, to its lower edge.
  const section = game.all('mutRewardView')[0];
  // The lower edge of a widget in the section's own coordinates, where the upper border lies at
  // half the height. A widget is still in view while this edge is below that border, with half a
  // pixel of tolerance.
  const lowerEdge = ({ node }: PropItemView) => section.toLocal(node.worldPosition.x, node.worldPosition.y).y - node.height / 2;
  // Twelve items in lines of five make 5 + 5 + 2, so exactly the indexes 0 to 4 have left the
  // view.
  expect((await widgets(game)).map(view => lowerEdge(view) < section.height / 2 - 0.5)).toEqual(ids.map((_, i) => i >= 5));

  await game.close();
  expect(records.map(record => record.getPropID())).toEqual(ids.map(() => 0));
  expect(flights.mock.calls.map(([id]) => id)).toEqual(ids);
  // The spare count is back at its value from before the gain, so every widget that was borrowed
  // has returned to the factory.
  expect([closeCallback.mock.calls.length, PropItemViewFactory.Instance.spareCount]).toEqual([1, spare]);
  await game.run(2);
});

it('opens nothing for costs, skips an unknown item, and shows a bonus in a row of its own', async () => {
  const game = await Game.enter();
  const { RewardManager } = game.client.services;
  // A call with nothing but costs returns false, which tells the caller that no window opens.
  expect(RewardManager.onProcessRewards([new pb.Reward(game.player.pay({ PropID: Coin, Value: 5 }))])).toBe(false);

  game.expectFault(/no table knows the item 987654/);
  const displayBottomConfig = { desc: '另得', propID: Gem, iconNum: 77 };
  // The unknown item stands between two known ones, to show that the rest of the list survives it.
  // The 77 in displayBottomConfig is for display only: Gem rises from 20,000 to 20,001 through
  // multRewards alone.
  RewardManager.onProcessRewards(gift(game, Wood, 987_654, Meat), { multRewards: gift(game, Gem), displayBottomConfig });
  await game.run(2);
  expect((await shown(game)).map(([id]) => id)).toEqual([Wood, Meat, Gem]);
  expect([game.isOpen('RewardDisplayMoreView'), game.sees('另得'), owned(game, Gem)]).toEqual([true, true, 20_001]);
});

it('shows gains that come together one after the other, each with its own heroes and callback, also when closed early', async () => {
  const game = await Game.enter();
  const { RewardManager, TeamModule } = game.client.services;
  // The replacement records the hero IDs without running the real method, so no hero window can
  // come between the reward windows.
  const enlist = vi.spyOn(TeamModule, 'addRewardHero').mockReturnValue(false);
  const [first, second, banned] = Object.values(heroes);
  const closed: string[] = [];
  const tell = (name: string) => ({ closeCallback: () => void closed.push(name) });
  RewardManager.onProcessRewards(gift(game, clipOf(first)), tell('first'));
  await game.run(0.1);
  // The first window is still open here, so this gain and the next have to wait for their turn.
  RewardManager.onProcessRewards(gift(game, clipOf(second)), { ...tell('second'), multRewards: gift(game, Gem) });
  RewardManager.onProcessRewards(gift(game, clipOf(banned)), { ...tell('banned'), banNewHeroView: true });
  const seen = [];
  await game.run(0.2);
  for (let i = 0; i < 4; i++) {
    // The list of closed names is copied because the callbacks go on pushing to it. Without the
    // copy, all four snapshots would end up with the final three names.
    seen.push([(await shown(game)).map(([id]) => id), enlist.mock.calls.flat(), [...closed]]);
    await game.close();
    await game.run(2);
  }
  // Each row holds the items on screen, the heroes enlisted so far and the callbacks told so far.
  // The first hero is enlisted although his window was closed early, and the hero with
  // banNewHeroView never joins the list. A callback comes only once its own window has closed.
  expect(seen).toEqual([
    [[clipOf(first)], [], []],
    [[clipOf(second), Gem], [first.id, second.id], ['first']],
    [[clipOf(banned)], [first.id, second.id], ['first', 'second']],
    [[], [first.id, second.id], ['first', 'second', 'banned']],
  ]);
});

it('closes the top tips after their last line, also when a short batch joins a long one', async () => {
  const game = await Game.enter();
  const { RewardManager } = game.client.services;
  // Both batches share these options, so the one mock must be called twice, once for each batch.
  const options = { useTopTipView: true, closeCallback: vi.fn() };
  RewardManager.onProcessRewards(gift(game, ...Array.from({ length: 14 }, (_, i) => i + 7)), options);
  await game.run(0.2);
  // A single line joins while the fourteen others are still rolling in. The tips must not close
  // when this short batch is done, hence the check two seconds after its text was seen. Unlike the
  // reward window, the tips do show a cost.
  RewardManager.onProcessRewards([new pb.Reward(game.player.pay({ PropID: Coin, Value: 5 }))], options);
  await game.read('-5', 1);
  await game.run(2);
  expect(game.isOpen('RewardTopTipsView')).toBe(true);
  await game.until(() => !game.isOpen('RewardTopTipsView'), 'the tips to go', 4);
  expect(options.closeCallback).toHaveBeenCalledTimes(2);
});

it('books pending rewards once: when told, at the next draw, when the view goes, or at once without one', async () => {
  const game = await Game.enter();
  const pending = new (await import('#items/rewards/PendingRewards')).PendingRewards();
  const gained = () => owned(game, Coin) - 200_000;
  const quiet = { banDisplayView: true, closeCallback: vi.fn() };
  // No view has been given yet, so there is nothing to wait for and the reward is booked at once.
  pending.keep(gift(game, Coin), quiet);
  expect(gained()).toBe(1);

  pending.showIn(await game.open('BuffPropDetailView'));
  pending.keep(gift(game, Coin), quiet);
  expect(gained()).toBe(1);
  // Keeping a second reward books the first, which takes the gain from 1 to 2. The new one stays
  // pending until book is called.
  pending.keep(gift(game, Coin), quiet);
  expect(gained()).toBe(2);
  pending.book();
  // The second call finds nothing pending and must neither add a coin nor call back: three
  // rewards, three callbacks.
  pending.book();
  expect([gained(), quiet.closeCallback.mock.calls.length]).toEqual([3, 3]);

  // Kept without banDisplayView, so that booking it when the view closes also opens the reward
  // window.
  pending.keep(gift(game, Coin));
  await game.close();
  expect([gained(), game.isOpen('RewardDisplayView')]).toEqual([4, true]);
});

it('keeps every count right through 1,000 rewards, costs and drops whose replies are late, lost or out of order', async () => {
  const game = await Game.enter();
  const { RewardManager } = game.client.services;
  const { player, peer } = game;
  const draw = drawFrom(14);
  // The expected state of each item: count is the total from the newest reply, time is when that
  // reply was made, and local is what was picked up but not yet confirmed. The client must show
  // count + local.
  const items = [Coin, Gem, goods.voucher.id, RedOre].map(id => ({ id, count: player.count(id), time: 0, local: 0 }));
  const underWay: { reward: pb.Reward; isSync: boolean }[] = [];
  const arrive = ({ reward, isSync }: (typeof underWay)[number]): void => {
    if (isSync) void RewardManager.updateWorldSyncReward([reward]);
    else RewardManager.onProcessRewards([reward], { banDisplayView: true });
    const [{ PropID, Count, DeltaCount }] = reward.PropInfos;
    const item = items.find(({ id }) => id === PropID)!;
    // Replies carry totals, so one that is older than the last must not overwrite it. A confirmed
    // drop leaves local in either case, because a newer total already includes it. Example: 100
    // owned and a drop of 10 show 110; the reply sets count to 110 and local to 0, and still 110
    // are shown.
    if (reward.UpdateTimeMS > item.time) Object.assign(item, { count: Count, time: reward.UpdateTimeMS });
    if (isSync) item.local -= DeltaCount;
  };
  for (let i = 0; i < 1000; i++) {
    const item = items[draw(0, items.length - 1)];
    const amount = { PropID: item.id, Value: draw(1, 50) };
    const kind = (['reward', 'cost', 'drop'] as const)[draw(0, 2)];
    if (kind === 'drop') {
      // The client counts a drop as soon as it is picked up, before any reply.
      RewardManager.updateUnSyncProp(RewardManager.getPropDataByPropIdAndCount(item.id, amount.Value));
      item.local += amount.Value;
    }
    const reward = new pb.Reward(kind === 'cost' ? player.pay(amount) : player.give(amount));
    // One reply in ten is lost. A lost drop stays in local for good, and a lost cost or reward is
    // made up for by the next total of that item.
    if (draw(0, 9) > 0) underWay.push({ reward, isSync: kind === 'drop' });
    // The limit is drawn anew for each pass, so up to twelve replies stay under way, and a random
    // one arrives next. An empty list never passes the test, so splice always finds a reply.
    while (underWay.length > draw(0, 12)) arrive(underWay.splice(draw(0, underWay.length - 1), 1)[0]);
    expect(items.map(({ id }) => owned(game, id))).toEqual(items.map(({ count, local }) => count + local));
  }
  // Proves that the lost replies mattered: without a difference from the peer, the new start below
  // would have nothing to correct.
  expect(items.some(({ id }) => owned(game, id) !== player.count(id))).toBe(true);

  const again = await Game.enter({ peer });
  expect(items.map(({ id }) => owned(again, id))).toEqual(items.map(({ id }) => player.count(id)));
});

it("shows an item's name only once the item has popped up, in a window and in a result that is filled again", async () => {
  const game = await Game.enter();
  const { heroChest, expPotion } = goods;
  const opacities = ({ name }: { name: string }) => game.all(name).map(({ opacity }) => opacity);
  // Watches for one second in steps of 0.025. A name that is visible while its item is missing,
  // inactive or still popping fails at once; at the end exactly one name must be fully opaque.
  const isNamedInTime = async (good: { name: string }) => {
    for (let i = 0; i < 40; i++) {
      await game.run(0.025);
      const [item] = await widgets(game);
      const hasPopped = item?.content.active && !item.contentAnimation.isPlaying();
      if (!hasPopped && opacities(good).some(opacity => opacity > 0)) return false;
    }
    return opacities(good).join() === '255';
  };
  game.client.services.RewardManager.onProcessRewards(gift(game, heroChest.id));
  expect(await isNamedInTime(heroChest)).toBe(true);
  await game.close();
  await game.run(1);

  const { rewards } = await game.open('TrialTowerDirectRewardView', 1, 2, gift(game, heroChest.id));
  const { gainsOf } = await import('#modes/core/RewardGrid');
  rewards.show(gainsOf(gift(game, expPotion.id)), { appear: true });
  expect(await isNamedInTime(expPotion)).toBe(true);
  // An item that replaces another while the name still fades in shows its own name at once.
  rewards.show(gainsOf(gift(game, expPotion.id)), { appear: true });
  rewards.show(gainsOf(gift(game, heroChest.id)));
  await game.run(0.02);
  expect(opacities(heroChest)).toEqual([255]);
});

it('names the items of a small gain, none of a large one, and none of a former gain', async () => {
  const game = await Game.enter();
  const { RewardManager } = game.client.services;
  const textsFor = async (...ids: number[]) => {
    RewardManager.onProcessRewards(gift(game, ...ids));
    await game.run(2);
    // Texts that begin with a digit are amounts, so only names remain.
    const texts = game.texts('mutRewardParent').filter(text => !/^\d/.test(text));
    await game.close();
    await game.run(1);
    return texts;
  };
  const { heroChest, expPotion, renameCard, woodenChest, supplyChest, voucher, pubTicket } = goods;
  const some = [heroChest, expPotion, renameCard, woodenChest, supplyChest, voucher];
  expect(await textsFor(...some.map(({ id }) => id))).toEqual(some.map(({ name }) => name));
  expect(await textsFor(pubTicket.id)).toEqual([pubTicket.name]);
  // Eleven items get no names. Together with the cases above, this fixes the behaviour for one,
  // six and eleven items, but not the exact limit.
  expect(await textsFor(...some.map(({ id }) => id), Coin, Gem, Wood, Meat, BlueOre)).toEqual([]);
});

it('names all that a fight has won, however much it is', async () => {
  const game = await Game.enter();
  const { gainsOf } = await import('#modes/core/RewardGrid');
  const { heroChest, expPotion, renameCard, woodenChest, supplyChest, voucher, pubTicket, refineStone, enchantDust } = goods;
  const won = [heroChest, expPotion, renameCard, woodenChest, supplyChest, voucher, pubTicket, refineStone, enchantDust];
  const { rewards } = await game.open('TrialTowerDirectRewardView', 1, 2, []);
  // The window opens empty and is filled afterwards with nine items. The check ignores the order
  // and any other text on the screen.
  rewards.show(gainsOf(gift(game, ...won.map(({ id }) => id))));
  await game.run(0.5);
  expect(game.texts()).toEqual(expect.arrayContaining(won.map(({ name }) => name)));
});
