/*
 * Shows one refining grid and starts the actions on it. `setView` stores the grid and redraws
 * everything from its status; the buttons and the countdown then work on that stored grid, so it
 * has to be called before them. An attempt at refining passes the server's reply on as an event
 * together with two callbacks, which let the view accept input again. After a failed attempt, a
 * speed-up or the end of a cooldown, the view doesn't reload itself but asks for a refresh by
 * event.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { loopCall, stopTimer } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import { PropModule } from '#items/props/PropModule';
import type { PropItemView } from '#items/widget/PropItemView';
import type { RewardStrip } from '#items/widget/RewardStrip';
import type { pb } from '#protocol/pb';
import { holdInput } from '#ui/helpers/holdInput';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { playSlotEffect } from '../wardrobe/slotEffect';
import { percent, type RefineAttrItem } from './RefineAttrItem';
import { type RefineItemData, RefineStatus } from './RefineData';
import { RefineModule } from './RefineModule';

/**
 * Hands the reply and the clean-up to the listener. The sender doesn't apply the reply itself when
 * it emits this, so the listener has to do so and then make both calls.
 */
export interface RefineUpgrade {
  rsp: pb.DoRefineRsp;
  /** Called after the result's view has closed. */
  callback: () => void;
  /** Called after the reply has been applied. */
  resultCallback: () => void;
}

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.REFINE_UPGRADE_EVENT]: [upgrade: RefineUpgrade];
    [EventEnum.REFRESH_REFINE_VIEW]: [];
    [EventEnum.SET_REFINE_SUCC_RATE]: [];
  }
}

/** The selected grid, with the bonus, the cost and the risk of its next level. */
export class RefineCenterView extends BaseComponent {
  curLevelTxt!: Part<RichText>;
  nextLevelTxt!: Part<RichText>;
  arrow!: Part<Node>;
  attrItems!: Part<RefineAttrItem[]>;
  rateNode!: Part<Node>;
  succRateValueTxt!: Part<Label>;
  failedTxt!: Part<RichText>;
  overloadTxt!: Part<RichText>;
  timeTxt!: Part<Label>;
  singleTxt!: Part<Label>;
  costContainer!: Part<RewardStrip>;
  addBtn!: Part<BaseButton>;
  addTipsTxt!: Part<Label>;
  luckyStone!: Part<PropItemView>;
  effectParent!: Part<Node>;
  refineBtn!: Part<BaseButton>;
  speedBtn!: Part<BaseButton>;

  private data!: RefineItemData;
  private timer: number | null = null;
  /**
   * The amount that the cost strip shows at the moment during a cooldown; 0 if none has been shown
   * yet.
   */
  private shownNeed = 0;

  override onLoad(): void {
    this.refineBtn.addClick(this.onRefineClick, this);
    this.speedBtn.addClick(onePress(() => this.speedUp()));
    this.addBtn.addClick(this.chooseStones, this);
    // The event carries no data. The same grid is drawn again, which picks up its changed stones
    // and rate.
    this.addEvent(EventEnum.SET_REFINE_SUCC_RATE, () => this.setView(this.data));
  }
  override onDisable(): void {
    super.onDisable();
    // Without this the countdown would go on while the view is hidden. The next `setView` starts
    // it again if the grid is still cooling down.
    this.timer = stopTimer(this.timer);
  }

