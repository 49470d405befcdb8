/*
 * Tests the team as a whole: its line-up and leader, the training ground, level breaks, the
 * windows that celebrate a new level, and defeat. Most line-up tests change something by taps and
 * then compare the client's heroes with `game.player.part(Team)`, the server's view, often while
 * replies are slow or lost. Tests about growth set the server's player up in `before`, so that the
 * client logs in with that state. Those about windows check their order, since a new level has to
 * wait for tips, rewards and fights to end.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { oreForTraining } from '#content/formulas';
import { heroes, monsters } from '#content/world';
import type { TrainingItemView } from '#heroes/training/TrainingItemView';
import type { Player } from '#peer/Player';
import { Team } from '#peer/rules/Team';
import { row, rows } from '#peer/tables';
import { pb } from '#protocol/pb';
import { enterRing } from '#tests/battle/ring';
import { undress } from '#tests/equipment/undress';
import { gift } from '#tests/items/play';
import { enterWorld } from '#tests/map/world';
import { endGame, Game } from '#tests/play/Game';
import { reopened } from '#tests/play/reopened';
import { isCheering } from '#tests/world/tour';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { levelIsNear, lineUpOf, recordOf, setStock, stockOf, teamOf, unitsOf } from './play';

afterEach(endGame);

const { knight, berserker, dragonKing, mage, priest, rogue, moonGoddess, stormSage, miner, militia, archer } = heroes;
const { PROP_ID_MINE, PROP_ID_RED_MINE, PROP_ID_EXP, PROP_ID_GEM } = pb.PROP_ID;
/**
 * Turns heroes into a list of ids in the order given, which matters where a line-up is compared
 * without sorting.
 */
const ids = (...list: { id: number }[]) => list.map(hero => hero.id);

it('changes line-up and leader, and the map and the peer follow', async () => {
  const game = await Game.enter();
  await game.tap('英雄');
  await game.tap('布阵');
  await game.tap(rogue.name);
  // Six heroes fill the team, so a seventh is refused until the knight has gone.
  await game.read('上阵人数已满');
  await game.tap(knight.name);
  await game.read('上阵 5/6');
  // The knight was leader, and taking him out hands the lead to another hero at once.
  expect(recordOf(game, dragonKing).IsLeader).toBe(true);
  await game.tap(rogue.name);
  await game.tap('一键上阵');
  // The quick line-up is in order of strength, and leaves the leader as he was.
  const strongest = ids(rogue, stormSage, dragonKing, berserker, moonGoddess, knight);
  // On the server the order counts as well, so this comparison is made without sorting.
  const { lineUp, leader } = game.player.part(Team);
  expect([lineUp, leader]).toEqual([strongest, dragonKing.id]);
  // Client and map need to have the same heroes but not in the same order, hence the sorting on
  // both sides.
  for (const team of [lineUpOf(game), unitsOf(game).map(unit => unit.UnitID)]) expect(team.sort()).toEqual([...strongest].sort());

  const figures = game.shown((await import('#heroes/team/lineUp/SelectHeroNodeView')).SelectHeroNodeView);
  expect(figures).toHaveLength(6);
  // After a tap on the crown, the next tap on a figure names the leader. Without it the same tap
  // would take the hero out of the team.
  await game.tap('crown');
  await game.tap(figures.find(figure => figure.data.UnitID === knight.id)!.clickHero.node);
  // Lists the heroes marked as leader, so it also fails if the former leader has kept his mark.
  expect(
    teamOf(game)
      .getCurTeamHeroAry()
      .filter(hero => hero.IsLeader)
      .map(hero => hero.UnitID),
  ).toEqual(ids(knight));
  // The server agrees, also after the client has sent its line-up again, as it does after a reconnect.
  const sizeAndLeader = () => [lineUpOf(game).length, game.player.part(Team).leader];
  expect(sizeAndLeader()).toEqual([6, knight.id]);
  // Makes the client send its line-up again. The lead mustn't fall back to another hero through
  // that.
  await game.finish(teamOf(game).readAnew());
  expect(sizeAndLeader()).toEqual([6, knight.id]);
});

