/*
 * Sets up the profile's entry for binding a telephone number once, on loading.
 */
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { BindTelephoneModule } from '#platform/phone/BindTelephoneModule';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { ViewForms } from '#ui/lists/ViewForms';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameUIManager } from '#ui/views/GameUIManager';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';

/** Opens the binding of a telephone number from the profile. Hidden if that isn't offered. */
export class UserCenterBindTelephone extends BaseComponent {
  entry!: Part<BaseButton>;
  redDot!: Part<RedDotItemView>;

  override onLoad(): void {
    // Asked only here, so a later change of featureIsOpen doesn't show or hide the entry while
    // this component stays loaded.
    this.entry.node.active = BindTelephoneModule.Instance.featureIsOpen;
    // Reads back the state set above: a hidden entry needs no red dot, so none is bound.
    if (this.entry.node.active) RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_BIND_TELEPHONE, this.redDot);
    this.entry.addClick(() => void GameUIManager.Instance.showView(ViewForms.BindTelephoneView));
  }
}
