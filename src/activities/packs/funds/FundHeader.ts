/*
 * Draws the header that a fund's card and its view have in common, and derives the keys by which a
 * fund's pictures and texts are found. `show` stores the end time, and the event of each game
 * second then updates the countdown from it without another call.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import { FOREVER } from '#ui/widgets/CDTimerView';
import type { FundActivityData } from './FundActivityData';
import { FUND_TEXTURES, FundHelpTool } from './FundHelpTool';
import type { FundInfo } from './FundInstance';

/** `key` identifies the fund in paths and text keys, `suffix` in the names of pictures. */
export function keysOf({ activityType, useActivityTypeAsKey }: FundInfo): { key: number; suffix: string } {
  if (useActivityTypeAsKey) return { key: activityType, suffix: String(activityType) };
  // A `ShortCut` of 3 gives key 3 and suffix "03". The zero is a fixed prefix, not padding, so 12
  // would give "012". Without a table row the result is 0 and "00".
  const key = FundHelpTool.GetCurConfig(activityType)?.ShortCut ?? 0;
  return { key, suffix: `0${key}` };
}

/** The common part of a fund's card and its view: title, badge of the round and remaining time. */
export class FundHeader extends BaseComponent {
  titleImg!: Part<Sprite>;
  indexTypeSp!: Part<Sprite>;
  leftTimeLabel!: Part<Label>;
  /**
   * While this is 0, as before the first `show`, the label stays empty.
   */
  private endTime = 0;

  override onLoad(): void {
    this.addEvent(EventEnum.UPDATE_GAME_SECOND, this.showTime);
  }
  show(info: FundInfo, { curRound, isRound, endTime }: FundActivityData): void {
    void this.setSpriteFrame(this.titleImg, `${FUND_TEXTURES}/Common/fund_title_${keysOf(info).suffix}`);
    const badge = FundHelpTool.GetFundCurRoundImage(info.activityType, curRound, isRound);
    this.indexTypeSp.node.active = !!badge;
    if (badge) void this.setSpriteFrame(this.indexTypeSp, badge);
    this.endTime = endTime;
    this.showTime();
  }

  private showTime(): void {
    // Stops at 0, so an ended fund never shows a negative time.
    const left = Math.max(0, this.endTime - GameTime.getGameTime());
    this.leftTimeLabel.string = this.endTime && this.endTime !== FOREVER ? languages.fund_left_time + Utility.formatTime_day(left) : '';
  }
}
