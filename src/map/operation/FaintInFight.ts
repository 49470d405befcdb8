import { tween } from '#engine/animation/tween';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { GivesWay } from '#ui/helpers/GivesWay';

/** The opacity at which a face behind a button is still seen. */
const FAINT = 70;

/** Makes buttons faint during a fight: a chest appears where a foe has fallen, and others fight on there. They can still be tapped. */
export class FaintInFight extends GivesWay<boolean> {
  protected state = false;
  private isFight = false;

  override onLoad(): void {
    EventManager.Instance.on(EventEnum.EYES_ON_MAP, this.onEyesOnMap, this);
  }
  override onDestroy(): void {
    EventManager.Instance.off(EventEnum.EYES_ON_MAP, this.onEyesOnMap, this);
  }
  private onEyesOnMap(_isOnMap: boolean, isFight: boolean): void {
    this.isFight = isFight;
    this.look();
  }

  /** The tutorial may point at a button, so none is faint while it plays. */
  protected choose(): boolean {
    return this.isFight && !services.NoviceModule.isPlayingNovice();
  }
  protected show(isFaint: boolean): void {
    tween(this.node)
      .to(0.2, { opacity: isFaint ? FAINT : 255 })
      .start();
  }
}
