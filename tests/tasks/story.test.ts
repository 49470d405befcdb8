/*
 * Drives the main story from chosen starting points and checks that the client's panel and
 * unlocked features agree with the player's state on the peer. `atTask` prepares a new player at a
 * task, with further deeds if needed; taps on `PANEL` claim the reward or show the goal, and
 * `Pupil.learn` gets lessons and pop-ups out of the way. Early deeds, lost replies and a second
 * login test that progress is neither lost nor paid twice. The later tests cover the order of
 * windows, the unlocking of features, and jumps to views.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { monsters as kinds, maps, taskIDs, tasks, teleports } from '#content/world';
import { EventEnum } from '#framework/lists/EventEnum';
import { Features, openFeatures, Story, skipTo } from '#peer/handlers/tasks';
import type { Player } from '#peer/Player';
import { Team } from '#peer/rules/Team';
import { Explored } from '#peer/world/Explored';
import { pb } from '#protocol/pb';
import { patience } from '#scripts/patience';
import { levelIsNear } from '#tests/heroes/play';
import { areaOf } from '#ui/helpers/areaOf';
import { MenuIDEnum } from '#ui/lists/MenuIDEnum';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { enterWorld } from '../map/world';
import { endGame, Game } from '../play/Game';
import { overlap } from '../play/overlap';
import { Pupil } from './Pupil';

vi.setConfig({ testTimeout: patience(2) });
afterEach(endGame);

const { FEATURE_UNLOCK_TYPE: F, TASK_TYPE: T, PROP_ID } = pb;
const PANEL = 'MainTaskView/panel';

/**
 * Options for entering the game. `more` runs after the skip to the task, so its deeds come on top
 * of the state that the skip sets. `as const` keeps 'new' a literal type instead of a plain
 * string.
 */
const atTask = (task: { id: number }, more?: (player: Player) => void) =>
  ({
    as: 'new',
    before(player: Player) {
      skipTo(player, task);
      more?.(player);
    },
  }) as const;
const panel = (game: Game): string[] => game.texts('MainTaskView');
const killed = (amount: number) => (player: Player) => player.did(T.TASK_TYPE_KILL_MONSTER, { amount });

async function loginAgain({ peer, storage }: Game): Promise<Game> {
  // The old session has to end first. The same peer and storage are then handed on, so the player
  // continues with what both have kept.
  await endGame();
  return Game.enter({ as: 'new', peer, storage });
}

it("counts kills, unlocks the bag with its pop-up, gives the reward, and continues with the server's next task", async () => {
  const { game, services, world, monsters, putAt, kill } = await enterWorld(atTask(tasks.clearFields, killed(4)));
  const features = services.FeatureUnlockModule;
  await game.run(1);
  expect(panel(game)).toEqual(['去风车山坡\n击败6只怪物', '4/6', '主线']);
  expect(features.getFeatureUnLockTip(F.FEATURE_UNLOCK_TYPE_TASK_BOARD)).toBe('再完成5个主线任务后解锁');

  const seen: string[] = [];
  // Records each window that opens, because the pop-up may be closed again by the time `learn`
  // returns.
  (await import('#framework/bus/EventManager')).EventManager.Instance.on(EventEnum.UI_OPEN, ({ name }) => void seen.push(name), seen);
  await putAt(world.getTileObjectPosByName(`task${tasks.clearFields.id}`)!);
  await game.until(() => monsters(kinds.slime.id).length);
  expect(features.isFeatureUnlock(F.FEATURE_UNLOCK_TYPE_BAG)).toBe(false);
  // Four kills were made in advance, so two are needed. More slimes may stand here, and the check
  // before each kill stops at the sixth.
  for (const slime of monsters(kinds.slime.id)) if (!services.MainTaskModule.Data.isFinish) await kill(slime);
  await new Pupil(game).learn();
  expect(seen).toContain('FeatureUnlockView');
  expect([F.FEATURE_UNLOCK_TYPE_BAG, F.FEATURE_UNLOCK_TYPE_EMAIL].every(feature => features.isFeatureUnlock(feature))).toBe(true);

  await game.tap(PANEL);
  await game.read('去风车山坡西边\n收集40份木材');
  // The reward's wood counts for the next task, both in the client and on the server.
  await game.read('20/40');
  // The new login must keep the claimed task and the 20 logs, and must not present the feature
  // again.
  const again = await loginAgain(game);
  await again.run(3);
  expect(panel(again)).toEqual(['去风车山坡西边\n收集40份木材', '20/40', '主线']);
  expect([again.isOpen('FeatureUnlockView'), again.client.services.MainTaskModule.isCompleteTaskId(tasks.clearFields.id)]).toEqual([
    false,
    true,
  ]);
  await again.tap('更多');
  expect(again.sees('背包')).toBe(true);
});

