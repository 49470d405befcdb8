/*
 * Gathers the Chinese texts about items, bags, equipment and ways into one flat object. Names and
 * descriptions of items, monster cards and ways are derived from the same lists that the tables
 * use, so a new entry there brings its texts along. The remaining texts are written out by hand
 * under fixed keys.
 */
import { pb } from '#protocol/pb';
import { enumFamily, family, type Texts } from '../texts';
import { monsters } from '../world';
import { items } from './items';
import { cardIDOf } from './monsterCards';
import { ways } from './ways';

/**
 * Keys the chosen text by item id, to go with the `NameKey`, `DescKey` and `SourceKey` of
 * `PropList`. Items whose text is missing or empty are filtered out first, which is why the `!`
 * holds.
 */
const itemTexts = (prefix: string, text: 'name' | 'desc' | 'source') =>
  family(prefix, Object.fromEntries(items.filter(item => item[text]).map(item => [item.id, item[text]!])));

/**
 * Spreads and plain keys share one object, so a later entry silently replaces an earlier one with
 * the same key. The same goes for ids inside a family: two ways of one `type` would leave only the
 * later name and description. Card names add 卡 to the monster's name and must use `cardIDOf`, as
 * `MonsterCard` does, or its keys would find no text. `satisfies` checks the shape but keeps the
 * exact keys in the type.
 */
export default {
  ...itemTexts('prop_name_', 'name'),
  ...itemTexts('prop_desc_', 'desc'),
  ...itemTexts('prop_source_', 'source'),
  prop_name_rune: '符文',
  prop_desc_rune: '镶嵌在符文盘上，为全队提供属性。',
  prop_name_equip: '装备',
  prop_desc_equip: '佩戴后可以提升属性，鉴定后还会获得随机属性。',
  prop_name_daemon: '守护灵',
  prop_desc_daemon: '陪伴英雄战斗的伙伴，可以升星。',
  prop_name_scroll: '副本卷轴',
  prop_desc_scroll: '使用后可以前往对应的副本。',
  ...family('monster_prop_name_', Object.fromEntries(Object.values(monsters).map(monster => [cardIDOf(monster), `${monster.name}卡`]))),
  monster_prop_desc: '记录着怪物习性的卡片，可以在图鉴中激活。',
  monster_prop_source: '击败对应的怪物有概率获得',

  ...family('get_way_type_name_', Object.fromEntries(ways.map(way => [way.type, way.name]))),
  ...family('get_way_type_desc_', Object.fromEntries(ways.map(way => [way.type, way.desc]))),

  ...enumFamily('prop_overflow_toast_', pb.PROP_ID, {
    PROP_ID_INIT: '背包已满，放不下的物品已存入邮件',
    PROP_ID_MEAT: '肉已经达到储存上限',
    PROP_ID_WOOD: '木材已经达到储存上限',
    PROP_ID_MINE: '蓝晶矿已经达到储存上限',
  }),

  bag_not_enough: '背包满了，请先整理',
  bag_unlock_first_tip: '请先解锁前面的格子',
  bag_own_count: '当前格子数：{0}',
  bag_min_unlock_count: '至少需要解锁1个格子',
  bag_max_unlock_count: '已经是可解锁的最大数量',

  buff_prop_use_success: '使用成功',
  buff_prop_empty_tip: '当前没有生效中的增益',
  buff_prop_time: '持续时间：',

  prop_choice_chest_tip: '请选择想要的物品，打开宝箱即可获得',
  gift_limit_name: '限购：{0}/{1}',
  shop_current_own: '当前拥有：{0}',
  pack_quick_limit_tip: '今日购买次数已用完',

  equip_rune_break_tips: '请选择要分解的{0}品质',
  equip_tip_decompose: '选中的装备品质较高，分解后无法恢复，确定要分解吗？',
  rune_tip_decompose: '选中的符文品质较高，分解后无法恢复，确定要分解吗？',
  equip_onekey_not_exist_tip: '没有符合条件的装备',
  equip_select_quality_tab_tip: '请先选择品质',
  equip_cant_identity_tip: '没有可以鉴定的装备',
  equip_level_decompose_tips: '选中的女神装备中包含{0}的装备，确定要分解吗？',
  equip_level_decompose_tips2: '选中的英雄装备中包含{0}的装备，确定要分解吗？',
  equip_level_tip_decompose: '等级较高',
  equip_quality_tip_decompose: '品质较高',
  refine_equipment_level_all: '全部等级',
  refine_equipment_level_select: '{0}级',
  ...enumFamily('refine_equipment_pos_', pb.EQUIPMENT_POS, {
    EQUIPMENT_POS_BASIC_6: '全部部位',
    EQUIPMENT_POS_WEAPON: '武器',
    EQUIPMENT_POS_OFFHAND: '副手',
    EQUIPMENT_POS_CLOAK: '披风',
    EQUIPMENT_POS_HELMET: '头盔',
    EQUIPMENT_POS_ARMOR: '铠甲',
    EQUIPMENT_POS_BOOTS: '战靴',
    EQUIPMENT_POS_RING: '戒指',
    EQUIPMENT_POS_NECKLACE: '项链',
    EQUIPMENT_POS_EMBLEM: '徽章',
  }),

  equip_tip_name: '{0}·{1}',
  equip_tip_level_arrived: '队伍达到{0}级后可佩戴',
  equip_tip_locked: '该装备已锁定，无法分解',
  equip_tip_picked: '佩戴中，无法分解',
  equip_tip_notidently: '未鉴定的装备无法分解',
  rune_tip_locked: '该符文已锁定，无法分解',
  rune_tip_picked: '使用中，无法分解',
  equip_wear_level: '穿戴等级',
  equip_identity_single: '鉴定',
  equip_un_identity_name: '未鉴定的装备',
  equip_none_random_property: '暂无随机属性',
  equip_enchant_property: '附魔属性',
  equip_none_enchant_property: '暂无附魔属性',
  equip_enchant_lock: '附魔后解锁',
  equip_suit_property: '套装属性',
  equip_none_suit_property: '暂无套装属性',
  equip_enchant_suit_count: '{0}件套',
  illustrated_score_title: '评分:',
  illustrated_random_attr_info: '随机属性',
  user_title_puton: '佩戴',
  goddess_name_3: '符文',
} satisfies Texts;
