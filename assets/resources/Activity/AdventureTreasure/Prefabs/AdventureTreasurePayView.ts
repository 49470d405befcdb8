/*
 * Fills the shared `buyPreview` popup with the treasure's look and words, then attaches the pay
 * view to it.
 */
import { AdventureTreasurePayView } from '#activities/packs/treasure/treasurePopups';
import { treasureLook } from '#art/folders/funds';
import { buyPreview } from '#kit/ladder';
import { view } from '#resources/Common/view';

export default () => {
  const { frame, parts } = buyPreview('高级宝藏', treasureLook, '等级直升', '每一级都能多领一份奖励');
  return view(frame, AdventureTreasurePayView, parts);
};
