/*
 * Plays the temple on its map: rooms of guards behind mists, falls and respawns, the ways in which
 * a fight can end, and the report that closes it. `clearRoom` is the engine of most long fights.
 * It carries the team from guard to guard, and `clearAll` repeats it in the order of
 * `templeRooms`. The table of endings shares one frame, which enters, starts, lets the case play
 * out and then compares reports, gems and level in the lobby.
 */
import { afterEach, expect, test } from 'vitest';
import { guardPoint, templeRooms } from '#content/eventModes/temple';
import { statisticsOf } from '#peer/modes/reports';
import { rankValueOf } from '#peer/rules/activityBoards';
import { pb } from '#protocol/pb';
import { endGame } from '../play/Game';
import { closeRewards } from '../shop/play';
import { enterFor, type TimedGame, temple } from './timed';

afterEach(endGame);

const { PROP_ID_GEM: GEM } = pb.PROP_ID;
const { CompleteHavocTempleReq: Complete, ERR_CODE } = pb;
const MIST = pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_MISTY;

/** Puts the team beside each of a room's guards in turn. */
async function clearRoom({ maps, game, foes }: TimedGame, area: number, isQuick = true): Promise<void> {
  // The map and its view exist only during a fight, so `start` must have been awaited before.
  const map = maps.CurMapManager!;
  const view = maps.CurMapView!;
  // Summoned monsters don't count as guards. Otherwise a boss who keeps calling helpers could hold
  // the loop in a room that is already won.
  const guards = () => foes().filter(foe => foe.AreaID === area && !foe.isSummonMonster());
  // Begins at a point of the map, not at a living guard. A room that is already empty therefore
  // still gets one turn, and then the search for the next guard ends the loop.
  let at = map.getTileObjectPosByName(`monster${guardPoint(area, 0)}`);
  // Ends when no guard is left, when the map pauses because the fight is over, or after 100 turns,
  // so that a guard who can't be beaten doesn't hang the test.
  for (let turn = 0; at && turn < 100 && !view.isPaused(); turn++) {
    // The team's own unit, the living heroes and the camera are moved one by one to the same spot,
    // and the teleport is then ended. A part left behind would be far from the fight.
    view.teleprotTeamUnitToLocalPos(at.x, at.y);
    view.teleprotTeamToLocalPos(view.getLiveHeroList(), at.x, at.y);
    view.endTeamTeleport();
    maps.GameMapCamera.moveToPos(at.x, at.y);
    // In the quick way a guard has 1 point of health left and a turn lasts 1 s. The slow way is a
    // real fight with 3 s a turn.
    if (isQuick) for (const guard of guards()) if (guard.isLoad()) guard.Attribute.setHp(1);
    await game.run(isQuick ? 1 : 3);
    at = guards()[0]?.getRealPosition();
  }
}
async function clearAll(play: TimedGame): Promise<void> {
  for (const { area } of templeRooms) await clearRoom(play, area);
}

test('the mists lift room by room; the last boss wins the level once, and opens the next', async () => {
  const play = await enterFor(temple);
  const { game, maps, requests } = play;
  await play.start();
  const map = maps.CurMapManager!;
  // The first guards are near, so that nobody needs to guess which way to walk.
  const team = maps.CurMapView!.getTeamUnitPos()!;
  const guards = map.getTileObjectPosByName(`monster${guardPoint(templeRooms[0].area, 0)}`)!;
  expect(Math.abs(guards.x - team.x)).toBeLessThan(320);
  const isMisty = (area: number): boolean =>
    map.checkHeroBlockAtLocalPos(map.getTileObjectPosByName(`monster${guardPoint(area, 0)}`)!, true).isBlock;
  for (const [i, { area }] of templeRooms.entries()) {
    // Before room `i` is cleared, exactly the rooms after it are still in mist: for `i` = 0 all
    // but the first, for the last one none.
    expect(templeRooms.filter(room => isMisty(room.area))).toEqual(templeRooms.slice(i + 1));
    await clearRoom(play, area, false);
    // Who comes back to a room finds its guards still dead.
    if (i === 4) {
      await clearRoom(play, 1);
      // Five cleared rooms have lifted five mists, 2 to 6; the first room has none to lift. The
      // count of 20 hasn't grown by the second visit to room 1.
      expect([game.sees('20/64'), map.getFunctionData(MIST)]).toEqual([true, [2, 3, 4, 5, 6]]);
    }
  }
  await play.result('Win');
  // `others` has to stay empty, since a second report could win the level twice.
  const [report, ...others] = requests(Complete);
  expect([report.BossTotalCount, report.MonsterTotalCount >= 62, others]).toEqual([3, true, []]);
  // The report is checked against the health that the battle data gives each boss: the damage
  // taken must be at least that much. A boss missing from the report yields undefined and fails
  // too.
  const { SyncEnemyBattleInfos: bosses } = statisticsOf(report.SyncBattleInfoBuf);
  const healths = play.services.HavocTempleModule.Data.currentBattleData.monsterAttr;
  for (const { UnitID, Hp } of healths.filter(({ UnitType }) => UnitType === pb.MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_BOSS))
    expect(bosses.find(boss => boss.UnitID === UnitID)?.TotalDamageTaken).toBeGreaterThanOrEqual(Hp);
  expect(rankValueOf(game.player, pb.USER_RANK_TYPE.USER_RANK_TYPE_HAVOC_TEMPLE)).toBe(1);

  await game.tap('returnBtn');
  await play.expectLobby();
  const shown = () => [game.texts('currentLevelIndexText'), game.texts('rewardBtnText')].flat();
  expect(shown()).toEqual(['2', '首通奖励']);
  await game.tap('leftBtn');
  expect(shown()).toEqual(['1', '奖励']);
  await game.tap('rightBtn');
  // Both levels were shown without asking the peer, as their details were known already.
  expect([shown(), requests(pb.GetHavocTempleLevelInfoReq)]).toEqual([['2', '首通奖励'], []]);
});

