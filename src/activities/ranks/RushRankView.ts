/*
 * Opens a rush rank by its type: looks up the module, sets the title and help, marks the ranking
 * as seen and lets the embedded page fetch and draw it.
 */
import type { Part } from '#engine/parts';
import { GameTime } from '#framework/clock/GameTime';
import { StorageManager } from '#framework/storage/StorageManager';
import { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { HelpID } from '#ui/lists/HelpID';
import type { HelpBtn } from '#ui/popups/HelpBtn';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { RANK_TEXTURES } from '../core/ranks/RankBoardModule';
import { RankUtils } from '../core/ranks/RankUtils';
import type { ActivityRankPage } from './ActivityRankPage';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    RushRankView: RushRankView;
  }
}

const helps = new Map<pb.USER_RANK_TYPE, HelpID>([
  [pb.USER_RANK_TYPE.USER_RANK_TYPE_BOSS_FIRST_KILL, HelpID.RUSH_RANK_FIRST_KILL_BOSS],
  [pb.USER_RANK_TYPE.USER_RANK_TYPE_ARENA, HelpID.RUSH_RANK_ARENA],
  [pb.USER_RANK_TYPE.USER_RANK_TYPE_INFTOWER, HelpID.RUSH_RANK_TOWER],
]);

/** The view of a rush rank. Opening it clears the badge for a day. */
export class RushRankView extends BaseUIComponent {
  page!: Part<ActivityRankPage>;
  helpBtn!: Part<HelpBtn>;

  override onShow(type: pb.USER_RANK_TYPE): void {
    liftTopBar(this);
    const module = RankUtils.getRushRankModule(type);
    // Without a module nothing is stored, so a failed lookup doesn't count as an opening.
    if (!module) return;
    void this.setSpriteFrame(this.page.titleImage, `${RANK_TEXTURES}newserver_title_${type}`);
    // A type that is missing from `helps` falls back to `INIT`. A new rush rank therefore needs an
    // entry there to get its own help.
    this.helpBtn.setHelpId(helps.get(type) ?? HelpID.INIT);
    // The time must be stored before `redDotCheck`, which reads the same key. In the other order
    // the badge would be judged by the previous opening.
    StorageManager.Instance.setNumberWithUID(module.getStorageKey(), GameTime.getGameTimeMS());
    module.redDotCheck();
    void this.page.fill(module);
  }
}
