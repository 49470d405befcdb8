/*
 * Drives the lobbies of two timed modes, the temple and the field, through a running game, and
 * judges them by what a player sees and by what reaches the peer. A test enters with `enterFor`,
 * whose `before` hook prepares the player's data, then opens the lobby and taps its way on.
 * Answers that differ from the usual are set with `game.peer.controls.on`, and this has to happen
 * before the tap that sends the request. Dates of an activity are counted in seconds from the
 * player's `now`, so a test moves past a start or an end simply by running the game for long
 * enough.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { heroes, teleports } from '#content/world';
import { TempleProgress } from '#peer/handlers/havocTemple';
import { setTeam } from '#peer/modes/timedModes';
import { runCommand } from '#peer/operator/orders';
import type { Player } from '#peer/Player';
import { setRankValue } from '#peer/rules/activityBoards';
import { Inventory } from '#peer/rules/Inventory';
import { pb } from '#protocol/pb';
import { tapIcon } from '#tests/cards/play';
import { enterWorld } from '../map/world';
import { endGame, Game } from '../play/Game';
import { enterFor, field, temple } from './timed';

afterEach(endGame);

const { ACTIVITY_TYPE: A, PROP_ID, ERR_CODE } = pb;
/**
 * Makes a `before` hook. The progress is kept for one schedule of the activity, so the part is
 * fetched with the ScheduleID of the temple that is running now. After `passed(11)` the lobby
 * opens at level 12.
 */
const passed = (levels: number) => (player: Player) => {
  player.part(TempleProgress, player.activities.get({ ActivityType: A.ACTIVITY_TYPE_HAVOC_TEMPLE }).ScheduleID).passed = levels;
};

test('the icons lead nowhere outside the village', async () => {
  const { game, view, putAt } = await enterWorld();
  await putAt(view().getTeleportPosWithUnitID(teleports.fields.id)!);
  await game.run(4);
  await tapIcon(game, '神殿');
  // The tap is answered by a notice that sends the player back to the main city first. Once it has
  // been read, the view has had its chance to open, and the next check means something.
  await game.read('先点“回城”返回主城');
  expect(game.isOpen('HavocTemplePlayMainView')).toBe(false);
});

test('a favoured hero speaks once a day and takes no tap; the lobby leads to help, board and activities, and frees the top bar', async () => {
  // The board adds up the two numbers: 900 and 30 are read as 930 near the end of the test.
  const play = await enterFor(field, { before: player => setRankValue(player, pb.USER_RANK_TYPE.USER_RANK_TYPE_THREE_KINGDOMS, 900, 30) });
  const { game } = play;
  await tapIcon(game, field.icon);
  await game.until(() => game.texts().some(text => text.includes('通关积分+15%')));
  await game.run(1);
  // The hero's tip promises 15% and the bonus is 315, which is 45% of 700, so three such shares
  // count here. The last text sets the 50 tickets owned against the 1 that a challenge costs.
  // Nothing has closed the hero's words up to here, so the tap that follows also proves that they
  // don't catch it.
  expect(game.texts()).toEqual(expect.arrayContaining(['700', '(+315)', '50/1']));
  await game.tap('enemyAttrParent');
  await game.until(() => game.texts().some(text => /敌方.*提升.*20\.00%/.test(text)));
  await play.closeTip();
  for (const [button, form] of [
    ['helpBtn', 'CommonHelpView'],
    ['sideBtns', 'ThreeKingDomsActivityMainView'],
    ['multGiftBtn', 'MultiPackageView'],
  ] as const) {
    await game.tap(`ThreeKingDomsPlayMainView/${button}`, 0);
    // The second argument names what is awaited, so a wait that runs out tells which of the forms
    // is missing.
    await game.until(() => game.isOpen(form), form);
    await game.close();
  }
  await game.tap('rankBtn');
  await game.until(() => game.isOpen('CommonHelpView'));
  await game.close();
  await game.tap('冲榜排名');
  await game.read('930');
  await game.close();
  await game.tap('closeBtn');
  await play.expectHome();
  await tapIcon(game, field.icon);
  // Gives a tip two seconds to open. Without this pause the check below would pass before the hero
  // had a chance to speak again.
  await game.run(2);
  expect(game.isOpen('CommonTipView')).toBe(false);
});

test('a jump opens the hub over the lobby', async () => {
  const { game, services } = await enterFor(temple);
  services.HavocTempleModule.openHavoc(A.ACTIVITY_TYPE_HAVOC_TEMPLE_TASK);
  await game.until(() => game.isOpen('HavocTempleActivityMainView'));
  await game.run(1);
  // Closes only the hub. The text read next belongs to the lobby, which has to be still there
  // beneath it.
  await game.close();
  await game.read('首通奖励');
});

