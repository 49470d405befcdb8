/*
 * Plays scenes on the world map from end to end: collecting and upgrading a ranch, opening chests,
 * and the heroes' speech bubbles. Every test enters its own game, some of them changing the
 * player's stock or buildings before entry, then goes to a unit, taps it and reads the words on
 * screen. What the client shows as owned is in places compared with the count the peer keeps, so a
 * gain on one side alone fails. Faults set through the peer's controls must be in place before the
 * tap that sends the request. Game time passes in seconds.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { goods } from '#content/items/items';
import { buildings, monsters, tasks } from '#content/world';
import { CHEST_PAUSE } from '#peer/handlers/mapChests';
import { BuildingStore } from '#peer/handlers/resourceBuildings';
import { Inventory } from '#peer/rules/Inventory';
import { row } from '#peer/tables';
import { pb } from '#protocol/pb';
import { owned } from '#tests/items/play';
import { endGame, Game } from '#tests/play/Game';
import { buttonOf, isCheering, jumpTo, tapUnit, visit, worldOf } from './tour';

// Runs after failed tests too, so a game broken off halfway does not reach into the next test.
afterEach(endGame);

const { FUNCTION_UNIT_TYPE_BUILDING: BUILDING } = pb.FUNCTION_UNIT_TYPE;
const { PROP_ID_MEAT: MEAT, PROP_ID_COIN: COIN } = pb.PROP_ID;
const { ranch } = buildings;

describe('the ranch', () => {
  it('is emptied in passing, upgraded and sped up', async () => {
    // Adding the negative of the present count brings the stock to exactly zero, so the 480
    // expected below is the yield alone.
    const game = await Game.enter({ before: player => void player.part(Inventory).add(MEAT, -player.count(MEAT)) });
    const unit = await visit(game, BUILDING, ranch.id);
    // Both are 480 before anything was tapped: coming near is enough to collect, and client and
    // peer agree on the sum.
    expect([owned(game, MEAT), game.player.count(MEAT)]).toEqual([480, 480]);
    await tapUnit(game, unit);
    expect(game.texts('ResourceBuildingView')).toEqual(expect.arrayContaining(['0/480', '60/小时', '90/小时', '10:00']));
    const coins = owned(game, COIN);
    const hourglasses = owned(game, goods.hourglass.id);
    await game.tap('升级');
    await game.read('牧场（升级中）');
    await game.tap('加速');
    // 90/小时 was on screen before the upgrade as well, so waiting for it would prove nothing;
    // 120/小时 appears only once the new level is reached.
    await game.read('120/小时');
    expect([coins - owned(game, COIN), hourglasses - owned(game, goods.hourglass.id)]).toEqual([200, 2]);
  });

  it('gives only what the team can hold, says so, and keeps the rest', async () => {
    // The limit belongs to a team level, so this row fits only while the entering player's team is
    // at level 40.
    const { MaxMeat } = row('TeamLevel', { Level: 40 });
    // Leaves room for exactly 100: of the 480 waiting, 100 fill the store to MaxMeat and 380 stay
    // in the ranch.
    const game = await Game.enter({ before: player => void player.part(Inventory).add(MEAT, MaxMeat - 100 - player.count(MEAT)) });
    let wasTold = false;
    // The notice may come and go during the visit, so each frame is looked at, and once seen it
    // stays noted.
    game.onFrame.push(() => void (wasTold ||= game.sees('肉已经达到储存上限')));
    await tapUnit(game, await visit(game, BUILDING, ranch.id));
    expect([wasTold, owned(game, MEAT), game.sees('380/480')]).toEqual([true, MaxMeat, true]);
  });

  it.each([
    ['flies at once', 0],
    ['flies no more on another map', 3000],
  ])('has a yield that %s', async (_, delay) => {
    const game = await Game.enter({ before: player => void player.part(Inventory).add(MEAT, -player.count(MEAT)) });
    const { CommonAnimationHelper } = await import('#ui/widgets/motion/CommonAnimationHelper');
    const { GameMapManager } = game.client.services;
    const flights = vi.spyOn(CommonAnimationHelper, 'PlayRewardCollectEffect');
    // With 3000 ms the reply is still on its way when the player leaves the map; with 0 it arrives
    // while the ranch is in view.
    game.peer.controls.on(pb.ClaimResourceBuildingOutputReq, { delay });
    await visit(game, BUILDING, ranch.id);
    if (delay) {
      await game.finish(GameMapManager.turnBackToWorldMapView());
      // Outlasts the delay, so the late reply has been handled before the result is judged.
      await game.run(3);
    }
    // The meat is credited in both cases; only the animation depends on still being on the map.
    expect([owned(game, MEAT), flights.mock.calls.map(([id]) => id)]).toEqual([480, delay ? [] : [MEAT]]);
  });

  it('keeps its yield while the team can hold no more, and finishes an upgrade before the eyes of the player', async () => {
    const game = await Game.enter({
      before(player) {
        player.part(Inventory).add(MEAT, 10_000_000);
        // Counted in seconds: the upgrade is still running when the window opens and ends while it
        // is being watched.
        player.part(BuildingStore, ranch.id).upgradeEnd = player.now + 30;
      },
    });
    await tapUnit(game, await visit(game, BUILDING, ranch.id));
    expect(game.sees('480/480') && game.sees('加速')).toBe(true);
    // The capacity grows from 480 to 720, but the meat in store is carried over and not filled up.
    await game.read('480/720');
    expect(game.sees('加速')).toBe(false);
  });

  it('has filled at its new level since an upgrade ended overnight', async () => {
    const game = await Game.enter({
      before(player) {
        player.part(Inventory).add(MEAT, 10_000_000);
        // Ten hours at the new rate of 90 would make 900, more than the 720 that fit, so the ranch
        // must be full whatever it held before.
        player.part(BuildingStore, ranch.id).upgradeEnd = player.now - 10 * 3600;
      },
    });
    await tapUnit(game, await visit(game, BUILDING, ranch.id));
    expect(game.sees('720/720')).toBe(true);
  });
});

describe('a chest', () => {
  // Waits for a chest of the wanted kind, moves the player just below it and returns its unit. The
  // map must already be open, and a chest lying about alone is told from one left by a monster by
  // the monster's ID, which is above zero only for the latter.
  async function chestOnMap(game: Game, isOfMonster = false) {
    const { FunctionChestUnit } = await import('#world/functionChests/FunctionChestUnit');
    const { map, view } = worldOf(game);
    const chests = () => view.getUnitList().filter(unit => unit instanceof FunctionChestUnit);
    // The comparison with 0 binds tighter than ===, so its true or false is matched against
    // isOfMonster.
    const find = () => chests().find(({ IndexID }) => map.getChestAndMonsterIDByIndex(IndexID)[1] > 0 === isOfMonster);
    // A new chest may be held back for the whole pause, so the wait has to be longer than that.
    await game.until(find, 'a chest', CHEST_PAUSE + 10);
    const chest = find()!;
    const { x, y } = map.getChestPosByIndex(chest.IndexID)!;
    await jumpTo(game, x, y - 40);
    return chest;
  }
  async function takeRewards(game: Game): Promise<void> {
    await game.run(2);
    await game.tapBeside();
    await game.run(1);
  }

  it('stays after a refusal, gives once though replies are lost, and is followed by the next at another point', async () => {
    const game = await Game.enter();
    await visit(game, BUILDING, buildings.loggingCamp.id);
    const first = await chestOnMap(game);
    const had = owned(game, COIN);
    // Copied now, because this chest will be released before its place is compared with that of
    // the next.
    const at = { ...first.getRealPosition() };
    game.peer.controls.on(pb.OpenFunctionChestUnitReq, { code: pb.ERR_CODE.ERR_CODE_FEATURE_LOCKED });
    // Takes effect after the refusal: the first tap is refused, and the second has two replies
    // lost before one comes through.
    game.peer.controls.on(pb.OpenFunctionChestUnitReq, { loseReply: true }, 2);
    await tapUnit(game, first);
    await game.tap('直接开启');
    expect([game.isOpen('FunctionChestPreviewView'), first.isRelease]).toEqual([false, false]);

    await tapUnit(game, first);
    // The refused attempt has not used up one of the day's openings.
    expect(game.sees('20/20')).toBe(true);
    await game.tap('直接开启');
    // The window is closed while the opening is still under way; the reward must arrive all the
    // same.
    await game.finish(game.client.services.GameUIManager.closeView(game.client.services.ViewForms.FunctionChestPreviewView));
    await game.until(() => first.isRelease);
    // 440 and not a multiple of it: the repeated requests were counted as one opening on both
    // sides.
    expect([owned(game, COIN) - had, game.player.count(COIN) - had]).toEqual([440, 440]);
    await takeRewards(game);

    const second = await chestOnMap(game);
    expect(second.getRealPosition()).not.toEqual(at);
    await tapUnit(game, second);
    expect(game.sees('19/20')).toBe(true);
    await game.tap('看视频领双倍');
    await game.read('视频奖励');
    // The first chest gave 440 and the doubled one 880, together 3 × 440. The map must also be
    // running again after the video.
    expect([owned(game, COIN) - had, worldOf(game).view.isPaused()]).toEqual([3 * 440, false]);
    const { FunctionChestModule, ViewForms } = game.client.services;
    expect([FunctionChestModule.leftChestCount, ViewForms.FunctionChestPreviewView?.clickEmptyEnabled]).toEqual([18, false]);
  });

  it('is gone when the server has opened it but all replies were lost, and its contents are shown', async () => {
    const game = await Game.enter();
    await visit(game, BUILDING, buildings.loggingCamp.id);
    const chest = await chestOnMap(game);
    game.peer.controls.on(pb.OpenFunctionChestUnitReq, { loseReply: true }, 5);
    await tapUnit(game, chest);
    await game.tap('直接开启');
    // The long limit leaves time for one attempt after another to go unanswered.
    await game.until(() => chest.isRelease, 'the chest to go', 60);
    await game.read('恭喜获得');
  });

  it('is announced after 2 s and pointed at after 4 s, even in a fight or behind a window, and again every 8 s', async () => {
    const game = await Game.enter();
    await visit(game, BUILDING, buildings.loggingCamp.id);
    const chest = await chestOnMap(game);
    // Long enough for the chest's own first announcement to pass, which would otherwise mix with
    // the one measured below.
    await game.run(5);
    const { map, view } = worldOf(game);
    const guide = view['chests']!;
    guide.hideArrow();
    // Forgets that this chest was announced; together with the hidden arrow this lets the guide
    // begin anew.
    guide.hinted.clear();
    const [hero, speaker] = view.getHeroUnitList();
    vi.spyOn(hero, 'isCombatState').mockReturnValue(true);
    speaker.getUnitController().showBubble('出发', 1, 20_000);
    await game.open('BagMainView');
    // Not awaited, since the loop below has to watch while it runs.
    void guide.tryShowChest();
    // Makes the chest count as out of sight, so that there is a reason to point at it.
    vi.spyOn(chest, 'isInScreen').mockReturnValue(false);
    const arrow = map.MapElementView!.chestParentNode;
    const moments: string[] = [];
    let last = '';
    for (let t = 0; t < 13; t += 0.1) {
      const now = game.isOpen('MapHintView') ? 'told' : arrow.active ? 'shown' : '';
      // Notes only changes. An empty state in between resets last, so the arrow's return at 4 + 8
      // = 12 s is noted again, while one long showing is noted once.
      if (now && now !== last) moments.push(`${now} after ${Math.round(t)} s`);
      last = now;
      await game.run(0.1);
    }
    expect(moments).toEqual(['told after 2 s', 'shown after 4 s', 'shown after 12 s']);
  });

  it('stops trying to open when the connection stays closed', async () => {
    const game = await Game.enter();
    game.expectFault(/time ?out|closed|network/i);
    game.peer.controls.refusedConnects = Infinity;
    game.peer.dropAll();
    await game.run(0.1);
    // A start value other than undefined tells a call that gave up and resolved to undefined from
    // one that is still pending or has failed.
    let answer: unknown = 'none yet';
    void game.client.services.FunctionChestModule.openChest(1, 1, false).then(reply => (answer = reply));
    await game.run(10);
    expect(answer).toBeUndefined();
  });

  it('is left by an elite, beside the countdown to his return; the heroes cheer', async () => {
    const game = await Game.enter();
    const { map } = worldOf(game);
    const lair = map.getTileObjectPosByName(`task${tasks.beatChief.id}`)!;
    await jumpTo(game, lair.x, lair.y, true);
    await game.until(() => map.MapView!.hasMonsterChest(monsters.chief.id), 'the chief to fall');
    await game.read(`击败${monsters.chief.name}！`);
    await game.until(() => isCheering(game), 'the cheers');
    await game.until(() => !isCheering(game), 'their end', 6);
    // Matches any time left below ten minutes, as the exact second depends on how long the
    // cheering took.
    await game.until(() => game.texts().some(text => /^00:0\d:\d\d$/.test(text)), 'the countdown');
    const chest = await chestOnMap(game, true);
    const gems = owned(game, pb.PROP_ID.PROP_ID_GEM);
    await tapUnit(game, chest);
    await game.tap('直接开启');
    await game.read('恭喜获得');
    expect([buttonOf(game, chest), owned(game, pb.PROP_ID.PROP_ID_GEM) - gems]).toEqual([undefined, 20]);
  });
});

describe('heroes', () => {
  it('speak beside the task’s panel where it would cover the words', async () => {
    const game = await Game.enter();
    for (const hero of worldOf(game).map.getAllHeroUnitList()) hero.getUnitController().showBubble('出发', 1, 5000);
    await game.run(1);
    const { nodeToScreen } = game.client;
    const panel = game.all('MainTaskView/taskNode')[0];
    // The panel's lower right corner, as y grows upwards; below, the upper left corner of each
    // bubble is taken.
    const corner = nodeToScreen(panel, panel.width / 2, -panel.height / 2);
    const grounds = game.all('Skin1').map(skin => skin.children[0]);
    const corners = grounds.map(ground => nodeToScreen(ground, -ground.width / 2, ground.height / 2));
    // A bubble covers the panel when its corner lies left of the panel's right edge and above its
    // lower edge. One unit is allowed for rounding.
    expect(corners.filter(({ x, y }) => x < corner.x - 1 && y > corner.y)).toEqual([]);
    // Both signs must occur: some bubbles have moved to the other side while others kept theirs.
    expect(new Set(game.all('Skin1').map(skin => skin.x > 0))).toEqual(new Set([true, false]));
  });

  it('speak beside a friend who stands behind them', async () => {
    const game = await Game.enter();
    const [speaker, friend, ...others] = worldOf(game).map.getAllHeroUnitList();
    const { x, y } = speaker.node;
    friend.teleportToLocalPos(x, y + 100);
    // Keeps the remaining heroes well below, so that only the friend above can influence the
    // bubble's side.
    for (const hero of others) hero.teleportToLocalPos(x, y - 150);
    speaker.getUnitController().showBubble('出发', 1, 5000);
    await game.run(0.5);
    const ground = game.all('Skin1')[0].children[0];
    const [left, right] = [-0.5, 0.5].map(side => game.client.nodeToScreen(ground, side * ground.width, 0).x);
    // A point 75 above the friend's feet; it must lie outside the bubble's width, whatever the
    // height.
    const face = game.client.nodeToScreen(friend.node, 0, 75).x;
    expect(face < left || face > right).toBe(true);
  });

  it('speak once the heroes who have just arrived have found their places', async () => {
    const game = await Game.enter();
    const [speaker, friend] = worldOf(game).map.getAllHeroUnitList();
    friend.moveToPos(friend.node.x + 200, friend.node.y);
    speaker.getUnitController().showBubble('到了', 1, 3000);
    const [words] = game.all('Skin1');
    await game.until(() => !friend.getUnitController().needMove, 'his place', 2);
    // The bubble exists from the start but stays invisible until the friend has stopped.
    expect(words.opacity).toBe(0);
    await game.until(() => words.opacity === 255, 'the words', 1);
  });

  it('speak at the first move only, and at every second homecoming until the daily limit', async () => {
    const game = await Game.enter();
    const { map } = worldOf(game);
    const { HeroBubbleManager: bubbles, AnalyticsService } = game.client.services;
    const remarks = vi.spyOn(AnalyticsService, 'onHeroBubble');
    await game.walk(1, 0, 0.5);
    expect(map.getAllHeroUnitList().filter(hero => hero.getUnitController().isBubbleActive())).toHaveLength(2);
    await game.run(8);
    await game.walk(-1, 0, 0.5);
    // Still the two remarks of the first walk, so the second walk added none.
    expect(remarks).toHaveBeenCalledTimes(2);

    const homecomings = Array.from({ length: 24 }, () => {
      // Clearing before each homecoming makes every entry the number of remarks of that one alone.
      remarks.mockClear();
      bubbles.hideAllBubble();
      bubbles.onBack();
      return remarks.mock.calls.length;
    });
    // Ten times a remark followed by silence makes 20 homecomings. The 21st and 23rd would speak
    // again by that rhythm, so their zeros show the daily limit.
    expect(homecomings.join('')).toBe(`${'10'.repeat(10)}0000`);
    expect(game.storage.getItem(`__DATE__HERO_BUBBLE_DAILY_LIMIT_7_${game.player.roleID}`)).toBe('2025_2_3');
  });
});
