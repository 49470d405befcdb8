/*
 * Plays through the peak arena: fights for ranks, the season's statuses, line-ups, costs,
 * announcements and the ways in and out. Most tests enter through a helper that opens the page and
 * notes the player's rank, then challenge a target relative to that rank and compare the peer's
 * ladder with the page. A season's status is reached either by moving the peer's clock or by
 * replacing its reply about the season. Such a replacement has to be in place before the client
 * asks.
 */
import { afterEach, expect, test } from 'vitest';
import { ladderOf, rankOn } from '#peer/arena/ladder';
import { peakStatusEnd } from '#peer/arena/seasons';
import { lock } from '#peer/handlers/peakArena';
import type { Player } from '#peer/Player';
import { Inventory } from '#peer/rules/Inventory';
import { lineUpIn } from '#peer/rules/Team';
import { pb } from '#protocol/pb';
import { heard } from '../bosses/play';
import { type EnterOptions, endGame, Game } from '../play/Game';
import { dot, requestsTo } from '../social/play';
import { enterArena, shortlyBeforeEndOf } from './play';

afterEach(endGame);

const { PEAK_ARENA_STATUS_TYPE: Status, ERR_CODE, RED_DOT_TYPE: Dot } = pb;
const { PROP_ID_PEAK_ARENA_ATTACK_COUPON: COUPON, PROP_ID_GEM: GEM } = pb.PROP_ID;
const SETTLED_SEASON = 2;
/**
 * The rank is looked up in the peer's ladder at every call, so it can be compared before and after
 * a fight.
 */
const rankOf = (player: Player): number => rankOn(ladderOf(player.server, SETTLED_SEASON), player.roleID);

async function enterPeak(options?: EnterOptions) {
  const play = await enterArena(options);
  const { game } = play;
  await play.openPeak();
  const { PeakLadder } = await import('#modes/arena/peak/PeakLadder');
  // The item is looked up anew at each call, so it stays right after the page has been reopened or
  // its ranks refreshed.
  const item = (rank: number) => game.shown(PeakLadder)[0].itemOf(rank)!;
  const shownRanks = async (): Promise<number> =>
    game.shown((await import('#modes/arena/peak/PeakArenaMainItem')).PeakArenaMainItem).length;
  // The first tap opens the target's details and the second one attacks from there. The ladder
  // must be on screen, and tests about a refused target tap the first button alone.
  async function challenge(rank: number): Promise<void> {
    await game.tap(item(rank).fightBtn);
    await game.tap('PeakArenaTargetDetailView/fightBtn');
  }
  // Unlike rankOf, ownRank is a number fixed on entry. It stays the old rank after a victory,
  // which the tests use to find whoever has moved there.
  return { ...play, item, shownRanks, challenge, ownRank: rankOf(game.player) };
}

test("a victory takes the loser's rank, and for a while nobody can attack the loser", async () => {
  const play = await enterPeak();
  const { game, ownRank } = play;
  expect([dot(game, Dot.RED_DOT_TYPE_PEAK_ARENA_CAN_FIGHT), dot(game, Dot.RED_DOT_TYPE_PEAK_ARENA_BE_FIGHTED_REPORT_ICON)]).toEqual([0, 1]);
  await game.read(`你降至第${ownRank}名`);
  // The target two ranks up is marked for revenge, so a player at rank 7 would find the mark at
  // rank 5.
  expect(game.texts(play.item(ownRank - 2).node)).toContain('复仇');
  await play.challenge(ownRank - 2);
  await play.fightBegins();
  play.weaken('foes');
  await play.resultShows('win');
  // The result names both the old and the new rank.
  expect(game.texts()).toEqual(expect.arrayContaining(['我的排名', String(ownRank), String(ownRank - 2)]));
  await game.tapBeside();
  await game.read('排名提升');
  await game.run(3);
  expect(rankOf(game.player)).toBe(ownRank - 2);
  expect(game.texts(play.item(ownRank - 2).node)).toContain('我的位置');

  // The two have changed places: after a win from rank 7 against rank 5, the beaten opponent
  // stands at 7. So the item at the old rank is the protected loser.
  play.item(ownRank).fightBtn.click();
  await game.read('对方处于保护期，02:');
  await game.tap('reportBtn');
  // Opening the reports is enough to clear the dot that was 1 on entry.
  expect(dot(game, Dot.RED_DOT_TYPE_PEAK_ARENA_BE_FIGHTED_REPORT_ICON)).toBe(0);
  await game.tap('详情', 0);
  await game.until(() => game.isOpen('CommonReportDetailView'));
  // Two views are open, the details on top of the reports, so it takes two closes to reach the
  // page.
  await game.close();
  await game.close();
  await play.leaveHub();
  await play.expectHome();
});

