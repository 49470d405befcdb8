/*
 * Builds the page on which the player picks a place and then a teleport. Two tabs, two lists of
 * places and two heads belong together by their index. The teleports have two homes, one for free
 * positions on the chart and one in wrapped rows, and TeleportSelectView gets both along with the
 * function that makes a card. The chart and the lists adapt their size to the screen and to their
 * content.
 */
import { pictureAt } from '#engine/assets/picture';
import { fixSize } from '#engine/layout/flex';
import { noEdges, pin } from '#engine/layout/pin';
import { type Node, NodeEvent } from '#engine/node';
import { designSize, screen } from '#engine/screen';
import { clickable } from '#kit/buttons';
import { fullScreen } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, column, edges, free, node, row, stack, wrap } from '#kit/node';
import { headIcon } from '#kit/portraits';
import { label, sprite } from '#kit/show';
import { pageTab } from '#kit/tabs';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { BothLooks } from '#ui/views/BothLooks';
import { pageContentWidth } from '#ui/views/PageWidth';
import { PlaceItemView } from '#world/teleport/PlaceItemView';
import { TeleportSelectItemView } from '#world/teleport/TeleportSelectItemView';
import { TeleportSelectView } from '#world/teleport/TeleportSelectView';

const TAB_WIDTH = 208;
const texture = (name: string) => pictureAt(`System/Teleport/Textures/${name}`);

/**
 * Makes one entry of a place list. The list gets this function itself and needs the component,
 * whereas `teleportItem` returns a plain node.
 */
function placeItem(): PlaceItemView {
  const bgSprite = sprite(null, 216, 72);
  const placeName = label('', { look: 'rim', size: 24, w: 140, align: 'left', pin: { left: 14 } });
  const chosenMark = node({ bg: 'chosen', pin: edges, hidden: true });
  const teamHead = headIcon({ w: 44, pin: { right: -4, top: -8 }, hidden: true });
  const root = stack({ w: 216, h: 72 }, [bgSprite, placeName, chosenMark, teamHead]);
  clickable(root, 1).transition = 'none';
  return attach(root, PlaceItemView, { bgSprite, placeName, chosenMark, teamHead });
}

/** The card of a teleport, with a picture of the place. */
function teleportItem(): Node {
  const sight = sprite(null, 230, 170);
  const picture = sprite(null, 240, 90);
  const nameLabel = label('', { look: 'gold', size: 30, w: 150, align: 'left', pin: { left: 12, top: 8 } });
  const powerLabel = label('', { look: 'count', size: 24, colour: 'gold' });
  const power = row({ pin: { left: 12, bottom: 8 }, gap: gap.xs }, [label('推荐战力', { look: 'rim', size: 23 }), powerLabel]);
  const tipLabel = label('', { look: 'rim', size: 24, colour: 'rose', pin: { bottom: -30 } });
  // The veil comes after picture and power in the card but before name and tip, so a locked card
  // is darkened while its name and tip stay readable.
  const lockedMark = stack({ bg: 'veil', pin: edges }, [sprite('lock', 56, 56, { pin: { right: 20 } })]);
  const currentHead = headIcon({ w: 72 });
  // The player's head marks the current place. It overlaps the card's corner, so that it clearly belongs to the card.
  const currentMark = stack({ name: 'currentMark', pin: { right: -24, bottom: 60 } }, [currentHead]);
  const card = stack({ w: 248, h: 98, bg: 'slotNight' }, [picture, power, lockedMark, nameLabel, tipLabel]);
  // The negative gap lets the card overlap the lower edge of the sight by 14 pixels. The whole
  // face is clickable, not only the card.
  const face = column({ gap: -14 }, [sight, card, currentMark]);
  clickable(face, 0.96);
  return attach(face, TeleportSelectItemView, { sight, picture, nameLabel, powerLabel, tipLabel, lockedMark, currentMark, currentHead })
    .node;
}

/**
 * Insets of the chart on a wide page. The land keeps clear of the picture's upper and lower edge, so it fills the room between the tabs and
 * the screen's end.
 */
const onWidePage = { left: 0, right: 0, top: 90, bottom: -60 };

export default () => {
  const tabButtons = [pageTab({ w: TAB_WIDTH }), pageTab({ w: TAB_WIDTH })];
  // Mapping over the tabs gives one list for each tab, in the same order. The numbers are the
  // values the list hands to its entries.
  const placeLists = tabButtons.map(() => list<number>(placeItem, { horizontal: true, selectable: true, h: 84, gap: gap.m }));
  // Cards in here get their own positions, while those in `inRows` are laid out one after another.
  const onChart = free({ pin: {} });
  const inRows = wrap({ gap: gap.l, lineGap: gap.xl, pad: [gap.l, 0] });
  const [placeBg, farBg] = ['1/bg/1', 'far'].map(name => sprite(texture(name), 720, 1280, { pin: edges }));
  const tabHeads = tabButtons.map(() => headIcon({ w: 48, pin: { right: -6, top: -10 }, hidden: true }));
  const townHead = headIcon({ w: 64, pin: {}, hidden: true });
  // The backgrounds come first, so that the town's head and the teleports lie on them.
  const chart = free({ w: designSize.width, h: designSize.height, pin: {} }, [placeBg, farBg, townHead, onChart]);
  attach(chart, BothLooks, {
    arrange(isWide) {
      // The height is taken anew from the screen at each arrangement, while the width stays that
      // of the design. On a narrow page `noEdges` replaces the insets of the wide one, which would
      // otherwise remain after a change of look.
      fixSize(chart, designSize.width, screen.height);
      pin(chart, isWide ? onWidePage : noEdges);
    },
  });
  // Each list is as wide as its places, but no wider than the page.
  for (const { node, content } of placeLists)
    content.on(NodeEvent.SizeChanged, () => fixSize(node, Math.min(pageContentWidth - 2 * gap.s, content.width)));
  // The chart is the first child, so tabs and lists lie over it. Both place lists share one stack
  // and thus one spot on the paper. The empty node beside them is 2 * 208 = 416 pixels wide and
  // keeps the paper that broad even when a list is short.
  const frame = fullScreen('传送列表', { topBar: true, double: true, bg: texture('sea'), gap: 0, pad: [96, 14, 100, 14] }, [
    chart,
    row(
      { self: 'center', gap: gap.s },
      tabButtons.map((tab, i) => stack({}, [tab, tabHeads[i]])),
    ),
    stack({ self: 'center', bg: 'paper', h: 96, pad: [6, gap.s] }, [node({ w: 2 * TAB_WIDTH }), ...placeLists]),
    column({ grow: 1, justify: 'center', align: 'stretch' }, [inRows]),
  ]);
  return view(frame, TeleportSelectView, {
    tabButtons,
    placeLists,
    teleportLists: [onChart, inRows],
    teleportItem,
    placeBg,
    farBg,
    tabHeads,
    townHead,
  });
};
