/*
 * Draws one slot of the random store as a goods card and reports clicks on it to the page. Binding
 * picks one of two looks, by whether the slot is free, and a mark for the slot types that have
 * one. It also keeps the slot, which a click then hands to the page through the list.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import type { Sprite } from '#engine/widgets/sprite';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { COLOR_8B2400, COLOR_B24801 } from '#ui/widgets/looks/ColorConst';
import { FREE_LIMIT_COLOUR, GoodsCell } from '../exchange/GoodsCell';
import type { RandomStoreItemData } from './RandomStoreData';
import type { RandomStoreMainView } from './RandomStoreMainView';

const textures = 'Activity/RandomStore/Textures/';
const looks = {
  free: { card: `${ResourceConst.SHOP_TEXTURE_PATH}shop_card_bg_01`, status: 0xd31a1a, limit: FREE_LIMIT_COLOUR },
  priced: { card: `${textures}shop2_card_bg_02`, status: 0x6d5944, limit: 0x8c775b },
};
/**
 * Slot types without an entry get no mark. The key of the text is stored instead of the text, so
 * the text is looked up when a slot is bound.
 */
const marks = new Map<pb.RANDOM_STORE_GRID_TYPE, { key: string; colour: number }>([
  [pb.RANDOM_STORE_GRID_TYPE.RANDOM_STORE_GRID_TYPE_ADVANCED, { key: 'shop_type_name_high', colour: COLOR_8B2400 }],
  [pb.RANDOM_STORE_GRID_TYPE.RANDOM_STORE_GRID_TYPE_VIP, { key: 'shop_type_name_privilege', colour: COLOR_B24801 }],
]);

export class RandomStoreMainItem extends GoodsCell {
  /** Background of the type's name. */
  typeImg!: Part<Sprite>;
  typeName!: Part<Label>;
  list?: ListView<RandomStoreItemData>;
  /**
   * Undefined until the first binding; clicks before that do nothing.
   */
  private grid: RandomStoreItemData | undefined;

  onBindItem(_index: number, grid: RandomStoreItemData): void {
    const look = grid.IsFree ? looks.free : looks.priced;
    const mark = marks.get(grid.gridType);
    this.grid = grid;
    this.showCard(grid);
    this.showLimit(languages.shop_daily_limit_desc, grid.leftBuyNum, grid.limitNum, look.limit);
    void this.setSpriteFrame(this.bg, look.card);
    this.singleLabel.colour = look.status;
    // A free slot loses its dot once it is sold out.
    this.redDotNode.active = grid.IsFree && grid.BuyAble;
    // Set on each binding, since the cell may have shown a slot with a mark before. Without a
    // mark, the rest is skipped, so steps that concern every slot belong above the return.
    this.typeImg.node.active = !!mark;
    if (!mark) return;
    // The file name ends in the number of the slot type, so a new entry in `marks` also needs a
    // texture with that number.
    void this.setSpriteFrame(this.typeImg, `${textures}shop2_biaoqian_${grid.gridType}`);
    this.typeName.string = languages[mark.key];
    this.typeName.colour = mark.colour;
  }

  protected onClick(): void {
    if (this.grid) this.list?.getParentView<RandomStoreMainView>().onClickExchangeGoods(this.grid);
  }
}
