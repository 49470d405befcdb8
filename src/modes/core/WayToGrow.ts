import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { services } from '#framework/services';
import type { pb } from '#protocol/pb';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';

/** A way to a stronger team that a defeat offers. It has a badge when the player can pay for it at once. */
export class WayToGrow extends BaseComponent {
  redDotItemView!: Part<RedDotItemView>;
  /** The badge's value of `RedDotEnum`. */
  dot = 0;
  /** The building that the way leads to. Until it stands there is no badge, though its number is counted already. */
  building?: pb.FUNCTION_BUILDING_TYPE;

  override onEnable(): void {
    const isOpen = this.building === undefined || services.GameMapManager.WorldMapManager?.isBuildingTypeUnlock(this.building);
    RedDotModule.Instance.rebind(isOpen ? this.dot : 0, this.redDotItemView);
  }
}
