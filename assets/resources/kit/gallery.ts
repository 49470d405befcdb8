/*
 * Builds sample pages from the kit's pieces, filled with fixed data. A page function makes its
 * pieces, sets their state through the components they return, and then lays them out in a column
 * or passes them to a helper such as `middle`. The exported `gallery` maps names to functions, so
 * nothing is built on import and each call gives a new tree. Except for `questions`, the entries
 * pass their page through `inWindow`, which adds the popup and the tab strip.
 */
import { pictureAt } from '#engine/assets/picture';
import '#art/folders/all';
import type { Node } from '#engine/node';
import { GameTime } from '#framework/clock/GameTime';
import { TimeFormatType } from '#framework/text/CommonConst';
import { toggleFlashLight } from '#framework/util/looks';
import { pb } from '#protocol/pb';
import '#ui/widgets/motion/FlashLight';
import type { ArtName } from '#art/pictures';
import { attributeGain, attributeLine, attributePair } from './attributes';
import { button, buttonParts, costButton, costLine, countDot, iconButton } from './buttons';
import { attributeRow, itemCell, menuIcon, rankRow } from './cells';
import { bar, checkBox, input, onOff, radio, slider } from './controls';
import { dropDown } from './dropDowns';
import { confirm, heading, popup, tabbed, tip, toast } from './frames';
import { type Member, memberRow } from './galleryRow';
import { grid, list } from './lists';
import { type Child, column, row, stack, wrap } from './node';
import { headIcon, heroIcon } from './portraits';
import { bigButton, chest } from './rewards';
import { label, rich, sprite } from './show';
import { countdown, divider, lock } from './smallParts';
import { stars } from './stars';
import { choice, innerTabs, pageDots, pages, pageTab, tabs } from './tabs';
import type { Quality } from './theme';

const grades: readonly Quality[] = [1, 2, 3, 4, 5, 6, 7];
/**
 * `cells` picks from these by quality minus one, `goodCell` by the remainder of its index, so the
 * order decides which picture meets which frame.
 */
const goods: readonly ArtName[] = [
  'icon/two-coins',
  'icon/cut-diamond/blue',
  'icon/log/amber',
  'icon/meat/red',
  'icon/ore/steel',
  'icon/key',
  'icon/present/purple',
];
/**
 * The order counts: `widgets` shows the first three as round heads and the rest as hero icons,
 * `cells` takes indexes 1 and 4, and `hall` repeats the whole list. With fewer than five entries
 * `cells` would throw on a missing name.
 */
const heroes = [
  { hero: 82006, name: '卫朔' },
  { hero: 83001, name: '绯月' },
  { hero: 84001, name: '屠岩' },
  { hero: 85001, name: '敖烬' },
  { hero: 84002, name: '凛雪' },
  { hero: 82002, name: '青禾' },
];
/**
 * The pages stretch their children to the full width. Wrapping a piece in this row keeps its own
 * width and centres it, which is why it is also used with a single child and a gap of 0.
 */
const middle = (gap: number, children: readonly Child[]): Node => row({ gap, justify: 'center' }, children);

