/*
 * Plays the bag through its screen: a test stocks the player on the peer, enters the game, opens
 * the bag, and then taps and types as a player would. Results are read twice where it matters,
 * from the widgets or the client's counts and from the peer's own counts, so a client that only
 * looks right fails. Rules set on the peer's controls refuse, delay or lose replies, and have to
 * be set before the tap that sends the request. The helpers for stocking, typing and scrolling
 * keep no state of their own; what a test changes lives in its game.
 */
import { afterEach, expect, it, vi } from 'vitest';
import texts from '#content/framework/texts';
import { clipOf, goods } from '#content/items/items';
import { buildings, heroes } from '#content/world';
import { EventEnum } from '#framework/lists/EventEnum';
import { PropConsume } from '#items/records/PropConst';
import { BagGrids } from '#peer/rules/Bag';
import { Inventory } from '#peer/rules/Inventory';
import { Explored } from '#peer/world/Explored';
import { pb } from '#protocol/pb';
import { endGame, Game } from '#tests/play/Game';
import { requestsTo } from '../social/play';
import { contentsOf, openBag, owned, tapItem, widgets } from './play';

afterEach(endGame);

const { Coin, GreedDiamond: Gem } = PropConsume;
const { BAG_PAGE_TYPE_PROP } = pb.BAG_PAGE_TYPE;
const { woodenChest, supplyChest, heroChest } = goods;

/**
 * The stock is written in `before`, ahead of opening the bag, so the first page already shows it.
 * Without `grids` the player keeps the usual number, which the tests below see as 100.
 */
async function inBag(stock: Record<number, number>, grids?: number): Promise<Game> {
  const game = await Game.enter({
    before(player) {
      const { counts } = player.part(Inventory);
      // Has to come before the loop: whatever a new player starts with would otherwise add piles
      // and spoil the exact comparisons.
      counts.clear();
      // Takes the summoning portal away: its keys come back by themselves, and would lie in the bag.
      player.part(Explored).buildingLevels.delete(buildings.summonPortal.id);
      // `Object.entries` turns the ids into strings, and a Map tells "5" from 5, hence
      // `Number(id)`.
      for (const [id, count] of Object.entries(stock)) counts.set(Number(id), count);
      if (grids) player.part(BagGrids).counts.set(BAG_PAGE_TYPE_PROP, grids);
    },
  });
  await openBag(game);
  return game;
}
/**
 * Limited to the bag's own view, so that item widgets in a dialog above it aren't counted as
 * piles.
 */
const piles = async (game: Game) => contentsOf(await widgets(game, 'BagMainView'));
/**
 * Returns what the box holds after submitting, which is the game's corrected number and not
 * necessarily the text that was typed. `nth` picks one of several boxes on screen, counted from 0.
 */
async function type(game: Game, text: string, nth = 0): Promise<string> {
  const box = game.shown(game.client.EditBox)[nth];
  await game.tap(box);
  box.type(text);
  box.submit();
  return box.string;
}

it('opens 250 random chests, 99 at a time', async () => {
  const game = await inBag({ [woodenChest.id]: 250 });
  // Each round opens one full batch: 250 - 99 = 151 lies as 99 + 52, then 151 - 99 = 52, and the
  // last round takes the remaining 52.
  for (const counts of [[99, 99, 52], [99, 52], [52]]) {
    // Other items that the chests gave may lie in the bag too, so everything but the chest's own
    // piles is dropped.
    expect((await piles(game)).flatMap(([id, count]) => (id === woodenChest.id ? count : []))).toEqual(counts);
    await tapItem(game, woodenChest.id);
    await game.tap('最大');
    // Pressing plus at the maximum must not go beyond it. If it did, the piles of the next round
    // would be smaller than listed.
    await game.tap('plusButton');
    await game.tap('使用');
    await game.read('恭喜获得');
    await game.tapBeside();
  }
  // The client's coins are compared with the peer's, as the contents are random and no fixed sum
  // can be expected.
  expect([owned(game, woodenChest.id), owned(game, Coin)]).toEqual([0, game.player.count(Coin)]);
  expect(owned(game, Coin)).toBeGreaterThan(3000);
});

