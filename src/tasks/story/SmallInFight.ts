import { tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { type Area, areaOf } from '#ui/helpers/areaOf';
import { GivesWay } from '#ui/helpers/GivesWay';
import { MapCover } from '#ui/helpers/MapCover';
import { needsNewLevelRoom } from '#world/needsNewLevelRoom';

/** What is below is seen through it, and its words can still be read. */
const SMALL = 0.75;
const FAINT = 120;
/** Looks with nothing below it, after which it is whole again: not for the moment between a walk and a fight. */
const CLEAR_LOOKS = 5;

/** The task's card lies where the team fights. It makes room while the player looks there, and for whoever stands below it. */
export class SmallInFight extends GivesWay<boolean> {
  /** Shrinks towards its upper left corner, within this component's node. */
  card!: Part<Node>;
  /** Takes the card's tap. */
  button!: Part<Button>;
  protected state = false;
  private isOnMap = false;
  private clearLooks = CLEAR_LOOKS;

  override onLoad(): void {
    EventManager.Instance.on(EventEnum.EYES_ON_MAP, this.onEyesOnMap, this);
  }
  override onDestroy(): void {
    EventManager.Instance.off(EventEnum.EYES_ON_MAP, this.onEyesOnMap, this);
  }
  private onEyesOnMap(isOnMap: boolean): void {
    this.isOnMap = isOnMap;
    this.look();
  }

  protected override look(): void {
    this.card.visible = !needsNewLevelRoom();
    super.look();
  }
  protected choose(): boolean {
    const isInTheWay = this.isOnMap || isSomethingIn(areaOf(this.node));
    this.clearLooks = isInTheWay ? 0 : this.clearLooks + 1;
    // It doesn't shrink away from under a finger, and a lesson points at the whole card.
    if (this.button.pressed) return this.state;
    return this.clearLooks < CLEAR_LOOKS && !services.NoviceModule.isPlayingNovice();
  }
  protected show(isSmall: boolean): void {
    const scale = isSmall ? SMALL : 1;
    const { width, height } = this.card;
    const [x, y] = [((scale - 1) * width) / 2, ((1 - scale) * height) / 2];
    tween(this.card)
      .to(0.15, { scale, x, y, opacity: isSmall ? FAINT : 255 })
      .start();
  }
}

const isSomethingIn = (area: Readonly<Area>): boolean =>
  MapCover.hidesHero(area) || MapCover.hidesChief(area) || MapCover.hidesChest(area) || MapCover.hidesGrave(area);
