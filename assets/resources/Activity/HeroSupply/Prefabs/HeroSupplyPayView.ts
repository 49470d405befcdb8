/*
 * Builds the hero supply purchase popup with buyPreview, which yields both the frame and the parts
 * HeroSupplyPayView needs.
 */
import { HeroSupplyPayView } from '#activities/packs/supply/HeroSupplyPayView';
import { supplyLook } from '#art/folders/funds';
import { buyPreview } from '#kit/ladder';
import { view } from '#resources/Common/view';

export default () => {
  const { frame, parts } = buyPreview('英雄补给', supplyLook, '天天有礼', '错过的天数也能补领');
  return view(frame, HeroSupplyPayView, parts);
};
