import { BaseMenuIconView } from '../BaseMenuIconView';

/** Base class of the fixed entries' icons. Locked icons can't be clicked. */
export class ConstMenuIconView extends BaseMenuIconView {
  async setIconSprite(path: string): Promise<void> {
    if (this.icon) await this.setSpriteFrame(this.icon, path);
  }
  override setLock(locked: boolean): void {
    super.setLock(locked);
    if (this.menuBtn) this.menuBtn.interactable = !locked;
  }
}
