import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { SwitchButton } from '#ui/widgets/switches/SwitchButton';

/** One kind of message, on or off. */
export class SubscriptionPopupItemView extends BaseComponent {
  switchButton!: Part<SwitchButton>;

  override onLoad(): void {
    this.setSwitchButtonCheck(false);
  }
  /** Sets the switch without calling back. */
  setSwitchButtonCheck(on: boolean): void {
    this.switchButton.isCheck = on;
  }
  setSwitchButtonClick(callback: (on: boolean) => void): void {
    this.switchButton.setSwitchButtonClick(callback);
  }
}