test('a victory whose replies were all lost counts when it is reported again', async () => {
  const play = await enterPeak();
  const { game, ownRank } = play;
  game.peer.controls.on(pb.CompleteAttackPeakArenaTargetReq, { loseReply: true }, 3);
  await play.challenge(ownRank - 2);
  await play.fightBegins();
  play.weaken('foes');
  await game.run(60);
  // Quitting must not turn the win into a defeat. The result still has to be a win, and the rank
  // has to rise by exactly two.
  await play.quit();
  await play.resultShows('win');
  expect(rankOf(game.player)).toBe(ownRank - 2);
});

test("an opponent who is fighting can't be attacked until his lock has run out", async () => {
  const { game, ownRank, item } = await enterPeak();
  const { server } = game.player;
  // The order counts from 0 and ranks from 1, so index ownRank - 2 is the player at rank ownRank -
  // 1: for own rank 7, index 5 holds rank 6. The lock ends 30 seconds from the server's present
  // time.
  lock(server, SETTLED_SEASON, ladderOf(server, SETTLED_SEASON).order[ownRank - 2], server.now + 30);
  await game.read('战斗中');
  await game.tap(item(ownRank - 1).fightBtn);
  await game.read('对方正在战斗中');
  // Two seconds more than the lock lasts, so it has surely expired when the mark is checked.
  await game.run(32);
  expect(game.sees('战斗中')).toBe(false);
  await game.tap(item(ownRank - 1).fightBtn);
  // The defence line-up is part of the target's details, so reading it shows that the tap is no
  // longer refused.
  await game.read('防守阵容');
});

test('the page has the buttons and ranks that belong to each status of the season', async () => {
  const play = await enterPeak();
  const { game } = play;
  // The three answers come in the order report, team choice, fight, and the expectations below
  // list them the same way.
  const buttons = () => ['reportBtn', 'selectTeamBtn', 'fightBtn'].map(name => game.all(name).length > 0);
  const reopen = async (): Promise<void> => {
    await game.tap('竞技场');
    await game.run(2);
    // Moving the clock can also end a season of the normal arena, whose result would then cover
    // the tab that has to be tapped next.
    if (game.isOpen('ArenaSeasonRewardView')) await game.tapBeside();
    await play.openPeak();
  };
  expect([buttons(), game.sees('后结算'), game.sees('进入前20名')]).toEqual([[true, true, true], true, true]);

  // The clock stops 5 seconds short, so the open page itself lives through the change of status
  // and has to react to it.
  await shortlyBeforeEndOf(game, Status.PEAK_ARENA_STATUS_INPROGRESS, 5);
  await game.until(() => game.isOpen('PeakArenaSeasonRewardView'));
  await game.run(2);
  expect(game.texts()).toContain(String(play.ownRank));
  await game.tapBeside();
  // Once the fights are over, the reports stay within reach while the buttons for choosing a team
  // and fighting go.
  expect([buttons(), game.sees('公示中'), game.sees('进入前')]).toEqual([[true, false, false], true, false]);

  await shortlyBeforeEndOf(game, Status.PEAK_ARENA_STATUS_PUBLIC, 5);
  await game.read('后开赛');
  expect([buttons(), await play.shownRanks(), game.sees('如何入围')]).toEqual([[false, false, false], 3, false]);

  // An open page doesn't notice that the status changes to one of the next two, so it is reopened.
  await shortlyBeforeEndOf(game, Status.PEAK_ARENA_STATUS_COMPETING, 3600);
  await reopen();
  expect([await play.shownRanks(), game.sees('如何入围')]).toEqual([3, true]);
  // The 20 seconds must outlast the reopening, which alone waits 4.5 seconds, and the first
  // notice. After that the test simply waits for the next status to begin on the open page, where
  // the notice comes a second time.
  await shortlyBeforeEndOf(game, Status.PEAK_ARENA_STATUS_COMPETED, 20);
  await reopen();
  await game.read('你没有入围');
  await game.tap('确认');
  expect([await play.shownRanks(), game.sees('如何入围')]).toEqual([3, false]);

  await game.read('后结算');
  await game.read('你没有入围');
  await game.tap('确认');
  expect(buttons()).toEqual([false, false, false]);

  // The empty season is put in place before the clock moves, because the page asks for the season
  // when the status ends. It then has no countdown and no ranks to show.
  game.peer.controls.on(pb.GetPeakArenaInfoReq, { reply: { SeasonInfo: {} } });
  await shortlyBeforeEndOf(game, Status.PEAK_ARENA_STATUS_INPROGRESS, 5);
  await game.until(() => !game.sees('后结算'));
  expect(await play.shownRanks()).toBe(0);
});

