import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import type { PNComponent } from '#framework/base/PNComponent';
import { ResourceConst } from '#framework/lists/ResourceConst';
import type { RefineGridData } from './RefineGridData';

/** Shows the frame and the level of a refined grid on a slot. */
export function showRefineFrame(slot: PNComponent & { qualitySprite: Sprite; levelTxt: Label }, grid: RefineGridData): void {
  void slot.setSpriteFrame(slot.qualitySprite, `${ResourceConst.REFINE_PATH}equip_quality${grid.RefineQuality}`);
  slot.qualitySprite.node.active = grid.RefineLevel > 0;
  slot.levelTxt.string = String(grid.RefineLevel);
}
