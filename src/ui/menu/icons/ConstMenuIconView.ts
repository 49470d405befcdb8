import { BaseMenuIconView } from '../BaseMenuIconView';

/** Base of the fixed entries. Locked, they can't be pressed either. */
export class ConstMenuIconView extends BaseMenuIconView {
  async setIconSprite(path: string): Promise<void> {
    if (this.icon) await this.setSpriteFrame(this.icon, path);
  }
  override setLock(locked: boolean): void {
    super.setLock(locked);
    if (this.menuBtn) this.menuBtn.interactable = !locked;
  }
}
