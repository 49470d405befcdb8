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

/** Scale of the small card. Its text is still readable. */
const SMALL_SCALE = 0.75;
/** Opacity of the small card, so that the map below shows through. */
const SMALL_OPACITY = 120;
/**
 * Number of consecutive checks without anything below the card until it grows back. Long enough to bridge the gap between walking and
 * fighting.
 */
const CHECKS_UNTIL_CLEAR = 5;

/**
 * Makes the card of the story task small and transparent while the player watches the map, or while a hero, boss, chest or grave is below
 * it.
 */
export class SmallInFight extends GivesWay<boolean> {
  /** The card, which shrinks towards its upper left corner. */
  card!: Part<Node>;
  /** The card's button. */
  button!: Part<Button>;
  protected state = false;
  private isOnMap = false;
  private clearChecks = CHECKS_UNTIL_CLEAR;

  override onLoad(): void {
    EventManager.Instance.on(EventEnum.EYES_ON_MAP, this.onEyesOnMap, this);
  }
  override onDestroy(): void {
    EventManager.Instance.off(EventEnum.EYES_ON_MAP, this.onEyesOnMap, this);
  }
  private onEyesOnMap(isOnMap: boolean): void {
    this.isOnMap = isOnMap;
    this.check();
  }

  protected override check(): void {
    this.card.visible = !needsNewLevelRoom();
    super.check();
  }
  protected findState(): boolean {
    const isInTheWay = this.isOnMap || isSomethingIn(areaOf(this.node));
    this.clearChecks = isInTheWay ? 0 : this.clearChecks + 1;
    // Keeps its size while it is pressed. The tutorial needs it at full size.
    if (this.button.pressed) return this.state;
    return this.clearChecks < CHECKS_UNTIL_CLEAR && !services.NoviceModule.isPlayingNovice();
  }
  protected show(isSmall: boolean): void {
    const scale = isSmall ? SMALL_SCALE : 1;
    const { width, height } = this.card;
    const [x, y] = [((scale - 1) * width) / 2, ((1 - scale) * height) / 2];
    tween(this.card)
      .to(0.15, { scale, x, y, opacity: isSmall ? SMALL_OPACITY : 255 })
      .start();
  }
}

const isSomethingIn = (area: Readonly<Area>): boolean =>
  MapCover.hidesHero(area) || MapCover.hidesChief(area) || MapCover.hidesChest(area) || MapCover.hidesGrave(area);
