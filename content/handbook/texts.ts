/*
 * Makes the handbook's texts. Names and descriptions of pages and groups come from `pages`, under
 * keys built from the same ids as the tables, and the fixed labels are added after them.
 */
import { enumFamily, type Texts } from '#content/texts';
import { typeOfTag } from '#heroes/growth/handbook/tags';
import { pb } from '#protocol/pb';
import { groupID, type Page, pages } from './book';

function textsOf(page: Page): [key: string, text: string][] {
  // Type 1 and tag 3 give `1_3`, so the title of that page's first group is
  // `illustrated_title_1_3_301`.
  const key = `${typeOfTag(page.tag)}_${page.tag}`;
  // `about` is split by position: the first text goes to the top of the page, the second to the
  // bottom.
  return [
    [`illustrated_tab_btn_type_${key}`, page.name],
    [`illustrated_des_top_${key}`, page.about[0]],
    [`illustrated_des_bottom_${key}`, page.about[1]],
    ...page.groups.map((group, i): [string, string] => [`illustrated_title_${key}_${groupID(page, i)}`, group.name]),
  ];
}

/**
 * Later entries replace earlier ones with the same key, so a fixed label would win over a
 * generated text.
 */
export default {
  ...Object.fromEntries(pages.flatMap(textsOf)),
  ...enumFamily('illustrated_title_type_', pb.ILLUSTRATED_TYPE, {
    ILLUSTRATED_TYPE_HERO: '英雄图鉴',
    ILLUSTRATED_TYPE_MONSTER: '怪物图鉴',
    ILLUSTRATED_TYPE_EQUIPMENT: '装备图鉴',
    ILLUSTRATED_TYPE_AUXILIARY: '珍藏图鉴',
  }),
  illustrated_title: '冒险图鉴',
  illustrated_unlock_tip: '队伍{0}级解锁',
  illustrated_group_can_active: '已集齐，可激活加成',
  illustrated_group_active_succ: '{0}的加成已激活',
  illustrated_active_all_hero_succ: '{0}收录了新的条目',
  illustrated_can_active: '可激活',
  illustrated_can_store: '可存入',
  illustrated_got: '已收录',
  illustrated_not_get: '尚未收录',
  illustrated_active_attr_info: '激活属性',
  illustrated_store_attr_info: '存入属性',
  illustrated_store: '已存入图鉴',
  illustrated_take_out: '已从图鉴取出',
} satisfies Texts;