test.each([true, false])("when a countdown ends, the open page shows the season's next status (player on the list: %s)", async isListed => {
  const play = await enterArena();
  const { game } = play;
  const { PeakArenaMainItem } = await import('#modes/arena/peak/PeakArenaMainItem');
  // The ranks have a gap between 3 and 6, as for a player at 7 who sees the top three and his
  // neighbourhood.
  const TargetRankInfos = [1, 2, 3, 6, 7].map(RankIndex => ({ RankIndex }));
  // While the ladder is settled or fought for, a listed player sees the five ranks sent, and an
  // outsider just the top three.
  const ladder = isListed ? 5 : 3;
  // For a listed player this is false, so a turn with popup: outside expects no pop-up, and
  // outside || '第7名' falls through to his rank.
  const outside = !isListed && '你没有入围';
  const begin = game.player.now;
  const turns = [
    { status: Status.PEAK_ARENA_STATUS_PREPARING, text: '后开赛', ranks: 3 },
    { status: Status.PEAK_ARENA_STATUS_COMPETING, text: '如何入围', ranks: 3 },
    { status: Status.PEAK_ARENA_STATUS_COMPETED, text: '后开赛', ranks: ladder, popup: outside || '第7名' },
    { status: Status.PEAK_ARENA_STATUS_INPROGRESS, text: '后结算', ranks: ladder, popup: outside, buttons: ['reportBtn', 'selectTeamBtn'] },
    { status: Status.PEAK_ARENA_STATUS_PUBLIC, text: '公示中', ranks: 5, buttons: ['reportBtn'] },
    { status: Status.PEAK_ARENA_STATUS_INIT, text: '巅峰竞技场', ranks: 0 },
  ];
  for (const [i, { status, text, ranks, popup, buttons = [] }] of turns.entries()) {
    // The ends are counted from one fixed start, at 20, 40, 60 seconds and so on, so time spent
    // within a turn doesn't push the later ones back.
    const end = begin + 20 * (i + 1);
    const standing = { LastSelfSeasonListed: isListed, SelfRankInfo: { RankIndex: isListed ? 7 : 0 }, TargetRankInfos };
    const SeasonInfo = { ...standing, SeasonStatus: status, FightStartTime: end, SeasonStatusTime: end };
    // The reply for the next status has to replace the old one before the running countdown ends,
    // since the page asks again at that point.
    game.peer.controls.on(pb.GetPeakArenaInfoReq, { reply: { SeasonInfo } });
    // The page is opened once. Later turns have to appear through its own refresh.
    if (i === 0) await play.openPeak();
    await game.until(() => play.services.PeakArenaModule.Data.seasonStatus === status);
    await game.run(1);
    expect(game.isOpen('ConfirmPopupView')).toBe(!!popup);
    if (popup) {
      await game.read(popup);
      await game.tap('确认');
    }
    expect([game.sees(text), game.shown(PeakArenaMainItem).length]).toEqual([true, ranks]);
    // An outsider gets neither button in any status, so the list of each turn applies to listed
    // players alone.
    expect(['reportBtn', 'selectTeamBtn'].filter(name => game.all(name).length)).toEqual(isListed ? buttons : []);
  }
});

