import { fixSize, flexOf } from '#engine/layout/flex';
import { pin } from '#engine/layout/pin';
import type { Node } from '#engine/node';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import type { Sprite } from '#engine/widgets/sprite';
import type { Toggle } from '#engine/widgets/toggle';
import { Heading } from '#ui/popups/Heading';
import { topBarHeight } from '#ui/topBar/topBarHeight';
import type { BaseButton } from '#ui/views/BaseButton';
import { BothLooks } from '#ui/views/BothLooks';
import { Enlarged } from '#ui/views/Enlarged';
import { extraHeight } from '#ui/views/extraHeight';
import { FullScreenTopInfo } from '#ui/views/FullScreenTopInfo';
import { PanelHalf, StageHalf } from '#ui/views/Half';
import { DoublePage, PageWidth, pageEdge } from '#ui/views/PageWidth';
import { SaveAreaComponent } from '#ui/views/SafeAreaComponent';
import { WideWindow } from '#ui/views/WideWindow';
import { type ButtonParts, buttonParts, iconButton, type Meaning } from './buttons';
import { checkBox } from './controls';
import { type Area, attach, type Box, type Child, column, edges, free, node, nodeOf, row, shield, sidesOf, stack } from './node';
import { type Banner, backdrop, banner, besideColumn, type Look } from './scenes';
import { label, rich, sprite } from './show';
import type { Tabs } from './tabs';
import { type Colour, gap } from './theme';

export interface Frame {
  readonly root: Node;
  readonly title: Label;
  readonly closeBtn: BaseButton;
}

/** The ribbon with the title of a window, a page or a triumph. */
export const ribbon = (title: Label, box: Area = {}): Node =>
  attach(stack({ w: 420, h: 76, bg: 'ribbon', pad: [0, 0, 12, 0], ...box }, [title]), Heading, {}).node;

/** A frame without a close button of its own. */
export type Bare<F extends Frame> = Omit<F, 'closeBtn'>;

function withCloseButton<F extends Bare<Frame>>(frame: F, w: number, pin: Box['pin']): F & Frame {
  const closeBtn = iconButton('close', { w, disc: 'red', pin });
  frame.root.add(closeBtn.node);
  return { ...frame, closeBtn };
}

/**
 * The usual window: a title on a ribbon, and a close button. Its children form a column. With a `theme`, a picture stands above them, with
 * the `motto` on it. A window that is mostly a list is `wide` where there is room.
 */
export function popup(...args: Parameters<typeof barePopup>): Frame {
  return withCloseButton(barePopup(...args), 62, { right: -10, top: -12 });
}
export function barePopup(
  title: string,
  { theme, motto, wide, ...options }: Area & { theme?: Look; motto?: string; wide?: boolean },
  children: readonly Child[],
): Bare<Frame> {
  const heading = label(title, { look: 'title', size: 'title', w: 300 });
  const root = column({ name: 'popup', w: 676, bg: 'window', pad: [62, 24, 28, 24], gap: gap.m, align: 'stretch', ...options }, [
    theme && banner(theme, { h: 170, title: motto }),
    ...children,
    ribbon(heading, { pin: { top: -26 } }),
  ]);
  if (wide) attach(root, WideWindow, {});
  return { root: shield(root), title: heading };
}

/** Light paper as a background for texts. The window itself is dark. */
export const sheet = (options: Area, children: readonly Child[]): Node =>
  column({ grow: 1, bg: 'paper', pad: 14, gap: gap.m, align: 'stretch', ...options }, children);

/** Tabs with their page below. */
export function tabbed(tabs: Tabs, page: Area, children: readonly Child[]): Node {
  flexOf(tabs.root).grow = 1;
  return column({ grow: page.grow ?? 1, align: 'stretch' }, [row({ pad: [0, 8] }, [tabs]), sheet(page, children)]);
}

/**
 * A page that covers the whole screen, except for notches. The way back is at the lower left. With `topBar` the player's counters stay
 * above the page. An `untitled` page leaves room for them, too. In both cases `pad` starts below them. A `theme` adds scenery, and on wide
 * screens figures beside the page. A page of cards, grids or lists is `double` where there is room. Use 'long' if its banner stands beside
 * a long list.
 */
