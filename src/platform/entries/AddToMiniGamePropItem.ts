/*
 * Displays rewards as a row of items, each with an icon, a count and a quality frame.
 * `showRewards` rebuilds the whole container on each call, so it can be called again with a new
 * list.
 */
import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { PNComponent } from '#framework/base/PNComponent';
import { Formatter } from '#framework/text/Formatter';
import type { BasePropData } from '#items/records/BasePropData';

/** One reward for adding the game to the host's list. */
export class AddToMiniGamePropItem extends PNComponent {
  propIconSprite!: Part<Sprite>;
  countLabel!: Part<Label>;
  qualityFrame!: Part<Sprite>;

  setData(prop: BasePropData): void {
    this.countLabel.string = Formatter.formatText('x{0}', prop.getPropCount());
    // The images aren't awaited, so they may appear after the count.
    void this.setSpriteFrame(this.propIconSprite, prop.getTexturePath() ?? '');
    void this.setSpriteFrame(this.qualityFrame, prop.getQualityBgPath());
  }
}

/** Replaces the container's children with the rewards. */
export function showRewards(container: Node, template: Prefab, rewards: readonly BasePropData[]): void {
  // Loops over a copy, so that destroying a child can't disturb the iteration. With no rewards the
  // container simply ends up empty.
  for (const item of [...container.children]) item.destroy();
  // The template must carry an `AddToMiniGamePropItem`; without one, `setData` fails on the
  // missing component.
  for (const prop of rewards) container.add(template.instantiate()).getComponent(AddToMiniGamePropItem)!.setData(prop);
}
