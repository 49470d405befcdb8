/*
 * Follows the goddess's blessings from prayer to activation, wearing and raising, with the effects
 * on the heroes' attributes and power. Tests that need the screens start from `openBlessings` and
 * pick a blessing by its fragment, while the random run calls the goddess module directly.
 * Throughout, the client's stock, levels and power are held against the peer's, also after a reply
 * was lost or a fetch at login went unanswered. The last test does the same for the goddess's own
 * level.
 */
import { afterEach, expect, it } from 'vitest';
import { chance, pick } from '#art/brush/chance';
import { type Blessing, blessings, everyBlessing, fragmentOf, TOP_BLESSING_LEVEL } from '#content/growth/blessings';
import { heroes } from '#content/world';
import { Blessings } from '#peer/rules/Blessings';
import { teamPower } from '#peer/rules/heroInfos';
import { pb } from '#protocol/pb';
import { dotOf, goddessModule } from '#tests/equipment/play';
import { recordOf, setStock, stockOf, teamOf } from '#tests/heroes/play';
import { type EnterOptions, endGame, Game } from '#tests/play/Game';
import { reopened } from '#tests/play/reopened';
import { closeRewards } from '#tests/shop/play';
import { RedDotEnum } from '#ui/lists/RedDotEnum';

afterEach(endGame);

const { ATTR_TYPE: A, PROP_ID } = pb;
const STONE = PROP_ID.PROP_ID_BLESSING_STONE;
const { triumph, hearth, dew, moon } = blessings;

/**
 * Waiting for the count also fixes the starting point: three of ten blessings are owned, which the
 * later count of four builds on.
 */
async function openBlessings(options?: EnterOptions): Promise<Game> {
  const game = await Game.enter(options);
  await game.open('GoddessMainView');
  await game.tap('GoddessItemView', 0);
  await game.read('已拥有 3/10');
  return game;
}
/**
 * Sorts the shown items as one reads them, from the top row down and from left to right, since a
 * greater y is higher up. The order in which the views are found therefore doesn't matter.
 */
async function listed(game: Game) {
  const { GoddessBlessMainItemView } = await import('#heroes/growth/goddess/GoddessBlessMainView');
  return game
    .shown(GoddessBlessMainItemView)
    .sort((a, b) => b.node.y - a.node.y || a.node.x - b.node.x)
    .map(item => item.propView);
}
/**
 * The list holds props, so a blessing is recognised by the id of its fragment. One that isn't
 * shown makes the tap throw.
 */
async function tapBlessing(game: Game, blessing: Blessing): Promise<void> {
  await game.tap((await listed(game)).find(view => view.getPropData()?.getPropID() === fragmentOf(blessing))!.clickBtn);
}
const knightsValue = (game: Game, type: pb.ATTR_TYPE): number => recordOf(game, heroes.knight).AttributeData!.getAttrItemValue(type);

it("a blessing is summoned, activated, worn, raised and taken off, and the heroes' attributes follow", async () => {
  const game = await openBlessings();
  const order = (await listed(game)).map(view => view.getPropData()?.getPropID());
  expect(order.slice(0, 5)).toEqual([blessings.lantern, hearth, triumph, dew, moon].map(fragmentOf));
  // The delay keeps the first prayer unanswered while the second button is tapped. Afterwards the
  // client and the peer must still agree on the stones left.
  game.peer.controls.on(pb.GoddessBlessingSummonReq, { delay: 2000 });
  await game.tap('祈求10次');
  await game.tap('祈求1次');
  await closeRewards(game);
  expect([stockOf(game, STONE), game.player.count(STONE)]).toEqual([41, 41]);

  const hit = knightsValue(game, A.ATTR_TYPE_HIT_RATE);
  const power = () => recordOf(game, heroes.knight).PowerVal;
  const before = power();
  await tapBlessing(game, triumph);
  await game.tap('pickUpBtn');
  // A blessing that is not yet activated can't be worn; the tap brings only this message.
  await game.read('请先合成该祝福');
  await game.tap('levelUpBtn');
  await game.read('合成成功');
  await game.run(1.5);
  await game.tapBeside();
  // Activation alone raises the power, before the blessing is worn.
  expect(power()).toBeGreaterThan(before);
  await game.tap('pickUpBtn');
  // Wearing adds exactly 120 to the hit rate. Taking the blessing off below must bring back the
  // first value, with less power than while it was worn.
  expect(knightsValue(game, A.ATTR_TYPE_HIT_RATE)).toBe(hit + 120);
  const borne = power();
  await game.tap('pickDownBtn');
  expect([knightsValue(game, A.ATTR_TYPE_HIT_RATE), power() < borne]).toEqual([hit, true]);
  const [page] = game.shown((await import('#heroes/growth/goddess/GoddessBlessMainView')).GoddessBlessMainView);
  // Reads the effects of the page beneath the blessing's window. They wait until that window is
  // closed, play, and are over two seconds later, so the three checks depend on this order.
  const effects = () => page.collectEffects.map(effect => effect.node.active);
  expect(effects()).toEqual([false, false]);
  await game.close();
  expect(effects()).toEqual([true, true]);
  await game.run(2);
  expect(effects()).toEqual([false, false]);
  await game.read('已拥有 4/10');

  await tapBlessing(game, hearth);
  await game.tap('levelUpBtn');
  await game.read('Lv.3');
  await game.close();
  await game.tap('blessPropBtn');
  // Nothing is worn at this point, because the blessing was taken off again above.
  await game.read('请先佩戴一个祝福');
  await game.tap('attrBtn');
  expect(game.texts('GoddessBlessTotalAttrInfoView')).toEqual(expect.arrayContaining(['尚未佩戴祝福', '0.40%', '0.30%', '16', '12']));
  // The power that the client adds up for the team must equal the one the peer calculates from its
  // own data.
  expect(teamOf(game).Data.StartingPowerVal.Value).toBe(teamPower(game.player));
  expect(await reopened(game)).toEqual([]);
});