export function fullScreen(
  title: string,
  options: Area & { topBar?: boolean; theme?: Look; untitled?: boolean; double?: boolean | 'long' },
  children: readonly Child[],
): Frame {
  const { bg = 'well', tint, topBar = false, theme, untitled, double, pad = [110, pageEdge, 100, pageEdge], ...area } = options;
  const isBelowBar = topBar || !!untitled;
  const bar = isBelowBar ? topBarHeight : 0;
  const [top, ...others] = sidesOf(pad);
  const heading = label(title, { look: 'title', size: 'title', w: 300 });
  const closeBtn = iconButton('arrowLeft', { w: 72, disc: 'gold', pin: { left: 14, bottom: 14 } });
  const page = column({ pin: edges, pad: [bar + top, ...others], gap: gap.m, align: 'stretch', ...area }, [
    ...(double ? besideBanner(children, area.gap, { isLong: double === 'long' }) : children),
    !untitled && ribbon(heading, { pin: { top: bar + 16 } }),
    closeBtn,
  ]);
  if (double) attach(page, DoublePage, { isBelowBar, isTitled: !untitled });
  else attach(page, PageWidth, { isBelowBar });
  attach(page, SaveAreaComponent, {});
  const root = node({ name: 'screen', pin: edges, bg, tint }, [theme && backdrop(theme), theme && !double && besideColumn(theme), page]);
  if (topBar) attach(root, FullScreenTopInfo, {});
  return { root: shield(root), title: heading, closeBtn };
}

/** A stage with a panel below it. On a `double` page they stand beside each other, and `place` says how the panel is aligned. */
export function halves(stage: Child & object, panel: Child & object, place: Partial<Pick<PanelHalf, 'isTall' | 'below'>> = {}): Child[] {
  attach(stage, StageHalf, {});
  attach(panel, PanelHalf, place);
  return [stage, panel];
}
/**
 * A stage and a panel that both take the whole height of a `double` page. Set `isLong` for a panel longer than the screen; it then gets the
 * larger part of the width.
 */
export function tallHalves(stage: Child & object, panel: Child & object, isLong = false): Child[] {
  const place = { isTall: true, isLong };
  attach(stage, StageHalf, place);
  attach(panel, PanelHalf, place);
  return [stage, panel];
}

/** A panel that fills a phone's page. On a `double` page, `picture` stands beside it, in place of a stage or of a part of one. */
export function besidePicture(
  picture: Child & object,
  panel: Child & object,
  place: Partial<Pick<StageHalf, 'top' | 'height' | 'isLong'>> = {},
): Child[] {
  pin(nodeOf(picture), {});
  attach(picture, StageHalf, { isExtra: true, isTall: !place.height, ...place });
  attach(panel, PanelHalf, { isTall: true, isLong: place.isLong });
  return [picture, panel];
}

const HEAD_SHARE = 0.25;
const isBanner = (child: Child): child is Banner => !!child && 'picture' in child && 'subtitle' in child;

/** How a page's banner shares the page with its content, which stands below or, on wide screens, beside it. */
export interface HeadLook {
  /** The banner's share of the extra height of long phones. A quarter unless said. */
  headShare?: number;
  /** True if the content beside the banner is longer than the screen. It then gets more than half of a wide screen. */
  isLong?: boolean;
}

/**
 * A column that begins with a banner. On a `double` page it breaks before the first child that grows: the children before that stand at the
 * left, all others at the right, over the whole height.
 */
export function besideBanner(
  children: readonly Child[],
  between: number = gap.m,
  { headShare = HEAD_SHARE, isLong = false }: HeadLook = {},
): readonly Child[] {
  const pinned = (child: Child): boolean => !child || !!flexOf(nodeOf(child)).pin;
  const flow = children.filter(child => !pinned(child));
  const at = flow.findIndex((child, i) => i > 0 && flexOf(nodeOf(child as Node)).grow > 0);
  if (!isBanner(flow[0]) || at < 0) return children;
  const together = (part: readonly Child[], box: Area): Node => column({ gap: between, align: 'stretch', ...box }, part);
  const head = flow[0].root;
  const { height } = head;
  // On a long phone the banner grows. Otherwise the extra height would stay empty below a short list.
  attach(head, BothLooks, { arrange: () => fixSize(head, undefined, height + headShare * extraHeight()) });
  flexOf(head).grow = 1;
  const rest = flow.slice(at);
  const panel = rest.length === 1 ? (rest[0] as Child & object) : together(rest, { grow: 1 });
  return [...tallHalves(together(flow.slice(0, at), {}), panel, isLong), ...children.filter(pinned)];
}

/** A `headShare` for pages with little content below the banner. Their cells take the rest of the extra height by `sharesHeight`. */
export const TALL_HEAD = 0.6;

