/*
 * Displays rewards by quality in two popups that share one kind of cell. One gets a map with the
 * rewards of the remaining capsules and fills a cell for each quality it contains; the other gets
 * a single quality with its list. The data comes from whoever opens the popup, and nothing is
 * requested here.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';
import type { BasePropData } from '#items/records/BasePropData';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { showPicture } from '#items/widget/showPicture';
import type { pb } from '#protocol/pb';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { BonusesByQuality } from './ActivityMagicLotteryData';
import { ActivityMagicLotteryHelpTool } from './ActivityMagicLotteryHelpTool';
import { ballPath, qualities } from './capsuleWidgets';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ActivityMagicLotterySelfPreview: ActivityMagicLotterySelfPreview;
    ActivityMagicLotteryPreview: ActivityMagicLotteryPreview;
  }
}

export class ActivityMagicLotterySelfPreviewCell extends BaseComponent {
  ballSp!: Part<Sprite>;
  titleLabel!: Part<Label>;
  bonuses!: Part<RewardStrip>;
  /**
   * If false, the title keeps the colour it already has.
   */
  useColor = false;

  display(quality: pb.MAGIC_EGG_QUALITY, records: readonly BasePropData[]): void {
    void showPicture(this, this.ballSp, ballPath(quality));
    this.bonuses.show(records);
    // The key is built from the quality's number, so quality 2 needs the text
    // `magic_lottery_quality_name_2`.
    this.titleLabel.string = languages[`magic_lottery_quality_name_${quality}`];
    if (this.useColor) this.titleLabel.colour = ActivityMagicLotteryHelpTool.colourOf(quality);
  }
}

/** Shows the contents of the remaining capsules, by quality. */
export class ActivityMagicLotterySelfPreview extends BaseUIComponent {
  /** The lists for red, orange and blue capsules. */
  qualityNodes!: Part<readonly ActivityMagicLotterySelfPreviewCell[]>;

  override onShow(bonuses: BonusesByQuality): void {
    for (const [i, cell] of this.qualityNodes.entries()) {
      // Cells and qualities are matched by position. A quality with no capsules left has no entry
      // in the map: once the last red one is drawn, the first cell is hidden.
      const records = bonuses.get(qualities[i]) ?? [];
      cell.node.active = records.length > 0;
      if (records.length) cell.display(qualities[i], records);
    }
  }
}

/** Shows all possible rewards of a quality. */
export class ActivityMagicLotteryPreview extends BaseUIComponent {
  cell!: Part<ActivityMagicLotterySelfPreviewCell>;

  override onShow({ quality, bonusList }: { quality: pb.MAGIC_EGG_QUALITY; bonusList: readonly BasePropData[] }): void {
    // Here the cell stays visible even if the list is empty.
    this.cell.display(quality, bonusList);
  }
}
