/*
 * Shows the result of a finished arena season: the player's rank, a score or the top three, and a
 * preview of the rewards. Each view starts its clip in onShow and ties the later steps to events
 * of that clip, so that the rewards, the effect and the rolling number appear in time with it. The
 * shared base waits for these events and fills the reward grid. Without a result, both views leave
 * their texts and rewards untouched.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { flash, showCrest } from '#heroes/team/widgets/motions';
import { RewardManager } from '#items/rewards/RewardManager';
import type { RewardGrid } from '#modes/core/RewardGrid';
import { untilEvent } from '#ui/helpers/animationWaits';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { ArenaHeroItem } from '../ArenaHeroItem';
import type { PeakArenaSeasonResultData } from '../data/peakRecords';
import type { ArenaSeasonResultData } from '../data/records';

/**
 * Adds both names to the typed list of views. This is a type declaration only and registers
 * nothing at run time.
 */
declare module '#ui/lists/ViewFacade' {
  interface Views {
    ArenaSeasonRewardView: ArenaSeasonRewardView;
    PeakArenaSeasonRewardView: PeakArenaSeasonRewardView;
  }
}

/** Shows the result of the last season. The rewards have already been sent by mail. */
abstract class SeasonRewardView extends BaseUIComponent {
  anim!: Part<ClipAnimation>;
  seasonRank!: Part<Label>;
  rewards!: Part<RewardGrid>;

  /** Calls `act` at an event of the current clip, unless the view is closed by then. */
  protected async onClipEvent(event: string, act: () => void): Promise<void> {
    await untilEvent(this.anim, event);
    if (this.isRunning) act();
  }

  protected showRewards({ previewRewards }: ArenaSeasonResultData): void {
    this.rewards.show(RewardManager.Instance.getPropDataListWithPreviewRewards(previewRewards), { appear: true, delay: 0.05 });
  }
}

export class ArenaSeasonRewardView extends SeasonRewardView {
  seasonScore!: Part<Label>;
  resultSpine!: Part<SkeletonPlayer>;

  override onShow(result?: ArenaSeasonResultData): void {
    showCrest(this.resultSpine, 'season_appear', 'season_idle');
    this.anim.play('ArenaBattleResultView_appear');
    // Without a result, the crest and the clip still play, but the texts and rewards stay as they
    // are.
    if (!result) return;
    this.seasonRank.string = Formatter.formatText(languages.arena_season_rank, result.rankIndex);
    this.seasonScore.string = Formatter.formatText(languages.arena_season_score, result.rankPoint);
    void this.onClipEvent('icon_appear', () => this.showRewards(result));
  }
}

/** How many ranks below the player's the rolling number starts. */
const RANK_RUN_UP = 150;

export class PeakArenaSeasonRewardView extends SeasonRewardView {
  /** The items of ranks 1, 2 and 3. */
  topItems!: Part<readonly ArenaHeroItem[]>;
  /** The node around the rank, which swells while the number rolls. */
  rankNode!: Part<Node>;
  itemSpineEffect!: Part<SkeletonPlayer>;
  private closeCallBack: (() => void) | undefined;

  override onShow(result?: PeakArenaSeasonResultData, closeCallBack?: () => void): void {
    // Stored before the early return, so that closing the view calls it even if there was no
    // result.
    this.closeCallBack = closeCallBack;
    if (!result) return;
    // Ranks count from 1 and the items from 0, so rank 1 goes to topItems[0]. A rank without an
    // item is skipped.
    for (const top of result.topUserRankDatas) this.topItems[top.rankIndex - 1]?.show(top);
    this.anim.play('PeakArenaSeasonRewardView_appear');
    void this.onClipEvent('texiao', () => flash(this.itemSpineEffect));
    void this.onClipEvent('daoju', () => this.showRewards(result));
    void this.onClipEvent('shuzi', () => this.countDownTo(result.rankIndex));
  }

  override onClose(): void {
    this.closeCallBack?.();
    // Forgotten after the call, so that a later close doesn't run it again.
    this.closeCallBack = undefined;
  }

  private countDownTo(rank: number): void {
    const onStep = (_: number, { value }: { value: number }): void => {
      // This tween drives a plain object instead of a node, so a step may still come after the
      // view is destroyed; the label must not be written then.
      if (this.isValid) this.seasonRank.string = String(Math.floor(value));
    };
    tween(this.rankNode).to(0.2, { scale: 2 }, 'cubicOut').to(0.2, { scale: 1 }, 'cubicOut').start();
    // For rank 12 the number falls from 162 to 12, in the same 0.4 seconds in which the node
    // swells and shrinks back.
    tween({ value: rank + RANK_RUN_UP })
      .to(0.4, { value: rank }, { easing: 'cubicOut', onStep })
      .start();
  }
}
