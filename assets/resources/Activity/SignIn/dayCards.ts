/*
 * Builds the cards of a sign-in page. `dayCard` makes the nodes of one day and returns them loose,
 * so that a caller can hand them to a view of its own. `slot` does this for `SignDayView`, and
 * `week` lays out seven slots and returns them in day order. The glow, rim and claimed marks start
 * hidden, and texts and rewards start empty, so a card shows its state only once a view fills it
 * in.
 */
import { SignDayView } from '#activities/signin/days/SignDayView';
import type { Node } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import { clickable } from '#kit/buttons';
import { itemView } from '#kit/items';
import { attach, type Child, column, edges, node, type Picture, row, stack } from '#kit/node';
import { prop } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { pulse } from '#resources/Common/shows/entrance';
import { halo } from '#resources/System/Team/pieces';

/** A bright rim around the parent, which pulses. */
export function pulsingRim(ground?: Picture): Node {
  return node({ pin: edges, bg: ground, hidden: true }, () => {
    const rim = node({ name: 'rim', pin: edges, bg: 'chosen' });
    pulse(rim, 'beckon', rim, 1.04).playOnLoad = true;
    return [rim];
  });
}

/**
 * One day of any sign-in: title, reward, and marks for claimable and claimed. A claimable day gets a golden ground. Set
 * `hasGoldGround` to false if the view changes the ground itself.
 */
export function dayCard(
  w: number,
  h: number,
  { size = 88, title = label('', { look: 'rim', size: 22 }), under = [] as Child[], over = [] as Child[], hasGoldGround = true } = {},
) {
  const ground = node({ pin: edges, bg: 'night' }).need(Sprite);
  const item = itemView({ size });
  // The halo grows with the reward but not far beyond the card. A slot of 160 with a reward of 92
  // gets min(174.8, 176) = 174.8; the seventh, 184 high with 120, is capped at 202.4 instead of
  // 228.
  const glow = node({ hidden: true }, () => [halo(Math.min(size * 1.9, h * 1.1), 'gold')]);
  const shade = node({ pin: edges, bg: 'veil', hidden: true });
  const tick = sprite('check', Math.round(size * 0.72), undefined, { hidden: true }).node;
  const rim = pulsingRim(hasGoldGround ? 'cardGold' : undefined);
  const face = column({ gap: gap.s }, [title, node({ w: size, h: size }, [glow, item])]);
  const root = stack({ w, h }, [ground, rim, ...under, face, shade, tick, ...over]);
  return { root, ground, title, item, glow, shade, tick, rim, button: clickable(root, 0.96) };
}

/**
 * Puts shade and tick under one hidden parent, added last and so above the face, which lets
 * `statusNode` alone switch both.
 */
function slot(w: number, h: number, size: number, under: Child[] = []): SignDayView {
  const { root, ground, title, item, glow, shade, tick, rim, button } = dayCard(w, h, {
    size,
    title: label('', { look: 'bold', size: 24 }),
    under,
    hasGoldGround: false,
  });
  const statusNode = root.add(stack({ pin: edges, hidden: true }, [shade, tick]));
  // `dayCard` hid these two. They must be active themselves, or showing `statusNode` would reveal
  // nothing.
  shade.active = tick.active = true;
  root.active = false;
  return attach(root, SignDayView, {
    rewardBtn: button,
    bg: ground,
    dayTxt: title,
    propIcon: item,
    guang: glow,
    spineNode: rim,
    statusNode,
  });
}

/** Six days in two rows, and the seventh, the best, below them. */
export function week(): { root: Node; signList: SignDayView[] } {
  const treasures = [
    sprite('glow', 420, 180, { tint: 'gold' }),
    row({ pin: { left: 24, bottom: 16 }, align: 'end' }, [prop('gifts', 100), prop('gems', 48)]),
    row({ pin: { right: 24, bottom: 16 }, align: 'end' }, [prop('coins', 50), prop('trophy', 108)]),
  ];
  // The seventh card is as wide as a whole row: 3 × 201 plus 24 for the two gaps makes 627.
  const signList = [...Array.from({ length: 6 }, () => slot(201, 160, 92)), slot(627, 184, 120, treasures)];
  // `line(0)` takes indexes 0 to 2 and `line(3)` takes 3 to 5, which leaves index 6 for the
  // bottom.
  const line = (from: number): Node => row({ h: 160, gap: gap.m }, signList.slice(from, from + 3));
  return { root: column({ h: 528, gap: gap.m }, [line(0), line(3), signList[6]]), signList };
}
