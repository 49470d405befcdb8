/*
 * Presents the outcome of an arena fight: win or loss, duration, the change of score or rank, and
 * the rewards. `onShow` fills everything from one `ArenaBattleResultInfo`, and `showStanding`
 * chooses between the normal and the peak layout. The rewards wait for the win or lose animation,
 * and the caller's `closeCallBack` runs when the view closes.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import { gainsOf, type RewardGrid } from '#modes/core/RewardGrid';
import type { RunResult } from '#modes/core/RunResult';
import { pb } from '#protocol/pb';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { type RankChange, showPointChange, showRankChange } from '../changes';
import { battleTimeText } from '../reports/reportTexts';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ArenaBattleResultView: ArenaBattleResultView;
  }
}

export interface ArenaBattleResultInfo {
  arenaType: pb.ARENA_TYPE;
  isWin: boolean;
  rewards: readonly pb.Reward[];
  /** Seconds. */
  battleTime: number;
  closeCallBack(): void;
  /** The score before the fight, in the normal arena. */
  beforeScore?: number;
  /**
   * The caller fills in the pair for its own arena; missing values count as 0 in `showStanding`.
   */
  afterScore?: number;
  /** The rank before the fight, in the peak arena. */
  beforeRankIndex?: number;
  afterRankIndex?: number;
  /** True if the server refused the report. The fight then counts as lost. */
  isBattleError?: boolean;
  /** True if the fight was lost because its time ran out. */
  isTimeUp?: boolean;
  showCallBack?(): void;
}

export class ArenaBattleResultView extends BaseUIComponent {
  result!: Part<RunResult>;
  battleTime!: Part<Label>;
  /** The heading of the score or rank. */
  tittle1Node!: Part<Node>;
  /** The heading of the rewards. */
  tittle2Node!: Part<Node>;
  scoreTitle!: Part<Label>;
  normalNode!: Part<Node>;
  currentScoreNum!: Part<Label>;
  currentDetlaScoreNum!: Part<Label>;
  peakNode!: Part<Node>;
  rankChange!: Part<RankChange>;
  battleErrorTip!: Part<Label>;
  rewards!: Part<RewardGrid>;
  private closeCallBack: (() => void) | undefined;

  override async onShow(info?: ArenaBattleResultInfo): Promise<void> {
    if (!info) return;
    // The headings and the grid depend on the gains made from the rewards, so an empty list hides
    // both.
    const gains = gainsOf(info.rewards);
    this.closeCallBack = info.closeCallBack;
    this.battleTime.string = info.isTimeUp ? languages.arena_time_up : battleTimeText(info.battleTime);
    this.showStanding(info);
    this.rewards.node.active = gains.length > 0;
    this.tittle2Node.active = gains.length > 0 && !info.isBattleError;
    // The animation is started but not awaited yet, so that `showCallBack` runs while it plays and
    // not after it.
    const shown = this.result.show(info.isWin ? 'win' : 'lose');
    info.showCallBack?.();
    // The rewards appear only if the animation's promise gives a true value; otherwise the grid is
    // left unfilled.
    if (await shown)
      this.rewards.show(gains, { appear: true, delay: 0.05, each: (view, gain) => view.setCountText(gain.getPropDetlaCount()) });
  }

  override onClose(): void {
    this.closeCallBack?.();
    // Cleared so that a second close without a new `onShow` can't run the callback again.
    this.closeCallBack = undefined;
  }

  private showStanding(info: ArenaBattleResultInfo): void {
    const { isBattleError = false, beforeScore = 0, afterScore = 0, beforeRankIndex = 0, afterRankIndex = 0 } = info;
    const isPeak = info.arenaType === pb.ARENA_TYPE.ARENA_TYPE_PEAK;
    this.battleErrorTip.node.active = isBattleError;
    this.tittle1Node.active = !isBattleError;
    this.normalNode.active = !isBattleError && !isPeak;
    // Rank 0 means unranked, so a change is shown only between two real ranks. Going from 0 to 120
    // hides the node, while going from 150 to 120 shows it.
    this.peakNode.active = !isBattleError && isPeak && beforeRankIndex > 0 && afterRankIndex > 0;
    this.scoreTitle.string = isPeak ? languages.peak_arena_score_title : languages.arena_score_title;
    showRankChange(this.rankChange, beforeRankIndex, afterRankIndex);
    this.currentScoreNum.string = String(afterScore);
    // The difference is signed: 1200 before and 1185 after gives -15.
    if (afterScore !== beforeScore) showPointChange(this.currentDetlaScoreNum, afterScore - beforeScore);
  }
}