function controls(): Node {
  const done = slider(260);
  done.progress = 0.4;
  const on = checkBox('今日不再提示');
  on.isOn = true;
  const full = bar(260);
  full.bar.progress = 0.64;
  full.label.string = '18460/25000';
  const hurt = bar(260, { colour: 'rose' });
  hurt.bar.progress = 0.3;
  // Made with `buttonParts` instead of `button` because the next line needs to reach the red dot.
  const lit = buttonParts('take', '领取');
  lit.dot.showRedDot(true);
  const off = onOff();
  off.isCheck = false;
  const time = countdown();
  // `init` takes a point on the game's clock, not a duration, so the sum gives the same time left
  // whenever the page is opened. Counted in seconds, 52566 is 14 hours, 36 minutes and 6 seconds.
  time.init(GameTime.getGameTime() + 52_566, TimeFormatType.HHMMSS);
  return column({ gap: 16, align: 'stretch', grow: 1 }, [
    middle(14, [lit, button('other', '再看看', { icon: 'icon/eyeball/silver' }), button('lose', '放弃')]),
    middle(14, [
      costButton('main', '升级', { icon: 'icon/two-coins', cost: '12.5万' }),
      button('main', '前往', { small: true }),
      button('rest', '已领取', { small: true }),
    ]),
    middle(14, [
      iconButton('icon/cog/silver'),
      iconButton('close', { disc: 'red' }),
      iconButton('question', { disc: 'blue' }),
      iconButton('arrowRight', { disc: 'gold' }),
      time,
    ]),
    heading('控件'),
    middle(20, [on, onOff(), off, radio('自动')]),
    middle(20, [full, hurt]),
    middle(20, [done]),
    middle(20, [input('请输入名字', { w: 300 }), dropDown(String, { title: '全部英雄' }).node.parent]),
    divider(560),
    rich('<b>攻击 <color=#EC4C48>+128</color></b>，持续<u>三</u>回合。<outline color=black width=2><color=#FFD76A>暴击</color></outline>', {
      wrap: true,
    }),
    middle(20, [lock({ pin: undefined }), flashing()]),
  ]);
}
/** A button with a light that runs over it every few seconds. */
function flashing(): Child {
  const made = sprite('buttonBlue', 300, 84);
  toggleFlashLight(made, true, { timeInterval: 0.1 });
  return made;
}

function switching(): Node {
  const scopes = tabs(['世界', '跨服', '公会'], { make: choice, w: 420 });
  scopes.group.SelectedIndex = 0;
  const inner = innerTabs();
  inner.loadData([{ content: '普通商店' }, { content: '精英商店', lock: true, lockTips: '二十级开启' }]);
  // The index refers to the entries just loaded, so the choice comes after `loadData`. The second
  // entry is locked and brings its own tip.
  inner.selectCur(0);
  const dots = pageDots({ justify: 'center' });
  dots.setIndicatorCount(5, 1);
  // One row shows three states: index 0 is chosen, index 1 has the red dot and index 2 is locked.
  // The callback receives the dot to switch and uses the `i` of its own turn.
  const hard = ['普通', '精英', '噩梦'].map((btnTxt, i) => {
    const made = pageTab();
    made.setData(i, { btnTxt, isLock: i === 2, checkRedDot: (_, dot) => dot.showRedDot(i === 1) });
    made.setStatus(i === 0);
    return made;
  });
  const sheet = (text: string): Node => stack({ h: 90, bg: 'card' }, [label(text, { colour: 'soft' })]);
  const cells = grid<number>(goodCell, { h: 290, gap: 8 });
  // The items are the numbers 0 to 599, each equal to its index. `goodCell` therefore never reads
  // the item and works from the index alone.
  cells.setDataSource(Array.from({ length: 600 }, (_, i) => i));
  return column({ gap: 18, align: 'stretch', grow: 1 }, [
    heading('选项卡'),
    middle(0, [scopes]),
    middle(4, hard),
    middle(0, [inner]),
    pages([
      ['今日', sheet('今天的任务')],
      ['本周', sheet('这一周的任务')],
      ['成就', sheet('所有的成就')],
    ]),
    dots,
    heading('六百件物品'),
    cells,
  ]);
}
function goodCell(): Node {
  const made = itemCell();
  // The cell has no row component of its own; it is filled by this event. Index 8 gives goods[1],
  // the blue diamond, and grades[2], which is quality 3, with the count "8". Picture and frame
  // pair up anew from index 42. All three parts are written each time, so nothing stays from an
  // earlier index.
  made.root.on('item-visible', (index: number) => {
    made.icon.frame = pictureAt(`Art/${goods[index % goods.length]}`);
    made.frame.frame = pictureAt(`Art/quality${grades[index % 6]}`);
    made.count.string = String(index);
  });
  return made.root;
}

