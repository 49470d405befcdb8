/*
 * Fills a tip with one exclusive piece's look, name, level and attributes. onShow first obtains
 * the piece, then draws the header at once and adds one row per attribute from a prefab.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { ResourceConst } from '#framework/lists/ResourceConst';
import type { BasePropData } from '#items/records/BasePropData';
import type { pb } from '#protocol/pb';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { CommonSingleAttrItem } from '#ui/widgets/attributes/CommonSingleAttrItem';
import { LoadedRows } from '../LoadedRows';
import { ExclusiveEquipmentModule } from './ExclusiveEquipmentModule';

/**
 * Merges the view into the facade's interface, so that its name and type are known there.
 */
declare module '#ui/lists/ViewFacade' {
  interface Views {
    PropExclusiveEquipTipView: PropExclusiveEquipTipView;
  }
}

/** Explains the piece to which a clip belongs, or the piece that a hero wears. */
export class PropExclusiveEquipTipView extends BaseUIComponent {
  equipQualityBg!: Part<Sprite>;
  equipIcon!: Part<Sprite>;
  equipNameText!: Part<Label>;
  equipLevelText!: Part<Label>;
  attrParent!: Part<Node>;

  /**
   * A clip takes precedence: its prop ID leads to preview data, and baseInfo is then ignored.
   * Without a clip, baseInfo identifies the actual piece.
   */
  override async onShow(clip?: BasePropData | null, baseInfo?: pb.ExclusiveEquipmentBaseInfo): Promise<void> {
    const module = ExclusiveEquipmentModule.Instance;
    const piece = await (clip ? module.getExclusiveEquipmentPreviewData(clip.getPropID()) : module.getExclusiveEquipmentPropData(baseInfo));
    // Nothing is drawn if no piece was found or the tip was closed during the lookup.
    if (!piece || !this.isValid) return;

    // The images aren't awaited, so the texts don't wait for them.
    void this.setSpriteFrame(this.equipQualityBg, piece.getPropQualityPath());
    void this.setSpriteFrame(this.equipIcon, piece.getTexturePath());
    this.equipNameText.string = piece.getName();
    this.equipLevelText.string = piece.getLevelStr();
    const lines = new LoadedRows(this, this.attrParent, ResourceConst.COMMON_SINGLE_ATTR_ITEM_PREFAB_PATH, CommonSingleAttrItem);
    await lines.fill([...piece.getAttrData().AttrMap.values()], (line, attr, i) => line.init(i, attr.getAttrType(), attr.getValue()));
  }
}
