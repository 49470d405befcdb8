/*
 * Runs the login modules and the server list against a fake host SDK and mocked network calls, and
 * checks what they send, keep and answer. In the login cases `host` installs the SDK, `make`
 * builds a module, `logIn` runs the host's login, and `sent` decodes the request that the module
 * would send next. Replies take the opposite way: variants of `answer` are encoded to bytes and
 * reach `_deCodeGameInfo` directly or through `sendHttpReq`. Global stubs, spies and the fake
 * clock are shared by the whole process, so they are undone after each test.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { openScene } from '#engine/scene';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { NativeTTLoginModule } from '#launch/login/appLoginModules';
import { BaseLoginModule } from '#launch/login/BaseLoginModule';
import { DeveloperLoginModule } from '#launch/login/DeveloperLoginModule';
import { hoursEast } from '#launch/login/deviceRecord';
import { WechatLoginModule } from '#launch/login/hostLoginModules';
import { LoginManager } from '#launch/login/LoginManager';
import { NativeLoginModule } from '#launch/login/NativeLoginModule';
import { quickAccount } from '#launch/quickSdk/QuickData';
import { ServerListModule } from '#launch/servers/ServerListModule';
import { GameNetService } from '#net/GameNetService';
import type { SdkAccount, SdkCallbacks } from '#platform/hosts/sdkOperations';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';

const { LOGIN_TYPE_DEVELOPER, LOGIN_TYPE_GUEST, LOGIN_TYPE_FB, LOGIN_TYPE_GOOGLE, LOGIN_TYPE_WECHAT } = pb.LOGIN_TYPE;
const full = pb.SERVER_STATUS.SERVER_STATUS_FULL;
const server = (ServerID: number, more: object = {}) => new pb.GameServerItemInfo({ ServerID, ...more });
/**
 * A reply that passes the module's checks. Cases spread it and override a few fields, so an error
 * comes from the fields they change.
 */
const answer: Plain<pb.GetWechatGameInfoRsp> = {
  SessionKey: 'K',
  GameServerInfo: {},
  AccountInfo: { P9UID: 'p', UID: 'u' },
  GameAddressInfo: { SrvURI: ['ws://a', 'ws://b'], CdnHost: 'http://cdn/', ConfigURI: 'content' },
  GameResourceInfo: { ConfigMD5: 'D' },
};

/**
 * The modules look for the global `CorvelSDK` when they log in, so this has to run before `logIn`.
 * A test that doesn't call it runs without an SDK.
 */
const host = (operations: object): void => void vi.stubGlobal('CorvelSDK', operations);
/**
 * Calls `success` inside `login` itself, before `login` returns, so the modules must cope with an
 * immediate answer.
 */
const logsIn = (account: SdkAccount) => ({ login: ({ success }: SdkCallbacks<SdkAccount>) => success!(account) });
function make<M extends BaseLoginModule>(Type: new () => M, loginType: pb.LOGIN_TYPE = LOGIN_TYPE_WECHAT): M {
  const module = new Type();
  module.onInit(loginType);
  return module;
}
/**
 * A callback without an argument resolves to undefined, which is how the tests see a login that
 * gave nothing. If the module never called back, the test would time out.
 */
const logIn = (module: BaseLoginModule): Promise<string | undefined> => new Promise(done => module.startCorvelLogin(done));
/**
 * Decoding the encoded request shows what really travels: a field lost in encoding would be
 * missing here too.
 */
const sent = (module: BaseLoginModule) => pb.GetWechatGameInfoReq.decode(module.createLoginReqBuffer());

