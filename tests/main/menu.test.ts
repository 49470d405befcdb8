/*
 * Checks the main menu: which icons stand in which corner and order, and how they come, fold, move
 * and go. Each test builds a new MainScreen and usually sets locks, replaced services or missing
 * prefabs before openMenu, since these decide the first set of icons. Later changes arrive as
 * events such as ADD_MENU_ITEM or through updateFuncMenu, and icons are made asynchronously, so
 * most tests let some time pass before they read the lists. The last tests look at the data behind
 * the icons without opening the menu.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { Prefab } from '#engine/assets/prefab';
import { Formatter } from '#framework/text/Formatter';
import { pb } from '#protocol/pb';
import activityBundle from '#resources/System/Menu/Activity/bundle';
import menuBundle from '#resources/System/Menu/bundle';
import { MenuIDEnum } from '#ui/lists/MenuIDEnum';
import { MenuPageEnum } from '#ui/lists/MenuPageEnum';
import { MenuPosEnum } from '#ui/lists/MenuPosEnum';
import { ACTIVITY_ASSET_PATH, ActivityAssetsMap, TTSpecialActivityMenu } from '#ui/menu/ActivityAssetsMap';
import { BaseMenuIconView } from '#ui/menu/BaseMenuIconView';
import { MenuActivityItemData } from '#ui/menu/MenuActivityItemData';
import { MenuItemDataFactory } from '#ui/menu/MenuItemDataFactory';
import { MenuModule } from '#ui/menu/MenuModule';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { pass } from '#ui/views/screen.testing';
import { MainScreen, names } from './screen';

const T = pb.ACTIVITY_TYPE;
const F = pb.FEATURE_UNLOCK_TYPE;
let screen: MainScreen;
beforeEach(() => {
  screen = new MainScreen();
});
afterEach(() => {
  screen.close();
  vi.restoreAllMocks();
});

/**
 * Adding the type to 100 gives each type its own schedule. The run lasts from 10 to 40, which is
 * the 30 that the tests of an activity's entry expect as LeftTime.
 */
const info = (type: pb.ACTIVITY_TYPE, ResID = 1): pb.ActivityInfo =>
  new pb.ActivityInfo({ ScheduleID: 100 + type, ActivityType: type, ResID, StartTime: 10, EndTime: 40 });
/** Adds entries of activities at the menu's upper left. */
function startActivities(...types: pb.ACTIVITY_TYPE[]): void {
  // Positions count up from 2 in the order of the arguments: three types get 2, 3 and 4. In the
  // folding test this puts them behind 商店 and 福利 but ahead of 基金.
  for (const [i, type] of types.entries()) {
    const row = { ActivityType: type, ActivityEnter: MenuPosEnum.LEFT_TOP, PosIndex: 2 + i } as never;
    screen.emit('ADD_MENU_ITEM', MenuItemDataFactory.Instance.createActivityMenuItemData(info(type), row, MenuPageEnum.MAIN));
  }
}

