/*
 * Shows the outcome of a guild boss fight: time, gains, damage, score and reward rate. The rewards
 * come in as an argument, while the figures are read from GuildBossModule, so the module must hold
 * this fight's result before the view opens. The return button is locked for a short while after
 * opening.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import { Utils } from '#framework/util/Utils';
import type { Rewards } from '#items/rewards/RewardManager';
import { BossResultView } from '#modes/boss/BossResultView';
import { gainsOf } from '#modes/core/RewardGrid';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { GuildBossModule } from '../GuildBossModule';

/**
 * Only extends the shared Views type by declaration merging and adds nothing at run time.
 */
declare module '#ui/lists/ViewFacade' {
  interface Views {
    GuildBossBattleWinView: GuildBossBattleWinView;
  }
}

/** Seconds until the view can be closed. */
const CLOSE_DELAY = 2;

export class GuildBossBattleWinView extends BossResultView {
  curDamageText!: Part<Label>;
  totalDamageText!: Part<Label>;
  scoreText!: Part<Label>;
  rewardRateText!: Part<Label>;

  /** `invalidFightEndTime`: when the season ended, if that was before the fight's end; otherwise 0. */
  override onShow(rewards: Rewards, invalidFightEndTime = 0): void {
    const { CurrentDamage, TotalDamage, Score, RewardRate, Data } = GuildBossModule.Instance;
    // The challenge score is left out of the reward grid, since the score has its own label below.
    const gains = gainsOf(rewards).filter(gain => gain.getPropID() !== pb.PROP_ID.PROP_ID_GUILD_BOSS_CHALLENGE_SCORE);
    void this.showResult(Data.CurrentBattleData.TotalPassTime, gains);
    this.curDamageText.string = Utils.convertNumWithKeepCount(CurrentDamage);
    this.totalDamageText.string = Utils.convertNumWithKeepCount(TotalDamage);
    this.scoreText.string = Utils.convertNumWithKeepCount(Score);
    this.rewardRateText.string = `x${RewardRate}`;
    if (invalidFightEndTime > 0) tellOfLateEnd(invalidFightEndTime);
    // Locked first and released by the timer, so a tap left over from the fight can't close the
    // result at once.
    this.returnBtn.interactable = false;
    this.scheduleOnce(() => (this.returnBtn.interactable = true), CLOSE_DELAY);
  }
}

/**
 * The time arrives in seconds, while the formatter is given milliseconds, hence the factor of
 * 1000. The popup has only a confirm button, as there is nothing to decide.
 */
function tellOfLateEnd(seasonEnd: number): void {
  void GameViewCtrl.Instance.showConfirmPopup({
    richContent: Formatter.formatText(languages.peak_arena_beyond_settle_time_tip, Utility.formatTime(seasonEnd * 1000, 'HH:mm:ss')),
    okTxt: languages.common_sure,
    isMask: true,
    hideCancel: true,
  });
}
