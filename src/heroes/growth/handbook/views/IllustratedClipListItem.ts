/*
 * Draws one group of the handbook as a list row and lets the player activate the group's bonus
 * once its entries allow it. The list binds a row to a group through onBindItem, which sets the
 * height and background and then calls redraw for everything that can change later. Rows are
 * rebound to other groups, so code that runs after a wait has to tell the group it started with
 * from the one now shown.
 */
import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow, RowTemplate } from '#engine/widgets/listRow';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { IllustratedGroupData } from '../IllustratedCollectionData';
import { IllustratedModule } from '../IllustratedModule';
import { IllustratedClipItem } from './IllustratedClipItem';

/** Heights in pixels of a group's title and of a line of entries, and the number of entries in a line. */
export const groupRow = { band: 74, line: 184, cellsInLine: 4 } as const;

const previewColours = { canActivate: 0x8fdc55, activated: 0xffffff, incomplete: 0xc0c0c0 };

/** A group in the list, with its title, its bonus and its entries. */
export class IllustratedClipListItem extends BaseComponent implements ListRow<IllustratedGroupData> {
  title!: Part<Label>;
  titleBg!: Part<Sprite>;
  content!: Part<Node>;
  operationBtn!: Part<BaseButton>;
  LeftTxt!: Part<Label>;
  clipItemPrefab!: RowTemplate;
  /**
   * Created at the first redraw and then kept, so later groups refill the same cells.
   */
  private cells: ReusedRows<IllustratedClipItem> | undefined;
  private data!: IllustratedGroupData;

  override onLoad(): void {
    this.operationBtn.addClick(onePress(() => this.onOperationBtnClickHandle()));
    // Compared with the group bound at the time of the event, not the one bound when the row was
    // loaded.
    this.addEvent(EventEnum.ILLUSTRATED_ITEM_ACTIVE, ({ groupId }) => groupId === this.data.GroupID && this.redraw());
  }
  onBindItem(_index: number, group: IllustratedGroupData): void {
    this.data = group;
    // A started line counts in full: 9 entries need 3 lines, so 74 + 3 * 184 = 626 pixels. An
    // empty group keeps just its title band of 74.
    this.node.height = groupRow.band + groupRow.line * Math.ceil(group.IllustratedItemDataList.length / groupRow.cellsInLine);
    // Monster groups use background 01 whatever their quality.
    const grade = group.IllustratedType === pb.ILLUSTRATED_TYPE.ILLUSTRATED_TYPE_MONSTER ? 1 : group.Quality;
    void this.setSpriteFrame(this.titleBg, `${ResourceConst.ILLUSTRATED_TEXTURE_PATH}illustrated_pinzhi_${String(grade).padStart(2, '0')}`);
    this.redraw();
  }

  /**
   * The bonus can be taken once: the group must be complete and not activated yet.
   */
  private get canActivate(): boolean {
    return !this.data.IsActivate && this.data.isComplete;
  }
  private redraw(): void {
    const { data: group, canActivate } = this;
    const items = group.IllustratedItemDataList;
    this.cells ??= new ReusedRows(this.content, this.clipItemPrefab, IllustratedClipItem);
    this.cells.fill(items, (cell, item) => cell.setData(group.Quality, item));
    // Counts activated entries, so 3 active ones out of 8 read 3/8 after the title.
    this.title.string = `${group.title} ${items.filter(item => item.isActive).length}/${items.length}`;
    this.operationBtn.node.active = canActivate;
    // Shows at most two attributes; the space at the end of each keeps them apart once joined.
    const bonus = group.ActiveAttrInfos.slice(0, 2).map(
      info => `${AttributeUtility.getAttrLabel(info.AttrType)}+${AttributeUtility.getAttrValueText(info.AttrType, info.Value)} `,
    );
    this.LeftTxt.string = canActivate ? languages.illustrated_group_can_active : bonus.join('');
    // Three states: ready to activate, already activated, and still incomplete. The first goes
    // with the text that invites activation, the other two with the bonus.
    this.LeftTxt.colour = previewColours[canActivate ? 'canActivate' : group.IsActivate ? 'activated' : 'incomplete'];
  }
  private async onOperationBtnClickHandle(): Promise<void> {
    // Asked again at the click, because the button's visibility dates from the last redraw.
    if (!this.canActivate) return;
    // The row may show another group when the reply arrives.
    const group = this.data;
    const reply = await IllustratedModule.Instance.doActivateIllustratedGroupAttr(
      group.IllustratedType,
      group.IllustratedTag,
      group.GroupID,
    );
    if (!reply || !this.isValid) return;
    // The pop-up gets the group that was activated, while redraw draws whichever group the row
    // holds by now.
    void GameViewCtrl.Instance.showGroupActiveSuccView(group);
    this.redraw();
  }
}