test('a line-up that is saved fights, and shows on the ladder; the notice bar is on the page before and after', async () => {
  const play = await enterPeak();
  const { game, ownRank, services } = play;
  const { PeakArenaMainView } = await import('#modes/arena/peak/PeakArenaMainView');
  const menu = () => services.MenuViewManager.getMenuViewCtrlWithPageEnum()!.MenuView!;
  // There is one notice bar, which moves between parents, so its parent node tells whether the
  // page or the menu holds it.
  const isBarOnPage = () => menu().noticeBarView.node.parent === game.shown(PeakArenaMainView)[0].noticeBarParent;
  const power = () => Number(play.item(ownRank).powerText.string);
  const former = power();
  expect(isBarOnPage()).toBe(true);
  await game.tap('selectTeamBtn');
  await game.tap('autoLineBtn');
  await game.close();
  // The power on the ladder is read before the change, because a rise is the sign that the new
  // line-up has reached the page.
  await game.until(() => power() > former);
  const chosen = lineUpIn(game.player, pb.MAP_TYPE.MAP_TYPE_PEAK_ARENA);
  // The peak arena keeps a line-up of its own, so saving it must leave the normal arena's
  // different.
  expect(chosen).not.toEqual(lineUpIn(game.player, pb.MAP_TYPE.MAP_TYPE_ARENA));

  await play.challenge(ownRank - 1);
  await play.fightBegins();
  // Units may stand on the map in another order than in the line-up, so both lists are sorted.
  // toSorted leaves the chosen list as it was.
  expect(
    play.maps
      .CurMapView!.getHeroUnitList()
      .map(hero => hero.UnitID)
      .sort(),
  ).toEqual(chosen.toSorted());
  await play.quit();
  await play.resultShows('lose');
  await play.backToHub();
  expect(isBarOnPage()).toBe(true);
  await play.leaveHub();
  // After the hub has closed, the bar must hang in the menu again.
  expect(menu().noticeBarView.node.parent === menu().noticeBarParent).toBe(true);
});

test("closing a page's shop brings back the top bar with that page's coupons", async () => {
  const play = await enterArena({ before: player => void player.part(Inventory).add(COUPON, 27) });
  const { game } = play;
  const stock = async () => game.texts((await play.topBar()).topCurrencyView.node).at(-1);
  for (const coupon of [pb.PROP_ID.PROP_ID_NORMAL_ARENA_ATTACK_COUPON, COUPON]) {
    // The first pass checks the normal arena's page and the second the peak arena's, so the page
    // is switched just once.
    if (coupon === COUPON) await play.openPeak();
    await game.tap('ArenaMainView/商店');
    await game.until(() => game.isOpen('BlackMarketView'));
    await game.run(1);
    await game.close();
    await game.run(1);
    expect([await stock(), (await play.topBar()).expNode.active]).toEqual([String(game.player.count(coupon)), false]);
  }
});

test('during the daily rest the tab and the challenge buttons say how long it lasts', async () => {
  const play = await enterArena();
  const { game, services } = play;
  game.peer.nextDay(200);
  await game.run(30);
  // The client's season data is loaded again after the jump to the next day, before the tab is
  // pressed.
  await game.finish(services.PeakArenaModule.initArenaData());
  await game.press('巅峰竞技场');
  await game.read('00:02:');
  await game.run(3);
  await game.tapBeside();
  await game.run(3);
  await game.tap('复仇');
  // The target's details stay shut during the rest, and the duration is shown instead.
  expect([game.sees('00:02:'), game.isOpen('PeakArenaTargetDetailView')]).toEqual([true, false]);
});

