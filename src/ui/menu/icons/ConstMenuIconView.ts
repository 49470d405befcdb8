import { BaseMenuIconView } from '../BaseMenuIconView';

/** Base of the fixed entries. Their buttons are off while they are locked. */
export class ConstMenuIconView extends BaseMenuIconView {
  async setIconSprite(path: string): Promise<void> {
    if (this.icon) await this.setSpriteFrame(this.icon, path);
  }
  override setLock(locked: boolean): void {
    super.setLock(locked);
    if (this.menuBtn) this.menuBtn.interactable = !locked;
  }
}
