/*
 * Gathers the texts of festivals, mode events and their purchases into one flat map from key to
 * text. The words of a festival stand in one tuple, from which textsOf derives its name, motto and
 * banner texts under keys that contain the festival's key. The default export merges these with
 * fixed texts, and where two sources share a key, the later one wins.
 */
import { allFestivals, type Festival } from '#activities/collection/festivals';
import { pb } from '#protocol/pb';
import { enumFamily, family, type Texts } from '../texts';
import { cashTiers } from './goods';

type Words = readonly [name: string, motto: string, short: string, game: string, gameDesc: string, ticket: string];

const words: Readonly<Record<Festival['key'], Words>> = {
  DRAGON_BOAT: ['龙舟盛会', '鼓声起，千帆竞渡夺宝来', '龙舟', '龙舟夺宝', '翻开宝箱，找到钥匙更上一层', '龙舟券'],
  ENERGY_FOREST: ['能量森林', '一滴露珠，唤醒整片森林', '森林', '森林寻宝', '层层向上，大奖由你来选', '森林露珠'],
  MAGIC_LOTTERY: ['魔法之夜', '每颗扭蛋里都藏着惊喜', '魔法', '魔法扭蛋', '每批六颗扭蛋，带走心仪的', '魔法券'],
  CRAZY_LOTTERY: ['熔岩狂欢', '越爬越高，奖励越来越烫手', '狂欢', '狂欢夺宝', '一路攀上塔顶，赢取大奖', '狂欢券'],
  LUCKY_TURNTABLE: ['幸运庙会', '转一转，好运自然来', '幸运', '幸运转盘', '指针停在哪里，好礼就在哪里', '转盘券'],
  QIXI: ['七夕灯会', '放一盏花灯，许一个心愿', '七夕', '七夕许愿', '放飞花灯，争当幸运之星', '许愿花灯'],
};

/** Keys of the banner texts of two festivals, which number them. */
const numbered: Partial<Record<string, string>> = {
  DRAGON_BOAT: 'dragon_boat_entrance_desc_',
  ENERGY_FOREST: 'energy_forest_entrance_desc_',
};

/** What players call the members of a festival. */
export function memberNames({ key }: Festival) {
  // Takes the game's name as it stands and forms the others from the short name, so QIXI gets 七夕签到
  // for the sign-in. The banners reuse these names, which keeps both in step.
  const [, , short, game] = words[key];
  return { lottery: game, sign: `${short}签到`, holiday: `${short}七日`, task: `${short}任务` };
}

function textsOf(festival: Festival): Texts {
  const { key } = festival;
  const [name, motto, short, , gameDesc, ticket] = words[key];
  const { lottery, sign, holiday } = memberNames(festival);
  // The order matters for the festivals in numbered, since a banner's position becomes the number
  // in its key. A new banner belongs at the end, or the later descriptions move to other keys.
  const banners = [
    ['sign', sign, `每日登录，领取${ticket}`],
    ['holiday', holiday, '完成每日目标，开启积分宝箱'],
    ['lottery', lottery, gameDesc],
    ['rank', `${short}排行`, '冲击积分榜，赢取英雄碎片'],
    ['store', `${short}商店`, '限定好物，每日还有免费赠礼'],
  ];
  const own = `festival_${key}_`;
  // Positions count from 0 and keys from 1: the sign banner of DRAGON_BOAT gets
  // dragon_boat_entrance_desc_1, while that of QIXI gets festival_QIXI_sign_desc.
  const descKey = (kind: string, at: number): string => (numbered[key] ? `${numbered[key]}${at + 1}` : `${own}${kind}_desc`);
  return {
    ...family(own, { name, motto }),
    ...Object.fromEntries(banners.map(([kind, title]) => [own + kind, title])),
    ...Object.fromEntries(banners.map(([kind, , desc], at) => [descKey(kind, at), desc])),
  };
}

/**
 * Names of cash packs come from cashTiers, so a new tier brings its own text. Names of the modes'
 * funds are written out by hand and must match the keys of the plans. The satisfies clause checks
 * the map against Texts but keeps its exact type.
 */
export default {
  ...Object.fromEntries(allFestivals.flatMap(festival => Object.entries(textsOf(festival)))),
  ...family('dragon_boat_bussiness_tittle_', { fund: '基金', task: '任务', pack: '礼包' }),
  ...family('activity_common_', { free_name: '免费礼包', gem_name: '钻石礼包', ad_name: '视频礼包' }),
  ...enumFamily('common_task_refresh_', pb.REFRESH_TYPE, { REFRESH_TYPE_NONE: '活动任务', REFRESH_TYPE_DAILY: '每日任务' }),
  ...family('three_kingdoms_act_', {
    task_tittle_1: '活动任务',
    task_tittle_2: '完成任务，领取活动道具',
    pack_tittle_1: '限时礼包',
    pack_tittle_2: '活动期间专享，错过不再有',
    fund_normal: '免费奖励',
    fund_advanced: '基金奖励',
    fund_unlock_receive: '解锁得',
  }),
  ...family('havoc_temple_act_fund_', { normal: '免费奖励', advanced: '神殿秘藏' }),
  ...family('purchase_goods_name_event_', Object.fromEntries(cashTiers.map(({ key, name }) => [key, name]))),
  ...family('purchase_goods_name_fund_', { havocTemple: '神殿基金', threeKingdoms: '三国基金' }),
  bounty_tasks_btn_go: '前往',
  common_value_name: '超值',
  common_reward_desc: '奖励',
  help_tittle_common_rank_server: '跨服排行规则',
  help_desc_common_rank_server: '各区服按照本服玩家获得的活动积分排名。\n活动结束后，排名奖励通过邮件发放。',
} satisfies Texts;