test("shortly before the settlement an attack asks for confirmation, and a fight that ends after it doesn't count", async () => {
  const play = await enterPeak();
  const { game, ownRank } = play;
  // The peer settles seasons at midnight, right after the daily rest without fights. So this reply names an earlier settlement.
  const { SeasonInfo } = (await game.finish(
    play.services.GameNetService.sendMsg(new (await import('#protocol/pb')).pb.GetPeakArenaInfoReq()),
  ))!;
  // The peer's real season is copied and just its end is changed, to 100 seconds from now, so the
  // page otherwise shows what it did before.
  game.peer.controls.on(pb.GetPeakArenaInfoReq, { reply: { SeasonInfo: { ...SeasonInfo, SeasonStatusTime: game.player.now + 100 } } });
  // Leaving the tab and coming back makes the page ask again and take over the earlier end.
  await game.tap('竞技场');
  await play.openPeak();
  const requests = requestsTo(game);
  await play.challenge(ownRank - 1);
  await game.tap('放弃');
  // Declining has to happen before anything is sent, so no attack request may have been recorded.
  expect(requests).not.toContain(pb.StartAttackPeakArenaTargetReq.typeName);
  await play.challenge(ownRank - 1);
  await game.tap('继续');
  await play.fightBegins();
  // With 0 seconds left the clock stands at the settlement, so the fight that is still running
  // ends after it.
  await shortlyBeforeEndOf(game, Status.PEAK_ARENA_STATUS_INPROGRESS, 0);
  play.weaken('foes');
  // The foes are weakened and the player would win, yet a fight that ends too late is shown as
  // lost and leaves his rank alone.
  await play.resultShows('lose');
  await game.read('本场战斗不计入排名');
  await game.tap('继续');
  expect([game.sees('本场战斗无效'), rankOf(game.player)]).toEqual([true, ownRank]);
  await play.backToHub();
});

test("a refused completion makes the fight void, and leads back to the peak arena's tab", async () => {
  const play = await enterPeak();
  const { game } = play;
  game.peer.controls.on(pb.CompleteAttackPeakArenaTargetReq, { code: ERR_CODE.ERR_CODE_NOT_ALLOWED });
  await play.challenge(play.ownRank - 1);
  await play.fightBegins();
  await play.quit();
  await play.resultShows('lose');
  // A void fight shows no ranks, since none has changed.
  expect([game.sees('本场战斗无效'), game.sees('我的排名')]).toEqual([true, false]);
  await play.backToHub();
  // His place on the ladder shows that the way back led to the peak arena's tab and not to the
  // normal one.
  await game.read('我的位置');
});

test('a target whose rank has changed is refused and refreshed; without free tries and coupons an attack costs gems', async () => {
  const play = await enterPeak({
    before(player) {
      player.counter('free peak attacks', 'day').value = 3;
      player.counter('bought peak attacks', 'day').value = 2;
      // Adding the negative stock empties the coupons. With both counters used up as well, gems
      // are the one means left to pay.
      player.part(Inventory).add(COUPON, -player.count(COUPON));
    },
  });
  const { game, ownRank } = play;
  const gems = game.player.count(GEM);
  const { order } = ladderOf(game.player.server, SETTLED_SEASON);
  const named = () => play.item(ownRank - 1).userName.string;
  const former = named();
  // The swap is made in the peer's ladder behind the page's back. For own rank 7 it exchanges
  // ranks 6 and 4, so the page still offers the former player at 6.
  [order[ownRank - 2], order[ownRank - 4]] = [order[ownRank - 4], order[ownRank - 2]];
  await play.challenge(ownRank - 1);
  await game.read('排名发生了变化');
  await game.until(() => named() !== former);
  await game.run(2);
  await game.tap(play.item(ownRank - 1).fightBtn);
  expect(game.texts('PeakArenaTargetDetailView')).toContain('100');
  await game.tap('PeakArenaTargetDetailView/fightBtn');
  await play.fightBegins();
  // Exactly one price is gone, so the refused attack before it cost nothing.
  expect(play.services.PropModule.getConsumePropCount(GEM)).toBe(gems - 100);
});

