import type { BaseArenaData } from '../data/BaseArenaData';
import { dayTab, seasonTab } from './arenaTabs';
import { TierBrowser } from './TierBrowser';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ArenaRewardView: ArenaRewardView;
  }
}

/** The rank rewards of one arena. For the peak arena, only the season's rewards are shown. */
export class ArenaRewardView extends TierBrowser {
  override onShow(data?: BaseArenaData): void {
    if (data) this.showTabs([dayTab(data), seasonTab(data)], data.isPeak ? 1 : 0);
  }
}
