/*
 * Maps each map type to the interface changes made when the player enters or leaves such a map. An
 * `enter` usually closes the view the fight was started from, hides the menu and opens the battle
 * views; the matching `leave` undoes this. Awaited calls finish before the next step starts, while
 * calls marked `void` are only started, so a returned promise can resolve before their views are
 * done. The world map and the guild's town share the main screen and compare the other type to
 * decide whether it stays open.
 */
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import { MenuPageEnum } from '#ui/lists/MenuPageEnum';
import type { ViewFacade } from '#ui/lists/ViewFacade';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { MenuViewManager } from '#ui/menu/MenuViewManager';
import { GameUIManager } from '#ui/views/GameUIManager';

/** Changes of the interface when the map's type changes: `enter` for the new type, `leave` for the old one. */
interface ModeViews {
  /**
   * `from` is the type being left. Only the entries for the world map and the guild's town read
   * it.
   */
  enter(views: ViewFacade, from: pb.MAP_TYPE): Promise<unknown>;
  leave(views: ViewFacade, to: pb.MAP_TYPE): Promise<unknown>;
}

const Type = pb.MAP_TYPE;

const hideMenu = (): void => EventManager.Instance.emit(EventEnum.HIDE_MENU_VIEW);
/** Opens the top bar and the main menu. If a lobby is already open again, it raises the bar itself. */
async function openMainScreen(views: ViewFacade): Promise<void> {
  void views.showTopView();
  await MenuViewManager.Instance.initMainMenuView();
}
/**
 * The steps run one after another, and the main page is cleared from the menu manager only once
 * the menu and both city views have closed. The top bar's closing isn't waited for.
 */
async function closeMainScreen(views: ViewFacade): Promise<void> {
  // Close popups that were opened while the server prepared the fight.
  await GameUIManager.Instance.closeAllView(ViewLayer.Popup);
  await views.closeMenuView();
  await views.closeMainCityView();
  await views.closeGuildCityView();
  void views.closeTopView();
  MenuViewManager.Instance.clearMenuViewByPage(MenuPageEnum.MAIN);
}

const dungeon: ModeViews = {
  enter: views => views.showDungeonMainView(),
  // The braces-free `void` makes this resolve without waiting for the view to close, whereas
  // `enter` passes on the promise of the opening view.
  leave: async views => void views.closeDungeonMainView(),
};
const tower: ModeViews = {
  async enter(views) {
    await views.closeTowerView();
    hideMenu();
    void views.showTrialTowerBattleDetailView();
  },
  async leave(views) {
    void views.closeTrialTowerBattleDetailView();
    await views.showTowerView();
  },
};

/** The views of each map type. The world map and the guild's town use the same ones. */
export const modeViews: Readonly<Partial<Record<pb.MAP_TYPE, ModeViews>>> = {
  [Type.MAP_TYPE_WORLD]: {
    async enter(views, from) {
      // From the guild's town, `leave` there got `to` = world and kept the main screen, so only
      // the task view is added here. From a tower, the main screen is opened first.
      if (from !== Type.MAP_TYPE_GUILD) await openMainScreen(views);
      await views.showMainTaskView();
    },
    async leave(views, to) {
      await views.closeMainTaskView();
      // The task view closes in either case, because the guild's `enter` doesn't show it.
      if (to !== Type.MAP_TYPE_GUILD) await closeMainScreen(views);
    },
  },
  [Type.MAP_TYPE_GUILD]: {
    async enter(views, from) {
      // Must mirror the world's check in `leave`: if only one of them changed, the main screen
      // would be missing or opened twice.
      if (from !== Type.MAP_TYPE_WORLD) await openMainScreen(views);
    },
    async leave(views, to) {
      if (to !== Type.MAP_TYPE_WORLD) await closeMainScreen(views);
    },
  },
  [Type.MAP_TYPE_SCROLL_DUNGEON]: dungeon,
  [Type.MAP_TYPE_SUMMON_DUNGEON]: dungeon,
  [Type.MAP_TYPE_TOWER]: tower,
  [Type.MAP_TYPE_ELEMENT_TOWER]: tower,
  [Type.MAP_TYPE_ARENA]: {
    async enter(views) {
      await views.closeArenaMainView();
      hideMenu();
      void views.showArenaBattleDetailView();
      await views.showArenaBattleStartView();
    },
    async leave(views) {
      // The start view is still open if the map couldn't be loaded.
      void views.closeArenaBattleStartView();
      void views.closeArenaBattleDetailView();
      void views.showArenaMainView();
    },
  },
  [Type.MAP_TYPE_HAVOC_TEMPLE]: {
    async enter(views) {
      await views.closeHavocTemplePlayMainView();
      hideMenu();
      void views.showHavocTempleBattleMainView();
    },
    async leave(views) {
      // The play view opens only after the battle view has closed.
      await views.closeHavocTempleBattleMainView();
      void views.showHavocTemplePlayMainView();
    },
  },
  [Type.MAP_TYPE_THREE_KING_DOMS]: {
    async enter(views) {
      await views.closeThreeKingDomsPlayMainView();
      hideMenu();
      await views.showThreeKingDomsBattleMainView();
    },
    async leave(views) {
      void views.closeThreeKingDomsBattleMainView();
      void views.showThreeKingDomsPlayMainView();
    },
  },
  [Type.MAP_TYPE_DRAGON_NEST]: {
    async enter(views) {
      await views.closeDragonNestPlayMainView();
      hideMenu();
      await views.showDragonNestBattleMainView();
    },
    async leave(views) {
      await views.closeDragonNestBattleMainView();
      void views.showDragonNestPlayMainView();
    },
  },
  [Type.MAP_TYPE_GUILD_BOSS]: {
    async enter(views) {
      await views.closeGuildBossPlayMainView();
      hideMenu();
      await views.showGuildBossBattleMainView();
    },
    async leave(views) {
      void views.closeGuildBossBattleMainView();
      // Membership is read on leaving, so a player who is no longer in a guild doesn't get the
      // guild's view back.
      if (services.GuildModule.Data.IsJoinedGuild) void views.showGuildBossPlayMainView();
    },
  },
};
