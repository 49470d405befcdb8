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

/** The scale of the small card, at which its words can still be read. */
const SMALL = 0.75;
/** The opacity of the small card, through which the player sees what is below. */
const FAINT = 120;
/**
 * After so many checks in a row with nothing below it, the card is whole again. The moment between a walk and a fight is shorter than that.
 */
const CLEAR_LOOKS = 5;

/**
 * Makes the card of the story's task small and faint: while the player watches the team, and while something that he wants to see is below
 * it.
 */
export class SmallInFight extends GivesWay<boolean> {
  /** The part that shrinks, towards its upper left corner. */
  card!: Part<Node>;
  /** The button that takes the card's tap. */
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
