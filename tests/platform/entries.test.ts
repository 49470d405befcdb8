/*
 * Runs the rewards for adding the game to the host's list, sidebar or desktop, with a client
 * joined to a peer in memory. A test picks a platform, stubs the host's globals, puts a fresh
 * module in place of the shared instance and opens the view directly from its prefab. The player's
 * return to the game is played by emitting the resume event, after the fake host has been told to
 * report something else. Outcomes are read from the module's data, the red dot, the buttons and
 * the number of gems. Time passes through the client's `run` and `wait`.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import '#resources/System/Platform/bundle';
import props from '#content/items/tables/PropList';
import { assets } from '#engine/assets/assets';
import { pictureSource } from '#engine/assets/picture';
import { PrefabSource } from '#engine/assets/prefabFolder';
import { Camera, Canvas } from '#engine/canvas';
import { director } from '#engine/director';
import { system } from '#engine/host/system';
import { player } from '#engine/input/player';
import { Node } from '#engine/node';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageManager } from '#framework/storage/StorageManager';
import { PropModule } from '#items/props/PropModule';
import { RewardManager } from '#items/rewards/RewardManager';
import { joinInMemory } from '#peer/memory';
import { Peer } from '#peer/Peer';
import { AddToDesktopModule } from '#platform/entries/AddToDesktopModule';
import { AddToMyMiniGameState } from '#platform/entries/AddToMyMiniGameActivityData';
import { AddToMyMiniGameModule } from '#platform/entries/AddToMyMiniGameModule';
import { pb } from '#protocol/pb';
import desktopPrefab from '#resources/System/Platform/Prefabs/AddToDesktopView';
import listPrefab from '#resources/System/Platform/Prefabs/AddToMiniGameView';
import sideBarPrefab from '#resources/System/Platform/Prefabs/AddToSideBarView';
import itemPrefabs from '#resources/System/Props/bundle';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { thisBuild } from '#settings/thisBuild';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { stopClocks, TestClient } from '../network/TestClient';

const build = vi.hoisted(() => ({ platform: 0 }));
vi.mock('#settings/runtime', async original => ({
  ...(await original<object>()),
  // Read anew on each access, since the tests choose their platform long after this module has
  // been loaded.
  get RUNTIME_PLATFORM() {
    return build.platform;
  },
}));

assets.defineBundle('resources').addSource(pictureSource);
// Besides pictures only the item prefabs are loaded by path. The views under test come from their
// imported prefabs.
assets.defineBundle('resources').addSource(new PrefabSource({ 'System/Props': async () => itemPrefabs }));
/** The items as they come from the content server. */
const items = pb.PropList.decode(pb.PropList.encode({ Ary: [...props.rows] as object[] }).finish()).Ary;
const gems = (): number => PropModule.Instance.getConsumePropCount(pb.PROP_ID.PROP_ID_GEM);
const canClaim = (): boolean => RedDotModule.Instance.getRedDotCount(RedDotEnum.RED_DOT_TYPE_ADD_TO_MY_MINIGAME_CAN_CLAIM) > 0;
let source = '';
let client: TestClient;
let canvas: Node;

