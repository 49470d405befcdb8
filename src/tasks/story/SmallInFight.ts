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

type Look = 'whole' | 'small' | 'faint';

/** Scale and opacity of the card. The player sees the map through the faint one. */
const looks: Readonly<Record<Look, { readonly scale: number; readonly opacity: number }>> = {
  whole: { scale: 1, opacity: 255 },
  small: { scale: 0.75, opacity: 225 },
  faint: { scale: 0.75, opacity: 120 },
};
/**
 * Number of consecutive checks without a reason until the card is whole or solid again. Long enough to bridge the gap between walking and
 * fighting.
 */
const CHECKS_UNTIL_CLEAR = 5;

/**
 * Makes the card of the story task small while the player watches the map, and also faint over a hero, boss, chest or grave. The card of a
 * finished task stays solid, so that the player sees the reward.
 */
export class SmallInFight extends GivesWay<Look> {
  /** The card, which shrinks towards its upper left corner. */
  card!: Part<Node>;
  /** The card's button. */
  button!: Part<Button>;
  protected state: Look = 'whole';
  private isOnMap = false;
  /** Checks since something was below the small card. */
  private checksOnFreeGround = CHECKS_UNTIL_CLEAR;
  /** Checks since the card had a reason to be small. */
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
  protected findState(): Look {
    const isOnFreeGround = !isSomethingIn(this.areaOfLook('whole'));
    this.checksOnFreeGround = isOnFreeGround || !isSomethingIn(this.areaOfLook('small')) ? this.checksOnFreeGround + 1 : 0;
    this.clearChecks = isOnFreeGround && !this.isOnMap ? this.clearChecks + 1 : 0;
    // Keeps its size while it is pressed. The tutorial needs it at full size.
    if (this.button.pressed) return this.state;
    if (this.clearChecks >= CHECKS_UNTIL_CLEAR || services.NoviceModule.isPlayingNovice()) return 'whole';
    return this.checksOnFreeGround >= CHECKS_UNTIL_CLEAR || services.MainTaskModule.data.isFinish ? 'small' : 'faint';
  }
  /** The screen area that the card covers with a look. */
  private areaOfLook(look: Look): Area {
    const { scale } = looks[look];
    const { left, bottom, width, height } = this.node;
    const top = bottom + height;
    return areaOf(this.node, { left, right: left + scale * width, bottom: top - scale * height, top });
  }
  protected show(look: Look): void {
    const { scale, opacity } = looks[look];
    const { width, height } = this.card;
    const [x, y] = [((scale - 1) * width) / 2, ((1 - scale) * height) / 2];
    tween(this.card).to(0.15, { scale, x, y, opacity }).start();
  }
}

const isSomethingIn = (area: Readonly<Area>): boolean =>
  MapCover.hidesHero(area) ||
  MapCover.hidesChief(area) ||
  MapCover.hidesChiefBar(area) ||
  MapCover.hidesChest(area) ||
  MapCover.hidesGrave(area);
