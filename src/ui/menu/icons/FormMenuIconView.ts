import { nameComponent } from '../../../framework/base/classNames';
import { openOrTell } from '../../jump/openOrTell';
import { type ViewFormName, ViewForms } from '../../lists/ViewForms';
import { RedDotModule } from '../../redDot/RedDotModule';
import { GameUIManager } from '../../views/GameUIManager';
import type { MenuItemData } from '../MenuItemData';
import { ConstMenuIconView } from './ConstMenuIconView';

/** Stand-in for an entry whose feature isn't built: asks for the feature's form. */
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
    if (!GameUIManager.Instance.isViewShowing(form)) await openOrTell(GameUIManager.Instance.showView(form));
  }
}
nameComponent('FormMenuIconView', FormMenuIconView);
