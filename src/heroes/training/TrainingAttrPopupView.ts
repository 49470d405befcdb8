/*
 * Shows a training node's bonus and price on a card beside it, and learns the node when the button
 * is pressed. onShow() keeps the node and the callback, places the card and sets up the button;
 * for an unlearned node it also stores the price. onClickBtn() works from these fields, so it
 * needs an earlier onShow(). The callback runs only after TrainingModule reports a successful
 * upgrade. The tutorial presses the button through the same handler.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { screen } from '#engine/screen';
import type { Point } from '#engine/transform';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { CommonGetWayModule } from '#items/getWays/CommonGetWayModule';
import type { BasePropData } from '#items/records/BasePropData';
import { pb } from '#protocol/pb';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import type { SmallPopupView } from '#ui/popups/SmallPopupView';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { DoublePage } from '#ui/views/PageWidth';
import type { TrainingNode } from './TrainingData';
import { TrainingModule } from './TrainingModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    TrainingAttrPopupView: TrainingAttrPopupView;
  }
}

/** The distance between the middle of the node and the card, in pixels. */
const CLEARANCE = 56;

/**
 * The steps that press the card's button. They come right after the steps that TrainingGroundView
 * answers: 4 then 5 for normal nodes, 3 then 4 for advanced ones.
 */
const isLearnStep = (point: NoviceStartPoint, step: number): boolean =>
  (point === NoviceStartPoint.NoviceTraining && step === 5) || (point === NoviceStartPoint.NoviceAdvancedTraining && step === 4);

/** A card beside a node, with the node's bonus and the button that learns it. */
export class TrainingAttrPopupView extends BaseUIComponent implements NoviceTarget {
  card!: Part<SmallPopupView>;
  private data!: TrainingNode;
  private price: BasePropData | undefined;
  private callback: ((learned: TrainingNode) => void) | undefined;

  readonly onClickBtn = onePress(async () => {
    const { data, price } = this;
    if (TrainingModule.Instance.canPay(data)) {
      // A refused upgrade skips the callback, so no effect is played, but the card still closes
      // below.
      if (await TrainingModule.Instance.trainingUpgrade(data.index, data.isAdvanced)) this.callback?.(data);
    } else {
      tell(languages.common_tip_not_enough);
      // canPay() is also false for a node without a price. There is no currency to offer then, and
      // the card stays open.
      if (!price) return;
      CommonGetWayModule.Instance.showGetWayView(pb.PROP_TYPE.PROP_TYPE_CONSUME_CURRENCY, price.getPropID());
    }
    // The card may have been destroyed while the request was running.
    if (this.isValid) this.close();
  });

  override onLoad(): void {
    this.card.getBtn().addClick(() => void this.onClickBtn());
  }
  override onShow(data: TrainingNode, at: Point, callback?: (learned: TrainingNode) => void): void {
    const { card } = this;
    this.data = data;
    this.callback = callback;
    this.place(at);
    card.setTitle(data.title);
    card.setDesc(Formatter.formatText(data.desc, data.val));
    // A node counts as learned here only if it is also active, which includes the condition on the
    // team's level.
    const isLearned = data.isUnlock && data.isActive;
    card.setFinishImgShow(isLearned);
    card.setBtnShow(!isLearned);
    if (isLearned) return;

    const price = (this.price = TrainingModule.Instance.getConsumeByIndex(data.index, data.isAdvanced));
    const face = card.getBtnView();
    // A node that can't be learned yet keeps its button, but disabled, grey and with a text
    // instead of the price.
    card.setBtnEnable(data.isActive);
    face.setBtnGray(!data.isActive);
    face.setBtnTxt(data.isActive ? '' : languages.training_btn_unactive_txt);
    face.setPropActive(data.isActive && !!price);
    if (!price) return;
    face.setPropNum(price.getPropCount());
    // A price that is too high only turns red. The button stays enabled, because a press then
    // leads to the ways to get the currency.
    face.setPropNumRed(!TrainingModule.Instance.canPay(data));
    face.setPropIcon(Formatter.formatText(ResourceConst.CURRENCY_RESOURCE_ICON_PATH, price.getPropID()));
  }

  /** Places the card above or below the node, whichever side has more room. */
  private place(at: Point): void {
    const { x, y } = this.node.toLocal(at.x, at.y);
    const { node: shown } = this.card;
    // The largest sideways offset that keeps the whole card on the screen. With a visible width of
    // 750 and a card of 400, it is 175, so a node at x = 300 gets its card at 175.
    const most = (screen.width / DoublePage.scale - shown.width) / 2;
    // Above y = 100 the card goes below the node, otherwise above it. A card 200 high is moved by
    // 56 + 100 = 156 pixels.
    shown.setPosition(Math.max(-most, Math.min(most, x)), y + (y > 100 ? -1 : 1) * (CLEARANCE + shown.height / 2));
  }

  getNoviceStepNode(point: NoviceStartPoint, step: number): Node | undefined {
    return isLearnStep(point, step) ? this.card.getBtn().node : undefined;
  }
  async noviceStepNodeClickFunction(point: NoviceStartPoint, step: number): Promise<void> {
    if (isLearnStep(point, step)) await this.onClickBtn();
  }
}
