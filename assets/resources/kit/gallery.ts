import { pictureAt } from '../../../src/engine/assets/picture';
import '../art/folders/all';
import type { Node } from '../../../src/engine/node';
import type { ArtName } from '../art/pictures';
import { button, buttonParts, costButton, iconButton } from './buttons';
import { attributeRow, currency, heroCard, itemCell, menuIcon, rankRow, taskRow } from './cells';
import { bar, checkBox, choice, counter, dropDown, dropDownItem, input, onOff, pageDot, pageTab, radio, slider, tabs } from './controls';
import { confirm, heading, popup, tabbed, tip, toast } from './frames';
import { type Member, memberRow } from './galleryRow';
import { list } from './lists';
import { type Child, column, row, stack, wrap } from './node';
import { label, rich, sprite } from './show';
import { countdown, divider, lock, stars } from './smallParts';
import type { Quality } from './theme';

const grades: readonly Quality[] = [1, 2, 3, 4, 5, 6, 7];
const goods: readonly ArtName[] = [
  'icon/two-coins',
  'icon/cut-diamond/blue',
  'icon/log/amber',
  'icon/meat/red',
  'icon/ore/steel',
  'icon/key',
  'icon/present/purple',
];
const heroes = [
  { hero: 82001, name: '罗恩' },
  { hero: 83001, name: '绯月' },
  { hero: 84001, name: '格鲁姆' },
  { hero: 85001, name: '敖烬' },
  { hero: 84002, name: '凛雪' },
  { hero: 82002, name: '青禾' },
];
const face = (hero: number) => pictureAt(`System/UI/HeroIcon/${hero}`);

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
  const lit = buttonParts('gold', '领取');
  lit.dot.node.active = true;
  const off2 = button('blue', '已领取');
  const cost = costButton('green', '升级', { costIcon: 'icon/two-coins', cost: '12.5万' });
  const [chosen, locked] = [pageTab('普通'), pageTab('噩梦')];
  chosen.selected.active = locked.lock.active = true;
  return column({ gap: 16, align: 'stretch', grow: 1 }, [
    row({ gap: 14, justify: 'center' }, [lit, button('blue', '再看看', { icon: 'icon/eyeball/silver' }), button('red', '放弃')]),
    row(
      { gap: 14, justify: 'center' },
      [cost, button('gold', '前往', { small: true }), button('grey', '已领取', { small: true }), off2].slice(0, 3),
    ),
    row({ gap: 14, justify: 'center' }, [
      iconButton('icon/cog/silver'),
      iconButton('close', { disc: 'red' }),
      iconButton('icon/help/silver', { disc: 'blue' }),
      iconButton('arrowRight', { disc: 'gold' }),
      countdown('2天 14:36:05'),
    ]),
    heading('控件'),
    row({ gap: 20, justify: 'center' }, [on, onOff(), radio('自动')]),
    row({ gap: 20, justify: 'center' }, [full, hurt]),
    row({ gap: 20, justify: 'center' }, [done, counter()]),
    row({ gap: 20, justify: 'center' }, [input('请输入名字', { w: 300 }), dropDown('全部英雄')]),
    row({ justify: 'center' }, [tabs(['世界', '跨服', '公会'], { make: choice, w: 420 })]),
    row({ justify: 'center', gap: 14 }, [...[true, false, false].map(pageDot), stars(30, { count: 3 }), lock({ pin: undefined })]),
    row({ justify: 'center', gap: 4 }, [chosen, pageTab('精英'), locked]),
    divider(560),
    rich('<b>攻击 <color=#EC4C48>+128</color></b>，持续<u>三</u>回合。<outline color=black width=2><color=#FFD76A>暴击</color></outline>', {
      wrap: true,
    }),
  ]);
}

function cells(): Node {
  return column({ gap: 16, align: 'stretch', grow: 1 }, [
    wrap(
      { gap: 8 },
      grades.slice(0, 6).map(quality => itemCell({ quality, icon: goods[quality - 1], count: String(quality * 120) })),
    ),
    row(
      { gap: 14, justify: 'center' },
      heroes
        .slice(1, 4)
        .map(({ hero, name }, i) =>
          heroCard({ quality: grades[6 - i], head: face(hero), name, level: `${60 - i}级`, stars: 7 - i * 2, kind: 'icon/crossed-swords' }),
        ),
    ),
    attributeRow('icon/broadsword/steel', '攻击', '3820', { gain: '+128' }),
    attributeRow('icon/round-shield/blue', '防御', '1250'),
    ...[1, 4].map(place => {
      const made = rankRow();
      made.show(place);
      made.name.string = heroes[place].name;
      made.head.head.frame = face(heroes[place].hero);
      made.server.string = '1服';
      made.value.string = '928.5万';
      return made;
    }),
    task('累计招募 10 次英雄', 0.6),
  ]);
}
function task(title: string, share: number): Child {
  const made = taskRow({ title, go: '前往', claim: '领取' });
  made.bar.bar.progress = share;
  made.bar.label.string = `${share * 10}/10`;
  for (const i of [0, 1, 2]) made.rewards.add(itemCell({ w: 64, quality: grades[i + 2], icon: goods[i], count: '5' }).root);
  return made;
}

function questions(): Node {
  const ask = confirm('温馨提示', { ok: '确认', cancel: '取消', mute: '今日不再提示' });
  ask.richContent.string = '是否花费 <color=#EC4C48>200</color> 钻石，立即完成建造？';
  ask.content.node.active = false;
  ask.mute.node.active = true;
  const open = dropDown('全部');
  for (const text of ['全部', '力量', '敏捷']) open.items.add(dropDownItem(text).node);
  open.content.active = true;
  return column({ gap: 40, w: 720 }, [
    row({ gap: 10 }, [currency('icon/two-coins', { count: '128.6万' }), currency('icon/cut-diamond/blue', { count: '8420' })]),
    row({ gap: 24 }, [
      menuIcon('icon/backpack', '背包'),
      menuIcon('icon/envelope/silver', '邮件'),
      menuIcon('icon/scroll-unfurled/paper', '任务'),
    ]),
    ask,
    toast('恭喜获得 <color=#FFD76A>传说英雄</color>'),
    row({ gap: 30, align: 'start' }, [tip('狂战士之怒', '每次攻击提高 <color=#8FDC55>5%</color> 攻击速度，最多叠加十层。'), open]),
  ]);
}

/** A whole window: what stands above, a list of a thousand rows of which a handful exist, and buttons below. */
function hall(): Node {
  const members = Array.from({ length: 1000 }, (_, i) => ({ ...heroes[i % heroes.length], power: `${928 - i}.5万`, isSelf: i === 2 }));
  const exp = bar(300, { colour: 'gold' });
  exp.bar.progress = 0.74;
  exp.label.string = '18460/25000';
  const white = { colour: 'white', look: 'bold' } as const;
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
    button('red', '退出公会'),
    button('blue', '成员详情'),
    button('gold', '公会管理'),
  ]);
  return column({ grow: 1, gap: 12, align: 'stretch' }, [summary, rows, buttons]);
}

const inWindow = (title: string, page: Node): Node =>
  popup(title, { h: 1160 }, [tabbed(tabs(['公会大厅', '公会动态', '公会等级']), {}, [page])]).root;

/** Every piece of the kit, page by page: what a new engineer looks at first. */
export const gallery = {
  controls: () => inWindow('控件', controls()),
  cells: () => inWindow('格子', cells()),
  questions,
  hall: () => inWindow('公会大厅', hall()),
} satisfies Record<string, () => Node>;
