/*
 * Shows a QR code, the reward's state and its loots, and lets the player claim. `ask` fetches the
 * payment info and the guide's state in turn and draws from them. `claim` decides by the same
 * stored status, and after a success it updates only the button and the items' masks instead of
 * drawing everything again.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ImageLoader } from '#framework/content/ImageLoader';
import { languages } from '#framework/text/languages';
import { colourClaimButton } from '#framework/util/looks';
import { Utility } from '#framework/util/Utility';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { pb } from '#protocol/pb';
import { PayModule } from '#shop/purchase/PayModule';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { ActivityOfficialGuideModule } from './ActivityOfficialGuideModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ActivityOfficialGuideView: ActivityOfficialGuideView;
  }
}

const { AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

export class ActivityOfficialGuideView extends BaseUIComponent {
  claimBtn!: Part<BaseButton>;
  claimBtnText!: Part<Label>;
  rewards!: Part<RewardStrip>;
  qrCode!: Part<ImageLoader>;
  /** Contains the QR code and its instructions. */
  codeNode!: Part<Node>;

  override onLoad(): void {
    this.claimBtn.addClick(onePress(() => this.claim()));
  }
  override async ask(): Promise<void> {
    // Taken before the first request and checked after each of the two, so that a cancelled run
    // doesn't go on to change the view's parts.
    const token = this.getCancelToken();
    const guide = ActivityOfficialGuideModule.Instance;
    await PayModule.Instance.initVcPayInfo();
    if (token.isCancellationRequested) return;
    // Set before the guide's state is requested, so that the code doesn't wait for that reply.
    this.qrCode.url = PayModule.Instance.Data.getQr();
    this.codeNode.active = this.qrCode.url !== '';
    await guide.initDatas();
    if (token.isCancellationRequested) return;

    // Read only after `initDatas`, which replaces both values. A claimable reward gets the claim
    // text, a completed one gets the claimed text and a grey button, and any other status invites
    // the player to follow.
    const { rewardStatus, loots } = guide.Data;
    const isClaimed = rewardStatus === AVAILABLE_TYPE_COMPLETE;
    const open = rewardStatus === AVAILABLE_TYPE_ABLE ? languages.common_claim_reward : languages.common_goto_follow;
    this.claimBtnText.string = isClaimed ? languages.common_btn_cliamed : open;
    colourClaimButton(this.claimBtn, rewardStatus === AVAILABLE_TYPE_ABLE);
    Utility.setBtnNodeGray(this.claimBtn, isClaimed);
    await this.rewards.showPreviewed(loots, {
      showCompleteGreenMask: isClaimed,
      each(view, record) {
        if (!record.isRune()) return;
        view.setCountText(record.getPropCount());
        view.setPropCountNodeActive(true);
      },
    });
  }

  private async claim(): Promise<void> {
    const guide = ActivityOfficialGuideModule.Instance;
    const { rewardStatus } = guide.Data;
    if (rewardStatus === AVAILABLE_TYPE_COMPLETE) return tell(languages.common_day_not_claim);
    if (rewardStatus !== AVAILABLE_TYPE_ABLE) return tell(languages.common_goto_follow_get_reward);
    // The view may be gone when the reply arrives. The module has processed the rewards by then,
    // so only the drawing is skipped.
    if (!(await guide.claimActivityOfficialGuideInfo()) || !this.isValid) return;
    Utility.setBtnNodeGray(this.claimBtn, true);
    for (const item of this.rewards.items) void item.activeGreenCompleteMask(true);
  }
}
