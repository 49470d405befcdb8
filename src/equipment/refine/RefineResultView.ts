/*
 * Draws a finished attempt from the `RefineResult` passed to it, without reading the grids, which
 * may still hold their old values. `onShow` sorts the items by their fields: those with a `name`
 * become rows of bonuses, and one with a `desc` becomes the description. The callback is kept
 * until the view closes.
 */
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import { languages } from '#framework/text/languages';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { RefineAttrItem } from './RefineAttrItem';
import type { RefineResult } from './RefineModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    RefineUpgradeSuccView: RefineResultView;
    RefineUpgradeFailedView: RefineResultView;
  }
}

/** Shows level and bonuses before and after an attempt. There is a prefab for success and one for failure, each with its own crest. */
export class RefineResultView extends BaseUIComponent {
  crest!: Part<SkeletonPlayer>;
  title!: Part<Label>;
  oldLevelTxt!: Part<Label>;
  newLevelTxt!: Part<Label>;
  /** The new level and the arrow before it. */
  newLevelNode!: Part<Node>;
  attrParent!: Part<Node>;
  attrItemPrefab!: Part<RowTemplate>;
  descTxt!: Part<Label>;
  private closeCallback: (() => void) | undefined;

  override onShow({ oldLevel, newLevel, items }: RefineResult, closeCallback?: () => void): void {
    this.closeCallback = closeCallback;
    this.crest.setAnimation(0, 'appear');
    // Queued behind the appearing motion, and repeated from then on.
    this.crest.addAnimation(0, 'idle', true);
    // The levels alone decide the title: 5 to 6 is a success, 5 to 5 takes the relegation title,
    // and 5 to 4 the general title for failures.
    const failure = newLevel === oldLevel ? languages.refine_relegation_title : languages.refine_failed_title;
    this.title.string = newLevel > oldLevel ? languages.refine_succ_title : failure;
    this.oldLevelTxt.string = String(oldLevel);
    this.newLevelTxt.string = String(newLevel);
    this.newLevelNode.active = newLevel !== oldLevel;
    const additions = items.filter(item => 'name' in item);
    new ReusedRows(this.attrParent, this.attrItemPrefab, RefineAttrItem).fill(additions, (row, addition) => row.fill(addition));
    this.descTxt.string = items.find(item => 'desc' in item)?.desc ?? '';
    // Without a description, as after a success, the label is hidden.
    this.descTxt.node.active = this.descTxt.string !== '';
  }
  override onClose(): void {
    this.closeCallback?.();
  }
}