it('lets the reward fly from the middle, so that the next task can be read', async () => {
  const { game } = await enterWorld(atTask(tasks.clearFields, killed(6)));
  await new Pupil(game).learn();
  const card = areaOf(game.all('panel').find(({ activeInHierarchy }) => activeInHierarchy)!);
  await game.press(PANEL);
  const flying = () => ['Gold', 'Wood', 'Meat'].flatMap(kind => game.all(kind));
  await game.until(() => flying().length);
  // Waits until just before the first icon swoops up.
  await game.run(0.8);
  // Many icons have to be in the air, or the next check could pass on an empty list.
  expect(flying().length).toBeGreaterThan(15);
  expect(flying().some(icon => overlap(card, areaOf(icon)))).toBe(false);
});

it('lets the team rise by its reward, without waiting for the next kill', async () => {
  const game = await Game.enter(atTask(tasks.clearFields, killed(6)));
  const { Data } = game.client.services.TeamModule;
  const before = Data.TeamLevel.Value;
  await game.press(PANEL);
  await game.until(() => Data.TeamLevel.Value > before, 'the new level', 1);
  const { player } = game;
  // The client's values are compared with the peer's, so a level that only the display has raised
  // would fail.
  expect([Data.TeamLevel.Value, Data.TeamExp.Value]).toEqual([player.part(Team).level, player.count(PROP_ID.PROP_ID_EXP)]);
});

it('gives the reward once, even after a lost reply and a second press', async () => {
  const game = await Game.enter(atTask(tasks.clearFields, killed(6)));
  const had = game.player.count(PROP_ID.PROP_ID_COIN);
  // The first claim is paid, but its answer is lost. The second press must lead on to the next
  // task without a second payment: 50 coins more, on the peer and in the client alike.
  game.peer.controls.on(pb.CompleteMainTaskReq, { loseReply: true });
  await game.tap(PANEL);
  await game.run(1);
  await game.tap(PANEL);
  await game.read('去风车山坡西边\n收集40份木材');
  const coins = [game.player.count(PROP_ID.PROP_ID_COIN), game.client.services.PropModule.getConsumePropCount(PROP_ID.PROP_ID_COIN)];
  expect(coins).toEqual([had + 50, had + 50]);
});

it("shows the next task and the team's new level by itself even if every attempt's reply was lost", async () => {
  const game = await Game.enter(atTask(tasks.clearFields, killed(6)));
  const { Data } = game.client.services.TeamModule;
  const before = Data.TeamLevel.Value;
  // The 3 makes the loss last for several attempts, so the client can't learn of the reward from
  // the answer to its claim.
  game.peer.controls.on(pb.CompleteMainTaskReq, { loseReply: true }, 3);
  await game.tap(PANEL);
  // The bag reads the stock, and so the experience, before the lost request is given up.
  await game.open('BagMainView');
  await game.run(1);
  await game.close();
  await game.read('去风车山坡西边\n收集40份木材');
  await game.until(() => Data.TeamLevel.Value > before, 'the new level', 1);
});

