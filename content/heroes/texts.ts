/*
 * Collects the texts about heroes: names from the world, labels of enum values, generated growth
 * texts and the texts of views, followed by single messages.
 */
import { pb } from '#protocol/pb';
import { enumFamily, family, named, type Texts } from '../texts';
import { heroes } from '../world';
import { growthTexts } from './growthTexts';
import { viewTexts } from './viewTexts';

/**
 * Where keys coincide the later entry wins, so the messages at the end would override
 * `growthTexts` and `viewTexts`. The numbers in braces are filled in by position and must stay as
 * they are when a text is reworded.
 */
export default {
  ...named('hero_name_', heroes),
  ...enumFamily('hero_quality_', pb.HERO_QUALITY, {
    HERO_QUALITY_GRAY: '灰色',
    HERO_QUALITY_WHITE: '白色',
    HERO_QUALITY_BLUE: '蓝色',
    HERO_QUALITY_PURPLE: '紫色',
    HERO_QUALITY_GOLD: '金色',
    HERO_QUALITY_RED: '红色',
    HERO_QUALITY_PLATINUM: '铂金',
  }),
  ...family('hero_attribute_type_', { 1: '力量', 2: '敏捷', 3: '智力' }),
  ...family('hero_position_', { 1: '坦克', 2: '战士', 3: '刺客', 4: '射手', 5: '法师', 6: '辅助' }),

  ...growthTexts,
  ...viewTexts,
  team_reached_max_tips: '上阵人数已满',
  team_level_break_succ_view_title: '突破成功',
  element_awake_feature_locked_tip: '{0}名同系英雄的元素觉醒达到{1}级后解锁',
  element_awake_feature_condition_tip: '需要元素觉醒{0}级的同系英雄{1}名',

  daemon_exchange_btn: '更换',
  daemon_confirm_tips: '{0}正在守护{1}，确定要更换吗？',
} satisfies Texts;
