/*
 * Plays the tutorial in a running game, the way a player would, and checks which scripts run,
 * where the finger points and what both sides of the game hold afterwards. Nearly every test
 * starts with enroll, whose Pupil walks, taps through the lessons and records scripts, fingers and
 * taps for the later comparisons. Hooks in game.onFrame and pupil.look watch what shows only for a
 * moment, so they have to be set before the step they observe. Tests about later lessons prepare
 * the server's player in a before callback, which spares them the story up to that point.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { buildings, fallenHeroes, heroes, maps, mists, tasks } from '#content/world';
import type { Node } from '#engine/node';
import { Features, Story, skipTo } from '#peer/handlers/tasks';
import type { Player } from '#peer/Player';
import { RecruitPool } from '#peer/rules/RecruitPool';
import { Team } from '#peer/rules/Team';
import { Explored } from '#peer/world/Explored';
import { pb } from '#protocol/pb';
import { patience } from '#scripts/patience';
import { NoviceStartPoint as Point } from '#ui/menu/NoviceStartPoint';
import { type EnterOptions, endGame, Game } from '../play/Game';
import { overlap } from '../play/overlap';
import { frame } from '../play/Visitor';
import { enterTown, visit } from '../world/tour';
import { goalOf, wakeTheBoss } from './island';
import { Pupil } from './Pupil';

vi.setConfig({ testTimeout: patience(4) });
afterEach(endGame);

const { PROP_ID } = pb;

/**
 * The options are spread last, so a caller can replace the defaults: with { as: 'settled' } the
 * game is entered as that player while tutorial stays true.
 */
async function enroll(options: EnterOptions = {}) {
  const game = await Game.enter({ as: 'new', tutorial: true, ...options });
  return { game, pupil: new Pupil(game), services: game.client.services, novice: game.client.services.NoviceModule };
}
/**
 * Claims the finished main task and plays whatever lesson the claim sets off. The prompt is
 * awaited first, because the panel may be tapped only once there is something to claim.
 */
async function claim(game: Game, pupil: Pupil): Promise<void> {
  await game.read('点击领取');
  await game.tap('MainTaskView/panel');
  await pupil.learn();
}

