/*
 * Describes a walk through the guild screens as data: nested stops, where the inner ones are
 * reached from the view that encloses them. The first branch needs a player who is in a guild. The
 * later ones make him hand over and leave, look at the search for guilds, and then have the peer
 * take him back. That order matters because the same leg is walked several times, and the next
 * walk starts at the guild city again.
 */
import { buildings } from '#content/world';
import { backHome, building, ifAsked, inRow, peer, playing, takeRewards, wait } from '../steps';
import { at, type Leg, named, once, passing, slow, tab } from '../stops';

/**
 * The row's text picks the right donate button, so donate('木材') looks for the row "筹集1600木材". The
 * result is spread into a longer way.
 */
const donate = (what: string) => [inRow(`筹集1600${what}`, 'donateBtn'), 'btnMax', 'btnDonate'];
const handOver = ['gonghuibtn', 'gonghuidatingbtn', 'GuildHallView/公会大厅', 'headIcon@3', 'transferBtn', 'okBtn', wait(1)];
/**
 * The second confirmation doesn't come every time, so it is only tapped when it can be reached.
 */
const leave = ['quitBtn', 'btnOK', ifAsked('btnOK'), wait(2)];

/**
 * In the upgrade stop, `takeRewards` closes the reward window between the two donations. After the
 * boss fight, the last tab opens nothing: it waits for the world's map.
 */
export const guild: Leg = [
  at(
    'GuildCityView',
    'gonghuibtn',
    at(
      'GuildHallView',
      'gonghuidatingbtn',
      tab('公会大厅', 'GuildHallView/公会大厅'),
      at('GuildPrivilegeView', 'infoBtn'),
      at('GuildHallMemberView', '成员详情'),
      at('GuildAppointView', ['headIcon@3', 'appointBtn']),
      at(
        'GuildManageView',
        'manageBtn',
        at('GuildChangeNameView', 'editNameBtn'),
        at('GuildEditNoticeView', 'editNoticeBtn'),
        at('GuildEmblemView', 'changeIconBtn'),
        tab('入会申请'),
      ),
      tab('公会动态'),
      tab(
        '公会等级',
        '公会等级',
        once(
          at(
            'GuildUpgradeTaskView',
            'upgradeBtn',
            at('GuildUpgradeDonateView', 'donateBtn@0'),
            slow(2, at('GuildLevelUpgradedView', [...donate('木材'), takeRewards, ...donate('蓝晶矿')])),
          ),
        ),
      ),
    ),
    at(
      'ExclusiveEquipmentChestView',
      'zhuanshuwuqibtn',
      once(at('ExclusiveEquipmentChestLevelPreviewView', 'chestLevelBtn')),
      at('ExclusiveEquipmentChestQualityTipView', [ifAsked('激活宝箱'), wait(2), 'luckDetailBtn']),
    ),
    named('guild', at('BlackMarketView', 'gonghuishangdianbtn')),
    at(
      'GuildBossPlayMainView',
      '公会挑战',
      at('GuildBossAddBuffView', 'addBuffBtn'),
      at('GuildBossRewardMainView', 'rewardBtn'),
      at(
        'GuildBossRankMainView',
        'rankBtn',
        at('GuildBossMyselfDetailView', 'detailBtn@0', at('CommonReportBossDetailView', 'GuildBossMyselfDetailView/detailBtn@0')),
        tab('公会排行', '公会排行', at('GuildBossRankDamageView', 'detailBtn@0')),
      ),
      at('CommonTeamLessTipView', 'fightBtn'),
      passing('FunctionTipsView', ['fightBtn', ifAsked('continueBtn')], 1),
      passing('GuildBossBattleMainView', playing('away'), 4),
      slow(2, at('GuildBossBattleWinView', ['btnExit', '结束挑战'])),
      tab('after the fight', backHome),
    ),
  ),
  once(
    at(
      'GuildSearchView',
      [...handOver, ...leave, 'gonghuibtn'],
      at('GuildDetailView', 'viewBtn@0'),
      at('GuildCreateView', 'createBtn', at('GuildEditNameView', 'editNameBtn')),
    ),
  ),
  once(named('again', at('GuildCityView', [peer('guildTakesHimBack'), building(buildings.guildGate)]))),
];
