/*
 * Opens the views that gather several activities or shop pages behind a strip of buttons, and
 * checks which button is lit and how far the strip has scrolled. Each test enters a game with
 * activities and then opens a view in it. Where a test needs few pages or none, it replaces the
 * module method that lists them, and does so before the view opens, since the view builds its
 * buttons from that list. Calls to `game.run` between the steps give loading and scrolling time to
 * finish.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { endGame } from '../play/Game';
import { enterWithActivities } from '../shop/play';

afterEach(endGame);

it.each([
  ['ActivityCenterMainView', 'ACTIVITY_CENTER_ITEM_CLICK'],
  ['WelfareCenterMainView', 'WELFARE_CENTER_ITEM_CLICK'],
] as const)('%s reports a tap on a tab, selects it, and scrolls it fully into view', async (form, event) => {
  const game = await enterWithActivities();
  const [{ EventManager }, { EventEnum }, { HubButton }] = await Promise.all([
    import('#framework/bus/EventManager'),
    import('#framework/lists/EventEnum'),
    import('#ui/widgets/hub/HubButton'),
  ]);
  const heard: unknown[] = [];
  EventManager.Instance.on(EventEnum[event], (button: unknown) => heard.push(button));
  const { multBtnParent: strip } = await game.open(form);
  await game.run(1);
  // The order on screen is taken from the positions, so the first tab is the leftmost one.
  const [tab] = game.shown(HubButton).sort((a, b) => a.node.x - b.node.x);
  const left = tab.node.x + tab.node.left;
  // Scrolls a quarter of the tab's width past its left edge. A tab 200 wide that starts at 0 then
  // has 50 hidden, which leaves enough of it to be tapped.
  strip.scrollToOffset(left + tab.node.width / 4, 0);
  const isCut = () => strip.offsetX > left;
  expect(isCut()).toBe(true);
  await game.tap(tab);
  await game.run(1);
  // Comparing `heard[0]` with the tab itself proves that the event carries the button, and the
  // count proves that one tap isn't reported twice.
  expect({ count: heard.length, isTab: heard[0] === tab, isActive: tab.selected.active, isCut: isCut() }).toEqual({
    count: 1,
    isTab: true,
    isActive: true,
    isCut: false,
  });
});

it.each(['ActivityCenterMainView', 'WelfareCenterMainView'] as const)('%s says that it is empty, and closes', async form => {
  const game = await enterWithActivities();
  const [{ ActivityCenterModule }, { WelfareCenterModule }] = await Promise.all([
    import('#activities/centre/ActivityCenterModule'),
    import('#activities/centre/WelfareCenterModule'),
  ]);
  // Both lists are emptied for either form, so one body serves both cases. The first method
  // returns a promise and the second a plain array, hence the two kinds of mock.
  vi.spyOn(ActivityCenterModule.Instance, 'getShowItemDatas').mockResolvedValue([]);
  vi.spyOn(WelfareCenterModule.Instance, 'getActivityTypes').mockReturnValue([]);
  await game.open(form);
  await game.until(() => game.sees('当前没有正在进行的活动') && !game.isOpen(form));
});

it('a hub with a single page shows its button, and so its badge', async () => {
  const game = await enterWithActivities();
  const [{ WelfareCenterModule }, { HubButton }] = await Promise.all([
    import('#activities/centre/WelfareCenterModule'),
    import('#ui/widgets/hub/HubButton'),
  ]);
  // The real types have to be read before the spy takes the method's place.
  const types = WelfareCenterModule.Instance.getActivityTypes();
  vi.spyOn(WelfareCenterModule.Instance, 'getActivityTypes').mockReturnValue(types.slice(0, 1));
  await game.open('WelfareCenterMainView');
  await game.run(1);
  expect(game.shown(HubButton).map(({ selected }) => selected.active)).toEqual([true]);
});

it.each([
  ['after the first page has loaded', true],
  ['while the first page loads', false],
])('the shop turns to the page that it was opened for when the activity of that page comes %s', async (_, isLoaded) => {
  const game = await enterWithActivities();
  const [{ EventManager }, { EventEnum }, { PNComponent }, { ShopModule }] = await Promise.all([
    import('#framework/bus/EventManager'),
    import('#framework/lists/EventEnum'),
    import('#framework/base/PNComponent'),
    import('#shop/store/ShopModule'),
  ]);
  const tabs = ShopModule.Instance.getShowShopTypes();
  // At first the shop knows its last two pages, so the page it is opened for, `tabs[0]`, isn't
  // among them, and it falls back to the last.
  const early = vi.spyOn(ShopModule.Instance, 'getShowShopTypes').mockReturnValue(tabs.slice(-2));
  const firstPage = ShopModule.Instance.getViewPath(tabs.at(-1)!);
  const load = PNComponent.prototype.loadAssetByPath;
  let onArrived = () => {};
  const arrival = new Promise<void>(resolve => (onArrived = resolve));
  // Holds back the fallback page until `onArrived` is called, and passes other paths straight on.
  // If the promise is resolved beforehand, the page loads without a stop, which gives the first of
  // the two cases.
  vi.spyOn(PNComponent.prototype, 'loadAssetByPath').mockImplementation(async function (this: never, path: string) {
    if (path === firstPage) await arrival;
    return load.call(this, path) as never;
  });
  if (isLoaded) onArrived();
  const shop = await game.open('ShopView', tabs[0]);
  await game.run(1);
  const chosen = () => [...shop['buttons']].flatMap(([tab, { selected }]) => (selected.active ? [tab] : []));
  // A tap while a page loads is dropped.
  if (!isLoaded) shop.onBottomClick(tabs.at(-2)!);
  expect(chosen()).toEqual(tabs.slice(-1));
  // The full list has to be back before the event, because the shop asks for it again when it
  // hears that an activity has come.
  early.mockRestore();
  EventManager.Instance.emit(EventEnum.ACTIVITY_ONLINE, 0);
  onArrived();
  await game.run(1);
  expect([chosen(), shop['pages'].chosen]).toEqual([[tabs[0]], tabs[0]]);
});

it("the black market's strip begins with its first page, unless that hides the chosen one", async () => {
  const game = await enterWithActivities();
  // Closes the market after reading it, so that the next call starts with a new strip and not with
  // the offset left by the former one.
  const openedOn = async (showType?: number) => {
    const market = await game.open('BlackMarketView', { showType });
    await game.run(0.5);
    const types = [...market['buttons'].keys()];
    const { offsetX } = market.multBtnParent;
    market.close();
    await game.run(0.5);
    return { types, offsetX };
  };
  const { types, offsetX } = await openedOn();
  // The second page is in sight without scrolling, so the strip stays at 0. The last one lies
  // beyond the edge and has to move it.
  expect([offsetX, (await openedOn(types[1])).offsetX]).toEqual([0, 0]);
  expect((await openedOn(types.at(-1))).offsetX).toBeGreaterThan(100);
});
