/*
 * Looks up the privilege texts of a VIP level and shows them as a list below the level's name. The
 * panel hands the whole array of strings to its list view, while an item view puts a single string
 * into its text when it is bound.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import { languageGroup, languages } from '#framework/text/languages';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';

export const privilegeTexts = (level: number): string[] => languageGroup(`vip_privilege_desc_${level}`);
export const levelText = (level: number): string => Formatter.formatText(languages.vip_level, level);

export class VipPrivilegeItemView extends BaseComponent {
  desc!: Part<RichText>;

  onBindItem(_index: number, text: string): void {
    this.desc.string = text;
  }
}

/** A row with a privilege. Every second row has a background. */
export class VipUpgradePrivilegeItemView extends VipPrivilegeItemView {
  bg!: Part<Node>;

  override onBindItem(index: number, text: string): void {
    super.onBindItem(index, text);
    // Set in both directions, so a row that is bound again to another index doesn't keep its old
    // state. Rows 0, 2 and 4 have the background.
    this.bg.active = index % 2 === 0;
  }
}

/** The panel with the privileges of one level. */
export class VipPrivilegeSelectContent extends BaseComponent {
  levelLabel!: Part<Label>;
  listView!: Part<CommonListView<string>>;
  tipNode!: Part<Node>;
  /** A picture that fills the empty space below a short list. */
  treasure!: Part<Node>;

  setContent(level: number): void {
    const texts = privilegeTexts(level);
    this.levelLabel.string = levelText(level);
    this.tipNode.active = !texts.length;
    this.listView.setDataSource(texts);
    // Up to 2 texts leave the picture at full size, 3 shrink it to 0.66, and from 4 on the scale 0
    // hides it.
    this.treasure.scale = texts.length > 3 ? 0 : texts.length > 2 ? 0.66 : 1;
  }
}
