import type { PinEdges } from '#engine/layout/pin';
import type { Node } from '#engine/node';
import type { Label } from '#engine/widgets/label';
import { Heading } from '#ui/popups/Heading';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { CommonInnerTab } from '#ui/widgets/tabs/CommonInnerTab';
import { CommonInnerTabItem } from '#ui/widgets/tabs/CommonInnerTabItem';
import { Indicator } from '#ui/widgets/tabs/Indicator';
import { IndicatorDot } from '#ui/widgets/tabs/IndicatorDot';
import { TabButton } from '#ui/widgets/tabs/TabButton';
import { TabGroup } from '#ui/widgets/tabs/TabGroup';
import { TabPage } from '#ui/widgets/tabs/TabPage';
import { TabPageButton } from '#ui/widgets/tabs/TabPageButton';
import { TabStrip } from '#ui/widgets/tabs/TabStrip';
import { clickable, redDot } from './buttons';
import { scroll } from './lists';
import { type Area, attach, type Box, type Child, column, frameOf, free, node, nodeOf, row, stack } from './node';
import { label, sprite } from './show';
import { colour, gap } from './theme';

export interface TabParts {
  readonly root: Node;
  readonly tab: TabButton;
  readonly dot: RedDotItemView;
}
function tabOf(selected: Child & object, selectedText: Label, rest: Child, btnText: Label, dot: RedDotItemView, box: Box): TabParts {
  const root = stack(box, [rest, selected, dot]);
  const selectedImage = nodeOf(selected);
  selectedImage.active = false;
  const otherLook = { frame: frameOf('pill'), colour: colour.gold };
  return { root, dot, tab: attach(root, TabButton, { button: clickable(root, 1), selectedImage, btnText, selectedText, otherLook }) };
}

/** A tab on the upper edge of a page. The chosen one grows out of the page. */
export function tab(text = '', box: Box = {}): TabParts {
  const on = label(text, { look: 'bold', size: 26 });
  const off = label(text, { look: 'rim', colour: 'sky' });
  const rest = stack({ bg: 'tabOff', self: 'stretch', pad: [6, 0, 0, 0] }, [off]);
  return tabOf(stack({ bg: 'tabOn', self: 'stretch' }, [on]), on, rest, off, redDot({ right: 2, top: -2 }), { w: 150, h: 58, ...box });
}
/** A button for a choice inside a page. */
export function choice(text = '', box: Box = {}): TabParts {
  const on = label(text, { look: 'rim', size: 22 });
  const off = label(text, { colour: 'dim', size: 22 });
  const rest = stack({ bg: 'choiceOff', self: 'stretch' }, [off]);
  return tabOf(stack({ bg: 'choiceOn', self: 'stretch' }, [on]), on, rest, off, redDot(), { w: 130, h: 44, ...box });
}

export interface Tabs {
  readonly root: Node;
  readonly tabs: readonly TabParts[];
  readonly group: TabGroup;
}
/** Tabs of equal width, one for each text. None is chosen at first: set `group.onChanged`, then `group.SelectedIndex`. */
export function tabs(texts: readonly string[], box: Box & { make?: typeof tab; gap?: number } = {}): Tabs {
  const { make = tab, gap: between = gap.s, ...outer } = box;
  const made = texts.map(text => make(text, { grow: 1 }));
  const root = attach(row({ gap: between, ...outer }, made), Heading, {}).node;
  return { root, tabs: made, group: attach(root, TabGroup, { buttons: made.map(t => t.tab) }) };
}

/** Choices that each show one of the panels below them. */
export function pages(entries: readonly (readonly [text: string, panel: Child & object])[], box: Box = {}): TabPage {
  const panels = entries.map(([, panel]) => nodeOf(panel));
  const buttons = entries.map(([text]) =>
    clickable(stack({ h: 44, grow: 1, bg: 'choiceOff' }, [label(text, { look: 'rim', size: 22 })]), 1),
  );
  const root = column({ gap: gap.m, align: 'stretch', ...box }, [row({ gap: gap.s }, buttons), ...panels]);
  const frames = { highlightSpriteFrame: frameOf('choiceOn'), normalSpriteFrame: frameOf('choiceOff') };
  return attach(root, TabPage, { buttons, panels, ...frames });
}