beforeEach(async () => {
  stopClocks();
  // Keeps the display of received rewards out of the way; the tests count gems instead.
  vi.spyOn(RewardManager.Instance, 'onShowRewardDisplayView').mockReturnValue(false);
  // Tables other than the item list are empty here, so a test that needs one has to add it.
  vi.spyOn(ConfigModule, 'getConfigAry').mockImplementation(key => (key === 'PropList' ? items : []) as never);
  const peer = await Peer.open({ trafficKey: thisBuild.trafficKey });
  client = await TestClient.enter(peer, joinInMemory(peer));
  AudioManager.Instance.soundOn = false;
  // The test's name serves as the user ID, so that what one test stores isn't taken for another's.
  StorageManager.Instance.setUID(expect.getState().currentTestName!);
  // Starts without any items, so the gem counts expected below consist of the rewards alone.
  PropModule.Instance.onLoginSuccess(new pb.UserGameInfo({ UserPropInfo: null }));
  const camera = director.scene!.add(new Node()).addComponent(Camera);
  // The centre of a design area of 720 × 1280.
  camera.node.setPosition(360, 640);
  canvas = director.scene!.add(new Node());
  canvas.addComponent(Canvas, { camera });
  source = '';
  // `source` is read at each call, so a test can change it after the stub is installed. The two
  // shortcut functions never call back, which is how a host that doesn't report shortcuts looks to
  // the module.
  vi.stubGlobal('CorvelSDK', { getUserSource: () => source, installShortcut() {}, hasShortcutInstalled() {}, jumpToSidebar: vi.fn() });
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

/** Opens a view as its manager does. */
async function open<V extends BaseUIComponent>(view: V) {
  // The view stays open when it asks to be closed, so a test can go on pressing its buttons and
  // count the requests.
  const close = vi.spyOn(view as BaseUIComponent, 'close').mockReturnValue();
  canvas.add(view.node);
  view.onShow();
  await client.run(100);
  return { view, close };
}
/** Presses a button, and waits until it accepts another press. */
async function press(node: Node): Promise<void> {
  player.tap(node);
  await client.run(600);
}
const resumeApp = (): void => EventManager.Instance.emit(EventEnum.APPLICATION_RESUME);

it('rewards a player who starts the game from the host’s list, once', async () => {
  build.platform = GAME_PLATFORM.WECHAT_GAME;
  // The stub below reads this variable at each call, so assigning it later changes what the host
  // reports.
  let scene = 1001;
  vi.stubGlobal('wx', { getEnterOptionsSync: () => ({ scene }) });
  const module = new AddToMyMiniGameModule();
  // The view looks up the module through `Instance`, so without this it would work with another
  // module than the one the test reads.
  vi.spyOn(AddToMyMiniGameModule, 'Instance', 'get').mockReturnValue(module);
  module.onLoginSuccess(new pb.UserGameInfo());
  await client.wait(module.getActivityDetail());
  const { view, close } = await open(listPrefab());
  expect([module.Data.status, view.itemParentNode.children.length, canClaim()]).toEqual([AddToMyMiniGameState.NONE, 2, false]);
  // With nothing to claim, the button brings up a mask, and a tap on the mask hides it. Once the
  // reward is claimable, the same button claims it.
  await press(view.goToButton.node);
  expect(view.maskNode.active).toBe(true);
  await press(view.maskNode);
  expect(view.maskNode.active).toBe(false);

  scene = 1104;
  resumeApp();
  expect([module.Data.status, canClaim()]).toEqual([AddToMyMiniGameState.CAN_CLAIM, true]);
  await press(view.goToButton.node);
  // After the claim the dot is gone and the entry isn't to be shown any more. The sidebar's entry
  // differs in this.
  expect([module.Data.status, canClaim(), module.Data.isShowAble]).toEqual([AddToMyMiniGameState.HAS_CLAIM, false, false]);
  expect([gems(), close.mock.calls.length]).toEqual([100 + 20, 1]);
});

it('sends players to the sidebar, and keeps the reward claimable if a claim fails', async () => {
  build.platform = GAME_PLATFORM.BYTEDANCE_MINI_GAME;
  vi.stubGlobal('tt', {});
  const module = new AddToMyMiniGameModule();
  vi.spyOn(AddToMyMiniGameModule, 'Instance', 'get').mockReturnValue(module);
  module.onLoginSuccess(new pb.UserGameInfo());
  await client.wait(module.getActivityDetail());
  const { view, close } = await open(sideBarPrefab());
  await press(view.goToBtn.node);
  expect((globalThis as unknown as { CorvelSDK: { jumpToSidebar: unknown } }).CorvelSDK.jumpToSidebar).toHaveBeenCalledOnce();

  // Jumping to the sidebar earns nothing by itself. The reward becomes claimable when the game
  // resumes and the host names this source.
  source = 'MyMiniProgram_0';
  resumeApp();
  director.settle();
  // Only the next request gets null. After that the spy falls through to the real `sendReq`, so
  // the second press reaches the peer.
  vi.spyOn(module, 'sendReq').mockResolvedValueOnce(null);
  await press(view.claimBtn.node);
  // The view asks to be closed even though the claim failed. The status stays claimable, so the
  // player can try again.
  expect([module.Data.status, close.mock.calls.length]).toEqual([AddToMyMiniGameState.CAN_CLAIM, 1]);
  await press(view.claimBtn.node);
  director.settle();
  // Unlike the list's entry, this one remains after the claim, and its button to the sidebar comes
  // back.
  expect({ isShown: module.Data.isShowAble, canClaim: view.claimBtn.node.active, canGo: view.goToBtn.node.active }).toEqual({
    isShown: true,
    canClaim: false,
    canGo: true,
  });
});

it('offers the reward as soon as the host has put the game on the desktop', async () => {
  build.platform = GAME_PLATFORM.BYTEDANCE_MINI_GAME;
  // Replaces the stub from `beforeEach` as a whole. Success is reported within the call itself, so
  // the claim button appears without a resume event.
  vi.stubGlobal('CorvelSDK', {
    getUserSource: () => '',
    installShortcut: (_: object, { success }: { success(): void }) => success(),
  });
  const module = new AddToDesktopModule();
  vi.spyOn(AddToDesktopModule, 'Instance', 'get').mockReturnValue(module);
  const { view } = await open(desktopPrefab());
  await press(view.goToBtn.node);
  expect([view.goToBtn.node.active, view.claimBtn.node.active]).toEqual([false, true]);
});

it('if the host doesn’t report shortcuts, a player who returns after 3 seconds counts as having added one', async () => {
  build.platform = GAME_PLATFORM.BYTEDANCE_MINI_GAME;
  vi.stubGlobal('tt', { getLaunchOptionsSync: () => ({ scene: '021001' }) });
  vi.spyOn(system, 'os', 'get').mockReturnValue('iOS');
  const module = new AddToDesktopModule();
  vi.spyOn(AddToDesktopModule, 'Instance', 'get').mockReturnValue(module);
  module.onLoginSuccess(new pb.UserGameInfo());
  await client.wait(module.getActivityDetail());
  const { view } = await open(desktopPrefab());
  // A resume before the button was pressed must not count, as the player hasn't been sent to add
  // anything yet.
  resumeApp();
  expect(view.claimBtn.node.active).toBe(false);
  await press(view.goToBtn.node);
  // `press` has already run 600 ms, so the next resume comes 1600 ms after the tap, which is too
  // early. The one after a further 3000 ms comes at 4600 ms and counts.
  await client.run(1000);
  resumeApp();
  expect(view.claimBtn.node.active).toBe(false);
  await client.run(3000);
  resumeApp();
  director.settle();
  await press(view.claimBtn.node);
  expect([module.Data.isRewardClaimed, module.Data.isShowAble, gems()]).toEqual([true, false, 100]);
});
