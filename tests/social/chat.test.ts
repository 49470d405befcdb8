/*
 * Plays the chat window and its preview against the peer's chat service, and calls that service
 * directly at the end. The helper inChat opens the window and returns its world list, say types
 * and presses send, and the peer's chat plays the other side: it speaks as others, refuses
 * connections or cuts them. Messages are listed newest first, which the expected arrays rely on.
 * Timing matters, since sending blocks a channel for ten seconds and a cut socket is retried after
 * short pauses.
 */
import { inspect } from 'node:util';
import { afterEach, expect, it, vi } from 'vitest';
import { parseMarkup } from '#engine/text/markup';
import { EventEnum } from '#framework/lists/EventEnum';
import { Caller } from '#peer/Caller';
import { Title } from '#peer/guild/Guild';
import { seatIn } from '#peer/guild/Guilds';
import { admitMember, kickMember } from '#peer/guild/members';
import { Ban, ban } from '#peer/operator/bans';
import { base_pb } from '#protocol/base_pb';
import { midplat_pb as im } from '#protocol/midplat_pb';
import { pb } from '#protocol/pb';
import { ChatCMD } from '#social/chat/ChatCMD';
import { demote, guildOfPlayer, withoutGuild } from '../guild/seats';
import { type EnterOptions, endGame, Game } from '../play/Game';

afterEach(endGame);

const WORLD = 'world_2';
const Kind = pb.BAN_ACC_REASON_TYPE;

/**
 * The invented players are silenced so that the lists hold what the test itself says. A before in
 * options replaces the one given here, and with it the silence. The returned list belongs to this
 * view and is no longer valid once the window closes. Texts are trimmed, so spaces around them are
 * not compared.
 */
async function inChat(options: EnterOptions = {}) {
  const game = await Game.enter({ before: (_, peer) => void (peer.chat.isQuiet = true), ...options });
  await game.run(1);
  const view = await game.open('ChatPopupView');
  const lines = () => view.pageList[0].list.DataSource.map(line => line.getChatContent().trim());
  return { game, chat: game.peer.chat, list: view.pageList[0].list, lines };
}
async function say(game: Game, text: string): Promise<void> {
  game.type('说点什么吧', text);
  await game.tap('sendBtn');
}

it('opens from its preview, where invented players say something now and then', async () => {
  // Entered without inChat, so the invented players are not silenced.
  const game = await Game.enter({ before: withoutGuild });
  await game.read('[世界]');
  const before = game.peer.chat.historyOf(WORLD).length;
  await game.run(160);
  expect(game.peer.chat.historyOf(WORLD).length).toBeGreaterThan(before);
  await game.tap('ChatPreviewMenuIconView');
  await game.tap('公会');
  expect(game.sees('加入公会后开启')).toBe(true);
  await game.tap('跨服');
  expect(game.sees('[丰穗-2]')).toBe(true);
  await game.close();
  // The window comes back on the channel chosen last.
  await game.open('ChatPopupView');
  expect(game.sees('跨服频道')).toBe(true);
});

it('sends a message under its true sender, and blocks that channel for ten seconds', async () => {
  const { game, chat, lines } = await inChat();
  await say(game, '   ');
  expect(game.sees('请先输入内容')).toBe(true);
  await say(game, ' 大家好🙂 ');
  expect(lines()).toEqual(['大家好🙂']);
  expect(chat.historyOf(WORLD)).toMatchObject([{ SrcUID: game.player.uid }]);
  expect(game.texts('sendBtn')).toEqual(['发送(10s)']);
  await game.tap('跨服');
  expect(game.texts('sendBtn')).toEqual(['发送']);
  await game.tap('世界');
  await game.run(10);
  expect(game.texts('sendBtn')).toEqual(['发送']);

  ban(game.player, Kind.BAN_ACC_REASON_TYPE_BANNED_PROHIBITION, 600);
  // Gives the client time to hear of the ban, so that it shows the notice; the history stays at
  // one message.
  await game.run(0.2);
  await say(game, '还能说吗');
  expect(game.sees('您已被禁言')).toBe(true);
  expect(chat.historyOf(WORLD)).toHaveLength(1);
});