test('the announcement can be silenced for the day, and leads to the ladder when the fights begin', async () => {
  const game = await Game.enter();
  const { StorageManager } = await import('#framework/storage/StorageManager');
  const stamp = () => StorageManager.Instance.getNumberWithUID('PEAK_ARENA_DAILY_SHOW_PREVIEW');
  // The fights begin 5 seconds from now, so the checks on the silencing run before the button to
  // go there appears.
  await game.open('PeakArenaPreviewView', Status.PEAK_ARENA_STATUS_COMPETED, game.player.now + 5);
  await game.tap('今日不再提示');
  expect([stamp()! > 0, game.sees('立即前往')]).toEqual([true, false]);
  // A second tap takes the choice back and removes the stored stamp altogether.
  await game.tap('今日不再提示');
  expect(stamp()).toBeNull();
  await game.read('立即前往');
  await game.tap('立即前往');
  await game.read('我的位置');
});

test("the day's pop-ups announce a season whose fights are still to come", async () => {
  const game = await Game.enter({
    popups: true,
    before({ server }, peer) {
      // The clock is set before the client enters, to 7200 seconds, or two hours, before the end
      // of that status. The offset counts in milliseconds, hence the factor 1000.
      peer.controls.clockOffset +=
        (peakStatusEnd(server, SETTLED_SEASON + 1, Status.PEAK_ARENA_STATUS_COMPETING) - server.now - 7200) * 1000;
    },
  });
  const isAnyOpen = () => game.client.services.GameUIManager.hasAnyPopupViewShowing();
  // Other pop-ups may come first. Each is closed after a second, and the loop waits for the next
  // one before it checks again, so that a gap between two isn't taken for the end.
  for (await game.until(isAnyOpen); !game.isOpen('PeakArenaPreviewView'); await game.until(isAnyOpen)) {
    await game.run(1);
    await game.close();
  }
  await game.read('25:5');
});

test('the challenge hub has a card for each arena, and the board across servers is the ladder', async () => {
  const play = await enterPeak();
  const { game, ownRank } = play;
  // The name is noted while the ladder is still on screen, to be compared with the board that
  // opens over it.
  const first = play.item(1).userName.string;
  await game.tap('rankBtn');
  await game.read(first);
  expect(game.texts('RankMainView')).toContain(String(ownRank));
  await game.close();
  await play.leaveHub();
  await game.tap('挑战');
  await game.read('赛季剩余');
  await game.drag('产出守护灵召唤券', 0, 400);
  await game.run(2);
  const { ChallengeMainItemView } = await import('#modes/challenge/ChallengeMainItemView');
  // The card is found by its loot text, which may contain either of two words.
  const card = game.shown(ChallengeMainItemView).find(one => one.lootDesc.string.includes('巅峰') || one.lootDesc.string.includes('桂冠'))!;
  expect(game.texts(card)).toContain(String(ownRank));
  await game.tap(card.challengeBtn);
  await game.read('我的位置');
});

test.each([
  ['an answer without a season', { headOnly: true }, 1, 1],
  ['a refusal', { code: ERR_CODE.ERR_NOT_CONDITION }, 1, 1],
  ['silence', { mute: true }, 3, 0],
])('after %s the client asks for the season once a minute at most', async (_, rule, times, answered) => {
  const game = await Game.enter();
  const asked = heard(game, pb.GetPeakArenaInfoReq);
  game.peer.controls.on(pb.GetPeakArenaInfoReq, rule, times);
  const answers: [boolean, number][] = [];
  // The waits add up to 0, 30 and 61 seconds. The first two questions fall within the same minute
  // and must not lead to another request, while the third one may ask again.
  for (const seconds of [0, 30, 31]) {
    await game.run(seconds);
    answers.push([await game.finish(game.client.services.PeakArenaModule.peakSeasonIsStart()), asked.length]);
  }
  // Three requests that meet silence leave the count at 0, so for that row the third step goes
  // from 0 to 1, and for the others from 1 to 2.
  expect(answers).toEqual([
    [false, answered],
    [false, answered],
    [true, answered + 1],
  ]);
});