it('takes a newcomer from the beach to the fields, by taps where the finger points', async () => {
  const { game, pupil, services } = await enroll();
  expect(game.isOpen('MainTaskView')).toBe(false);
  const { chestParentNode: arrow } = pupil.world.MapElementView!;
  const seconds = { shown: 0, whileTaught: 0 };
  // Counts for how long the arrow is visible, and for how long it is visible during a lesson. A
  // frame with the arrow but no lesson sets whileTaught back to 0, whereas a frame without the
  // arrow leaves both counters as they are. An overlap of up to 0.6 is tolerated while one gives
  // way to the other.
  game.onFrame.push(() => {
    if (!arrow.active) return;
    seconds.shown += frame;
    seconds.whileTaught = pupil.isTaught ? seconds.whileTaught + frame : 0;
    if (seconds.whileTaught > 0.6) throw new Error('the arrow stands while somebody speaks');
  });
  // The real method is fetched before the spy replaces it; otherwise the mock would call itself
  // without end. It is a plain function rather than an arrow function, so that this is the pool on
  // which take was called.
  const { take } = RecruitPool.prototype;
  vi.spyOn(RecruitPool.prototype, 'take').mockImplementation(function (this: RecruitPool, bet) {
    // The real result is kept and only surprise is overwritten, so that the check of the badge
    // below does not depend on what was drawn.
    return { ...take.call(this, bet), surprise: 2 };
  });
  const { PubCardItemView } = await import('#heroes/recruit/cards/PubCardItemView');
  pupil.look = step => {
    if (step !== 'NovicePub 5!') return;
    // The tutorial darkens the screen only after the surprise's badge has appeared.
    const badges = game.shown(PubCardItemView).map(({ surprisedAnim }) => surprisedAnim.node.active && !surprisedAnim.isPlaying());
    // Exactly one card may carry the badge, and its animation must be over by the time the step is
    // looked at. A card whose animation still plays counts as false.
    expect(badges.filter(Boolean)).toHaveLength(1);
  };
  await wakeTheBoss(game, pupil);
  // Without this lower bound the frame hook above would also pass if the arrow had never appeared.
  expect(seconds.shown).toBeGreaterThan(5);
  await pupil.goTo(goalOf(tasks.leaveIsland), 120);
  await pupil.useUnit();
  await pupil.learn(3);
  await pupil.walkTo(goalOf(buildings.pub));
  await pupil.learn(3);

  expect(pupil.scripts).toEqual([
    'NoviceStart',
    'NoviceAttackTips',
    'NoviceSelectHero',
    'NoviceHelpLastHero',
    'NoviceUnlockMisty',
    'NoviceStartBoss',
    'NoviceGoNextMap',
    'NoviceNewStart',
    'NovicePub',
    'NoviceUpgradeHero',
  ]);
  // The numbers are the steps of the script at which the finger pointed, in order. Adding or
  // moving a step in a script therefore changes these lists.
  expect(pupil.fingersOf('NovicePub')).toEqual([1, 4, 5]);
  expect(pupil.fingersOf('NoviceUpgradeHero')).toEqual([3, 4, 5, 6, 7, 8, 10, 11]);
  // Reads the team on the server's side, so the taps must have led to accepted requests and not
  // merely to a changed screen.
  const team = game.player.part(Team);
  expect([team.lineUp.length, team.lineUp.includes(heroes.mage.id), [...team.heroes.values()].some(hero => hero.level === 2)]).toEqual([
    4,
    true,
    true,
  ]);
  await claim(game, pupil);
  // The claim has to move the story on to the next task, and the lesson must leave no view open
  // over the map.
  expect([services.MainTaskModule.getCurMainTaskID(), services.GameUIManager.hasShowingView()]).toEqual([tasks.clearFields.id, false]);
  // The activities for newcomers begin.
  expect(services.ActivityModule.Data.getActivityInfoByActivityType(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_NOVICE_SIGN)).toBeTruthy();
});

it('shows the first slimes as they drop in one after the other, and then the team again', async () => {
  const { game, pupil } = await enroll();
  const { screen, nodeToScreen, services } = game.client;
  // Looks the units up anew on each call, since the slimes appear while the script runs. The three
  // points are joined into one list.
  const slimes = () => [1001008, 1001012, 1001013].flatMap(point => pupil.world.MapView!.getMonsterUnitWithNoviceCfg(8001101, point));
  // Compares only the horizontal position with the middle of the screen. On a screen 720 wide, x =
  // 700 is 340 from the middle and counts as seen; x = 730 is 370 away and does not.
  const isSeen = ({ node }: { node: Node }) => Math.abs(nodeToScreen(node, 0, 0).x - screen.width / 2) < screen.width / 2;
  const counts = new Set<number>();
  const seen = new Set<number>();
  game.onFrame.push(() => {
    // Samples only while the map is paused and the fourth step of the script was the last one
    // tapped, which is the stretch in which the slimes drop in.
    if (!services.GameMapManager.isMapPaused() || pupil.taps.at(-1) !== 'NoviceAttackTips 4') return;
    counts.add(slimes().filter(slime => slime.tiledUserData?.isActive).length);
    for (const slime of slimes()) if (slime.node.child('TransitionSprite')?.active && isSeen(slime)) seen.add(slime.IndexID);
  });
  await pupil.goTo(goalOf(tasks.firstRescue), 120);
  // A Set keeps the order in which values were first added, so this list proves that the slimes
  // arrived singly: two at once would give, for example, 0, 1, 3. The second number says that each
  // of the three was on screen during its entrance.
  expect([[...counts], seen.size]).toEqual([[0, 1, 2, 3], 3]);
  const { x } = nodeToScreen(pupil.world.getAllHeroUnitList()[0].node, 0, 0);
  // Afterwards the camera must be back, with the first hero less than 100 from the middle of the
  // screen.
  expect(Math.abs(x - screen.width / 2)).toBeLessThan(100);
});

