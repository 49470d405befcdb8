/*
 * Plays in traditional Chinese against a peer whose texts are in simplified Chinese. Server names,
 * mails and default player names must arrive converted, while names and messages typed by players
 * stay untouched. Bob talks to the same peer without a client and serves as the comparison.
 */
import { afterEach, expect, it } from 'vitest';
import { GuildFindType } from '#modes/guild/core/GuildConst';
import { Caller } from '#peer/Caller';
import { endGame, Game } from '../play/Game';
import { openFromMore } from './play';

afterEach(endGame);

it("the server's own texts arrive in the player's script; what players have typed stays as it is", async () => {
  // Set after the client has chosen the language of its own texts, so that the test finds those in simplified Chinese. The login tells the
  // peer the language.
  const game = await Game.start({ prepare: ({ system }) => void (system.language = 'zh-TW') });
  const { pb } = await import('#protocol/pb');
  const bob = new Caller(game.peer, 'settled', 'Bob');
  // This name has simplified characters that a conversion would change, so it reveals a mistaken
  // one.
  bob.ask(pb.UserRenameReq, { Name: '龙门客' });
  await game.enterAs('settled');
  const { services } = game.client;
  expect([services.ServerListModule.Data.SelectedServer?.ServerName, services.PlayerModule.Data.Name]).toEqual(['豐穗原', '冒險者200002']);

  await openFromMore(game, '邮件');
  await game.read('維護補償', 1);
  await game.close();
  game.peer.chat.say('world_2', '来了', { name: '龙门客' }, { SrcUID: bob.player.uid });
  await game.open('ChatPopupView');
  await game.run(1);
  // Collects the texts that are missing, so a failure names them.
  expect(['緋月的火球', '来了'].filter(text => !game.sees(text))).toEqual([]);

  const ask = <Q extends object>(request: Q) => game.finish(services.GameNetService.sendMsg(request));
  const about = await ask(new pb.GetChatUserInfoReq({ UID: bob.player.uid, ServerID: 2 }));
  expect(about).toMatchObject({ RichUserInfo: { BriefUserInfo: { Name: '龙门客', ServerName: '豐穗原' } } });
  // The search is written in traditional characters and must still find exactly one guild.
  expect(await ask(new pb.FindGuildReq({ FindType: GuildFindType.Name, Name: '貓尾' }))).toMatchObject({ Guild: [{}] });
  // Bob still gets the simplified title, so the conversion for one player doesn't alter what
  // others receive.
  expect(bob.ask(pb.GetMailInfoListReq).MailRecordInfos.map(({ Title }) => Title)).toContain('维护补偿');
});