it('the hero who was crowned last leads, even if replies take long', async () => {
  const game = await Game.enter();
  await game.tap('英雄');
  await game.tap('布阵');
  const { SelectHeroNodeView } = await import('#heroes/team/lineUp/SelectHeroNodeView');
  // Replies now take longer than the taps, so several changes of leader are under way at once.
  game.peer.controls.latency = 2200;
  for (const { id } of [knight, mage, knight]) {
    await game.tap('crown');
    await game.tap(game.shown(SelectHeroNodeView).find(figure => figure.data.UnitID === id)!.clickHero.node);
  }
  await game.run(10);
  // The knight was crowned first and last with the mage in between. An older reply that won over a
  // newer one would leave the mage as leader.
  expect(game.player.part(Team).leader).toBe(knight.id);
  expect(recordOf(game, knight).IsLeader).toBe(true);
});

it('a crowned hero leads even if the reply to another change of the team comes later', async () => {
  const game = await Game.enter();
  await game.tap('英雄');
  await game.tap('布阵');
  const { SelectHeroNodeView } = await import('#heroes/team/lineUp/SelectHeroNodeView');
  const figureOf = ({ id }: { id: number }) => game.shown(SelectHeroNodeView).find(figure => figure.data.UnitID === id)!.clickHero.node;
  game.peer.controls.latency = 1000;
  // The crown hasn't been tapped yet, so this takes the priest out. The reply is still on its way
  // when the mage is crowned.
  await game.tap(figureOf(priest));
  await game.tap('crown');
  await game.tap(figureOf(mage));
  await game.run(10);
  const { lineUp, leader } = game.player.part(Team);
  // Both changes have to survive: five heroes without the priest, and the mage as leader.
  expect([lineUp.length, lineUp.includes(priest.id), leader]).toEqual([5, false, mage.id]);
});

it('a leader stays, on the server too, when all replies to his removal were lost', async () => {
  const game = await Game.enter();
  // The server carries out the removal and three replies are lost, so the client gives up without
  // knowing that it worked.
  game.peer.controls.on(pb.SetStartHeroReq, { loseReply: true }, 3);
  expect(await game.finish(teamOf(game).setSelectHero(recordOf(game, knight), false))).toBe(false);
  await game.run(5);
  expect(recordOf(game, knight).IsLeader).toBe(true);
  // The server had already let the knight go. That he leads six heroes there again means that the
  // client has set the server right to match its own state.
  expect([lineUpOf(game).length, game.player.part(Team).leader]).toEqual([6, knight.id]);
});

it('a leader whom the automatic line-up drops is no longer leader when he returns', async () => {
  const game = await Game.enter();
  await game.tap('英雄');
  await game.tap('布阵');
  teamOf(game).setLeader(archer.id);
  await game.run(0.5);
  expect(game.player.part(Team).leader).toBe(archer.id);
  // The archer isn't among the six strongest, so he drops out and the lead passes to the rogue,
  // the first of the new line-up.
  await game.tap('一键上阵');
  // Takes the knight out to make room, so that the archer can come back in the last place.
  await game.tap(knight.name);
  await game.tap(archer.name);
  const { lineUp, leader } = game.player.part(Team);
  expect([lineUp.at(-1), leader, recordOf(game, archer).IsLeader]).toEqual([archer.id, rogue.id, false]);
});

it('changes no line-up in the wild, and reminds of a free place only where it can be filled', async () => {
  // One hero fewer on the server before the login, which leaves the free place that the reminder
  // is about.
  const game = await Game.enter({ before: player => player.part(Team).lineUp.pop() });
  await game.read('还有空位');
  await game.run(10);
  expect(game.sees('还有空位')).toBe(false);
  const isSafe = vi.spyOn(teamOf(game), 'getIsSafePlace').mockReturnValue(false);
  // The time until the next reminder passes in the wild, too.
  await game.run(290);
  expect(game.sees('还有空位')).toBe(false);
  isSafe.mockReturnValue(true);
  // The interval ran out in the wild, so the reminder comes soon after the place is safe again and
  // the wait doesn't start anew.
  await game.run(12);
  expect(game.sees('还有空位')).toBe(true);
  isSafe.mockReturnValue(false);
  await game.tap('英雄');
  await game.tap('一键上阵');
  await game.read('请到主城或营地调整阵容');
  expect(lineUpOf(game)).toHaveLength(5);
});

