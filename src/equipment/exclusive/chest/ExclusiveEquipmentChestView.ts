/*
 * Runs the window in which a guild's chest is activated, upgraded and opened. Selecting the tab
 * loads the chest, and enter draws it and plays its entrance. Each button passes through
 * underMask, which lets one action run at a time and reloads the chest if the server called its
 * data outdated. The actions send requests through the module, whose replies update the same chest
 * object, so values needed from before a request must be read before it.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ProgressBar } from '#engine/widgets/progressBar';
import { AudioManager } from '#framework/audio/AudioManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { fraction } from '#framework/util/fraction';
import { holdInput, holdingInput } from '#ui/helpers/holdInput';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { COLOR_FAE02A, LESS_ZERO_RED_COLOR } from '#ui/widgets/looks/ColorConst';
import type { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import { ExclusiveEquipmentModule } from '../ExclusiveEquipmentModule';
import type { BaseUpgradeChestData as Chest } from './BaseUpgradeChestData';
import type { ChestStage } from './ChestStage';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ExclusiveEquipmentChestView: ExclusiveEquipmentChestView;
  }
}

/** Seconds between the start of an upgrade's animation and the message about its result. */
const CHANGE_SECONDS = 0.5;

/**
 * The state that decides whether the entrance plays again. An activated chest of quality 4 gives
 * "true 4"; stage, luck and costs don't count.
 */
const lookOf = (chest: Chest): string => `${chest.getIsActived()} ${chest.getQuality()}`;

/** The guild's chest. The player activates it, tries to upgrade it, and opens it. */
export class ExclusiveEquipmentChestView extends BaseUIComponent {
  anim!: Part<ClipAnimation>;
  stage!: Part<ChestStage>;
  tabGroup!: Part<TabGroup>;
  /**
   * Blocks input and also serves as the busy flag: while it is active, underMask refuses new
   * actions and ask leaves the drawing alone.
   */
  maskNode!: Part<Node>;

  // Visible until the chest is activated.
  chestLevelNode!: Part<Node>;
  chestLevelText!: Part<Label>;
  chestLevelExpSlider!: Part<ProgressBar>;
  chestLevelExpSliderNumText!: Part<Label>;
  chestLevelBtn!: Part<BaseButton>;
  activeBtnNode!: Part<Node>;
  activeBtn!: Part<BaseButton>;
  /**
   * More than a display: activate asks it whether the player can pay, so redraw has to initialise
   * it first.
   */
  activeCostItem!: Part<CommonCostItem>;

  // Visible while the chest is activated.
  hadActivedNode!: Part<Node>;
  luckSlider!: Part<ProgressBar>;
  luckSliderNumText!: Part<Label>;
  luckDetailBtn!: Part<BaseButton>;
  rateTipText!: Part<Label>;
  hadActivedBtnsNode!: Part<Node>;
  openChestBtn!: Part<BaseButton>;
  openTipText!: Part<Label>;
  freeLevelUpBtn!: Part<BaseButton>;
  levelUpNode!: Part<Node>;
  levelUpBtn!: Part<BaseButton>;
  levelUpCostItem!: Part<CommonCostItem>;
  leaveNumText!: Part<Label>;

  private readonly module = ExclusiveEquipmentModule.Instance;
  /** The module's record of the chest, which each reply updates. */
  private chest: Chest | undefined;
  /**
   * The look at the last redraw, with which ask compares refetched data.
   */
  private drawnLook = '';

  override onLoad(): void {
    liftTopBar(this, { currency: 'ExclusiveEquipChest' });
    this.module.chestContents.showIn(this);
    // Set before onShow selects the first tab, since that selection triggers the first load.
    this.tabGroup.onChanged = () => void this.readChest();
    this.activeBtn.addClick(() => this.underMask(chest => this.activate(chest)));
    this.freeLevelUpBtn.addClick(() => this.underMask(chest => this.upgrade(chest, true)));
    this.levelUpBtn.addClick(() => this.underMask(chest => this.upgrade(chest, false)));
    this.openChestBtn.addClick(() => this.underMask(chest => this.openChest(chest)));
    this.chestLevelBtn.addClick(() => this.chest && void GameViewCtrl.Instance.showExclusiveEquipmentChestLevelPreviewView(this.chest));
    this.luckDetailBtn.addClick(
      () =>
        this.chest &&
        void GameViewCtrl.Instance.showExclusiveEquipmentChestQualityTipView(this.chest.getChestRateAttrLoots(), this.luckDetailBtn.node),
    );
  }

