/*
 * Draws an exclusive equipment icon from two image paths, and can open a tip for it. The images
 * and the base info are set independently, so an item without base info still shows its icon but
 * ignores taps.
 */
import type { Part } from '#engine/parts';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

/** A piece's icon with its frame. If it has a base info, a tap opens the piece's tip. */
export class BaseExclusiveEquipmentPropItemView extends BaseComponent {
  qualityBg!: Part<Sprite>;
  icon!: Part<Sprite>;
  clickBtn?: Part<BaseButton>;

  private baseInfo: pb.ExclusiveEquipmentBaseInfo | undefined;

  override onLoad(): void {
    // The button is optional. `onBtnClick` is looked up on the instance, so a subclass that
    // overrides it receives the taps.
    this.clickBtn?.addClick(this.onBtnClick, this);
  }

  updateItemView(qualityPath: string, iconPath: string): void {
    void this.setSpriteFrame(this.qualityBg, qualityPath);
    void this.setSpriteFrame(this.icon, iconPath);
  }

  setBaseInfo(info: pb.ExclusiveEquipmentBaseInfo): void {
    this.baseInfo = info;
  }
  setNodeActive(active: boolean): void {
    this.node.active = active;
  }

  onBtnClick(): void {
    if (this.baseInfo) void GameViewCtrl.Instance.showPropExclusiveEquipTipView(null, this.baseInfo);
  }
}
