/*
 * Shows the luck ranking, sorted here from the highest score down, together with the player's own
 * score. `ask` only sends the request, and the view is filled when the reply arrives as an event.
 * Rank and colour follow from a row's position after sorting.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import type { pb } from '#protocol/pb';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { COLOR_E2E2E2, COLOR_FAE02A, COLOR_FFBA69, WHITE_COLOR } from '#ui/widgets/looks/ColorConst';
import { ActivityQiXiModule } from './ActivityQiXiModule';
import type { WisherCard } from './leaders';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ActivityQiXiRankView: ActivityQiXiRankView;
  }
}

/**
 * Looked up by row index, so the first three rows get these colours, and later ones find undefined
 * and turn white.
 */
const podiumColours = [COLOR_FAE02A, COLOR_E2E2E2, COLOR_FFBA69];

/** The ranking by luck. */
export class ActivityQiXiRankView extends BaseUIComponent {
  listView!: Part<CommonListView<pb.WishLotteryRankItem>>;
  /** The player's own luck score. */
  valueLabel!: Part<Label>;

  override onShow(): void {
    const module = ActivityQiXiModule.Instance;
    this.addEvent(EventEnum.QIXI_RANK_DATA_FRESH, ({ Items }: pb.GetWishLotteryLuckRankRsp) => {
      // `toSorted` copies, so other listeners to the same reply still see its own order. Equal
      // scores keep the order of the reply.
      this.listView.setDataSource(Items.toSorted((a, b) => b.Score - a.Score));
      this.valueLabel.string = String(module.Data.luckyValue);
    });
  }
  override ask(): unknown {
    return ActivityQiXiModule.Instance.requestRank();
  }
}

export class ActivityQiXiRankGridViewCell extends BaseComponent implements ListRow<pb.WishLotteryRankItem> {
  rankLabel!: Part<Label>;
  card!: Part<WisherCard>;
  scoreLabel!: Part<Label>;

  onBindItem(index: number, { User, Score }: pb.WishLotteryRankItem): void {
    // Equal scores still get different ranks: tied rows at indexes 1 and 2 read 2 and 3.
    this.rankLabel.string = String(index + 1);
    this.rankLabel.colour = podiumColours[index] ?? WHITE_COLOR;
    this.card.show(User);
    this.scoreLabel.string = String(Score);
  }
}
