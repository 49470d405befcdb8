/*
 * Shows the days of the new-player sign-in and cleans up when the view closes. The view draws at
 * once from the data it has and again after `ask` has fetched a new list, and each day claims
 * through the `signIn` settings. Closing updates the badge, which claims leave alone, and may
 * remove the activity.
 */
import { ActivityMenuIconView } from '#activities/core/ActivityMenuIconView';
import { ActivityModule } from '#activities/live/ActivityModule';
import type { Part } from '#engine/parts';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { NoviceSignActivityModule } from './NoviceSignActivityModule';
import { type SignDayView, type SignIn, showDays } from './SignDayView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    NoviceSignView: NoviceSignView;
  }
}

const folder = ResourceConst.NOVICE_SIGN_TEXTURE_PATH;
const signIn: SignIn = {
  backgrounds: [`${folder}sign_in_02`, `${folder}sign_in_01`],
  // The module instance is looked up when a day is claimed, not when this object is created.
  claim: day => NoviceSignActivityModule.Instance.getSignReward(day),
};

export class NoviceSignView extends BaseUIComponent {
  signList!: Part<readonly SignDayView[]>;
  private closeCallback: (() => void) | undefined;

  override onShow(closeCallback?: () => void): void {
    this.closeCallback = closeCallback;
    this.fill();
  }
  override async ask(): Promise<void> {
    await NoviceSignActivityModule.Instance.getActivityDetail();
    // The view may have closed during the request, and then its list must not be filled.
    if (this.isValid) this.fill();
  }
  private fill(): void {
    // The days are undefined before the first reply, so `showDays` has to accept that.
    showDays(this.signList, NoviceSignActivityModule.Instance.Data.SignItemAry, signIn);
  }
  override onClose(): void {
    const module = NoviceSignActivityModule.Instance;
    module.redDotCheck();
    // Removes the activity once no unclaimed day is left. `every` is true for an empty list, so
    // that removes it too, while a list that was never loaded gives undefined and keeps it.
    if (module.Data.SignItemAry?.every(day => day.isClaimed)) ActivityModule.Instance.removeActivityData(module.Data.scheduleID);
    this.closeCallback?.();
  }
}

export class NoviceSignMenuIconView extends ActivityMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_NOVICE_SIGN, this.redDotItemView);
  }
  override onBtnClicked(): unknown {
    return GameViewCtrl.Instance.showNoviceSignView();
  }
}
