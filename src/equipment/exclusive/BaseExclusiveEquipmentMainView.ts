/*
 * Forms the common base of views that show one piece of a hero's exclusive equipment above a grid.
 * A subclass sets the hero first, then passes the cells to `showCells`, which sorts them and
 * clicks the wanted cell. The click event leads to `onPropItemClick`, which moves the selection
 * mark and calls `updateView` to fill in the details and fit the layout to the number of skills.
 * Skill and attribute rows have their own methods, which `updateView` here doesn't call.
 */
import type { AttributeData } from '#battle/units/attributes/AttributeData';
import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import { fixSize } from '#engine/layout/flex';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import type { Sprite } from '#engine/widgets/sprite';
import { EventEnum } from '#framework/lists/EventEnum';
import { ResourceConst } from '#framework/lists/ResourceConst';
import type { HeroData } from '#heroes/team/HeroData';
import { HeroUtils } from '#heroes/team/model/HeroUtils';
import type { pb } from '#protocol/pb';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { CommonSingleAttrItem } from '#ui/widgets/attributes/CommonSingleAttrItem';
import type { CommonHeroIcon } from '#ui/widgets/props/CommonHeroIcon';
import { LoadedRows } from '../LoadedRows';
import { type ExclusiveEquipmentPropItemView, ExclusiveSkillItem, stageText } from './cells';
import { type Cell, wornPieceID } from './ExclusiveEquipmentData';
import { ExclusiveEquipmentModule } from './ExclusiveEquipmentModule';
import type { ExclusiveEquipmentPropData as Piece } from './ExclusiveEquipmentPropData';

const SKILL_LINE_PATH = 'System/ExclusiveEquipment/Prefabs/Common/ExclusiveSkillItem';

export const GRID_WIDTH = 560;
export const SKILL_PANEL_WIDTH = 541;
/** Positions of attributes, buttons and grid, indexed by the number of skills. Each skill moves them down. */
export const PANEL_LAYOUTS = [
  { attrY: 168, buttonsY: 0, gridY: -243, gridHeight: 329, skillY: 0, skillHeight: 0 },
  { attrY: 97, buttonsY: -55, gridY: -272, gridHeight: 270, skillY: 223, skillHeight: 50 },
  { attrY: 40, buttonsY: -116, gridY: -311, gridHeight: 192, skillY: 200, skillHeight: 98 },
] as const;

/** Shows a selected piece in detail above a grid of pieces. All open views share the selection. */
export abstract class BaseExclusiveEquipmentMainView extends BaseUIComponent {
  equipQualityBg!: Part<Sprite>;
  equipIcon!: Part<Sprite>;
  equipedHeroIconNode!: Part<Node>;
  equipedHeroIcon!: Part<Sprite>;
  equipNameText!: Part<Label>;
  equipLevelText!: Part<Label>;
  stageLevelText!: Part<Label>;
  heroIcon!: Part<CommonHeroIcon>;
  /** Visible while the hero of this view wears any piece. */
  lineUpedNode!: Part<Node>;
  skillNode!: Part<Node>;
  attrItemParent!: Part<Node>;
  btnLayoutTrans!: Part<Node>;
  iconListView!: Part<ListView<Cell>>;
  /** Blocks input while a request runs. */
  emptyCastNode!: Part<Node>;

  /**
   * Has to be set through `setHeroData` before cells, details or attributes are shown, since all
   * of them read it.
   */
  protected heroData!: HeroData;
  /**
   * The piece this view shows. Undefined until the first selection.
   */
  protected currentPropData: Piece | undefined;
  private attrItems!: LoadedRows<CommonSingleAttrItem>;
  private skillItems!: LoadedRows<ExclusiveSkillItem>;

  override onLoad(): void {
    this.attrItems = new LoadedRows(this, this.attrItemParent, ResourceConst.COMMON_SINGLE_ATTR_ITEM_PREFAB_PATH, CommonSingleAttrItem);
    this.skillItems = new LoadedRows(this, this.skillNode, SKILL_LINE_PATH, ExclusiveSkillItem);
    this.addEvent(EventEnum.EXCLUSIVE_EQUIPMENT_PROP_ITEM_CLICKED, this.onPropItemClick);
  }

  protected setHeroData(hero: HeroData): void {
    this.heroData = hero;
    this.heroIcon.showWithConfig(hero.HeroConfig);
  }

