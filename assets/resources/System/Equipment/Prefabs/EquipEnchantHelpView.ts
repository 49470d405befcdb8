/*
 * Builds the enchanting help popup, with a page of fixed rules and a page of special attributes
 * behind two tabs. Both pages use entry for their cards: the rules are filled in at once, while
 * the list makes its cards from the defaults and gets their contents later as HelpEntry data.
 */
import { EnchantSpecialAttrHelpItem, EquipEnchantHelpView, type HelpEntry } from '#equipment/enchant/EquipEnchantHelpView';
import { languages } from '#framework/text/languages';
import { popup, tabbed } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, column } from '#kit/node';
import { label } from '#kit/show';
import { tabs } from '#kit/tabs';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

/**
 * The five materials named here must agree with the five places in EquipEnchantMainView.
 */
const rules = [
  ['可以附魔的装备', '紫色及以上的女神装备带有附魔槽，品质越高，附魔槽越多。'],
  ['附魔材料', '每次消耗5件同部位、蓝色及以上、等级相近的女神装备。'],
  ['附魔结果', '新属性来自材料首条以外的随机属性；材料越好，品质越高。'],
  ['附魔槽已满', '再次附魔会随机选中一条属性，可以保留它，也可以替换。'],
];

function entry(title = '', desc = ''): EnchantSpecialAttrHelpItem {
  const titleLabel = label(title, { look: 'bold', align: 'left' });
  const descLabel = label(desc, { size: 'small', wrap: true });
  const root = column({ h: 100, bg: 'card', pad: [0, 18], gap: gap.xs, align: 'stretch', justify: 'center' }, [titleLabel, descLabel]);
  return attach(root, EnchantSpecialAttrHelpItem, { titleLabel, descLabel });
}

export default () => {
  const pageTabs = tabs([languages.equip_enchant_help_view_tab_1, languages.equip_enchant_help_view_tab_2]);
  const cards = rules.map(([title, desc]) => entry(title, desc));
  const helpContent = column({ gap: 8, pad: [4, 0], align: 'stretch' }, cards);
  // The arrow keeps whatever the list passes to its factory from landing in title and desc.
  const specialAttrHelpContent = list<HelpEntry>(() => entry(), { grow: 1, gap: 8 });
  const frame = popup('', { theme: 'enchanting', motto: '附魔坊', h: 792 }, [tabbed(pageTabs, {}, [helpContent, specialAttrHelpContent])]);
  return view(frame, EquipEnchantHelpView, { titleLabel: frame.title, tabGroup: pageTabs.group, helpContent, specialAttrHelpContent });
};
