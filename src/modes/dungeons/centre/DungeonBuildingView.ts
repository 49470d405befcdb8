/*
 * Draws the current and next level of the portal building with its cost and time, and sends the
 * upgrade and speed-up requests. updateView redraws everything from the module's shared data,
 * while showTime rewrites only the time text. The tick of each second picks between the two, and
 * asks the server for the building's state once a running upgrade has counted down to zero.
 * Replies go through take, which stores the building info before it redraws.
 */
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { GameTime } from '#framework/clock/GameTime';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { ConfigTables } from '#framework/lists/ConfigTables';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { setBtnNodeGray } from '#framework/util/looks';
import { TeamModule } from '#heroes/team/TeamModule';
import { flash } from '#heroes/team/widgets/motions';
import { PropModule } from '#items/props/PropModule';
import { RewardManager, type Rewards } from '#items/rewards/RewardManager';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { rangeText } from '#modes/core/rangeText';
import { DungeonCenterModule } from '#modes/dungeons/DungeonCenterModule';
import type { pb } from '#protocol/pb';
import { onePress, PressGuard } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    DungeonBuildView: DungeonBuildingView;
  }
}

type Level = ConfigRow<'SummonPortalBuilding'>;

/** Writes a level of the portal, and the dungeon levels that it opens in each difficulty. */
function showLevel(labels: readonly Label[], level: Level | undefined): void {
  // Without a level, ranges stays empty, so the difficulty labels fall back to '-' and the level
  // label to 0.
  const ranges = level ? [level.UnlockNormalLvRange, level.UnlockEliteLvRange, level.UnlockNightmareLvRange].map(rangeText) : [];
  // The first label takes the level number, and label i takes range i - 1, so the labels must be
  // ordered level, normal, elite, nightmare.
  for (const [i, label] of labels.entries()) label.string = i ? (ranges[i - 1] ?? '-') : String(level?.Level ?? 0);
}

/** Upgrades the summon portal. */
export class DungeonBuildingView extends BaseUIComponent {
  title!: Part<Label>;
  curLevels!: Part<Label[]>;
  nextLevels!: Part<Label[]>;
  buildingIcon!: Part<Sprite>;
  consumePanel!: Part<Node>;
  consumeItems!: Part<RewardStrip>;
  upgradeTimeText!: Part<Label>;
  buttonPanel!: Part<Node>;
  btnUpgrade!: Part<BaseButton>;
  btnSpeedUp!: Part<BaseButton>;
  hintText!: Part<Label>;
  maxLevelHideNodes!: Part<Node[]>;
  upgradeSpines!: Part<SkeletonPlayer[]>;

  private readonly centre = DungeonCenterModule.Instance;
  private readonly data = this.centre.Data;
  /** Shared by all buttons, so that only one request runs at a time. */
  private readonly guard = new PressGuard();
  /**
   * Runs under the buttons' guard too, because its reply overwrites the same building info as
   * theirs.
   */
  private readonly askAgain = onePress(() => this.refreshBuilding(), this.guard);
  /**
   * The speed-up price at the last full redraw. onSecond compares against it to see whether the
   * cost on screen is out of date.
   */
  private shownSpeedUps = 0;

  override onLoad(): void {
    this.btnUpgrade.addClick(onePress(() => this.upgrade(), this.guard));
    this.btnSpeedUp.addClick(onePress(() => this.speedUp(), this.guard));
  }

  override onShow(): void {
    const id = this.data.buildingID;
    void this.setSpriteFrame(this.buildingIcon, `Main/Unit/Textures/Function/${id}/Animation/Idle/01/Function${id}_Idle01_0`);
    this.updateView();
    this.addEvent(EventEnum.UPDATE_GAME_SECOND, this.onSecond);
  }

  override onClose(): void {
    this.offEvent();
  }

  /**
   * Undefined at the highest level, where the map has no row for buildingLevel + 1. The rest of
   * the view takes that as the sign of a finished building.
   */
  private get next(): Level | undefined {
    return this.data.summonBuildingCfgMap.get(this.data.buildingLevel + 1);
  }

  /**
   * Tests the stored end time against zero and not against the clock, so it stays true after the
   * countdown runs out, until new building info changes that time.
   */
  private get isUpgrading(): boolean {
    return this.data.levelUpEndTime > 0;
  }

  /**
   * Clamped at zero, because the end time is 0 when nothing is being upgraded and lies in the past
   * when an upgrade is due.
   */
  private get timeLeft(): number {
    return Math.max(0, this.data.levelUpEndTime - GameTime.getGameTime());
  }

