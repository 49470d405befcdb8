import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { nameClass } from '#framework/base/classNames';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { GameMapManager } from '#map/GameMapManager';
import { HOME_MAP } from '#map/MapConst';
import { pb } from '#protocol/pb';
import { NOVICE_MAP_ID } from '#tasks/core/NoviceConfig';
import { onePress } from '#ui/helpers/onePress';
import { ConstMenuIconView } from '#ui/menu/icons/ConstMenuIconView';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { releaseClickBlocker } from '#ui/popups/clickBlocker';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { HeroBubbleManager } from '../bubbles/HeroBubbleManager';
import { changeToWorldMap, teleportUnderCover } from '../teleport/travel';
import { teleportsOnMap, UnlockOutpostPlainUtils } from '../teleport/UnlockOutpostPlainUtils';

const home = { mapID: HOME_MAP, teleportID: 1 };

/** The menu's button that leads out of the town, or back home from elsewhere. In the town, it also opens the shortcuts. */
export class BackHomeMenuIconView extends ConstMenuIconView {
  private static IsBack = true;
  txt!: Part<Label>;

  /** Whether the team is away from the town. */
  static getIsBack(): boolean {
    return BackHomeMenuIconView.IsBack;
  }

  override onInit(item: MenuItemData): void {
    super.onInit(item);
    // At login the menu is created before any map is shown.
    const map = GameMapManager.Instance.CurMapManager ?? GameMapManager.Instance.WorldMapManager;
    const isOnIsland = map?.MapType === pb.MAP_TYPE.MAP_TYPE_WORLD && map.MapID === NOVICE_MAP_ID && services.NoviceModule.checkIsNovice();
    this.setSelfActive(!isOnIsland);
    if (isOnIsland) {
      closeTowns();
      return;
    }
    void UnlockOutpostPlainUtils.UnlockAllTeleport();
    // A team without a place yet counts as away. The town's shortcuts and their lessons open once it is in the town.
    this.IsCallBack(map?.MapType === pb.MAP_TYPE.MAP_TYPE_WORLD && !services.TeamModule.getIsVillage());
  }
  /** Updates the button, and opens or closes the town's shortcuts. `isAway`: whether the team is outside the town. */
  IsCallBack(isAway: boolean): void {
    if (isAway) closeTowns();
    else {
      void UnlockOutpostPlainUtils.UnlockAllTeleport();
      void GameViewCtrl.Instance.showMainCityView();
    }
    this.txt.string = isAway ? '回城' : '出城';
    BackHomeMenuIconView.IsBack = isAway;
  }

  override onBtnClicked(): void {
    if (GameMapManager.Instance.CurMapManager?.isTeamDefeated()) return;
    if (BackHomeMenuIconView.IsBack) void this.goHome();
    else this.offerTeleports();
    releaseClickBlocker();
  }
  private readonly goHome = onePress(() => {
    const map = GameMapManager.Instance.CurMapManager;
    if (map?.MapType !== pb.MAP_TYPE.MAP_TYPE_WORLD) return changeToWorldMap(home.mapID);
    if (map.MapID === home.mapID) return teleportUnderCover(home.mapID, home.teleportID, () => HeroBubbleManager.Instance.onBack());
    return GameViewCtrl.Instance.showConfirmPopup({
      title: languages.common_tip,
      content: languages.world_back_home_tips,
      okTxt: languages.common_confirm,
      cancelTxt: languages.common_cancel,
      isMask: true,
      callback: () => void changeToWorldMap(home.mapID),
    });
  });
  private offerTeleports(): void {
    const [teleport] = teleportsOnMap();
    if (teleport) void GameViewCtrl.Instance.showTeleportSelectView(teleport);
    else this.logger.info('there is no teleport on the map');
  }
}
nameClass('BackHomeMenuIconView', BackHomeMenuIconView);

function closeTowns(): void {
  void GameViewCtrl.Instance.closeMainCityView();
  void GameViewCtrl.Instance.closeGuildCityView();
}
