/*
 * Builds the popup that lists the affixes an enchantment can give, with a row of rates under them.
 * The affix list makes its rows through affix, while the rate row starts empty and
 * EnchantEquipAttrSummaryView gets rate as a factory to fill it.
 */
import type { Node } from '#engine/node';
import { EnchantEquipAttrSummaryView } from '#equipment/enchant/EnchantEquipAttrSummaryView';
import { EnchantEquipAttrRateItem, EnchantEquipSummaryAttrItem } from '#equipment/enchant/rows';
import { languages } from '#framework/text/languages';
import { heading, popup, sheet } from '#kit/frames';
import { affixParts } from '#kit/gear';
import { closeHint } from '#kit/itemTips';
import { list } from '#kit/lists';
import { attach, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import type { pb } from '#protocol/pb';
import { view } from '#resources/Common/view';

function affix(): EnchantEquipSummaryAttrItem {
  const [root, parts] = affixParts({ explains: false });
  return attach(root, EnchantEquipSummaryAttrItem, { ...parts });
}
/**
 * Returns the bare node and not the component, because it is passed on as a prefab.
 */
function rate(): Node {
  const bgSprite = sprite(null, 120, 46);
  const rateLabel = label('', { look: 'rim' });
  return attach(stack({}, [bgSprite, rateLabel]), EnchantEquipAttrRateItem, { bgSprite, rateLabel }).node;
}

export default () => {
  const attrListView = list<pb.EnchantAffixPoolInfo>(affix, { grow: 1, gap: 5 });
  // Has a fixed height of 46, the same as a rate's background, so the popup keeps its shape while
  // the row is empty.
  const rateItemLayoutNode = row({ h: 46, gap: gap.m, justify: 'center' });
  const frame = popup(languages.enchant_equip_attr_summary_view_title, { w: 640, h: 900 }, [
    sheet({}, [attrListView]),
    heading(languages.enchant_equip_attr_summary_view_result_rate, { colour: 'gold' }),
    rateItemLayoutNode,
    closeHint(),
  ]);
  return view(frame, EnchantEquipAttrSummaryView, { attrListView, rateItemLayoutNode, rateItemPrefab: rate });
};
