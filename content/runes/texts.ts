/*
 * Holds the Chinese texts of the rune views, nearly all in one family with the prefix `rune_`.
 */
import { family, type Texts } from '../texts';

/**
 * `satisfies` checks the entries against `Texts` but leaves the export its own inferred type.
 */
export default {
  common_selected_count_tip: '已选择 {0}/{1}',
  ...family('rune_', {
    attr_main_tittle_name: '符文属性',
    compose_max_count_tip: '最多选择3枚符文',
    compose_purple_quality_tip: '放入的符文品质很高，合成后无法取回，确定要合成吗？',
    empty_lattice_tip: '还没有镶嵌符文',
    empty_rune_go_have: '还没有这类符文，去收集一些吧',
    not_enough_count_tip: '没有3枚同品质的闲置符文',
    not_have_condition_rune: '这类符文都已镶嵌在别处',
    plate_not_enough_tip: '镶嵌3枚主属性相同的符文即可激活',
    quality_active: '镶满符文即可激活（{0}/{1}）',
    tab_not_allow_change_tip: '合成需要同品质的符文，切换品质会清空已选的符文',
    unlock_total_lattice: '解锁全部符文格后开启',
  }),
} satisfies Texts;
