/*
 * Builds the popup that compares the chances of the present chest level with those of the next
 * one. The header shows both levels, and each list row pairs the name of a quality with its rates.
 * The classes attached here fill the texts and decide which parts are visible.
 */
import type { ChancePair } from '#equipment/exclusive/chest/BaseUpgradeChestData';
import { ExclusiveEquipmentChestLevelPreviewItem, ExclusiveEquipmentChestLevelPreviewView } from '#equipment/exclusive/chest/chances';
import { popup, sheet } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, edges, free, node, row } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { at } from '#resources/Common/shows/show';
import { view } from '#resources/Common/view';

function chanceRow(): ExclusiveEquipmentChestLevelPreviewItem {
  // Pinned to the edges and placed first, the highlight covers the row from behind.
  const highLight = node({ bg: 'card', pin: edges });
  const exclusiveName = label('', { look: 'bold', size: 22, pin: { left: 18 } });
  const currentRateText = label('', { size: 22 });
  const nextRateText = label('', { look: 'bold', size: 22, colour: 'good' });
  const nextRateImgNode = at(-66, 0, sprite('arrowRight', 22));
  // The rates hang from a point 64 from the right edge, and the arrow stands 66 to its left. Fixed
  // offsets keep the columns straight whatever the length of the name.
  const rates = free({ w: 1, h: 1, pin: { right: 64 } }, [currentRateText, nextRateImgNode, at(0, 2, nextRateText)]);
  const root = free({ h: 46 }, [highLight, exclusiveName, rates]);
  return attach(root, ExclusiveEquipmentChestLevelPreviewItem, {
    highLight,
    exclusiveName,
    currentRateText,
    nextRateImgNode,
    nextRateText,
  });
}

export default () => {
  const currentLevelText = label('', { look: 'rim', size: 26 });
  const nextLevelText = label('', { look: 'rim', size: 26, colour: 'lime' });
  // Hiding this node removes arrow and next level together, and the centred row closes up around
  // the current level.
  const nextLevelNode = row({ gap: gap.l }, [sprite('arrowRight', 28), nextLevelText]);
  const listView = list<ChancePair>(chanceRow, { h: 424 });
  const frame = popup('宝箱等级', { w: 620, theme: 'forge', motto: '开箱越多越好运' }, [
    row({ gap: gap.l, justify: 'center' }, [currentLevelText, nextLevelNode]),
    sheet({ grow: 0, pad: 10 }, [listView]),
  ]);
  return view(frame, ExclusiveEquipmentChestLevelPreviewView, { currentLevelText, nextLevelNode, nextLevelText, listView });
};
