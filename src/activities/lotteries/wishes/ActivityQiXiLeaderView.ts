/*
 * Requests the leaders of the rounds and fills a list from the event that carries the reply, not
 * from the request's own result. Each cell shows the best reward of its round, then either the
 * vacant state or the leader's card, time and like button.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { RichText } from '#engine/widgets/richText';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { PropItemView } from '#items/widget/PropItemView';
import type { pb } from '#protocol/pb';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { ActivityQiXiHelpTool } from './ActivityQiXiHelpTool';
import { ActivityQiXiModule } from './ActivityQiXiModule';
import { type LeaderLike, localTime, type WisherCard } from './leaders';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ActivityQiXiLeaderView: ActivityQiXiLeaderView;
  }
}

/** Lists the leaders of all rounds. */
export class ActivityQiXiLeaderView extends BaseUIComponent {
  listView!: Part<CommonListView<pb.WishLotteryRankItem>>;

  override onShow(): void {
    this.addEvent(EventEnum.QIXI_LEADER_DATA_FRESH, ({ TopOneLists }) => this.listView.setDataSource(TopOneLists));
  }
  override ask(): unknown {
    return ActivityQiXiModule.Instance.requestLeaderInfo();
  }
}

export class ActivityQiXiLeaderGridViewCell extends BaseComponent implements ListRow<pb.WishLotteryRankItem> {
  titleLabel!: Part<RichText>;
  bonus!: Part<PropItemView>;
  emptyNode!: Part<Node>;
  hasNode!: Part<Node>;
  card!: Part<WisherCard>;
  timeLabel!: Part<Label>;
  like!: Part<LeaderLike>;

  onBindItem(index: number, entry: pb.WishLotteryRankItem): void {
    // The title number comes from the row's place in the list, while the reward is looked up by
    // the entry's own `Round`. The two agree as long as the entries arrive in round order.
    this.titleLabel.string = Formatter.formatText(languages.qixi_wish_leader_tips, index + 1);
    this.bonus.show(ActivityQiXiHelpTool.GetBestReward(entry.Round - 1));
    // Both nodes are set on each bind, so a cell that showed a vacant round can show a leader
    // next.
    this.emptyNode.active = !entry.User;
    this.hasNode.active = !!entry.User;
    if (!entry.User) return;
    this.card.show(entry.User);
    this.timeLabel.string = Formatter.formatText('{0}.{1} {2}:{3}', ...localTime(entry.Time));
    // The button keeps this very object and writes the new like count into it.
    this.like.show(entry);
  }
}