it('shows what is left to do if the server has counted less', async () => {
  const game = await Game.enter(atTask(tasks.clearFields, killed(2)));
  // Only the client counts these: it has 2 + 4 = 6 kills while the peer knows of 2. The claim must
  // bring the panel back to 2/6 and leave the story where it is.
  game.client.services.MainTaskModule.Data.addProgress(4);
  await new Pupil(game).learn();
  await game.tap(PANEL);
  await game.read('2/6');
  expect([game.sees('点击领取'), game.player.part(Story).taskID]).toEqual([false, tasks.clearFields.id]);
});

it('fills the bar of a task that is already met, and ignores taps meanwhile', async () => {
  // One advanced training is done already, so the task that follows this one is met as soon as it
  // appears.
  const game = await Game.enter(atTask(tasks.basicTraining, player => (player.part(Team).training = { normal: 3, advanced: 1 })));
  await game.press(PANEL);
  await game.until(() => game.client.services.MainTaskModule.Data.TaskID === tasks.advancedTraining.id);
  await game.until(() => game.client.services.MainTaskModule.Data.isFinish);
  await game.run(0.4);
  // The data says finished, but the bar is still filling. This press must claim nothing, so the
  // peer's story stays at the advanced training.
  await game.press(PANEL);
  await game.read('点击领取');
  // The description is the second text here, while an unfinished task has it first.
  expect([game.player.part(Story).taskID, panel(game)[1]]).toEqual([tasks.advancedTraining.id, '完成一次进阶训练']);
});

it("counts an elite monster that fell before the story asked for it, and doesn't bring it back for three minutes", async () => {
  const strong = (player: Player) => {
    player.did(T.TASK_TYPE_GODDESS_UPGRADE_TIMES);
    for (const hero of player.part(Team).heroes.values()) hero.level = 40;
  };
  const { game, world, monsters, putAt, kill } = await enterWorld(atTask(tasks.wakeGoddess, strong));
  const isBack = () => monsters(kinds.slimeKing.id).some(unit => unit.isAlive());
  await putAt(world.getTileObjectPosByName(`task${tasks.beatSlimeKing.id}`)!);
  await game.until(isBack);
  // He falls while the story still asks for the goddess; the kill has to count for the task after
  // that.
  await kill(monsters(kinds.slimeKing.id)[0]);
  await new Pupil(game).learn();
  await game.tap(PANEL);
  await game.until(() => game.client.services.MainTaskModule.Data.TaskID === tasks.beatSlimeKing.id);
  // The claimed task is still leaving the screen.
  await game.run(0.4);
  await game.read('点击领取');
  await game.tap(PANEL);
  await game.until(() => game.player.part(Story).taskID === tasks.ruinsMist.id);
  // He must still be gone after these 150 seconds, and the wait for his return begins only then.
  await game.run(150);
  expect(isBack()).toBe(false);
  await game.until(isBack, 'his return', 40);
});

it.each([
  ['ore that was mined', tasks.passTeleport, T.TASK_TYPE_GATHER_MINE_MATERIAL, 15],
  ['levels that heroes gained', tasks.recruit, T.TASK_TYPE_UPGRADE_HERO_TIMES, 20],
])('counts %s before the story asked for it', async (_, former, deed, amount) => {
  // One preparation serves both rows: the teleport meets the first starting task, the recruited
  // hero the second. The deed itself belongs to the task that follows.
  const done = (player: Player) => {
    player.part(Explored).add(maps.homeland.id, pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_TELEPORTATION, teleports.pass.id);
    player.did(T.TASK_TYPE_PUB_RECRUIT_HERO);
    player.did(deed, { amount });
  };
  const game = await Game.enter(atTask(former, done));
  await game.tap(PANEL);
  await game.until(() => game.client.services.MainTaskModule.Data.TaskID === taskIDs[taskIDs.indexOf(former.id) + 1]);
  await game.read(`${amount}/${amount}`, 5);
  await game.read('点击领取', 5);
});

