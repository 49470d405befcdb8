/*
 * Shows a coloured title and one row for each attribute gained. With the group alone, `onShow`
 * announces the group's own bonus; a caller announcing several entries passes another text pattern
 * and the gains to list.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { RichText } from '#engine/widgets/richText';
import { QualityColor } from '#framework/lists/qualityColours';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { ActiveSuccViewAttrItem } from '#heroes/growth/collection/ActiveSuccViewAttrItem';
import { pb } from '#protocol/pb';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { IllustratedGroupData } from '../IllustratedCollectionData';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GroupActiveSuccView: GroupActiveSuccView;
  }
}

/** Celebrates a group's bonus, or the bonuses of several entries that were activated at once. */
export class GroupActiveSuccView extends BaseUIComponent {
  container!: Part<Node>;
  itemPrefab!: RowTemplate;
  richText!: Part<RichText>;
  /**
   * Kept between showings, so that later ones refill the existing rows.
   */
  private rows: ReusedRows<ActiveSuccViewAttrItem> | undefined;

  override onShow(group: IllustratedGroupData, pattern = languages.illustrated_group_active_succ, gains = group.ActiveAttrInfos): void {
    // The padding keeps six digits when the red part is small: 0x00ff80 turns into "ff80" and then
    // "00ff80". A quality without a colour gives white.
    const title = `<color=#${(QualityColor[group.Quality] ?? 0xffffff).toString(16).padStart(6, '0')}>${group.title}</color>`;
    this.richText.string = `<b><outline color=black width=2>${Formatter.formatText(pattern, title)}</outline></b>`;
    // Created at the first showing, when `container` and `itemPrefab` are set.
    this.rows ??= new ReusedRows(this.container, this.itemPrefab, ActiveSuccViewAttrItem);
    this.rows.fill(gains, (line, { AttrType, Value }, i) => line.init(pb.PROP_QUALITY.PROP_QUALITY_GOLD, i, AttrType, Value));
  }
}