test('the camera goes aside with heroes who fight beyond the edge of a phone', async () => {
  const play = await enterFor(temple);
  const { game, maps } = play;
  await play.start();
  const { x, y } = maps.CurMapView!.getTeamUnitPos()!;
  // Moves only the heroes, 340 to the left. The team's own unit stays at `x`, so a camera that
  // followed it alone wouldn't move.
  for (const hero of maps.CurMapView!.getHeroUnitList()) hero.teleportToLocalPos(x - 340, y);
  await game.run(0.3);
  expect(maps.GameMapCamera.node.x).toBeLessThan(x - 30);
});

test("a mist that the server reports as lifted doesn't appear", async () => {
  const play = await enterFor(temple);
  const { game, maps, services } = play;
  await play.openLobby();
  await game.press('fightBtn');
  const battle = services.HavocTempleModule.Data.currentBattleData;
  // The map's id is filled in by the reply to the challenge. The mist must be changed after that
  // and before the map is built, or the change would be overwritten or come too late.
  await game.until(() => battle.mapID);
  battle.mistConfigs[0].IsHidden = true;
  await play.playing(temple.map);
  const lamps = maps.CurMapManager?.getAreaAryUnitAry([1, 2], pb.UNIT_CATEGORY.UNIT_CATEGORY_FUNCTION);
  // Mist 2 counts as lifted from the beginning, and among the function units of areas 1 and 2 only
  // the one with the id 3 is left.
  expect([maps.CurMapManager?.getFunctionData(MIST), lamps?.map(({ UnitID }) => UnitID)]).toEqual([[2], [3]]);
});

const leaveBy = async (play: TimedGame, kind: 'Win' | 'Lose'): Promise<void> => {
  await play.result(kind, 90);
  await play.game.tap('returnBtn');
};

