/*
 * Shows one resource building in a window and sends the player's upgrades and speed-ups. `onShow`
 * picks the building's shared state object, `_updateUI` draws all of it, and a tick per second
 * redraws just what depends on the time. When an upgrade runs out, the tick asks the server for
 * the new state, because the level never rises by itself here. Each request ends with a full
 * redraw if the view still exists, which also makes greyed buttons usable again.
 */
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import type { ProgressBar } from '#engine/widgets/progressBar';
import type { Sprite } from '#engine/widgets/sprite';
import { GameTime } from '#framework/clock/GameTime';
import { ConfigModule } from '#framework/config/ConfigModule';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { fraction } from '#framework/util/fraction';
import { setBtnNodeGray } from '#framework/util/looks';
import { PropModule } from '#items/props/PropModule';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { FunctionBuildingNameMap } from '#map/MapConst';
import type { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { onePress } from '#ui/helpers/onePress';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { takeQuietly } from '../functions/FunctionUnit';
import { outputPerHour, speedUpsFor } from './production';
import { ResourceBuildingModule } from './ResourceBuildingModule';
import type { LevelRow, ResourceBuildUpgradeData } from './ResourceBuildUpgradeData';

/**
 * Makes the view known by name to the type of the view facade.
 */
declare module '#ui/lists/ViewFacade' {
  interface Views {
    ResourceBuildingView: ResourceBuildingView;
  }
}

/**
 * The common shape of an upgrade's price from the table and of the speed-up price computed here,
 * so that both buttons share one path.
 */
type Cost = { readonly PropID: number; readonly Value: number };
/**
 * Both replies carry the code, the rewards and the building's new state, so `requestUpgrade` can
 * treat them alike.
 */
type Reply = pb.UpgradeResourceBuildingRsp | pb.SpeedUpResourceBuildingUpgradeRsp | null;

/** Shows a resource building's level, yield and store. The player can upgrade it, and speed up the upgrade. */
export class ResourceBuildingView extends BaseUIComponent {
  title!: Part<Label>;
  buildingIcon!: Part<Sprite>;
  curLevel!: Part<Label>;
  nextLevel!: Part<Label>;
  curOutput!: Part<Label>;
  nextOutput!: Part<Label>;
  curSaveLimit!: Part<Label>;
  nextSaveLimit!: Part<Label>;
  outputResourceIcon!: Part<Sprite>;
  progressText!: Part<Label>;
  slider!: Part<ProgressBar>;
  outputTimeText!: Part<Label>;
  upgradeTimeText!: Part<Label>;
  consumeItemsLayout!: Part<RewardStrip>;
  consumePanel!: Part<Node>;
  buttonPanel!: Part<Node>;
  hintText!: Part<Label>;
  maxLevelHideNodes!: Part<Node[]>;
  btnUpgrade!: Part<Button>;
  btnSpeedUp!: Part<Button>;
  upgradeSpines!: Part<SkeletonPlayer[]>;
  /**
   * Set by `onShow`; nothing here may read it earlier.
   */
  private building!: ResourceBuildUpgradeData;
  /**
   * The first cost as last drawn. During an upgrade this is the number of speed-up items, which
   * the tick compares with the current one.
   */
  private shownSpeedUps = 0;

  override onLoad(): void {
    // The building is looked up at the time of the press, so these handlers stay right when the
    // view is shown for another one.
    this.addButtonEvent(this.btnUpgrade.node, () => this.requestUpgrade(this.btnUpgrade));
    this.addButtonEvent(this.btnSpeedUp.node, () => this.requestUpgrade(this.btnSpeedUp));
  }
  override onShow(id: number): void {
    const building = ResourceBuildingModule.Instance.Data.getResourceBuildingUpgradeData(id);
    // An unknown id is an error of the caller; without a building, each method below would fail.
    if (!building) throw new Error(`${id} is no resource building`);
    this.building = building;
    liftTopBar(this, { hideMenu: true });
    void this.setSpriteFrame(this.buildingIcon, `Main/Unit/Textures/Function/${id}/Animation/Idle/01/Function${id}_Idle01_0`).then(() =>
      this.fitPicture(),
    );
    this._updateUI();
    this.schedule(this.onSecond, 1);
    // Called at once, too, so that a building without state is requested now and not after a
    // second.
    this.onSecond();
  }
  /** Fetches the building's state, which may have changed on another device or through a lost reply. */
  override ask(): unknown {
    return this._updateBuildingInfo();
  }
  override onClose(): void {
    this.unschedule(this.onSecond);
  }
  /** Restores the proportions of the building's picture, which differ from building to building. */
  private fitPicture(): void {
    const { frame, node } = this.buildingIcon;
    // With a frame of 300 x 200 in a node of 100 x 100, the scale is 1.5 / 1 = 1.5, which widens
    // the picture to the frame's 3:2. The view may have closed while the picture was loading.
    if (frame && this.isValid) node.scaleX = frame.width / frame.height / (node.width / node.height);
  }

  private get isUpgrading(): boolean {
    return this.building.levelUpEndTime > 0;
  }
  /** The costs for the visible button. */
  private get costs(): readonly Cost[] {
    if (!this.isUpgrading) return this.building.next?.UpgradeCost ?? [];
    const terms = ConfigModule.getConfigObj('BuildingConst');
    return terms ? [{ PropID: terms.SpeedUpPropID, Value: speedUpsFor(this.building.upgradeSecondsLeft, terms) }] : [];
  }

  private _updateUI(): void {
    const { building, isUpgrading } = this;
    const { current, next, hasTeamLevelForNext } = building;
    this.title.string =
      (FunctionBuildingNameMap.get(building.buildingID) ?? '') + (isUpgrading ? languages.resource_building_upgrading : '');
    // Before the first reply there is no row for level 0, so only the title is drawn. The reply
    // triggers a full redraw.
    if (!current) return;
    showLevel(current, this.curLevel, this.curOutput, this.curSaveLimit);
    void this.setSpriteFrame(
      this.outputResourceIcon,
      Formatter.formatText(ResourceConst.CURRENCY_RESOURCE_ICON_PATH, current.OutputPropID),
    );
    // At the highest level there is nothing to compare with, so the nodes for the next level
    // disappear.
    for (const node of this.maxLevelHideNodes) node.active = !!next;
    if (next) showLevel(next, this.nextLevel, this.nextOutput, this.nextSaveLimit);
    // The hint takes the place of the costs and buttons. As `hasTeamLevelForNext` is also false at
    // the highest level, the text below depends on `next`.
    this.consumePanel.active = this.buttonPanel.active = hasTeamLevelForNext;
    this.hintText.node.active = !hasTeamLevelForNext;
    this.hintText.string = next
      ? Formatter.formatText(languages.team_level_need_desc, next.TeamLevel)
      : languages.resource_building_max_level;
    this.btnUpgrade.node.active = !isUpgrading;
    this.btnSpeedUp.node.active = isUpgrading;
    // Undoes the grey that `requestUpgrade` sets, so a redraw must follow failed requests as well.
    setBtnNodeGray(this.btnUpgrade, false);
    // With no seconds left, the upgrade is over and just waits for the server's confirmation, so
    // there is nothing to speed up.
    setBtnNodeGray(this.btnSpeedUp, building.upgradeSecondsLeft === 0);
    this.showCosts();
    this._refreshTime();
  }
  private showCosts(): void {
    const { costs } = this;
    // Recorded together with the drawing, so that the tick redraws the costs only when the number
    // differs.
    this.shownSpeedUps = costs[0]?.Value ?? 0;
    this.consumeItemsLayout.showCosts(costs);
  }
  private _refreshTime(): void {
    const { building } = this;
    const [stored, limit] = building.getOutputCount();
    // With the store full at 1000, this gives 60 at time 940. From 1000 on it is 0, which selects
    // the text for a full store.
    const untilFull = Math.max(0, building.outputMaxTime - GameTime.getGameTime());
    this.progressText.string = `${stored}/${limit}`;
    this.slider.progress = fraction(stored, limit, 0);
    this.outputTimeText.string = untilFull
      ? Formatter.formatText(languages.resource_building_need_time, Formatter.formatTimeStr(untilFull))
      : languages.resource_building_reach_max;
    // During an upgrade this is the remaining time, otherwise the duration of the next upgrade, or
    // 0 at the highest level.
    this.upgradeTimeText.string = Formatter.formatTimeStr(
      this.isUpgrading ? building.upgradeSecondsLeft : (building.next?.UpgradeTime ?? 0),
    );
  }
  /**
   * An arrow function in a field, so that `schedule` and `unschedule` get the same function and
   * `this` stays bound.
   */
  private readonly onSecond = (): void => {
    const { level, upgradeSecondsLeft } = this.building;
    if (level > 0) this._refreshTime();
    // Stays true on later ticks until a reply brings a level or ends the upgrade, so a failed
    // request is followed by another attempt.
    if (level === 0 || (this.isUpgrading && upgradeSecondsLeft === 0)) void this._updateBuildingInfo();
    else if (this.isUpgrading && this.costs[0]?.Value !== this.shownSpeedUps) this.showCosts();
  };
  private readonly _updateBuildingInfo = onePress(async () => {
    const { building } = this;
    // Must be read before the request, because `refresh` writes the new level into this same
    // object.
    const former = building.level;
    await ResourceBuildingModule.Instance.refresh([building.buildingID]);
    if (!this.isValid) return;
    // Going from 0 to 3 is just the first reply and plays nothing, while 3 to 4 is a finished
    // upgrade.
    if (former > 0 && building.level > former) this._playAnimation();
    this._updateUI();
  });
  private _playAnimation(): void {
    for (const spine of this.upgradeSpines) {
      spine.node.active = true;
      spine.setAnimation(0, 'appear');
    }
  }

  private readonly requestUpgrade = onePress(async (button: Button) => {
    // Checked before the button turns grey, so returning here leaves nothing to undo.
    if (!PropModule.Instance.isCostsEnough(this.costs, true)) return;
    // Fixed before the request, because the reply may end or start an upgrade, and the code below
    // must know which button was meant.
    const { building, isUpgrading } = this;
    const module = ResourceBuildingModule.Instance;
    setBtnNodeGray(button, true);
    const reply: Reply = await (isUpgrading
      ? module.speedUpResourceBuildingUpgrade(building.buildingID)
      : module.upgradeResourceBuilding(building.buildingID));
    // A null reply fails this check, too, and leaves the building unchanged.
    if (reply?.Head?.Code === 0) {
      // Only a speed-up plays the animation here. After a normal upgrade, `_updateBuildingInfo`
      // plays it once the level has risen.
      if (isUpgrading && this.isValid) this._playAnimation();
      takeQuietly(reply.Rewards);
      // Done even if the view has closed, since the map's bar and the red dot depend on the same
      // object.
      building.setResourceBuildInfo(reply.ResourceBuildingInfo);
    }
    if (this.isValid) this._updateUI();
  });
}

/**
 * Fills one column of the comparison; used for both the current and the next level, so the two are
 * formatted alike.
 */
function showLevel(row: LevelRow, level: Label, output: Label, limit: Label): void {
  level.string = String(row.Level);
  output.string = Formatter.formatText(languages.resource_building_output_unit, outputPerHour(row));
  limit.string = String(row.OutputLimit);
}
