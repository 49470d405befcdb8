/*
 * Plays a single running game against a Peer and checks what the player sees on the main screen:
 * the task card, the lists at the sides, notices, activities, faces and a page that fails to load.
 * News is pushed through the peer or set in the client's services, then game.run or game.until
 * lets time pass before the screen is read. The tests share the game and run in order, so spies
 * are restored, fingers lifted and, where it matters, the heroes put back with gather() before the
 * next test starts.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { MONSTER_CHEST_UINT_ID } from '#battle/units/core/UnitConst';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { heroes, monsters, tasks } from '#content/world';
import { Peer } from '#peer/Peer';
import { pb } from '#protocol/pb';
import { patience } from '#scripts/patience';
import { thisBuild } from '#settings/thisBuild';
import type { TopView } from '#ui/topBar/TopView';
import { endGame, Game } from '../play/Game';
import { logIn } from '../play/steps';

/** One game for the whole file, from the launch on. The news comes from the peer. */
let game: Game;
/**
 * Kept out of the login below, so that a later test can watch this feature open.
 */
const challenge = pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_CHALLENGE;
const activity = { ActivityType: pb.ACTIVITY_TYPE.ACTIVITY_TYPE_NOVICE_SIGN, ResID: 1 };

beforeAll(async () => {
  const peer = await Peer.open({ trafficKey: thisBuild.trafficKey });
  // Changes the login answer in place: the other unlocked features stay, and only the challenge is
  // filtered out.
  peer.handlers.onLogin(info => {
    info.FeatureUnlockInfo = { UnlockFeatures: info.FeatureUnlockInfo!.UnlockFeatures!.filter(type => type !== challenge) };
  });
  // The request for the list of activities gets an error code, so 签到 isn't on screen until a test
  // announces it.
  peer.controls.on(pb.GetActivityInfoListReq, { code: pb.ERR_CODE.ERR_CODE_SERVER_SERVICE_NOT_EXISTS });
  game = await Game.start({ peer });
  await logIn(game, 'settled');
  await game.read('图鉴');
  gather();
  await game.run(5);
}, patience(2));
afterAll(endGame);

/** Puts the heroes where the task's card doesn't reach. */
function gather(): void {
  // The heroes all go to one point, 80 to the right of the team's position and 40 below it. This
  // needs a current map with a team on it.
  const view = game.client.services.GameMapManager.CurMapView!;
  const { x, y } = view.getTeamUnitPos()!;
  for (const hero of view.getHeroUnitList()) hero.setPosition(x + 80, y - 40);
}

/**
 * Finds the label with exactly this text and reads the red dots among its siblings, one boolean
 * for each. [true] thus means a single dot, and it is lit. A text that isn't on screen makes the
 * call throw.
 */
const badges = (text: string): boolean[] => {
  const label = game.client.director.scene!.getComponentsInChildren(game.client.Label).find(l => l.string === text);
  return label!.node.parent!.children.filter(n => n.name === 'redDot').map(n => n.active);
};

it("lights and clears the server's red dots", async () => {
  const { RED_DOT_TYPE_ILLUSTRATED } = pb.RED_DOT_TYPE;
  // The count of 3 lights the dot and the 0 has to clear it again; the order matters, since a dot
  // that was never lit would pass the second check.
  for (const Count of [3, 0]) {
    game.peer.push(pb.BroadcastRedDotInfo, { RedDotInfos: [{ RedDotType: RED_DOT_TYPE_ILLUSTRATED, Count }] });
    await game.run(0.2);
    expect(badges('图鉴')).toEqual([Count > 0]);
  }
});

const taskCard = async () => {
  const [{ content, desc }] = game.shown((await import('#tasks/story/MainTaskView')).MainTaskView);
  const [{ card }] = game.shown((await import('#tasks/story/SmallInFight')).SmallInFight);
  /** Whether the card's words can be read, then its scale and its opacity. */
  const look = () => [game.sees(desc.string), card.scaleX, card.opacity];
  return { content, card, look };
};
/**
 * These are the states that look() can return. The card is whole at rest, small while the team
 * walks or something stands where the whole card would be, and faint when something is behind the
 * small card too.
 */
const WHOLE = [true, 1, 255];
const SMALL = [true, 0.75, 225];
const FAINT = [true, 0.75, 120];

