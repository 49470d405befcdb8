/*
 * Describes the walk through heroes, training, recruiting and daemons as nested stops. Heroes are
 * tapped by the names that the game's content gives them, so the ways follow a renamed hero. The
 * hero view is visited with several heroes because awakening and star upgrades start from
 * different ones. Upgrades and automatic recruiting are marked `once`, since they use something
 * up.
 */
import { heroes as cast } from '#content/world';
import { below, beside, firstIn, wait } from '../steps';
import { at, direct, type Leg, named, once, slow, tab } from '../stops';

/**
 * Destructured here so that the ways below can use `name` as the text to tap. The knight's name,
 * for example, opens the view in which a daemon is given to a single hero.
 */
const { dragonKing, stormSage, miner, knight } = cast;

/**
 * The captions 'awakened' and 'star' keep the pictures of the repeated hero view apart. `below`
 * scrolls the list until the miner can be tapped. The automatic recruiting is interrupted by a tap
 * beside it, and the tab 'stopped' then confirms the question. The last stop computes its
 * argument, the first hero of the current team, when it is opened.
 */
export const heroes: Leg = [
  at(
    'HeroManagementView',
    '英雄',
    at(
      'HeroDetailView',
      dragonKing.name,
      at('ElementAwakeAttrView', 'elementBtn'),
      at('CommonAttrInfoView', 'infoBtn'),
      at('HeroSkillDetailView', 'skill@0'),
      tab(
        '专属',
        '专属',
        at('AssistHeroSelectView', 'assistSlot'),
        at(
          'DaemonDeployedView',
          'daemonSlot',
          at('ChangeConfirmPopupView', '更换'),
          at(
            'DaemonCultivateView',
            '培养',
            once(at('PropDaemonTipView', 'PropItemView')),
            once(slow(2, at('DaemonUpgradeSuccView', 'upgradeBtn'))),
          ),
        ),
        at(
          'ExclusiveEquipmentLineUpMainView',
          'exclusiveSlot',
          at('ExclusiveEquipSkillView', 'detailBtn'),
          at('ExclusiveEquipmentLevelUpMainView', '强化'),
        ),
      ),
      tab('装备'),
      tab('升星'),
      tab('觉醒', '觉醒', at('HeroAwakeningInfoView', 'awakeingInfoBtn'), at('HeroAwakeningDetailView', '前往觉醒')),
    ),
    named(
      'awakened',
      at(
        'HeroDetailView',
        [stormSage.name, '觉醒'],
        at('ElementAwakeView', 'HeroAwakeningView/elementBtn', at('ElementAwakeUnLockView', 'singleItem')),
      ),
    ),
    once(
      named(
        'star',
        at('HeroDetailView', [below(miner.name), '升星'], slow(2, at('HeroUpgradeSuccView', ['breakBtn', wait(1), 'upgradeBtn']))),
      ),
    ),
    tab('布阵'),
  ),
  at('TrainingGroundView', 'tianfubtn', at('TrainingAttrPopupView', 'trainingNode@6')),
  at(
    'PubMainView',
    'zhaomubtn',
    at('PubUpHeroSelectView', 'bonusImg'),
    at('PubHelpView', 'helpBtn'),
    at('PubReFreshComfirmView', 'reFreshBtn'),
    tab(
      'tavern',
      firstIn('tabContainer'),
      at(
        'PubAutoRecruitSettingView',
        'recruitSettingBtn',
        once(
          at('PubAutoRecruitDisplayView', ['金色英雄', 'maxBtn', 'saveBtn'], at('SystemConfirmPopupView', beside, tab('stopped', '确认'))),
        ),
      ),
    ),
  ),
  at('DaemonDrawView', 'shouhulingbtn', at('DaemonDrawHelpView', 'helpBtn'), at('DaemonHeroView', '前往出战')),
  at('DaemonWearView', ['更多', '守护灵'], at('DaemonWearHeroView', 'wearBtn', at('DaemonSingleDeployedView', knight.name))),
  direct('HeroAttrInfoView', 'heroes show their attributes in the common window', game => [
    game.client.services.TeamModule.getCurTeamHeroAry()[0],
  ]),
];
