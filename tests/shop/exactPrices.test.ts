/*
 * Runs a table of purchases against the exact limit of the player's money. Every entry names a
 * currency, a price taken from the game's tables or formulas, and the taps that lead to the
 * purchase. The test sets the stock to one less than the price, buys, then repeats this with the
 * exact price, and records what was paid each time. An entry must therefore start from the main
 * screen, cope with a missing button and leave closing its windows to the loop.
 */
import { afterEach, expect, it } from 'vitest';
import { refineLevel } from '#content/equipment/refining';
import { coinForRecruit, meatForLevelUp, oreForTraining, stonesForAwakening, woodForBuilding } from '#content/formulas';
import { blessings, fragmentOf, fragmentsAfter } from '#content/growth/blessings';
import { goods } from '#content/items/items';
import { lotteries } from '#content/lotteries/prizes';
import { buildings, heroes } from '#content/world';
import type { TrainingItemView } from '#heroes/training/TrainingItemView';
import { row, rows } from '#peer/tables';
import { Explored } from '#peer/world/Explored';
import { pb } from '#protocol/pb';
import { patience } from '#scripts/patience';
import { openHero } from '../heroes/play';
import { openGame, setStock, showsRewards } from '../lotteries/play';
import { endGame, type Game } from '../play/Game';
import { leaveAll } from '../play/reopened';
import { tapUnit, visit } from '../world/tour';
import { enterWithActivities } from './play';

afterEach(endGame);

const { PROP_ID } = pb;
const [quick] = rows('PackQuickExchange');
/**
 * A new board is priced below by its refresh interval in steps of 300: an interval of 3600 would
 * cost 12 times FiveMinDiamond.
 */
const board = row('HeroPubConst');
/**
 * Packs can cost other things, so this takes the first one whose first cost is gems.
 */
const gemPack = rows('EnergyForestPack').find(({ Cost }) => Cost[0]?.PropID === PROP_ID.PROP_ID_GEM)!;
const ticket = rows('DailyStore').find(({ Loot }) => Loot[0].PropID === goods.pubTicket.id)!;

/**
 * Price and money must belong to the same cost, since the test sets and counts only this one item.
 */
interface Purchase {
  money: number;
  price: number;
  /** Buys, as far as the buttons allow: some are missing for a player who is short of money. */
  buy(game: Game): Promise<unknown>;
}
async function tapAll(game: Game, ...targets: string[]): Promise<void> {
  // Passes over a target that is absent or can't be reached. It is meant for buttons that a poor
  // player doesn't get; elsewhere a plain tap makes a missing button an error.
  for (const target of targets) if (game.all(target).some(game.client.player.reaches)) await game.tap(target);
}
async function openBlessings(game: Game): Promise<void> {
  await game.open('GoddessMainView');
  await game.tap('GoddessItemView', 0);
  await game.run(1);
}
/**
 * Returns the buy function for a lottery whose purchase is a single tap once its window is open.
 */
const draw = (form: 'EnergyForestLotteryView' | 'ActivityMagicLotteryView' | 'CrazyLotteryView', button: string) => async (game: Game) => {
  await openGame(game, form);
  await game.tap(button);
};