interface CellGrowth {
  /** The node on the cell that takes the extra height. The `goods` on it grow with it. */
  stage?: Node;
  goods?: Sprite;
  /** How much higher the cell is on wide screens, in pixels. */
  wide?: number;
}
/** Lets a cell grow on long phones. For pages with a `TALL_HEAD` and `rows` rows of cells. */
export function sharesHeight(cell: Node, rows: number, { stage, goods, wide = 0 }: CellGrowth = {}): void {
  const { height } = cell;
  const stageHeight = stage?.height ?? 0;
  const size = goods?.node.height ?? 0;
  attach(cell, BothLooks, {
    arrange(isWide) {
      const more = isWide ? wide : ((1 - TALL_HEAD) * extraHeight()) / rows;
      fixSize(cell, undefined, height + more);
      if (!stage || !goods) return;
      fixSize(stage, undefined, stageHeight + more);
      const side = Math.min(stage.width, size + more);
      fixSize(goods.node, side, side);
    },
  });
}

/**
 * Enlarges `content` on a `double` page, `times` as large as on a phone. With 1 it gets more room instead. It fills the rest of a column,
 * unless it has a `height`.
 */
export const enlarged = (content: Node, times: number, height?: number): Node =>
  attach(free(height ? { h: height } : { grow: 1 }, [content]), Enlarged, { content, times, height: height ? () => height : undefined })
    .node;

export interface Confirm extends Frame {
  readonly content: Label;
  /** The question's text with markup, hidden at first. Show it in place of `content`. */
  readonly richContent: RichText;
  readonly ok: ButtonParts;
  readonly cancel: ButtonParts;
  readonly mute: Toggle;
}

/** A question with two buttons. The children stand below the text, such as the price. */
export function confirm(...args: Parameters<typeof bareConfirm>): Confirm {
  return withCloseButton(bareConfirm(...args), 54, { right: -8, top: -10 });
}
export function bareConfirm(
  title: string,
  texts: { ok: string; cancel: string; mute?: string },
  { okMeaning = 'main', children = [] }: { okMeaning?: Meaning; children?: readonly Child[] } = {},
): Bare<Confirm> {
  const heading = label(title, { look: 'title', size: 32, w: 260 });
  const content = label('', { wrap: true, align: 'center' });
  const richContent = rich('', { wrap: true, align: 'center', lineHeight: 32, hidden: true });
  const mute = checkBox(texts.mute, { colour: 'cream', self: 'center', hidden: true });
  const cancel = buttonParts('other', texts.cancel);
  const ok = buttonParts(okMeaning, texts.ok);
  const question = sheet({ pad: [30, 26], gap: gap.l, justify: 'center' }, [content, richContent, ...children]);
  const root = column({ name: 'confirm', w: 560, bg: 'popup', pad: [52, 22, 24, 22], gap: gap.l, align: 'stretch' }, [
    question,
    mute,
    row({ justify: 'center', gap: 40 }, [cancel, ok]),
    ribbon(heading, { w: 360, h: 70, pin: { top: -26 } }),
  ]);
  return { root: shield(root), title: heading, content, richContent, ok, cancel, mute };
}

/** A line that appears and disappears by itself. */
export function toast(text: string): { root: Node; text: RichText } {
  const line = rich(text, { colour: 'cream' });
  return { root: stack({ name: 'toast', bg: 'band', pad: [12, 90] }, [line]), text: line };
}

/** A bubble that explains something and points at it. */
export function tip(title: string, text: string, box: Box = {}): { root: Node; title: Label; text: RichText } {
  const heading = label(title, { look: 'bold', colour: 'gold', align: 'left' });
  const body = rich(text, { colour: 'cream', size: 'small', wrap: true, lineHeight: 27 });
  const root = column({ name: 'tip', w: 320, bg: 'glass', pad: [14, 18], gap: gap.s, align: 'stretch', ...box }, [heading, body]);
  return { root: shield(root), title: heading, text: body };
}

/** A heading inside a page. On dark ground it needs a light `colour`. Pass a label, `headingText(…)`, to change the text later. */
export function heading(text: string | Label, options: Box & { colour?: Colour } = {}): Node {
  const { colour, ...box } = options;
  const line = (): Sprite => sprite('line', 120, 6);
  return row({ gap: gap.m, justify: 'center', ...box }, [line(), typeof text === 'string' ? headingText(text, colour) : text, line()]);
}
export const headingText = (text: string, colour?: Colour): Label => label(text, { look: 'bold', size: 26, colour });