it('serves a mode with three line-ups that share no hero', async () => {
  const game = await Game.enter();
  const attack = pb.LINE_UP_HERO_TYPE.LINE_UP_HERO_TYPE_ATTACK;
  const closeCallBack = vi.fn();
  // The three line-ups are of the same type and differ by their place in the lists.
  // `onlySelectedInOne` makes a hero who is in one of them unavailable to the others.
  const config = {
    tabNames: ['一队', '二队', '三队'],
    lineUpTypes: [attack, attack, attack],
    closeCallBack,
    showFirstTabOnOpen: true,
    onlySelectedInOne: true,
    showPower: true,
    startHeroItems: [{ UnitIDs: [] }, { UnitIDs: ids(dragonKing) }],
    totalChangedHeros: [
      { UnitID: militia.id, Power: 99_999 },
      { UnitID: berserker.id, Power: 0 },
    ],
    redConfig: { showRedUnits: ids(rogue), showRedPath: 'Common/Textures/UI/youshi_01' },
  };
  await game.open('BaseSelectTeamView', config);
  await game.close();
  // Closing without a change reports empty lists, and not the line-ups that the view was opened
  // with.
  expect(closeCallBack).toHaveBeenLastCalledWith({ attackStartUnits: [], defendStartUnits: [] });

  await game.open('BaseSelectTeamView', config);
  await game.tap(dragonKing.name);
  // The second team holds this hero from the start, so the first can't take him.
  await game.read('该英雄已在其他队伍中');
  await game.tap('一键上阵');
  await game.tap('二队');
  await game.tap(dragonKing.name);
  await game.tap('三队');
  await game.tap('一键上阵');
  // Six in the first team, one in the second and the four heroes who are left in the third: 11 of
  // 3 × 6 places.
  await game.read('上阵 11/18');
  await game.close();
  const [first, second, third] = closeCallBack.mock.lastCall![0].attackStartUnits;
  // The militia gets in through the power given in the configuration. The berserker is chosen
  // although his is given as 0, so a 0 doesn't make him the weakest.
  expect([first.sort(), second]).toEqual([ids(militia, berserker, moonGoddess, stormSage, knight, rogue).sort(), ids(dragonKing)]);
  // The third team gets those whom the other two have left, even though they don't fill it.
  expect(third.sort()).toEqual(ids(mage, archer, priest, miner).sort());
});

it('trains: a plain node makes the team stronger, an advanced one opens a place, one out of turn is closed', async () => {
  const game = await Game.enter();
  const power = teamOf(game).Data.StartingPowerVal.Value;
  const view = await game.open('TrainingGroundView');
  // The list runs from the highest level down, so level 40 is found at index 20 and level 39 at
  // index 21.
  const levelRow = (level: number) => view.listView.getItem<TrainingItemView>(60 - level)!;
  // The second node of this level can't be learned before the first, which the loop below learns.
  await game.tap(levelRow(39).attrNodes[1].btn.node);
  await game.read('尚未开启');
  await game.tapBeside();
  for (const node of [levelRow(39).attrNodes[0], levelRow(40).funcNode]) {
    await game.tap(node.btn.node);
    await game.tap('learn');
    await game.run(1);
  }
  // Each kind of node is paid with its own ore, and both stocks began at 20,000.
  expect([stockOf(game, PROP_ID_MINE), stockOf(game, PROP_ID_RED_MINE)]).toEqual([
    20_000 - oreForTraining(115),
    20_000 - oreForTraining(9),
  ]);
  expect(teamOf(game).Data.StartingMax.Value).toBe(7);
  expect(teamOf(game).Data.StartingPowerVal.Value).toBeGreaterThan(power);
  await game.close();
  expect(game.isOpen('TrainingGroundView')).toBe(false);
});

