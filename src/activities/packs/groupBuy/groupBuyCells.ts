/*
 * Draws a pack of the group purchase together with its bar of stages. The pack's cell passes its
 * pack to the progress list, which sizes the bar and fills a row per stage; each stage cell
 * derives its marks and its press action from the pack's state. Purchases and claims go to
 * `ActivityGroupBuyPackModule`, whose progress event makes the pack's cell redraw counts and
 * stages.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow, RowTemplate } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { setNodeGray } from '#framework/util/looks';
import type { PropItemView } from '#items/widget/PropItemView';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { pb } from '#protocol/pb';
import type { PriceTag } from '#shop/purchase/PriceTag';
import { onePress } from '#ui/helpers/onePress';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import type { ActivityGroupBuyPackItem as Pack, StageRow } from './ActivityGroupBuyPackData';
import { ActivityGroupBuyPackModule } from './ActivityGroupBuyPackModule';

const { AVAILABLE_TYPE_UNABLE, AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;
/**
 * Length of one stage's section of the bar; three stages make a bar of 330.
 */
export const STAGE_SPACING = 110;

export class ActivityGroupBuyPackGridViewCell extends BaseComponent implements ListRow<Pack> {
  buyNode!: Part<BaseButton>;
  priceLabel!: Part<PriceTag>;
  nameLabel!: Part<Label>;
  bonuses!: Part<RewardStrip>;
  progressLabel!: Part<Label>;
  progressList!: Part<ActivityGroupBuyPackProgressList>;
  limitLabel!: Part<Label>;
  hasSoldOutNode!: Part<Node>;
  private pack!: Pack;

  override onLoad(): void {
    // Reads `this.pack` at the press, so a cell that was bound again buys the pack it shows now.
    this.buyNode.addClick(onePress(() => ActivityGroupBuyPackModule.Instance.requestBuyPack(this.pack)));
    // Comparing by identity works because the module changes the pack objects in place and sends
    // the same object.
    this.addEvent(EventEnum.GROUP_BUY_PROGRESS_CHANGE, pack => pack === this.pack && this.showCounts());
  }
  onBindItem(_index: number, pack: Pack): void {
    this.pack = pack;
    this.priceLabel.show(pack.getShopData());
    this.nameLabel.string = languages[`purchase_goods_name_${pack.PurchaseID}`];
    this.bonuses.show(pack.bonusList);
    this.showCounts();
  }

  /**
   * Redraws what purchases and claims can change. Price, name and bonuses are set only when a pack
   * is bound.
   */
  private showCounts(): void {
    const { pack } = this;
    this.progressLabel.string = String(pack.buyPeopleCount);
    this.progressList.display(pack);
    this.hasSoldOutNode.active = pack.leftCount <= 0;
    this.buyNode.node.active = pack.leftCount > 0;
    this.limitLabel.string = Formatter.formatText(languages.gift_limit_name, pack.leftCount, pack.totalCount);
    // A sold-out pack keeps its colours while a stage is still unclaimed, although its buy button
    // is already hidden.
    setNodeGray(this.node, pack.checkAllClaimFinish() === 1);
  }
}

/** A progress bar with a pack's stages. The last stage is at the end of the bar. */
export class ActivityGroupBuyPackProgressList extends BaseComponent {
  itemPrefab!: RowTemplate;
  parentNode!: Part<Node>;
  fillContent!: Part<Node>;
  fillTransform!: Part<Node>;
  private cells: ReusedRows<GroupBuyPackProgressGridViewCell> | undefined;

  display(pack: Pack): void {
    this.cells ??= new ReusedRows(this.parentNode, this.itemPrefab, GroupBuyPackProgressGridViewCell);
    this.cells.fill(pack.getStageInfo(), (cell, stage) => cell.onRefresh(stage, pack));
    const length = STAGE_SPACING * pack.getStageInfo().length;
    this.fillContent.width = length;
    // With thresholds of 10 and 30 and 20 purchases, `progress` is (1 + 10 / 20) / 2 = 0.75, so
    // 165 of 220 are filled.
    this.fillTransform.width = length * pack.progress;
    this.fillTransform.active = pack.progress > 0;
  }
}

export class GroupBuyPackProgressGridViewCell extends BaseComponent {
  bonusItem!: Part<PropItemView>;
  needCountLabel!: Part<Label>;
  hasClaimNode!: Part<Node>;
  canClaimNode!: Part<Node>;
  private readonly claim = onePress((pack: Pack) => ActivityGroupBuyPackModule.Instance.requestClaimPackProgress(pack));

  onRefresh({ Stage, NeedBuyCount, Rewards }: StageRow, pack: Pack): void {
    // `Stage` counts from 1 and is used as a position in the pack's stages, so their rows must be
    // in stage order.
    const state = pack.getStageItemState(Stage);
    // UNABLE has two causes. This picks out the stage that is unlocked but closed to a player who
    // hasn't bought the pack: threshold 10, 12 shared purchases, none of their own. It is marked
    // as claimable, but a press only shows a hint to buy first.
    const isForBuyers = state === AVAILABLE_TYPE_UNABLE && pack.buyPeopleCount >= NeedBuyCount;
    this.needCountLabel.string = String(NeedBuyCount);
    this.bonusItem.show(Rewards[0]);
    this.hasClaimNode.active = state === AVAILABLE_TYPE_COMPLETE;
    this.canClaimNode.active = state === AVAILABLE_TYPE_ABLE || isForBuyers;
    // Set on every refresh, because a reused cell may still hold the action of another stage or
    // state. Locked and claimed stages get null.
    if (state === AVAILABLE_TYPE_ABLE) this.bonusItem.setClickCallBack(() => this.claim(pack), true);
    else this.bonusItem.setClickCallBack(isForBuyers ? () => tell(languages.group_buy_pack_buy_first_tips) : null);
  }
}
