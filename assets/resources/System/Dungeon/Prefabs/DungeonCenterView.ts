/*
 * Builds the dungeon centre, a full screen with two pages and a strip of tabs below. Both pages
 * take their common parts from one helper, which makes new nodes on each call, and lay them out
 * with the same two halves. Each page spreads these parts into its own view component and adds
 * what only it needs. The pages start hidden and go to `DungeonCenterView` together with the tab
 * group, in the same order as the tab labels.
 */
import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import { button, clickable, costLine, iconButton } from '#kit/buttons';
import { menuIcon } from '#kit/cells';
import { fullScreen, halves, heading } from '#kit/frames';
import { itemView, rewardStrip } from '#kit/items';
import { scroll } from '#kit/lists';
import { attach, type Child, column, edges, node, type Picture, row, stack } from '#kit/node';
import { prop } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { footTabs } from '#kit/tabs';
import { gap } from '#kit/theme';
import { DungeonCenterView } from '#modes/dungeons/centre/DungeonCenterView';
import { DungeonLootItemView } from '#modes/dungeons/centre/DungeonPageView';
import { ScrollDungeonPageView } from '#modes/dungeons/centre/ScrollDungeonPageView';
import { type DifficultyButton, SummonDungeonPageView } from '#modes/dungeons/centre/SummonDungeonPageView';
import { view } from '#resources/Common/view';
import { portal } from '../pieces';

/**
 * Makes one loot cell. The tag for a certain drop juts out over the upper left corner by 4 and 8,
 * and is a separate part so that the component can switch it for each item.
 */
function lootCell(): Node {
  const propItemView = itemView({ size: 88 });
  const certainDropNode = stack({ bg: 'tagRed', pad: [0, 8], pin: { left: -4, top: -8 } }, [label('必得', { look: 'rim', size: 20 })]);
  return attach(stack({ w: 88, h: 88 }, [propItemView, certainDropNode]), DungeonLootItemView, { propItemView, certainDropNode }).node;
}

/** The parts that both pages have. */
function shared() {
  // These nodes belong to one page: a node has a single parent, so the pages can't share them and
  // each calls this function for itself.
  const fightNum = label('', { look: 'count', size: 30 });
  const loots = scroll({ horizontal: true, w: 644, h: 106, gap: 10, pad: [10, 6, 0, 6] }, []);
  // `parts` holds just the fields that both view components take, ready to be spread. `power` and
  // `drops` stay outside because each page places them itself, and only the scroll page hands them
  // to its view.
  return {
    power: row({ bg: 'band', h: 46, pad: [0, 70], gap: 8 }, [
      sprite('icon/crossed-swords/gold', 30),
      label('推荐战力', { look: 'rim', size: 22, colour: 'gold' }),
      fightNum,
    ]),
    drops: column({ gap: 2 }, [heading('可能获得', { colour: 'gold' }), loots]),
    parts: {
      fightNum,
      rewardLayout: loots.content,
      dungeonLootItemPrefab: lootCell,
      dungeonName: label('', { look: 'rim', size: 34 }),
      btnEnter: button('main', '进入副本', { w: 230, h: 76 }),
    },
  };
}

/**
 * The lower half of a page has a fixed height of 372, so the upper half takes up whatever the
 * screen leaves over.
 */
const panel = (children: readonly Child[]): Node =>
  column({ h: 372, self: 'stretch', bg: 'popup', pad: [22, 24], justify: 'between' }, children);
/**
 * A page is hidden from the start, so neither shows before the tab logic has chosen one.
 */
const page = (above: readonly Child[], below: Node): Node =>
  column({ grow: 1, gap: gap.s, hidden: true }, halves(column({ grow: 1, gap: gap.s, self: 'stretch' }, above), below));

/**
 * Makes one choice of difficulty. The mark of the choice and the lock both start visible on each
 * button, so their state has to be set before the page is shown.
 */
function difficultyButton(text: string, sign: Picture): DifficultyButton {
  const selected = node({ bg: 'choiceOn', pin: edges });
  const lock = sprite('lock', 30, 30, { pin: { right: 12 } }).node;
  // The mark comes first in the stack and so lies under the icon and the text, while the lock
  // comes last and lies over them.
  const root = stack({ w: 196, h: 60, bg: 'choiceOff' }, [
    selected,
    row({ gap: gap.s }, [sprite(sign, 36), label(text, { look: 'rim', size: 26 })]),
    lock,
  ]);
  return { button: clickable(root, 0.96), selected, lock };
}

/**
 * Builds the page where a level and a difficulty are chosen. The portal has no picture inside; the
 * level number stands over the whirl in its place.
 */
