import { openOrTell } from '#ui/jump/openOrTell';
import { type ViewFormName, ViewForms } from '#ui/lists/ViewForms';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameUIManager } from '#ui/views/GameUIManager';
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