it.each([
  ['a phone', 720, 1280],
  ['a desktop', 1440, 810],
])('warns of the boss on %s where the warning hides neither him nor a hero', async (_, width, height) => {
  const { game, pupil } = await enroll();
  const [{ areaOf }, { MapCover }] = await Promise.all([import('#ui/helpers/areaOf'), import('#ui/helpers/MapCover')]);
  const { TopView } = await import('#ui/topBar/TopView');
  const { NoviceBossModule } = await import('#tasks/tutorial/NoviceBossModule');
  game.client.screen.resize(width, height);
  const looks: boolean[] = [];
  // Tests each frame in which the warning is visible, because the boss, the heroes and the camera
  // may move meanwhile. One look is true if the words cover the box around the boss or hide a
  // hero.
  game.onFrame.push(() => {
    const warning = game.shown(TopView)[0]?.jingjienode;
    if (!warning?.activeInHierarchy) return;
    const words = areaOf(warning.children[0]);
    const isOverBoss = game
      .shown(NoviceBossModule)
      .some(({ node }) => overlap(words, areaOf(node, { left: -60, right: 60, bottom: 100, top: 230 })));
    looks.push(isOverBoss || MapCover.hidesHero(words));
  });
  await wakeTheBoss(game, pupil);
  await game.until(() => pupil.isTaught, 'the catch', 10);
  // More than 100 looks are demanded so that a warning that never showed, or only flashed up,
  // cannot pass as one that hides nobody.
  expect([looks.length > 100, looks.filter(Boolean).length]).toEqual([true, 0]);
});

it('sends a team that the boss has caught back to the beach, from where it gets away, also after a new login', async () => {
  const { game, pupil, novice } = await enroll();
  // Copies the coordinates, so that they stay those of the start even if the position object is
  // changed in place later.
  const beach = { ...pupil.world.getTeamUnitPos()! };
  await wakeTheBoss(game, pupil);
  // The spy is set after the boss has woken, so its first call is the arrow that shows the way of
  // flight and not one from the walk before. The position read next is the point from which that
  // way is measured.
  const arrow = vi.spyOn(pupil.world.MapElementView!, 'showArrow');
  const { x, y } = pupil.world.getTeamUnitPos()!;
  await game.until(() => pupil.isTaught, 'the catch', 10);
  // The arrow follows the road, which bends: straight towards the portal the team would soon run into trees.
  const way = (arrow.mock.calls[0][0] * Math.PI) / 180;
  const ahead = [200, 400, 600, 800, 1000].map(far => ({ x: x + far * Math.cos(way), y: y + far * Math.sin(way) }));
  expect(ahead.map(at => pupil.world.checkBlockAtLocalPos(at))).not.toContain(true);
  await pupil.learn();
  // Once the lesson about the catch is over, the chase must be off, the team must stand where it
  // began, and all three heroes must be alive.
  expect([pupil.scripts.at(-1), novice.BossChasing]).toEqual(['NoviceForcedTeleportation', false]);
  expect(pupil.world.getTeamUnitPos()).toMatchObject({ x: expect.closeTo(beach.x), y: expect.closeTo(beach.y) });
  expect(pupil.world.getAllHeroUnitList().map(hero => hero.isDeathState())).toEqual([false, false, false]);

  await endGame();
  // The new session gets the same peer and storage, so the server's state and what the client
  // stored carry over as in a real login.
  const again = await enroll({ peer: game.peer, storage: game.storage });
  // Gives a lesson time to start. Without this wait, isTaught would be false merely because
  // nothing had happened yet.
  await again.game.run(2);
  expect({ isNovice: again.novice.checkIsNovice(), isTaught: again.pupil.isTaught, isTaskOpen: again.game.isOpen('MainTaskView') }).toEqual(
    { isNovice: true, isTaught: false, isTaskOpen: false },
  );
  await again.pupil.goTo(goalOf(tasks.leaveIsland), 120);
  await again.pupil.useUnit();
  await again.game.read('重开城里的酒馆');

  // A player who stops on the quay is led on from there.
  await endGame();
  const third = await enroll({ peer: game.peer, storage: game.storage });
  await third.pupil.learn(3);
  await third.pupil.walkTo(goalOf(buildings.pub));
  await third.pupil.learn(3);
  // Only the last three scripts are compared, so anything this session plays before them does not
  // matter here.
  expect(third.pupil.scripts.slice(-3)).toEqual(['NoviceNewStart', 'NovicePub', 'NoviceUpgradeHero']);
});

