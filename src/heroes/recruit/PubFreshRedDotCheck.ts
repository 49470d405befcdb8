import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { PubModule } from './PubModule';

export class PubFreshRedDotView extends BaseComponent {
  /** The id of the red dot for a new board. */
  red: number = RedDotEnum.RED_DOT_TYPE_PUB_BUILDING_FRESH;
  /** The id of the recruitment hall's own red dot. */
  refRed: number = RedDotEnum.RED_DOT_TYPE_PUB_BUILDING;
  keyFreshTime = '';
}

/** Lights a red dot when a new board is due. Checks once a second while the node is active. */
export class PubFreshRedDotCheck extends PubFreshRedDotView {
  redDot!: Part<RedDotItemView>;

  override onLoad(): void {
    RedDotModule.Instance.registerReddot(this.red);
    RedDotModule.Instance.bindingWithRedDotItemView(this.red, this.redDot);
  }
  override onEnable(): void {
    this.check();
    this.schedule(this.check, 1);
  }
  override onDisable(): void {
    super.onDisable();
    this.unschedule(this.check);
    RedDotModule.Instance.cleanRedDot(this.red);
  }
  private readonly check = (): void => {
    const board = PubModule.Instance.getHeroPubInfoData();
    if (board.ChangeTime) RedDotModule.Instance.setRedDotCount(this.red, board.LeftTime < 0 ? 1 : 0);
  };
}
