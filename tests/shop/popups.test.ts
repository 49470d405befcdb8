/*
 * Checks which windows greet a player after login, in what order, and when they hold back: on the
 * same day, in a dungeon or during the tutorial. The first tests log in with pop-ups wanted, then
 * close one window after another until the client reports the series as over. Tests of a second
 * login end the first game and pass its peer and storage on, as these carry what has already been
 * shown. The later tests cover notices of a ban, the carousel and the guide's reward.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { MemoryStorage } from '#engine/host/localStorage';
import { Payments } from '#peer/rules/purchases';
import { rows } from '#peer/tables';
import { pb } from '#protocol/pb';
import * as settingsOfPeer from '#settings/runtime';
import { MenuPosEnum } from '#ui/lists/MenuPosEnum';
import { type EnterOptions, endGame, Game } from '../play/Game';
import { closeRewards, enterWithActivities, owned } from './play';

afterEach(endGame);

/** Enters the game overseas: only there is the hundredth server announced. */
const enterOverseas = (options: EnterOptions): Promise<Game> =>
  Game.enter({
    ...options,
    async prepare() {
      // Peer and client may hold separate instances of the settings, so both are mocked. Doing
      // this in the prepare hook makes the client overseas before it enters.
      for (const settings of [settingsOfPeer, await import('#settings/runtime')]) vi.spyOn(settings, 'isOverseas').mockReturnValue(true);
    },
  });
const isSeriesOver = (game: Game): boolean => !game.client.services.AutoPopupModule.getIsRunning();
async function closeAll(game: Game): Promise<void> {
  // Waits before each look at the series, as the next window needs a moment to open after the last
  // one was closed.
  for (await game.run(2); !isSeriesOver(game); await game.run(2)) await game.close();
}

it('pop-ups come one after the other, and not again on the same day', async () => {
  const storage = new MemoryStorage();
  const game = await enterOverseas({ popups: true, storage });
  await game.until(() => game.isOpen('NoticeInGameView'));
  await game.run(3);
  // Even after three more seconds, the second window waits for the first to be closed.
  expect(game.isOpen('Server100PlayPreviewView')).toBe(false);
  await game.close();
  await game.read('百服同庆', 5);
  await closeAll(game);

  // The peer is taken out before the game ends, so that the second login meets the same player on
  // the same day.
  const { peer } = game;
  await endGame();
  const again = await enterOverseas({ popups: true, storage, peer });
  await again.run(4);
  // Four seconds would have been enough for the first window, so neither is merely late.
  expect([again.isOpen('NoticeInGameView'), again.isOpen('Server100PlayPreviewView')]).toEqual([false, false]);
});

it("overseas, the communities' window opens after the last of the day's greetings", async () => {
  const game = await enterOverseas({ popups: true });
  await closeAll(game);
  await game.until(() => game.isOpen('NativeCommunityView'), undefined, 5);
  // A map keeps its keys in the order of insertion, so this compares the order of first opening.
  // The pattern leaves out windows that aren't part of the matter.
  expect([...game.openings.keys()].filter(form => /^(Notice|Server100|Native)/.test(form))).toEqual([
    'NoticeInGameView',
    'Server100PlayPreviewView',
    'NativeCommunityView',
  ]);
});

it('pop-ups also greet a player who is steering, and ignore the touches that he means for the map', async () => {
  const game = await Game.start();
  game.wantsPopups = true;
  // Holds back the list of activities, so that the player is already steering when the pop-ups are
  // due.
  game.peer.controls.on(pb.GetActivityInfoListReq, { delay: 4000 });
  await game.enterAs('settled');
  await game.tapBeside();
  // The finger stays down until the lift below, so the window has to open in the middle of the
  // movement.
  await game.steer(0, 1);
  const { NoticeInGameView } = await import('#social/notices/NoticeInGameView');
  await game.until(() => game.shown(NoticeInGameView).length);
  game.lift();
  // The window ignores taps for a second after it has opened.
  await game.run(0.1);
  await game.tapBeside();
  expect(game.isOpen('NoticeInGameView')).toBe(true);
  await game.run(0.4);
  await game.tapBeside();
  expect(game.isOpen('NoticeInGameView')).toBe(false);
});

it("windows that come late don't follow the player into a dungeon: one opens on his return, the greetings at the next login", async () => {
  const game = await enterOverseas({
    popups: true,
    // The delay is set before login, so that the list of activities is still on its way when the
    // dungeon opens.
    before: (_, peer) => peer.controls.on(pb.GetActivityInfoListReq, { delay: 6000 }),
  });
  await game.open('DungeonCenterView');
  await game.tap('进入副本');
  const { GameMapManager: maps } = game.client.services;
  await game.until(() => maps.checkCurrentMapType(pb.MAP_TYPE.MAP_TYPE_SUMMON_DUNGEON));
  // Makes sure that the series is still pending on arrival. Otherwise the checks below would prove
  // nothing about late windows.
  expect(isSeriesOver(game)).toBe(false);
  // Outlasts the delay of the list, so the series gets its chance to open something in the
  // dungeon.
  await game.run(8);
  const opened = () => [isSeriesOver(game), game.isOpen('NoticeInGameView'), game.isOpen('NativeCommunityView')];
  expect(opened()).toEqual([true, false, false]);
  await game.finish(maps.turnBackToWorldMapView());
  await game.run(5);
  // Back on the world map, only the communities' window opens. The notice was dropped from this
  // login.
  expect(opened()).toEqual([true, false, true]);

  const { peer, storage } = game;
  await endGame();
  const again = await Game.enter({ popups: true, peer, storage });
  // The notice never opened, so it doesn't count as shown for the day and greets the player now.
  await again.until(() => again.isOpen('NoticeInGameView'));
});