it('a player who rescued the archer first is told what the lamp lacks, and led back for it', async () => {
  const { game, pupil } = await enroll();
  const { world } = pupil;
  // Going to the second rescue first leaves the first one undone, and so the lamp falls short at
  // the mist.
  await pupil.goTo(goalOf(tasks.secondRescue), 120);
  await pupil.useUnit();
  await pupil.goTo(goalOf(tasks.islandMist), 120);
  await pupil.tapUnit();
  await game.read('提灯不足', 1);
  const arrow = vi.spyOn(world.MapElementView!, 'showArrow');
  await game.until(() => arrow.mock.calls.length, 'the arrow', 8);
  // The angle counts from the positive x axis, so an absolute value above 90 points to the left:
  // 180 is straight left, 45 would be to the right. The friend who was passed by must indeed stand
  // at a smaller x than the team.
  const way = arrow.mock.calls[0][0];
  const friend = world.MapView!.getTileObjectPosByName(goalOf(tasks.firstRescue));
  expect([Math.abs(way) > 90, friend!.x < world.getTeamUnitPos()!.x]).toEqual([true, true]);
});

it('an arrow marks the goal for a player who stops just before it', async () => {
  const { game, pupil } = await enroll({ before: player => player.give({ PropID: PROP_ID.PROP_ID_MEAT, Value: 3 }) });
  await pupil.goTo(goalOf(tasks.firstRescue), 280);
  // Spying begins only after the walk, so that arrows shown on the way do not count as the one for
  // standing still.
  const arrow = vi.spyOn(pupil.world.MapElementView!, 'showArrow');
  await game.until(() => arrow.mock.calls.length, 'the arrow', 8);
  expect(arrow.mock.calls[0][1]).toBeLessThan(200);
});

it('an arrow leads on a player who strays to where the top bar covers the slimes', async () => {
  const { game, pupil } = await enroll();
  game.client.screen.resize(1440, 810);
  await pupil.learn();
  await game.walk(0, -1, 5.5);
  const arrow = vi.spyOn(pupil.world.MapElementView!, 'showArrow');
  // This wait is the whole check: the test fails if no arrow is shown within the given time.
  await game.until(() => arrow.mock.calls.length, 'the arrow', 8);
});

it.each([0, 1500])('teaches training, whose first node counts for the next task, also if its page loads for %i ms', async delay => {
  const { game, pupil } = await enroll({
    before: player => {
      skipTo(player, tasks.openTraining);
      player.give({ PropID: PROP_ID.PROP_ID_MINE, Value: 15 });
    },
  });
  await enterTown(game);
  // Delays the reply that the training page needs. The script must wait for the page and still
  // point at the same steps as it does without a delay.
  game.peer.controls.on(pb.GetTeamTrainingInfoReq, { delay }, 2);
  await pupil.learn();
  await game.close();
  // The scripts take two sittings: the page is closed after the first, and the second plays what
  // comes then.
  await pupil.learn();
  expect(pupil.scripts).toEqual(['NoviceNewTraining', 'NoviceTraining', 'NoviceFindMorePartner']);
  expect([pupil.fingersOf('NoviceTraining'), game.player.part(Team).training.normal]).toEqual([[1, 4, 5], 1]);
  await claim(game, pupil);
  // The new task already stands at one of three right after the claim, since the node bought
  // during the lesson counts for it.
  await game.read('1/3');
});

