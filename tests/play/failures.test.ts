/*
 * Makes the launch fail at one point after another and checks what the player is told and how the
 * game recovers. A `Spoil` prepares the peer for one failure; the test then triggers the next try,
 * reads the message and leaves its window open for the following case. The cases of the first
 * group share one game and depend on their order, down to the count of launch steps at the end.
 * The later tests start games of their own and cover hanging services, withdrawn tables, bans and
 * restarts.
 */
import { afterAll, beforeAll, describe, expect, it, vi } from 'vitest';
import type { Peer } from '#peer/Peer';
import { pb } from '#protocol/pb';
import { patience } from '#scripts/patience';
import { endGame, Game } from './Game';
import { logIn, onMainScreen, pressStart, typeID } from './steps';

vi.setConfig({ testTimeout: patience(2), hookTimeout: patience(2) });

type Spoil = (peer: Peer) => void;
const { ERR_CODE_LOGIN_FAILED_WHITE_NOTICE, ERR_CODE_SERVER_AUTH } = pb.ERR_CODE;
const { BAN_ACC_REASON_TYPE_BANNED, BAN_ACC_REASON_TYPE_BANNED_ROLE } = pb.BAN_ACC_REASON_TYPE;

const failed = (reason: number): string => `登录失败，请重试\n(Error Code:${reason})`;
/**
 * `account` and `login` only build the `Spoil`. Nothing changes until it is called with the peer,
 * right before the try that is to fail.
 */
const account =
  (reply: object): Spoil =>
  peer =>
    peer.controls.on(pb.GetWechatGameInfoReq, { reply });
const login =
  (reply: object): Spoil =>
  peer =>
    peer.controls.on(pb.GameLoginReq, { reply });
const without =
  (file: RegExp): Spoil =>
  ({ content }) => {
    content.tamper = (name, bytes) => {
      // Other files pass unchanged and leave the trap set.
      if (!file.test(name)) return bytes;
      // The trap removes itself at the first match, so one request fails and the next try finds
      // the file again.
      content.tamper = null;
      return null;
    };
  };

/** All failures happen in one game, one after another. After each, the player tries again and meets the next one. */
describe('a failed login tells the player, who can try again', () => {
  let game: Game;
  beforeAll(async () => {
    game = await Game.start();
    // Nothing is read ahead, or most files would be there before they can fail.
    game.client.services.ResManager.readAhead = () => {};
    // These faults are provoked on purpose. The pattern is set once, after the start, and has to
    // cover every case of the group.
    game.expectFault(/^logged: .*(status (0|404)|HTTP 404|Http Rsp error|\[LoginModule\])/);
  });
  afterAll(endGame);

  it.each<[string, Spoil, number]>([
    // Two requests, since the notice is fetched at the same time. The login goes on without it.
    ['the account service is down', peer => (peer.controls.refusedRequests = 2), 1],
    ['the account service refuses the login', account({ Head: { Code: 5 } }), 1],
    ['the account service replies with a head only', peer => peer.controls.on(pb.GetWechatGameInfoReq, { headOnly: true }), 1],
    ['the account service sends no session key', account({ SessionKey: '' }), 1],
    ['the account service sends no servers', account({ GameServerInfo: null }), 1],
    ['the account service sends no account', account({ AccountInfo: null }), 1],
    ['the account service sends no server addresses', account({ GameAddressInfo: null }), 1],
    ['the account service sends no resource versions', account({ GameResourceInfo: null }), 1],
  ])('%s', async (_, spoil, reason) => {
    spoil(game.peer);
    // The first case has no earlier failure whose window could be confirmed, so it types the ID.
    // In the later ones step 8 has been reported, and confirming the previous message is what
    // starts the next try.
    if (game.launchSteps.includes(8)) await game.tap('确认');
    else await typeID(game);
    await game.read(failed(reason));
  });

  it.each<[string, Spoil, string]>([
    ['there is no notice file', without(/NewNotice/), failed(4)],
    ['there is no digest map', without(/config_md5/), failed(4)],
    ['the socket is refused', peer => (peer.controls.refusedConnects = 1), failed(5)],
    ['the socket hangs', peer => (peer.controls.hangingConnects = 1), failed(5)],
    ['the login gets no reply', peer => peer.controls.on(pb.GameLoginReq, { mute: true }), failed(6)],
    ['the login gets a head only', peer => peer.controls.on(pb.GameLoginReq, { headOnly: true }), failed(6)],
    ['the login is refused', login({ Head: { Code: ERR_CODE_SERVER_AUTH }, Msg: '服务器已满，请稍后再来' }), '服务器已满，请稍后再来'],
    [
      'the server is closed and shows no notice',
      login({ Head: { Code: ERR_CODE_LOGIN_FAILED_WHITE_NOTICE }, Msg: '今晚维护' }),
      '今晚维护',
    ],
    ['the login is refused without a message', login({ Head: { Code: ERR_CODE_LOGIN_FAILED_WHITE_NOTICE } }), failed(6)],
    ['a table is missing', without(/^PropList/), failed(4)],
  ])('%s', async (_, spoil, told) => {
    // True for the first case only, which still has the last message of the account service before
    // it. Confirming that one leads to the login screen, where the failure is set up before start
    // is pressed.
    if (!game.launchSteps.includes(10)) {
      await game.tap('确认');
      await game.read('新芽渡');
      spoil(game.peer);
      await pressStart(game);
    } else {
      // From here on the tap itself begins the next try, so the failure must be in place before
      // it.
      spoil(game.peer);
      await game.tap('确认');
    }
    await game.read(told);
  });

  it('the server is closed and shows a notice, and the next try begins when the player closes it', async () => {
    const notice = { GameNoticeTitle: '停机维护', GameNoticeMsg: '今晚八点开放' };
    login({ Head: { Code: ERR_CODE_LOGIN_FAILED_WHITE_NOTICE }, Msg: '维护', NoticeInfos: [notice] })(game.peer);
    await game.tap('确认');
    await game.read('今晚八点开放');
    // No button is pressed after this. Closing the notice has to start the try that reaches the
    // main screen.
    await game.tapBeside();
    await onMainScreen(game);
  });

  // The numbers follow from the cases above. Eleven failures and the final success report step 11
  // twelve times. Two tries lack a file and don't reach 13, which leaves 10; two lose the socket
  // before 14, which leaves 8; six get no valid login, which leaves 2 for step 15; one misses a
  // table, so 16 comes once. Steps 8 and 10 come again only after the three failures with files. A
  // case added or moved changes these counts.
  it('every try repeated its stage of the launch from the beginning', () => {
    const count = (step: number): number => game.launchSteps.filter(reported => reported === step).length;
    // Three failures had to do with the tables, so the account service was asked three more times.
    expect([8, 10, 11, 13, 14, 15, 16].map(count)).toEqual([9 + 3, 1 + 3, 12, 10, 8, 2, 1]);
  });
});