/** A tab for a `tabStrip`, whose tabs are created at run time. */
export function pageTab(box: Box = {}): TabPageButton {
  const btnTxt = label('', { look: 'rim', colour: 'sky' });
  const selectedTxt = label('', { look: 'bold', size: 26 });
  const btnSelected = stack({ bg: 'tabOn', self: 'stretch', hidden: true }, [selectedTxt]);
  const lockIcon = sprite('lock', 30, 30, { pin: { left: 8 }, hidden: true }).node;
  const dot = redDot({ right: 2, top: -2 });
  // The text moves when the tab is chosen, so it stands outside the layout.
  const text = free({ w: 1, h: 1 }, [btnTxt]);
  const root = stack({ w: 150, h: 58, ...box }, [node({ bg: 'tabOff', self: 'stretch' }), text, btnSelected, lockIcon, dot]);
  return attach(root, TabPageButton, { btn: clickable(root, 1), btnTxt, selectedTxt, btnSelected, lockIcon, redDot: dot });
}

/** Tabs that are created at run time: in a row, or with `horizontal: false` in a column. */
export function tabStrip(options: Area & { horizontal?: boolean; maxStillTabs?: number; make?: () => TabPageButton } = {}): TabStrip {
  const { horizontal = true, maxStillTabs = 4, make = pageTab, ...box } = options;
  const view = scroll({ horizontal, gap: gap.s, ...(horizontal ? { h: 64, align: 'end' } : {}), ...box }, []);
  return attach(view, TabStrip, { container: view.content, template: () => make().node, scroll: view, maxStillTabs });
}

function innerTab(): CommonInnerTabItem {
  const look = (bg: 'choiceOn' | 'choiceOff'): Node => node({ bg, self: 'stretch', hidden: bg === 'choiceOn' });
  const nodeList = [look('choiceOff'), look('choiceOn')] as const;
  const contentLabel = label('', { look: 'rim', size: 22 });
  const lockNode = sprite('lock', 26, 26, { pin: { left: 12 }, hidden: true }).node;
  const root = stack({ h: 46, grow: 1 }, [...nodeList, contentLabel, lockNode]);
  return attach(root, CommonInnerTabItem, { btn: clickable(root, 1), contentLabel, lockNode, nodeList });
}
/** Two choices that can be locked. */
export function innerTabs(box: Box = {}): CommonInnerTab {
  const tabItemList = [innerTab(), innerTab()];
  return attach(row({ w: 360, gap: gap.s, ...box }, tabItemList), CommonInnerTab, { tabItemList });
}

const pageDot = (): IndicatorDot => {
  const activeNode = sprite('pageDotOn', 16, 16, { hidden: true }).node;
  return attach(stack({ w: 16, h: 16 }, [sprite('pageDot', 16), activeNode]), IndicatorDot, { activeNode });
};
/** Dots that show which of several pages is open. */
export function pageDots(box: Area = {}): Indicator {
  const dotContainer = row({ h: 16, gap: gap.m, ...box });
  return attach(dotContainer, Indicator, { dotContainer, dotPrefabs: () => pageDot().node });
}

/** Choices along the foot of a full screen, beside its way back. */
export function footTabs(texts: readonly string[]): Tabs {
  const make = (text = '', box: Box = {}) => choice(text, { ...box, h: 64 });
  return tabs(texts, { make, gap: gap.m, pin: { left: 110, right: 24, bottom: 18 } });
}

/** The position of tabs at the foot of a page, beside the way back. */
export const footBar: PinEdges = { left: 100, right: 14, bottom: 14 };

/** Tabs at the foot of a page that may have a single one. They are narrow, since a wide one would look like a button. */
export const narrowFootTabs = (texts: readonly string[]): Tabs => tabs(texts, { make: text => tab(text, { w: 190, h: 70 }), pin: footBar });