it('opens chests that give all, once for two presses, and loses nothing to a refusal or an early close', async () => {
  const game = await inBag({ [supplyChest.id]: 3 });
  // The rule holds for a single request: the first tap is refused and opens nothing, the second
  // one below gets its preview.
  game.peer.controls.on(pb.GetChestPreviewReq, { code: pb.ERR_CODE.ERR_CODE_NOT_ALLOWED });
  await tapItem(game, supplyChest.id);
  expect(game.isOpen('AllChoiceChestTipView')).toBe(false);

  await tapItem(game, supplyChest.id);
  // With three chests the number is kept within 1 to 3: 7 becomes 3, -1 becomes 1, and text that
  // is no number becomes 1 as well.
  expect([await type(game, '7'), await type(game, '-1'), await type(game, 'x'), await type(game, '2')]).toEqual(['3', '1', '1', '2']);
  game.peer.controls.on(pb.OpenSelectAllChestReq, { code: pb.ERR_CODE.ERR_CODE_NOT_ALLOWED });
  await game.tap('使用');
  // A refusal leaves the dialog open and the stock whole, so the player can try again.
  expect([game.isOpen('AllChoiceChestTipView'), owned(game, supplyChest.id)]).toEqual([true, 3]);

  // Brings the typed 2 down to 1, so the successful use below costs one chest.
  await game.tap('minusButton');
  game.peer.controls.on(pb.OpenSelectAllChestReq, { delay: 3000 });
  await game.tap('使用');
  // The second press falls into the 3 s in which the first is unanswered. The tap beside follows
  // in the same gap, and the reward still has to appear after it.
  await game.tap('使用');
  await game.tapBeside();
  await game.read('恭喜获得');
  await game.run(1);
  // One chest is gone in spite of two presses: 3 - 1 = 2 on the peer and in the redrawn bag.
  expect([game.player.count(supplyChest.id), owned(game, Coin), await piles(game)]).toEqual([2, 200, [[supplyChest.id, 2]]]);
});

it('lets the player choose as many things as there are chests, from the level that they need', async () => {
  const game = await inBag({ [heroChest.id]: 5 });
  const { TeamModule } = game.client.services;
  vi.spyOn(TeamModule, 'addRewardHero').mockReturnValue(false);
  await tapItem(game, heroChest.id);
  await game.tap('使用');
  // Using the chest with nothing chosen gives a hint and spends nothing.
  await game.read(texts.common_tip_no_item_selected, 1);

  // The choices share the five chests: after 2 for the second box, 9 in the fourth is cut to 5 - 2
  // = 3.
  expect([await type(game, '2', 1), await type(game, '9', 3)]).toEqual(['2', '3']);
  // All five are assigned by now, so this plus has no effect. The minus then lowers the fourth
  // choice from 3 to 2, which leaves 2 + 2 = 4 chests to use.
  await game.tap('plusButton', 0);
  await game.tap('minusButton', 3);
  // The level is a getter, so it is mocked as one, first just below the limit and later exactly at
  // it. Together they show that the limit itself is enough.
  const level = vi.spyOn(TeamModule.Data.TeamLevel, 'Value', 'get').mockReturnValue(heroChest.level - 1);
  await game.tap('使用');
  await game.read(`队伍达到${heroChest.level}级后可以使用`, 1);
  level.mockReturnValue(heroChest.level);
  await game.tap('使用');
  await game.run(1);
  expect(contentsOf(await widgets(game, 'RewardDisplayView'))).toEqual([heroes.priest, heroes.berserker].map(hero => [clipOf(hero), 2]));
  // 5 - 4 = 1. The refused attempts before haven't taken a chest.
  expect(owned(game, heroChest.id)).toBe(1);
});

it('sells grids across two prices, once for two presses, and leads to gems when they are short', async () => {
  const game = await inBag({ [Gem]: 100 }, 118);
  // Rows have five grids and count from 0, so the end of the 118 open grids lies in row 23.
  // Scrolling to 22 brings it on screen together with the locked ones behind it.
  await scrollTo(game, 22);
  await game.tap('canGetObj');
  await game.read('请先解锁前面的格子', 1);
  await game.tap('tipCanGetObj');
  // The dialog starts at one grid, which is also the least, so going down only gives the hint.
  await game.tap('decBtn');
  await game.read('至少需要解锁1个格子', 1);
  // The maximum costs more than the 100 gems at hand. Confirming it leads to the ways of getting
  // gems, on top of the dialog, which is why two views are closed afterwards.
  await game.tap('最大');
  await game.tap('confirmBtn');
  expect([game.sees('钻石不足'), game.isOpen('CommonGetWayView')]).toEqual([true, true]);
  await game.close();
  await game.close();

  await game.tap('tipCanGetObj');
  // 1 + 3 - 1 = 3 grids, numbers 119 to 121. The price rises after 120, so they cost 10 + 10 + 20
  // = 40.
  for (const button of ['addBtn', 'addBtn', 'addBtn', 'decBtn']) await game.tap(button);
  expect(game.texts('costParent')).toEqual([String(10 + 10 + 20)]);
  game.peer.controls.on(pb.UnlockBagGridReq, { delay: 2000 });
  await game.tap('confirmBtn');
  // Pressed again while the first reply is held back. A second purchase would show as more than
  // 121 grids or fewer than 60 gems.
  await game.tap('confirmBtn');
  await game.read('0/121');
  await game.run(1);
  expect([owned(game, Gem), game.player.count(Gem), game.isOpen('BagUnlockView')]).toEqual([60, 60, false]);
});

