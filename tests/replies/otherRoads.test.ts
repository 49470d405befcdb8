/** Spoils the replies that `run.ts` doesn't: those before the login, and the chat service's. */
import { afterEach, expect, it, vi } from 'vitest';
import type { Link } from '#peer/Session';
import { base_pb } from '#protocol/base_pb';
import { pb } from '#protocol/pb';
import { endGame, Game } from '../play/Game';
import { typeID } from '../play/steps';

afterEach(endGame);

// Each case gets its own way to spoil the answer. Infinity keeps the peer refusing however often
// the client asks again.
it.each([
  ['with a head only', (game: Game) => game.peer.controls.on(pb.GetGameServerListReq, { headOnly: true })],
  ['not at all', (game: Game) => (game.peer.controls.refusedRequests = Infinity)],
])('the list of servers can be left when a region is answered %s', async (_, spoil) => {
  const game = await Game.start();
  game.expectFault(/^logged: .*(status 0|Http Rsp error)/);
  await typeID(game);
  await game.read('新芽渡');
  await game.tap('我已经详细阅读并同意');
  await game.tap('新芽渡');
  await game.read('选择服务器');
  // Spoils only now, so that the login page and its list of regions load normally and just the tap
  // on a region goes unanswered.
  spoil(game);
  await game.tap('晨曦大陆');
  expect(game.sees('丰穗原')).toBe(false);
  await game.close();
  await game.read('登录');
});

/** Removes the body of a frame. An empty body can be decoded as any reply, with code 0. */
const emptied = (frame: Uint8Array): Uint8Array => base_pb.Packet.encode({ Head: base_pb.Packet.decode(frame).Head }).finish();

// Each case turns a link into a replacement for its `send`, which carries frames from the chat
// service to the client. The first still delivers every frame without its body, the second drops
// them.
it.each<[string, (link: Link) => Link['send']]>([
  ['with heads only', link => frame => link.send(emptied(frame))],
  ['not at all', () => () => {}],
])('a chat service that answers %s shows no lines, and the player may go on writing', async (_, spoil) => {
  const game = await Game.enter({
    // The spy has to be in place before the client connects. The original method is bound first,
    // since calling `chat.connect` inside the spy would call the spy again.
    before(_, { chat }) {
      const connect = chat.connect.bind(chat);
      vi.spyOn(chat, 'connect').mockImplementation(link => connect({ ...link, send: spoil(link) }));
    },
  });
  const view = await game.open('ChatPopupView');
  game.type('说点什么吧', '有人吗');
  await game.tap('sendBtn');
  game.client.services.ChatManager.LeaveRoom('world_2');
  // By the end of this wait the button must offer sending again, though no answer ever confirmed
  // the line.
  await game.run(35);
  expect(view.pageList[0].list.DataSource).toEqual([]);
  expect(game.texts('sendBtn')).toEqual(['发送']);
  await game.close();
  expect(game.isOpen('ChatPopupView')).toBe(false);
});
