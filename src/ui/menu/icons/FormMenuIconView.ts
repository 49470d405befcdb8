import { nameComponent } from '../../../framework/base/classNames';
import { languages } from '../../../framework/text/languages';
import { type ViewFormName, ViewForms } from '../../lists/ViewForms';
import { RedDotModule } from '../../redDot/RedDotModule';
import { GameUIManager } from '../../views/GameUIManager';
import { GameViewCtrl } from '../../views/GameViewCtrl';
import type { MenuItemData } from '../MenuItemData';
import { ConstMenuIconView } from './ConstMenuIconView';

/** Stand-in for an entry whose feature isn't built: asks for the feature's form, and says so when there is no view behind it. */
export class FormMenuIconView extends ConstMenuIconView {
  formName?: ViewFormName;
  redDotId = 0;

  override onInit(item: MenuItemData): void {
    super.onInit(item);
    // Its feature would have entered it.
    RedDotModule.Instance.registerReddot(this.redDotId);
    RedDotModule.Instance.bindingWithRedDotItemView(this.redDotId, this.redDotItemView);
  }
  override async onBtnClicked(): Promise<void> {
    const form = this.formName && ViewForms[this.formName];
    if (GameUIManager.Instance.isViewShowing(form)) return;
    const view = await GameUIManager.Instance.showView(form);
    if (!view) await GameViewCtrl.Instance.showToast(languages.common_tip_coming_soon);
  }
}
nameComponent('FormMenuIconView', FormMenuIconView);
