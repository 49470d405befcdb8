import { backHome, beside, fall, firstIn, icon, ifAsked, peer, playing, throughTemple, wait } from '../steps';
import { at, type Leg, past, slow, tab } from '../stops';

const fight = ['fightBtn', ifAsked('继续战斗'), ifAsked('确认')];
const again = [backHome, wait(3), ...fight, playing('away')];

export const timedModes: Leg = [
  at(
    'HavocTemplePlayMainView',
    [icon('神殿'), wait(1), beside],
    at('CommonTipView', firstIn('enemyAttrParent')),
    at('HavocTempleActivityMainView', 'HavocTemplePlayMainView/基金', at('HavocTempleFundActivityPayView', '解锁基金')),
    past('HavocTempleBattleTipsView', fight, 0.6),
    past('HavocTempleBattleMainView', [], 3),
    past('HavocTempleBattleRespawnView', fall('heroes', 'HavocTempleBattleRespawnView'), 1),
    slow(2, at('HavocTempleBattleLoseView', 'cancelBtn')),
    slow(2, at('HavocTempleBattleWinView', [...again, throughTemple])),
    tab('after the fight', backHome),
  ),
  at(
    'ThreeKingDomsPlayMainView',
    [icon('三国'), wait(1), beside],
    at('ThreeKingDomsActivityMainView', 'ThreeKingDomsPlayMainView/基金', at('ThreeKingDomsFundActivityPayView', '解锁基金')),
    past('ThreeKingDomsBattleTipsView', [peer('battleIsShort'), ...fight], 0.6),
    past('ThreeKingDomsBattleMainView', [], 3),
    past('ThreeKingDomsChooseBuffView', fall('foes', 'ThreeKingDomsChooseBuffView'), 1),
    past('ThreeKingDomsBattleRespawnView', ['cards@0', fall('heroes', 'ThreeKingDomsBattleRespawnView')], 1),
    slow(2, at('ThreeKingDomsBattleLoseView', '放弃')),
    slow(
      2,
      at('ThreeKingDomsBattleWinView', [
        ...again,
        fall('foes', 'ThreeKingDomsChooseBuffView'),
        wait(1),
        'cards@0',
        fall('foes', 'ThreeKingDomsBattleWinView'),
      ]),
    ),
    tab('after the fight', backHome),
  ),
];