it('keeps pointing at a shortcut of the town when the device is turned', async () => {
  const { game } = await enroll({ before: player => skipTo(player, tasks.openTraining) });
  await enterTown(game);
  const { areaOf } = await import('#ui/helpers/areaOf');
  // Takes the last node of that name and returns the centre of its area. An area from 100 to 180
  // has its middle at 140, so nodes of different sizes can be compared.
  const middleOf = (name: string) => {
    const { left, right, bottom, top } = areaOf(game.all(name).at(-1)!);
    return { x: (left + right) / 2, y: (bottom + top) / 2 };
  };
  // Taps the dialogue away until the highlighted area exists, whatever the number of lines before
  // it.
  while (!game.all('maskButton').length) await game.tap('NoviceView/diaglogButton');
  await game.run(1);
  for (const [width, height] of [
    [720, 1280],
    [1440, 810],
    [900, 1000],
  ]) {
    game.client.screen.resize(width, height);
    await game.run(0.2);
    const [hole, button] = [middleOf('maskButton'), middleOf('tianfubtn')];
    // The highlight must follow the button after each change of size, to within a distance of 2
    // between their centres. The message names the width at which it failed.
    expect(Math.hypot(hole.x - button.x, hole.y - button.y), `${width} wide`).toBeLessThan(2);
  }
});

it('teaches advanced training when the first red ore is there', async () => {
  const { game, pupil } = await enroll({
    before: player => {
      skipTo(player, tasks.advancedTraining);
      // Sets the normal training directly on the server's player, so that the lesson can begin
      // without the nodes being bought one by one.
      player.part(Team).training.normal = 3;
    },
  });
  await enterTown(game);
  await game.tap('tianfubtn');
  await pupil.learn();
  expect([pupil.fingersOf('NoviceAdvancedTraining'), game.player.part(Team).training.advanced]).toEqual([[3, 4], 1]);
});

/** A player who has the story's first weapon, and can claim the pass. */
const beforeWeaponLesson = (player: Player): void => {
  // First the story is put at the task of the pass, then its mist is entered as explored. Together
  // they leave the task done but unclaimed, so that the claim in the test sets off the lesson.
  skipTo(player, tasks.passMist);
  player.part(Explored).add(maps.homeland.id, pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_MISTY, mists.pass.id);
};

it.each([0, 1500])("teaches to equip the story's first weapon, once the pass is claimed, also if its page loads for %i ms", async delay => {
  const { game, pupil, services } = await enroll({ before: beforeWeaponLesson });
  // Must be read before the lesson, as equipping changes it. From a power of 1000 the lesson has
  // to lead to more than 1010.
  const power = services.TeamModule.Data.StartingPowerVal.Value;
  game.peer.controls.on(pb.GetPropInfoReq, { delay }, 2);
  await claim(game, pupil);
  expect(pupil.fingersOf('NoviceHeroEquipment')).toEqual([3, 4, 5, 6, 7, 8, 9]);
  // The player must be able to notice the gain.
  expect(services.TeamModule.Data.StartingPowerVal.Value / power).toBeGreaterThan(1.01);
  expect(services.GameUIManager.hasShowingView()).toBe(false);
});