  setView(grid: RefineItemData): void {
    this.data = grid;
    const { CurRefineData: current, NextRefineData: next, Status: status } = grid;
    const isAtTop = status === RefineStatus.MaxLevel;
    const isCooling = status === RefineStatus.CoolDown;
    // Rows are matched by index, so there must be at least as many rows as the grid has bonuses.
    for (const [i, addition] of grid.AttrList.entries()) this.attrItems[i].fill(addition, true);
    // Level 0 means that the grid hasn't been refined yet, and gets a text instead of a number.
    const level = current.RefineLevel ? languages.level_txt + current.RefineLevel : languages.refine_unrefine_txt;
    this.curLevelTxt.string = Formatter.formatText(languages.refine_current_level, level);
    this.nextLevelTxt.string = Formatter.formatText(languages.refine_next_level, languages.level_txt + next.RefineLevel);
    this.nextLevelTxt.node.active = this.arrow.active = this.rateNode.active = !isAtTop;

    const worst = next.getWorstFailedResult();
    this.succRateValueTxt.string = percent(next.SuccessRate);
    this.failedTxt.string = Formatter.formatText(languages.refine_failed_desc, worst);
    // An empty text means that a failure has no result worth naming, so the line is hidden.
    this.failedTxt.node.active = worst !== '';
    this.overloadTxt.node.active = current.OverloadInfo.OverloadTime > 0;

    // This text and the cost strip exclude each other: a grid at its top level or still locked
    // shows the reason instead of a cost.
    this.singleTxt.node.active = isAtTop || status === RefineStatus.Lock;
    this.singleTxt.string = isAtTop ? languages.refine_reach_max_level : Formatter.formatText(languages.refine_unlock_tips, next.TeamLevel);
    this.costContainer.node.active = !this.singleTxt.node.active;
    this.refineBtn.node.active = grid.isRefinable;
    this.speedBtn.node.active = this.timeTxt.node.active = isCooling;
    this.addBtn.node.active = status === RefineStatus.UseLuckyStone;
    this.showStones(grid.CostLuckyStone);

    // Stops the timer of the previous grid first. Otherwise each redraw during a cooldown would
    // add another one.
    this.timer = stopTimer(this.timer);
    // Forgets the last amount, so that the first countdown for this grid draws its cost even if
    // the amount is the same as before.
    this.shownNeed = 0;
    if (grid.isRefinable) this.costContainer.showCosts(next.RefineCost);
    if (!isCooling) return;
    this.timer = loopCall(() => this.countDown(), 1);
    // Fills in the time and the cost right away, without relying on the timer's first tick.
    this.countDown();
  }
  private showStones(stones: pb.Cost | null): void {
    // Null and an amount of 0 both count as no stones and bring back the hint.
    const hasStones = !!stones?.Value;
    this.addTipsTxt.node.active = !hasStones;
    this.luckyStone.setNodeActive(hasStones);
    if (!hasStones) return;
    this.luckyStone.show(stones, { disableBtn: true });
    playSlotEffect(this, [this.effectParent]);
  }
  private countDown(): void {
    // The status is read again on each tick. Once the cooldown is over, the view asks for a
    // refresh, and the `setView` that follows stops the timer.
    if (this.data.Status !== RefineStatus.CoolDown) {
      EventManager.Instance.emit(EventEnum.REFRESH_REFINE_VIEW);
      return;
    }
    const { OverloadTime, AccelerationCostPropData: costs } = this.data.CurRefineData.OverloadInfo;
    // Rounded up, because a started unit costs a whole one: with 150 left and a `speedUpTime` of
    // 60, 2.5 becomes 3.
    const need = Math.ceil(OverloadTime / RefineModule.Instance.speedUpTime);
    this.timeTxt.string = Utility.formatTime_hour(OverloadTime);
    // The strip is rebuilt only when the amount changes, not on each tick. Each cost item gets the
    // same amount.
    if (need !== this.shownNeed) this.costContainer.showCosts(costs.map(cost => ({ PropID: cost.getPropID(), Value: need })));
    this.shownNeed = need;
  }

  private onRefineClick(): void {
    const { data: grid } = this;
    if (!grid.isRefinable || !PropModule.Instance.isCostsEnough(grid.NextRefineData.Cost, true)) return;
    // A certain success needs no confirmation. Otherwise the popup gets the grid as it was at the
    // click, and the attempt starts from its callback.
    if (grid.NextRefineData.SuccessRate === 100) void this.attempt(grid);
    else void GameViewCtrl.Instance.showRefineConfirmPopup(grid, () => void this.attempt(grid));
  }
  /**
   * Takes the position and the stones out of the grid at the start, so a `setView` during the
   * request can't redirect the attempt to another grid.
   */
  private async attempt({ CurRefineData: { Pos }, CostLuckyStone }: RefineItemData): Promise<void> {
    // Some time may have passed in the popup, so the view can be gone by now, or another attempt
    // can already be running.
    if (!this.isValid || !this.refineBtn.interactable) return;
    const refining = RefineModule.Instance;
    const resultCallback = holdInput(this);
    const callback = (): void => {
      // The callback may run long after the request, when the view no longer exists.
      if (this.isValid) this.refineBtn.interactable = true;
    };
    this.refineBtn.interactable = false;
    const rsp = await refining.doRefine(Pos, CostLuckyStone);
    // If the view is gone when the reply arrives, nobody is left to present it. The reply is then
    // applied directly, so that the local grid still matches the server.
    if (rsp && this.isValid) EventManager.Instance.emit(EventEnum.REFINE_UPGRADE_EVENT, { rsp, callback, resultCallback });
    else if (rsp) refining.applyRefine(Pos, rsp);
    else {
      resultCallback();
      // The rates still include the stones that have just been removed. Also, the attempt may have worked although its reply was lost.
      await refining.getRefineGridInfo(Pos);
      // The button comes back only after the grid has been read again, so the next attempt doesn't
      // start from outdated rates.
      callback();
      EventManager.Instance.emit(EventEnum.REFRESH_REFINE_VIEW);
    }
  }
  private async speedUp(): Promise<void> {
    const { Pos, OverloadInfo } = this.data.CurRefineData;
    // If the player can't pay, nothing is sent and the view stays as it is.
    if (!PropModule.Instance.isCostsEnough(OverloadInfo.AccelerationCost, true)) return;
    await RefineModule.Instance.doRefineOverloadSpeedUp(Pos);
    EventManager.Instance.emit(EventEnum.REFRESH_REFINE_VIEW);
  }
  private chooseStones(): void {
    const { CurRefineData, NextRefineData } = this.data;
    // The table's key joins the position and the level to reach: position 2 and level 5 give
    // "2_5".
    const stone = RefineModule.Instance.luckyRefineRateCfgMap.get(`${CurRefineData.Pos}_${NextRefineData.RefineLevel}`)?.Cost.at(0);
    // One piece of the first cost item is enough to open the selection. Without an entry in the
    // table there is nothing to check, so it opens as well.
    if (!stone || PropModule.Instance.isEnough(stone.PropID, 1)) void GameViewCtrl.Instance.showRefineLuckyStoneView();
  }
}
