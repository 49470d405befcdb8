/*
 * Plays the forge, where a grid's level rises, stays or falls by chance. `atTheForge` opens it,
 * with an option to change the player before the client enters, `attempt` steers the peer to a
 * wanted outcome, and `addStones` makes success certain. The tests then compare the chances,
 * stones, gems and levels on screen with the peer's, also after refusals, late replies and broken
 * connections.
 */
import { afterEach, expect, it } from 'vitest';
import { topRefineLevel } from '#content/equipment/refining';
import { Forge } from '#peer/equipment/Armoury';
import { nextOutcome } from '#peer/handlers/refining';
import { pb } from '#protocol/pb';
import { setStock, stockOf } from '#tests/heroes/play';
import { type EnterOptions, endGame, Game } from '#tests/play/Game';
import { expectInStep } from './play';

afterEach(endGame);

const { REFINE_RESULT_TYPE: R, PROP_ID } = pb;
const STONE = PROP_ID.PROP_ID_REFINE_LUCKY_STONE;

/** Opens the forge. The weapon's grid stands at level 8. */
async function atTheForge(options?: EnterOptions): Promise<Game> {
  const game = await Game.enter(options);
  await game.open('GoddessMainView', 1);
  await game.tap('精炼');
  await game.read('成功率');
  return game;
}
async function attempt(game: Game, outcome: pb.REFINE_RESULT_TYPE): Promise<string[]> {
  // Counts attempts up on the peer until the next one has the wanted outcome. The outcome must be
  // possible at the grid's present level, or the loop doesn't end.
  while (nextOutcome(game.player, 1) !== outcome) game.player.part(Forge).attempts++;
  for (const target of ['refineBtn', '确认']) await game.tap(target);
  await game.run(1);
  // The texts are read before the tap beside closes the view they stand in.
  const texts = game.texts(outcome === R.REFINE_RESULT_TYPE_SUCCESS ? 'RefineUpgradeSuccView' : 'RefineUpgradeFailedView');
  await game.tapBeside();
  return texts;
}

async function addStones(game: Game): Promise<void> {
  await game.tap('luckySlot');
  const [box] = game.shown(game.client.EditBox);
  await game.tap(box);
  // The input holds a letter and asks for more than is needed. The box settles on 90, the stones
  // that lift the chance from 55% to 100%, half a point each.
  box.type('12a3');
  box.submit();
  expect([box.string, game.sees('100.00%')]).toEqual(['90', true]);
  await game.tap('确定');
}

it('succeeds, keeps the level, falls into overload, and cools down for gems', async () => {
  const game = await atTheForge();
  expect(await attempt(game, R.REFINE_RESULT_TYPE_SUCCESS)).toEqual(expect.arrayContaining(['精炼成功', '8', '9', '64.00%', '72.00%']));
  // The level stays at 9 here, which is why the fall of two below goes from 9 to 7.
  expect(await attempt(game, R.REFINE_RESULT_TYPE_RELEGATION)).toContain('失败保级');
  expect(await attempt(game, R.REFINE_RESULT_TYPE_DOWN_2)).toEqual(
    expect.arrayContaining(['精炼失败', '9', '7', '装备格过载了，需要冷却一段时间']),
  );
  // Cooling down at once costs 20 gems at first, and the forge offers no attempt while it is
  // overloaded.
  expect([game.sees('20000/20'), game.all('refineBtn').length]).toEqual([true, 0]);
  // After a minute the price has dropped to 19, so 20,000 - 19 = 19,981 gems remain.
  await game.run(61);
  await game.read('20000/19');
  await game.tap('立即冷却');
  expect([stockOf(game, PROP_ID.PROP_ID_GEM), game.sees('过载')]).toEqual([19_981, false]);
  await game.close();
  await game.read('一键佩戴');
  await game.tap('slot1');
  await game.read('(+14)');
  await expectInStep(game);
});

it('can refine again when the overload has run out by itself', async () => {
  // The overload ends 40 seconds from now, and the run of 42 below passes that without paying.
  const game = await atTheForge({ before: player => player.part(Forge).overloadedUntil.set(1, player.now + 40) });
  await game.tap('grid1');
  await game.read('立即冷却');
  await game.run(42);
  expect({ hasCooling: game.sees('立即冷却'), isOverloaded: game.sees('过载'), hasLuckyStones: game.sees('幸运石') }).toEqual({
    hasCooling: false,
    isOverloaded: false,
    hasLuckyStones: true,
  });
});

it('makes an attempt certain with lucky stones, and asks again once they are out', async () => {
  const game = await atTheForge({ before: player => setStock(player, STONE, 200) });
  await addStones(game);
  game.peer.controls.on(pb.DoRefineReq, { code: pb.ERR_CODE.ERR_CODE_NOT_ALLOWED });
  await game.tap('refineBtn');
  // The refusal costs no stones, but it empties the slot: the chance is back at 55%, so the stones
  // are added again below.
  expect([game.sees('55.00%'), stockOf(game, STONE)]).toEqual([true, 200]);

  await addStones(game);
  // Opening and closing the choice of stones keeps the stones that were chosen.
  await game.tap('luckySlot');
  await game.close();
  expect([game.sees('100.00%'), game.sees('55.00%')]).toEqual([true, false]);
  game.peer.controls.on(pb.DoRefineReq, { delay: 2000 });
  await game.tap('refineBtn');
  // The second press comes before the delayed reply and must not start another attempt.
  await game.tap('refineBtn');
  await game.read('精炼成功');
  await game.run(1);
  // 200 - 90 = 110 stones and one level up from 8, so exactly one attempt was made.
  expect([stockOf(game, STONE), game.player.part(Forge).level(1)]).toEqual([110, 9]);
});

it('keeps the lucky stones when the connection breaks, and shows the result of an attempt whose reply was lost', async () => {
  const game = await atTheForge({ before: player => setStock(player, STONE, 200) });
  await addStones(game);
  // Breaks the connection while the stones are chosen but not yet used. The choice must outlast
  // the reconnection.
  game.peer.dropAll();
  await game.run(10);
  expect(game.sees('100.00%')).toBe(true);
  game.peer.controls.on(pb.DoRefineReq, { loseReply: true });
  await game.tap('refineBtn');
  // The reply is lost and the connection goes too, so the result can reach the client only after
  // it has connected again.
  game.peer.dropAll();
  await game.read('精炼成功');
  await game.run(1);
  expect(game.texts('RefineUpgradeSuccView')).toEqual(expect.arrayContaining(['8', '9', '64.00%', '72.00%']));
  // The attempt is paid for once, though its reply never came.
  expect([stockOf(game, STONE), game.player.part(Forge).level(1)]).toEqual([110, 9]);
});

it('opens on the first grid that can be refined, and says why the others can’t', async () => {
  // Grid 1 has reached the top level and grid 2 waits for the team's level 42, so the forge opens
  // on the next one.
  const game = await atTheForge({ before: player => player.part(Forge).levels.set(1, topRefineLevel).set(2, 13) });
  expect(game.sees('披风')).toBe(true);
  await game.tap('grid1');
  await game.read('已达到最高精炼等级');
  await game.tap('grid2');
  await game.read('队伍达到42级后解锁');
  // A grid that can't be refined can still be looked at.
  expect(game.sees('副手')).toBe(true);
});
