/*
 * Turns the days of a tier into reward strips for the first-payment window. The view passes the
 * tier to `updateData` at each redraw, and both kinds of content end in `showDay`, which derives
 * the look of the rewards from the day's status.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { pb } from '#protocol/pb';
import type { FirstPayItemData, FirstPaySingleItemData } from './FirstPayActivityData';

const { AVAILABLE_TYPE_UNABLE, AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

/**
 * Accepts a missing day: the list is then undefined and both marks are off.
 */
function showDay(strip: RewardStrip, day: FirstPayItemData | undefined): void {
  strip.show(day?.RewardList, {
    showCompleteGreenMask: day?.Status === AVAILABLE_TYPE_COMPLETE,
    // Passes false too, so that a redraw after a claim turns the effect off.
    each: view => void view.activeCanReceiveEffect(day?.Status === AVAILABLE_TYPE_ABLE),
  });
}

export class FirstPayNormalListItem extends BaseComponent {
  statusTxt!: Part<Label>;
  rewardContainer!: Part<RewardStrip>;

  setData(day: FirstPayItemData | undefined): void {
    this.node.active = !!day;
    if (!day) return;
    if (day.Status === AVAILABLE_TYPE_UNABLE) this.statusTxt.string = Formatter.formatText(languages.first_pay_get_in_feature, day.Day);
    else this.statusTxt.string = day.Status === AVAILABLE_TYPE_ABLE ? languages.first_pay_reward : languages.first_pay_claimed;
    showDay(this.rewardContainer, day);
  }
}

/** The tier that is bought, with a row for the rewards of each day. */
export class FirstPayNormalItem extends BaseComponent {
  items!: Part<readonly FirstPayNormalListItem[]>;

  updateData(tier: FirstPaySingleItemData): void {
    // Matches days to rows by position. With three rows and two days, the third row gets undefined
    // and hides itself.
    for (const [i, item] of this.items.entries()) item.setData(tier.itemDatas[i]);
  }
}

/** A tier whose rewards are all claimed together. */
export class FirstPayGreatItem extends BaseComponent {
  rewards!: Part<RewardStrip>;

  updateData(tier: FirstPaySingleItemData): void {
    // Draws the first day only.
    showDay(this.rewards, tier.itemDatas[0]);
  }
}