it("a tap shows the task's goal on the map, but not twice within three seconds", async () => {
  const { game, maps } = await enterWorld(atTask(tasks.chopWood));
  await game.tap(PANEL);
  expect(maps.isMapPaused()).toBe(true);
  await game.until(() => !maps.isMapPaused());
  // This tap falls just after the map has resumed, still within the three seconds: it gets a hint,
  // and the map goes on.
  await game.tap(PANEL);
  expect([game.sees('刚刚看过了，过几秒再看吧'), maps.isMapPaused()]).toEqual([true, false]);
});

it('the task to leave the island is met if the player has left it before', async () => {
  const game = await Game.enter(atTask(tasks.leaveIsland));
  await game.read('点击领取');
  await game.tap(PANEL);
  await game.until(() => game.client.services.MainTaskModule.getCurMainTaskID() > tasks.leaveIsland.id);
});

it('names the place of a goal on another map; after the last task the panel is gone, and all is complete', async () => {
  // Without `atTask` the player stands at the wolf lord's task, the last of the story.
  const game = await Game.enter();
  // The goal is in no list of places, so the card names the way.
  expect(game.sees('经龙脊山西北去北境\n击败镜霜狼主')).toBe(true);
  await game.tap(PANEL);
  expect(game.texts().some(text => text.startsWith('目标位于'))).toBe(true);
  game.player.did(T.TASK_TYPE_KILL_APPOINTED_MONSTER, { id: kinds.wolfLord.id });
  // The deed was recorded on the peer, so the client is made to check before the panel is tapped
  // to claim.
  await game.finish(game.client.services.MainTaskModule.Data.checkTaskFinish());
  await game.run(1);
  await game.tap(PANEL);
  await game.until(() => !game.isOpen('MainTaskView'));
  const { peer, storage } = game;
  await endGame();
  const again = await Game.enter({ peer, storage });
  const story = again.client.services.MainTaskModule;
  // An id of 0 stands for the end of the story, and every task must then count as complete.
  expect([again.isOpen('MainTaskView'), story.getCurMainTaskID()]).toEqual([false, 0]);
  expect(Object.values(tasks).every(({ id }) => story.isCompleteTaskId(id))).toBe(true);
});

it('shows the new level from the last reward after the new hero', async () => {
  const game = await Game.enter({
    before(player) {
      // The level and the last task are both prepared, so that a single claim brings the new hero
      // and the new level together.
      levelIsNear(player);
      player.did(T.TASK_TYPE_KILL_APPOINTED_MONSTER, { id: kinds.wolfLord.id });
    },
  });
  await game.tap(PANEL);
  await game.until(() => game.isOpen('PubNewHeroView'));
  // Looks twelve times in three seconds, since the level's window must wait for as long as the
  // hero's is open, not just at one moment.
  for (let i = 0; i < 12; i++) {
    await game.run(0.25);
    expect(game.isOpen('TeamUpgradeView')).toBe(false);
  }
  await game.close();
  await game.until(() => game.isOpen('TeamUpgradeView'), 'the new level', 2);
});

it('presents features one after the other once other windows are closed; an early close still shows the icon', async () => {
  const shut = [F.FEATURE_UNLOCK_TYPE_TASK_BOARD, F.FEATURE_UNLOCK_TYPE_ILLUSTRATED];
  // The default player has these features already; both are taken away so that one finished task
  // can present two in a row.
  const game = await Game.enter({ before: player => shut.map(feature => player.part(Features).open.delete(feature)) });
  const { FeatureUnlockModule, MenuViewManager, GameUIManager, ViewForms } = game.client.services;
  const opacityOf = (id: MenuIDEnum) => MenuViewManager.getMenuViewCtrlWithPageEnum()?.getMenuIconView(id)?.node.opacity;
  await game.open('BagMainView');
  // Unlocks both while the bag is open. Nothing may be presented until the bag is closed.
  FeatureUnlockModule.updateMainTask(tasks.rescueMiner.id);
  await game.run(1);
  expect(game.isOpen('FeatureUnlockView')).toBe(false);
  await game.close();
  await game.read('任务板');
  // The menu icon is invisible while its feature is being presented. An early close skips the
  // flight to the menu, so the icon must become opaque then as well.
  expect(opacityOf(MenuIDEnum.CONST_DAILY_TASKS)).toBe(0);
  await game.finish(GameUIManager.closeView(ViewForms.FeatureUnlockView));
  expect(opacityOf(MenuIDEnum.CONST_DAILY_TASKS)).toBe(255);
  await game.until(() => game.isOpen('FeatureUnlockView') && game.texts('FeatureUnlockView').includes('图鉴'));
  await game.until(() => !game.isOpen('FeatureUnlockView'), 'the end of the flight', 3);
  expect(opacityOf(MenuIDEnum.CONST_ILLUSTRATED)).toBe(255);
});

