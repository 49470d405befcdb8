/*
 * Fills a window with an item's name, description and needed amount, and lists one row for each
 * way to get it. The window hands the ways to the list and registers itself as the list's parent.
 * A row keeps the way that was last bound to it, and its button follows that way and then closes
 * the window through the list.
 */
import { fixSize } from '#engine/layout/flex';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { JumpUtils } from '#ui/jump/JumpUtils';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { BasePropData } from '../records/BasePropData';
import { PropUtils } from '../records/PropUtils';
import type { PropItemView } from '../widget/PropItemView';
import type { GetWay } from './CommonGetWayModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    CommonGetWayView: CommonGetWayView;
  }
}

export interface GetWayOptions {
  /**
   * A caller that leaves out `propNeedCount` gets a needed amount of 1 on screen.
   */
  propData: BasePropData;
  itemWays: readonly GetWay[];
  propNeedCount?: number;
}

export const WAY_ROW = { h: 104, gap: 8 };
/** The most rows that are visible at once. The part of a fifth row shows that the list scrolls. */
const MAX_VISIBLE_ROWS = 4.4;

/** The suffix of the text keys for items whose ways lead to any item of their kind. Undefined for items with texts of their own. */
function kindOf(record: BasePropData): string | undefined {
  if (record.isRune()) return 'rune';
  if (record.isEquipment()) return 'equip';
  if (record.isDaemon()) return 'daemon';
  return record.getPropType() === pb.PROP_TYPE.PROP_TYPE_CONSUME_DUNGEON_SCROLL ? 'scroll' : undefined;
}

/** Shows an item, and the ways to get it. */
export class CommonGetWayView extends BaseUIComponent {
  icon!: Part<PropItemView>;
  nameLabel!: Part<Label>;
  descLabel!: Part<Label>;
  needLabel!: Part<Label>;
  listView!: Part<ListView<GetWay>>;

  override onShow({ propData, itemWays, propNeedCount = 0 }: GetWayOptions): void {
    const kind = kindOf(propData);
    this.nameLabel.string = kind ? languages[`prop_name_${kind}`] : propData.getPropName();
    this.descLabel.string = kind ? languages[`prop_desc_${kind}`] : PropUtils.getPropDesc(propData.getPropID());
    this.needLabel.string = String(Math.max(1, propNeedCount));
    // Each row takes 104 + 8 = 112, so 3 ways give a height of 336, while 10 ways are capped at
    // 4.4 × 112 = 492.8 and scroll.
    fixSize(this.listView.node, undefined, Math.min(itemWays.length, MAX_VISIBLE_ROWS) * (WAY_ROW.h + WAY_ROW.gap));
    // The rows find the window through this link when their button is clicked; without it they
    // couldn't close it.
    this.listView.setParentView(this);
    this.listView.setDataSource(itemWays);
    // The window doesn't wait for the icon. If that fails, the error is logged and the texts and
    // ways remain usable.
    this.icon
      .setPropItemView(propData, { disableCountNum: true })
      .catch(error => this.logger.error('[CommonGetWayView] createPropItem:', error));
    void this.icon.activeLevelLabel(false);
  }
  onItemClick(): void {
    this.close();
  }
}

export class CommonGetWayItem extends BaseComponent {
  picture!: Part<Sprite>;
  title!: Part<Label>;
  desc!: Part<Label>;
  jumpBtn!: Part<BaseButton>;
  list?: ListView<GetWay>;
  private way: GetWay | null = null;

  override onLoad(): void {
    // Added once on load, not on each bind, so that rebinding a row doesn't stack handlers. It
    // reads `way` at the click and therefore follows the latest one.
    this.jumpBtn.addClick(() => {
      if (this.way) void JumpUtils.jumpTo(this.way.JumpType, ...this.way.JumpParmas);
      this.list?.getParentView<CommonGetWayView>().onItemClick();
    });
  }
  onBindItem(_index: number, way: GetWay): void {
    this.way = way;
    void this.setSpriteFrame(this.picture, `System/GetWay/Textures/${way.GetWayType}`);
    this.title.string = languages[`get_way_type_name_${way.GetWayType}`];
    this.desc.string = languages[`get_way_type_desc_${way.GetWayType}`];
    // A way without a jump target still shows its title and description, but offers no button.
    this.jumpBtn.node.active = way.JumpType !== pb.JUMP_TYPE.JUMP_TYPE_INIT;
  }
}
