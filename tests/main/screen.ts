/*
 * Puts the menu and the top bar on test layers, so that tests can tap them, send them events and
 * read what they show. The constructor hands the layers a loader that takes prefabs from the three
 * imported bundles and whatever those lack from the picture source. It then resets the forms and
 * the menu module, which are shared between instances. Services are swapped through `replace`,
 * which keeps a way back for `close` to run, so a test that creates a screen has to close it.
 * `menu`, `ctrl` and `icon` rely on a menu that `openMenu` has brought up before.
 */
import forms from '#content/ui/forms';
import common from '#resources/Common/bundle';
import activities from '#resources/System/Menu/Activity/bundle';
import menu from '#resources/System/Menu/bundle';
import '#app/ModuleMap';
import { pictureSource } from '#engine/assets/picture';
import { player } from '#engine/input/player';
import type { Node } from '#engine/node';
import { Label } from '#engine/widgets/label';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { replaceService, type services } from '#framework/services';
import type { pb } from '#protocol/pb';
import type { MenuIDEnum } from '#ui/lists/MenuIDEnum';
import { MenuPageEnum } from '#ui/lists/MenuPageEnum';
import { ViewForms } from '#ui/lists/ViewForms';
import type { MainMenuView } from '#ui/menu/MainMenuView';
import type { MainMenuViewCtrl } from '#ui/menu/MainMenuViewCtrl';
import { MenuModule } from '#ui/menu/MenuModule';
import { MenuViewManager } from '#ui/menu/MenuViewManager';
import type { TopView } from '#ui/topBar/TopView';
import { GameUIManager } from '#ui/views/GameUIManager';
import { closeLayers, openLayers, pass } from '#ui/views/screen.testing';

/**
 * The order matters, because the loader takes the first prefix that fits. 'System/Menu/Activity/X'
 * also begins with 'System/Menu/', so the longer prefix has to stand first.
 */
const folders = {
  'Common/': common,
  'System/Menu/Activity/': activities,
  'System/Menu/': menu,
};

/** The main screen with its real prefabs, without server and map. */
export class MainScreen {
  /** Paths of prefabs that don't load. */
  readonly missing = new Set<string>();
  /**
   * Read anew at each question, so a test can lock a feature after the screen has been built.
   */
  readonly lockedFeatures = new Set<pb.FEATURE_UNLOCK_TYPE>();
  /**
   * What `close` has to run to bring the replaced services back, oldest first.
   */
  private readonly restore: (() => void)[] = [];

  readonly manager: GameUIManager;

  constructor() {
    this.manager = openLayers(async path => {
      if (this.missing.has(path)) return undefined;
      const folder = Object.keys(folders).find(name => path.startsWith(name)) as keyof typeof folders | undefined;
      // The bundles know their prefabs without the folder: 'System/Menu/Activity/X' is looked up
      // as 'X' in `activities`. A path outside the folders, or one that its bundle lacks, goes on
      // to the picture source.
      return (folder && folders[folder].find(path.slice(folder.length))) ?? pictureSource.load(path);
    });
    // Copying into the existing object keeps it the one that other modules have imported. The
    // clone keeps `forms` itself untouched when a test changes a form.
    Object.assign(ViewForms, structuredClone(forms));
    Object.assign(MenuModule.Instance, new MenuModule());
    this.replace('FeatureUnlockModule', { isFeatureUnlock: feature => !this.lockedFeatures.has(feature) });
  }
  replace<K extends keyof typeof services>(name: K, double: Parameters<typeof replaceService<K>>[1]): void {
    this.restore.push(replaceService(name, double));
  }
  close(): void {
    // Goes from newest to oldest, since one service may have been replaced twice in a test.
    // `splice(0)` empties the list, so a second call restores nothing again.
    for (const restore of this.restore.splice(0).reverse()) restore();
    closeLayers();
  }

  openFeatures(): void {
    this.replace('PlayerUtils', { isJumpPayClose: () => false });
    this.replace('PurchaseConfigManager', { getPurchaseConfigEnable: () => true });
    // The menu only counts these records.
    const one = () => [{} as never];
    this.replace('FundHelpTool', { GetAvaliableFund: one });
    this.replace('MultiPackageModule', { Data: { hasEntry: true } });
    this.replace('NewServerActivitesModule', { getData: one });
    this.replace('BuffPropModule', { Data: { getItemDatas: one } });
  }

  get ctrl(): MainMenuViewCtrl {
    return MenuViewManager.Instance.getMenuViewCtrlWithPageEnum()!;
  }
  get menu(): MainMenuView {
    return this.ctrl.MenuView!;
  }
  async openMenu(): Promise<void> {
    MenuViewManager.Instance.initPageMenuViewCtrl();
    await this.enterWorld();
  }
  async enterWorld(): Promise<void> {
    await MenuViewManager.Instance.initMainMenuView();
    await pass(0.5);
  }
  async leaveWorld(): Promise<void> {
    await GameUIManager.Instance.closeView(ViewForms.MenuView);
    MenuViewManager.Instance.clearMenuViewByPage(MenuPageEnum.MAIN);
  }
  async openTopBar(): Promise<TopView> {
    const view = (await GameUIManager.Instance.showView(ViewForms.TopView)) as TopView;
    await pass(0.5);
    return view;
  }

  emit(event: keyof typeof EventEnum, argument?: unknown): void {
    EventManager.Instance.emit(EventEnum[event], argument);
  }
  icon(menuID: MenuIDEnum): Node | undefined {
    return this.menu.getMenuIconView(menuID)?.node;
  }
  async tap(node: Node): Promise<void> {
    player.tap(node);
    await pass(0.6);
  }
}

/** The names of what a container shows, in order. */
export const names = (container: Node): string[] =>
  container.children.filter(child => child.active).map(child => child.getComponentsInChildren(Label)[0]?.string ?? '');
