import { forms, page, popup, tip } from '../forms';

const celebration = { ...popup, clickEmptyEnabled: true };

export default {
  ...forms('System/Team/Prefabs', {
    HeroManagementView: page,
    HeroDetailView: page,
    HeroAttrInfoView: popup,
    HeroUpgradeSuccView: celebration,
    HeroSkillDetailView: tip,
    HeroAwakeningInfoView: popup,
    HeroAwakeningDetailView: page,
    AssistHeroSelectView: popup,
    BaseSelectTeamView: page,
    TeamLevelBreakView: popup,
    TeamLevelBreakSuccessView: celebration,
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
    PubHelpView: { ...popup, clickEmptyEnabled: true },
    PubReFreshComfirmView: { ...popup, clickEmptyEnabled: true },
    PubUpHeroSelectView: { ...popup, clickEmptyEnabled: true },
    ActivityPubUpPreviewView: popup,
  }),
  ...forms('System/Daemon/Prefabs', {
    DaemonHeroView: page,
    DaemonCultivateView: page,
    DaemonDeployedView: popup,
    DaemonSingleDeployedView: popup,
    DaemonDrawView: page,
    DaemonDrawHelpView: { ...popup, clickEmptyEnabled: true },
    DaemonUpgradeSuccView: celebration,
    DaemonWearView: page,
    DaemonWearHeroView: page,
  }),
  ...forms('System/ElementAwake/Prefabs', { ElementAwakeView: page, ElementAwakeAttrView: popup, ElementAwakeUnLockView: tip }),
};
