/*
 * Runs two windows for breaks of the team's level: one leads up to a break with its tasks, the
 * other celebrates it. The first requests task data only while a break is due, then fills the
 * bonus rows, swaps the task section with the empty text and sorts the tasks. Events keep it
 * current while it is open: a successful break redraws everything, a changed task status just the
 * list. Both windows read the same team data and have `breakLines` turn two neighbouring break
 * configs into rows.
 */
import type { HeroFigure } from '#battle/display/HeroFigure';
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { makeRow, type RowTemplate } from '#engine/widgets/listRow';
import { Latest } from '#framework/async/Latest';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { TeamLevelBreakTaskItemData } from '#heroes/team/model/TeamLevelBreakTaskItemData';
import { TeamModule } from '#heroes/team/TeamModule';
import { cheer, showCrest } from '#heroes/team/widgets/motions';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { onePress } from '#ui/helpers/onePress';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { CommonHeadIcon } from '#ui/widgets/props/CommonHeadIcon';
import { breakLines, TeamLevelBreakAttrItem, TeamLevelBreakSuccessAttrItem } from './TeamLevelBreakAttrItem';

/**
 * Makes both views known to the type checker under these names. It has no effect at run time.
 */
declare module '#ui/lists/ViewFacade' {
  interface Views {
    TeamLevelBreakView: TeamLevelBreakView;
    TeamLevelBreakSuccessView: TeamLevelBreakSuccessView;
  }
}

/**
 * A function, so that `TeamModule.Instance` is read when a view needs it and not while this module
 * loads.
 */
const team = () => TeamModule.Instance.Data;

/** Lets the player raise the team's highest level after completing the tasks for it. */
export class TeamLevelBreakView extends BaseUIComponent {
  attrContainer!: Part<Node>;
  attrPrefab!: Part<RowTemplate>;
  /** Holds the tasks, their description and the button. */
  taskSection!: Part<Node>;
  taskListView!: Part<CommonListView<TeamLevelBreakTaskItemData>>;
  levelBreakBtn!: Part<BaseButton>;
  emptyNode!: Part<Node>;
  emptyTxt!: Part<Label>;
  private attrItems!: ReusedRows<TeamLevelBreakAttrItem>;
  /**
   * Kept from `onShow` for `onClose`, which opens the user centre again if the player came from
   * there.
   */
  private isFromProfile = false;
  /**
   * Lets a run of `setViewContent` notice after its wait that a newer one has begun.
   */
  private readonly refreshes = new Latest(this);

  override onLoad(): void {
    this.attrItems = new ReusedRows(this.attrContainer, this.attrPrefab, TeamLevelBreakAttrItem);
    this.levelBreakBtn.addClick(onePress(() => this.onLevelBreakBtnClick()));
    this.addEvent(EventEnum.TEAM_LEVEL_BREAK_SUCCESS, this.setViewContent);
    this.addEvent(EventEnum.TEAM_LEVEL_BREAK_TASK_STATUS_CHANGED, this.initTaskItems);
  }
  override onShow(isFromProfile = false): void {
    this.isFromProfile = isFromProfile;
    liftTopBar(this, { hideMenu: true });
  }
  override ask(): Promise<void> {
    return this.setViewContent();
  }
  override onClose(): void {
    if (this.isFromProfile) void GameViewCtrl.Instance.showUserCenterView();
  }

  async setViewContent(): Promise<void> {
    const token = this.refreshes.begin();
    const isDue = team().isAbleToShowLevelBreak();
    // Without a due break the request is skipped. If it fails, the method ends before it draws, so
    // rows and tasks keep their former content.
    if (isDue && !(await TeamModule.Instance.reqTeamLevelBreakInfo())) return tell(languages.common_net_error);
    // The request takes time, and an overtaken run must not draw over the newer one.
    if (token.isCancellationRequested) return;

    const made = team().getTeamLevelBreakConfig();
    // With a break index of 2 this asks for config 3. If there is none, the empty text says that
    // the maximum is reached.
    const next = team().getTeamLevelBreakConfig(team().getLevelBreakIndex() + 1);
    // Before the first break there are no present values, so the next break's values are shown.
    this.attrItems.fill(breakLines(made, isDue || !made ? next : undefined), (item, line, i) =>
      item.setItem(...line, i % 2 === 1, i === 3),
    );
    this.taskSection.active = isDue;
    this.emptyNode.active = !isDue;
    this.emptyTxt.string = next
      ? Formatter.formatText(languages.team_level_break_view_empty_desc, next.BreakRange?.Min ?? 0)
      : languages.team_level_break_view_reach_max;
    this.initTaskItems();
  }
  initTaskItems(): void {
    const tasks = team().getTeamLevelBreakTaskItemDataList();
    // Tasks with a reward to claim come first: if only `b` has one, the difference is 1 - 0 = 1,
    // which puts `b` ahead. Ties go by ascending status. `sort` works in place, on the very array
    // that the getter returned.
    this.taskListView.setDataSource(tasks.sort((a, b) => Number(b.canClaim()) - Number(a.canClaim()) || a.getStatus() - b.getStatus()));
  }
  /**
   * Unfinished tasks are reported before unclaimed rewards, and the request goes out only if
   * neither holds the player back. Redrawing is left to the handler of `TEAM_LEVEL_BREAK_SUCCESS`.
   */
  async onLevelBreakBtnClick(): Promise<void> {
    if (!team().isAllTaskCompleted()) tell(languages.team_level_break_view_task_not_completed_tips);
    else if (team().hasUnClaimedRewardTask()) tell(languages.team_level_break_view_task_has_no_claimed_reward);
    else await TeamModule.Instance.requestTeamLevelBreak();
  }
}

/** Celebrates a break, and lists its bonuses. */
export class TeamLevelBreakSuccessView extends BaseUIComponent {
  rewardAnimation!: Part<ClipAnimation>;
  crest!: Part<SkeletonPlayer>;
  /** The figure in the crest: the team's first hero. */
  cheering!: Part<HeroFigure>;
  headIcon!: Part<CommonHeadIcon>;
  nameTxt!: Part<Label>;
  attrContainer!: Part<Node>;
  attrPrefab!: Part<RowTemplate>;

  override onShow(): void {
    const { Data: user } = services.PlayerModule;
    this.rewardAnimation.play('TeamLevelBreakSuccessView_appear');
    showCrest(this.crest);
    void cheer(this.cheering, TeamModule.Instance.getCurTeamHeroAry()[0]?.UnitID ?? 0);
    this.headIcon.showWithUserData(user);
    this.nameTxt.string = user.Name;
    // The first config belongs to the index before the present one: with index 3, it is config 2.
    const lines = breakLines(team().getTeamLevelBreakConfig(team().getLevelBreakIndex() - 1), team().getTeamLevelBreakConfig());
    // The loop below only adds rows, so those of an earlier showing have to go first.
    this.attrContainer.destroyChildren();
    // The last argument of `setItem` is true for rows 2, 4, 6 and so on, but not for row 0.
    for (const [i, line] of lines.entries())
      this.attrContainer
        .add(makeRow(this.attrPrefab))
        .need(TeamLevelBreakSuccessAttrItem)
        .setItem(...line, i > 0 && i % 2 === 0);
  }
}
