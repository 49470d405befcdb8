import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { services } from '#framework/services';
import type { pb } from '#protocol/pb';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';

/** A button in defeat views that opens a feature for getting stronger, with its red dot. */
export class WayToGrow extends BaseComponent {
  redDotItemView!: Part<RedDotItemView>;
  /** The red dot to show, a value of `RedDotEnum`. */
  dot = 0;
  /** The feature's building. The red dot stays hidden until the building is unlocked. */
  building?: pb.FUNCTION_BUILDING_TYPE;

  override onEnable(): void {
    const isOpen = this.building === undefined || services.GameMapManager.WorldMapManager?.isBuildingTypeUnlock(this.building);
    RedDotModule.Instance.rebind(isOpen ? this.dot : 0, this.redDotItemView);
  }
}
