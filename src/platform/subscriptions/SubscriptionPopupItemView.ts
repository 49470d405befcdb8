import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { SwitchButton } from '#ui/widgets/switches/SwitchButton';

/** A row with a kind of message and its switch. */
export class SubscriptionPopupItemView extends BaseComponent {
  switchButton!: Part<SwitchButton>;

  override onLoad(): void {
    this.setSwitchButtonCheck(false);
  }
  /** Sets the switch without running its callback. */
  setSwitchButtonCheck(on: boolean): void {
    this.switchButton.isCheck = on;
  }
  setSwitchButtonClick(callback: (on: boolean) => void): void {
    this.switchButton.setSwitchButtonClick(callback);
  }
}
