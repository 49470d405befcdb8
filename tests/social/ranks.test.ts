/*
 * Drives the ranking window: likes, switching of boards, the choice between own server and all
 * servers, milestone rewards, and the way from a row to a fight report. The helpers find a tab by
 * its type and read the type and scope of the board from the entries of the visible lists. Since
 * the boards of some modes depend on whether the mode has begun, two tests fix that answer with
 * `setModes` before opening the window. Delays, errors and lost replies are set at the peer ahead
 * of the request they are meant for.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { endGame, Game } from '../play/Game';
import { reopened } from '../play/reopened';
import { closeRewards, owned } from '../shop/play';
import { dot, openFromMore, requestsTo } from './play';

afterEach(endGame);

const { USER_RANK_TYPE: T, USER_RANK_SRV_TYPE: Scope } = pb;

/**
 * Finds the button among those shown, so the window must be open and the type must have a tab of
 * its own. The kinds of the element tower, for example, are reached by the tower's tab and then a
 * second tap.
 */
const tabOf = async (game: Game, type: pb.USER_RANK_TYPE) =>
  game.shown((await import('#social/rank/RankMainBtn')).RankMainBtn).find(button => button.RankType === type)!;
async function boardShown(game: Game) {
  const { ListView } = await import('#engine/widgets/listView');
  const { RankItemData } = await import('#social/rank/RankData');
  // The first entry is enough to identify a list. Lists of other things, and empty ones with an
  // undefined entry, add nothing, so an empty board gives `[]`.
  const firsts = game.shown(ListView).map(list => list.DataSource[0]);
  return firsts.flatMap(entry => (entry instanceof RankItemData ? [entry.RankType, entry.RankSrvType] : []));
}
/**
 * Must run before the window opens, as the answers decide which boards it offers. All three modes
 * get the same answer.
 */
async function setModes(game: Game, hasBegun: boolean): Promise<void> {
  const { ElementTowerModule } = await import('#modes/towers/ElementTowerModule');
  vi.spyOn(ElementTowerModule.Instance, 'elementTowerIsStart').mockResolvedValue(hasBegun);
  vi.spyOn(game.client.services.DragonNestModule, 'dragonNestIsStart').mockResolvedValue(hasBegun);
  vi.spyOn(game.client.services.PeakArenaModule, 'peakSeasonIsStart').mockResolvedValue(hasBegun);
}

it('gives three likes a day, none to oneself', async () => {
  const game = await Game.enter();
  await openFromMore(game, '排行');
  await game.tap('rankItemViewMineParent/likeBtn');
  expect(game.sees('不能给自己点赞')).toBe(true);
  await game.tap(await tabOf(game, T.USER_RANK_TYPE_CAMPAGIN));
  await game.tap(await tabOf(game, T.USER_RANK_TYPE_ARENA));
  const likes = () => game.texts('rankViewParent').join();
  const before = likes();
  // The buttons are collected before the likes, so that the first one can be tapped again at the
  // end.
  const others = game.all('rankViewParent/likeBtn');
  for (const button of others.slice(0, 3)) await game.tap(button);
  expect(game.sees('今日点赞 0/3')).toBe(true);
  expect(game.all('liked')).toHaveLength(3);
  const after = likes();
  expect(after).not.toBe(before);
  // With no likes left, the client itself must refuse: the toast appears and no request goes out.
  const requests = requestsTo(game);
  await game.tap(others[0]);
  expect(game.sees('今天的点赞次数已用完')).toBe(true);
  expect(requests).not.toContain('GiveLikeInUserRankReq');

  // Opening the window again must show the same counts and marks as before.
  await game.close();
  await game.open('RankMainView', { rankType: T.USER_RANK_TYPE_ARENA });
  expect([likes(), game.all('liked').length]).toEqual([after, 3]);
});

