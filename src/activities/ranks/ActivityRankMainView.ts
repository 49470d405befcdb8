/*
 * Shows an event's rankings in one window, with one page per ranking type. The window takes a list
 * of types, makes a bottom button for each and relies on HubView to open the pages, whose prefab
 * follows from the type. A page looks up its module through RankUtils, takes its pictures and help
 * texts from it, and hands it to `fill`, which fetches and draws the ranking. The window itself
 * passes on no ranking data, just the type.
 */
import { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';
import { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { HubButton } from '#ui/widgets/hub/HubButton';
import { HubView } from '#ui/widgets/hub/HubView';
import type { ActivityRankModule } from '../core/ranks/BaseActivityRankModule';
import { RankUtils } from '../core/ranks/RankUtils';
import { ActivityRankPage } from './ActivityRankPage';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ActivityRankMainView: ActivityRankMainView;
  }
}

type RankType = pb.USER_RANK_TYPE;

export interface ActivityRankConfig {
  rankTypes: readonly RankType[];
  /** The ranking to open first. By default, the last one. */
  showRankType?: RankType;
}

export class ActivityRankBottomBtnItem extends HubButton {
  init(type: RankType): void {
    const module = RankUtils.getActivityRankModule(type);
    if (module) this.showPictures(module.getTabIconPath(), module.getTabNamePath());
  }
}

/** The page of an event's ranking. It is fetched once, when the page is first opened. */
export class ActivityRankView extends ActivityRankPage {
  private module: ActivityRankModule | null = null;

  show(type: RankType): void {
    // A set module marks the page as already built, so later calls only scroll the lists back to
    // the top. If the lookup found nothing, the field stays empty and the next call tries again.
    if (this.module) {
      this.resetScrollView();
      return;
    }
    const module = (this.module = RankUtils.getActivityRankModule(type));
    if (!module) return;
    const showHelp = () => GameViewCtrl.Instance.showCommonHelpView(null, module.getHelpTittleText(), module.getHelpDescText());
    this.helpBtn.addClick(showHelp);
    void this.setSpriteFrame(this.titleImage, module.getTittleImgPath());
    void this.setSpriteFrame(this.topBg, module.getTopBgPath());
    void this.setSpriteFrame(this.bg, module.getBgPath());
    // The type must be tested first, because `isFirstLook` sets its flag as soon as it is called.
    // Otherwise another ranking could use up the one automatic showing.
    if (type === pb.USER_RANK_TYPE.USER_RANK_TYPE_THREE_KINGDOMS && isFirstLook()) void showHelp();
    void this.fill(module);
  }
}

/** Returns true only once per player. The ranking's rules are shown automatically then. */
function isFirstLook(): boolean {
  const key = StorageKey.THREE_KING_DOMS_FISRT_RANK_HELP_TIP;
  if ((StorageManager.Instance.getNumberWithUID(key) ?? 0) > 0) return false;
  StorageManager.Instance.setNumberWithUID(key, 1);
  return true;
}

/** The window with an event's rankings. If there is only one, no buttons are shown. */
export class ActivityRankMainView extends HubView<RankType, ActivityRankView> {
  override onShow(config?: ActivityRankConfig): void {
    liftTopBar(this);
    const { rankTypes = [], showRankType } = config ?? {};
    if (rankTypes.length === 1) {
      this.onBottomClick(rankTypes[0]);
      return;
    }
    this.makeButtons(rankTypes, ActivityRankBottomBtnItem, (button, type) => button.init(type));
    this.openOn(showRankType, 'last');
  }

  protected getViewPath(type: RankType): string {
    // The type's value ends the path, so type 7 would load `ActivityRankView7`. A new type needs a
    // prefab named this way.
    return `Activity/ActivityRank/Prefabs/ActivityRankView${type}`;
  }
  protected showPage(page: ActivityRankView, type: RankType): void {
    page.show(type);
  }
}