it('points at no weapon, and waits for none, if another hero wears the only one', async () => {
  const { game, pupil, services } = await enroll({ before: beforeWeaponLesson });
  const { Instance: equipment } = (await import('#equipment/gear/EquipmentModule')).EquipmentModule;
  // The gear has to be loaded first, because the next call takes its keys from the map that this
  // request fills.
  await game.finish(equipment.reqEquipmentPropInfo());
  // Puts all the gear on the fourth hero of the sorted list, so that no weapon is left over for
  // the lesson to point at.
  await game.finish(
    equipment.equipHeroEquipment([...equipment.Data.getEquipPropDataMap().keys()], services.TeamModule.getSortHeroList()[3].UnitID),
  );
  const times: number[] = [];
  pupil.look = () => times.push(Date.now());
  await claim(game, pupil);
  // Steps 6 and 7, which the lesson has when the weapon is free, are left out here.
  expect(pupil.fingersOf('NoviceHeroEquipment')).toEqual([3, 4, 5, 8, 9]);
  // Computes the longest gap between two looks. The first look has no predecessor and is compared
  // with itself, which gives 0. A script that waited for the weapon would show up as a long gap.
  expect(Math.max(...times.map((time, i) => time - (times[i - 1] ?? time)))).toBeLessThan(4000);
});

it('plays the two rescue scripts for a player at the first task', async () => {
  const { game, pupil } = await enroll({
    before: player => {
      player.part(Story).taskID = tasks.firstRescue.id;
      player.give({ PropID: PROP_ID.PROP_ID_MEAT, Value: 3 });
      // Setting taskID directly does not open what the story would have unlocked by then, so the
      // choice of heroes is opened by hand.
      player.part(Features).open.add(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_SELECTHERO);
    },
  });
  await pupil.learn();
  await visit(game, pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_DEATH_HERO, fallenHeroes.first.id);
  await pupil.learn(3);
  expect([pupil.fingersOf('NoviceHelpHero'), pupil.fingersOf('NoviceHelpHeroAfter')]).toEqual([[2], [3, 5]]);
  expect(game.player.part(Story).taskID).toBe(tasks.islandSlimes.id);
});

it('plays every script to its end wherever it is started: a step whose target never appears is skipped', async () => {
  const { game, pupil, novice, services } = await enroll({ as: 'settled' });
  const { ViewLayer } = await import('#ui/lists/ViewLayer');
  const ofTheIsland: readonly Point[] = [Point.NoviceStart, Point.NoviceStartBoss, Point.NovicePreDeal];
  // Three scripts are taken out of the list, and NovicePreDeal is appended again so that it runs
  // last.
  for (const point of [...Object.values(Point).filter(one => !ofTheIsland.includes(one)), Point.NovicePreDeal]) {
    await game.finish(novice.startNovice(point));
    await pupil.learn(0.4);
    // The point is part of the comparison only so that a failure names the script that did not
    // end.
    expect([point, game.isOpen('NoviceView')]).toEqual([point, false]);
    // Closes what the script has opened, so that the next one does not start beneath a popup of
    // its predecessor.
    await game.finish(services.GameUIManager.closeAllView(ViewLayer.Popup));
  }
});

it('ends all that a replaced script has begun: its timer ends no step of the new one, and the map runs again', async () => {
  const { game, pupil, novice, services } = await enroll({ as: 'settled' });
  await game.finish(novice.startNovice(Point.NoviceAttackTips));
  for (const button of ['diaglogButton', 'diaglogButton', '知道了']) await game.tap(button);
  expect(services.GameMapManager.isMapPaused()).toBe(true);
  // Replaces the running script in the middle of its pause. Three seconds then pass without a tap,
  // which gives a timer left over from the old script the time to fire.
  novice.startMoreGameTipsNovice();
  await game.run(3);
  expect(services.GameMapManager.isMapPaused()).toBe(false);
  await pupil.learn();
  // Each step of the new script must have been ended by a tap. Had an old timer ended one, its
  // entry would be absent from this list.
  expect(pupil.taps).toEqual(['NoviceGameTips 1', 'NoviceGameTips 2', 'NoviceGameTips 3']);
});

it('accepts taps only in the highlighted area, and only once that is in place', async () => {
  const { game, novice } = await enroll({ as: 'settled' });
  await game.finish(novice.startNovice(Point.NoviceSelectHero));
  await game.run(0.1);
  // Presses the highlighted area too early, after 0.1 seconds, and later taps beside it. Neither
  // may open a view; the tap that follows, on the area once it is in place, may.
  await game.press('maskButton');
  await game.run(1);
  await game.tapBeside();
  expect(game.client.services.GameUIManager.hasShowingView()).toBe(false);
  await game.tap('maskButton');
  await game.until(() => game.isOpen('HeroManagementView'), 'the heroes', 2);
});

