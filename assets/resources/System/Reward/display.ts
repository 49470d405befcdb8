/*
 * Builds the window that shows won rewards, shared by the plain display and the one with a bonus
 * section. `section` makes a scrolling grid, and `display` sets one into a dark band with ribbon,
 * rays, a line of text at the bottom and a closing hint. The opening clip finds its targets by
 * node name and calls `startShowItem` partway through. The function returns the root and the
 * view's parts separately, so that callers can add fields before attaching their own component.
 */
import { Clip, WrapMode } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import { NAME_HEIGHT, REWARD_GAP, REWARD_PAD, REWARD_WIDTH } from '#items/rewards/prizes';
import type { RewardSection } from '#items/rewards/RewardDisplayBaseView';
import { ribbon } from '#kit/frames';
import { closeHint } from '#kit/itemTips';
import { scroll } from '#kit/lists';
import { attach, type Child, column, edges, node, row, stack, wrap } from '#kit/node';
import { label, rich, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { fadeOut } from '#resources/Common/clips';
import { largeWindow } from '#resources/Common/view';

/**
 * `crown`, `ground` and `light` are the names of nodes in the band below, so renaming a node there
 * would break its track. The items may start at 0.2 seconds, just when the ground has unfolded.
 * The light stays dark until 0.1 and keeps brightening until 0.4.
 */
const appear = new Clip({
  name: 'RewardDisplayView_appear',
  tracks: [
    track('crown', 'scale', [0, 0.2], [0.3, 1, 'backOut']),
    track('ground', 'scaleY', [0, 0], [0.2, 1, 'quadOut']),
    track('light', 'opacity', [0, 0], [0.1, 0], [0.4, 255]),
  ],
  events: [{ time: 0.2, func: 'startShowItem' }],
});
/**
 * One full turn takes 24 seconds, or 15 degrees a second. It ends on a whole turn, so the loop
 * shows no jump.
 */
const turning = new Clip({ name: 'turning', wrapMode: WrapMode.Loop, tracks: [track('', 'angle', [0, 0], [24, -360])] });

export function section(): RewardSection {
  // Items are aligned at their lower edges, so that names stand in line, also below larger ones.
  const grid = wrap({ w: 0, gap: REWARD_GAP, justify: 'start', align: 'end' });
  return { grid, view: scroll({ w: REWARD_WIDTH, h: 0, pad: [REWARD_PAD, 0] }, [grid]) };
}

/** A dark band across the screen, under a ribbon and rays. Taps beside the items pass through and close the view. */
export function display(below: readonly Child[] = []) {
  // Extra sections come in through `below`, but this one is always the main section.
  const main = section();
  const title = label('', { look: 'title', size: 'title', w: 300 });
  const rays = sprite('rays', 460, 460, { tint: 'gold', opacity: 150 });
  attach(rays, ClipAnimation, { clips: [turning], playOnLoad: true });
  // The lines are 6 high and pinned 3 outside the ground, so each is centred on its edge.
  const edge = (pin: { top: number } | { bottom: number }) => sprite('lineLight', 700, 6, { pin, tint: 'gold' });
  const bottomDesc = rich('', { colour: 'cream', size: 22 });
  const bottomIcon = sprite(null, 36);
  const bottomNumText = label('', { look: 'rim' });
  const bottomOpacity = row({ gap: gap.s, pad: [gap.s, 0] }, [bottomDesc, bottomIcon, bottomNumText]);
  const closeTip = closeHint();
  // The ground reaches 2000 past the band on both sides, 4720 in all, and so covers wide screens
  // although the band is 720. The light spans from 240 above the band's top to 220 below it, and
  // being first it lies behind the ground. The ribbon, 84 high and pinned at -42, sits half above
  // the top edge.
  const band = column({ w: 720, pad: [56, 0, 28, 0], gap: gap.xs }, [
    stack({ name: 'light', w: 460, h: 460, pin: { top: -240 } }, [sprite('glow', 460, 300, { tint: 'gold', opacity: 130 }), rays]),
    node({ name: 'ground', pin: { ...edges, left: -2000, right: -2000 }, bg: 'plain', tint: 'night', opacity: 240 }, [
      edge({ top: -3 }),
      edge({ bottom: -3 }),
    ]),
    main.view,
    ...below,
    bottomOpacity,
    ribbon(title, { name: 'crown', w: 460, h: 84, pin: { top: -42 } }),
    closeTip,
  ]);
  // The clip is attached to the band itself, because the named nodes it moves are the band's
  // children.
  const parts = {
    rewardAnimation: attach(band, ClipAnimation, { clips: [appear] }),
    mutRewardView: main.view,
    mutRewardParent: main.grid,
    // A function, so that every reward gets a place of its own. The bottom padding of NAME_HEIGHT
    // keeps the item clear of the name, which is pinned there and may reach 4 past the place on
    // either side.
    namedPlace: () =>
      column({ pad: [0, 0, NAME_HEIGHT, 0] }, [
        label('', { look: 'rim', size: 22, colour: 'cream', w: 96, pin: { left: -4, right: -4, bottom: 0 } }),
      ]),
    title,
    closeTip,
    bottomOpacity,
    bottomDesc,
    bottomIcon,
    bottomNumText,
    closeAnimation: fadeOut,
  };
  return { root: largeWindow(band), parts };
}
