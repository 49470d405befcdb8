/** A server that refuses with codes that only mean "later", as one that is starting or overloaded. */
import { afterEach, expect, it, vi } from 'vitest';
import type { Peer } from '#peer/Peer';
import type { MessageClass } from '#protocol/message';
import { gameProtocol, pb } from '#protocol/pb';
import { endGame, Game } from '../play/Game';
import { launchKinds } from '../replies/book';
import { closeRewards } from '../shop/play';
import { isLit } from '../signin/play';
import { openFromMore } from '../social/play';

afterEach(endGame);

const { ERR_CODE, PROP_ID, RED_DOT_TYPE } = pb;

/** Refuses the next questions of each kind. */
function refuseQuestions({ controls }: Peer, code: pb.ERR_CODE, times: number): void {
  // Goes through the whole protocol, so a new kind of question is covered without a change here.
  // Kinds needed for the launch are left out, since the login itself has to succeed.
  for (const kind of gameProtocol.commands.keys())
    if (gameProtocol.kindOf(kind) === 'ASKS' && !launchKinds.includes(kind))
      controls.on(gameProtocol.members[kind] as MessageClass, { code }, times);
}

it('the activities come though the server is busy for 15 s after the login', async () => {
  // The refusals are set up before the player enters, so that even the first question meets them.
  // 99 for each kind are more than the client uses up in 15 s.
  const game = await Game.enter({ before: (_, peer) => refuseQuestions(peer, ERR_CODE.ERR_CODE_SERVER_BUSY, 99) });
  await game.run(15);
  const { Data } = game.client.services.ActivityModule;
  expect(Data.activityDataList).toEqual([]);
  // Drops the refusals that are left. From here on the client's own next attempt has to succeed,
  // as nothing else prompts it.
  game.peer.controls.reset();
  await game.until(() => Data.isListed, 'the activities', 30);
  expect(Data.activityDataList.length).toBeGreaterThan(40);
});

it('the red dots come, too, and only one request at a time asks for them, however often the line breaks', async () => {
  const game = await Game.enter({ before: (_, peer) => refuseQuestions(peer, ERR_CODE.ERR_CODE_SERVER_BUSY, 99) });
  await game.run(15);
  // Each break could start another round of retries beside the one already running. Three of them
  // would multiply the requests counted below.
  for (let breaks = 0; breaks < 3; breaks++) {
    game.peer.dropAll();
    await game.run(5);
  }
  // The spy passes calls through and only records them, so the refusals go on. It starts after the
  // breaks, and the 11 s then hold five attempts at 2 s apart; two parallel rounds would make
  // about ten.
  const refusals = vi.spyOn(game.peer.controls, 'take');
  await game.run(11);
  // One every 2 s.
  expect(refusals.mock.calls.filter(([kind]) => kind === 'GetRedDotInfoListReq').length).toBe(5);
  expect(isLit(game, RED_DOT_TYPE.RED_DOT_TYPE_MAIL)).toBe(false);
  game.peer.controls.reset();
  await game.until(() => isLit(game, RED_DOT_TYPE.RED_DOT_TYPE_MAIL), 'the red dots', 5);
});

it('a login whose questions are all refused once knows as much as any other', async () => {
  // Logs in anew and sums up what the client knows at the end. The run with 0 refusals is the
  // measure for the run with 1, so no expected values are written down here.
  const known = async (refusals: number): Promise<unknown> => {
    const game = await Game.enter({ before: (_, peer) => refuseQuestions(peer, ERR_CODE.ERR_CODE_SERVER_INTERNAL_UNKNOWN, refusals) });
    const { ActivityModule, GuildModule, RedDotModule } = game.client.services;
    const { TeleportModule } = await import('#world/teleport/TeleportModule');
    await game.until(() => ActivityModule.Data.isListed);
    // The list of activities is only one of the answers. The others need time for their repetition
    // before they are compared.
    await game.run(20);
    const teleports = [...TeleportModule.Instance.teleportDataMap.values()].flatMap(ofMap => [...ofMap.values()]);
    return {
      activities: ActivityModule.Data.activityDataList.map(({ activityType }) => activityType),
      dots: Object.values(RED_DOT_TYPE).filter(dot => RedDotModule.getRedDotCount(dot)),
      guild: GuildModule.Data.IsJoinedGuild,
      teleports: teleports.filter(({ Unlock }) => Unlock).length,
    };
  };
  expect(await known(1)).toEqual(await known(0));
});

it('a gift whose reply was lost is shown once, though its repetition is refused as claimed already', async () => {
  const game = await Game.enter();
  await game.run(6);
  const { controls } = game.peer;
  // The order of these two matters. The first claim is carried out but its reply vanishes, and the
  // client's repetition then meets the refusal, which it must take as a success.
  controls.on(pb.ClaimMailRewardReq, { loseReply: true });
  controls.on(pb.ClaimMailRewardReq, { code: ERR_CODE.ERR_CODE_ALREADY_CLAIMED });
  await openFromMore(game, '邮件');
  await game.tap('维护补偿');
  await game.tap('领取');
  await game.read('恭喜获得', 15);
  expect([game.sees('已经领取过了'), game.sees('领取失败')]).toEqual([false, false]);
  await closeRewards(game);
  // Leaves time for a second reward window, which a late reply or another repetition could open.
  await game.run(10);
  expect(game.sees('恭喜获得')).toBe(false);
  const count = (id: number) => game.client.services.PropModule.getConsumePropCount(id);
  // The client has to count the gems of the mail although no regular reply ever told it of them.
  expect(count(PROP_ID.PROP_ID_GEM)).toBe(game.player.count(PROP_ID.PROP_ID_GEM));
});
