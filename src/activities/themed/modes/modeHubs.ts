/*
 * Opens the business view of each event mode with tabs for its fund, tasks and packs. `tabsOf`
 * combines the mode's entry in `modeEvents` with the naming scheme of its prefabs and pictures.
 * The views add the currency and a list of task types, then leave the rest to `BusinessView.open`.
 */
import { type BusinessTab, BusinessView, pageKinds } from '#activities/business/BusinessView';
import { pb } from '#protocol/pb';
import { type ModeEvent, modeEvents } from './modeEvents';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    HavocTempleActivityMainView: HavocTempleActivityMainView;
    ThreeKingDomsActivityMainView: ThreeKingDomsActivityMainView;
  }
}

const { TASK_TYPE: T } = pb;

/**
 * `name` must match the asset folder exactly, including the capital D in `ThreeKingDoms`. For
 * `HavocTemple`, the fund's prefab path becomes
 * `Activity/HavocTemple/Prefabs/Fund/HavocTempleFundActivityMainView`.
 */
function tabsOf({ members, dots, reportPages }: ModeEvent, name: string, bgName: string): BusinessTab[] {
  const prefabs = { fund: `Fund/${name}FundActivity`, task: `Task/${name}Task`, pack: `Pack/${name}Pack` };
  // The order of `pageKinds` sets the order of the tabs and also numbers the pictures: the first
  // tab uses `btn_tab_0`. Reordering the kinds means renumbering the pictures.
  return pageKinds.map((kind, index) => ({
    activityType: members[kind],
    btnLangKey: `dragon_boat_bussiness_tittle_${kind}`,
    redDotEnum: dots[kind],
    reportPageID: reportPages.hub,
    shownPageID: reportPages[kind],
    sellsNothing: kind === 'task',
    prefabPath: `Activity/${name}/Prefabs/${prefabs[kind]}MainView`,
    bgPath: `Activity/${name}/Textures/ActivityBg/${bgName}_${index}`,
    selectedPath: `Activity/${name}/Textures/ActivityBg/btn_tab_${index}`,
  }));
}

export class HavocTempleActivityMainView extends BusinessView {
  /**
   * Without an argument, -1 is passed on, and `open` decides what to show.
   */
  override onShow(tabIndex = -1): void {
    const tasksInViewBelow = [
      T.TASK_TYPE_CHALLENGE_HAVOC_TEMPLE,
      T.TASK_TYPE_KILL_HAVOC_TEMPLE_BOSS,
      T.TASK_TYPE_KILL_HAVOC_TEMPLE_MONSTER,
      T.TASK_TYPE_ARRIVE_HAVOC_TEMPLE_LEVEL,
    ];
    this.open(
      { tabs: tabsOf(modeEvents.havocTemple, 'HavocTemple', 'havoc_activity_bg'), currency: 'HavocTemple', tasksInViewBelow },
      tabIndex,
    );
  }
}

export class ThreeKingDomsActivityMainView extends BusinessView {
  override onShow(tabIndex = -1): void {
    const tasksInViewBelow = [
      T.TASK_TYPE_CHALLENGE_HAVOC_TEMPLE,
      T.TASK_TYPE_KILL_THREE_KINGDOMS_MONSTER,
      T.TASK_TYPE_KILL_THREE_KINGDOMS_BOSS,
      T.TASK_TYPE_COMPLETE_THREE_KINGDOMS,
      T.TASK_TYPE_THREE_KINGDOMS_ROUND,
      T.TASK_TYPE_THREE_KINGDOMS_GET_SCORE,
      T.TASK_TYPE_THREE_KINDOMS_ACCUM_SCORE,
      T.TASK_TYPE_THREE_KINDOMS_LEVEL,
    ];
    this.open(
      { tabs: tabsOf(modeEvents.threeKingdoms, 'ThreeKingDoms', 'activity_bg'), currency: 'ThreeKingDoms', tasksInViewBelow },
      tabIndex,
    );
  }
}
