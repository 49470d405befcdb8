import type { Part } from '#engine/parts';
import { convertContentStr2ArrayList } from '#framework/text/utilsTexts';
import type { VirtualListView } from '#ui/widgets/lists/VirtualListView';
import { MaskedView } from './MaskedView';

/** A window with a long text, shown as a list of its lines. */
export abstract class LongTextView extends MaskedView {
  vListView!: Part<VirtualListView<string[]>>;
  private lines: string[][] = [];

  protected showText(text: string, isBlock?: boolean): void {
    this.vListView.setDataSource([]);
    this.lines = convertContentStr2ArrayList(text);
    // Waits until the window has its size.
    this.scheduleOnce(this.createContentView, 0.05);
    if (isBlock !== undefined) this.setBlockStatus(isBlock);
  }
  private readonly createContentView = (): void => {
    this.vListView.setDataSource(this.lines);
    this.vListView.scrollTo(0, 0.15);
  };
  override onDisable(): void {
    super.onDisable();
    this.vListView.setDataSource([]);
  }
}
