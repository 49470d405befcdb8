import { family, type Texts } from '../texts';

/** What stands in [brackets] is stressed. */
const stressed = (texts: Texts): Texts =>
  Object.fromEntries(Object.entries(texts).map(([key, text]) => [key, text.replace(/\[(.+?)\]/g, '<color=#c4441c>$1</color>')]));

/** What the tutorial says. The guide is the spirit of an old mirror; the knight speaks the lines 1, 2, 4, 12 and 15 of the opening. */
export const lessonTexts = stressed({
  // The first four and the seventh are said again by those whom the stone king has caught.
  ...family('novice_tip_content', {
    1: '唔……头好痛。这是哪里？',
    2: '我只记得一阵天旋地转，然后就什么都不知道了……',
    3: '你总算醒啦！这里是[晨星岛]，是我把你拖回沙滩上的。',
    4: '镜子……在说话？',
    7: '我是住在古镜里的[鉴灵]。别怕，跟着我走，准没错！',
    15: '对了，我的同伴！他们和我在同一条船上！',
    16: '他们也被冲上了岸，就在前面。不过，你先看那边——',
    9: '迷雾吞没了大陆，连这座小岛也爬满了[史莱姆]。',
    10: '你的同伴饿得站不起来了，得先给他找点吃的。',
    11: '打倒史莱姆就能得到[肉]，凑够[3块]就能救起他。',
    12: '交给我吧。剑还在，我就还能战斗！',
    13: '好样的！按住屏幕[拖动]，就能朝那个方向前进。',
    14: '走到怪物身边[停下]，你就会自动出手。沿着小路出发吧！',
    5: '糟了！灯光惊醒了沉睡的[石王]，现在的你们还不是它的对手！',
    6: '别回头，[沿着小路]一直跑！穿过雾散开的地方，尽头有一座[传送法阵]。',
    8: '石王又睡着了。趁现在，沿着小路去尽头的[传送法阵]吧！',
  }),
  Novice_ForcedTeleportation_content: '被追上了！撑住，我这就带你们离开这里！',
  ...family('novice_tip2_content', {
    1: '雾散了，村子也空了。想走得更远，我们还需要更多同伴。',
    2: '冒险者最爱往[酒馆]里钻，先让它重新开张吧！',
    3: '灯一亮，客人就上门啦。快进[酒馆]看看！',
  }),
  ...family('novice_tip_', {
    atk_content1: '他还有气！只是饿坏了，需要[3块肉]。',
    atk_content2: '沿着小路往前就有[史莱姆]。打倒它们，带着肉回来救他！',
    help_hero_content1: '肉够了！快去救起你的同伴吧。',
    get_hero_content1: '太好了，队伍里多了一个人！',
    get_hero_content2: '左边是[主线任务]，完成之后点一下就能领取奖励。',
    get_hero_content3: '不知道该去哪儿的时候也点它，我会指给你看。',
    unlock_misty_content1: '前面的路被[迷雾]挡住了，得想办法驱散它。',
    unlock_misty_content2: '点亮[雾灯]，迷雾就会散去。灯亮到哪里，我们就能走到哪里！',
    go_next_map_content1: '呼……总算赶到了，石王不敢靠近这里。',
    go_next_map_content3: '这座[传送法阵]通往大陆。先把它点亮，[再点一下]就能出发！',
    training_content1: '这里是[训练场]，训练的成果对[所有英雄]都有效。',
    training_content2: '用[蓝晶矿]点亮第一项训练试试。',
    newtraining_content1: '蓝晶矿有了，正好派上用场。先把[训练场]修好吧！',
    shouhuling_content0: '祭坛里有动静……是[守护灵]在回应你！',
    shouhuling_content1: '在这里可以用[召唤券]孵出守护灵。',
    shouhuling_content2: '让英雄带上守护灵，英雄就会变得更强。',
    find_more_partner_content1: '大家都变强了！雾里一定还困着别的同伴，继续往前走吧。',
    advanced_training_content1: '咦，这不是稀有的[赤晶矿]吗？',
    advanced_training_content2: '它能用于[进阶训练]，让更多英雄一起上阵！',
    pub_content1: '欢迎来到酒馆！花些[金币]，就能请客人加入队伍。',
    pub_content2: '今天来的这位可不简单，快[招募]看看！',
    pub_content3: '好厉害的新同伴！不过，雾里的怪物也越来越凶了。',
    pub_content4: '出发之前，先让大家[饱餐一顿]吧。',
    pub_content6: '吃[肉]就能提升英雄的[等级]，攻击和生命都会增长。',
    pub_content7: '就是这样！肉多的时候，别忘了其他同伴。',
    pub_content5: '最强的英雄都[上阵]了。接下来[传送出城]，真正的冒险开始啦！',
    help_last_hero_content1: '人都到齐了！前面的路被[迷雾]挡住，得点亮雾灯才能过去。',
    help_last_hero_content2: '点灯要用提灯和[5份木材]。不够的话，在[树]旁停下就能砍伐。',
    select_hero_content1: '救下的同伴都在这里，可以安排谁[上阵]。看完就关上它，继续沿着小路找人吧！',
    goddess_content1: '[女神像]苏醒了，她的祝福会庇护整支队伍。',
    more_game_opration_content1: '地上出现[红色区域]时赶快走开，那是怪物在蓄力。',
    more_game_opration_content2: '打不过也别硬撑，回村[升级]、[训练]之后再来。',
    more_game_opration_content3: '修好的[传送阵]之间可以随时往返。',
    save_all_hero_content1: '还有同伴倒在岛上，先把[所有人]都救起来吧！',
  }),
  ...family('novice_heroEquipment_content', {
    1: '差点忘了，你的行囊里还躺着一件[武器]呢。',
    2: '雾后的敌人更强，快让英雄[装备]上它吧！',
  }),
});