it('a player who is banned from the boards is told after the last pop-up', async () => {
  const game = await enterOverseas({ popups: true });
  await game.until(() => game.isOpen('NoticeInGameView'));
  // The ban arrives while the first window is open, so its message has to wait until the series
  // ends.
  game.client.services.PlayerModule.Data.setBanData(pb.BAN_ACC_REASON_TYPE.BAN_ACC_REASON_TYPE_BANNED_RANK, game.player.now + 3600);
  await closeAll(game);
  expect(game.texts().join()).toMatch(/不会出现在排行榜上，解除时间：\n\d{4}-\d\d-\d\d \d\d:\d\d/);
});

it('a player who is banned from the boards is reminded three times a day', async () => {
  const game = await Game.enter();
  const { PlayerModule, GameViewCtrl } = game.client.services;
  const { remindOfRestriction } = await import('#activities/popups/restrictionNotice');
  // The mock resolves at once and opens no window, so the reminders can follow each other directly
  // and be counted.
  const shown = vi.spyOn(GameViewCtrl, 'showNetworkConfirmPopup').mockResolvedValue(undefined);
  PlayerModule.Data.setBanData(pb.BAN_ACC_REASON_TYPE.BAN_ACC_REASON_TYPE_BANNED_RANK, game.player.now + 3600);
  // Five attempts on one day must lead to three windows; the last two are dropped silently.
  for (let i = 0; i < 5; i++) remindOfRestriction();
  expect(shown).toHaveBeenCalledTimes(3);
});

it('the carousel turns by itself and by hand, and a tap opens the page that shows', async () => {
  const game = await enterOverseas({});
  await game.until(() => game.isOpen('NativeCommunityView'));
  await game.close();
  // Festivals and modes have pages in the carousel, too, and end here.
  for (const { ActivityType, ActivityEnter } of rows('ActivityInfoConfig'))
    if (ActivityEnter === MenuPosEnum.ACT_PAGE_CENTER && ActivityType !== pb.ACTIVITY_TYPE.ACTIVITY_TYPE_SERVER_100)
      game.player.activities.end(ActivityType);
  await game.run(6);
  const { ActivitesPageView } = await import('#activities/carousel/ActivitesPageView');
  const [carousel] = game.shown(ActivitesPageView);
  // While the carousel turns, the texts of both pages may be there. Joining them makes the
  // comparison hold only when a single page is left.
  const showsOnly = (page: string) => () => game.texts(carousel).join() === page;
  await game.until(showsOnly('新服活动'));
  await game.until(showsOnly('百服庆典'), 'the next page', 20);
  await game.drag(carousel, 40, 0);
  // With two pages, the carousel's own turn would lead here as well, so the short limit ties the
  // change to the drag.
  await game.until(showsOnly('新服活动'), 'the page before', 1);
  await game.tap(carousel);
  await game.until(() => game.isOpen('NewServerActivitesView'), 'the hub', 2);
  await game.close();

  game.player.activities.end(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_SERVER_100);
  await game.run(6);
  // Looks once a second, because a single check at the end could miss a turn that came back to the
  // same page.
  for (let second = 0; second < 8; second++) {
    await game.run(1);
    expect(game.texts(carousel)).toEqual(['新服活动']);
  }
});

it('the guide rewards only a player who has followed it', async () => {
  const game = await enterWithActivities();
  await game.open('ActivityOfficialGuideView');
  await game.tap('前往关注');
  await game.read('扫码关注后即可领取奖励', 2);
  await game.close();
  // Enters a payment directly in the peer's records, without the payment window. The view is then
  // opened afresh, so that it reads the new state.
  game.player.part(Payments).paid.push({ time: game.player.now, cents: 600 });
  await game.open('ActivityOfficialGuideView');
  await game.run(1);
  await game.tap('claimBtn');
  await closeRewards(game);
  // Compares the whole stock of gems, not the gain, so it depends on what the player starts with.
  expect(owned(game, pb.PROP_ID.PROP_ID_GEM)).toBe(20_100);
});

it('leaves the opening of the tutorial uncovered', async () => {
  const game = await Game.start();
  // Pop-ups are wanted here, so their absence must come from the tutorial and not from the test's
  // settings.
  game.wantsPopups = true;
  await game.enterAs('new');
  await game.run(5);
  // The series has to be over and not just waiting, or the notice could still cover the tutorial
  // later.
  expect({ isNoviceOpen: game.isOpen('NoviceView'), isNoticeOpen: game.isOpen('NoticeInGameView'), isOver: isSeriesOver(game) }).toEqual({
    isNoviceOpen: true,
    isNoticeOpen: false,
    isOver: true,
  });
});
