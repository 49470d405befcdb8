/*
 * Draws the status, the button and the reward items from the module's shared data, and redraws
 * them on each state change while the view is open. The button does one of two things, depending
 * on the status at the moment of the click: it shows the instructions, or it claims the rewards
 * and closes the view. Each opening is also reported to analytics.
 */
import type { Prefab } from '#engine/assets/prefab';
import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { colourClaimButton } from '#framework/util/looks';
import type { BaseButton } from '#ui/views/BaseButton';
import { OverGameView } from '#ui/views/OverGameView';
import { AnalyticsService } from '../analytics/AnalyticsService';
import { PAGE_TYPE, SCENE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../analytics/AnalyticsServiceEnum';
import { showRewards } from './AddToMiniGamePropItem';
import { AddToMyMiniGameState } from './AddToMyMiniGameActivityData';
import { AddToMyMiniGameModule } from './AddToMyMiniGameModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    /**
     * The key is shorter than the class name. It matches showAddToMiniGameView, which the menu
     * icon calls.
     */
    AddToMiniGameView: AddToMyMiniGameView;
  }
}

const { NONE, CAN_CLAIM, HAS_CLAIM } = AddToMyMiniGameState;
/**
 * HAS_CLAIM has no entry, so showState must rule it out before the lookup.
 */
const captions = { [NONE]: 'add_to_mini_game_go_to_claim', [CAN_CLAIM]: 'common_btn_reward' };

/** Shows the rewards for adding the game to the host's list, and how to add it. */
export class AddToMyMiniGameView extends OverGameView {
  statusLabel!: Part<Label>;
  goToButton!: Part<BaseButton>;
  closeMaskNode!: Part<Node>;
  itemPb!: Part<Prefab>;
  itemParentNode!: Part<Node>;
  /** Instructions for adding the game, drawn over the view. */
  maskNode!: Part<Node>;

  override onLoad(): void {
    this.goToButton.addClick(() => void this.go());
    this.closeMaskNode.on(NodeEvent.Click, () => {
      this.closeMaskNode.active = false;
    });
  }
  /**
   * The default for the whole argument lets the view open without options.
   */
  override onShow({ triggerType = TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_0 }: { triggerType?: number } = {}): void {
    super.onShow();
    this.showState();
    AddToMyMiniGameModule.Instance.saveFreshTime();
    // Added on each show and removed in onClose, so a closed view does not redraw.
    this.addEvent(EventEnum.ADD_TO_MY_MINI_GAME_STATE_CHANGE, this.showState);
    const { USER_ACTION_TYPE_5 } = USER_ACTION_TYPE;
    AnalyticsService.Instance.onUserBehaviorReport(SCENE_TYPE.SCENE_TYPE_23, PAGE_TYPE.PAGE_TYPE_22, USER_ACTION_TYPE_5, triggerType);
  }
  override onClose(): void {
    this.offEvent();
  }

  private showState(): void {
    // The launch is checked before the status is read, so that a start from the host's list counts
    // in this drawing.
    AddToMyMiniGameModule.Instance.checkLanuchID();
    const { status, rewards } = AddToMyMiniGameModule.Instance.Data;
    this.statusLabel.string = status === HAS_CLAIM ? '' : languages[captions[status]];
    this.goToButton.node.active = status !== HAS_CLAIM;
    colourClaimButton(this.goToButton, status === CAN_CLAIM);
    // showState runs repeatedly, so items are built only when the counts differ: with three
    // rewards and three children, the row stays as it is.
    if (this.itemParentNode.children.length !== rewards.length) showRewards(this.itemParentNode, this.itemPb, rewards);
  }
  private async go(): Promise<void> {
    const { status } = AddToMyMiniGameModule.Instance.Data;
    if (status === NONE) this.maskNode.active = true;
    if (status !== CAN_CLAIM) return;
    const reply = await AddToMyMiniGameModule.Instance.reqClaim();
    // A failed claim gives null, so undefined is passed on here, and the view closes all the same.
    services.RewardManager.onProcessRewards(reply?.Rewards);
    this.close();
  }
}
