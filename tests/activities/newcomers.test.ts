/*
 * Adds five made-up activities to the client and the server, and checks what the client logs about
 * them. They are built up step by step, so each gets past the check that stopped the one before it
 * and meets the next. `enterThem` prepares the client before the game is entered, and the handlers
 * set in `before` make the server run the same types. The log is compared as a whole, in order.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { pb } from '#protocol/pb';
import { endGame, Game } from '../play/Game';

const { ACT_ENTER_TYPE_LEFT_TOP, ACT_ENTER_TYPE_WELFARE_CENTER } = pb.ACT_ENTER_TYPE;

afterEach(endGame);

/** Activities that no list of the client knows. Each has one more of the things that an activity needs. */
const newcomers: Record<string, { hasModule?: boolean; place?: pb.ACT_ENTER_TYPE; ResID?: number }> = {
  WITHOUT_MODULE: {},
  WITHOUT_ROW: { hasModule: true },
  WITHOUT_PAGE: { hasModule: true, place: ACT_ENTER_TYPE_WELFARE_CENTER },
  WITHOUT_ICON: { hasModule: true, place: ACT_ENTER_TYPE_LEFT_TOP },
  // `ResID` 0: the server names no picture, and the menu shows one of its own.
  COMPLETE: { hasModule: true, place: ACT_ENTER_TYPE_LEFT_TOP, ResID: 0 },
};
/**
 * The numbers follow the order of the entries above: `WITHOUT_MODULE` is 9001, `WITHOUT_ICON` 9004
 * and `COMPLETE` 9005. The expected log names 9004, so an entry put in front of that one changes
 * the test.
 */
const types = Object.fromEntries(Object.keys(newcomers).map((name, i) => [`ACTIVITY_TYPE_${name}`, 9001 + i]));
const complete = types.ACTIVITY_TYPE_COMPLETE as pb.ACTIVITY_TYPE;

async function enterThem(): Promise<void> {
  const [{ pb }, { enterActivityModule }, { BaseActivityModule }, { BaseActivityData }, { ActivityConfigManager }] = await Promise.all([
    import('#protocol/pb'),
    import('#activities/core/activityModules'),
    import('#activities/core/BaseActivityModule'),
    import('#activities/core/BaseActivityData'),
    import('#activities/core/ActivityConfigManager'),
  ]);
  Object.assign(pb.ACTIVITY_TYPE, types);
  // Kept before the spy replaces it, because activities other than these still need their real
  // rows.
  const { getActivityInfoConfig } = ActivityConfigManager.prototype;
  const places = new Map<number, object>();
  for (const [name, { hasModule, place }] of Object.entries(newcomers)) {
    const type = types[`ACTIVITY_TYPE_${name}`] as pb.ACTIVITY_TYPE;
    // The class is made anew in each pass, with its own call of `BaseActivityModule`, so the
    // newcomers don't share a base class or its static state.
    class Newcomer extends BaseActivityModule<Newcomer>() {
      private readonly data = new BaseActivityData();
      override get Data(): InstanceType<typeof BaseActivityData> {
        return this.data;
      }
    }
    if (hasModule) enterActivityModule(type, Newcomer);
    // Newcomers without a place get no row here. The wide range of versions keeps the others from
    // being left out on account of the client's version.
    if (place) places.set(type, { ActivityType: type, ActivityEnter: place, PosIndex: 0, MinVersion: '0', MaxVersion: '99' });
  }
  vi.spyOn(ActivityConfigManager.prototype, 'getActivityInfoConfig').mockImplementation(function (this: never, type) {
    return (places.get(type) as never) ?? getActivityInfoConfig.call(this, type);
  });
}

it('for an activity that is in no list, the log names each missing entry and the file to add it to', async () => {
  const game = await Game.enter({
    prepare: enterThem,
    before: (_, peer) => {
      // `ResID` is undefined except for `COMPLETE`, which sends 0. The difference matters, as the
      // menu treats that 0 as a choice of its own picture.
      for (const [name, { ResID }] of Object.entries(newcomers))
        peer.handlers.activity(types[`ACTIVITY_TYPE_${name}`] as pb.ACTIVITY_TYPE, { runs: 'permanent', ResID });
    },
  });
  const { ActivityFactory, MenuViewManager } = game.client.services;
  // The menu and the item may not exist yet, so the optional calls give undefined until the icon
  // is there, and `until` keeps asking.
  const icon = () =>
    MenuViewManager.getMenuViewCtrlWithPageEnum()?.getMenuIconView(ActivityFactory.getActivityMenuItemData(complete)?.getMenuID());
  await game.until(icon, 'its icon');
  const { sellGoods } = await import('#shop/purchase/sellGoods');
  // Nothing is for sale at login, so the last two complaints come from this call.
  await sellGoods(null, { activityType: complete });
  // The array has to match in length and order, so a further complaint fails the test just as a
  // missing one does.
  expect(game.watch.take()).toEqual([
    expect.stringMatching(/ACTIVITY_TYPE_WITHOUT_MODULE.*enterActivityModule/),
    expect.stringMatching(/ACTIVITY_TYPE_WITHOUT_ROW.*entrances\(…\)/),
    expect.stringMatching(/ACTIVITY_TYPE_WITHOUT_PAGE.*WelfareCenterModule\.ts/),
    expect.stringMatching(/9004.*System\/Menu\/Activity\/bundle\.ts/),
    expect.stringMatching(/ACTIVITY_TYPE_COMPLETE sells.*PlayerUtils\.ts/),
    expect.stringMatching(/ACTIVITY_TYPE_COMPLETE sells.*activityScenes\.ts/),
  ]);
});