it('a login fails after a while if the account service never replies', async () => {
  const game = await Game.start();
  const { controls } = game.peer;
  // The request isn't refused, it just stays unanswered, so the message can only come from the
  // client giving up by itself.
  controls.latency = 1e6;
  await typeID(game);
  await game.read(failed(1));
  // Must be restored before the tap, or the next try would hang as well.
  controls.latency = 1;
  await game.tap('确认');
  await game.read('新芽渡');
  await endGame();
});

it('a login screen that stood open while old tables were withdrawn learns of the new ones', async () => {
  const game = await Game.start();
  game.expectFault(/config_md5_withdrawn|Http Rsp error/);
  // The value becomes part of the file name `config_md5_withdrawn`, which the peer doesn't have.
  // The login therefore succeeds and the failure shows only when the tables are loaded.
  account({ GameResourceInfo: { ConfigMD5: 'withdrawn' } })(game.peer);
  await logIn(game);
  await game.read(failed(4));
  // The account service may be out of reach at first.
  game.peer.controls.refusedRequests = 1;
  await game.tap('确认');
  await game.read(failed(1));
  await game.tap('确认');
  await onMainScreen(game);
});

it('after a table was lost, the player logs in with the new key, which may be the only one that the server honours', async () => {
  const game = await Game.start();
  const { peer } = game;
  // With reading ahead, `PropList` could be there before the trap is set, and the first login
  // wouldn't fail.
  game.client.services.ResManager.readAhead = () => {};
  game.expectFault(/status 404/);
  const { admit, answer } = peer;
  const logins: unknown[] = [];
  let latest: unknown;
  peer.admit = (...about) => {
    const token = admit.apply(peer, about);
    // Remembers the ticket of the newest token. Each call to `admit` thereby makes the earlier
    // tickets outdated.
    latest = peer.requestAdmission(`?token=${token}`);
    return token;
  };
  peer.answer = (type, body, session, rule) => {
    if (type === pb.GameLoginReq) logins.push(session.ticket);
    // Applies to every request, not just the login: a session with an older ticket gets an
    // authentication error, while the newest one is answered by the usual rule. A client that
    // reused its first key would never reach the main screen.
    return answer.call(peer, type, body, session, session.ticket === latest ? rule : { code: ERR_CODE_SERVER_AUTH });
  };
  without(/^PropList/)(peer);
  await logIn(game);
  await game.read(failed(4));
  await game.tap('确认');
  await onMainScreen(game);
  // Gives a connection left over from the first try time to come back, which would show up as a
  // third login or a second session.
  await game.run(60);
  // Each login had a key of its own, and only the second's connection is left.
  expect([logins.length, new Set(logins).size, peer.sessions.size]).toEqual([2, 2, 1]);
  await endGame();
});

