import type { Part } from '#engine/parts';
import { languages } from '#framework/text/languages';
import type { Rewards } from '#items/rewards/RewardManager';
import { BossResultView } from '#modes/boss/BossResultView';
import { gainsOf } from '#modes/core/RewardGrid';
import type { pb } from '#protocol/pb';
import { COLOR_FAE02A } from '#ui/widgets/looks/ColorConst';
import { DragonNestModule } from './DragonNestModule';
import { DragonNestRankParamData } from './DragonNestRankParamData';
import type { DragonNestRecord } from './DragonNestRecord';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    DragonNestBattleWinView: DragonNestBattleWinView;
  }
}

const recordOf = (info: pb.DragonNestRankInfo | null) => (info?.RankParam ? new DragonNestRankParamData().init(info.RankParam) : undefined);

export class DragonNestBattleWinView extends BossResultView {
  currentRecord!: Part<DragonNestRecord>;
  bestRecord!: Part<DragonNestRecord>;

  override onShow(current: pb.DragonNestRankInfo | null, best: pb.DragonNestRankInfo | null, rewards: Rewards): void {
    const battle = DragonNestModule.Instance.Data.getCurrentBattleData();
    if (battle.isWin()) {
      this.title.string = languages.dragon_nest_slain;
      this.title.colour = COLOR_FAE02A;
    }
    void this.showResult(battle.getBattlePassTime(), gainsOf(rewards));
    this.currentRecord.show(recordOf(current));
    this.bestRecord.show(recordOf(best));
  }
}
