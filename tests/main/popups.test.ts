/*
 * Checks the small messages that lie over other things: a question with rewards, toasts, the strip
 * that shows a change of power, and the crosses that close pages. Each test enters a game and
 * loads the view classes with dynamic imports. Most of them then turn nodes into screen rectangles
 * with areaOf and compare these, so they test what the player sees covered and not how it is laid
 * out.
 */
import { expect, it } from 'vitest';
import { pb } from '#protocol/pb';
import { Game } from '#tests/play/Game';
import { overlap } from '#tests/play/overlap';

it('a question shows the rewards that it is about, and none of an earlier question', async () => {
  await Game.enter();
  const [{ ConfirmRewardPopupView }, { dialog }, { itemView }, { row }] = await Promise.all([
    import('#ui/popups/ConfirmRewardPopupView'),
    import('#resources/Common/Prefabs/Popup/dialog'),
    import('#kit/items'),
    import('#kit/node'),
  ]);
  const { PropItemView } = await import('#items/widget/PropItemView');
  // Builds the view by hand from a plain dialog, with a function that makes reward items and an
  // empty row to hold them.
  const view = Object.assign(dialog(ConfirmRewardPopupView), { rewardTemplate: () => itemView(), rewardLayout: row({}) });
  const coins = (Value: number) => ({ PropType: pb.PROP_TYPE.PROP_TYPE_CONSUME, PropID: pb.PROP_ID.PROP_ID_COIN, Value });
  // Counts the active items alone: one from an earlier question may stay in the row as long as it
  // is switched off.
  const counts = () => view.rewardLayout.children.filter(item => item.active).map(item => item.need(PropItemView).propCountLabel.string);

  view.setUI({ rewardList: [coins(20), coins(30)] });
  expect(counts()).toEqual(['20', '30']);
  // One reward after two: the second item of the first question must not be left visible.
  view.setUI({ rewardList: [coins(7)] });
  expect(counts()).toEqual(['7']);
});

it('a toast hides neither the title of a page, whatever that is, nor the button that brought it', async () => {
  const game = await Game.enter();
  const [{ Heading }, { ToastItemView }, { areaOf }, { recentClickAreas }] = await Promise.all([
    import('#ui/popups/Heading'),
    import('#ui/popups/ToastItemView'),
    import('#ui/helpers/areaOf'),
    import('#ui/views/BaseButton'),
  ]);
  const { GameViewCtrl } = game.client.services;
  const tell = () => GameViewCtrl.showToast('今日已达上限，请明日再来');
  const hidden = async () => {
    await game.run(0.7);
    const toasts = game.shown(ToastItemView).map(({ node }) => areaOf(node));
    const areas = [...Heading.areas, ...recentClickAreas()];
    // With no toast, or with no title or button to hide, the result would be empty and prove
    // nothing. So neither list may be empty.
    expect([toasts, areas]).not.toContainEqual([]);
    return areas.filter(area => toasts.some(toast => overlap(toast, area)));
  };
  await game.open('ShopView');
  await tell();
  expect(await hidden()).toEqual([]);
  await game.run(2);
  await game.close();
  // A window may open right after a toast about it.
  await tell();
  // Not awaited, so that the window is still opening while the toast is already on its way.
  void GameViewCtrl.showMailView();
  expect(await hidden()).toEqual([]);
  // Earlier toasts move up for later ones.
  await tell();
  await tell();
  expect(await hidden()).toEqual([]);
});

it.each([
  ['above the window on a phone', 'MailView', 720, 1280],
  ['beside it on a desktop', 'UserCenterView', 1440, 810],
] as const)('a change of power, which a window may explain, is shown %s', async (_, view, width, height) => {
  const game = await Game.enter();
  const [{ HeroPowerToastItemView }, { WindowSize }, { areaOf }] = await Promise.all([
    import('#ui/topBar/HeroPowerToastItemView'),
    import('#ui/views/WindowSize'),
    import('#ui/helpers/areaOf'),
  ]);
  game.client.screen.resize(width, height);
  await game.open(view);
  const { Utils } = await import('#framework/util/Utils');
  Utils.showPowerChange(48888, 48964);
  await game.run(0.7);
  const [strip] = game.shown(HeroPowerToastItemView).map(({ after }) => areaOf(after.node.parent!));
  const [window] = game.shown(WindowSize).map(holder => areaOf(holder.window));
  // The y axis points up, so the strip either begins at or above the window's top edge, as on the
  // phone, or ends at or before its left edge, as on the desktop. Touching edges are allowed.
  expect(strip.bottom >= window.top || strip.right <= window.left).toBe(true);
});

it("a host's own button in the corner of a short phone lies on no cross", async () => {
  const game = await Game.enter();
  const [{ CloseView }, { areaOf }] = await Promise.all([import('#ui/views/CloseView'), import('#ui/helpers/areaOf')]);
  const { screen, services } = game.client;
  // The assignment sets the host's corner and hands its size on to the next line.
  const { width, height } = (screen.hostCorner = { width: 188, height: 112 });
  // The rectangle sits in the upper right corner: on a screen 720 wide it reaches from 532 to 720.
  const button = { left: screen.width - width, right: screen.width, bottom: screen.height - height, top: screen.height };
  const covered = () => game.shown(CloseView).map(({ node }) => overlap(areaOf(node), button));
  await game.open('ArenaRewardView', services.PeakArenaModule.Data);
  // One false also says that exactly one cross is shown; a page without any would give an empty
  // list and fail.
  expect(covered()).toEqual([false]);
  await game.close();
  await game.open('PubNewHeroView', [services.TeamModule.getCurTeamHeroAry()[0].UnitID]);
  expect(covered()).toEqual([false]);
});
