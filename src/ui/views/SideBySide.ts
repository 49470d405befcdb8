import { flexOf } from '#engine/layout/flex';
import { Layout } from '#engine/layout/layout';
import { FitsScreen } from './FitsScreen';
import { DoublePage } from './PageWidth';

/**
 * Puts the parts of a sheet beside each other on a page with room for two, where they share its width. For the parts of a page itself the
 * kit has `halves`.
 */
export class SideBySide extends FitsScreen {
  private onPhone: readonly { readonly grow: number; readonly fixedHeight: boolean }[] = [];

  override onLoad(): void {
    this.onPhone = this.node.children.map(child => {
      const { grow, fixedHeight } = flexOf(child);
      return { grow, fixedHeight };
    });
  }
  protected fit(): void {
    const { isOpen } = DoublePage;
    for (const [i, child] of this.node.children.entries())
      Object.assign(flexOf(child), isOpen ? { grow: 1, fixedHeight: false } : this.onPhone[i]);
    this.node.need(Layout).set({ direction: isOpen ? 'row' : 'column' });
  }
}