/**
 * In seconds since 1970, this is 22:13:20 UTC. The expected text is eight hours ahead of that,
 * 06:13:20 on the following day, so it holds only if the client shows Chinese time.
 */
const BanLoginTime = 1_700_000_000;
const until = '2023年11月15日 06:13:20';

it.each([
  ['account', { BanAccType: BAN_ACC_REASON_TYPE_BANNED, BanLoginTime }, '您的账号因违反游戏规定已被封禁', '登录'],
  ['role', { BanAccType: BAN_ACC_REASON_TYPE_BANNED_ROLE, BanLoginTime }, '该角色因违反游戏规定已被封禁', '选择服务器'],
])('a banned %s sees when the ban ends, and can enter after it', async (_, BanAccountInfo, told, next) => {
  const game = await Game.start();
  game.peer.controls.on(pb.GameLoginReq, { reply: { UserGameInfo: { RichUserInfo: { BanAccountInfo } } } });
  await logIn(game);
  await game.read(told);
  expect({ isTold: game.sees(until), hasService: game.sees('联系客服'), hasConfirm: game.sees('确认') }).toEqual({
    isTold: true,
    hasService: true,
    hasConfirm: false,
  });
  // A browser has no customer service. The answer must not lie behind the window.
  await game.tap('联系客服');
  expect(game.texts().at(-1)).toBe('暂不支持此功能！');
  await endGame();

  const { peer, storage } = game;
  // The same peer and storage make this the same player coming back. The ban was set for one login
  // reply, so this login meets none.
  const again = await Game.start({ peer, storage });
  await typeID(again);
  await again.read(next);
  // After a ban of the account the usual start button is offered. After a ban of the role the
  // player is led to the choice of servers, and has to pick a region and a server in it.
  if (next === '登录') await pressStart(again);
  else {
    await again.tap('晨曦大陆');
    await again.tap('丰穗原');
  }
  await onMainScreen(again);
  await endGame();
});

it.each([['ViewForms'], ['zh_cn']])('a start without the file %s offers a restart', async lost => {
  const game = await Game.start({ unreadable: lost });
  game.expectFault(/start failed/);
  await game.read('资源加载失败，请检查网络后重试');
  await game.tap('确认');
  // Exactly one: confirming asks for a restart of the whole game instead of another try within it.
  expect(game.restarts).toBe(1);
  await endGame();
});

it.each<[string, () => Promise<void>]>([
  [
    'their script is lost',
    async () => {
      // Imported inside `prepare`, so that the spy sits on the copy of the class that this start
      // uses.
      const { GameManager } = await import('#app/GameManager');
      vi.spyOn(GameManager.prototype as unknown as { loadGameBuild(): Promise<never> }, 'loadGameBuild').mockRejectedValue(
        new Error('lost'),
      );
    },
  ],
  [
    'the map fails',
    async () => {
      const { GameMapManager } = await import('#map/GameMapManager');
      vi.spyOn(GameMapManager.prototype, 'onInitGame').mockRejectedValue(new Error('no map'));
    },
  ],
  [
    'the menu never arrives',
    async () => {
      const { PrefabSource } = await import('#engine/assets/prefabFolder');
      // Taken before the spy replaces it. Read inside the mock, it would be the mock itself, and
      // every other prefab would recurse without end.
      const { load } = PrefabSource.prototype;
      // A plain function, because the original needs the `PrefabSource` as its `this`, which an
      // arrow function wouldn't receive.
      vi.spyOn(PrefabSource.prototype, 'load').mockImplementation(async function (this: object, path) {
        if (path.endsWith('/MenuView')) throw new Error('lost');
        return load.call(this as never, path);
      });
    },
  ],
])('a game that fails while its modules start offers a restart: %s', async (_, prepare) => {
  const game = await Game.start({ prepare });
  game.expectFault(/game failed to start|Error: lost|Failed to load UI/);
  await logIn(game);
  await game.read(failed(4));
  await game.tap('确认');
  expect(game.restarts).toBe(1);
  await endGame();
});
