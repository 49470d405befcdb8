/*
 * Plays the host's activities through the whole game: an activity is started for the player on the
 * server side before the client enters, and the test then taps its way by icon and button names.
 * The first test runs once for each of three entries and compares gems on both sides. The second
 * sends the event for a rare hero three times and looks for the rating view after each. `endGame`
 * closes the game after every test, whatever its outcome.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { pb } from '#protocol/pb';
import { endGame, Game } from '../play/Game';

afterEach(async () => {
  vi.unstubAllGlobals();
  await endGame();
});

const { ACTIVITY_TYPE_ADD_TO_DESKTOP, ACTIVITY_TYPE_ADD_TO_GAMELIST, ACTIVITY_TYPE_TAPTAP_SIGN } = pb.ACTIVITY_TYPE;
const gem = pb.PROP_ID.PROP_ID_GEM;

/** Installs a fake SDK of the publisher that reports where the game was started. Its other functions do nothing. */
function startedFrom(source: string): void {
  // The proxy makes a function for whatever name is asked, so no call to the SDK throws. It also
  // means that a check for whether a function exists succeeds for any name.
  vi.stubGlobal('CorvelSDK', new Proxy({}, { get: (_, name) => () => (name === 'getUserSource' ? source : undefined) }));
}

const desktop = { type: ACTIVITY_TYPE_ADD_TO_DESKTOP, source: 'DesktopShortcut_0', gems: 100 };
/**
 * `gems` is what the reward adds, not the total. The source and the amount are the same for the
 * list and the sidebar, which share this activity type.
 */
const list = { type: ACTIVITY_TYPE_ADD_TO_GAMELIST, source: 'MyMiniProgram_0', gems: 120 };

// `ResID` decides between the two views of the shared type: 1 leads to the list, 2 to the sidebar.
it.each([
  { ...desktop, ResID: 1, icon: '到桌面', view: 'AddToDesktopView', button: 'claimBtn' },
  { ...list, ResID: 1, icon: '收藏', view: 'AddToMiniGameView', button: 'goToButton' },
  { ...list, ResID: 2, icon: '侧边栏', view: 'AddToSideBarView', button: 'claimBtn' },
])('rewards a player who starts the game from the host’s entry: $view', async ({ icon, type, ResID, source, view, button, gems }) => {
  // In place before the game is entered, so the reward is claimable from the start and no resume
  // event is needed.
  startedFrom(source);
  const game = await Game.enter({ as: 'new', before: player => void player.activities.start(type, { ResID }) });
  // A new player may already own gems, so the test compares with this count and not with zero.
  const had = game.player.count(gem);
  await game.tap(icon);
  await game.tap(`${view}/${button}`);
  await game.run(2);
  // The first count is the server's, the second the client's. A reward that reaches only one of
  // them fails the test.
  expect([game.player.count(gem), game.client.services.PropModule.getConsumePropCount(gem)]).toEqual([had + gems, had + gems]);
});

it('asks for a rating at the third rare hero of a day, while the store’s activity runs', async () => {
  const game = await Game.enter({ before: player => void player.activities.start(ACTIVITY_TYPE_TAPTAP_SIGN) });
  const { EventManager } = await import('#framework/bus/EventManager');
  const { EventEnum } = await import('#framework/lists/EventEnum');
  const { ActivityModule, GameUIManager, ViewForms } = game.client.services;
  // The client has to know about the running activity before the first event, or that hero might
  // not be counted.
  await game.until(() => !!ActivityModule.Data.getActivityInfoByActivityType(ACTIVITY_TYPE_TAPTAP_SIGN));
  const asked: boolean[] = [];
  for (let hero = 0; hero < 3; hero++) {
    EventManager.Instance.emit(EventEnum.TRIGGER_EVALUATION_VIEW, pb.TAP_TAP_EVALUATION_SCENE.TAP_TAP_EVALUATION_SCENE_RED_CARD);
    await game.run(1);
    // Recorded after each hero, so the test also fails if the view appears too early.
    asked.push(GameUIManager.isViewShowing(ViewForms.EvaluationView));
  }
  expect(asked).toEqual([false, false, true]);
});