it('lets the lists at the sides fade and the task shrink while a finger steers, and they can still be tapped', async () => {
  const { MainMenuView } = await import('#ui/menu/MainMenuView');
  const [{ leftIconListView, rightIconListView }] = game.shown(MainMenuView);
  const lists = [leftIconListView.node, rightIconListView.node];
  const { content, look } = await taskCard();
  expect(look()).toEqual(WHOLE);
  // The finger stays down until lift(), so the checks below see the game in the middle of
  // steering.
  await game.steer(1, 0);
  await game.run(0.3);
  // Shrinking must not cost the card its touch: its content is still what a finger reaches there.
  expect([look(), game.client.player.reaches(content)]).toEqual([SMALL, true]);
  expect(lists.map(({ opacity }) => opacity)).toEqual([128, 128]);
  expect(game.client.player.reaches(game.all('商店')[0])).toBe(true);
  game.lift();
  // Half a second after the lift the lists are back, but the card is still small. It has grown by
  // 1.3 seconds in all, so its delay ends between the two checks.
  await game.run(0.5);
  expect(lists.map(({ opacity }) => opacity)).toEqual([255, 255]);
  // The card waits before it grows again, since a fight may follow the walk.
  expect(look()).toEqual(SMALL);
  await game.run(0.8);
  expect(look()).toEqual(WHOLE);
});

it('lets the task be tapped by a finger from under which it would shrink, and steers by a drag from there', async () => {
  const { touchInput, nodeToScreen, services } = game.client;
  const { content } = await taskCard();
  // A point 20 inside the right edge of the content, which the whole card covers but the card at
  // 0.75 doesn't.
  const { x, y } = nodeToScreen(content, content.width / 2 - 20, 0);
  const click = vi.spyOn(services.GameMapManager, 'previewTaskPoint').mockImplementation(() => {});
  const team = () => services.GameMapManager.CurMapView!.getTeamUnitPos()!.x;
  // Finger 7 goes down before the steering starts, so the card shrinks away while it is held. Its
  // release still has to count as one tap on the task.
  touchInput.begin(7, x, y);
  await game.steer(1, 0);
  await game.run(0.3);
  touchInput.end(7, x, y);
  expect(click).toHaveBeenCalledTimes(1);
  game.lift();
  await game.run(2);

  const from = team();
  touchInput.begin(7, x, y);
  // The same finger now moves 90 to the left before it is lifted. The team has to follow by more
  // than 50, and the count of clicks stays at 1: a drag is no tap.
  touchInput.move(7, x - 90, y);
  await game.run(0.4);
  touchInput.end(7, x - 90, y);
  expect(team()).toBeLessThan(from - 50);
  expect(click).toHaveBeenCalledTimes(1);
  click.mockRestore();
  await game.run(2);
  gather();
});

it('keeps the task faint over a hero at rest unless it is finished, and over the chest that a boss has left', async () => {
  const { nodeToScreen } = await import('#engine/input/touch');
  const { content, look } = await taskCard();
  const map = game.client.services.GameMapManager.WorldMapManager!;
  const [hero] = map.MapView!.getHeroUnitList();
  gather();
  await game.run(1.5);
  expect(look()).toEqual(WHOLE);
  const card = nodeToScreen(content, 0, 0);
  const feet = nodeToScreen(hero.node, 0, 0);
  const { x, y } = hero.getRealPosition();
  // The map position that appears at the middle of the card: the hero's own position, moved by the
  // distance on screen between the feet and the card. One unit on screen is taken as one on the
  // map.
  const place = { x: x + card.x - feet.x, y: y + card.y - feet.y };
  // Another 80 lower, since the position is that of the feet and the figure rises above them, over
  // the card.
  hero.setPosition(hero.node.x + card.x - feet.x, hero.node.y + card.y - feet.y - 80);
  await game.run(0.5);
  expect(look()).toEqual(FAINT);
  const task = game.client.services.MainTaskModule.data;
  // A finished task wants to be tapped, so it goes back from 120 to 225 in opacity although the
  // hero hasn't moved. It stays small.
  task.isFinish = true;
  await game.run(0.5);
  expect(look()).toEqual(SMALL);
  task.isFinish = false;
  await game.run(0.5);
  expect(look()).toEqual(FAINT);
  // Beside the small card, but where the whole one would be.
  hero.setPosition(hero.node.x + content.width / 2 - 10, hero.node.y);
  await game.run(1.5);
  expect(look()).toEqual(SMALL);
  gather();
  await game.run(1.5);
  expect(look()).toEqual(WHOLE);

  // Borrows the area of a unit already on the map, so that the chest belongs to an area that
  // exists.
  const { AreaID } = map.MapView!.getUnitList().find(unit => unit.AreaID > 0)!;
  // A bare object with the three members that the chest is made from. Its position is the place
  // behind the card.
  const boss = { UnitID: monsters.chief.id, AreaID, getRealPosition: () => place } as BattleUnit;
  const chest = await game.finish(map.addMonsterChestUnit(MONSTER_CHEST_UINT_ID, boss));
  await game.run(1);
  expect(look()).toEqual(FAINT);
  // Taking the chest away must free the card again, which shows that the chest and not a hero had
  // made it faint.
  map.removeUnitAtAll(chest!);
  await game.run(1.5);
  expect(look()).toEqual(WHOLE);
});

