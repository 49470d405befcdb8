import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { makeRow, type RowTemplate } from '#engine/widgets/listRow';
import { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { Utility } from '#framework/util/Utility';

/** Shows up to five stars. From the sixth star on, the stars of the next tier are shown. */
export class StarListView extends BaseComponent {
  /** Template of a star. */
  starPrefab!: Part<RowTemplate>;
  starContainer!: Part<Node>;
  /** Shown instead of stars if there are none and `showEmpty` is true. */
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
