/*
 * Shows the group purchase with its countdown, packs, free reward and participating servers. `ask`
 * has the module fetch the details, and the module's event then triggers `display`, which reads
 * everything from the module's data. Claiming the free reward redraws only that part. Later
 * changes to a single pack don't pass through this view; the pack's cell listens for them itself.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { PropItemView } from '#items/widget/PropItemView';
import { onePress } from '#ui/helpers/onePress';
import { HelpID } from '#ui/lists/HelpID';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { ActivityGroupBuyPackData, ActivityGroupBuyPackItem } from './ActivityGroupBuyPackData';
import { ActivityGroupBuyPackModule } from './ActivityGroupBuyPackModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GroupBuyPackView: ActivityGroupBuyPackView;
  }
}

export class ActivityGroupBuyPackView extends BaseUIComponent {
  listView!: Part<CommonListView<ActivityGroupBuyPackItem>>;
  leftTime!: Part<CDTimerView>;
  /** Contains the free reward and its marks. */
  freeNode!: Part<Node>;
  freeBonus!: Part<PropItemView>;
  hasClaimNode!: Part<Node>;
  canClaimNode!: Part<Node>;
  serverInfo!: Part<ActivityGroupBuyPackServerInfo>;
  private readonly module = ActivityGroupBuyPackModule.Instance;
  /**
   * Created once, so that each redraw hands over the same handler instead of wrapping the request
   * anew.
   */
  private readonly claimFree = onePress(() => this.module.requestClaimFreeReward());

  override onShow(): void {
    this.addEvent(EventEnum.GROUP_BUY_DETAIL_INFO, this.display);
    this.addEvent(EventEnum.GROUP_BUY_FREE_HAS_CLAIM, this.displayFree);
  }
  override ask(): Promise<void> {
    return this.module.requestActivityDetailInfo();
  }
  /**
   * Ends what `onShow` and `display` have started: the event listeners and the countdown.
   */
  override onClose(): void {
    this.offEvent();
    this.leftTime.stopTime(true);
  }

  private display(): void {
    const { Data } = this.module;
    this.leftTime.init(Data.endTime, TimeFormatType.AUTO_THIRD, languages.common_dec_time_text);
    // `toSorted` makes a copy, so `packItemList` keeps its order. Finished packs yield 1 and go
    // last, and ties are settled by pack ID: open 3, finished 1 and open 2 become 2, 3, 1. A pack
    // that is finished by a later claim keeps its place until the details arrive again.
    this.listView.setDataSource(
      Data.packItemList.toSorted((a, b) => a.checkAllClaimFinish() - b.checkAllClaimFinish() || a.packID - b.packID),
    );
    this.displayFree();
    this.serverInfo.displayServerBrief(Data);
  }
  private displayFree(): void {
    const { freeBonus, freeHasClaim } = this.module.Data;
    // Without a free pack in the tables there is no bonus, and the whole block is hidden together
    // with its marks.
    this.freeNode.active = !!freeBonus;
    this.hasClaimNode.active = freeHasClaim;
    this.canClaimNode.active = !freeHasClaim;
    this.freeBonus.show(freeBonus, { isGrey: freeHasClaim });
    this.freeBonus.setClickCallBack(this.claimFree, true);
  }
}

/** Names the servers whose purchases are counted together. */
export class ActivityGroupBuyPackServerInfo extends BaseComponent {
  serverListLabel!: Part<Label>;
  targetNode!: Part<BaseButton>;
  /**
   * Kept for the click handler, which is added once in `onLoad` and reads the names only when
   * pressed.
   */
  private names = '';

  override onLoad(): void {
    this.targetNode.addClick(() => {
      const text = Formatter.formatText(languages.group_buy_pack_server_content, this.names);
      void GameViewCtrl.Instance.showCommonHelpView(HelpID.INIT, languages.group_buy_pack_server_title, text);
    });
  }
  displayServerBrief({ serverListInfo: names }: ActivityGroupBuyPackData): void {
    this.names = names.join('、');
    // The label names just the first server, while the help text lists all of them: for A, B and
    // C, the label gets A. An empty list clears the label.
    this.serverListLabel.string = names.length ? Formatter.formatText(languages.group_buy_pack_server_list, names[0]) : '';
  }
}