it('offers what fits: nothing at the top, prayers for a missing blessing, ways to missing fragments', async () => {
  // The level is set on the peer before the client enters, so the blessing arrives at its top and
  // its window has nothing left to offer.
  const game = await openBlessings({ before: player => player.part(Blessings).levels.set(hearth.id, TOP_BLESSING_LEVEL) });
  await tapBlessing(game, hearth);
  expect(game.texts('GoddessBlessInfoView')).toEqual(expect.arrayContaining(['LvMax', '9', '已满级']));
  await game.close();
  await tapBlessing(game, moon);
  // The view's name is needed in the path, because the page beneath has a prayer button with the
  // same label.
  await game.tap('GoddessBlessInfoView/祈求1次');
  await closeRewards(game);
  await game.close();
  await tapBlessing(game, dew);
  await game.tap('levelUpBtn');
  await game.run(1);
  expect([game.isOpen('CommonGetWayView'), game.isOpen('GoddessBlessInfoView')]).toEqual([true, false]);
});

it("fetches the blessings that the login didn't get, and clears the red dot of the first visit", async () => {
  // The peer leaves the configuration request of the login unanswered. Opening the page must then
  // fetch it, or the count of owned blessings would never appear.
  const game = await openBlessings({ before: (_, peer) => peer.controls.on(pb.GetUserGoddessBlessingConfigReq, { mute: true }) });
  // The dot is still lit while the page is open for the first time, and goes out only when the
  // page is closed.
  expect(await dotOf(RedDotEnum.RED_DOT_TYPE_GODDESS_BLESS)).toBe(1);
  await game.close();
  expect(await dotOf(RedDotEnum.RED_DOT_TYPE_GODDESS_BLESS)).toBe(0);
});

it('has the same levels and totals as a fresh fetch after a random run', async () => {
  // Gives 60 fragments of each blessing, so the run can activate and raise many of them before the
  // stock runs out.
  const game = await Game.enter({ before: player => everyBlessing.map(one => setStock(player, fragmentOf(one), 60)) });
  const goddess = await goddessModule();
  const random = chance(3);
  // The items are taken once and asked again at each step, so the module must update these same
  // objects after every request.
  const items = [...(await game.finish(goddess.getGoddessBlessingMap()))!.values()];
  for (let step = 0; step < 50; step++) {
    const item = pick(items, random);
    // An active blessing is worn in about 3 of 10 draws. Otherwise it is raised if it can be, and
    // the flag tells the request whether this is the first activation. A step where neither fits
    // does nothing.
    if (item.getIsActive() && random() < 0.3) await game.finish(goddess.goddessBlessEquipReq(item.getBlessId()));
    else if (item.canLevelUp()) await game.finish(goddess.goddessBlessUpgradeReq(!item.getIsActive(), item.getBlessId()));
  }
  const { pb: clientPb } = await import('#protocol/pb');
  // A second data object is filled only from the peer's replies, configuration first and then the
  // state, so none of the module's own updates can reach it.
  const fresh = new (await import('#heroes/growth/goddess/GoddessBlessData')).GoddessBlessData();
  fresh.initConfigs((await game.finish(goddess.sendReq(new clientPb.GetUserGoddessBlessingConfigReq())))!.Configs);
  fresh.init((await game.finish(goddess.sendReq(new clientPb.GetGoddessBlessingInfoReq())))!.GoddessBlessingInfo);
  const stateOf = (data: typeof fresh) => [data.getBlessMaps(), data.getCollectAttrInfos(), data.getBlessPower()];
  expect(stateOf(goddess.BlessData)).toEqual(stateOf(fresh));
  // Makes sure that the run really activated blessings; two nearly untouched states would also be
  // equal.
  expect(fresh.getActiveBlessIds().length).toBeGreaterThan(8);
});

it('shows the level that a blessing has reached when the reply was lost', async () => {
  const game = await openBlessings();
  const before = recordOf(game, heroes.knight).PowerVal;
  await tapBlessing(game, hearth);
  // The peer raises the blessing but the client never hears of it. Level, fragments, the knight's
  // power and the team's total must all catch up within the 30 seconds of waiting.
  game.peer.controls.on(pb.GoddessBlessingUpgradeReq, { loseReply: true });
  await game.tap('levelUpBtn');
  await game.run(30);
  await game.read('Lv.3');
  expect(stockOf(game, fragmentOf(hearth))).toBe(game.player.count(fragmentOf(hearth)));
  expect(recordOf(game, heroes.knight).PowerVal).toBeGreaterThan(before);
  expect(teamOf(game).Data.StartingPowerVal.Value).toBe(teamPower(game.player));
});

it('lets the goddess rise further when the reply to a step was lost', async () => {
  const game = await Game.enter();
  const { LevelData } = await goddessModule();
  const titles = new Set([LevelData.title]);
  await game.open('GoddessLevelMainView');
  game.peer.controls.on(pb.GoddessUpgradeReq, { loseReply: true });
  // The first step loses its reply and the second is an ordinary one. Both must bring a title not
  // seen before, so three in the set means that no step was missed or shown twice.
  for (const _ of [1, 2]) {
    await game.tap('levelUpBtn');
    await game.run(30);
    titles.add(game.texts('stageLevelText')[0]);
  }
  expect(titles.size).toBe(3);
});
