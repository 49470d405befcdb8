import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { PubModule } from './PubModule';

const FRESH = RedDotEnum.RED_DOT_TYPE_PUB_BUILDING_FRESH;

/** While it is on screen, a red dot says that the hall has new heroes. */
export class PubFreshRedDotCheck extends BaseComponent {
  redDot!: Part<RedDotItemView>;

  override onLoad(): void {
    RedDotModule.Instance.registerReddot(FRESH);
    RedDotModule.Instance.bindingWithRedDotItemView(FRESH, this.redDot);
  }
  override onEnable(): void {
    this.check();
    this.schedule(this.check, 1);
  }
  override onDisable(): void {
    super.onDisable();
    this.unschedule(this.check);
    RedDotModule.Instance.cleanRedDot(FRESH);
  }
  private readonly check = (): void => {
    const board = PubModule.Instance.getHeroPubInfoData();
    if (board?.ChangeTime) RedDotModule.Instance.setRedDotCount(FRESH, board.LeftTime < 0 ? 1 : 0);
  };
}
