import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { services } from '#framework/services';
import type { pb } from '#protocol/pb';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';

/** Has a badge when the beaten player can pay at once for what makes his team stronger there. */
export class WayToGrow extends BaseComponent {
  redDotItemView!: Part<RedDotItemView>;
  /** Of `RedDotEnum`. */
  dot = 0;
  /** Must stand for it: the count is kept before. */
  building?: pb.FUNCTION_BUILDING_TYPE;

  override onEnable(): void {
    const isOpen = this.building === undefined || services.GameMapManager.WorldMapManager?.isBuildingTypeUnlock(this.building);
    RedDotModule.Instance.rebind(isOpen ? this.dot : 0, this.redDotItemView);
  }
}