  /**
   * One prop buys SpeedUpTime of waiting, and a started portion costs a whole prop: with a
   * SpeedUpTime of 60, 61 left costs 2, 60 costs 1 and 0 costs 0. The default of 1 keeps the
   * division valid without a config.
   */
  private get speedUpCost() {
    const { SpeedUpPropID = 0, SpeedUpTime = 1 } = ConfigModule.Instance.getConfigObj(ConfigTables.BuildingConst) ?? {};
    return { PropID: SpeedUpPropID, Value: Math.ceil(this.timeLeft / SpeedUpTime) };
  }

  private updateView(): void {
    // Replies arrive after an await, when the view may already be gone.
    if (!this.isValid) return;
    const { next, isUpgrading } = this;
    showLevel(this.curLevels, this.data.summonBuildingCfgMap.get(this.data.buildingLevel));
    showLevel(this.nextLevels, next);
    for (const node of this.maxLevelHideNodes) node.active = !!next;
    // The cost and the buttons need both a next level and a high enough team level. Otherwise the
    // hint takes their place and gives the reason.
    const isAllowed = !!next && TeamModule.Instance.Data.TeamLevel.Value >= next.TeamLevel;
    this.consumePanel.active = this.buttonPanel.active = isAllowed;
    this.hintText.node.active = !isAllowed;
    this.hintText.string = next
      ? Formatter.formatText(languages.team_level_need_desc, next.TeamLevel)
      : languages.resource_building_max_level;
    this.title.string = isUpgrading ? languages.dungeon_building_upgrading_title : languages.dungeon_building_upgrade_title;
    this.btnUpgrade.node.active = !isUpgrading;
    this.btnSpeedUp.node.active = isUpgrading;
    // Takes back the grey that upgrade() sets before its request. As take redraws after a refusal
    // too, the button recovers either way.
    setBtnNodeGray(this.btnUpgrade, false);
    setBtnNodeGray(this.btnSpeedUp, !this.timeLeft);
    this.shownSpeedUps = this.speedUpCost.Value;
    // While an upgrade runs, the strip shows the price of finishing it now. Otherwise it shows the
    // price of the next level.
    this.consumeItems.showCosts(isUpgrading ? [this.speedUpCost] : next?.UpgradeCost);
    this.showTime();
  }

  private showTime(): void {
    this.upgradeTimeText.string = Formatter.formatTimeStr(this.isUpgrading ? this.timeLeft : (this.next?.UpgradeTime ?? 0));
  }

  private onSecond(): void {
    // A full redraw is needed only when the price steps down, as from 2 props to 1 when 61 left
    // becomes 60 at a SpeedUpTime of 60. With no upgrade running the price stays 0, so only the
    // time is written.
    if (this.speedUpCost.Value === this.shownSpeedUps) this.showTime();
    else this.updateView();
    // Asked again on later ticks until a reply changes the stored end time.
    if (this.isUpgrading && !this.timeLeft) void this.askAgain();
  }

  private async refreshBuilding(): Promise<void> {
    this.take(await this.centre.requestSummonPortalBuildInfo(this.data.buildingID));
  }

  private async upgrade(): Promise<void> {
    if (!this.next || !PropModule.Instance.isCostsEnough(this.next.UpgradeCost, true)) return;
    // Greyed only after the checks have passed, because the redraw in take is what clears it. An
    // early return after this line would leave the button grey.
    setBtnNodeGray(this.btnUpgrade, true);
    this.take(await this.centre.upgradeSummonPortalBuilding(this.data.buildingID));
  }

  private async speedUp(): Promise<void> {
    // Worked out at the moment of the press, since the price falls as time passes.
    const { PropID, Value } = this.speedUpCost;
    if (!PropModule.Instance.isEnough(PropID, Value)) return;
    setBtnNodeGray(this.btnSpeedUp, true);
    this.take(await this.centre.speedUpSummonPortalBuilding(this.data.buildingID));
  }

  /**
   * Accepts a null or refused reply: the data then stays as it was, and the redraw restores the
   * buttons.
   */
  private take(reply: (Omit<pb.UpgradeSummonPortalBuildingRsp, 'Rewards'> & { Rewards?: Rewards }) | null): void {
    // Read before the new info is stored, so that the animation plays only when this reply has
    // raised the level.
    const level = this.data.buildingLevel;
    if (this.centre.isValidRsp(reply)) {
      RewardManager.Instance.onProcessRewards(reply.Rewards, { banDisplayView: true });
      this.data.setSummonPortalBuildingInfo(reply.SummonPortalBuildingInfo);
    }
    // The data above is stored even if the view has closed meanwhile; only the animation needs
    // living nodes.
    if (this.isValid && this.data.buildingLevel > level) this.upgradeSpines.forEach(flash);
    this.updateView();
  }
}
