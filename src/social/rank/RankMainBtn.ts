/*
 * Shows the pictures and red dot of one leaderboard's tab and passes clicks to the window.
 */
import { pb } from '#protocol/pb';
import { HubButton } from '#ui/widgets/hub/HubButton';
import { RankModule } from './RankModule';
import { getRankBottomIconBg, getRankBottomIconName } from './rankLooks';

/** The tab of a leaderboard. */
export class RankMainBtn extends HubButton {
  RankType: pb.USER_RANK_TYPE = pb.USER_RANK_TYPE.USER_RANK_TYPE_INIT;

  init(type: pb.USER_RANK_TYPE, onClick: () => void): void {
    this.RankType = type;
    this.clickBtn.addClick(onClick);
    this.showPictures(getRankBottomIconBg(type), getRankBottomIconName(type));
    // The id is 0 for a type that has no red dot.
    this.bindRedDots([RankModule.Instance.getRedDotEnum(type)]);
  }
}