it('shows the last choice when boards are switched quickly under delays, and an empty board after a failure', async () => {
  const game = await Game.enter();
  await setModes(game, false);
  await game.open('RankMainView');
  // Set after the window has loaded its first board, so that the delays fall to the three taps
  // below. The replies then arrive in reverse order: the last choice first, the first choice after
  // 4 seconds. Late replies mustn't replace the board of the last choice.
  for (const delay of [4000, 2500, 100]) game.peer.controls.on(pb.GetUserRankListReq, { delay });
  for (const type of [T.USER_RANK_TYPE_CAMPAGIN, T.USER_RANK_TYPE_ARENA, T.USER_RANK_TYPE_INFTOWER])
    await game.tap(await tabOf(game, type));
  // Waits beyond the longest delay, so that the outdated replies have arrived, too.
  await game.run(5);
  expect(await boardShown(game)).toEqual([T.USER_RANK_TYPE_INFTOWER, Scope.USER_RANK_SRV_TYPE_CURRENT]);
  expect(game.texts('rankViewParent').some(text => text.endsWith('层'))).toBe(true);
  await game.tap('跨服');
  expect(game.sees('敬请期待')).toBe(true);

  await game.close();
  game.peer.controls.on(pb.GetUserRankListReq, { code: pb.ERR_CODE.ERR_CODE_NOT_ALLOWED });
  await game.open('RankMainView', { rankType: T.USER_RANK_TYPE_ARENA, rankSvrType: Scope.USER_RANK_SRV_TYPE_COSSVR });
  // A refused request leaves a placeholder without like buttons, not the rows of an earlier board.
  expect([game.sees('虚位以待'), game.all('likeBtn').length, game.all('rankLockNode').length]).toEqual([true, 0, 1]);
});

it('shows each ranking only for the own server or across servers, as it allows', async () => {
  const game = await Game.enter();
  await setModes(game, true);
  const { USER_RANK_SRV_TYPE_CURRENT: here, USER_RANK_SRV_TYPE_COSSVR: across } = Scope;
  // Gives type, scope, whether milestone rewards are offered, and whether the switch to the own
  // server is visible.
  const state = async () => [...(await boardShown(game)), game.sees('成就奖励'), game.sees('本服')];
  // Across servers, the arena tab stands for the peak arena, so the type changes together with the
  // scope.
  await game.open('RankMainView', { rankType: T.USER_RANK_TYPE_ARENA, rankSvrType: across });
  expect(await state()).toEqual([T.USER_RANK_TYPE_ARENA_PEAK, across, false, true]);
  expect(game.sees('[晨曦-4]')).toBe(true);
  await game.tap('本服');
  expect(await state()).toEqual([T.USER_RANK_TYPE_ARENA, here, true, true]);
  await game.tap(await tabOf(game, T.USER_RANK_TYPE_ELEMENT_TOWER));
  await game.tap('毒');
  expect(await state()).toEqual([T.USER_RANK_TYPE_ELEMENT_TOWER_POISON, across, false, false]);
  await game.tap(await tabOf(game, T.USER_RANK_TYPE_DRAGON_NEST));
  expect(await state()).toEqual([T.USER_RANK_TYPE_DRAGON_NEST, across, false, false]);
  // Coming back to the tower starts at its frozen board; the poison board chosen earlier isn't
  // remembered.
  await game.tap(await tabOf(game, T.USER_RANK_TYPE_ELEMENT_TOWER));
  expect(await boardShown(game)).toEqual([T.USER_RANK_TYPE_ELEMENT_TOWER_FROZEN, across]);
  await game.tap(await tabOf(game, T.USER_RANK_TYPE_INFTOWER));
  expect(await state()).toEqual([T.USER_RANK_TYPE_INFTOWER, here, true, true]);
});

it('claims the milestones that somebody has reached, until the red dot is gone', async () => {
  const game = await Game.enter();
  const gems = owned(game, pb.PROP_ID.PROP_ID_GEM);
  await game.open('RankMainView', { rankType: T.USER_RANK_TYPE_CAMPAGIN });
  await game.tap('成就奖励');
  expect(game.sees('>1-10<')).toBe(true);
  // At the first claim, the connection breaks and the reply is lost.
  game.peer.controls.on(pb.ClaimUserRankAchievementRewardReq, { drop: true, loseReply: true });
  // Claims the first open reward again and again until the red dot is gone. The claim whose reply
  // was lost must be neither skipped nor booked twice: six claims bring 420 gems in all.
  let claims = 0;
  for (; dot(game, RedDotEnum.RED_DOT_TYPE_RANK_CAMPAGIN) > 0; claims++) {
    await game.tap('领取', 0);
    await closeRewards(game);
  }
  expect(claims).toBe(6);
  expect(owned(game, pb.PROP_ID.PROP_ID_GEM)).toBe(gems + 420);
  expect(game.all('领取')).toEqual([]);
  expect(await reopened(game)).toEqual([]);
});

it("a row of the dragon's nest leads to the report of its fight", async () => {
  const game = await Game.enter();
  await game.open('RankMainView', { rankType: T.USER_RANK_TYPE_DRAGON_NEST });
  const { RankInfoItemView } = await import('#social/rank/RankInfoItemView');
  const [first] = game.shown(RankInfoItemView);
  await game.tap(first.rightCommonBtn!);
  await game.until(() => game.isOpen('CommonReportBossDetailView'));
});
