import { family, type Texts } from '../texts';

/** Highlights the words in [brackets]. */
const stressed = (texts: Texts): Texts =>
  Object.fromEntries(Object.entries(texts).map(([key, text]) => [key, text.replace(/\[(.+?)\]/g, '<color=#c4441c>$1</color>')]));

/** The tutorial's texts. The guide is the spirit of an old mirror. The knight speaks the lines 1, 2, 4, 12 and 15 of the opening. */
export const lessonTexts = stressed({
  // The first four lines and the seventh are repeated for players whom the stone king has caught. By then they know the mirror, and aren't
  // alone.
  ...family('novice_tip_content', {
    1: '唔……头好痛。',
    2: '刚才……发生了什么？',
    3: '你醒啦！我们在[晨星岛]的沙滩上。',
    4: '我不是在做梦吧？',
    7: '有我[鉴灵]带路，别怕！',
    15: '对了，我的同伴呢？',
    16: '就在前面！先看那边——',
    9: '岛上爬满了[史莱姆]。',
    10: '你的同伴饿倒了。',
    11: '打倒史莱姆，拿[3块肉]救他！',
    12: '交给我吧！',
    13: '按住屏幕[拖动]，就能前进。',
    14: '在怪物身边[停下]，会自动出手。',
    5: '糟了！惊醒了[石王]，快逃！',
    6: '[沿着小路]跑，尽头有[传送法阵]！',
    8: '石王睡着了，快去[传送法阵]！',
  }),
  Novice_ForcedTeleportation_content: '被追上了！我这就带你们离开！',
  ...family('novice_tip2_content', {
    1: '雾散了，可城里空无一人。',
    2: '先让[酒馆]重新开张吧！',
    3: '客人上门了，快进[酒馆]看看！',
  }),
  ...family('novice_tip_', {
    atk_content1: '他还有气！需要[3块肉]。',
    atk_content2: '沿着小路去打[史莱姆]吧！',
    help_hero_content1: '肉够了，快去救他！',
    get_hero_content1: '太好了，多了一个同伴！',
    get_hero_content2: '左边是[主线任务]，完成后点它领奖。',
    get_hero_content3: '迷路时也点它，我来指路。',
    unlock_misty_content1: '前面的路被[迷雾]挡住了。',
    unlock_misty_content2: '点亮[雾灯]，迷雾就会散去！',
    go_next_map_content1: '呼……石王不敢靠近这里。',
    go_next_map_content3: '点法阵上方的[按钮]点亮它，[再点一次]就出发！',
    training_content1: '[训练场]能让[所有英雄]变强。',
    training_content2: '用[蓝晶矿]点亮第一项训练吧。',
    newtraining_content1: '蓝晶矿够了，先修好[训练场]吧！',
    shouhuling_content0: '是[守护灵]在回应你！',
    shouhuling_content1: '用[召唤券]孵出一只守护灵吧。',
    shouhuling_content2: '带上守护灵，英雄会更强。',
    find_more_partner_content1: '大家都变强了！练得越多，走得越远。',
    advanced_training_content1: '咦，是稀有的[赤晶矿]！',
    advanced_training_content2: '有了它，就能进行[进阶训练]！',
    pub_content1: '花些[金币]，客人就会入队。',
    pub_content2: '今天的客人不简单，快[招募]！',
    pub_content3: '好厉害的新同伴！',
    pub_content4: '出发之前，先[饱餐一顿]吧。',
    pub_content6: '英雄吃[肉]就能提升[等级]。',
    pub_content7: '肉多的时候，别忘了其他同伴。',
    pub_content5: '都[上阵]了，[传送出城]吧！',
    help_last_hero_content1: '驱散[迷雾]的雾灯，要用阿木的[提灯]点亮。',
    help_last_hero_content2: '木材不够的话，在[树]旁停下就能砍。',
    select_hero_content1: '在这里安排谁[上阵]，看完就关上它吧。',
    goddess_content1: '[女神像]苏醒了，她会庇护整支队伍。',
    more_game_opration_content1: '地上出现[红色区域]时，赶快走开！',
    more_game_opration_content2: '打不过就[回城]升级和训练。',
    more_game_opration_content3: '修好的[传送阵]之间可以往返。',
    save_all_hero_content1: '先把岛上的[所有同伴]都救起来吧！',
  }),
  ...family('novice_heroEquipment_content', {
    1: '你的背包里有一件[武器]呢。',
    2: '快让英雄[装备]上它吧！',
  }),
});
