/*
 * Shows help in tabs: the first has fixed content, the others a list of titles with descriptions.
 * Choosing a tab runs `showTab`, which switches between the two contents and fills the list from
 * the language texts.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languageGroup, languages } from '#framework/text/languages';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    EquipEnchantHelpView: EquipEnchantHelpView;
  }
}

export interface HelpEntry {
  title: string;
  desc: string;
}

/** Explains enchanting and its special attributes. */
export class EquipEnchantHelpView extends BaseUIComponent {
  titleLabel!: Part<Label>;
  helpContent!: Part<Node>;
  specialAttrHelpContent!: Part<ListView<HelpEntry>>;
  tabGroup!: Part<TabGroup>;

  override onShow(): void {
    // Set before the first tab is selected, so that a change reported by that selection already
    // reaches `showTab`.
    this.tabGroup.onChanged = index => this.showTab(index);
    this.tabGroup.SelectedIndex = 0;
  }
  private showTab(index: number): void {
    // The text keys count from 1, the tabs from 0: index 0 reads `equip_enchant_help_view_tab_1`.
    this.titleLabel.string = languages[`equip_enchant_help_view_tab_${index + 1}`];
    this.helpContent.active = index === 0;
    this.specialAttrHelpContent.node.active = index > 0;
    if (index === 0) return;
    const descs = languageGroup('equip_enchant_special_attr_help_item_desc');
    const titles = languageGroup('equip_enchant_special_attr_help_item_title');
    // Titles and descriptions are paired by position. The titles set the number of rows, and a
    // title without a description gets an empty one.
    this.specialAttrHelpContent.setDataSource(titles.map((title, i) => ({ title, desc: descs.at(i) ?? '' })));
  }
}

export class EnchantSpecialAttrHelpItem extends BaseComponent {
  titleLabel!: Part<Label>;
  descLabel!: Part<Label>;

  onBindItem(_index: number, { title, desc }: HelpEntry): void {
    this.titleLabel.string = title;
    this.descLabel.string = desc;
  }
}
