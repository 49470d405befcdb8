/*
 * Draws one blessing in a window and sends the player's equip, unequip and upgrade requests for
 * it. onShow stores the blessing, and each later refresh reads its getters again, so the window
 * shows what the record holds at that moment. Presses don't change the blessing here: they call
 * GoddessModule, and the success events lead back to updateView or updatePickButtons. Closing runs
 * the opener's callback, which the page of blessings uses to start its waiting effects.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ProgressBar } from '#engine/widgets/progressBar';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { setNodeGray } from '#framework/util/looks';
import { setQualityLabel } from '#framework/util/qualityLabels';
import { CommonGetWayModule } from '#items/getWays/CommonGetWayModule';
import type { PropItemView } from '#items/widget/PropItemView';
import { pb } from '#protocol/pb';
import { onePress, PressGuard } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { shownAttrs, totalsOf } from './blessAttributes';
import { type BlessAttrSection, type BlessSummonPanel, clipProgress, showBlessing } from './blessWidgets';
import type { GoddessBlessItemData } from './GoddessBlessItemData';
import { GoddessModule } from './GoddessModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GoddessBlessInfoView: GoddessBlessInfoView;
  }
}

/** Shows a blessing, and lets the player equip, activate or upgrade it, or ask for its fragments. */
export class GoddessBlessInfoView extends BaseUIComponent {
  propView!: Part<PropItemView>;
  progressImg!: Part<ProgressBar>;
  progressNumText!: Part<Label>;
  blessName!: Part<Label>;
  blessLevel!: Part<Label>;
  pickUpBtn!: Part<BaseButton>;
  pickDownBtn!: Part<BaseButton>;
  lineUpAttrs!: Part<BlessAttrSection>;
  collectAttrs!: Part<BlessAttrSection>;
  recruitParent!: Part<BlessSummonPanel>;
  levelUpBtn!: Part<BaseButton>;
  levelUpBtnText!: Part<Label>;
  maxTip!: Part<Node>;
  private blessing!: GoddessBlessItemData;
  private onClosed: (() => void) | undefined;

  override onLoad(): void {
    // One guard goes to the three buttons, since equip, unequip and upgrade all act on the same
    // blessing.
    const guard = new PressGuard();
    this.pickUpBtn.addClick(onePress(() => this.pickUp(), guard));
    // Uses the same request as equipping, with 0 in place of a blessing's id. Nothing is sent if
    // the blessing isn't equipped at the time of the press.
    this.pickDownBtn.addClick(onePress(() => this.blessing.getIsEquiped() && GoddessModule.Instance.goddessBlessEquipReq(0), guard));
    this.levelUpBtn.addClick(onePress(() => this.levelUp(), guard));
    this.addEvent(EventEnum.GODDNESS_BLESS_RECRUIT_SUCCESS, this.updateView);
    this.addEvent(EventEnum.GODDNESS_BLESS_UPGRADE_SUCCESS, this.updateView);
    // In this window only the two equip buttons depend on the equipped state, so the rest isn't
    // redrawn.
    this.addEvent(EventEnum.GODDNESS_BLESS_EQUIP_SUCCESS, this.updatePickButtons);
  }
  override onShow(blessing: GoddessBlessItemData, onClosed?: () => void): void {
    this.blessing = blessing;
    this.onClosed = onClosed;
    showBlessing(this.propView, blessing);
    this.updateView();
  }
  override onClose(): void {
    this.offEvent();
    this.onClosed?.();
  }

  private updateView(): void {
    const { blessing } = this;
    const isActive = blessing.getIsActive();
    const isEnough = blessing.hasEnoughClips();
    const isTop = isActive && blessing.isTopLevel();
    this.updatePickButtons();
    this.blessName.string = blessing.getPropName();
    setQualityLabel(this.blessName, blessing.getQuality());
    if (!isActive) this.blessLevel.string = languages.common_not_own_name;
    else this.blessLevel.string = isTop ? 'LvMax' : languages.level_txt + blessing.getLevel();

    this.maxTip.active = isTop;
    // With 10 of 20 fragments, an active blessing shows a grey button and an inactive one shows
    // the summon panel instead. With 20 of 20, both show the button, as an upgrade or as an
    // activation. An active blessing at the top level shows maxTip and no button.
    this.levelUpBtn.node.active = isActive ? !isTop : isEnough;
    this.levelUpBtnText.string = isActive ? languages.common_level_up : languages.common_compose;
    setNodeGray(this.levelUpBtn.node, !isEnough);
    this.recruitParent.node.active = !isActive && !isEnough;
    this.recruitParent.showCosts();

    const showSection = (section: BlessAttrSection, now: readonly pb.AttrInfo[], next: readonly pb.AttrInfo[]): void =>
      section.show(shownAttrs(totalsOf(isActive ? now : next)), totalsOf(next));
    showSection(this.lineUpAttrs, blessing.getAttrInfos(), blessing.getNextAttrInfos());
    showSection(this.collectAttrs, blessing.getCollectInfos(), blessing.getNextCollectAttrInfos());
    const { share, text } = clipProgress(blessing);
    this.progressImg.progress = share;
    this.progressNumText.string = text;
  }
  private updatePickButtons(): void {
    this.pickDownBtn.node.active = this.blessing.getIsEquiped();
    this.pickUpBtn.node.active = !this.blessing.getIsEquiped();
    setNodeGray(this.pickUpBtn.node, !this.blessing.getIsActive());
  }

  private async pickUp(): Promise<void> {
    if (this.blessing.getIsActive()) await GoddessModule.Instance.goddessBlessEquipReq(this.blessing.getBlessId());
    else tell(languages.goddess_bless_active_first);
  }
  private async levelUp(): Promise<void> {
    const { blessing } = this;
    // The first argument is true for an activation and false for an upgrade of an active blessing.
    if (blessing.hasEnoughClips()) return GoddessModule.Instance.goddessBlessUpgradeReq(!blessing.getIsActive(), blessing.getBlessId());
    // Reached with an active blessing, since updateView hides the button of an inactive one that
    // lacks fragments. The player is sent to the ways of getting this blessing's fragment, and
    // this window closes.
    tell(languages.common_tip_not_enough);
    CommonGetWayModule.Instance.showGetWayView(pb.PROP_TYPE.PROP_TYPE_CONSUME_GODDESS_BLESSING_CLIP, blessing.getPropClipId());
    this.close();
  }
}