it('points to an advanced node that lies out of sight', async () => {
  // With just two advanced nodes learned, the next one lies far from where the view opens, so the
  // hint has to point to it.
  const game = await Game.enter({ before: player => Object.assign(player.part(Team).training, { advanced: 2 }) });
  await game.open('TrainingGroundView');
  await game.tap('可进阶');
  // Tapping the hint moves the list: the hint disappears, and the row of level 10 comes into
  // sight.
  expect([game.sees('可进阶'), game.texts('TrainingGroundView').includes('10')]).toEqual([false, true]);
});

const forOne = oreForTraining(115);
/**
 * The second dot asks for more than the first: the ore has to pay for the next five nodes
 * together.
 */
const forFive = [115, 116, 117, 118, 119].reduce((sum, node) => sum + oreForTraining(node), 0);
// Each limit is tried with one ore too few and with the exact price, so a comparison that is off
// by one shows.
it.each([
  [forOne - 1, [0, 0]],
  [forOne, [1, 0]],
  [forFive - 1, [1, 0]],
  [forFive, [1, 1]],
])('with %i ore the dots of the training ground are %j', async (ore, dots) => {
  const before = (player: Player) => {
    setStock(player, PROP_ID_MINE, ore);
    // Without red ore no advanced node can be paid, so the dots depend on the plain ore alone.
    setStock(player, PROP_ID_RED_MINE, 0);
  };
  const game = await Game.enter({ before });
  const { TrainingModule, RedDotModule } = game.client.services;
  // Asks for the check directly and waits for it, so that the counts aren't read too early.
  await game.finish(TrainingModule.reddotCheck());
  const kinds = [RedDotEnum.RED_DOT_TYPE_TRAINING_BUILDING, RedDotEnum.RED_DOT_TYPE_TRAINING_BUILDING_FRESH];
  expect(kinds.map(dot => RedDotModule.getRedDotCount(dot))).toEqual(dots);
});

// All heroes are at the cap of their level, where they can't make a break of their own, and have as few stars as that allows.
it.each([
  { level: 30, hero: { level: 30, star: 5, levelBreaks: 0, starBreaks: 0 }, lost: 0, cap: 45, next: '队伍达到45级' },
  { level: 45, hero: { level: 49, star: 5, levelBreaks: 1, starBreaks: 0 }, lost: 0, cap: 72, next: '队伍达到72级' },
  { level: 45, hero: { level: 49, star: 5, levelBreaks: 1, starBreaks: 0 }, lost: 3, cap: 72, next: '队伍达到72级' },
  { level: 72, hero: { level: 75, star: 9, levelBreaks: 2, starBreaks: 1 }, lost: 0, cap: 100, next: '已完成全部突破' },
])('breaks level $level of the team once its tasks are claimed, with $lost replies lost', async ({ level, hero, lost, cap, next }) => {
  // The place of the row in the table is also the number of breaks that the team has already made,
  // so level and breaks can't disagree.
  const breaks = rows('TeamLevelBreak').findIndex(({ BreakRange }) => BreakRange?.Min === level);
  const before = (player: Player) => {
    // Counts each plain node unlocked up to this level as learned, which fulfils the task about
    // training.
    const normal = rows('TeamTraining').filter(node => node.UnlockLevel <= level).length;
    const team = Object.assign(player.part(Team), { level, breaks, training: { normal, advanced: 8 } });
    for (const each of team.heroes.values()) Object.assign(each, hero);
    // Exactly the experience that the level asks for, so that the break is what holds the team
    // back.
    setStock(player, PROP_ID_EXP, row('TeamLevel', { Level: level }).Exp);
  };
  const game = await Game.enter({ before });
  await game.tap('levelBreakBtn');
  // The training task grows by 45 nodes with each break: 45 for the first, 90 for the second.
  expect([game.sees(`完成${45 * (breaks + 1)}项基础训练`), game.sees('任一英雄累计升星')]).toEqual([true, true]);
  await game.tap('TeamLevelBreakView/levelBreakBtn');
  // Tasks that are done but not yet claimed don't count, so the break is refused.
  await game.read('请先完成全部突破任务');
  // Leads from an unfinished task to where it can be done, which closes the view. It is opened
  // again below, after the kills have been recorded.
  await game.tap('yellowBtn');
  await game.run(10);
  expect(game.isOpen('TeamLevelBreakView')).toBe(false);
  game.player.did(pb.TASK_TYPE.TASK_TYPE_KILL_APPOINTED_MONSTER, { id: monsters.chief.id, amount: breaks + 1 });
  await game.tap('levelBreakBtn');
  // There are four tasks. The first claim button is tapped each time, as a claimed task no longer
  // offers one, and its reward has to be closed before the next.
  for (let i = 0; i < 4; i++) {
    await game.tap('claimBtn', 0);
    await game.run(2);
    await game.close();
  }
  // Set only now, so that the losses hit the break itself and leave the claims alone.
  if (lost) game.peer.controls.on(pb.TeamLevelBreakReq, { loseReply: true }, lost);
  await game.tap('TeamLevelBreakView/levelBreakBtn');
  await game.read('队伍可以继续成长了');
  const { Data } = teamOf(game);
  // The break raises the team by one level, uses up the experience and lifts the cap. The gems
  // rise with the number of breaks: 20,200 when `breaks` is 0 and 20,400 when it is 1.
  expect([Data.TeamLevel.Value, Data.MaxTeamLevel, Data.TeamExp.Value, stockOf(game, PROP_ID_GEM)]).toEqual([
    level + 1,
    cap,
    0,
    20_200 + 200 * breaks,
  ]);
  // Closes the window of the break. The new level is announced after it and not on top of it.
  await game.tapBeside();
  await game.read(next);
  await game.read(`队伍升到了${level + 1}级`);
  await game.until(() => !game.isOpen('TeamUpgradeView'));
  expect(await reopened(game)).toEqual([]);
});