/** Purchases, each of which has its own check of the player's money. */
const purchases: Record<string, Purchase> = {
  store: {
    money: PROP_ID.PROP_ID_GEM,
    price: ticket.Cost[0].Value,
    async buy(game) {
      await game.open('BlackMarketView', { showType: pb.BLACK_MARKET_FIRST_TYPE.BLACK_MARKET_FIRST_TYPE_DAILY });
      await game.run(1);
      await game.tap('招募券', 0);
      // The buy button goes through tapAll because the run with one gem too few may not offer it.
      await tapAll(game, 'btnBuy');
    },
  },
  'quick exchange': {
    money: quick.Costs[0].PropID,
    price: quick.Costs[0].Value,
    async buy(game) {
      const { PackQuickModule } = await import('#items/quickPack/PackQuickModule');
      await game.finish(PackQuickModule.Instance.showPackQuickView(quick.ActivityID));
      await game.tap('购买');
    },
  },
  recruit: {
    money: PROP_ID.PROP_ID_COIN,
    price: coinForRecruit,
    async buy(game) {
      await game.open('PubMainView', null, null, 0);
      await game.run(2);
      await game.tap('recruitBtn');
    },
  },
  training: {
    money: PROP_ID.PROP_ID_MINE,
    price: oreForTraining(115),
    async buy(game) {
      const { listView } = await game.open('TrainingGroundView');
      // The list is asked for the item at index 60 - 39 = 21, and the first attribute in it is the
      // one trained.
      await game.tap(listView.getItem<TrainingItemView>(60 - 39)!.attrNodes[0].btn.node);
      await game.tap('learn');
    },
  },
  level: {
    money: PROP_ID.PROP_ID_MEAT,
    price: meatForLevelUp(40),
    async buy(game) {
      await openHero(game, heroes.knight);
      await game.tap('upgradeBtn');
    },
  },
  awakening: {
    money: PROP_ID.PROP_ID_AWAKE_STONE,
    price: stonesForAwakening(5),
    async buy(game) {
      await openHero(game, heroes.dragonKing, '觉醒');
      await game.tap('前往觉醒');
      await game.tap('awakeingBtn');
    },
  },
  refining: {
    money: goods.refineStone.id,
    price: refineLevel(9).Cost[1].Value,
    // Only the second cost of this level is set to the limit and counted. Whatever else refining
    // takes has to be in stock already.
    async buy(game) {
      await game.open('GoddessMainView', 1);
      await game.tap('精炼');
      await game.tap('grid1');
      await game.tap('refineBtn');
      // A confirmation comes up only if the refining gets that far, so it is tapped only when it
      // can be reached.
      await tapAll(game, '确认');
    },
  },
  eggs: {
    money: PROP_ID.PROP_ID_DAEMON_SUMMON_TICKET_BLUE,
    price: 1,
    async buy(game) {
      await game.open('DaemonDrawView');
      await game.run(2);
      await game.tap('召唤1次');
    },
  },
  prayer: {
    money: PROP_ID.PROP_ID_BLESSING_STONE,
    price: row('GoddessBlessingSummonCost', { Count: 10 }).Costs[0].Value,
    async buy(game) {
      await openBlessings(game);
      await game.tap('祈求10次');
    },
  },
  blessing: {
    money: fragmentOf(blessings.hearth),
    price: fragmentsAfter(2),
    async buy(game) {
      await openBlessings(game);
      const { GoddessBlessMainItemView } = await import('#heroes/growth/goddess/GoddessBlessMainView');
      const items = game.shown(GoddessBlessMainItemView);
      // Finds the blessing by the fragment it shows rather than by its place in the list, so the
      // order of the items doesn't matter.
      await game.tap(items.find(({ propView }) => propView.getPropData()?.getPropID() === fragmentOf(blessings.hearth))!.propView.clickBtn);
      await game.tap('levelUpBtn');
    },
  },
  pack: {
    money: PROP_ID.PROP_ID_GEM,
    price: gemPack.Cost[0].Value,
    async buy(game) {
      await game.open('ActivityEnergyForestBussinessMainView', 2);
      await game.run(1);
      await game.tap(String(gemPack.Cost[0].Value), 0);
    },
  },
  'another board': {
    money: PROP_ID.PROP_ID_GEM,
    price: (board.TimeFreshInterval / 300) * board.FiveMinDiamond,
    async buy(game) {
      await game.open('PubMainView', null, null, 0);
      await game.run(2);
      await game.tap('reFreshBtn');
      await game.tap('ticketNode');
    },
  },
  forest: { money: lotteries.forest.ticket, price: 1, buy: draw('EnergyForestLotteryView', '抽1次') },
  capsules: { money: lotteries.capsules.ticket, price: 1, buy: draw('ActivityMagicLotteryView', 'lotteryNode') },
  tower: { money: lotteries.tower.ticket, price: 1, buy: draw('CrazyLotteryView', 'payBtn') },
  building: {
    money: PROP_ID.PROP_ID_WOOD,
    price: woodForBuilding,
    // Walks to the unit of the logging camp and taps it, which needs the camp to be unbuilt. The
    // setup of the test sees to that.
    buy: async game => tapUnit(game, await visit(game, pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING, buildings.loggingCamp.id)),
  },
  revival: {
    money: PROP_ID.PROP_ID_GEM,
    price: row('TeamConst').RespawnGemCount,
    // Opens the window of defeat directly, so no fight has to be lost first.
    async buy(game) {
      await game.open('TeamDefeatView');
      await game.run(2);
      await game.tap('revive');
    },
  },
};

it('a player with exactly the price pays it, and one who lacks a single piece pays nothing', { timeout: patience(2) }, async () => {
  const game = await enterWithActivities({
    before(player) {
      // Uses up the day's claim for the forest, so that a draw there has to be paid with a ticket.
      player.counter('forest draw', 'day').claim();
      const { open, buildingLevels } = player.part(Explored);
      // Replaces the contents in place, because the peer holds this very array: everything is
      // taken out, and all but the logging camp goes back in.
      open.splice(0, Infinity, ...open.filter(({ UnitID }) => UnitID !== buildings.loggingCamp.id));
      buildingLevels.delete(buildings.loggingCamp.id);
    },
  });
  await openGame(game, 'EnergyForestLotteryView');
  // The forest lottery wants a grand prize chosen before it can be drawn, so this is done once
  // ahead of all purchases.
  for (const target of ['选择大奖', 'bonusPropItemView', 'confirmNode']) await game.tap(target, 0);
  await leaveAll(game);
  const paid: Record<string, number[]> = {};
  for (const [name, { money, price, buy }] of Object.entries(purchases)) {
    paid[name] = [];
    // The short stock has to come first: a refused purchase leaves the goods available, whereas a
    // successful one, such as the building, couldn't be repeated.
    for (const held of [price - 1, price]) {
      await setStock(game, money, held);
      await buy(game);
      await game.run(1);
      // Counts what is missing from the stock. For a price of 1, a refusal gives 0 - 0 = 0 and a
      // purchase 1 - 0 = 1.
      paid[name].push(held - game.player.count(money));
      // Several displays of rewards can follow each other. The limit of five keeps a stuck one
      // from hanging the test.
      for (let taps = 0; taps < 5 && showsRewards(game); taps++) await game.tapBeside();
      await leaveAll(game);
    }
    // Refills the currency, since a later purchase may need it beside its own.
    await setStock(game, money, 20_000);
  }
  // All purchases are compared at once, so a failure lists every wrong one together.
  expect(paid).toEqual(Object.fromEntries(Object.entries(purchases).map(([name, { price }]) => [name, [0, price]])));
});
