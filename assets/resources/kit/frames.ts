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

/** The title of a window, a page or a triumph. */
export const ribbon = (title: Label, box: Area = {}): Node =>
  attach(stack({ w: 420, h: 76, bg: 'ribbon', pad: [0, 0, 12, 0], ...box }, [title]), Heading, {}).node;

/** A frame that only its own controls close. */
export type Bare<F extends Frame> = Omit<F, 'closeBtn'>;

function withCross<F extends Bare<Frame>>(frame: F, w: number, pin: Box['pin']): F & Frame {
  const closeBtn = iconButton('close', { w, disc: 'red', pin });
  frame.root.add(closeBtn.node);
  return { ...frame, closeBtn };
}

/**
 * The window that most views are: a title on a ribbon, a cross to close it. Its children stand below each other, with a
 * `theme` below its picture and the `motto` on that. One that is mostly a list is `wide` where there is room.
 */
export function popup(...args: Parameters<typeof barePopup>): Frame {
  return withCross(barePopup(...args), 62, { right: -10, top: -12 });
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

/** Paper to write on, inside a window: the window itself is dark. */
export const sheet = (options: Area, children: readonly Child[]): Node =>
  column({ grow: 1, bg: 'paper', pad: 14, gap: gap.m, align: 'stretch', ...options }, children);

/** Tabs above the page they belong to. */
export function tabbed(tabs: Tabs, page: Area, children: readonly Child[]): Node {
  flexOf(tabs.root).grow = 1;
  return column({ grow: page.grow ?? 1, align: 'stretch' }, [row({ pad: [0, 8] }, [tabs]), sheet(page, children)]);
}

/**
 * A page that covers the whole screen, whatever its shape, and keeps clear of notches. The way back stands at the lower left. With `topBar`
 * the player's counters stay above the page. An `untitled` page leaves room for them, too; in both cases `pad` begins below them. A `theme`
 * gives it a scenery, and on wide screens company beside it. A page of cards, grids or lists is `double` where there is room; 'long' is for
 * one whose banner stands beside a long list.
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

/** A stage and the panel below it. A `double` page has them beside each other, and `place` says how the panel then stands. */
export function halves(stage: Child & object, panel: Child & object, place: Partial<Pick<PanelHalf, 'isTall' | 'below'>> = {}): Child[] {
  attach(stage, StageHalf, {});
  attach(panel, PanelHalf, place);
  return [stage, panel];
}
/**
 * A stage and a panel that both take the whole height of a `double` page. If the panel `isLong`, longer than the screen, it has the larger
 * part of the width.
 */
export function tallHalves(stage: Child & object, panel: Child & object, isLong = false): Child[] {
  const place = { isTall: true, isLong };
  attach(stage, StageHalf, place);
  attach(panel, PanelHalf, place);
  return [stage, panel];
}

/** A panel that fills a phone's page. On a `double` page `picture` stands beside it, in a stage's place or a part of that. */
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

/** How a page's banner shares it with what stands below or, on wide screens, beside it. */
export interface HeadLook {
  /** The banner's share of the height that a long phone has more than a short one. A quarter unless said. */
  headShare?: number;
  /** True if what stands beside the banner is longer than the screen. It then has more than half of a wide one. */
  isLong?: boolean;
}

/**
 * A column that begins with a banner. On a `double` page it breaks before the first thing below that grows: the banner and what belongs to
 * it stand at the left, and all else at the right, over the whole height.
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
  // On a long phone the banner grows, since the height would otherwise lie empty below a short list.
  attach(head, BothLooks, { arrange: () => fixSize(head, undefined, height + headShare * extraHeight()) });
  flexOf(head).grow = 1;
  const rest = flow.slice(at);
  const panel = rest.length === 1 ? (rest[0] as Child & object) : together(rest, { grow: 1 });
  return [...tallHalves(together(flow.slice(0, at), {}), panel, isLong), ...children.filter(pinned)];
}

/** A `headShare` for pages with little below the banner. Their cells take the rest by `sharesHeight`. */
export const TALL_HEAD = 0.6;

interface CellGrowth {
  /** The node on the cell that takes what the cell gains. The `goods` on it grow with it. */
  stage?: Node;
  goods?: Sprite;
  /** How much higher the cell is on wide screens, in pixels. */
  wide?: number;
}
/** Lets a cell grow with a long phone, on a page with a `TALL_HEAD` and so many `rows` of cells. */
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
 * On a `double` page, which is larger than a phone's, shows `content` so many `times` as large as on a phone. With 1 it gains room instead.
 * It fills what is left of a column, unless it has a `height`.
 */
export const enlarged = (content: Node, times: number, height?: number): Node =>
  attach(free(height ? { h: height } : { grow: 1 }, [content]), Enlarged, { content, times, height: height ? () => height : undefined })
    .node;

export interface Confirm extends Frame {
  readonly content: Label;
  /** The text of a question with markup. Hidden: show it in place of `content`. */
  readonly richContent: RichText;
  readonly ok: ButtonParts;
  readonly cancel: ButtonParts;
  readonly mute: Toggle;
}

/** A question with two answers. Children stand below the text: what it costs, what one gets. */
export function confirm(...args: Parameters<typeof bareConfirm>): Confirm {
  return withCross(bareConfirm(...args), 54, { right: -8, top: -10 });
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

/** A line that comes and goes by itself. */
export function toast(text: string): { root: Node; text: RichText } {
  const line = rich(text, { colour: 'cream' });
  return { root: stack({ name: 'toast', bg: 'band', pad: [12, 90] }, [line]), text: line };
}

/** A bubble that explains the thing it points at. */
export function tip(title: string, text: string, box: Box = {}): { root: Node; title: Label; text: RichText } {
  const heading = label(title, { look: 'bold', colour: 'gold', align: 'left' });
  const body = rich(text, { colour: 'cream', size: 'small', wrap: true, lineHeight: 27 });
  const root = column({ name: 'tip', w: 320, bg: 'glass', pad: [14, 18], gap: gap.s, align: 'stretch', ...box }, [heading, body]);
  return { root: shield(root), title: heading, text: body };
}

/** A heading inside a page. On dark ground it takes a light `colour`. A label, `headingText(…)`, can be changed later. */
export function heading(text: string | Label, options: Box & { colour?: Colour } = {}): Node {
  const { colour, ...box } = options;
  const line = (): Sprite => sprite('line', 120, 6);
  return row({ gap: gap.m, justify: 'center', ...box }, [line(), typeof text === 'string' ? headingText(text, colour) : text, line()]);
}
export const headingText = (text: string, colour?: Colour): Label => label(text, { look: 'bold', size: 26, colour });