it('lets the lists at the sides fade further while a hero fights, and the left one most before a boss', async () => {
  const { MainMenuView } = await import('#ui/menu/MainMenuView');
  const [{ leftIconListView }] = game.shown(MainMenuView);
  const [hero] = game.client.services.GameMapManager.CurMapView!.getHeroUnitList();
  // Forces the state of one hero; a single fighter is enough to fade the lists from 255 to 80.
  const fight = vi.spyOn(hero, 'isCombatState').mockReturnValue(true);
  await game.run(0.6);
  expect(leftIconListView.node.opacity).toBe(80);
  const boss = { isBoss: () => true } as BattleUnit;
  // The target decides the second step: with a boss as the current target the left list goes down
  // to 30.
  const foe = vi.spyOn(hero.getUnitAi(), 'getCurTargetUnit').mockReturnValue(boss);
  await game.run(0.6);
  expect(leftIconListView.node.opacity).toBe(30);
  foe.mockRestore();
  fight.mockRestore();
  // The lists return only some time after the fight, so this wait is longer than those on the way
  // down.
  await game.run(2.2);
  expect(leftIconListView.node.opacity).toBe(255);
});

it("lets the team walk below its new level, which leaves the story's task as soon as it has been read", async () => {
  const { card } = await taskCard();
  const { leftIconListView: icons } = game.shown((await import('#ui/menu/MainMenuView')).MainMenuView)[0];
  const team = () => game.client.services.GameMapManager.CurMapView!.getTeamUnitPos()!.x;
  gather();
  await game.run(1);
  await game.open('TeamUpgradeView');
  // On the game's usual screen the view takes the place of both the card and the lists. At 1440 by
  // 810 there is room for all of them, so the next check finds them visible with the view still
  // open.
  expect([card.visible, icons.node.visible]).toEqual([false, false]);
  const { screen } = game.client;
  const { width, height } = screen;
  screen.resize(1440, 810);
  await game.run(0.3);
  expect([card.visible, icons.node.visible]).toEqual([true, true]);
  screen.resize(width, height);
  await game.run(0.3);
  // Measured after the size has been put back, so the walk takes place below the view in its
  // narrow form.
  const from = team();
  await game.walk(1, 0, 0.5);
  expect(team()).toBeGreaterThan(from + 50);
  // The card returns while the view is still open, as the check of isOpen further down confirms.
  await game.until(() => card.visible, 'the task', 3);
  expect(icons.node.visible).toBe(true);
  const { levelPlate } = game.shown((await import('#ui/topBar/TopView')).TopView)[0];
  // The plate with the level swells only for a moment, so the scale is polled until it passes 1.3
  // and not read once.
  await game.until(() => levelPlate.scaleX > 1.3, 'the level in the bar', 0.5);
  expect(game.isOpen('TeamUpgradeView')).toBe(true);
  await game.until(() => !game.isOpen('TeamUpgradeView'), 'its end', 5);
  gather();
});

it('scrolls notices by, the real ones first', async () => {
  const notice = (Content: string, IsReal: boolean) => ({ BarScene: pb.NOTICE_BAR_SCENE_TYPE.NOTICE_BAR_SCENE_TYPE_INIT, IsReal, Content });
  // The real notice is last in the message. 甲 is shown first all the same, then 丙 overtakes 乙: a
  // real notice passes those that wait, but not the one at the head.
  game.peer.push(pb.BroadcastNoticeBarMsg, { NoticeBarMsgs: [notice('甲', false), notice('乙', false), notice('丙', true)] });
  const seen: string[] = [];
  await game.until(() => {
    const text = game.texts().find(t => ['甲', '乙', '丙'].includes(t));
    // The same notice is seen in many polls, so a text is noted only when it differs from the last
    // one. The wait ends when three have been seen and the third has left the screen.
    if (text && seen.at(-1) !== text) seen.push(text);
    return seen.length === 3 && !text;
  }, 'three notices');
  expect(seen).toEqual(['甲', '丙', '乙']);
});

