import { afterEach, expect, it, vi } from 'vitest';
import { endGame } from '../play/Game';
import { enterWithActivities } from '../shop/play';

afterEach(endGame);

it.each([
  ['ActivityCenterMainView', 'ACTIVITY_CENTER_ITEM_CLICK'],
  ['WelfareCenterMainView', 'WELFARE_CENTER_ITEM_CLICK'],
] as const)('%s tells of a tap on a tab, chooses it, and shows it whole', async (form, event) => {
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
  const [tab] = game.shown(HubButton).sort((a, b) => a.node.x - b.node.x);
  const left = tab.node.x + tab.node.left;
  strip.scrollToOffset(left + tab.node.width / 4, 0);
  const isCut = () => strip.offsetX > left;
  expect(isCut()).toBe(true);
  await game.tap(tab);
  await game.run(1);
  expect([heard.length, heard[0] === tab, tab.selected.active, isCut()]).toEqual([1, true, true, false]);
});

it.each(['ActivityCenterMainView', 'WelfareCenterMainView'] as const)('%s says that it is empty, and closes', async form => {
  const game = await enterWithActivities();
  const [{ ActivityCenterModule }, { WelfareCenterModule }] = await Promise.all([
    import('#activities/centre/ActivityCenterModule'),
    import('#activities/centre/WelfareCenterModule'),
  ]);
  vi.spyOn(ActivityCenterModule.Instance, 'getShowItemDatas').mockResolvedValue([]);
  vi.spyOn(WelfareCenterModule.Instance, 'getActivityTypes').mockReturnValue([]);
  await game.open(form);
  await game.until(() => game.sees('当前没有正在进行的活动') && !game.isOpen(form));
});

it('the shop turns to the page that it was opened for as soon as its activity has come', async () => {
  const game = await enterWithActivities();
  const { ShopModule } = await import('#shop/store/ShopModule');
  const tabs = ShopModule.Instance.getShowShopTypes();
  const early = vi.spyOn(ShopModule.Instance, 'getShowShopTypes').mockReturnValue(tabs.slice(-1));
  const shop = await game.open('ShopView', tabs[0]);
  await game.run(1);
  const chosen = () => [...shop['buttons']].flatMap(([tab, { selected }]) => (selected.active ? [tab] : []));
  expect(chosen()).toEqual(tabs.slice(-1));
  early.mockRestore();
  const [{ EventManager }, { EventEnum }] = await Promise.all([
    import('#framework/bus/EventManager'),
    import('#framework/lists/EventEnum'),
  ]);
  EventManager.Instance.emit(EventEnum.ACTIVITY_ONLINE, 0);
  await game.run(1);
  expect(chosen()).toEqual([tabs[0]]);
});
