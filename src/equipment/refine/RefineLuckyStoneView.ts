/*
 * Turns a number of stones, entered by button, slider or keyboard, into a preview of the chances,
 * and sends that number to the server on confirmation. The inputs all end in `choose`, which
 * clamps the number and redraws the widgets from it. The preview starts from the rates in the
 * grid's `NextRefineData`, which must be those without stones, so opening the view fetches them.
 * Since this replaces rates that the rest of the forge reads too, the former ones are put back on
 * closing unless the player has confirmed.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { type EditBox, EditEvent } from '#engine/widgets/editBox';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import { SlideEvent, type Slider } from '#engine/widgets/slider';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { fraction } from '#framework/util/fraction';
import { setBtnNodeGray } from '#framework/util/looks';
import { PropModule } from '#items/props/PropModule';
import type { PropItemView } from '#items/widget/PropItemView';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { FAILURES, maxStones, ONE_HUNDRED, type RefineRateData, rateOf, withLuck } from './outcomes';
import { percent } from './RefineAttrItem';
import type { RefineItemData } from './RefineData';
import { RefineModule } from './RefineModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    RefineLuckyStoneView: RefineLuckyStoneView;
  }
}

/** The text keys of the failures, in the order of `FAILURES`. */
const failureKeys = [
  'refine_failed_relegation_rate',
  'refine_failed_demotion_by_one_level_rate',
  'refine_failed_demotion_by_two_level_rate',
  'refine_failed_demotion_by_three_level_rate',
];

/** Lets the player choose the number of lucky stones for the next attempt, and shows their effect on its chances. */
export class RefineLuckyStoneView extends BaseUIComponent {
  luckyStone!: Part<PropItemView>;
  luckyStoneNumTxt!: Part<Label>;
  addBtn!: Part<BaseButton>;
  subBtn!: Part<BaseButton>;
  slider!: Part<Slider>;
  editBox!: Part<EditBox>;
  succRateValueText!: Part<Label>;
  rateParent!: Part<Node>;
  rateItemPrefab!: Part<RowTemplate>;
  confirmBtn!: Part<BaseButton>;

  private refineItemData!: RefineItemData;
  private rateItems!: ReusedRows<RefineRateItem>;
  private chosen = 0;
  /**
   * The rates to put back on closing. Undefined after a confirmation, which makes `restore` do
   * nothing.
   */
  private formerRates: readonly RefineRateData[] | undefined;

  /** The lucky stone's id and, in `Value`, the number of stones for 1 %. */
  private get price(): pb.Cost | undefined {
    return this.refineItemData.LuckyUploadRateCost.at(0);
  }

  override onLoad(): void {
    this.rateItems = new ReusedRows(this.rateParent, this.rateItemPrefab, RefineRateItem);
    this.addBtn.addClick(() => this.choose(this.chosen + 1));
    this.subBtn.addClick(() => this.choose(this.chosen - 1));
    // The slider's progress is a share of `most`: with 20 stones possible, 0.33 gives 6.6, rounded
    // to 7. `choose` then sets the progress from the rounded number, so the handle settles on
    // whole stones.
    this.slider.node.on(SlideEvent, () => this.choose(Math.round(this.slider.progress * this.most)));
    this.editBox.node.on(EditEvent.Changed, this.onTyped, this);
    // Passing the present number again writes it back into a box that `onTyped` has left empty.
    this.editBox.node.on(EditEvent.Ended, () => this.choose(this.chosen));
    this.confirmBtn.addClick(onePress(() => this.confirm()));
  }
  override async onShow(): Promise<void> {
    const refining = RefineModule.Instance;
    const grid = (this.refineItemData = refining.Data.current!);
    // Has to be read before the request below, whose reply replaces these rates in the grid.
    this.formerRates = grid.NextRefineData.RefineRateInfos;
    // Fills the widgets while the request runs. Before a grid's first reply there is no price, so
    // `most` is 0 and both buttons are gray.
    this.choose(0);
    await refining.getLuckyRefineGridRateInfo(refining.Data.curPos);
    // If the view was closed during the request, `onClose` restored the rates before the reply
    // replaced them, so they are restored once more.
    if (!this.isValid) return this.restore();
    this.luckyStone.show(this.price, { disableCountNum: true });
    this.choose(0);
  }

