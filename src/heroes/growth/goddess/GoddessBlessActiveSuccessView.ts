/*
 * Plays the celebration for a newly activated blessing as one timed sequence. The opening
 * animation runs up to a named event, then the blessing appears, then its attributes are added one
 * by one in two sections, and finally the hint for closing fades in. Each step waits for the one
 * before it.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { makeRow, type RowTemplate } from '#engine/widgets/listRow';
import type { PropItemView } from '#items/widget/PropItemView';
import { flashOnce, pause, untilEvent } from '#ui/helpers/animationWaits';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { shownAttrs, totalsOf } from './blessAttributes';
import { GoddessBlessInfoAttrItem, showBlessing } from './blessWidgets';
import type { GoddessBlessItemData } from './GoddessBlessItemData';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GoddessBlessActiveSuccessView: GoddessBlessActiveSuccessView;
  }
}

/** Seconds between two rows. */
const ROW_STEP = 0.05;

/** Celebrates an activated blessing. Its attributes appear row by row. */
export class GoddessBlessActiveSuccessView extends BaseUIComponent {
  rewardAnimation!: Part<ClipAnimation>;
  propView!: Part<PropItemView>;
  blessName!: Part<Label>;
  /** Holds the attributes that work only while the blessing is equipped. */
  lineUpAttrParent!: Part<Node>;
  /** Holds the attributes that work from now on. */
  collectAttrParent!: Part<Node>;
  rowPrefab!: Part<RowTemplate>;
  activeSpine!: Part<SkeletonPlayer>;
  closeTip!: Part<Node>;

  override onShow(blessing?: GoddessBlessItemData): void {
    // Without a blessing the window opens with no celebration.
    if (blessing) void this.celebrate(blessing);
  }

  private async celebrate(blessing: GoddessBlessItemData): Promise<void> {
    const token = this.getCancelToken();
    this.blessName.string = blessing.getPropName();
    this.rewardAnimation.play('GoddessBlessActiveSuccessView_appear');
    await untilEvent(this.rewardAnimation, 'startShowItem');
    // The window may have been closed while the animation ran, and then nothing more should be
    // filled in.
    if (token.isCancellationRequested) return;
    showBlessing(this.propView, blessing);
    void this.propView.activeAppearEffect(true);
    const sections = [
      [this.lineUpAttrParent, blessing.getAttrInfos()],
      [this.collectAttrParent, blessing.getCollectInfos()],
    ] as const;
    // The sections are filled in turn, so the second starts after the last row of the first. The
    // index starts again at 0 in each section.
    for (const [parent, attributes] of sections)
      for (const [index, [type, value]] of shownAttrs(totalsOf(attributes)).entries()) {
        parent.add(makeRow(this.rowPrefab)).need(GoddessBlessInfoAttrItem).init(index, type, value);
        // The pause follows each row, including the last one of a section: six rows take about 6 ×
        // 0.05 = 0.3 seconds.
        await pause(this, ROW_STEP);
      }
    void flashOnce(this.activeSpine, 'appear');
    // Comes after the last row and fades to full opacity within 0.2 seconds.
    tween(this.closeTip).to(0.2, { opacity: 255 }).start();
  }
}