describe('the menu', () => {
  it('shows every fixed entry in its place and order', async () => {
    // Without this call some entries would be absent: a test further down that omits it finds no
    // 增益 at the lower right.
    screen.openFeatures();
    await screen.openMenu();
    const { menu } = screen;
    expect(names(menu.upLeftMenuNode)).toEqual(['商店', '福利', '基金', '连环礼包']);
    expect(names(menu.upRightMenuNode)).toEqual(['新服活动', '更多', '黑市', '任务', '挑战', '活动']);
    expect(names(menu.downRightMenuNode)).toEqual(['出城', '英雄', '图鉴', '增益']);
    expect(names(menu.UpCenterNode)).toEqual(['录屏', '社区', 'VIP', '官网']);
    expect(menu.bottomMenuNode.children).toHaveLength(1);
  });

  it('reserves room for activities until it is known that none runs, and closes the gap only behind a window', async () => {
    screen.openFeatures();
    await screen.openMenu();
    // The daily tasks stand below the room for activities, so their height tells whether the gap
    // is open. World y grows upwards, so a closed gap gives a larger number; rounding hides tiny
    // differences of layout.
    const height = (): number => Math.round(screen.icon(MenuIDEnum.CONST_DAILY_TASKS)!.worldPosition.y);
    const below = height();
    // With no window in front, a jump of the icons would be seen, so the gap has to stay even once
    // the list of activities is known.
    const window = vi.spyOn(GameUIManager.Instance, 'hasShowingView').mockReturnValue(false);
    screen.emit('ACTIVITES_VISIABLE', false);
    screen.replace('ActivityModule', { Data: { isListed: true } });
    await pass(0.2);
    expect(height()).toBe(below);
    // The same facts as before, but now a window is showing: the icons may move up, by more than
    // 90.
    window.mockReturnValue(true);
    await pass(0.2);
    expect(height()).toBeGreaterThan(below + 90);
    // After a fight the menu is created anew.
    await screen.leaveWorld();
    await screen.enterWorld();
    // The spy still reports a window, so the new menu closes its gap as well once it hears that no
    // activity is visible.
    screen.emit('ACTIVITES_VISIABLE', false);
    await pass(0.2);
    expect(height()).toBeGreaterThan(below + 90);
    // An activity that turns up later gets its room back at the old height, even behind a window.
    screen.emit('ACTIVITES_VISIABLE', true);
    await pass(0.2);
    expect(height()).toBe(below);
  });

  it('folds the upper left corner beyond five icons, and gives the room above the centre back', async () => {
    screen.openFeatures();
    await screen.openMenu();
    // Four fixed entries and these three make seven, two more than the corner shows when folded.
    startActivities(T.ACTIVITY_TYPE_PIGGY_BANK, T.ACTIVITY_TYPE_SERVER_100, T.ACTIVITY_TYPE_NEWER_PACK);
    await pass(0.3);
    const { upLeftMenuNode: list, UpCenterNode, leftIconListView } = screen.menu;
    // Folded, the list keeps the first five by position; 基金 and 连环礼包 are left out until the list
    // is unfolded.
    const folded = ['商店', '福利', '金猪', '百服庆典', '新手礼包', ''];
    expect([names(list), UpCenterNode.active]).toEqual([folded, true]);

    leftIconListView.moreBtn!.isCD = false;
    await screen.tap(leftIconListView.moreNode!);
    // Unfolded, the list needs the room of the upper centre, so that node is inactive until the
    // next tap folds the list again.
    expect([names(list), UpCenterNode.active]).toEqual([[...folded.slice(0, 5), '基金', '连环礼包', ''], false]);
    await screen.tap(leftIconListView.moreNode!);
    expect([names(list), UpCenterNode.active]).toEqual([folded, true]);

    // Six entries are left, still one too many, so the list stays folded and 基金 moves up into the
    // fifth place.
    screen.emit('REMOVE_MENU_ITEM', MenuItemDataFactory.Instance.getMenuItemData(MenuIDEnum.ACT_PIGGY_BANK));
    expect(names(list)).toEqual(['商店', '福利', '百服庆典', '新手礼包', '基金', '']);
  });

  it('asks for the form of the tapped entry, and ignores taps on a locked one', async () => {
    await screen.openMenu();
    const showView = vi.spyOn(GameUIManager.Instance, 'showView').mockResolvedValue({} as never);
    const icon = screen.menu.getMenuIconView(MenuIDEnum.CONST_SELECT_HERO)!;
    icon.setLock(true);
    // Calls the handler directly, so that the lock itself has to stop the click and not something
    // on the way of a touch.
    icon.onBtnPreClicked();
    expect(showView).not.toHaveBeenCalled();
    icon.setLock(false);
    await screen.tap(icon.node);
    // Exactly one call also shows that the click on the locked icon wasn't kept and carried out
    // after the unlocking.
    expect(showView).toHaveBeenCalledTimes(1);
  });

  it('opens further entries beside their button, which comes back when the panel closes', async () => {
    await screen.openMenu();
    const { moreNode, moreBtn } = screen.menu.rightIconListView;
    // The panel fails to load at first. The button, which is hidden while the panel is open, must
    // then be visible and usable again, or the player could never retry.
    screen.missing.add('System/Menu/Prefabs/MoreMenuIconPanelView');
    await screen.tap(moreNode!);
    expect([moreNode!.opacity, moreBtn!.interactable]).toEqual([255, true]);
    screen.missing.clear();
    // Closes the message that the page is missing.
    void GameViewCtrl.Instance.closeSystemConfirmPopupView();
    await pass(0.5);
    moreBtn!.isCD = false;
    await screen.tap(moreNode!);
    // The panel is looked up by the name of its form among the showing views; the cast names just
    // the two members that the test needs.
    const panel = GameUIManager.Instance.getUIComponent(
      [...GameUIManager.Instance.showingViews.values()].find(f => f.name === 'MoreMenuIconPanelView'),
    ) as unknown as { content: Parameters<typeof names>[0]; close(): void };
    expect(names(panel.content)).toEqual(['邮件', '排行', '背包', '守护灵', '设置']);
    // While the panel is open its button is transparent and refuses taps, so a second panel can't
    // be opened from it.
    expect([moreNode!.opacity, moreBtn!.interactable]).toEqual([0, false]);
    panel.close();
    await pass(0.3);
    expect([moreNode!.opacity, moreBtn!.interactable]).toEqual([255, true]);
  });
});