  /** Restores the rates with the stones chosen before. Opening the view has fetched the rates without stones. */
  private restore(): void {
    if (this.formerRates) this.refineItemData.NextRefineData.RefineRateInfos = this.formerRates;
  }
  override onClose(): void {
    // Does nothing after a confirmation, so the rates with the new stones stay. The event follows
    // in both cases, once the rates are settled.
    this.restore();
    EventManager.Instance.emit(EventEnum.SET_REFINE_SUCC_RATE);
  }

  private get owned(): number {
    return this.price ? PropModule.Instance.getConsumePropCount(this.price.PropID) : 0;
  }
  /**
   * The smaller of what the player owns and what the rates can use. It is 0 as long as there is no
   * price, because `owned` is 0 then.
   */
  private get most(): number {
    return Math.min(this.owned, maxStones(this.refineItemData.NextRefineData.RefineRateInfos, this.price?.Value ?? 0));
  }
  /** Applies the typed number. The input may be empty while the player types. */
  private onTyped(): void {
    const digits = this.editBox.string.replace(/\D/g, '');
    // An empty input counts as 0, and `choose` writes "0" into the box. The next line empties it
    // again, so that the player can go on typing.
    this.choose(Number(digits));
    if (!digits) this.editBox.string = '';
  }
  /**
   * Clamps the wanted number to 0 and `most`, then redraws. The new rates are only displayed, not
   * stored in the grid, so each call starts again from the rates without stones.
   */
  private choose(wanted: number): void {
    const { most } = this;
    const chosen = (this.chosen = Math.max(0, Math.min(most, wanted)));
    const before = this.refineItemData.NextRefineData.RefineRateInfos;
    // Luck is in hundredths of a percent: 15 stones at 5 stones for 1 % give 15 * 100 / 5 = 300,
    // which is 3 %. Without a price, `chosen` is 0 and the divisor 1 keeps the result at 0.
    const after = withLuck(before, (chosen * ONE_HUNDRED) / (this.price?.Value || 1));
    const text = (type: pb.REFINE_RESULT_TYPE): string => percent(rateOf(after, type) / ONE_HUNDRED);
    this.editBox.string = String(chosen);
    this.slider.progress = fraction(chosen, most, 0);
    this.luckyStoneNumTxt.string = `${chosen}/${this.owned}`;
    this.succRateValueText.string = text(pb.REFINE_RESULT_TYPE.REFINE_RESULT_TYPE_SUCCESS);
    // Filtered by the rates before luck, so a failure keeps its row even when the stones bring its
    // chance down to 0.
    const possible = FAILURES.filter(type => rateOf(before, type) > 0);
    this.rateItems.fill(possible, (item, type) => item.fill(languages[failureKeys[FAILURES.indexOf(type)]], text(type)));
    setBtnNodeGray(this.addBtn, chosen >= most);
    setBtnNodeGray(this.subBtn, chosen === 0);
  }
  private async confirm(): Promise<void> {
    const { price, chosen, refineItemData: grid } = this;
    if (price) {
      const stones = new pb.Cost({ PropID: price.PropID, PropType: price.PropType, Value: chosen });
      // No stones are recorded as null in the grid, but are still sent to the server, as a cost
      // with `Value` 0.
      grid.CostLuckyStone = chosen ? stones : null;
      this.confirmBtn.interactable = false;
      await RefineModule.Instance.setLuckyRefineGridSuccessRate(grid.CurRefineData.Pos, stones);
    }
    // Must come before `close`, since `onClose` would otherwise put the former rates back over the
    // confirmed ones.
    this.formerRates = undefined;
    this.close();
  }
}

export class RefineRateItem extends BaseComponent {
  nameTxt!: Part<Label>;
  rateValTxt!: Part<Label>;

  fill(name: string, rate: string): void {
    this.nameTxt.string = name;
    this.rateValTxt.string = rate;
  }
}