it('announces whom the team has beaten before its new level, which shows in the same place', async () => {
  const game = await Game.enter();
  const { EventManager, EventEnum } = game.client;
  await game.open('FunctionTipsView', { tip: '击败劫匪头目！', duration: 2 });
  // The event is sent by hand and the team's level stays as it is, since the test is about when
  // the window appears.
  EventManager.Instance.emit(EventEnum.TEAM_LEVEL_CHANGED, teamOf(game).Data.TeamLevel.Value + 1);
  await game.run(1);
  // The tip lasts two seconds, so after one it still has the place and the new level has to wait.
  expect([game.isOpen('FunctionTipsView'), game.isOpen('TeamUpgradeView')]).toEqual([true, false]);
  await game.until(() => game.isOpen('TeamUpgradeView'), 'the new level', 4);
  expect(game.isOpen('FunctionTipsView')).toBe(false);
});

it('shows a new level after the rewards that came with it, not between them', async () => {
  // One point short of the next level, so that the experience among the two gifts is enough to
  // reach it.
  const game = await Game.enter({ before: levelIsNear });
  const { RewardManager } = game.client.services;
  for (const item of [PROP_ID_EXP, PROP_ID_GEM]) RewardManager.onProcessRewards(gift(game, item));
  for (let shown = 0; shown < 2; shown++) {
    await game.until(() => game.isOpen('RewardDisplayView'));
    // Waits with the reward open, to give a window that doesn't keep its turn the time to appear.
    await game.run(3);
    expect(game.isOpen('TeamUpgradeView')).toBe(false);
    await game.close();
  }
  await game.until(() => game.isOpen('TeamUpgradeView'), 'the new level', 2);
});

it('celebrates a new level below the notch of a phone, and the heroes cheer', async () => {
  const game = await Game.enter();
  const { screen, nodeToScreen } = game.client;
  // Returns the height at which the level's text stands for a given notch. It waits for the
  // window's end, so that the next call opens a new one with its own inset.
  const crestAt = async (notch: number): Promise<number> => {
    screen.safeInsets.top = notch;
    await game.open('TeamUpgradeView');
    await game.until(() => isCheering(game), 'the cheers', 1);
    await game.run(1);
    const { y } = nodeToScreen(game.all('TeamUpgradeView/levelTxt')[0], 0, 0);
    await game.until(() => !game.isOpen('TeamUpgradeView'), 'its end', 15);
    return y;
  };
  const below = await crestAt(60);
  // Heights grow upwards: without a notch the text stands 60 higher than with one of 60.
  expect((await crestAt(0)) - below).toBeCloseTo(60);
});

