/*
 * Builds the parts of a reward ladder: its rows, the board with headings around them, and the
 * window that previews a purchase. `lanes` sets the widths of the three columns for headings,
 * grounds, rows and veils alike, which keeps them in line with each other. Builders return the
 * nodes and widgets that a component needs, mostly as `parts`, and the caller attaches its own
 * class to them. What stands outside `parts` is there for the caller to repaint or reword.
 */
import { LadderRewardItemView } from '#activities/common/LadderRow';
import type { Node } from '#engine/node';
import type { Label } from '#engine/widgets/label';
import { Sprite } from '#engine/widgets/sprite';
import { pulse } from '#resources/Common/shows/entrance';
import { buttonFace, clickable } from './buttons';
import { heading, headingText, popup, sheet } from './frames';
import { itemView, rewardStrip } from './items';
import { list } from './lists';
import { attach, type Box, type Child, column, edges, node, type Picture, row, stack } from './node';
import { priceTag } from './prices';
import { banner, type Look } from './scenes';
import { label, sprite } from './show';
import { gap } from './theme';

/**
 * The free lane and the track have fixed widths, and the paid lane takes the rest. A change here
 * moves headings and rows together.
 */
const freeWidth = 190;
const trackWidth = 150;
/**
 * Also the length of the rail in a row. As the board's list has no gap, the rails of neighbouring
 * rows join into one line.
 */
const rowHeight = 124;
const itemSize = 88;

/** Free rewards, the track and paid rewards beside each other. */
const lanes = (box: Box, free: Child, track: Child, paid: Child): Node =>
  row({ align: 'stretch', ...box }, [stack({ w: freeWidth }, [free]), stack({ w: trackWidth }, [track]), stack({ grow: 1 }, [paid])]);
/**
 * Returns the sprite and not the node, so that whoever holds it can change the picture.
 */
const ground = (bg: Picture, inset = 0): Sprite => node({ bg, pin: { left: inset, right: inset, top: inset, bottom: inset } }).need(Sprite);

function reward(): LadderRewardItemView {
  const item = itemView({ size: itemSize });
  // Half of 88 is 44, so the dot stands at 39, 39 and the lock at 37, 35, both near the item's
  // corner. They follow when `itemSize` changes.
  const corner = itemSize / 2;
  const canReceive = node({ hidden: true }, () => {
    const rim = sprite('chosen', itemSize, itemSize, { name: 'rim' });
    // The pulse is set to start by itself on load, so showing `canReceive` is all that a row has
    // to do.
    pulse(rim, 'beckon', rim, 1.07).playOnLoad = true;
    return [rim, sprite('dot', 24, 24, { at: [corner - 5, corner - 5] })];
  });
  const lock = sprite('lock', 34, 34, { at: [corner - 7, corner - 9] }).node;
  return attach(node({ w: itemSize, h: itemSize }, [item, canReceive, lock]), LadderRewardItemView, { item, canReceive, lock });
}