beforeEach(() => {
  openScene();
  EventManager.Instance.setEventEnum(EventEnum);
  // Keeps expected errors out of the output. The spy on `console.error` is also read by the test
  // that looks for the session key in the log.
  for (const level of ['info', 'error', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {});
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

describe("the host's login", () => {
  it('gives the open id, keeps the account and remembers the id', async () => {
    host(logsIn({ openid: 'me', sessionKey: 's', token: 't', loginAds: 'x' }));
    const module = make(WechatLoginModule);
    expect(await logIn(module)).toBe('me');
    expect(sent(module)).toMatchObject({ OpenID: 'me', SessionKey: 's', Token: 't', AdInfo: { LoginAds: 'x' } });
    // This second module hasn't logged in, so it can know the id only from what the first one left
    // behind.
    expect(make(WechatLoginModule).getOpenID()).toBe('me');
  });

  it.each([
    ['no open id', logsIn({})],
    ['a failure', { login: ({ fail }: SdkCallbacks) => fail!(1, 'no') }],
    ['a rejected promise', { login: () => Promise.reject(new Error('no')) }],
    ['a missing SDK', undefined],
  ])('with %s gives nothing', async (_, sdk) => {
    // The last row has no SDK to install, so the module meets an undefined `CorvelSDK`.
    if (sdk) host(sdk);
    expect(await logIn(make(WechatLoginModule))).toBeUndefined();
  });

  it('of an app asks the player before it gives up', async () => {
    const choices: { cancal(): void; confirm(): void }[] = [];
    EventManager.Instance.on(EventEnum.USER_CANCEL_LOGIN_CONFIRM, choice => void choices.push(choice));
    // The host cancels each login it is asked for. Answering the first question with `cancal`
    // therefore leads to a second one without ending the login, and `confirm` ends it with no id.
    host({ login: ({ cancel }: SdkCallbacks) => cancel!() });
    const module = make(NativeTTLoginModule);
    const ended = vi.fn();
    module.startCorvelLogin(ended);
    (await vi.waitUntil(() => choices[0])).cancal();
    const again = await vi.waitUntil(() => choices[1]);
    expect(ended).not.toHaveBeenCalled();
    again.confirm();
    expect(ended).toHaveBeenCalledWith();
  });

  it.each([
    [1, LOGIN_TYPE_GUEST],
    [6, LOGIN_TYPE_FB],
    [9, LOGIN_TYPE_GOOGLE],
    [3, LOGIN_TYPE_GUEST],
  ])('of an app store tells the login type by the kind of account (%i)', async (loginType, expected) => {
    host(logsIn({ openid: 'me', loginType, nickName: 'Ann' }));
    // The module starts as a Google login, so the guest and Facebook rows show that the kind of
    // the returned account replaces the initial type. Kind 3 ends up as a guest, like kind 1.
    const module = make(NativeLoginModule, LOGIN_TYPE_GOOGLE);
    await logIn(module);
    expect([sent(module).LoginType, module.Data.nickName]).toEqual([expected, 'Ann']);
  });

  it.each([
    ['along with the request when it is known', true, 'ad', []],
    ['afterwards when it comes late', false, '', ['report/adjust']],
  ])('sends the id of the advertisement %s', async (_, isEarly, inRequest, posts) => {
    const post = vi.spyOn(GameNetService.Instance, 'sendHttpReq').mockResolvedValue(null);
    let asked = 0;
    host({
      ...logsIn({ openid: 'me' }),
      // `asked++` is 0 at the first call, so that call answers only if `isEarly` is true; later
      // calls do answer. In the late case the request goes out with an empty id.
      getAdjustId: ({ success }: SdkCallbacks<string>) => (asked++ || isEarly) && success!('ad'),
    });
    const module = make(NativeLoginModule);
    await logIn(module);
    expect(sent(module).DeviceInfo!.AdjustID).toBe(inRequest);
    // By the time the reply has been decoded, a late id must have been posted by itself. An early
    // one was already in the request, so nothing is posted.
    module._deCodeGameInfo(pb.GetWechatGameInfoRsp.encode(answer).finish());
    expect(post.mock.calls.map(([path]) => path)).toEqual(posts);
  });

  it('of a developer uses the typed id, as long as the box is visible', async () => {
    const module = make(DeveloperLoginModule, LOGIN_TYPE_DEVELOPER);
    const box = { string: 'typed', node: { activeInHierarchy: true } };
    module.developEditBox = box as never;
    module.saveOpenID();
    expect(await logIn(module)).toBe('typed');
    // Changes the box in place, so the module sees the new values. With the box hidden, 'other' is
    // ignored and 'typed' stays, but `saveOpenID` must still fill `quickAccount.current`, which is
    // cleared first to prove it.
    Object.assign(box, { string: 'other', node: { activeInHierarchy: false } });
    quickAccount.current = undefined;
    module.saveOpenID();
    expect([module.getOpenID(), quickAccount.current]).toMatchObject(['typed', { uid: 'typed', username: 'typed' }]);
  });
});

describe("the account service's reply", () => {
  // Rows with two faults fix the order of the checks: a code in the head is told before an empty
  // session key, and an account without `UID` before a missing address. An address without
  // `SrvURI` is refused although its other two fields are set.
  it.each([
    [{}, ''],
    [{ Head: { Code: 5 }, SessionKey: '' }, 'Code : 5'],
    [{ SessionKey: '' }, 'Invalid SessionKey'],
    [{ GameServerInfo: null }, 'Invalid Game Server Info'],
    [{ AccountInfo: { P9UID: 'p' }, GameAddressInfo: null }, 'Invalid Account Info'],
    [{ GameAddressInfo: { CdnHost: 'a', ConfigURI: 'b' } }, 'Invalid Address Info'],
    [{ GameResourceInfo: null }, 'Invalid Resource Info'],
  ])('with %j has the error "%s"', (change, error) => {
    const bytes = pb.GetWechatGameInfoRsp.encode({ ...answer, ...change }).finish();
    const [isValid, , told] = make(BaseLoginModule)._deCodeGameInfo(bytes);
    expect([isValid, told]).toEqual([!error, error]);
  });
  it('that is no message is refused', () => {
    // In both bytes the high bit says that the number goes on, so the first tag never ends and
    // decoding fails. The module must turn that into a result instead of throwing.
    expect(make(BaseLoginModule)._deCodeGameInfo(new Uint8Array([255, 255]))).toEqual([false, null, 'Invalid Rsp']);
  });

  it('gives the addresses; no session key gets into the log', async () => {
    const module = make(BaseLoginModule);
    const reply = (change: object) => pb.GetWechatGameInfoRsp.encode({ ...answer, ...change }).finish();
    // The missing account makes this reply invalid, so it takes the path that logs an error while
    // a session key is at hand.
    const post = vi.spyOn(GameNetService.Instance, 'sendHttpReq').mockResolvedValueOnce(reply({ SessionKey: 'secret', AccountInfo: null }));
    expect(await module.onGetGameInfoReq()).toBe(false);
    expect(JSON.stringify(vi.mocked(console.error).mock.calls)).not.toContain('secret');
    post.mockResolvedValueOnce(reply({}));
    expect(await module.onGetGameInfoReq()).toBe(true);
    const { Data } = module;
    // The first entry of `SrvURI` gets the session key as its token, `CdnHost` and `ConfigURI` are
    // joined, and the MD5 becomes part of a file name.
    expect([Data.getWsUrl(), Data.getCDNRoot(), Data.getConfigMD5()]).toEqual([
      'ws://a?token=K',
      'http://cdn/content',
      'config_md5_D.json',
    ]);
  });
});

it("a server's days begin at midnight", async () => {
  // Only `Date` is faked, so promises and timeouts go on as usual. It is 00:01 on 2 March and the
  // server started at 23:59 on 1 March: two minutes have passed, but also a midnight, so this is
  // day 2.
  vi.useFakeTimers({ now: new Date(2024, 2, 2, 0, 1), toFake: ['Date'] });
  GameTime.init();
  const module = make(BaseLoginModule);
  const ServerStartTime = new Date(2024, 2, 1, 23, 59).getTime() / 1000;
  const login = { UserGameInfo: { ServerItemInfo: { ServerStartTime } }, SessionID: 'S' };
  module.Data.setGameInfo(pb.GetWechatGameInfoRsp.decode(pb.GetWechatGameInfoRsp.encode(answer).finish()));
  vi.spyOn(GameNetService.Instance, 'setSrvUrl').mockImplementation(() => {});
  const send = vi.spyOn(GameNetService.Instance, 'sendMsg').mockResolvedValueOnce(login as never);
  expect((await module.startGameLogin())[0]).toBe(pb.ERR_CODE.ERR_NONE);
  // The session id of the game login has replaced the session key as the token: 'S' instead of
  // 'K'.
  expect([module.getServerOpenDay(), module.Data.getWsUrl()]).toEqual([2, 'ws://a?token=S']);
  // No reply gives an error code, and the open day from the earlier login must survive it.
  send.mockResolvedValueOnce(null);
  expect((await module.startGameLogin())[0]).toBe(pb.ERR_CODE.ERR_CODE_SERVER_SERVICE_NOT_EXISTS);
  expect(module.getServerOpenDay()).toBe(2);
});

// Offsets are in minutes and count westwards, as `Date.getTimezoneOffset` gives them, so the sign
// flips: -330 / -60 = 5.5. Half hours stay as a fraction.
it.each([
  [-480, '8'],
  [300, '-5'],
  [-330, '5.5'],
  [210, '-3.5'],
  [0, '0'],
])('a device with the offset %i is %s hours east', (offset, hours) => expect(hoursEast(offset)).toBe(hours));

describe('the server list', () => {
  const region = new pb.RegionInfo({ RegionID: 3, RegionName: 'R' });
  // Each call fills a new module, so no selection carries over. `info` comes last and can override
  // the region list.
  const fill = (info: Plain<pb.GameServerInfo>) => {
    const module = new ServerListModule();
    module.onGetGameInfoRsp({ GameServerInfo: new pb.GameServerInfo({ RegionList: [region], ...info }) } as never);
    return module;
  };
  const own = new pb.UserServerItemInfo({ ServerID: 9, ServerStatus: full, RegionName: 'Mine', ServerIndex: 4 });

  // The rows go down in priority: own servers, the recommended one, then the list. An id of 0 in
  // `DefaultRecommend` counts as no recommendation. A full server is passed over unless it is the
  // player's own.
  it.each([
    ['the first own server, even a full one', { UserServerList: [own], DefaultRecommend: server(1) }, 9],
    ['the recommended server', { DefaultRecommend: server(1), RecommendServerList: [server(2)] }, 1],
    ['the first of the list if none is recommended', { DefaultRecommend: server(0), RecommendServerList: [server(2)] }, 2],
    ['no server if all are full', { RecommendServerList: [server(2, { ServerStatus: full })] }, undefined],
  ])('starts with %s', (_, info, expected) => expect(fill(info).Data.SelectedServer?.ServerID).toBe(expected));

  it("begins with the player's own servers, if there are any", () => {
    const regions = (info: object) => fill(info).Data.RegionList.map(r => r.RegionID);
    // -1 and -2 are entries that the module puts before the regions of the reply; -2 appears only
    // when there are own servers.
    expect([regions({}), regions({ UserServerList: [own] })]).toEqual([
      [-1, 3],
      [-2, -1, 3],
    ]);
  });

  it('names servers that have no name of their own', () => {
    // `{0}` takes the region's name and `{1}` the server's index. The name comes from the server
    // itself ('Mine') or from the region list (3 gives 'R'). Region 8 is unknown, so its part
    // stays empty and '-2' remains. A `ServerName` is used as it is.
    languages.server_item_name = '{0}-{1}';
    const module = fill({});
    const names = [
      own,
      server(1, { RegionID: 3, ServerIndex: 12 }),
      server(1, { RegionID: 8, ServerIndex: 2 }),
      server(1, { ServerName: 'N' }),
    ];
    expect(names.map(s => module.getServerName(s))).toEqual(['Mine-4', 'R-12', '-2', 'N']);
  });

  it('fetches a region once, and again when that failed', async () => {
    vi.spyOn(LoginManager.Instance, 'getLoginModule').mockReturnValue(make(BaseLoginModule));
    const module = fill({});
    const reply = pb.GetGameServerListRsp.encode({ GameServerItemInfos: [server(5), server(6, { ServerStatus: full })] }).finish();
    const post = vi.spyOn(GameNetService.Instance, 'sendHttpReq').mockResolvedValueOnce(null).mockResolvedValueOnce(reply);
    // Both calls must share one request. If the second sent its own, it would get `reply` and
    // answer true.
    expect(await Promise.all([module.requestSeverList(3), module.requestSeverList(3)])).toEqual([false, false]);
    expect([post.mock.calls.length, module.Data.getRegionServerList(3)]).toEqual([1, undefined]);
    // The failure must not be remembered as a loaded region, or this call would send nothing.
    // Server 6 is full and is left out of the list.
    expect(await module.requestSeverList(3)).toBe(true);
    expect(module.Data.getRegionServerList(3)?.map(s => s.ServerID)).toEqual([5]);
  });

  it('opens by itself for five minutes after the player was sent back', () => {
    vi.useFakeTimers({ now: 1e12, toFake: ['Date'] });
    const module = new ServerListModule();
    module.isNeedShowOnStartGame = true;
    // The five minutes are 300,000 ms from the moment the flag was set, so the test looks one
    // second before and one second after the limit.
    vi.setSystemTime(1e12 + 299_000);
    expect(module.isNeedShowOnStartGame).toBe(true);
    vi.setSystemTime(1e12 + 301_000);
    expect(module.isNeedShowOnStartGame).toBe(false);
  });
});
