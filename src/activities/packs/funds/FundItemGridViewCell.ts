/*
 * Draws a level in a fund's ladder, adding the fund's icon and the caption of its threshold to the
 * common row. Both are looked up by the activity type in the item, so the row needs no link to the
 * fund's view.
 */
import { LadderRow } from '#activities/common/LadderRow';
import type { Part } from '#engine/parts';
import type { Sprite } from '#engine/widgets/sprite';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languageRawGet } from '#framework/text/languages';
import type { FundActivityItemData } from './FundActivityData';
import { keysOf } from './FundHeader';
import { FUND_TEXTURES } from './FundHelpTool';
import { FundInstance } from './FundInstance';

/** A level of a fund. Also used on the pages of events. */
export class FundItemGridViewCell extends LadderRow<FundActivityItemData> {
  iconSp!: Part<Sprite>;

  override onBindItem(index: number, item: FundActivityItemData): void {
    super.onBindItem(index, item);
    const info = FundInstance.Instance.fundInfo[item.activityType];
    // The score item's icon is used if the fund has both the flag and a `param`. Otherwise `score`
    // is falsy and the fund's common icon takes its place.
    const score = info.useActivityTypeAsKey && info.param && services.PropPathManager.getPropCurrencyResIconPath(info.param);
    void this.setSpriteFrame(this.iconSp, score || `${FUND_TEXTURES}/Common/fund_icon_${keysOf(info).suffix}`);
  }

  protected override captionOf({ activityType, level, progress }: FundActivityItemData): string {
    // Goes from the specific to the general: the text of this level, then the fund's own
    // `progressDesc`, then the fund's general text, and at last the bare numbers, where [3, 5]
    // becomes "3,5".
    const own = languageRawGet(`fund_${activityType}_${level}`);
    if (own) return own;
    const text = languageRawGet(`fund_${activityType}`) ?? undefined;
    const { progressDesc } = FundInstance.Instance.fundInfo[activityType];
    if (progressDesc) return progressDesc(progress, text);
    return text ? Formatter.formatText(text, progress.join()) : progress.join();
  }
}