function cells(): Node {
  // Qualities start at 1 and `goods` at 0, hence the minus one: quality 3 shows the amber log with
  // a count of 360.
  return column({ gap: 16, align: 'stretch', grow: 1 }, [
    wrap(
      { gap: 8 },
      grades.slice(0, 6).map(quality => itemCell({ quality, icon: goods[quality - 1], count: String(quality * 120) })),
    ),
    attributeRow('icon/broadsword/steel', '攻击', '3820', { gain: '+128' }),
    attributeRow('icon/round-shield/blue', '防御', '1250'),
    ...[1, 4].map(place => {
      // `place` serves as the rank, the index into `heroes` and the id of the avatar's frame. As
      // the index counts from 0, rank 1 shows the second hero.
      const made = rankRow();
      made.show({ rank: place, name: heroes[place].name, detail: '1服', value: '928.5万' });
      made.head?.showWithConfig({ avatarId: heroes[place].hero, avatarURL: '', avatarFrameId: place, titleId: 0, level: 86 });
      return made;
    }),
  ]);
}

/** Pieces that modules fill: costs, chests, faces and attributes. */
function widgets(): Node {
  const { AVAILABLE_TYPE_UNABLE, AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;
  const chests = [AVAILABLE_TYPE_COMPLETE, AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_UNABLE].map((type, i) => {
    const made = chest({ picture: pictureAt(`System/ChestIcon/${i + 1}`) });
    // The last argument grows with the chest: 20, 40 and 60, beside pictures 1, 2 and 3.
    made.updateItem(type, null, undefined, null, true, (i + 1) * 20);
    return made;
  });
  const heads = heroes.slice(0, 3).map(({ hero }, i) => {
    const made = headIcon({ w: 92 });
    // The levels are 0, 30 and 60, so the page also shows a head at level zero.
    made.showWithConfig({ avatarId: hero, avatarURL: '', avatarFrameId: i + 1, titleId: 0, level: i * 30 });
    return made;
  });
  const icons = heroes.slice(3).map(({ hero }, i) => {
    const made = heroIcon();
    // `i` starts again at 0 after the slice, so the qualities are 4, 5 and 6. Level and stars are
    // not in this config and are set below: levels 60, 59 and 58 with 4, 10 and 16 stars.
    made.showWithConfig({ UnitID: hero, QualityType: i + 4 });
    made.heroLevel.string = String(60 - i);
    made.starListView?.setStar(i * 6 + 4);
    return made;
  });
  const many = countDot({ right: -8, top: -8 });
  many.setRedDotCount(12);
  many.showRedDot(true);
  const big = bigButton('招募', { w: 230 });
  big.setPropNum(10);
  big.icon.frame = pictureAt('Art/icon/key');
  return column({ gap: 18, align: 'stretch', grow: 1 }, [
    middle(36, chests),
    row({ h: 14 }),
    middle(20, heads),
    middle(20, icons),
    heading('星级'),
    middle(
      16,
      [3, 8, 13].map(count => stars(30, { count })),
    ),
    middle(
      16,
      [18, 23, 28].map(count => stars(30, { count })),
    ),
    middle(20, [
      big,
      costLine({ icon: 'icon/two-coins', text: '12/30' }),
      stack({ w: 72, h: 72, bg: 'disc' }, [sprite('icon/envelope/silver', 42), many]),
    ]),
    heading('属性'),
    ...attributes(),
  ]);
}
function attributes(): Child[] {
  // Accepts anything with a `string` to write, and `void` drops the value of the assignment.
  const write = (made: { string: string }, text: string): void => void (made.string = text);
  const pairs = [0, 1].map(i => {
    const made = attributePair();
    made.highLightBg.active = i === 1;
    write(made.leftAttrName, '暴击率');
    write(made.leftAttrValue, '12.34%');
    write(made.rightAttrName, '闪避率');
    write(made.rightAttrValue, '8.00%');
    return made;
  });
  const line = attributeLine();
  write(line.attrNameText, '攻击');
  write(line.attrValueText, '+1280');
  line.setRightDesc('全体英雄');
  const gain = attributeGain({ bg: 'night' });
  // Takes plain numbers, here 1250 and 1480, whereas the lines above get finished text.
  gain.setData('生命', 1, 1250, 1480);
  return [...pairs, line, gain];
}

function questions(): Node {
  const ask = confirm('温馨提示', { ok: '确认', cancel: '取消', mute: '今日不再提示' });
  ask.richContent.string = '是否花费 <color=#EC4C48>200</color> 钻石，立即完成建造？';
  // The dialog has a plain and a rich text. The message holds a colour tag, so the plain one is
  // hidden and the rich one shown.
  ask.content.node.active = false;
  ask.richContent.node.active = true;
  ask.mute.node.active = true;
  const open = dropDown<string>(String, { title: '全部' });
  open.loadData(['全部', '力量', '敏捷']);
  // The drop-down is not in the page yet at this point, so opening it is left to the scheduler.
  // The page below takes the parent of its node, not the node itself.
  open.scheduleOnce(() => open.toggleContent());
  return column({ gap: 40, w: 720 }, [
    row({ gap: 24 }, [
      menuIcon('icon/backpack', '背包'),
      menuIcon('icon/envelope/silver', '邮件'),
      menuIcon('icon/scroll-unfurled/paper', '任务'),
    ]),
    ask,
    toast('恭喜获得 <color=#FFD76A>传说英雄</color>'),
    row({ gap: 30, align: 'start' }, [
      tip('狂战士之怒', '每次攻击提高 <color=#8FDC55>5%</color> 攻击速度，最多叠加十层。'),
      open.node.parent,
    ]),
  ]);
}

/** A whole window, with a list of a thousand rows of which only a handful have nodes. */
function hall(): Node {
  // Index 0 has the power 928.5万, and index 6 is the first hero again with 922.5万. Index 2 is the
  // one row marked as the player's own.
  const members = Array.from({ length: 1000 }, (_, i) => ({ ...heroes[i % heroes.length], power: `${928 - i}.5万`, isSelf: i === 2 }));
  const exp = bar(300, { colour: 'gold' });
  // Fill and text are set apart and must be kept in step by hand: 18460 / 25000 is 0.7384, shown
  // as 0.74.
  exp.bar.progress = 0.74;
  exp.label.string = '18460/25000';
  const white = { colour: 'white', look: 'bold' } as const;
  // Without `more` the row receives an undefined child, which the kit's layouts accept.
  const fact = (key: string, value: string, more?: Child): Node =>
    row({ gap: 10, h: 32 }, [label(key, { colour: 'sky', size: 'small' }), label(value, white), more]);
  const crest = stack({ w: 128, h: 136 }, [
    sprite('crest', 120, 132),
    sprite('icon/griffin-symbol', 80),
    stack({ bg: 'tag', pad: [2, 14], pin: { bottom: -8 } }, [label('12', { look: 'rim' })]),
  ]);
  const summary = column({ bg: 'well', pad: [14, 18], gap: 10, align: 'stretch' }, [
    row({ gap: 20 }, [
      crest,
      column({ grow: 1, gap: 4, align: 'start' }, [
        label('苍穹骑士团', { colour: 'gold', look: 'rim', size: 'big' }),
        fact('编号', '1086423', iconButton('icon/papers/silver', { w: 36, disc: 'blue' })),
        fact('成员', '40/50'),
        exp,
      ]),
    ]),
    divider(560, { self: 'center' }),
    label('今晚八点公会首领开战，请各位提前准备好阵容。新成员先完成每日捐献！', { colour: 'white', size: 'small', wrap: true }),
  ]);
  const rows = list<Member>(memberRow, { grow: 1, gap: 8 });
  rows.setDataSource(members);
  const buttons = row({ justify: 'between', pad: [2, 4] }, [
    button('lose', '退出公会'),
    button('other', '成员详情'),
    button('main', '公会管理'),
  ]);
  return column({ grow: 1, gap: 12, align: 'stretch' }, [summary, rows, buttons]);
}

function inWindow(title: string, page: Node): Node {
  const strip = tabs(['公会大厅', '公会动态', '公会等级']);
  strip.group.SelectedIndex = 0;
  return popup(title, { h: 1160 }, [tabbed(strip, {}, [page])]).root;
}

/** Every piece of the kit, page by page. A good start for new engineers. */
export const gallery = {
  controls: () => inWindow('控件', controls()),
  switching: () => inWindow('切换', switching()),
  cells: () => inWindow('格子', cells()),
  widgets: () => inWindow('组件', widgets()),
  questions,
  hall: () => inWindow('公会大厅', hall()),
} satisfies Record<string, () => Node>;