it('lets a newcomer steer while he is told to, until another script replaces that one', async () => {
  const { game, pupil, novice } = await enroll();
  const order = '就能前进';
  const next = '会自动出手';
  while (!game.sees(order)) await game.tap('NoviceView/diaglogButton');
  const team = () => pupil.world.getTeamUnitPos()!.x;
  // The lines were tapped so fast that the camera is still away.
  await game.run(3);
  for (const [line, following] of [
    [order, next],
    [next, '冒险指南'],
    ['冒险指南', undefined],
  ] as const) {
    const from = team();
    // The second line is answered by steering to the left and the other two to the right. In each
    // case the line must vanish and the team must have moved by more than 60.
    await game.steer(line === next ? -1 : 1, 0);
    await game.run(0.6);
    expect([line, game.sees(line), Math.abs(team() - from) > 60]).toEqual([line, false, true]);
    // The finger is lifted before the following line is awaited, so that each round begins with a
    // fresh touch.
    game.lift();
    if (following) await game.read(following, 1);
  }
  await game.until(() => !pupil.isTaught, 'the end of the introduction', 2);

  await game.finish(novice.startNovice(Point.NoviceStartBoss));
  const flight = '尽头有';
  while (!game.sees(flight)) await game.tap('NoviceView/diaglogButton');
  // The camera has just flown to the boss.
  const caught = team();
  await game.steer(-1, 0);
  await game.until(() => team() < caught - 20, 'the flight', 2.5);
  // Ends the steering while the finger is still down; game.lift comes only further below. The new
  // script thus starts under a finger that no longer steers.
  pupil.world.forceEndOperationTouch();
  novice.startMoreGameTipsNovice();
  await game.read('红色区域');
  const stopped = team();
  await game.run(0.5);
  game.lift();
  await game.run(0.5);
  // The team must stand at exactly the same x, and neither the resting finger nor lifting it may
  // skip the new line.
  expect([game.sees('红色区域'), team()]).toEqual([true, stopped]);

  await game.finish(novice.startNovice(Point.NoviceUnlockMisty));
  await game.read('点亮');
  await game.walk(1, 0, 0.6);
  expect([game.sees('点亮'), team() > stopped + 60]).toEqual([false, true]);
});

it('the opening eye closes its view, and then starts the introduction', async () => {
  const game = await Game.enter();
  const start = vi.spyOn(game.client.services.NoviceModule, 'startGameNovice');
  await game.open('EyeTransitionView');
  // Opening the view alone must not start the introduction; it may begin only when the view has
  // closed, and then just once.
  expect(start).not.toHaveBeenCalled();
  await game.until(() => !game.isOpen('EyeTransitionView'), 'the open eye', 4);
  expect(start).toHaveBeenCalledOnce();
});

it('a drag that still steers skips no line of a dialogue', async () => {
  const game = await Game.enter();
  const { NoviceStepType } = await import('#tasks/tutorial/NoviceStep');
  const first = '欢迎回来！';
  const second = '村子等你很久了。';
  // Builds a script of two plain lines with the step numbers 1 and 2, so that the test depends on
  // none of the real lessons.
  const lines = [first, second].map((content, i) => ({ stepID: i + 1, stepType: NoviceStepType.NoviceStep_Diaglog, diaglog: { content } }));
  await game.open('NoviceView', 0, lines);
  await game.read(first);
  await game.run(1);
  await game.drag('NoviceView/diaglogButton', 120, 60);
  await game.run(1);
  expect([game.sees(first), game.sees(second)]).toEqual([true, false]);
  // A plain tap on the same button does go on, which shows that it was the drag that was ignored
  // and not the button that was dead.
  await game.tap('NoviceView/diaglogButton');
  await game.read(second);
});
