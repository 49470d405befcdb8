/*
 * Checks whole visits to the tower and the dungeon: that a newcomer's team is strong enough, that
 * repeated runs leave no nodes behind, and that a run survives a long loss of connection. The
 * newcomers are prepared on the peer before they enter, and their task must read as fulfilled once
 * they are back on the world map. The other tests enter with the default player and open the
 * modes' views directly.
 */
import { afterEach, expect, test } from 'vitest';
import { buildings, heroes, maps, tasks } from '#content/world';
import { skipTo } from '#peer/handlers/tasks';
import { Climbs } from '#peer/modes/towers';
import type { Player } from '#peer/Player';
import { Team } from '#peer/rules/Team';
import { Explored } from '#peer/world/Explored';
import { pb } from '#protocol/pb';
import { patience } from '#scripts/patience';
import { endGame } from '../play/Game';
import { enterForModes } from './play';

afterEach(endGame);

const { MAP_TYPE_WORLD: WORLD, MAP_TYPE_SUMMON_DUNGEON: SUMMON, MAP_TYPE_TOWER: TOWER } = pb.MAP_TYPE;

/** Puts a player at a task, with the five heroes of level 12 that the story has given by then. */
const atTask = (task: (typeof tasks)[keyof typeof tasks], building: { id: number }) => (player: Player) => {
  skipTo(player, task);
  player.part(Explored).add(maps.homeland.id, pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING, building.id);
  const team = player.part(Team);
  team.level = 10;
  team.training.advanced = 1;
  team.lineUp = [heroes.knight, heroes.militia, heroes.archer, heroes.mage, heroes.priest].map(({ id }) => id);
  for (const id of team.lineUp) {
    // A hero is enlisted before its level is set, because the level belongs to the team's own
    // record of that hero.
    team.enlist(id);
    team.hero(id).level = 12;
  }
};

test("a newcomer's team wins the two tower floors that the story asks for", async () => {
  const { game, playing } = await enterForModes({ as: 'new', before: atTask(tasks.climbTower, buildings.tower) });
  await game.open('TowerView');
  await game.read('10/1');
  await game.tap('fightBtn');
  await game.read('试炼之塔 第1层');
  await game.tap('enterNextBtn');
  await game.read('试炼之塔 第2层');
  await game.run(1);
  await game.tap('confirmBtn');
  await playing(WORLD);
  // Two floors cost two tickets, so 10 have become 8.
  await game.read('8/1');
  expect(game.texts('MainTaskView')).toContain('2/2');
});

test("a newcomer's team gets through the first dungeon, which the story asks for", async () => {
  const { game, playing, fightUntil } = await enterForModes({ as: 'new', before: atTask(tasks.enterDungeon, buildings.summonPortal) });
  await game.open('DungeonCenterView');
  await game.read('6/1');
  await game.tap('进入副本');
  await playing(SUMMON);
  // Waiting for the respawn view as well ends the test soon after a defeat, and the next line then
  // tells which of the two it was.
  await fightUntil(() => game.sees('通关用时') || game.isOpen('DungeonRespawnView'));
  expect(game.sees('通关用时')).toBe(true);
  await game.run(1);
  await game.tap('returnBtn');
  await playing(WORLD);
  expect(game.texts('MainTaskView')).toContain('1/1');
});

test('twenty runs leave no more nodes behind than the second', { timeout: patience(2) }, async () => {
  const { game, playing, expectHome } = await enterForModes();
  // Counts a node and all below it: the sum starts at 1 for the node itself, so a parent with two
  // leaves gives 3. The starting node is looked up at each call without an argument, as the scene
  // may have changed.
  const count = (node = game.client.director.scene?.find('Canvas') ?? game.client.director.scene!): number =>
    node.children.reduce((sum, child) => sum + count(child), 1);
  // New chat lines would add nodes that have nothing to do with the runs.
  game.peer.chat.isQuiet = true;
  const counts: number[] = [];
  // Even runs visit the tower, odd ones the dungeon. Runs 1 and 19 both follow a dungeon visit,
  // and by run 1 each mode has been loaded once, so what stays loaded after a first visit isn't
  // taken for a leak.
  for (let run = 0; run < 20; run++) {
    if (run % 2) {
      await game.open('DungeonCenterView');
      await game.tap('进入副本');
      await playing(SUMMON);
      await game.run(2);
      await game.tap('btnExit');
      await game.tap('离开');
      await game.tap('returnBtn');
    } else {
      game.player.part(Climbs).passed.set(0, 60);
      await game.open('TowerView');
      await game.tap('fightBtn');
      await playing(TOWER);
      await game.tap('quitBattleBtn');
      await game.tap('确认');
      await game.read('挑战失败');
      await game.tap('returnBtn');
      await playing(WORLD);
      await game.tap('TowerView/closeBtn');
    }
    await expectHome();
    // Gives views and effects that are still closing time to go before the nodes are counted.
    await game.run(8);
    counts.push(count());
  }
  expect(counts[19]).toBeLessThanOrEqual(counts[1]);
});

test('with the socket closed for minutes after a cleared floor, the run goes on when it opens', async () => {
  const { game, playing, fightUntil } = await enterForModes();
  await game.open('DungeonCenterView');
  await game.tap('进入副本');
  await playing(SUMMON);
  // Loses the request for the next floor, and the line below refuses new connections, so the
  // client can't recover by itself until the rules are reset.
  game.peer.controls.on(pb.EnterSummonDungeonNextFloorReq, { drop: true });
  game.peer.controls.refusedConnects = 1000;
  await fightUntil(() => game.texts().includes('1/1') && game.sees('10/10'));
  await game.run(100);
  game.peer.controls.reset();
  // The popup is confirmed after the reset, when a connection can succeed again; the second floor
  // then shows that the run wasn't lost.
  await game.tap('NetworkConfirmPopupView/确认');
  await game.read('2F');
});