test('a short, weak team is asked twice; a refused challenge costs nothing, and the next is paid once', async () => {
  // A single hero makes the team short, which leads to the first question. The second one is
  // answered with the argument of `ask`.
  const play = await enterFor(field, { before: player => void setTeam(player, field.map, [heroes.knight.id]) });
  const { game, requests } = play;
  const ask = async (answer: string): Promise<void> => {
    await game.tap('fightBtn');
    await game.tap('继续战斗');
    await game.tap(answer);
    await game.run(1);
  };
  await play.openLobby();
  await ask('取消');
  // The refusal holds for one request only. It is set after the cancelled attempt, which sends
  // nothing and so can't use it up.
  game.peer.controls.on(pb.ChallengeThreeKingdomsReq, { code: ERR_CODE.ERR_NOT_CONDITION });
  await ask('确认');
  // One request for two attempts: the cancelled one stayed on the client. The 50 tickets are
  // untouched, although the second attempt reached the peer.
  expect([requests(pb.ChallengeThreeKingdomsReq), game.sees('50/1')]).toEqual([[expect.anything()], true]);
  game.peer.controls.on(pb.ChallengeThreeKingdomsReq, { delay: 3000 });
  await ask('确认');
  // `ask` has run for 1 s of the 3 s delay, so the reply is still on its way. Until it comes the
  // lobby can't be closed, and the tap has to fail.
  await expect(game.tap('closeBtn')).rejects.toThrow();
  await play.playing(field.map);
  // The lone hero is on the map, and 50 - 1 = 49 tickets remain after one refused and one accepted
  // challenge.
  expect([play.heroes().length, game.player.count(PROP_ID.PROP_ID_THREE_KINGDOMS_MAGATAMA)]).toEqual([1, 49]);
});

test('a changed line-up is saved and changes the bonus; an unchanged one sends nothing', async () => {
  const play = await enterFor(field);
  const { game, requests } = play;
  await play.openLobby();
  await game.tap('lineUpBtn');
  // Closing the selection is what saves it, so the first visit, without a change, has to close
  // without a request.
  await game.close();
  expect(requests(pb.SetThreeKingdomsTeamReq)).toEqual([]);
  await game.tap('lineUpBtn');
  await game.tap('BaseSelectTeamView/青禾', 0);
  await game.close();
  await game.read('阵容设置成功');
  // The bonus falls from 315 to 210, by 105, which is one share of 15% of 700. The five heroes of
  // the request and the new bonus come from the same change.
  expect([requests(pb.SetThreeKingdomsTeamReq)[0].AttackHeroUnitIDs.length, game.texts('scoreNode')]).toEqual([5, ['700', '(+210)']]);
});

test('without a ticket, or when the mode is closed, nothing is sent', async () => {
  const play = await enterFor(field);
  const { game } = play;
  // Closes the mode while the game runs. The lobby still opens, and only the challenge is turned
  // down, by a notice and without a request.
  runCommand(game.player.server, '/close kingdoms');
  await play.openLobby();
  await game.tap('fightBtn');
  await game.read('当前无法挑战');
  await game.tap('closeBtn');
  runCommand(game.player.server, '/open kingdoms');
  // Takes away all 50 tickets. The mode is open again by now, so the missing ticket is the only
  // thing that can stop the challenge.
  game.player.part(Inventory).add(PROP_ID.PROP_ID_THREE_KINGDOMS_MAGATAMA, -50);
  await play.openLobby();
  await game.read('0/1');
  await game.tap('fightBtn');
  await game.until(() => game.isOpen('CommonGetWayView'));
  await game.read('会随时间慢慢恢复');
  expect(play.requests(pb.ChallengeThreeKingdomsReq)).toEqual([]);
});

test("the temple's arrows fetch each level once; a level above the team's has a lock for its button", async () => {
  const play = await enterFor(temple, { before: passed(11) });
  const { game, requests } = play;
  await play.openLobby();
  // Level 12 is the furthest that can be shown after 11 passed levels, so there is no arrow to the
  // right. The lock with the required level 42 takes the place of the fight button.
  expect([game.texts('teamLockNode'), game.all('fightBtn'), game.all('rightBtn')]).toEqual([[expect.stringContaining('42级')], [], []]);
  game.peer.controls.on(pb.GetHavocTempleLevelInfoReq, { code: ERR_CODE.ERR_NOT_CONDITION });
  for (const [arrow, level] of [
    ['left', 12],
    ['left', 11],
    ['left', 10],
    ['right', 11],
  ] as const) {
    await game.tap(`${arrow}Btn`);
    await game.run(1);
    expect(game.texts('currentLevelIndexText')).toEqual([String(level)]);
  }
  // Traced from level 12: the first tap asks for 11, is refused and stays at 12; the second asks
  // for 11 again and gets it; the third asks for 10. The way back to 11 sends nothing, since that
  // level is known already. Looking around costs no ticket.
  expect([requests(pb.GetHavocTempleLevelInfoReq).map(({ LevelIndex }) => LevelIndex), game.sees('50/1')]).toEqual([[11, 11, 10], true]);
});

