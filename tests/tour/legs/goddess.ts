/*
 * Lays out the tour through the goddess's equipment, blessings and runes, and then the enchanting
 * building. Stops that need a filled slot repeat the picking steps in their own way, since views
 * opened by an earlier stop are closed before the next one.
 */
import { buildings } from '#content/world';
import { beside, building, peer, wait } from '../steps';
import { at, type Leg, named, once, slow, tab } from '../stops';

/**
 * The wait keeps enchantBtn from being the last step of a way that ends here, as the Tourist lets
 * no time pass after a last tap.
 */
const enchant = ['快速添加', '确定', 'enchantBtn', wait(5)];

/**
 * Each refining happening stands directly before its refineBtn, because it settles just the next
 * outcome, and another attempt in between could use that up.
 */
export const goddess: Leg = [
  at(
    'GoddessMainView',
    building(buildings.goddess),
    at('GoddessLevelMainView', 'goddessLevel'),
    named('worn', at('PropEquipTipView', 'slot1', at('PropEquipSuitDetailView', 'suitHelp'))),
    at(
      'RefineMainView',
      '精炼',
      at('RefineLuckyStoneView', 'luckySlot'),
      at('RefineConfirmPopup', [peer('refiningSucceeds'), 'refineBtn'], at('RefineUpgradeSuccView', '确认')),
      at('RefineUpgradeFailedView', [peer('refiningFails'), 'refineBtn', '确认']),
    ),
    tab(
      '祝福',
      'GoddessItemView@0',
      at('GoddessBlessTotalAttrInfoView', 'attrBtn'),
      at('GoddessBlessInfoView', 'PropItemView', once(at('GoddessBlessActiveSuccessView', 'levelUpBtn'))),
    ),
    tab(
      '符文',
      'GoddessItemView@1',
      once(at('RunePlateAttrTipView', ['lattice3', '镶嵌', wait(1), 'plateAttrBtn@0'])),
      at('RuneLatticeTipView', 'lattice9'),
      at('RuneQualityAttrView', 'qualityAttrBtn'),
      at(
        'RuneComposeView',
        '符文合成',
        at('RuneComposeChooseView', 'composeSlot'),
        slow(2, at('RuneComposeSuccessView', ['一键放入', '合成'])),
      ),
    ),
  ),
  at(
    'EquipEnchantMainView',
    building(buildings.enchanting),
    at('EquipEnchantHelpView', 'helpBtn'),
    at('EnchantEquipPickView', 'piece'),
    at('EnchantEquipMaterialPickView', ['piece', 'pickItem@0', '确定', 'material1']),
    at('EnchantPropEquipAttrDetailView', 'piece'),
    at('EnchantEquipAttrFilterView', '快速添加'),
    at('EnchantEquipAttrSummaryView', ['快速添加', '确定', '属性一览']),
    once(at('EquipEnchantSuccessView', 'enchantBtn')),
    once(at('EquipEnchantResultConfirmView', [...enchant, beside, ...enchant, '替换'], tab('done', '确认'))),
  ),
];
