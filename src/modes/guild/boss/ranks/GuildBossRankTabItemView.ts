/*
 * A tab button that remembers its type of board and reports clicks to its owner, which reads the
 * type back through getRankType.
 */
import { RankUtils } from '#activities/core/ranks/RankUtils';
import { pb } from '#protocol/pb';
import { HubButton } from '#ui/widgets/hub/HubButton';

interface TabOwner {
  onBottomClick(item: GuildBossRankTabItemView): unknown;
}

/** A tab for one type of board. Only boards of activities have pictures for it. */
export class GuildBossRankTabItemView extends HubButton {
  private rankType: pb.USER_RANK_TYPE = pb.USER_RANK_TYPE.USER_RANK_TYPE_INIT;
  private parentView: TabOwner | undefined;

  override onLoad(): void {
    // The owner is looked up at the time of the click, so a click before init does nothing.
    this.clickBtn.addClick(() => this.parentView?.onBottomClick(this));
  }

  init(rankType: pb.USER_RANK_TYPE, parentView: TabOwner): void {
    this.rankType = rankType;
    this.parentView = parentView;
    // A type without an activity module keeps the pictures it has.
    const module = RankUtils.getActivityRankModule(rankType);
    if (module) this.showPictures(module.getTabIconPath(), module.getTabNamePath());
  }
  getRankType(): pb.USER_RANK_TYPE {
    return this.rankType;
  }
}