it('has an icon for every entry, and a tap on it does something', () => {
  // Collects the prefab path of every fixed entry and of every known activity, the latter with
  // resource 1 filled into the path.
  const paths = [
    ...MenuModule.Instance.getConstMenuList().map(row => row.ASSET),
    ...[...ActivityAssetsMap.values(), ...TTSpecialActivityMenu.map(([, asset]) => asset)].map(({ name: folder }) =>
      Formatter.formatText(ACTIVITY_ASSET_PATH, folder, 1),
    ),
  ];
  // An icon counts as idle if its onBtnClicked is still the one inherited from BaseMenuIconView.
  // Paths are stripped of their bundle's folder before the search. A prefab found in neither
  // bundle makes instantiate throw, so a missing icon fails the test too.
  const idle = paths.filter(path => {
    const prefab = activityBundle.find(path.replace('System/Menu/Activity/', '')) ?? menuBundle.find(path.replace('System/Menu/', ''));
    return (prefab as Prefab).instantiate().need(BaseMenuIconView).onBtnClicked === BaseMenuIconView.prototype.onBtnClicked;
  });
  // The carousel hands its taps to the page that it shows.
  expect(idle.filter(path => !path.endsWith('ActivitesPageView'))).toEqual([]);
});

describe('entries come and go', () => {
  it('with their feature: once for each, however often the menu looks', async () => {
    // Both features are locked before the menu opens, yet just the challenge loses its icon;
    // CONST_BACK_HOME keeps one.
    screen.lockedFeatures.add(F.FEATURE_UNLOCK_TYPE_CHALLENGE).add(F.FEATURE_UNLOCK_TYPE_TOWN_PORTAL);
    await screen.openMenu();
    expect([screen.icon(MenuIDEnum.CONST_CHALLENGE), !!screen.icon(MenuIDEnum.CONST_BACK_HOME)]).toEqual([undefined, true]);
    screen.lockedFeatures.clear();
    // The three updates aren't awaited, so they overlap, and the event adds the same entry once
    // more. An icon that is still being made has to count as present, or 挑战 would appear several
    // times.
    for (let i = 0; i < 3; i++) void screen.ctrl.updateFuncMenu();
    screen.emit('ADD_MENU_ITEM', MenuItemDataFactory.Instance.getMenuItemData(MenuIDEnum.CONST_CHALLENGE));
    await pass(0.3);
    expect(names(screen.menu.upRightMenuNode).filter(name => name === '挑战')).toHaveLength(1);
  });

  it("and don't appear if they are removed while their icon is being made", async () => {
    await screen.openMenu();
    startActivities(T.ACTIVITY_TYPE_PIGGY_BANK);
    // Sent in the same turn as the addition, before the icon can be finished. The removal must
    // reach the pending icon, or it would be added afterwards with nothing left to remove it.
    screen.emit('REMOVE_MENU_ITEM', MenuItemDataFactory.Instance.getMenuItemData(MenuIDEnum.ACT_PIGGY_BANK));
    await pass(0.3);
    expect(names(screen.menu.upLeftMenuNode)).not.toContain('金猪');
  });

  it('the fund goes with the last fund, the chat with a ban', async () => {
    screen.openFeatures();
    await screen.openMenu();
    screen.emit('FUND_CLAIMED_FINISH');
    // A claimed fund isn't necessarily the last one: while GetAvaliableFund still returns some,
    // the event leaves the entry alone. The same event removes it once the list is empty.
    expect(screen.icon(MenuIDEnum.ACT_FUND)).toBeDefined();
    screen.replace('FundHelpTool', { GetAvaliableFund: () => [] });
    screen.emit('FUND_CLAIMED_FINISH');
    screen.emit('BAN_STANDALONE');
    screen.replace('PlayerModule', { Data: { isBanStandalone: () => true } });
    // The event has announced the ban, and now the player's data says so as well. The update must
    // not bring the chat back as an unlocked feature.
    await screen.ctrl.updateFuncMenu();
    await pass(0.3);
    expect([screen.icon(MenuIDEnum.ACT_FUND), screen.icon(MenuIDEnum.CONST_CHAT_PREVIEW)]).toEqual([undefined, undefined]);
  });

  it('one whose prefab is missing leaves the others alone', async () => {
    screen.openFeatures();
    screen.missing.add('System/Menu/Prefabs/WalfareCenterMenuIconView');
    await screen.openMenu();
    // 福利 is the entry without its prefab. The rest keep their order and no empty place is left.
    expect(names(screen.menu.upLeftMenuNode)).toEqual(['商店', '基金', '连环礼包']);
  });

  it('come back from a dungeon as they were, but for activities that have ended', async () => {
    // The replaced modules read this set at each call, so deleting a type from it later ends that
    // activity without replacing anything again.
    const running = new Set([T.ACTIVITY_TYPE_PIGGY_BANK, T.ACTIVITY_TYPE_SERVER_100]);
    const items = [...running].map(type =>
      new MenuActivityItemData().initWithActivityInfo(info(type), { ActivityEnter: MenuPosEnum.LEFT_TOP, PosIndex: 3 } as never, 1),
    );
    // This factory goes on offering both items after one has ended, so the menu has to ask
    // ActivityModule which of them still run.
    screen.replace('ActivityFactory', {
      getMenuActivityItemDatas: () => items,
      isActivityMenuIconView: (id: number) => items.some(item => item.menuID === id),
      getActivityMenuItemData: (type: number) => items.find(item => item.getActivityType() === type) ?? null,
    } as never);
    screen.replace('ActivityModule', {
      Data: { getActivityInfoByActivityType: (type: number) => (running.has(type as never) ? info(type) : null) },
    } as never);
    await screen.openMenu();
    const before = names(screen.menu.upLeftMenuNode);
    const candidates = MenuModule.Instance.getPageMenuData(MenuPageEnum.MAIN).length;
    expect(before).toEqual(expect.arrayContaining(['金猪', '百服庆典']));
    await screen.leaveWorld();
    running.delete(T.ACTIVITY_TYPE_SERVER_100);
    // Updates the menu while it is away, as a level-up does.
    await screen.ctrl.updateFuncMenu();
    await screen.enterWorld();
    expect(names(screen.menu.upLeftMenuNode)).toEqual(before.filter(name => name !== '百服庆典'));
    expect(names(screen.menu.downRightMenuNode)).toEqual(['出城', '英雄', '图鉴']);
    // The ended activity loses its icon, but the data of the page is as long as before: going away
    // and coming back neither doubles entries nor drops any.
    expect(MenuModule.Instance.getPageMenuData(MenuPageEnum.MAIN)).toHaveLength(candidates);
  });
});

