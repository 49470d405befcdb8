import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { BaseMenuIconView } from '#ui/menu/BaseMenuIconView';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { ActivitesItemPoolMgr } from './ActivitesItemPoolMgr';

/** One of the carousel's three slots, which shows an activity's icon. */
export class ActivitesPageItem extends BaseComponent {
  container!: Part<Node>;
  private data: MenuItemData | undefined;
  private icon: BaseMenuIconView | undefined;

  async setData(data: MenuItemData | undefined): Promise<void> {
    if (data === this.data) return;
    const pool = ActivitesItemPoolMgr.Instance;
    if (this.data && this.icon) pool.recyleItemNode(this.data.getAssetName(), this.icon.node);
    this.data = data;
    this.icon = undefined;
    if (!data) return;
    const node = await pool.getItemNode(data.getAssetName());
    // While the icon was loading, the slot was given another page.
    if (!this.isValid || this.data !== data || this.icon) {
      pool.recyleItemNode(data.getAssetName(), node);
      return;
    }
    const icon = (this.icon = this.container.add(node).need(BaseMenuIconView));
    icon.onInit(data);
    // Turns off the icon's own button. The carousel handles taps, since it must tell them from drags.
    if (icon.menuBtn) icon.menuBtn.enabled = icon.menuBtn.interactable = false;
  }
  onBtnClickHandle(): void {
    void this.icon?.onBtnClicked();
  }
}