it.each(['stays', 'leaves for another map'])('presents the feature for a beaten boss after his fall if the player %s', async what => {
  const strong = (player: Player) => {
    for (const hero of player.part(Team).heroes.values()) hero.level = 40;
  };
  const { game, services, world, monsters, putAt, kill, changeMap } = await enterWorld(atTask(tasks.beatStoneKing, strong));
  await putAt(world.getTileObjectPosByName(`task${tasks.beatStoneKing.id}`)!);
  await game.until(() => monsters(kinds.stoneKing.id).length);
  await kill(monsters(kinds.stoneKing.id)[0]);
  // The unlock counts at once with the kill; only its presentation waits.
  expect(services.FeatureUnlockModule.isFeatureUnlock(F.FEATURE_UNLOCK_TYPE_CHALLENGE)).toBe(true);
  // Eight looks in two seconds would catch a window that opens too soon after the fall. In the
  // other case the map changes while the presentation is still due, and it must not get lost.
  if (what === 'stays')
    for (let i = 0; i < 8; i++) {
      await game.run(0.25);
      expect(game.isOpen('FeatureUnlockView')).toBe(false);
    }
  else await changeMap(maps.northland.id);
  await game.until(() => game.isOpen('FeatureUnlockView'), 'the new feature', 10);
});

it('unlocks the same features as the server all along the story, each once, and presents those with an icon', async () => {
  const game = await Game.enter(atTask(tasks.clearFields));
  const { FeatureUnlockModule: features } = game.client.services;
  const { EventManager } = await import('#framework/bus/EventManager');
  const announced: number[] = [];
  const presented: string[] = [];
  EventManager.Instance.on(EventEnum.FEATURE_UNLOCK_EVENT, ({ FeatureType }) => void announced.push(FeatureType), announced);
  for (const id of taskIDs.slice(taskIDs.indexOf(tasks.clearFields.id))) {
    // Puts the peer at the task after `id`, or at 0 after the last one. The client is then told
    // that `id` is done, and both must have the same features open.
    Object.assign(game.player.part(Story), { taskID: taskIDs[taskIDs.indexOf(id) + 1] ?? 0, since: 1_000_000 });
    features.updateMainTask(id);
    await game.run(1);
    // The second text of the pop-up is the feature's name. A task that opens no pop-up adds
    // nothing to the list.
    if (game.isOpen('FeatureUnlockView')) presented.push(game.texts('FeatureUnlockView')[1]);
    await game.until(() => !game.isOpen('FeatureUnlockView'), 'the end of the flight', 3);
    // Windows left open would hold back the next presentation.
    await game.finish(game.client.services.GameUIManager.closeAllView(ViewLayer.Popup));
    expect(new Set(Object.values(F).filter(feature => features.isFeatureUnlock(feature)))).toEqual(openFeatures(game.player));
  }
  // A feature announced twice would make the set smaller than the list.
  expect(new Set(announced).size).toBe(announced.length);
  expect(presented).toEqual(['背包', '七日签到', '任务板', '商店', '福利中心', '活动中心', '图鉴', '排行榜', '挑战']);
});

