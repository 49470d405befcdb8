import type { BaseArenaData } from '../data/BaseArenaData';
import { dayTab, seasonTab } from './arenaTabs';
import { TierBrowser } from './TierBrowser';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ArenaRewardView: ArenaRewardView;
  }
}

/** The tiers of one arena; of the peak arena only the season's. */
export class ArenaRewardView extends TierBrowser {
  override onShow(data?: BaseArenaData): void {
    if (data) this.showTabs([dayTab(data), seasonTab(data)], data.isPeak ? 1 : 0);
  }
}
