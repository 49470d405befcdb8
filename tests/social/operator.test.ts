/*
 * Checks the commands by which an operator bans, pardons and disconnects players, starts and ends
 * festivals, closes modes and shows notices. A command is typed in the chat through `say` or given
 * directly to `runCommand`, and its effect is read from the client's pages, from the peer's state
 * or through a `Caller`, which talks to the peer without a client.
 */
import { afterEach, expect, it } from 'vitest';
import { Caller } from '#peer/Caller';
import { runCommand } from '#peer/operator/orders';
import { rankingOf } from '#peer/rules/rankBoards';
import { pb } from '#protocol/pb';
import { enterForBosses } from '../bosses/play';
import { endGame, Game } from '../play/Game';
import { enterWithActivities } from '../shop/play';

afterEach(endGame);

const { ERR_CODE, ACTIVITY_TYPE } = pb;

async function say(game: Game, text: string): Promise<void> {
  game.type('说点什么吧', text);
  await game.tap('sendBtn');
  await game.run(11);
}

it("an operator's commands in the chat are answered to him alone; from others they are ordinary messages", async () => {
  // The peer's own chatter is silenced, because the test compares the exact history of the world
  // channel.
  const game = await Game.enter({ id: 'gm', before: (_, peer) => void (peer.chat.isQuiet = true) });
  const bob = new Caller(game.peer, 'settled', 'Bob');
  await game.run(1);
  await game.open('ChatPopupView');
  // The first name is one that plain objects inherit, so a careless lookup would find it; it must
  // count as unknown. The second line has a negative duration and gets the usage, and only the
  // third is carried out.
  for (const [line, answer] of [
    ['/constructor', '指令：/ban /pardon'],
    ['/ban Bob chat -5', '用法：/ban ID'],
    ['/ban Bob chat 5', '已执行 /ban Bob'],
  ]) {
    await say(game, line);
    expect(game.sees(answer)).toBe(true);
  }
  // Bob hears of one ban, the valid one, and none of the three lines has reached the world
  // channel.
  expect([bob.pushes(pb.BroadcastBanUser).length, game.peer.chat.historyOf('world_2')]).toEqual([1, []]);

  const ann = await Game.enter({ peer: game.peer });
  await ann.run(1);
  await ann.open('ChatPopupView');
  await say(ann, '/pardon Bob');
  // Ann is no operator: her line pardons nobody, so the count of pushes stays at 1, and it appears
  // in the channel like other messages.
  expect([bob.pushes(pb.BroadcastBanUser).length, ann.peer.chat.historyOf('world_2').length]).toEqual([1, 1]);
});

it.each([
  ['role', '角色', 0],
  ['account', '账号', ERR_CODE.ERR_CODE_USER_BANNED],
])("a banned %s is disconnected, and can't log in until the ban ends", async (kind, word, codeElsewhere) => {
  let game = await Game.enter();
  const { peer } = game;
  runCommand(game.player.server, `/ban Ann ${kind} 60`);
  await game.read('封禁', 2);
  // Asks for the same account on another server. A banned role leaves it free there, while a
  // banned account is refused there as well.
  expect(new Caller(peer, 'new').ask(pb.GetBagInfoReq).Head?.Code).toBe(codeElsewhere);

  game = await Game.start({ peer });
  await expect(game.enterAs('settled')).rejects.toThrow();
  expect(game.texts().join()).toMatch(new RegExp(`${word}.*2025年03月03日 13:00`, 's'));

  // The ban lasts 60 minutes, which is 3,600,000 ms, so at this time it has just ended.
  game = await Game.enter({ peer, now: Date.now() + 3_600_000 });
  expect(game.sees('英雄')).toBe(true);
});

it("a player who is banned from the rankings is told so, and isn't listed until he is pardoned", async () => {
  const game = await Game.enter({ before: ({ server }) => runCommand(server, '/ban Ann rank 60') });
  const { server, uid } = game.player;
  // The ranking is computed anew at each call, so the pardon shows at once.
  const isListed = () => rankingOf(server, pb.USER_RANK_TYPE.USER_RANK_TYPE_POWER).some(entry => entry.BriefUserInfo.UID === uid);
  await game.read('联系客服');
  expect(isListed()).toBe(false);
  runCommand(server, '/pardon Ann');
  expect(isListed()).toBe(true);
});

it('commands start and end a festival, show a notice and disconnect a player', async () => {
  const game = await enterWithActivities({ as: 'new' });
  const { server } = game.player;
  // Reads what the client knows, not the peer, so the waits below end only when the news has
  // reached the client.
  const runs = () => game.client.services.ActivityModule.Data.getActivityDataByActivityType(ACTIVITY_TYPE.ACTIVITY_TYPE_QIXI_TASK);
  runCommand(server, '/start qixi');
  await game.until(runs);
  runCommand(server, '/end qixi');
  await game.until(() => !runs());
  runCommand(server, '/say 十分钟后 维护');
  await game.read('十分钟后 维护');
  runCommand(server, '/kick Ann');
  await game.until(() => game.isOpen('NetworkConfirmPopupView'));
});

it('closed boss modes say so, and offer no fight', async () => {
  const { game } = await enterForBosses({ before: ({ server }) => ['nest', 'titan'].map(mode => runCommand(server, `/close ${mode}`)) });
  for (const lobby of ['DragonNestPlayMainView', 'GuildBossPlayMainView'] as const) {
    await game.open(lobby);
    await game.run(2);
    expect([game.texts(lobby).includes('活动已结束'), game.all('fightBtn')]).toEqual([true, []]);
    await game.finish(game.client.services.GameViewCtrl.closeCommonTipView());
    await game.close();
  }
});

it.each([
  ['nest', pb.ChallengeDragonNestReq],
  ['kingdoms', pb.ChallengeThreeKingdomsReq],
])('the peer begins no fight while %s is closed', async (mode, request) => {
  // The request goes straight to the peer, so the refusal can't come from a button that the client
  // hides.
  const ann = new Caller((await Game.start()).peer);
  // The order matters: the same request is refused while the mode is closed and accepted once it
  // is open, so nothing but the closing can have caused the refusal.
  const codes = ['close', 'open'].map(order => {
    runCommand(ann.player.server, `/${order} ${mode}`);
    return ann.ask<object>(request, {});
  });
  expect(codes).toMatchObject([{ Head: { Code: ERR_CODE.ERR_CODE_NOT_ALLOWED } }, { Head: { Code: 0 } }]);
});
