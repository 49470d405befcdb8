import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';

declare module '#framework/bus/Events' {
  interface Events {
    /**
     * Emitted when the player begins or ceases to watch the map, by steering with a finger or while heroes fight. What lies over the map
     * makes room then, most of all for a boss.
     */
    [EventEnum.EYES_ON_MAP]: [isOnMap: boolean, isFight: boolean, isBossFight: boolean];
  }
}

/** Seconds between two looks at the fight. */
const LOOK = 0.25;
/** Looks without a fight after which it is over. */
const CALM_LOOKS = 6;

/** Knows whether the player looks at the map or at what lies over it. */
export class EyesOnMap extends BaseComponent {
  private isSteering = false;
  private calmLooks = CALM_LOOKS;
  private isOnMap = false;
  private isFight = false;
  private isBossFight = false;
  /** True from the first fight with a boss until all fighting is over: heroes also turn to his helpers. */
  private hasMetBoss = false;

  override onLoad(): void {
    this.schedule(() => {
      const fighters = services.GameMapManager.CurMapView?.getHeroUnitList().filter(hero => hero.isCombatState());
      this.calmLooks = fighters?.length ? 0 : this.calmLooks + 1;
      this.hasMetBoss ||= !!fighters?.some(hero => hero.getUnitAi().getCurTargetUnit()?.isBoss());
      this.tell();
    }, LOOK);
  }
  override onDisable(): void {
    super.onDisable();
    this.calmLooks = CALM_LOOKS;
    this.steer(false);
  }
  steer(isSteering: boolean): void {
    this.isSteering = isSteering;
    this.tell();
  }
  private tell(): void {
    const isFight = this.calmLooks < CALM_LOOKS;
    const isOnMap = this.isSteering || isFight;
    this.hasMetBoss &&= isFight;
    if (isOnMap === this.isOnMap && isFight === this.isFight && this.hasMetBoss === this.isBossFight) return;
    this.isOnMap = isOnMap;
    this.isFight = isFight;
    this.isBossFight = this.hasMetBoss;
    EventManager.Instance.emit(EventEnum.EYES_ON_MAP, isOnMap, isFight, this.isBossFight);
  }
}
