import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';

declare module '#framework/bus/Events' {
  interface Events {
    /**
     * Emitted when the player starts or stops watching the map, by steering or because heroes fight. Views that cover the map then make
     * room.
     */
    [EventEnum.EYES_ON_MAP]: [isOnMap: boolean, isFight: boolean, isBossFight: boolean];
  }
}

/** Seconds between two checks for fights. */
const CHECK_INTERVAL = 0.25;
/** Number of checks without a fight after which the fight counts as over. */
const CALM_CHECKS = 6;

/** Determines whether the player is watching the map. */
export class EyesOnMap extends BaseComponent {
  private isSteering = false;
  private calmChecks = CALM_CHECKS;
  private isOnMap = false;
  private isFight = false;
  private isBossFight = false;
  /** True from the first fight with a boss until all fighting ends, since heroes may attack the boss's helpers meanwhile. */
  private hasMetBoss = false;

  override onLoad(): void {
    this.schedule(() => {
      const fighters = services.GameMapManager.CurMapView?.getHeroUnitList().filter(hero => hero.isCombatState());
      this.calmChecks = fighters?.length ? 0 : this.calmChecks + 1;
      this.hasMetBoss ||= !!fighters?.some(hero => hero.getUnitAi().getCurTargetUnit()?.isBoss());
      this.emitChanges();
    }, CHECK_INTERVAL);
  }
  override onDisable(): void {
    super.onDisable();
    this.calmChecks = CALM_CHECKS;
    this.steer(false);
  }
  steer(isSteering: boolean): void {
    this.isSteering = isSteering;
    this.emitChanges();
  }
  private emitChanges(): void {
    const isFight = this.calmChecks < CALM_CHECKS;
    const isOnMap = this.isSteering || isFight;
    this.hasMetBoss &&= isFight;
    if (isOnMap === this.isOnMap && isFight === this.isFight && this.hasMetBoss === this.isBossFight) return;
    this.isOnMap = isOnMap;
    this.isFight = isFight;
    this.isBossFight = this.hasMetBoss;
    EventManager.Instance.emit(EventEnum.EYES_ON_MAP, isOnMap, isFight, this.isBossFight);
  }
}
