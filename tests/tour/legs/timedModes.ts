/*
 * Walks through two modes that are fought on maps of their own. In both, the first fight is lost
 * on purpose to see the respawn and defeat views, and a second one is won. Each branch ends by
 * waiting for the world's map.
 */
import { backHome, beside, defeat, firstIn, icon, ifAsked, peer, playing, throughTemple, wait } from '../steps';
import { at, type Leg, passing, slow, tab } from '../stops';

/**
 * Either question may be missing, so both are optional.
 */
const fight = ['fightBtn', ifAsked('继续战斗'), ifAsked('确认')];
/**
 * Starts the second fight: the team must be home before the button can be tapped, and away before
 * anyone can be defeated.
 */
const again = [backHome, wait(3), ...fight, playing('away')];

/**
 * In the second mode, a card has to be chosen after the first foes fall, before the fight can go
 * on.
 */
export const timedModes: Leg = [
  at(
    'HavocTemplePlayMainView',
    [icon('神殿'), wait(1), beside],
    at('CommonTipView', firstIn('enemyAttrParent')),
    at('HavocTempleActivityMainView', 'HavocTemplePlayMainView/基金', at('HavocTempleFundActivityPayView', '解锁基金')),
    passing('HavocTempleBattleTipsView', fight, 0.6),
    passing('HavocTempleBattleMainView', [], 3),
    passing('HavocTempleBattleRespawnView', defeat('heroes', 'HavocTempleBattleRespawnView'), 1),
    slow(2, at('HavocTempleBattleLoseView', 'cancelBtn')),
    slow(2, at('HavocTempleBattleWinView', [...again, throughTemple])),
    tab('after the fight', backHome),
  ),
  at(
    'ThreeKingDomsPlayMainView',
    [icon('三国'), wait(1), beside],
    at('ThreeKingDomsActivityMainView', 'ThreeKingDomsPlayMainView/基金', at('ThreeKingDomsFundActivityPayView', '解锁基金')),
    passing('ThreeKingDomsBattleTipsView', [peer('battleIsShort'), ...fight], 0.6),
    passing('ThreeKingDomsBattleMainView', [], 3),
    passing('ThreeKingDomsChooseBuffView', defeat('foes', 'ThreeKingDomsChooseBuffView'), 1),
    passing('ThreeKingDomsBattleRespawnView', ['cards@0', defeat('heroes', 'ThreeKingDomsBattleRespawnView')], 1),
    slow(2, at('ThreeKingDomsBattleLoseView', '放弃')),
    slow(
      2,
      at('ThreeKingDomsBattleWinView', [
        ...again,
        defeat('foes', 'ThreeKingDomsChooseBuffView'),
        wait(1),
        'cards@0',
        defeat('foes', 'ThreeKingDomsBattleWinView'),
      ]),
    ),
    tab('after the fight', backHome),
  ),
];
