/*
 * Builds a popup with pages of six stages, set out on a fixed board as a winding path joined by
 * arrows. The pager receives `page` as a factory, and a page creates one card for each entry in
 * `places`, plus a slide clip that moves the cards one place back along the path. The clip finds
 * the cards by node name and takes its end points from `places`, so names, order and positions
 * have to change together. A second clip bursts a lock icon once the slide has landed.
 */
import type { MultiPackageActivityItem } from '#activities/packs/stages/MultiPackageActivityItem';
import { MultiPackageGridViewCell } from '#activities/packs/stages/MultiPackageGridViewCell';
import { MultiPackageItemGridViewCell } from '#activities/packs/stages/MultiPackageItemGridViewCell';
import { MultiPackageView } from '#activities/packs/stages/MultiPackageView';
import { AnimationFrameEvent } from '#battle/animation/AnimationFrameEvent';
import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { type Track, track } from '#engine/animation/track';
import { Sprite } from '#engine/widgets/sprite';
import { arrowPager } from '#kit/arrowPager';
import { buttonFace, clickable, freeFace, redDot } from '#kit/buttons';
import { popup } from '#kit/frames';
import { rewardStrip } from '#kit/items';
import { attach, column, frameOf, free, row, stack } from '#kit/node';
import { priceTag } from '#kit/prices';
import { banner } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { appearClip } from '#resources/Common/shows/entrance';
import { view } from '#resources/Common/view';

const card = { w: 292, h: 184 };
const [dx, dy] = [168, 216];
/**
 * The board just encloses the outer cards: 2 * 168 + 292 = 628 wide and 2 * 216 + 184 = 616 high.
 * The width is written out, so it must be changed by hand along with `dx` or the card's width.
 */
const board = { w: 628, h: 2 * dy + card.h };
/** Positions of the stages, which wind down the page. */
const places = [
  [-dx, dy],
  [dx, dy],
  [dx, 0],
  [-dx, 0],
  [-dx, -dy],
  [dx, -dy],
] as const;

/**
 * The one clip is both the whole list and the default, in the shape that ClipAnimation takes as
 * its fields.
 */
const clipOf = (tracks: Track[], events: Clip['events'] = []) => {
  const clip = new Clip({ name: 'play', tracks, events });
  return { clips: [clip], defaultClip: clip };
};

function stageCard(i: number): MultiPackageItemGridViewCell {
  const bonusList = rewardStrip({ size: 80, room: 274 });
  const priceLabel = priceTag({ size: 24 });
  const freeNode = freeFace(24);
  const claimedNode = stack({ hidden: true }, [sprite('check', 48)]);
  const claimedAnimation = appearClip(claimedNode, 'claimed', [claimedNode]);
  const lockNode = sprite('lock', 34, 34, { pin: { left: -10 } }).node;
  // Price, free face, claimed tick and lock are layered in one button. Only the tick starts hidden
  // here; which of the others shows is left to the cell.
  const buyNode = clickable(
    stack({ w: 140, h: 56, bg: buttonFace('main'), pad: [0, 0, 5, 0] }, [priceLabel, freeNode, claimedNode, lockNode]),
  );
  const indexLabel = label('', { look: 'bold', size: 22, w: 64 });
  const limitLabel = label('', { look: 'rim', size: 'small', w: 64 });
  const foot = row({ gap: gap.xs }, [indexLabel, buyNode, limitLabel]);
  // The tracks in `slide` look the card up by this name, so a rename here would leave them without
  // a target.
  const root = column({ name: `card${i}`, ...card, bg: 'card', gap: gap.m, justify: 'center' }, [bonusList, foot]);
  const frames = { bkSp: root.need(Sprite), freeSpriteFrame: frameOf('cardGold'), cashSpriteFrame: frameOf('card') };
  const marks = { freeNode, lockNode, claimedNode, claimedAnimation };
  return attach(root, MultiPackageItemGridViewCell, { ...frames, ...marks, bonusList, buyNode, priceLabel, limitLabel, indexLabel });
}

/** The arrow from the previous stage to stage `i`. */
function arrowTo(i: number): Sprite {
  // `i` runs from 1 to 5, because stage 0 has no stage before it. For i = 2 the path goes from
  // [168, 216] to [168, 0], so the arrow sits at (168, 108) with an angle of -90 and points down.
  const [fromX, fromY] = places[i - 1];
  const [x, y] = places[i];
  const arrow = sprite('arrowRight', 28);
  arrow.node.setPosition((fromX + x) / 2, (fromY + y) / 2);
  arrow.node.angle = (Math.atan2(y - fromY, x - fromX) * 180) / Math.PI;
  return arrow;
}

/**
 * Each card ends on the place before its own: card 1 moves from [168, 216] to [-168, 216] by 0.35.
 * Card 0 has no earlier place, so it waits until 0.2 while it fades out, then travels to the last
 * place, [168, -216].
 */
function slide() {
  const moved = 0.35;
  const end = 0.6;
  const tracks = (['x', 'y'] as const).flatMap((axis, a) =>
    places.map((place, i) =>
      i
        ? track(`card${i}`, axis, [0, place[a]], [moved, places[i - 1][a], 'sineInOut'])
        : track('card0', axis, [0, place[a]], [0.2, place[a]], [moved, places[5][a]]),
    ),
  );
  // The two zero keys keep card 0 invisible from 0.2 to 0.4, which covers its whole trip across
  // the board. With only the first one it would start to reappear on the way.
  const fade = track('card0', 'opacity', [0, 255], [0.2, 0], [moved + 0.05, 0], [end, 255]);
  return clipOf([...tracks, fade], [{ time: moved + 0.05, func: 'playLockEffect' }]);
}

function page(): MultiPackageGridViewCell {
  const titleSprite = sprite(null, 250, 68);
  const leftCD = countdown();
  const head = banner('packs', { h: 200 }, [titleSprite, label('依次领取，解锁免费好礼', { look: 'rim', size: 22 }), leftCD]);
  head.title.node.active = false;
  const items = places.map((_, i) => stageCard(i));
  // The empty path means the animated node itself. The lock grows to 2.4 times its size, stays
  // opaque until 0.15 and is gone at 0.5.
  const burst = clipOf([track('', 'scale', [0, 1], [0.5, 2.4, 'sineOut']), track('', 'opacity', [0.15, 255], [0.5, 0])]);
  const lockEffectAnimation = attach(sprite('lock', 40, 40, { hidden: true }), ClipAnimation, burst);
  const cards = free(board, [...[1, 2, 3, 4, 5].map(arrowTo), ...items, lockEffectAnimation]);
  // Has to share the node with the slide animation below, whose clip carries the `playLockEffect`
  // event.
  attach(cards, AnimationFrameEvent, {});
  const moveAnimation = attach(cards, ClipAnimation, slide());
  const root = column({ w: board.w, h: board.h + 212, gap: gap.m, align: 'stretch' }, [head, cards]);
  return attach(root, MultiPackageGridViewCell, {
    leftCD,
    items,
    places,
    moveAnimation,
    lockEffectAnimation,
    bgSprite: head.picture,
    titleSprite,
  });
}

export default () => {
  // The page size is given again here and must match the root in `page`: 616 for the board plus
  // 212 for the banner and the space under it.
  const pager = arrowPager<MultiPackageActivityItem>(page, board.w, board.h + 212);
  const [leftRedNode, rightRedNode] = [pager.leftBtn, pager.rightBtn].map(arrow => arrow.node.add(redDot().node));
  return view(popup('连环礼包', {}, [pager]), MultiPackageView, { pager, leftRedNode, rightRedNode });
};