  override onShow(): void {
    this.tabGroup.SelectedIndex = 0;
  }

  /** Refetches the chest. Does nothing before the chest was first loaded, which happens when the tab opens. */
  override async ask(): Promise<void> {
    // Taken before the request, so that a reply arriving after the window was closed is dropped.
    const token = this.getCancelToken();
    const chest = this.chest && (await this.module.GetExclusiveEquipmentUpgradeChestData());
    if (!chest || token.isCancellationRequested || this.maskNode.active) return;
    // A request whose reply was lost may have changed the chest. Its entrance plays again if it looks different.
    if (lookOf(chest) === this.drawnLook) this.redraw(chest);
    else this.enter(chest);
  }
  private async readChest(): Promise<void> {
    const token = this.getCancelToken();
    const chest = await this.module.GetExclusiveEquipmentUpgradeChestData();
    // Without a reply, the former chest and its drawing stay as they are.
    if (token.isCancellationRequested || !chest) return;
    this.chest = chest;
    AudioManager.Instance.playSoundWithPath(AudioNames.WEAPON_CHEST_SHOW);
    this.enter(chest);
  }

  // --- drawing

  private enter(chest: Chest): void {
    this.redraw(chest);
    if (chest.getIsActived()) this.stage.enterActivated(chest.getQuality());
    else this.stage.enterLocked(chest.getQuality());
    this.anim.play(`ExclusiveEquipmentChestView_appear${chest.getIsActived() ? 2 : 1}`);
  }

  private redraw(chest: Chest): void {
    const isActive = chest.getIsActived();
    // Recorded with each drawing, also after the player's own actions. Otherwise the next ask
    // would take an activation for an outside change and replay the entrance.
    this.drawnLook = lookOf(chest);
    this.chestLevelNode.active = this.activeBtnNode.active = !isActive;
    this.hadActivedNode.active = this.hadActivedBtnsNode.active = isActive;
    this.activeCostItem.init(chest.getActiveCost(), true, 1, true);

    const isTop = chest.getIsMaxPoolLevel();
    const fullExp = chest.getPoolMaxExp();
    this.chestLevelText.string = languages.level_txt + chest.getPoolLevel();
    // At the top level the bar is full and the text shows the maximum twice, whatever the
    // experience is. With 120 of 300 the text is "120/300" below the top and "300/300" at it.
    this.chestLevelExpSlider.progress = isTop ? 1 : fraction(chest.getPoolExp(), fullExp, 0);
    this.chestLevelExpSliderNumText.string = `${isTop ? fullExp : chest.getPoolExp()}/${fullExp}`;
    this.luckSlider.progress = fraction(chest.getLuckValue(), chest.getMaxLuckValue(), 0);
    this.luckSliderNumText.string = `${chest.getLuckValue()}/${chest.getMaxLuckValue()}`;
    this.showUpgrades(chest);
  }

