/*
 * Maps activity types to the badge and tap action of their row in the new-server hub. The hub's
 * rows, the separate menu icons and the module that links the red dots all look types up in
 * hubRows, so one entry serves all three. The map is also entered in hubPages as soon as this
 * module loads. endOf supplies the end time from which a row's countdown is worked out.
 */
import { hubPages } from '#activities/core/entrances';
import { MonthCardDiscountModule } from '#activities/packs/cards/MonthCardDiscountModule';
import { MouthlyCardModule } from '#activities/packs/cards/MouthlyCardModule';
import type { RushRankModule } from '#activities/ranks/BaseRushRankModule';
import { ArenaRushRankModule, FirstKillBossRushRankModule, TowerRushRankModule } from '#activities/ranks/RushRankModules';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import { PlayerUtils } from '#player/PlayerUtils';
import { pb } from '#protocol/pb';
import { RedDotEnum as Dot } from '#ui/lists/RedDotEnum';
import { ViewForms } from '#ui/lists/ViewForms';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { CommonSeqListViewFormsManager } from '#ui/views/CommonSeqListViewFormsManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { BOUNTY_PAGE } from '../tasks/BountyTaskView';

const { ACTIVITY_TYPE: T } = pb;

interface HubRow {
  /**
   * The dot shown on the row, which is also registered as a child of the hub's own dot.
   */
  readonly redDot: number;
  /** Opens the activity. Its view calls `back` when it closes, so that the hub shows its top bar again. Menu icons pass no `back`. */
  open(info: pb.ActivityInfo, back?: () => void): unknown;
}

/**
 * Builds the row of a ranking. RankModule.Instance is read on the tap, not while the map is being
 * built at load time.
 */
const rushRank = (RankModule: { readonly Instance: RushRankModule }, redDot: number): HubRow => ({
  redDot,
  open: () => GameViewCtrl.Instance.showRushRankView(RankModule.Instance.getRankType()),
});

function openNewbiePacks(): void {
  // A tap has no effect while isJumpPayClose returns true.
  if (!PlayerUtils.isJumpPayClose())
    void GameViewCtrl.Instance.showShopView(pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_NEWBIE_GIFT, ViewLayer.Popup);
}

function openBounties({ ActivityType }: pb.ActivityInfo, back?: () => void): void {
  // Read before the view opens, so that the report tells whether the badge was lit at the moment
  // of the tap.
  const isLit = RedDotModule.Instance.getRedDotCount(Dot.RED_DOT_TYPE_ACTIVITY_NEWSERVER_TASK) > 0;
  AnalyticsService.Instance.onClickActivityReport(ActivityType, BOUNTY_PAGE, isLit);
  void GameViewCtrl.Instance.showBountyTaskView(back);
}

/** Opens the monthly cards in the welfare centre. The hub opens again when that closes. */
function openMonthCards(_info: pb.ActivityInfo, back?: () => void): void {
  const { WelfareCenterMainView: welfare, NewServerActivitesView: hub } = ViewForms;
  // Handed over as a callback instead of being run here, so the flag and the report belong to the
  // actual opening of the welfare centre, not to the queuing.
  const showCall = (): void => {
    // Set before the welfare centre is opened, so that code run by the opening can already read
    // it.
    MonthCardDiscountModule.Instance.fromNewService = true;
    AnalyticsService.Instance.onUserBehaviorReport(109, 4, USER_ACTION_TYPE.USER_ACTION_TYPE_2, TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_1, 1);
    void GameViewCtrl.Instance.showWelfareCenterMainView(T.ACTIVITY_TYPE_MONTH_CARD);
  };
  CommonSeqListViewFormsManager.Instance.add({ viewFormName: welfare, showCall });
  // `back` only serves as a sign that the tap came from the hub, and isn't called: the hub is
  // queued to open anew after the welfare centre. A menu icon passes no `back`, so no hub follows.
  if (back) CommonSeqListViewFormsManager.Instance.add({ viewFormName: hub, targetViewFormName: welfare });
}

/** The actions and badges of the hub's rows. Rows of other activity types have no badge, and a tap on them does nothing. */
export const hubRows = new Map<pb.ACTIVITY_TYPE, HubRow>([
  [T.ACTIVITY_TYPE_NOVICE_SIGN, { redDot: Dot.RED_DOT_TYPE_NOVICE_SIGN, open: () => GameViewCtrl.Instance.showNoviceSignView() }],
  [
    T.ACTIVITY_TYPE_DAILY_SAVING,
    {
      redDot: Dot.RED_DOT_TYPE_DAILY_SAVING_TAB,
      open: (info, back) => GameViewCtrl.Instance.showActivityCenterMainView(info.ScheduleID, back),
    },
  ],
  [T.ACTIVITY_TYPE_NEWER_PACK, { redDot: Dot.RED_DOT_TYPE_NEWBIE_TAB, open: openNewbiePacks }],
  [T.ACTIVITY_TYPE_RANK_FIRST_KILL_BOSS, rushRank(FirstKillBossRushRankModule, Dot.RED_DOT_TYPE_RANK_FIRST_KILL_BOSS_TAB)],
  [T.ACTIVITY_TYPE_RANK_ARENA_SCORE, rushRank(ArenaRushRankModule, Dot.RED_DOT_TYPE_RANK_ARENA_SCORE_TAB)],
  [T.ACTIVITY_TYPE_RANK_TOWER, rushRank(TowerRushRankModule, Dot.RED_DOT_TYPE_RANK_TOWER_TAB)],
  [T.ACTIVITY_TYPE_NEW_SERVER_TASK, { redDot: Dot.RED_DOT_TYPE_ACTIVITY_NEWSERVER_TASK, open: openBounties }],
  [T.ACTIVITY_TYPE_DISCOUNT_MONTH_CARD, { redDot: pb.RED_DOT_TYPE.RED_DOT_TYPE_DISCOUNT_MONTH_CARD, open: openMonthCards }],
]);
// Runs on import, so hubPages has this entry only after something has loaded this module.
hubPages.set(pb.ACT_ENTER_TYPE.ACT_ENTER_TYPE_NEW_SRV, { types: hubRows, file: 'src/activities/signin/hub/hubRows.ts' });

/** An activity's end. For discounted monthly cards, this is the end of the player's own discount. */
export function endOf({ ActivityType, EndTime }: pb.ActivityInfo): number {
  if (ActivityType !== T.ACTIVITY_TYPE_DISCOUNT_MONTH_CARD) return EndTime;
  // With an EndTime of 5000 and a DiscountEndTime of 3000, the result is 3000. If the card item,
  // its discount data or the discount's end is missing, it falls back to 5000.
  return MouthlyCardModule.Instance.Data.getSuperCardItemData()?.discountCardData?.DiscountEndTime ?? EndTime;
}