// Each case has a name, the play from the start of the fight to the return from its result, and
// what is expected. `bosses` holds one number for each report sent, so its length also tells how
// many there were. Without `gems` and `level` the player gains nothing and stays at level 1.
test.each<[string, (play: TimedGame) => Promise<void>, { bosses: number[]; gems?: number; level?: string }]>([
  [
    'the team falls a third time, having paid 20 and 30',
    async play => {
      for (const price of ['20', '30']) {
        await play.fall();
        expect(play.game.texts('respawnBtn')).toContain(price);
        const isSlow = price === '20';
        // Holds back the first respawn for 1.5 s, so that the tap on cancel comes while it is
        // under way. The fight has to go on all the same, with the 20 gems paid once.
        if (isSlow) play.game.peer.controls.on(pb.RespawnHavocTempleReq, { delay: 1500 });
        await play.game.tap('respawnBtn');
        if (isSlow) await play.game.tap('cancelBtn');
        await play.playing(temple.map);
      }
      // No button is tapped after this fall: the defeat follows by itself. The two respawns cost
      // 20 + 30 = 50 gems.
      await play.fall();
      await leaveBy(play, 'Lose');
    },
    { bosses: [0], gems: -50 },
  ],
  [
    'a respawn is refused',
    async play => {
      await play.fall();
      play.game.peer.controls.on(pb.RespawnHavocTempleReq, { code: ERR_CODE.ERR_NOT_CONDITION });
      await play.game.tap('respawnBtn');
      await leaveBy(play, 'Lose');
    },
    { bosses: [0] },
  ],
  [
    'the player gives up',
    async play => {
      await play.game.tap('btnExit');
      // The question about leaving doesn't stop the fight, which is what makes the case with the
      // last boss below possible.
      expect(play.maps.isMapPaused()).toBe(false);
      await play.game.tap('确认');
      await leaveBy(play, 'Lose');
    },
    { bosses: [0] },
  ],
  [
    'the exit is confirmed just after the last boss has fallen',
    async play => {
      for (const { area } of templeRooms.slice(0, -1)) await clearRoom(play, area);
      // Opens the question first and beats the last boss behind it. The confirmation then comes
      // too late to turn the victory into a defeat.
      await play.game.tap('btnExit');
      await clearRoom(play, 10);
      await play.game.tap('确认');
      await leaveBy(play, 'Win');
    },
    { bosses: [3], gems: 120, level: '2' },
  ],
  [
    'the first report is refused; the second names the same time',
    async play => {
      play.game.peer.controls.on(Complete, { code: ERR_CODE.ERR_NOT_CONDITION, delay: 4000 });
      await clearAll(play);
      await play.game.run(2.5);
      // Read 2.5 s after the last room, while the refusal is still held back by its 4 s. Both
      // reports must name this time, so the wait between them isn't added to the battle.
      const time = play.services.HavocTempleModule.Data.currentBattleData.getBattlePassTime();
      await leaveBy(play, 'Win');
      expect(play.requests(Complete)).toMatchObject([{ BattleTime: time }, { BattleTime: time }]);
    },
    { bosses: [3, 3], gems: 120, level: '2' },
  ],
])('a fight ends in the lobby when %s', async (_, playOut, { bosses, gems = 0, level = '1' }) => {
  const play = await enterFor(temple);
  const { game } = play;
  const before = game.player.count(GEM);
  await play.start();
  await playOut(play);
  await play.expectLobby();
  expect(play.requests(Complete).map(({ BossTotalCount }) => BossTotalCount)).toEqual(bosses);
  // The first number is the peer's count, the second the client's. Both have to move by the same
  // amount, so a prize shown but not booked would be noticed.
  expect([game.player.count(GEM), play.services.PropModule.getConsumePropCount(GEM)]).toEqual([before + gems, before + gems]);
  expect(game.texts('currentLevelIndexText')).toEqual([level]);
});

test("a level whose victory was never answered doesn't promise its first prizes again", async () => {
  const play = await enterFor(temple);
  const { game } = play;
  game.expectFault(/time ?out/i);
  await play.start();
  // Loses the replies to six reports in a row, which drives the client to its connection window
  // instead of a result.
  game.peer.controls.on(Complete, { loseReply: true }, 6);
  await clearAll(play);
  await game.until(() => game.isOpen('NetworkConfirmPopupView'), 'the way out', 90);
  await game.run(1);
  await game.tap('btnOK');
  await closeRewards(game);
  await play.expectLobby();
  await game.tap('leftBtn');
  // Level 1 counts as passed although the client never got its answer, so the prizes listed are
  // those without the first-time ones.
  expect([game.texts('currentLevelIndexText'), game.texts('rewards')]).toEqual([['1'], ['1', '2720', '6800', '1020']]);
});

test('the stick leads through the passages of the first five rooms, each once its guards have fallen', async () => {
  const play = await enterFor(temple);
  const { game, maps, foes } = play;
  await play.start();
  const map = maps.CurMapManager!;
  const middleOf = (area: number) => {
    // Takes the first two guard points of a room. If there are two, the goal lies halfway between
    // them; a room with a single point uses that one.
    const [a, b] = [0, 1].map(nth => map.getTileObjectPosByName(`monster${guardPoint(area, nth)}`));
    return b ? { x: (a!.x + b.x) / 2, y: (a!.y + b.y) / 2 } : a!;
  };
  for (const { area } of templeRooms.slice(0, 5)) {
    const goal = middleOf(area);
    const team = () => maps.CurMapView!.getTeamUnitPos()!;
    const way = () => [goal.x - team().x, goal.y - team().y] as const;
    // The direction is worked out anew for every quarter of a second, so the team slides along
    // walls and still heads for the goal. A hundred steps, or 25 s, are the limit for a passage
    // that stays blocked.
    for (let steps = 0; steps < 100 && Math.hypot(...way()) > 80; steps++) await game.walk(...way(), 0.25);
    expect(Math.hypot(...way())).toBeLessThan(80);
    // The way to the next room opens only when these guards are dead, so the walk can't go on
    // earlier. The team fights them here without any help from the test.
    await game.until(() => !foes().some(foe => foe.AreaID === area && !foe.isSummonMonster()), `the guards of ${area}`);
  }
  expect(map.getFunctionData(MIST)).toEqual([2, 3, 4, 5, 6]);
});