it("blocks no channel for longer because the device's clock is set back", async () => {
  const { game } = await inChat();
  await say(game, '大家好');
  // The clock falls back by an hour during the block. Measured against the old end, the wait would
  // be over an hour; it must be gone two seconds later.
  vi.setSystemTime(Date.now() - 3_600_000);
  await game.run(2);
  expect(game.texts('sendBtn')).toEqual(['发送']);
});

it('keeps the place of a reader who has scrolled up while 500 messages arrive, with only a screenful of rows', async () => {
  const { game, chat, list } = await inChat();
  // The texts differ by 0 to 44 extra characters, so that short and long rows mix: 42 for n = 6,
  // but 49 % 45 = 4 for n = 7.
  const talk = (n: number) => chat.say(WORLD, `第${n}句${'啊'.repeat((n * 7) % 45)}`, { name: '路人', uid: '1' });
  for (let n = 0; n < 40; n++) talk(n);
  await game.run(2);
  expect(game.sees('第39句')).toBe(true);
  await game.drag(list, 0, -500);
  await game.run(2);
  expect(game.sees('回到最新')).toBe(true);
  // Notes each visible text with its rounded height. Sorting makes the order of the nodes
  // irrelevant, so reused rows don't disturb the comparison.
  const inSight = () =>
    game
      .all('messageContent')
      .map(node => `${game.texts(node)} at ${Math.round(node.worldPosition.y)}`)
      .sort();
  const before = inSight();
  for (let n = 40; n < 540; n++) {
    talk(n);
    if (n % 10 === 0) await game.run(0.05);
  }
  await game.run(1);
  expect(inSight()).toEqual(before);
  expect(list.content.children.length).toBeLessThan(16);
  await game.tap('有新消息');
  await game.run(1.5);
  expect(game.sees('第539句')).toBe(true);
  expect(game.all('backBtn')).toEqual([]);
});

it('hostile messages show as plain text or not at all, and the next good one arrives', async () => {
  const { game, chat, list } = await inChat();
  const { uid, roleID } = game.player;
  chat.say(WORLD, '<b>大</b>', { name: '<color=#f00>管理员', uid: '7' });
  await game.run(0.2);
  await game.close();
  const [preview] = game.texts('ChatPreviewMenuIconView');
  expect(
    parseMarkup(preview)
      .map(({ text }) => text)
      .join(''),
  ).toBe('[世界]<color=#f00>管理员: <b>大</b>');

  for (const card of [null, 5, [], 'x', { name: 5, serverName: {}, serverIndex: 1, avatar: '../x', titleId: 9 }])
    chat.say(WORLD, '怪卡片', card);
  chat.say(WORLD, '没有卡片', {}, { Ext: Uint8Array.of(0xff, 0x7b) });
  chat.say(WORLD, '长'.repeat(10_000), { name: '名'.repeat(10_000), avatarUrl: 'javascript:alert(1)' });
  chat.say(WORLD, `一${'\n'.repeat(150)}二`, { name: '路人' });
  chat.say(WORLD, '我就是你', { uid, roleId: roleID }, { SrcUID: '7' });
  chat.say(WORLD, '正常的一句', { name: '路人' });
  await game.run(0.2);
  const view = await game.open('ChatPopupView');
  // Closing the window has destroyed the first list, so the new view's list is used below.
  expect(list.isValid).toBe(false);
  // Newest first: the good message, the copied card, the text with line breaks, the long one. The
  // 7 others are the broken payload, the five odd cards and the first message, 11 in all.
  const [, copied, high, long, ...rest] = view.pageList[0].list.DataSource;
  expect(game.sees('正常的一句')).toBe(true);
  // The sender's uid decides, not the card: a message from SrcUID 7 that carries the player's own
  // ids is neither taken for his own nor given his role id.
  expect([copied.getIsSelft(), copied.getRoleID(), long.getAvatarUrl(), rest.length]).toEqual([false, '', '', 7]);
  expect(high.getChatContent()).toBe('一 二');
  view.pageList[0].list.scrollToEnd();
  await game.run(1);
  expect(game.sees('<b>大</b>')).toBe(true);
});