function summonPage(): Node {
  const { power, drops, parts } = shared();
  const dungeonIconAnimation = portal();
  const levelText = label('', { look: 'count', size: 64 });
  const btnPreLevel = iconButton('arrowLeft', { w: 76, disc: 'blue', pin: { left: 20 } });
  const btnNextLevel = iconButton('arrowRight', { w: 76, disc: 'blue', pin: { right: 20 } });
  const btnUpgrade = menuIcon('icon/upgrade/buttonGreen', languages.common_btn_upgrade, { w: 84, pin: { right: 16, top: 0 } }).button;
  // The order is normal, elite, nightmare. The view gets the same array, so an index there must
  // mean the same difficulty as here.
  const difficultyButtons = [
    difficultyButton(languages.dungeon_difficulty_normal, 'icon/broadsword/steel'),
    difficultyButton(languages.dungeon_difficulty_elite, 'icon/crested-helmet/gold'),
    difficultyButton(languages.dungeon_difficulty_nightmare, 'icon/daemon-skull/purple'),
  ];
  const cost = costLine({ size: 40 });
  const sweepLeftCountText = label('', { look: 'count', size: 26 });
  const sweepTextNode = row({ gap: gap.s }, [label('今日扫荡', { colour: 'sky', size: 22 }), sweepLeftCountText]);
  const btnSweep = button('other', '扫荡', { w: 230, h: 76 });
  const root = page(
    [
      stack({ grow: 1, self: 'stretch' }, [
        dungeonIconAnimation,
        column({ pad: [0, 0, 50, 0] }, [label('等级', { look: 'rim' }), levelText]),
        row({ pin: { bottom: 6 }, bg: 'band', h: 52, pad: [0, 80] }, [parts.dungeonName]),
        btnPreLevel,
        btnNextLevel,
        btnUpgrade,
      ]),
      power,
    ],
    panel([
      row(
        { gap: gap.m },
        difficultyButtons.map(one => one.button),
      ),
      drops,
      column({ gap: 2 }, [row({ h: 36, gap: 110 }, [sweepTextNode, cost]), row({ gap: 30 }, [btnSweep, parts.btnEnter])]),
    ]),
  );
  // The cost line is passed twice: as `cost` for its content, and made clickable as the button on
  // the item. Both are the same node, so hiding the line also takes away the tap.
  return attach(root, SummonDungeonPageView, {
    ...parts,
    dungeonIconAnimation,
    levelText,
    btnPreLevel,
    btnNextLevel,
    btnUpgrade,
    difficultyButtons,
    cost,
    btnCostItemIcon: clickable(cost),
    sweepLeftCountText,
    sweepTextNode,
    btnSweep,
  }).node;
}

/**
 * Builds the page where a scroll is chosen. Several parts share one place here, and the view
 * receives each of them separately so that it can show the ones that fit the present state.
 */
function scrollPage(): Node {
  const { power, drops, parts } = shared();
  // The portal puts this sprite over its whirl, and the view keeps a reference to change the
  // picture.
  const dungeonIcon = sprite(null, 226);
  const dungeonIconAnimation = portal(dungeonIcon);
  const hintText = label('', { look: 'rim', size: 22, colour: 'cream', h: 46 });
  const note = (text: string): Node =>
    row({ gap: gap.l }, [prop('scroll', 110), label(text, { colour: 'sky', size: 22, w: 490, wrap: true })]);
  const selectDescNode = note('每张卷轴都通往一处副本。进入时消耗一张卷轴，打通全部三层即可带走战利品。');
  const emptyNode = note('你还没有卷轴。在召唤门通关副本、完成任务，都有机会找到它们。');
  const scrolls = rewardStrip({ size: 82, gap: 18, scrollAbove: 5 });
  const btnObtain = button('main', '获取卷轴', { w: 230, h: 76 });
  // Three stacks hold alternatives: the power band or the hint, the drops or one of the two notes,
  // and the button to enter or to obtain scrolls. Their members would cover each other if shown
  // together. The fixed heights of 46 and 76 keep the layout still when one replaces another.
  const root = page(
    [
      stack({ grow: 1, self: 'stretch' }, [
        dungeonIconAnimation,
        row({ pin: { bottom: 6 }, bg: 'band', h: 52, pad: [0, 80] }, [parts.dungeonName]),
      ]),
      stack({ h: 46 }, [power, hintText]),
    ],
    panel([scrolls, stack({ grow: 1 }, [drops, selectDescNode, emptyNode]), stack({ h: 76 }, [parts.btnEnter, btnObtain])]),
  );
  return attach(root, ScrollDungeonPageView, {
    ...parts,
    dungeonIcon,
    dungeonIconAnimation,
    hintText,
    selectDescNode,
    emptyNode,
    scrolls,
    btnObtain,
    fightPanel: power,
    dropNode: drops,
  }).node;
}

export default () => {
  // Must keep the order of the labels in `footTabs`: index 0 is the summon page, index 1 the
  // scroll page.
  const pageList = [summonPage(), scrollPage()];
  const strip = footTabs([languages.summon_dungeon_title, languages.scroll_dungeon_title]);
  const frame = fullScreen('', { theme: 'dungeon', topBar: true, double: true, pad: [94, 14, 100, 14] }, [...pageList, strip]);
  return view(frame, DungeonCenterView, { title: frame.title, tabGroup: strip.group, pageList });
};
