/*
 * Draws the fill level of one building's store on the map and lets the player empty it. `follow`
 * ties the bar to a building's shared state object, fetching that state first where needed, and
 * then redraws on the building's events. The bar keeps no count of its own: `showStore` reads the
 * building anew each time, and `claim` writes the server's reply into the same object before it
 * redraws. Both have to allow for the bar being destroyed during a request.
 */
import type { Node, Point } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { nameClass } from '#framework/base/classNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { Formatter } from '#framework/text/Formatter';
import { fraction } from '#framework/util/fraction';
import { PropModule } from '#items/props/PropModule';
import { RewardManager } from '#items/rewards/RewardManager';
import { onePress } from '#ui/helpers/onePress';
import { ResourceBuildingModule } from './ResourceBuildingModule';
import type { ResourceBuildUpgradeData } from './ResourceBuildUpgradeData';

/** Shows how full the store of a resource building is. Hidden until `follow` is called. */
export class OutputBar extends BaseComponent {
  /** Shown while the building is being upgraded. */
  clock!: Part<Node>;
  slider!: Part<Sprite>;
  icon!: Part<Sprite>;
  /**
   * Whether the store is below its limit, as of the last redraw. Stays false while the building
   * has no table row for its level, since its count and limit are both 0 then.
   */
  hasRoom = false;
  private building: ResourceBuildUpgradeData | undefined;
  private onChange: (() => void) | undefined;

  /**
   * Leaves the bar hidden if the building is unknown or its state can't be fetched. Level 0 means
   * that no reply has arrived yet, so a request is made even without `mustRefresh`.
   */
  async follow(buildingID: number, mustRefresh: boolean, onChange: () => void): Promise<void> {
    const module = ResourceBuildingModule.Instance;
    const building = module.Data.getResourceBuildingUpgradeData(buildingID);
    if (!building) return;
    if ((mustRefresh || building.level === 0) && !(await module.refresh([buildingID]))) {
      this.logger.warn('requestResourceBuildingInfo failed');
      return;
    }
    // The bar may have been destroyed while the request was running.
    if (!this.isValid) return;
    this.building = building;
    this.onChange = onChange;
    void this.setSpriteFrame(this.icon, Formatter.formatText(ResourceConst.CURRENCY_RESOURCE_ICON_PATH, building.getOutputPropID()));
    this.node.active = true;
    this.showStore();
    // The events are sent for each resource building, so those with another id are skipped.
    const refreshOwn = (id: number) => id === buildingID && this.showStore();
    this.addEvent(EventEnum.RESOURCE_BUILDING_OUTPUT_CHANGED, refreshOwn);
    this.addEvent(EventEnum.RESOURCE_BUILDING_UPGRADE_STATE_CHANGED, refreshOwn);
  }
  private showStore(): void {
    if (!this.building || !this.isValid) return;
    const [count, limit] = this.building.getOutputCount();
    this.clock.active = this.building.levelUpEndTime > 0;
    this.slider.fillRange = fraction(count, limit, 0);
    this.hasRoom = count < limit;
    // Called last, so that the listener already finds the new `hasRoom`.
    this.onChange?.();
  }

  /**
   * Claims the contents of the store, unless the team has reached the limit `cap`. `from` is the point on the map where the rewards appear.
   */
  readonly claim = onePress(async (cap: number, from: Point) => {
    // Kept in a constant, so that the reply is stored in the building that the request was made
    // for.
    const { building } = this;
    if (!building || building.getOutputCount()[0] <= 0) return;
    // The cap only blocks the start of a claim: with a cap of 500, a team that holds 500 gets
    // nothing, while one with 499 claims the whole store.
    if (PropModule.Instance.getConsumePropCount(building.getOutputPropID()) >= cap) return;
    const reply = await ResourceBuildingModule.Instance.claimResourceBuildingOutput(building.buildingID);
    // A null reply ends here as well, because `undefined` isn't 0.
    if (reply?.Head?.Code !== 0) return;
    // Stored even if the bar is gone by now, since other views read the same object. `showStore`
    // does its own check.
    building.setResourceBuildInfo(reply.ResourceBuildingInfo);
    this.showStore();
    const rewards = RewardManager.Instance;
    // On another map, `from` would be the wrong place.
    if (this.isValid) rewards.onPlayRewardAniWithRewardList(reply.Rewards, from);
    else rewards.updatePropModuleWithRewardList(reply.Rewards);
  });
}
nameClass('OutputBar', OutputBar);
