import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { PlayerModule } from '#player/PlayerModule';
import type { pb } from '#protocol/pb';
import { flash, sound } from '../common/effects';
import type { WisherCard } from './leaders';

/** The panel with the current leader. */
export class ActivityQiXiTopOneInfo extends BaseComponent {
  card!: Part<WisherCard>;
  bigRewardSpine!: Part<SkeletonPlayer>;
  /** Callbacks for the clip that turns the panel over to the player. */
  readonly clipEvents = { toggleTopOne: () => this.toggleTopOne(), playBigEffect: () => this.playBigEffect() };

  override onEnable(): void {
    this.addEvent(EventEnum.QIXI_RANK_CHANGED, (news: pb.BroadcastWishLotteryRankChange | null) => {
      // If the player has taken the lead, the panel changes only after the wheel has stopped.
      if (news?.TopOne?.User?.RoleID !== PlayerModule.Instance.Data.RoleID) this.display(news?.TopOne);
    });
  }
  override onDisable(): void {
    super.onDisable();
    this.offEvent();
  }

  display(entry: pb.WishLotteryRankItem | null | undefined): void {
    this.card.show(entry?.User);
  }
  toggleTopOne(): void {
    sound('CHAMBER_HERO_SELECTED');
    this.card.show(PlayerModule.Instance.Data);
  }
  playBigEffect(): void {
    flash(this.bigRewardSpine, 'Anim');
  }
}