it('shows an activity while it runs', async () => {
  expect(game.sees('签到')).toBe(false);
  const now = Math.floor(Date.now() / 1000);
  const announce = (ScheduleID: number, EndTime: number): void =>
    game.peer.push(pb.BroadcastActivityInfo, { ActivityInfos: [{ ...activity, ScheduleID, StartTime: now, PreviewTime: now, EndTime }] });
  // The run ends 20 seconds from now, so its countdown soon reads 00:00:1 and one more digit, for
  // 19 down to 10 seconds.
  announce(5, now + 20);
  await game.read('签到', 5);
  await game.read('00:00:1', 5);
  // The activity's next run begins before this one has ended.
  announce(6, now + 50);
  await game.read('00:00:4', 5);
  await game.read('00:00:0', 50);
  await game.until(() => !game.sees('签到'), 'its end', 20);
});

it('shows the entry of a feature as soon as it opens', async () => {
  expect(game.sees('挑战')).toBe(false);
  // Moving the main task on to this one unlocks the feature. The view that announces it opens and
  // closes without a tap, and the entry must be there within a second after that.
  game.client.services.FeatureUnlockModule.updateMainTask(tasks.beatStoneKing.id);
  await game.until(() => game.isOpen('FeatureUnlockView'));
  await game.until(() => !game.isOpen('FeatureUnlockView'));
  await game.read('挑战', 1);
});

it('shows new coins and power at once', async () => {
  const { services } = game.client;
  services.PropModule.updateConsumePropDataWithPropInfoList(
    [new pb.PropInfo({ PropID: pb.PROP_ID.PROP_ID_COIN, Count: 777, DeltaCount: 1 })],
    Date.now(),
  );
  services.TeamModule.Data.StartingPowerVal.Value = 4321;
  // No time passes between the changes and this check, so both labels have to be updated within
  // the calls themselves.
  expect([game.sees('777'), game.sees('4321')]).toEqual([true, true]);
});

it("a face whose address doesn't answer is replaced by the player's built-in one, or by a default one", async () => {
  const { GameUIManager, ViewForms } = game.client.services;
  const { selfCommonHeadIcon: face } = GameUIManager.getUIComponent(ViewForms.TopView) as TopView;
  const shown: (string | undefined)[] = [];
  for (const [avatar, address] of [
    [heroes.archer.id, 'http://127.0.0.1/gone/1.png'],
    [heroes.stormSage.id, 'http://127.0.0.1/gone/2.png'],
    [0, 'http://127.0.0.1/gone/3.png'],
    [heroes.archer.id, ''],
  ] as const) {
    // The same widget is used for each row, so a picture left over from the row before would show
    // up as a wrong id.
    face.showAvatar(avatar, address, 0);
    await game.run(3);
    shown.push(face.headIcon.frame?.id);
  }
  const of = (id: number) => `System/UI/HeroIcon/${id}/spriteFrame`;
  // The avatar id 0 has no picture of its own, so the miner's face is used. The others fall back
  // to the face of their own id.
  expect(shown).toEqual([of(heroes.archer.id), of(heroes.stormSage.id), of(heroes.miner.id), of(heroes.archer.id)]);
});

it('a page whose script is gone says so once and offers the restart, or to play on', async () => {
  const { ResManager, GameViewCtrl } = game.client.services;
  // Both faults are announced before they happen, since the failed pages below are meant to report
  // them.
  game.expectFault(/gone/);
  game.expectFault(/Failed to load UI/);
  // Bound before the spy is set, so that other assets still load. If the mock called ResManager's
  // method by name, it would call itself without end.
  const load = ResManager.loadAssetByPath.bind(ResManager);
  const spy = vi.spyOn(ResManager, 'loadAssetByPath').mockImplementation((path, bundle) => {
    return /UserCenterView|MailView/.test(path) ? Promise.reject(new Error(`${path} is gone`)) : load(path, bundle);
  });
  // Both calls resolve with undefined. They don't reject, so a caller that doesn't catch is not
  // broken by a page that fails.
  expect(await game.finish(Promise.all([GameViewCtrl.showUserCenterView(), GameViewCtrl.showMailView()]))).toEqual([undefined, undefined]);
  spy.mockRestore();
  await game.read('页面没能打开');
  // Two pages have failed, but there is one message with one button to restart.
  expect(game.all('重新启动')).toHaveLength(1);
  await game.tap('取消');
  expect(game.restarts).toBe(0);
  // With loading restored the same page opens, so the earlier failure wasn't remembered.
  await game.open('UserCenterView');
  await game.close();
});
