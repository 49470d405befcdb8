/*
 * Registers the views for heroes, the training ground, the pub, daemons and element awakening.
 * Each call to `forms` covers one prefab folder and gives its views a preset, and the results are
 * merged into one object.
 */
import { dismissible, forms, page, popup, tip } from '../forms';

/**
 * The results are spread in order, so a view name used under two folders would keep just the later
 * entry. A view that needs more than its preset spreads the preset and adds a field, as
 * `PubNewHeroView` does. An empty object, as for `TeamUpgradeView`, sets no option at all.
 */
export default {
  ...forms('System/Team/Prefabs', {
    HeroManagementView: page,
    HeroDetailView: page,
    HeroAttrInfoView: popup,
    HeroUpgradeSuccView: dismissible,
    HeroSkillDetailView: tip,
    HeroAwakeningInfoView: popup,
    HeroAwakeningDetailView: page,
    AssistHeroSelectView: popup,
    BaseSelectTeamView: page,
    TeamLevelBreakView: popup,
    TeamLevelBreakSuccessView: dismissible,
    // This view may open in the middle of a fight, so it blocks no input.
    TeamUpgradeView: {},
    TeamDefeatView: popup,
  }),
  ...forms('System/TrainingGround/Prefabs', { TrainingGroundView: page, TrainingAttrPopupView: tip }),
  ...forms('System/Pub/Prefabs', {
    PubMainView: page,
    PubNewHeroView: { ...page, forceFreshWhenIsShowing: true },
    PubAutoRecruitDisplayView: page,
    PubAutoRecruitSettingView: popup,
    PubHelpView: dismissible,
    PubReFreshComfirmView: dismissible,
    PubUpHeroSelectView: dismissible,
    ActivityPubUpPreviewView: popup,
  }),
  ...forms('System/Daemon/Prefabs', {
    DaemonHeroView: page,
    DaemonCultivateView: page,
    DaemonDeployedView: popup,
    DaemonSingleDeployedView: popup,
    DaemonDrawView: page,
    DaemonDrawHelpView: dismissible,
    DaemonUpgradeSuccView: dismissible,
    DaemonWearView: page,
    DaemonWearHeroView: page,
  }),
  ...forms('System/ElementAwake/Prefabs', { ElementAwakeView: page, ElementAwakeAttrView: popup, ElementAwakeUnLockView: tip }),
};