it('keeps a node hidden until its task is claimed', async () => {
  const game = await Game.enter(atTask(tasks.clearFields, killed(6)));
  const { BubbleOpenCloseNode } = await import('#tasks/core/BubbleOpenCloseNode');
  const { Node } = await import('#engine/node');
  const gated = new Node();
  gated.addComponent(BubbleOpenCloseNode, { configKey: 'ShowNotFullHeroMenuTip' });
  // The gate is tried on a bare node. It must be inactive in the scene first, or its opening after
  // the claim would prove nothing.
  game.client.director.scene!.add(gated);
  expect(gated.active).toBe(false);
  await game.tap(PANEL);
  await game.until(() => gated.active, 'the gate', 3);
});

it('opens assistants with the fifth hero of level 15, counting the one that has just risen', async () => {
  const game = await Game.enter({
    before(player) {
      player.part(Features).open.delete(F.FEATURE_UNLOCK_TYPE_HERO_ASSIST);
      // From the fifth hero on all are at level 13, so that only the first four can count.
      for (const hero of [...player.part(Team).heroes.values()].slice(4)) hero.level = 13;
    },
  });
  const features = game.client.services.FeatureUnlockModule;
  const UnitID = [...game.player.part(Team).heroes.keys()][4];
  expect(features.getAssistFeatureUnlockTips()).toBe('5名英雄达到15级后解锁助战');
  // The same hero rises twice. At 14 there are still just four heroes of level 15; at 15 he is the
  // fifth, and his own update must already count.
  const opened = [14, 15].map(Level => {
    features.updateUpgradeHero(new pb.BriefHeroInfo({ UnitID, Level }));
    return features.isFeatureUnlock(F.FEATURE_UNLOCK_TYPE_HERO_ASSIST);
  });
  expect(opened).toEqual([false, true]);
});

it('tells what unlocks the daemons, even if the server has no text for that task', async () => {
  const { client } = await Game.enter(atTask(tasks.clearFields));
  const { languages } = await import('#framework/text/languages');
  const tip = () => client.services.FeatureUnlockModule.getDaemonFeatureUnlockTips();
  expect(tip()).toBe('完成主线任务“去龙脊山西北开启北境的传送法阵”后解锁');
  // Without this text the tip has no task to quote and falls back to the number of tasks that are
  // left.
  delete languages[`task_desc_${tasks.reachNorthland.id}`];
  expect(tip()).toMatch(/^再完成\d+个主线任务后解锁$/);
});

it("opens the view in which an activity's task can be done", async () => {
  const game = await Game.enter({ before: player => player.part(Features).open.delete(F.FEATURE_UNLOCK_TYPE_HERO_AWAKE) });
  const { TaskJumpUtils } = await import('#tasks/TaskJumpUtils');
  const { JumpUtils } = await import('#ui/jump/JumpUtils');
  const jumpTo = vi.spyOn(JumpUtils, 'jumpTo');
  const hero = game.player.part(Team).lineUp[1];
  // Each case has the task's type, its parameter, the view that must open, and the second argument
  // of the jump. Only the listed fields are compared, so `{}` accepts any object.
  const cases = [
    [T.TASK_TYPE_HERO_UPGRADE_STAR, hero, 'HeroDetailView', { params: { selectedIdx: 2 } }],
    [T.TASK_TYPE_HERO_AWAKE, hero, 'HeroDetailView', { params: { selectedIdx: 3 } }],
    [T.TASK_TYPE_CONSUME_PROP, PROP_ID.PROP_ID_COIN, 'PubMainView', {}],
    [T.TASK_TYPE_OWN_GEM_COUNT_IN_GEM_STORE, 0, 'ShopView', pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_GEM],
  ] as const;
  for (const [type, id, form, argument] of cases) {
    TaskJumpUtils.startJump(type, [id]);
    await game.run(1.5);
    expect([game.isOpen(form), jumpTo.mock.lastCall?.[1]]).toMatchObject([true, argument]);
  }
  // The shop is still open from the last case, and the jump for wood has to close it.
  TaskJumpUtils.startJump(T.TASK_TYPE_CONSUME_PROP, [PROP_ID.PROP_ID_WOOD]);
  await game.until(() => !game.isOpen('ShopView'));
});