it("doesn't offer grids again that were bought though all replies were lost", async () => {
  const game = await inBag({ [Gem]: 100 }, 118);
  await scrollTo(game, 22);
  await game.tap('tipCanGetObj');
  // Three replies in a row are lost though the peer carries out the request, so the client has to
  // learn of the new grid in another way than by the answer.
  game.peer.controls.on(pb.UnlockBagGridReq, { loseReply: true }, 3);
  await game.tap('confirmBtn');
  await game.read('0/119', 30);
  await game.run(1);
  // 100 - 10 = 90: the grid was paid for once, and the dialog that offered it is gone.
  expect([owned(game, Gem), game.isOpen('BagUnlockView')]).toEqual([90, false]);
});

it('scrolls 1,000 piles with a screenful of widgets', async () => {
  // 999 full piles of 99 and a last one of 7 fill exactly 1,000 grids, or 200 rows of five.
  const game = await inBag({ [woodenChest.id]: 999 * 99 + 7 }, 1000);
  const { PropItemView } = await import('#items/widget/PropItemView');
  for (let row = 0; row <= 200; row += 8) await scrollTo(game, row);
  expect(await piles(game)).toContainEqual([woodenChest.id, 7]);
  // At most eleven rows of five widgets exist after scrolling through the whole list, so they must
  // be reused and not made per pile.
  expect(game.all('BagMainView')[0].getComponentsInChildren(PropItemView).length).toBeLessThanOrEqual(55);
});

it('fetches its pages when they are opened, not at the login', async () => {
  let requests: string[] = [];
  // The recording starts in `before`, as requests of the login would be missed later. The array
  // goes on filling while the game runs.
  const game = await Game.enter({ before: (_, peer) => void (requests = requestsTo({ peer })) });
  await game.run(10);
  // Proves that the recording works; without it the count of 0 below would also hold for an empty
  // list.
  expect(requests).toContain('GetRedDotInfoListReq');
  const loads = () => requests.filter(name => name === 'GetBagPagePropInfoReq').length;
  expect(loads()).toBe(0);
  await openBag(game);
  expect(loads()).toBe(1);
});

it('shows the tab that was chosen last, whichever page comes last, and nothing after it has closed', async () => {
  const game = await inBag({ [woodenChest.id]: 1 });
  // Two page requests are answered late. The first lets the player leave the rune tab before its
  // page has come.
  game.peer.controls.on(pb.GetBagPagePropInfoReq, { delay: 2000 }, 2);
  await game.tap('符文');
  expect(game.sees('一键分解')).toBe(true);
  await game.tap('道具');
  // Gives the late rune page time to arrive. It must not replace the item tab, nor bring back the
  // rune tab's dismantle button.
  await game.run(2);
  expect([await piles(game), game.sees('1/100'), game.sees('一键分解')]).toEqual([[[woodenChest.id, 1]], true, false]);
  await game.tap('女神装备');
  await game.close();
  // Here a page may arrive for a bag that is already closed, and must not open it again.
  await game.run(2);
  expect(game.isOpen('BagMainView')).toBe(false);
});

it('marks pieces, empties the grids of dismantled ones in place, and closes the gaps at the next visit', async () => {
  const game = await inBag({});
  const { EventManager } = await import('#framework/bus/EventManager');
  // Four runes: one worn, one locked and two plain. They are registered before the rune tab is
  // opened, so the tab shows these.
  const runes = (await import('#items/bag/pieces.testing')).runeInventory({ isWorn: true }, { isLocked: true }, {}, {});
  (await import('#items/contracts')).registerPieceInventory('runes', runes);
  const dismantle = vi.spyOn(runes, 'showDismantle');
  const columns = async () => (await widgets(game)).map(view => view.node.parent?.siblingIndex);
  await game.tap('符文');
  await game.tap('一键分解');
  expect([game.all('PropItemCompleteMask').length, game.all('PropItemLockEffect').length, dismantle.mock.calls.length]).toEqual([1, 1, 1]);

  runes.records.get(3)?.dispose();
  // Id 77 belongs to none of the runes and must be passed over without harm.
  EventManager.Instance.emit(EventEnum.RUNE_ONE_KEY_DISMANTLE_SUCCESS, [3, 77]);
  // The third grid stays empty and the fourth rune keeps its column, so nothing moves under the
  // player's finger. The total drops to 3 at once.
  expect([await columns(), game.sees('3/100')]).toEqual([[0, 1, 3], true]);
  await game.tap('道具');
  await game.tap('符文');
  expect(await columns()).toEqual([0, 1, 2]);
});

async function scrollTo(game: Game, row: number): Promise<void> {
  const { ListView } = await import('#engine/widgets/listView');
  game.all('listView')[0].need(ListView).scrollTo(row);
  // The list needs a moment of game time to lay out its widgets for the new row before they are
  // read.
  await game.run(0.1);
}
