import { pb } from '#protocol/pb';
import type { Row } from '../table';
import { maps, monsters, teleports } from '../world';

/** The heroes' remarks on the map, and their occasions. */

const { HERO_BUBBLE_SCENE: S, HERO_BUBBLE_CONDITION: C } = pb;

/** Words for one occasion. If several remarks fit, the earlier ones come first. */
interface Remark extends Pick<Row<'HeroBubble'>, 'SceneParams' | 'Count'> {
  says: readonly string[];
  when?: pb.HERO_BUBBLE_CONDITION;
}
interface Moment {
  scene: Row<'HeroBubbleScene'>;
  /** Shows the words on a band across the screen, so that the player notices them in a fight. */
  isAlarm?: boolean;
  remarks: readonly Remark[];
}

const advice: readonly Remark[] = [
  { when: C.HERO_BUBBLE_CONDITION_DEPLOY, says: ['队伍里还有空位，再叫上一位同伴吧。'] },
  { when: C.HERO_BUBBLE_CONDITION_HERO_POWER, says: ['有更强的同伴还没上阵呢。'] },
  { when: C.HERO_BUBBLE_CONDITION_START_HERO_LEVEL, says: ['肉够了，帮我升级吧！'] },
];
/** An occasion on which heroes speak at most once in so many minutes. */
const every = (minutes: number, Scene: pb.HERO_BUBBLE_SCENE, ...says: string[]): Moment => ({
  scene: { Scene, CD: 60_000 * minutes },
  remarks: [{ says }],
});
const at = ({ id }: { id: number }, ...says: string[]): Remark => ({ SceneParams: [maps.homeland.id, id], says });

export const moments: readonly Moment[] = [
  {
    scene: { Scene: S.HERO_BUBBLE_SCENE_MOVE, LoginLimit: 1, BubbleCount: 2 },
    // General remarks. They also fit a dungeon, which has neither woods nor chests.
    remarks: [
      { says: ['出发吧，有大家在就不怕！', '走吧，我的脚都痒了！', '又是大干一场的日子！'] },
      { says: ['跟紧些，谁也别掉队。', '慢点儿，等等我！', '哎，谁踩我的脚？'] },
    ],
  },
  {
    scene: { Scene: S.HERO_BUBBLE_SCENE_BACK, DailyLimit: 10, Interval: 1 },
    remarks: [{ says: ['还是家里暖和。', '去酒馆看看有没有新面孔？', '闻到了吗？有人在烤肉！', '终于能坐下歇歇脚了。', '今晚吃什么？'] }],
  },
  {
    scene: { Scene: S.HERO_BUBBLE_SCENE_DEFEAT_BACK, BubbleCount: 2 },
    remarks: [
      { SceneParams: [monsters.stoneKing.id], says: ['石王蓄力的时候，记得躲开红色区域。'] },
      { SceneParams: [monsters.wolfLord.id], says: ['狼主会照出我们的影子，别看花眼。'] },
      { SceneParams: [monsters.chief.id], says: ['头目蓄力的时候，往旁边躲一步。'] },
      ...advice,
      { says: ['歇一会儿，再去讨回来！', '对手的招数，我都记住了。', '下回换我打头阵！'] },
    ],
  },
  {
    // Limited, so that frequent travellers hear something about each place, but not each time.
    scene: { Scene: S.HERO_BUBBLE_SCENE_TELEPORT, DailyLimit: 8, Interval: 1, CD: 60_000 },
    remarks: [
      at(teleports.fields, '风车转得真欢，风正好！', '麦子熟了，真香。'),
      at(teleports.pass, '这儿的矿石亮闪闪的！', '路不好走，当心脚下。'),
      at(teleports.ferry, '河风真舒服。', '过了桥就是对岸。'),
      at(teleports.graveyard, '这地方阴森森的……大家别走散。', '谁……谁在那边？'),
      at(teleports.dragonRidge, '好热……龙就在附近吧？', '小声点，别吵醒了龙。'),
      { SceneParams: [maps.farLand.id], says: ['海风真大，帽子都要飞了！', '这么远的地方，会有什么呢？'] },
      { says: ['传送真晕……下次走路行不行？', '到了！看看附近有什么。'] },
    ],
  },
  // Short, since a long line would cover the fight.
  every(1, S.HERO_BUBBLE_SCENE_BE_KILL, '我先歇会儿。', '你们小心！', '别管我，接着打！', '替我多打两下！', '哎哟，大意了……'),
  // Heroes in the area of the coming charge say these, too. So none of them asks to stay.
  every(1, S.HERO_BUBBLE_SCENE_MONSTER_SKILL, '大家小心！', '看准了再打！', '来吧，谁怕谁！', '别慌，稳住！', '该我们出手了！'),
  { ...every(1, S.HERO_BUBBLE_SCENE_MONSTER_CHARGE, '小心，它要放大招了！', '快离开红色区域！'), isAlarm: true },
  every(5, S.HERO_BUBBLE_SCENE_WOOD_FULL, '木材装不下啦，先用掉一些吧。'),
  every(5, S.HERO_BUBBLE_SCENE_MINE_FULL, '矿石装不下啦，去训练场用掉吧。'),
  every(1, S.HERO_BUBBLE_SCENE_TOWOER_TICKETS_RECOVER, '又可以去爬塔了。'),
  every(1, S.HERO_BUBBLE_SCENE_FREE_ARENA_CHALLENGE, '竞技场还有免费的挑战次数哦。'),
  every(1, S.HERO_BUBBLE_SCENE_EMAIL_REWARDS, '信箱里好像有新的奖励！'),
  every(1, S.HERO_BUBBLE_SCENE_RESOURCE_COLLECTION, '仓库都堆满了，快去收一收。'),
  every(1, S.HERO_BUBBLE_SCENE_REFRESH_OF_CHEST, '宝箱又刷新了，去看看吧。'),
];

/** All that heroes say. A text's id is its place here, from 1. */
export const sayings = [...new Set(moments.flatMap(({ remarks }) => remarks.flatMap(({ says }) => says)))];
