import { page } from '#engine/host/page';
import type { Part } from '#engine/parts';
import { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { socialSettings } from '../socialSettings';

/** Shows the advantages of the VIP service, with one of the service's accounts. Each device keeps the account that it was given first. */
export class NativeVipView extends BaseUIComponent {
  goBtn!: Part<BaseButton>;

  override onLoad(): void {
    this.goBtn.addClick(() => this.goBtnClickHandle());
  }

  goBtnClickHandle(): void {
    const { vipLinks } = socialSettings;
    const link = StorageManager.Instance.get(StorageKey.NATIVE_VIP_URL) || vipLinks[Math.floor(Math.random() * vipLinks.length)];
    if (link && page.openUrl(link)) StorageManager.Instance.set(StorageKey.NATIVE_VIP_URL, link);
  }
}