it('reconnects after 0.6, 0.6 and 1.1 seconds, and sends what was written meanwhile', async () => {
  const { game, chat, lines } = await inChat();
  const attempts: number[] = [];
  const { requestAdmission } = chat;
  const cutAt = Date.now();
  chat.requestAdmission = () => {
    attempts.push(Date.now());
    return requestAdmission.call(chat);
  };
  chat.refusedConnects = 2;
  chat.closeAll();
  await game.run(0.1);
  await say(game, '断线时说的');
  expect(lines()).toEqual([]);
  await game.run(4);
  // Pauses in tenths of a second. The first is measured from the cut, since there is no attempt
  // before it: 0.6, 0.6 and 1.1 seconds give 6, 6 and 11.
  expect(attempts.map((at, i) => Math.round((at - (attempts[i - 1] ?? cutAt)) / 100))).toEqual([6, 6, 11]);
  expect(lines()).toEqual(['断线时说的']);
});

// The columns after the name are the close code, the connects refused and the tries expected. With
// five refusals the client stops after three tries; codes 4200 and 4201 bring no try at all.
it.each([
  ['three refusals', 1011, 5, 3],
  ['a close for good', 4200, 0, 0],
  ['a replaced socket', 4201, 0, 0],
])('gives up after %s', async (_, code, refusals, tries) => {
  const { game, chat } = await inChat();
  const requests = vi.spyOn(chat, 'requestAdmission');
  const onEnd = (game.client.services.ChatManager.OnDisConnect = vi.fn());
  chat.refusedConnects = refusals;
  chat.closeAll(code);
  await game.run(30);
  expect([requests.mock.calls.length, onEnd.mock.calls.length, chat.connections.size]).toEqual([tries, 1, 0]);
  for (let i = 0; i < 3; i++) await say(game, '有人吗');
  expect(game.texts('sendBtn')).toEqual(['发送(10s)']);
});

it('reconnects together with the game, keeps the history and sends what was written meanwhile', async () => {
  const { game, chat, lines } = await inChat();
  await say(game, '断线之前');
  await game.run(11);
  // Nine refusals are more than the three tries, so the chat gives up and the new text waits. It
  // is the drop of the game's own connection that brings the chat back.
  chat.refusedConnects = 9;
  chat.closeAll();
  await game.run(10);
  await say(game, '断线之后');
  expect([chat.connections.size, lines()]).toEqual([0, ['断线之前']]);
  chat.refusedConnects = 0;
  game.peer.dropAll();
  await game.run(5);
  expect([chat.connections.size, lines(), chat.historyOf(WORLD).length]).toEqual([1, ['断线之后', '断线之前'], 2]);
});

it("enters the guild's room even if a slow connection tells the guild late", async () => {
  const { game, chat } = await inChat({ before: (_, peer) => void (peer.controls.latency = 400) });
  await game.run(6);
  expect([...chat.connections].flatMap(connection => [...connection.rooms])).toContain('guild_20001');
});

it('keeps what a member writes after he was removed, and tells him', async () => {
  const game = await Game.enter({ before: player => void demote(player, Title.member) });
  await game.run(6);
  await game.open('ChatPopupView');
  await game.tap('ChatPopupView/公会');
  const guild = guildOfPlayer(game.player);
  kickMember(game.player.server, guild, guild.seats[0], seatIn(guild, game.player.roleID)!);
  await game.run(3);
  await say(game, '大家在吗');
  // Nothing is sent, but the text stays in the input and the channel isn't blocked.
  expect([game.sees('加入公会后开启'), game.sees('大家在吗'), game.texts('sendBtn')]).toEqual([true, true, ['发送']]);
});

it("lists the guild's messages once for a member who was thrown out and joins again", async () => {
  const game = await Game.enter({ before: player => void demote(player, Title.member) });
  await game.run(6);
  const { player, peer } = game;
  const guild = guildOfPlayer(player);
  kickMember(player.server, guild, guild.seats[0], seatIn(guild, player.roleID)!);
  await game.run(1);
  admitMember(player.server, guild, player.roleID);
  await game.run(6);
  peer.chat.say('guild_20001', '欢迎回来', { name: '会长' });
  const view = await game.open('ChatPopupView');
  await game.tap('ChatPopupView/公会');
  const lines = view.pageList[2].list.DataSource.map(line => line.getChatContent());
  // The three older lines would appear twice if the second joining added the history again.
  expect(lines).toEqual(['欢迎回来', '攒着别花，公会升级的时候要捐的。', '做完啦，顺手砍了一车木头。', '今天的公会任务都做了吗？']);
});