  /** Shows the buttons for upgrades. While there are free upgrades, the chest can't be opened. */
  private showUpgrades(chest: Chest): void {
    const free = chest.getLeaveFreeUpgradeTimes();
    const paid = chest.getLeavePayUpgradeTimes();
    const hasTries = free + paid > 0;
    const isTop = chest.getChestStage() >= chest.getMaxChestStage();
    // With 2 free tries left below the top stage, only the free button shows. With 0 free and 3
    // paid, opening and paid upgrading are both offered. At the top stage, or without tries, only
    // opening remains.
    const canUpgrade = hasTries && !isTop;
    // Rounded down, so 9999 shows as 99 percent. Only a rate of at least 10000 shows 100 and gets
    // the other colour.
    const percent = Math.floor(chest.getSuccessRate() / 100);
    this.rateTipText.string = canUpgrade ? Formatter.formatText(languages.exclusive_equip_chest_rate, percent) : '';
    this.rateTipText.colour = percent >= 100 ? COLOR_FAE02A : LESS_ZERO_RED_COLOR;
    this.openTipText.string = hasTries && isTop ? languages.common_max_quality : '';
    this.freeLevelUpBtn.node.active = canUpgrade && free > 0;
    this.openChestBtn.node.active = !this.freeLevelUpBtn.node.active;
    this.levelUpNode.active = canUpgrade && !free;
    this.levelUpCostItem.init(chest.getUpgradeCost(), true, 1, true);
    this.leaveNumText.string = String(paid);
  }

  // --- actions

  private async underMask(action: (chest: Chest) => Promise<void>): Promise<void> {
    const { chest } = this;
    // A second tap during a running action ends here, as does a tap before the chest has loaded.
    if (!chest || this.maskNode.active) return;
    await holdingInput(this, () => action(chest), this.maskNode);
    // The server has reported that the chest has changed. Without the new data, the next request would fail as well.
    if (this.isValid && this.module.Data.getIsUpgradeChestDirty()) await this.readChest();
  }

  private async activate(chest: Chest): Promise<void> {
    // The order matters: the cost is checked before anything is sent, and the view's validity
    // after the wait.
    if (!this.activeCostItem.isEnough() || !(await this.module.activeExclusiveEquipmentChest()) || !this.isValid) return;
    void this.stage.unlock(chest.getQuality());
    this.redraw(chest);
  }

  private async upgrade(chest: Chest, isFree: boolean): Promise<void> {
    if (!isFree && !this.levelUpCostItem.isEnough()) return;
    // Read before the request, because the reply changes this chest object, and the animation
    // needs the old quality too.
    const former = chest.getQuality();
    const used = isFree ? chest.getFreeUpgradeTimes() : chest.getPayUpgradeTimes();
    // The server gets the stage aimed at and the number of this try. At stage 1 with 2 free tries
    // used, that is stage 2 and try 3; paid tries have their own count.
    const reply = await this.module.upgradeExclusiveEquipmentChest(chest.getChestStage() + 1, used + 1, isFree);
    if (!reply || !this.isValid) return;

    const quality = chest.getQuality();
    // The action ends before the result is announced. A paid upgrade therefore holds input for the
    // extra half second, while free ones can be repeated at once.
    const release = isFree ? undefined : holdInput(this, this.maskNode);
    AudioManager.Instance.playSoundWithPath(AudioNames.WEAPON_CHEST_SWITCH);
    void this.stage.change(former, quality);
    this.redraw(chest);
    // Uses the quality captured above, not the chest's present one, since another free try may
    // have changed the chest by then.
    this.scheduleOnce(() => {
      release?.();
      tell(reply.Success ? languages.exclusive_chest_level_success : languages.exclusive_chest_level_fail);
      void this.stage.flashTitle(quality);
    }, CHANGE_SECONDS);
  }

  private async openChest(chest: Chest): Promise<void> {
    // Kept from before the request, so that the animation shows the chest that was opened and not
    // the one described by the reply.
    const quality = chest.getQuality();
    if (!(await this.module.openExclusiveEquipmentChest(chest.getChestStage())) || !this.isValid) return;
    AudioManager.Instance.playSoundWithPath(AudioNames.WEAPON_CHEST_BLAST);
    await this.stage.open(quality);
    // Waits until the rewards are closed. If book returns a falsy value, the promise is resolved
    // directly; otherwise it would stay pending and the mask would stay up.
    await new Promise<void>(closeCallback => this.module.chestContents.book({ closeCallback }) || closeCallback());
    // The reply has already updated the chest, so it enters in its new state.
    if (this.isValid) this.enter(chest);
  }
}
