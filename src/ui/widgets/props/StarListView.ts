import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { makeRow, type RowTemplate } from '#engine/widgets/listRow';
import { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { Utility } from '#framework/util/Utility';

/** Up to five stars; six stars are one of the next tier. */
export class StarListView extends BaseComponent {
  /** Makes one star. */
  starPrefab!: Part<RowTemplate>;
  starContainer!: Part<Node>;
  /** Shown when there is no star, if that is asked for. */
  emptyStarNode?: Part<Node>;
  private readonly starList: Sprite[] = [];

  setStar(star: number, showEmpty = false): void {
    const [tier, count] = Utility.getStarInfo(star);
    while (this.starList.length < count) this.starList.push(this.starContainer.add(makeRow(this.starPrefab)).need(Sprite));
    this.starList.forEach((sprite, i) => {
      sprite.node.active = i < count;
      if (i < count) void this.setSpriteFrame(sprite, `${ResourceConst.HERO_DETAIL_PATH}star/star_${tier}`);
    });
    if (this.emptyStarNode) this.emptyStarNode.active = showEmpty && count === 0;
  }
}
