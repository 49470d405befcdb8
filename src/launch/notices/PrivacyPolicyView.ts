/*
 * Connects four buttons with the callbacks that the opener passes to `showView`. The handlers are
 * bound once and read `option` at the tap, so a later `showView` replaces the callbacks without
 * binding again. Agreeing has no callback: it stores the consent and hides the node.
 */
import type { Part } from '#engine/parts';
import { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';
import type { BaseButton } from '#ui/views/BaseButton';
import { MaskedView } from './MaskedView';

export interface PrivacyOptions {
  privacyCallback(): void;
  agreementCallback(): void;
  rejectCallback(): void;
}

/** Asks the player to agree to the privacy policy, and stores the consent on the device. */
export class PrivacyPolicyView extends MaskedView {
  agreenBtn!: Part<BaseButton>;
  rejectBtn!: Part<BaseButton>;
  privacyPolicyBtn!: Part<BaseButton>;
  agreementBtn!: Part<BaseButton>;
  private option: PrivacyOptions | null = null;

  override onLoad(): void {
    super.onLoad();
    this.addButtonEvent(this.agreenBtn.node, this.onAgreeBtnClickHandle);
    // Rejecting leaves the window open; what follows is up to the callback.
    this.addButtonEvent(this.rejectBtn.node, () => this.option?.rejectCallback());
    this.addButtonEvent(this.privacyPolicyBtn.node, () => this.option?.privacyCallback());
    this.addButtonEvent(this.agreementBtn.node, () => this.option?.agreementCallback());
  }
  showView(option: PrivacyOptions, isBlock?: boolean): void {
    this.option = option;
    if (isBlock !== undefined) this.setBlockStatus(isBlock);
  }

  private onAgreeBtnClickHandle(): void {
    // Stored before the node is hidden, so a caller that waits for the hiding finds the consent
    // already set.
    StorageManager.Instance.setBoolean(StorageKey.AGREEMENT_PRIVACY_POLICY, true);
    this.node.active = false;
  }
}
