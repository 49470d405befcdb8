import { flexOf } from '#engine/layout/flex';
import { Layout } from '#engine/layout/layout';
import { FitsScreen } from './FitsScreen';
import { DoublePage } from './PageWidth';

/**
 * Arranges its children side by side on wide screens, and below each other on phones. For the halves of a page, use `halves` of the kit.
 */
export class SideBySide extends FitsScreen {
  private phoneFlex: readonly { readonly grow: number; readonly fixedHeight: boolean }[] = [];

  override onLoad(): void {
    this.phoneFlex = this.node.children.map(child => {
      const { grow, fixedHeight } = flexOf(child);
      return { grow, fixedHeight };
    });
  }
  protected fit(): void {
    const { isOpen } = DoublePage;
    for (const [i, child] of this.node.children.entries())
      Object.assign(flexOf(child), isOpen ? { grow: 1, fixedHeight: false } : this.phoneFlex[i]);
    this.node.need(Layout).set({ direction: isOpen ? 'row' : 'column' });
  }
}
