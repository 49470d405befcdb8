/*
 * Lays out the tour through the bag, the buff details and the handbook. Nested stops start from
 * the view around them, so their steps name just what to press there. In a step such as
 * PropItemView@2, the Tourist splits off the number after the @ and passes it on as an index, with
 * -1 if there is none. The peer step comes before the tap on 图鉴, so the handbook's statuses are
 * already cleared when it opens.
 */
import { goods } from '#content/items/items';
import { below, beside, ifAsked, item, peer, wait } from '../steps';
import { at, type Leg, named, once, passing, tab } from '../stops';

/**
 * The two potions depend on their order: expPotion is used first, so that using the minor one
 * meets a running buff and leads to BuffPropReplaceView.
 */
export const bag: Leg = [
  at(
    'BagMainView',
    ['更多', '背包'],
    at('PropNormalTipView', 'PropItemView@0'),
    at('PropExclusiveEquipTipView', 'PropItemView@2'),
    at('RandomChestTipView', item(goods.woodenChest), at('RewardDisplayView', '使用')),
    at('AllChoiceChestTipView', item(goods.supplyChest)),
    at('ChoiceChestTipView', item(goods.heroChest)),
    at('PropBuffTipView', item(goods.expPotion), once(passing('ToastPopupView', '使用'))),
    named('weaker', at('PropBuffTipView', item(goods.minorExpPotion), at('BuffPropReplaceView', '使用'))),
    at('BagUnlockView', below('tipCanGetObj')),
    tab(
      '女神装备',
      '女神装备',
      at('PropEquipTipView', 'PropItemView@0'),
      once(passing('RewardTopTipsView', ['PropItemView@12', '分解', ifAsked('btnOK')], 0.3)),
      at('BagOnekeyEquipDismentView', '一键分解'),
    ),
    tab('英雄装备'),
    tab('符文', '符文', at('RuneTipView', 'PropItemView@0'), at('BagOnekeyDismentView', '一键分解')),
    tab('神器'),
  ),
  at('BuffPropDetailView', '增益'),
  at(
    'IllustratedPopupView',
    [peer('handbookIsUnread'), '图鉴'],
    at(
      'IllustratedCategoryView',
      '英雄图鉴',
      once(at('ClipActiveSuccView', '敖烬')),
      once(at('GroupActiveSuccView', '激活@0')),
      once(at('IllustratedClipAttrView', '敖烬')),
    ),
    named('monsters', at('IllustratedCategoryView', '怪物图鉴')),
    named(
      'equipment',
      at(
        'IllustratedCategoryView',
        '装备图鉴',
        once(at('IllustratedEquimentStoreView', ['entry@0', wait(2), beside, wait(2), ifAsked('点击空白区域关闭界面'), 'entry@0', '存入'])),
      ),
    ),
    named(
      'treasures',
      at(
        'IllustratedCategoryView',
        below('珍藏图鉴'),
        once(at('IllustratedAuxiliaryStoreView', ['符文', 'entry@0', wait(2), beside, wait(1), 'entry@0', '存入'])),
      ),
    ),
  ),
];
