/*
 * Draws the tower's floors and the rewards on them. A list row passes its floor's rewards to
 * FloorRewards, which fills one cell per reward, and each cell asks the shared lottery info
 * whether its reward is claimed or can be claimed. None of these components stores that state, so
 * a change becomes visible only when they are filled again. The row of the player's floor also
 * announces itself through the list's notifier, which lets the screen play the arrival on the
 * right row.
 */
import { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow, RowTemplate } from '#engine/widgets/listRow';
import type { ListView } from '#engine/widgets/listView';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { PropItemView } from '#items/widget/PropItemView';
import { showPicture } from '#items/widget/showPicture';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { flash } from '../common/effects';
import { CrazyLotteryActivityModule } from './CrazyLotteryActivityModule';
import type { CrazyLotteryConfigData, CrazyLotteryRewardData } from './CrazyLotteryConfigData';

/** The list's event when the player's floor is drawn in the list. Carries the floor's index and its row. */
export const ITEM_UPDATE = 'ITEM_UPDATE';

/**
 * Looked up at each call, so merely importing this code doesn't touch the module's Instance.
 */
const info = () => CrazyLotteryActivityModule.Instance.Data.CrazyLotteryInfo;

/**
 * Offers the rewards of the player's current floor, whichever cell was clicked. This is why the
 * screen can also call it without a cell when a round ends.
 */
export function chooseRewards(): void {
  void GameViewCtrl.Instance.showCrazyLotteryRewardGetView(info().getCurLayerCfgData());
}

export class CrazyLotteryLayerPropItemView extends BaseComponent {
  propItemView!: Part<PropItemView>;
  /** Visible while the reward can be claimed, like `light`. */
  getNode!: Part<Node>;
  light!: Part<Node>;
  ticked!: Part<Node>;
  anim!: Part<ClipAnimation>;

  /**
   * The two flags exclude each other, so the tick and the light are never visible together. On a
   * floor that can't be claimed yet both are false, and the reward shows neither.
   */
  setData({ Floor, Index, propData }: CrazyLotteryRewardData): void {
    const isReceived = info().getIsReceive(Floor, Index);
    const canReceive = !isReceived && info().getIsCanGetReward(Floor);
    this.propItemView.show(propData);
    this.propItemView.setClickCallBack(canReceive ? chooseRewards : null, canReceive);
    this.propItemView.setGray(isReceived);
    this.getNode.active = this.light.active = canReceive;
    this.ticked.active = isReceived;
  }
  playItemAppear(delay: number): void {
    // Hidden at once and not when the delay is over, as the cell would otherwise stand there in
    // full until its turn. The 'appear' clip has to bring the opacity back.
    this.anim.node.opacity = 0;
    this.scheduleOnce(() => this.anim.play('appear'), delay);
  }
}

/** The rewards on a floor. */
export class FloorRewards extends BaseComponent {
  rewardTemplate!: Part<RowTemplate>;
  private cells: ReusedRows<CrazyLotteryLayerPropItemView> | undefined;

  show(rewards: readonly CrazyLotteryRewardData[]): void {
    // Created at the first call, so show doesn't depend on an onLoad having run before it.
    this.cells ??= new ReusedRows(this.node, this.rewardTemplate, CrazyLotteryLayerPropItemView);
    this.cells.fill(rewards, (cell, reward) => cell.setData(reward));
  }
  /** Lets the rewards appear one after another, with `pace` seconds in between. */
  playItemAppear(pace: number): void {
    // Before the first show there are no cells and nothing happens. With a pace of 0.2, three
    // cells start after 0, 0.2 and 0.4 seconds; with a pace of 0 they start together.
    for (const [i, cell] of (this.cells?.shown ?? []).entries()) cell.playItemAppear(i * pace);
  }
}

export class CrazyLotteryLayerItemView extends BaseComponent implements ListRow<CrazyLotteryConfigData> {
  bgSprite!: Part<Sprite>;
  layerLabel!: Part<readonly Label[]>;
  rewards!: Part<FloorRewards>;
  /** The floor's plate if the player is on it. */
  curLayerNode!: Part<Node>;
  /** The floor's plate if the player isn't on it. */
  layerNode!: Part<Node>;
  skeleton!: Part<SkeletonPlayer>;
  topBG!: Part<Node>;
  list?: ListView<CrazyLotteryConfigData>;

  onBindItem(index: number, { Floor, rewardList }: CrazyLotteryConfigData): void {
    const isCurrent = Floor === info().CurFloor;
    void showPicture(this, this.bgSprite, `Activity/CrazyLottery/Textures/luckyhunt_BG_0${isCurrent ? 4 : 3}`);
    for (const label of this.layerLabel) label.string = String(Floor);
    this.rewards.show(rewardList);
    this.curLayerNode.active = isCurrent;
    this.layerNode.active = !isCurrent;
    // A row that is bound again may still show the arrival effect of its earlier floor.
    this.skeleton.node.active = false;
    this.topBG.active = index === 0;
    // Must stay last: a listener may start the arrival effect on this row right away, and the line
    // that switches the skeleton off would then undo it.
    if (isCurrent) this.list?.notifier.emit(ITEM_UPDATE, index, this);
  }
  playReachLayer(): void {
    flash(this.skeleton, '5');
    this.curLayerNode.need(ClipAnimation).play();
  }
}
