/*
 * Shows rank rewards that the caller describes in a config. It sets the title and passes the tabs
 * to `TierBrowser`, which fills everything else.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import { type CommonRankRewardTabConfig, TierBrowser } from './TierBrowser';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    CommonRankRewardView: CommonRankRewardView;
  }
}

export interface CommonRankRewardConfig {
  /**
   * If it is missing or empty, the view uses the common reward name.
   */
  title?: string;
  /** The tabs, three at most. */
  items: readonly CommonRankRewardTabConfig[];
}

/** The rank rewards of any mode. */
export class CommonRankRewardView extends TierBrowser {
  tittle!: Part<Label>;

  override onShow(config?: CommonRankRewardConfig): void {
    // Without a config, the title and tabs stay as they are.
    if (!config) return;
    this.tittle.string = config.title || languages.common_reward_name;
    this.showTabs(config.items);
  }
}