it('a message that the service refuses is not shown', async () => {
  const { game, lines } = await inChat();
  // The ban is written straight to the player's part instead of going through ban, so the client
  // sends as usual and the refusal comes from the service.
  Object.assign(game.player.part(Ban), { kind: Kind.BAN_ACC_REASON_TYPE_BANNED_PROHIBITION, until: Infinity });
  await say(game, '听得见吗');
  await game.run(6);
  expect(lines()).toEqual([]);
});

it.each(['connected', 'reconnecting'])('a ban to playing alone keeps the chat closed if it comes while %s', async state => {
  const { game, chat } = await inChat();
  // The ban follows at once, before the first retry 0.6 seconds later.
  if (state === 'reconnecting') chat.closeAll();
  ban(game.player, Kind.BAN_ACC_REASON_TYPE_BANNED_STANDALONE, 600);
  await game.run(10);
  expect(chat.connections.size).toBe(0);
});

it('enters the rooms that the server names, follows the guild, and logs no token', async () => {
  // Started without entering, so that the handler and the spies are in place before the login.
  const game = await Game.start();
  const { chat } = game.peer;
  const admit = vi.spyOn(chat, 'admit');
  const { Logger } = await import('#framework/log/Logger');
  const logs = (['debug', 'info', 'warn', 'error'] as const).map(level => vi.spyOn(Logger.prototype, level));
  const answer = game.peer.handlers.byType.get('GetIMInfoReq')!;
  game.peer.handlers.on(pb.GetIMInfoReq, (request, call) => {
    const { ChatInfo } = answer(request, call) as pb.GetIMInfoRsp;
    return { ChatInfo: { ...ChatInfo, WorldGroup: '3', ChatRoomID: 12, CrossGroup: '2' } };
  });
  await game.enterAs('settled');
  await game.run(6);
  const rooms = () => [...chat.connections].flatMap(connection => [...connection.rooms]);
  // The names follow the scripted answer: CrossGroup 2 and ChatRoomID 12 for the cross room,
  // WorldGroup 3 for the world.
  expect(rooms()).toEqual(['cross_v2_2_12', 'world_3_2', 'guild_20001']);

  const { EventManager } = await import('#framework/bus/EventManager');
  EventManager.Instance.emit(EventEnum.GUILD_QUIT);
  await game.run(0.2);
  expect(rooms()).toHaveLength(2);

  const logged = logs
    .flatMap(spy => spy.mock.calls.flat())
    .map(part => inspect(part, { depth: 5 }))
    .join();
  // Proves that logs were caught at all; without it the next check would pass on an empty text.
  expect(logged).toContain('chat socket on open');
  expect(logged).not.toContain(admit.mock.results[0].value);
});

it('the service closes a connection with a wrong token, and only operators learn what others paid', async () => {
  const { peer } = await Game.start();
  const close = vi.fn();
  // A login packet with a token that admit never gave out, sent without a client. The service
  // answers with 4200, the code after which a client makes no further try.
  const Body = im.PIMLoginReq.encode({ Base: { AccessToken: 'guessed' } }).finish();
  peer.chat.connect({ send() {}, close }).receive(base_pb.Packet.encode({ Head: { Cmd: ChatCMD.PimCmdLoginReq }, Body }).finish());
  expect(close).toHaveBeenCalledWith(4200);

  const about = { UID: new Caller(peer, 'settled', 'Ann').player.uid, ServerID: 2 };
  const [byPlayer, byOperator] = ['Bo', 'gm'].map(id => new Caller(peer, 'settled', id).ask(pb.GetChatUserInfoReq, about).RichUserInfo);
  expect(byPlayer).toMatchObject({ BriefUserInfo: { Level: 40, RegionID: 1 }, UserPaymentInfo: null });
  expect(byOperator?.UserPaymentInfo).not.toBeNull();
});