it('a level break that becomes known during a fight is celebrated after it', async () => {
  const { game } = await enterRing();
  const { GameMapManager: maps, TeamModule } = game.client.services;
  // Raises the number on the server alone. The client gets to know it through the request in the
  // next line, in the middle of the fight.
  game.player.part(Team).breaks++;
  await game.finish(TeamModule.reqTeamLevelBreakInfo());
  await game.run(3);
  // The client already counts the second break, but its celebration has to wait until the team is
  // back on the world map.
  expect([TeamModule.Data.getLevelBreakIndex(), game.isOpen('TeamLevelBreakSuccessView')]).toEqual([2, false]);
  await game.finish(maps.turnBackToWorldMapView());
  await game.read('队伍可以继续成长了');
});

it('a beaten team is revived for gems once, however often the button is pressed, falls again and goes home to train', async () => {
  const before = (player: Player) => {
    undress(player);
    // A single hero without equipment or training, who is sure to lose against the chief.
    const team = Object.assign(player.part(Team), { lineUp: ids(militia), breaks: 1, training: { normal: 0, advanced: 1 } });
    Object.assign(team.hero(militia.id), { level: 1, star: 0 });
  };
  const { game, maps: map, putAt, somewhereIn, monsters: foes, team } = await enterWorld({ before });
  const { TeamAfterFight } = await import('#heroes/team/widgets/TeamAfterFight');
  const { Sprite } = await import('#engine/widgets/sprite');
  // Remembered before the team is moved, as the measure for the way home at the end.
  const home = team();
  await putAt(somewhereIn(7));
  await game.until(() => foes(monsters.chief.id).length);
  // Puts the team right where the chief stands and waits for the defeat. The map has to be paused,
  // the hero dead, and the one visible figure in the view has to show a frame of his death.
  const fall = async () => {
    await putAt(foes(monsters.chief.id)[0].getRealPosition());
    await game.read('原地满血复活');
    expect([map.isMapPaused(), unitsOf(game)[0].isDeathState()]).toEqual([true, true]);
    await game.run(1);
    const fallen = game.shown(TeamAfterFight)[0].figures.filter(({ node }) => node.active);
    expect(fallen.map(({ node }) => node.getComponentsInChildren(Sprite)[0].frame?.id)).toEqual([expect.stringContaining('/Die')]);
  };
  await fall();
  // The first press is refused and mustn't cost anything. The button has to work again after it.
  game.peer.controls.on(pb.RespawnTeamReq, { code: pb.ERR_CODE.ERR_CODE_NOT_ALLOWED });
  await game.tap('revive');
  // With the reply delayed, the second of the next two presses comes while the first is under way
  // and mustn't be paid for.
  game.peer.controls.on(pb.RespawnTeamReq, { delay: 3000 });
  await game.tap('revive');
  await game.tap('revive');
  await game.until(() => !game.isOpen('TeamDefeatView'));
  // One revival costs 20 gems: 20,000 - 20 = 19,980. A charge for the refused press or for the
  // double one would leave less.
  expect([stockOf(game, PROP_ID_GEM), map.isMapPaused(), unitsOf(game)[0].isDeathState()]).toEqual([19_980, false, false]);

  await fall();
  // The training ground opens only after the way home, when the defeat view has closed.
  game.expectFault(/late call of TeamDefeatView/);
  await game.tap('前往训练');
  await game.until(() => game.isOpen('TrainingGroundView'));
  await game.close();
  await game.until(() => !map.isMapPaused());
  // The gems are the same as after the first fall, so going home revives the hero without a price.
  expect([stockOf(game, PROP_ID_GEM), unitsOf(game)[0].isDeathState(), game.sees('英雄')]).toEqual([19_980, false, true]);
  // Near the starting point is enough, as the team needn't stand on the very same spot.
  expect(Math.hypot(team().x - home.x, team().y - home.y)).toBeLessThan(600);
});
