import type { Node } from '#engine/node';
import type { BasePropData } from '../records/BasePropData';
import type { PropItemView } from '../widget/PropItemView';
import { RewardDisplayBaseView } from './RewardDisplayBaseView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    RewardDisplayView: RewardDisplayView;
  }
}

/** The pop-up for a gain. */
export class RewardDisplayView extends RewardDisplayBaseView {
  protected override get maxSectionHeight(): number {
    return this.hasNames ? super.maxSectionHeight : 264;
  }
  /** Whether names are shown below the items. A bottom line leaves no room for them. */
  protected override get hasNames(): boolean {
    return !this.options.displayBottomConfig;
  }
  protected isShown(record: BasePropData): boolean {
    return record.getPropCount() >= 0;
  }
  protected override place(item: PropItemView, record: BasePropData, parent: Node): void {
    super.place(item, record, parent);
    item.isLucky(record.getPropID() === this.options.luckyId && record.getPropCount() === this.options.luckyCount);
  }
}
