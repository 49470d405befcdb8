import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { pb } from '#protocol/pb';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { RankModule } from './RankModule';
import { getRankBottomIconBg, getRankBottomIconName } from './rankLooks';

/** The tab of one board. */
export class RankMainBtn extends BaseComponent {
  clickBtn!: Part<BaseButton>;
  showName!: Part<Sprite>;
  icon!: Part<Sprite>;
  selected!: Part<Node>;
  redDotItemView!: Part<RedDotItemView>;
  RankType: pb.USER_RANK_TYPE = pb.USER_RANK_TYPE.USER_RANK_TYPE_INIT;

  init(type: pb.USER_RANK_TYPE, onClick: () => void): void {
    this.RankType = type;
    this.clickBtn.addClick(onClick);
    RedDotModule.Instance.bindingWithRedDotItemView(RankModule.Instance.getRedDotEnum(type), this.redDotItemView);
    void this.setSpriteFrame(this.showName, getRankBottomIconName(type));
    void this.setSpriteFrame(this.icon, getRankBottomIconBg(type));
  }
  updateState(isSelected: boolean): void {
    this.selected.active = isSelected;
  }
}