  /** Selects the piece with the unit id `jumpUnitID`, or the first one if there is none. */
  protected showCells(cells: readonly Cell[], jumpUnitID: number): void {
    // Sorts a copy, so the caller's array keeps its order.
    const sorted = ExclusiveEquipmentModule.Instance.Data.sortEquipmentDatas([...cells], this.heroData);
    // `findIndex` gives -1 if no piece matches, which becomes 0. Empty cells never match, because
    // their id is undefined.
    const index = Math.max(
      0,
      sorted.findIndex(piece => piece?.getUnitID() === jumpUnitID),
    );
    this.iconListView.setDataSource(sorted);
    // The steps are spread over frames: the list first takes its data, then scrolls, and only then
    // is the row at `index` expected to exist, so that it can be clicked.
    this.scheduleOnce(() => {
      this.iconListView.scrollTo(index);
      this.scheduleOnce(() => {
        // Uses the row's own click instead of setting the selection directly. If there is no row
        // at this index, nothing is selected.
        this.iconListView.getItemByListId<ExclusiveEquipmentPropItemView>(index)?.onBtnClick();
        // One frame later, the grid may be smaller because of the selected piece's skills.
        this.scheduleOnce(() => this.iconListView.scrollTo(index, 0, 'auto'));
      });
    });
  }

  /**
   * Ignores empty cells and the piece already shown, so a click doesn't redraw a piece whose data
   * has changed; that needs a call to `updateView`. The selection mark is stored on the pieces, so
   * the old one must be cleared before the grid is refreshed.
   */
  private onPropItemClick(piece: Cell): void {
    if (!piece || piece === this.currentPropData) return;
    this.currentPropData?.setIsSelected(false);
    piece.setIsSelected(true);
    this.currentPropData = piece;
    this.updateView(piece);
    this.iconListView.updateData();
  }

  protected updateView(piece: Piece): void {
    this.updateRect(piece.getSkillInfos().length);
    void this.setSpriteFrame(this.equipQualityBg, piece.getPropQualityPath());
    void this.setSpriteFrame(this.equipIcon, piece.getTexturePath());
    // Concerns whichever hero wears this piece, while `lineUpedNode` below concerns the hero of
    // this view and any piece. The icon is loaded only if there is a wearer.
    this.equipedHeroIconNode.active = piece.getEquipedHeroUnitID() > 0;
    if (this.equipedHeroIconNode.active) void this.setSpriteFrame(this.equipedHeroIcon, piece.getEquipedHeroIconPath());
    this.equipNameText.string = piece.getName();
    this.equipLevelText.string = this.levelTextOf(piece);
    this.stageLevelText.string = stageText(piece.getStage());
    this.lineUpedNode.active = wornPieceID(this.heroData) > 0;
  }

  /**
   * Separate from `updateView` so that a subclass can show the level differently.
   */
  protected levelTextOf(piece: Piece): string {
    return piece.getLevelStr();
  }

  /**
   * More than two skills use the last layout. In every layout, `gridY` minus half of `gridHeight`
   * is about -407 (for one skill, -272 - 135), so with a centred anchor the grid's lower edge
   * stays in place and only its top moves.
   */
  private updateRect(skills: number): void {
    const layout = PANEL_LAYOUTS[Math.min(skills, PANEL_LAYOUTS.length - 1)];
    this.skillNode.active = skills > 0;
    this.skillNode.y = layout.skillY;
    fixSize(this.skillNode, SKILL_PANEL_WIDTH, layout.skillHeight);
    this.attrItemParent.y = layout.attrY;
    this.btnLayoutTrans.y = layout.buttonsY;
    this.iconListView.node.y = layout.gridY;
    fixSize(this.iconListView.node, GRID_WIDTH, layout.gridHeight);
  }

  /** Shows the piece's skills, each with the skill at the same index of the next stage. */
  protected updateSkillItems(piece: Piece, next: readonly pb.PassiveSkillInfo[] = []): void {
    // `next.at(i)` is undefined if the next stage has no skill at this index, or if no next stage
    // was passed.
    void this.skillItems.fill(piece.getSkillInfos(), (line, skill, i) => line.init(i, piece, skill, next.at(i)));
  }

  /** Shows the attributes. With `next`, also shows their increases, and then the attributes that only `next` has. */
  protected showAttrView(current: AttributeData, next?: AttributeData): void {
    // Attributes are matched by type. If `current` has type A at 100 and `next` has A at 130 and B
    // at 20, the rows are A with 100 and +30, then B with 20 and no increase.
    const newAttrs = [...(next?.AttrMap.values() ?? [])].filter(attr => !current.getAttrItem(attr.getAttrType()));
    void this.attrItems.fill([...current.AttrMap.values(), ...newAttrs], (line, attr, i) => {
      const type = attr.getAttrType();
      const value = attr.getValue();
      // Stays undefined for attributes that only `next` has, since their row already shows the
      // full value.
      const raised = newAttrs.includes(attr) ? undefined : next?.getAttrItem(type);
      // An attribute whose conditions this hero doesn't meet is still listed, but masked with the
      // text of its condition.
      const counts = HeroUtils.isAttrConditionsEffect(attr.getConditions(), this.heroData);
      line.init(i, type, value);
      // Tests the attribute object and not the difference, so an unchanged value still gets an
      // increase of zero.
      line.setRightDesc(raised && `+${AttributeUtility.getAttrValueText(type, raised.getValue() - value)}`);
      line.setMaskNode(!counts, counts ? '' : attr.getConditionShowStr('exclusive_equip_unlock'));
    });
  }
}