test('before its start a mode shows a countdown, then a way in; at its end the lobby closes', async () => {
  const play = await enterFor(temple);
  const { game } = play;
  const { now } = game.player;
  // Three moments matter: the start after 20 s, the end after 60 s and the close long after both.
  // The lobby therefore has 40 s in which a challenge is possible.
  game.player.activities.start(A.ACTIVITY_TYPE_HAVOC_TEMPLE, { StartTime: now + 20, EndTime: now + 60, CloseTime: now + 600 });
  await game.run(2);
  await tapIcon(game, temple.icon);
  expect([game.sees('距离开启'), game.sees('前往挑战')]).toEqual([true, false]);
  // Up to 30 s are allowed, which covers what is left of the 20 s before the start.
  await game.read('前往挑战', 30);
  await game.tap('前往挑战');
  await game.read('首通奖励');
  await play.closeTip();
  await game.until(() => !game.isOpen('HavocTemplePlayMainView'), 'the end', 60);
  await play.expectHome();
  expect(game.sees(temple.icon)).toBe(false);
});

test('between its end and its close a lobby is grey, and says why', async () => {
  const play = await enterFor(temple, { before: passed(2) });
  const { game, services } = play;
  const { languages } = await import('#framework/text/languages');
  const { now } = game.player;
  // The mode ends in 5 s but closes only after 600 s. Running for 8 s lands between the two, where
  // the lobby can still be opened.
  game.player.activities.start(A.ACTIVITY_TYPE_HAVOC_TEMPLE, { StartTime: now - 60, EndTime: now + 5, CloseTime: now + 600 });
  await game.run(8);
  services.HavocTempleModule.openHavoc();
  await game.read(languages.activity_end);
  await play.closeTip();
  await game.tap('fightBtn');
  const notices = game.texts().filter(text => text === languages.activity_end);
  // The same sentence is counted twice: once as the text that stands in the lobby, and once as the
  // notice that the tap on the grey button calls up. The arrows are gone, and no challenge is
  // sent.
  expect([notices.length, game.all('leftBtn'), play.requests(pb.ChallengeHavocTempleReq)]).toEqual([2, [], []]);
});

test('a fight that outlasts its mode ends on the main screen, not in an empty lobby', async () => {
  const play = await enterFor(temple);
  const { game } = play;
  await play.start();
  // Ends the activity in the middle of the fight, so that the way back no longer has a lobby to
  // lead to.
  game.player.activities.end(A.ACTIVITY_TYPE_HAVOC_TEMPLE);
  await play.fall();
  await game.tap('放弃');
  await play.result('Lose');
  await game.press('返回');
  await game.read('活动已结束');
  // Leaves four seconds for a lobby that might still open late, before its absence is checked.
  await game.run(4);
  expect(game.isOpen('HavocTemplePlayMainView')).toBe(false);
  await play.expectHome();
});

test('a last level that is not repeated has a lock for its button', async () => {
  const play = await enterFor(field);
  const { game } = play;
  const { languages } = await import('#framework/text/languages');
  // Has to be in place before `openLobby`, because the lobby is built from this reply.
  game.peer.controls.on(pb.GetThreeKingdomsActivityInfoReq, {
    reply: { ThreeKingdomsInfo: { IsMax: 1, CurLevelInfo: { LevelIndex: 8 } } },
  });
  await play.openLobby();
  expect([game.texts('teamLockNode'), game.all('fightBtn')]).toEqual([[languages.three_kingdoms_crossed_max_level_name], []]);
});

test.each([
  ['HavocTemplePlayPreviewView', 600],
  ['ThreeKingDomsPlayPreviewView', -1],
] as const)("%s is among the day's pop-ups while the temple has %i s left, and the next waits for it", async (preview, left) => {
  // With 600 s left the temple is running and its preview is due. With -1 it ended a second ago,
  // though it isn't closed yet, and the field's preview comes instead.
  const before = ({ activities, now }: Player) =>
    void activities.start(A.ACTIVITY_TYPE_HAVOC_TEMPLE, { StartTime: now - 60, EndTime: now + left, CloseTime: now + 900 });
  const game = await Game.enter({ popups: true, before });
  await game.until(() => game.isOpen('NoticeInGameView'));
  await game.run(1);
  await game.close();
  await game.until(() => game.isOpen(preview));
  // The next pop-up would have three seconds to push in while the preview is open. It has to
  // appear only after the preview is closed.
  await game.run(3);
  expect(game.sees('前往招募')).toBe(false);
  await game.close();
  await game.read('前往招募');
});

test("a mode's own tip about a short team runs the callback of the button pressed", async () => {
  const game = await Game.enter();
  const change = vi.fn();
  const fight = vi.fn();
  await game.open('HavocTempleTeamTipView', change, fight);
  await game.tap('继续战斗');
  // Opened without callbacks this time: the button has nothing to call, and the tip still has to
  // close.
  await game.open('ThreeKingDomsTeamTipView');
  await game.tap('调整阵容');
  expect([change.mock.calls.length, fight.mock.calls.length, game.isOpen('ThreeKingDomsTeamTipView')]).toEqual([0, 1, false]);
});