/** The root and the parts of a level, for a `LadderRow`: `attach(root, YourRow, parts)`. An `icon` is placed above the level's caption. */
export function ladderRow({ icon, plate: plateBox = { w: 132, h: 44 }, size = 22 }: { icon?: Sprite; plate?: Box; size?: number } = {}) {
  const freeRewardItem = reward();
  const payRewardItem1 = reward();
  const payRewardItem2 = reward();
  const freeGround = ground('card', 6);
  const payGround = ground('cardGold', 6);
  // Each piece is half a row long, 62 of 124. One hangs from the top and one stands on the bottom,
  // so they meet behind the plate and can be shown separately for the way to this level and the
  // way on from it.
  const line = (pin: Box['pin']): Node => node({ w: 10, h: rowHeight / 2, bg: 'plain', tint: 'gold', pin });
  const trackAbove = line({ top: 0 });
  const trackBelow = line({ bottom: 0 });
  // Leaves 12 of the plate's width free: 120 for the default of 132. A plate without a width
  // counts as wide as the track, which gives 138.
  const progressNumLabel = label('', { look: 'rim', size, w: (plateBox.w ?? trackWidth) - 12 });
  const plate = stack({ bg: 'night', ...plateBox }, [progressNumLabel]);
  const lineYellow = plate.add(node({ pin: edges, bg: 'chosen' }));
  const rail = node({ w: 16, h: rowHeight, bg: 'plain', tint: 'night' });
  const track = stack({ pin: edges }, [rail, trackAbove, trackBelow, column({}, [icon, plate])]);
  // A function, since both lanes need a node of their own. The inset of 6 matches that of the
  // grounds, so a veil covers its card exactly.
  const dim = (): Node => node({ bg: 'veil', opacity: 60, pin: { left: 6, right: 6, top: 6, bottom: 6 } });
  // Uses the same lanes with nothing in the middle, so a level that is veiled still shows its
  // track and caption.
  const maskBg = stack({ pin: edges, hidden: true }, () => [lanes({ pin: edges }, dim(), null, dim())]);
  const free = stack({ pin: edges }, [freeGround, freeRewardItem]);
  const paid = stack({ pin: edges }, [payGround, row({ gap: gap.xl }, [payRewardItem1, payRewardItem2])]);
  const root = stack({ h: rowHeight }, [lanes({ pin: edges }, free, track, paid), maskBg]);
  const parts = { freeRewardItem, payRewardItem1, payRewardItem2, trackAbove, trackBelow, lineYellow, maskBg, progressNumLabel };
  return { root, parts, freeGround, payGround, plate: plate.need(Sprite) };
}

/** The headings of both tracks, with the levels below them. */
export function ladderBoard<R>(makeRow: () => Child & object, [free, track, paid]: readonly [string, string, string]) {
  // Levels stay in one column, since two beside each other would stand under the wrong headings.
  const listView = list<R>(makeRow, { pin: edges, gap: 0, minBreadth: Number.POSITIVE_INFINITY });
  const freeHead = ground('smallBlue');
  const payHead = ground('smallGold');
  const freeGround = ground('well');
  const payGround = ground('well');
  const head = (picture: Sprite, text: string): Node =>
    stack({ pin: edges, pad: [0, 0, 4, 0] }, [picture, label(text, { look: 'button' })]);
  // The grounds are siblings of the list, not part of its content, so they stay in place while the
  // levels scroll over them.
  const root = column({ grow: 1, bg: 'night', pad: 10, gap: gap.s, align: 'stretch' }, [
    lanes({ h: 50 }, head(freeHead, free), label(track, { look: 'rim', colour: 'sky' }), head(payHead, paid)),
    node({ grow: 1 }, [lanes({ pin: edges }, freeGround, null, payGround), listView]),
  ]);
  return { root, listView, freeHead, payHead, freeGround, payGround };
}

/** The frame of a `BuyPreview`: `view(frame, YourView, parts)`. */
export function buyPreview(title: string, look: Look, motto: string, subtitle: string) {
  // Makes a strip and the sheet around it. The strip is returned too, since the view fills it,
  // while the sheet only goes into the window. `as const` keeps the pair a tuple, so each half has
  // its own type when it is taken apart.
  const area = (text: Label) => {
    const strip = rewardStrip({ size: 86, gap: gap.m, columns: 6 });
    return [strip, sheet({ grow: 0, pad: [12, 14, 18, 14] }, [heading(text), strip])] as const;
  };
  const atOnceLabel = headingText('立即可领');
  const totalLabel = headingText('累计可得');
  const [fastRewardContent, atOnce] = area(atOnceLabel);
  const [totalRewardContent, total] = area(totalLabel);
  const payNum = priceTag({ size: 32 });
  const payBtn = clickable(stack({ w: 280, h: 80, bg: buttonFace('main'), pad: [0, 0, 6, 0], self: 'center' }, [payNum]));
  const head = banner(look, { h: 180, title: motto, subtitle });
  const frame = popup(title, {}, [head, atOnce, total, payBtn]);
  // `parts` holds what the view's component takes. The labels and the picture stand beside it, for
  // callers that want other words or another look.
  return { frame, parts: { fastRewardContent, totalRewardContent, payBtn, payNum }, atOnceLabel, totalLabel, picture: head.picture };
}
