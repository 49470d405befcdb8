/*
 * Draws the bag's layout: a list row hands its grids to its cells, and a cell picks its signs and
 * item picture from the grid's state. A cell keeps the grid it was last bound to, and a press
 * reads that grid to choose between the click event, the purchase view and a toast. Grids don't
 * notify their cells, so a changed grid must be bound again before it looks different.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { type EquipRecord, isEquipRecord, isRuneRecord } from '../contracts';
import type { BasePropData } from '../records/BasePropData';
import type { PropItemView } from '../widget/PropItemView';
import type { BagGridItemData } from './BagGridItemData';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.BAG_LISTVIEW_ITEMCLICK]: [cell: BagGridItemView];
  }
}

const { LOCK_STATE_UNLOCKABLE, LOCK_STATE_LOCKED } = pb.LOCK_STATE;

/** A row of grids in the bag's list. */
export class BagGridView extends BaseComponent {
  bagGridItemViews!: Part<BagGridItemView[]>;

  /**
   * The last row may have fewer grids than cells. With 33 grids in rows of five it gets 3, so the
   * cells from index 3 on are hidden and not bound.
   */
  onBindItem(_index: number, grids: readonly BagGridItemData[]): void {
    for (const [i, cell] of this.bagGridItemViews.entries()) {
      cell.node.active = i < grids.length;
      if (i < grids.length) cell.init(grids[i]);
    }
  }
}

/** A grid: with an item, empty, for sale, or locked until a higher level. */
export class BagGridItemView extends BaseComponent {
  clickBtn!: Part<BaseButton>;
  propItemView!: Part<PropItemView>;
  /** The sign on grids that are locked until a higher level. */
  unlockObj!: Part<Node>;
  unlockLevelText!: Part<Label>;
  /** The sign on the first grid that is for sale. */
  tipCanGetObj!: Part<Node>;
  /** The sign on all other grids that are for sale. */
  canGetObj!: Part<Node>;
  private grid: BagGridItemData | null = null;

  override onLoad(): void {
    this.clickBtn.addClick(this.clicked, this);
    this.propItemView.setClickCallBack(() => this.clicked());
  }
  getBagGridItemData(): BagGridItemData | null {
    return this.grid;
  }

  /**
   * May be called again with another grid, so each sign is switched on or off here and nothing is
   * left over from the grid before.
   */
  init(grid: BagGridItemData): void {
    this.grid = grid;
    const isForSale = grid.GridState === LOCK_STATE_UNLOCKABLE;
    this.tipCanGetObj.active = isForSale && grid.FirstUnlockAble;
    this.canGetObj.active = isForSale && !grid.FirstUnlockAble;
    this.unlockObj.active = grid.GridState === LOCK_STATE_LOCKED;
    // Only grids that aren't usable yet carry a table row, so the level is read just for locked
    // ones.
    if (this.unlockObj.active) this.unlockLevelText.string = Formatter.formatText(languages.common_level, grid.BagGridConfig?.Level);
    this.propItemView.setNodeActive(!!grid.PropData);
    if (grid.PropData) this.showItem(grid.PropData);
  }

  private showItem(item: BasePropData): void {
    const view = this.propItemView;
    if (isEquipRecord(item)) this.showEquipment(item);
    else if (isRuneRecord(item)) {
      const showCompleteGreenMask = item.getIsWear();
      view.show(item, { canUse: true, disableCountNum: true, specifyQualityBgPath: 'System/RuneIcon/qualityBg', showCompleteGreenMask });
      void view.activeLockEffect(item.getIsLock());
    } else view.show(item, { canUse: true });
  }
  private showEquipment(piece: EquipRecord): void {
    const view = this.propItemView;
    const isKnown = piece.getIsIdentify();
    const isWorn = piece.getIsWear();
    view.show(piece, { canUse: true, disableCountNum: true, showCompleteGreenMask: isKnown && isWorn });
    void view.activeUnIdentifilyEffect(!isKnown);
    if (!isKnown) return;
    // The comparison is strict: an unworn piece that requires level 30 is marked at team level 29
    // but not at 30.
    void view.activeEquipForbidWearEffect(!isWorn && piece.getRequiredLevel() > services.TeamModule.Data.TeamLevel.Value);
    void view.activeLockEffect(piece.getIsLock());
    void view.activeEquipLevelLabel(true, piece.getEquipmentLevel());
  }
  private clicked(): void {
    const { grid } = this;
    if (grid?.PropData) EventManager.Instance.emit(EventEnum.BAG_LISTVIEW_ITEMCLICK, this);
    // This also ends the call for a cell without a grid. Empty usable grids and locked ones don't
    // react to a press.
    if (grid?.GridState !== LOCK_STATE_UNLOCKABLE) return;
    // A purchase is one unbroken range that begins at the pressed grid, so only the first grid for
    // sale may open the view.
    if (grid.FirstUnlockAble) void GameViewCtrl.Instance.showBagUnlockView(grid);
    else void GameViewCtrl.Instance.showToast(languages.bag_unlock_first_tip);
  }
}
