/*
 * Fills the result view after a fight: the title, the duration and gains, and the records of this
 * fight and of the best one. The outcome and duration come from the stored fight, while the
 * records and rewards are passed in by the caller.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import type { Rewards } from '#items/rewards/RewardManager';
import { BossResultView } from '#modes/boss/BossResultView';
import { gainsOf } from '#modes/core/RewardGrid';
import type { pb } from '#protocol/pb';
import { DragonNestModule } from './DragonNestModule';
import { DragonNestRankParamData } from './DragonNestRankParamData';
import type { DragonNestRecord } from './DragonNestRecord';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    DragonNestBattleWinView: DragonNestBattleWinView;
  }
}

/**
 * Gives undefined both without rank info and for info without parameters, so the record's `show`
 * gets undefined in either case.
 */
const recordOf = (info: pb.DragonNestRankInfo | null) => (info?.RankParam ? new DragonNestRankParamData().init(info.RankParam) : undefined);

export class DragonNestBattleWinView extends BossResultView {
  currentRecord!: Part<DragonNestRecord>;
  bestRecord!: Part<DragonNestRecord>;
  /** The title's look when the dragon has been slain. */
  slainLook!: Part<Label['look']>;

  override onShow(current: pb.DragonNestRankInfo | null, best: pb.DragonNestRankInfo | null, rewards: Rewards): void {
    const battle = DragonNestModule.Instance.Data.getCurrentBattleData();
    // Without a win, this method leaves the title's text and look as they are.
    if (battle.isWin()) {
      this.title.string = languages.dragon_nest_slain;
      this.title.look = this.slainLook;
    }
    void this.showResult(battle.getBattlePassTime(), gainsOf(rewards));
    this.currentRecord.show(recordOf(current));
    this.bestRecord.show(recordOf(best));
  }
}