describe('the entry of an activity', () => {
  // A row gives type, resource, expected menu id and expected prefab. Resource 3 becomes the
  // folder 3 in the path. Resource 0 falls back to the common icon, and so does VIP, which has no
  // menu id of its own.
  it.each([
    [T.ACTIVITY_TYPE_STARTER_PACK, 3, MenuIDEnum.ACT_FIRST_PAY, 'System/Menu/Activity/FirstPay/Prefabs/3/ActMenuIconView'],
    [T.ACTIVITY_TYPE_STARTER_PACK, 0, MenuIDEnum.ACT_FIRST_PAY, 'System/Menu/Prefabs/ConstMenuIconView'],
    [
      T.ACTIVITY_TYPE_ENERGY_FOREST_SIGN,
      1,
      MenuIDEnum.ACT_ENERGY_FOREST_ENTRANCE,
      'System/Menu/Activity/EnergyForest/Prefabs/1/ActMenuIconView',
    ],
    [T.ACTIVITY_TYPE_VIP, 2, undefined, 'System/Menu/Prefabs/ConstMenuIconView'],
  ])('of type %i with resource %i', (type, resource, menuID, asset) => {
    const item = new MenuActivityItemData().initWithActivityInfo(info(type, resource), null, MenuPageEnum.MAIN);
    expect([item.getMenuID(), item.getAssetName(), item.LeftTime.Value]).toEqual([menuID, asset, 30]);
  });

  it('shares the one list of its page, which has 24 fixed entries', () => {
    const { Data } = MenuModule.Instance;
    MenuItemDataFactory.Instance.createConstMenuItemDataByPage(MenuPageEnum.MAIN);
    // toBe asks for the same array and not for an equal copy, so a change made through one caller
    // is seen by the others.
    expect(Data.getPageMenu(MenuPageEnum.MAIN)).toBe(Data.getPageMenu(MenuPageEnum.MAIN));
    expect(Data.getPageMenu(MenuPageEnum.MAIN)).toHaveLength(24);
  });
});
