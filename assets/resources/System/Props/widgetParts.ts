/*
 * Draws the small overlays laid on item widgets, from a progress bar or a rune to a plain lock.
 * The table at the end maps the tail of a prefab's path to a builder, and calling the builder
 * makes new nodes. Overlays with changing content carry a component that holds references to their
 * children, while the fixed marks are just nodes or sprites.
 */
import { track } from '#engine/animation/track';
import type { PrefabFunction } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import type { Sprite } from '#engine/widgets/sprite';
import { ITEM_SIZE } from '#items/widget/PropItemView';
import {
  PropItemAppearEffectView,
  PropItemBlessView,
  PropItemCountProgressView,
  PropItemLevelView,
  PropItemRuneView,
} from '#items/widget/parts';
import { attach, type Child, edges, free, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import type { Colour } from '#kit/theme';
import { playerOn, sparks, sparkTracks } from '#resources/Common/shows/show';

/**
 * The box has the item's full size, so offsets of pinned children count from the item's own edges.
 */
const over = (children: readonly Child[]): Node => stack({ w: ITEM_SIZE, h: ITEM_SIZE }, children);
/**
 * The veil is 6 smaller than the item both ways, which leaves a rim of 3 on each side uncovered
 * when it is centred.
 */
const veil = (opacity: number): Sprite => sprite('veil', ITEM_SIZE - 6, ITEM_SIZE - 6, { opacity });

function progress(): PropItemCountProgressView {
  // Long prices need all the width there is.
  const [w, h] = [ITEM_SIZE + 4, 24];
  // Both fillings are pinned to the same edges and so lie on top of each other. The horizontal
  // fill lets a bar be drawn for only part of its width.
  const filling = (tint: Colour): Sprite => Object.assign(sprite('bar', w, h, { tint, pin: edges }), { fill: 'horizontal' });
  const enoughImg = filling('lime');
  const notEnoughImg = filling('bad');
  // The bar is ITEM_SIZE + 4 wide and the pins take 2 on each side, so the text has exactly
  // ITEM_SIZE to fit in and shrinks beyond that.
  const num = label('', { look: 'count', size: 20, overflow: 'shrink', pin: { left: 2, right: 2 } });
  const bar = stack({ w, h, bg: 'barBack', pin: { bottom: -2 } }, [enoughImg, notEnoughImg, num]);
  return attach(over([bar]), PropItemCountProgressView, { enoughImg, notEnoughImg, num });
}

/**
 * The prefix is a label of its own, so the view can set the bare number without building the whole
 * text.
 */
function level(): PropItemLevelView {
  const tittle = label('Lv.', { look: 'count', size: 20 });
  const number = label('', { look: 'count', size: 20 });
  return attach(row({ h: 24 }, [tittle, number]), PropItemLevelView, { tittle, level: number });
}

/**
 * The sparks and their tracks both take this size, so they have to be given the same value.
 */
const TREASURE = 130;
/** How golden and better items appear: in a rim of light and sparks that don't cover the picture. */
const treasure = {
  tracks: [
    track('light', 'opacity', [0.2, 0], [0.22, 255], [0.6, 0]),
    track('light', 'scale', [0.22, 1], [0.6, 1.1, 'cubicOut']),
    track('frame', 'scale', [0, 1.2], [0.22, 1, 'cubicIn'], [0.3, 1.05], [0.42, 1]),
    track('frame', 'opacity', [0.1, 0], [0.2, 255], [1.2, 255], [1.5, 0]),
    ...sparkTracks(0.22, TREASURE),
  ],
};
/**
 * The frame shrinks from 1.2 to its normal scale by 0.22, just as the light reaches full opacity,
 * and 0.22 is also the time given to the spark tracks. The light is gone at 0.6, while the frame
 * stays until 1.2 and fades out by 1.5.
 */
function appearEffect(): PropItemAppearEffectView {
  // The names must match those in the tracks, which find their targets by them. Both sprites start
  // at opacity 0, so nothing covers the item before the effect plays.
  const root = free({ w: ITEM_SIZE, h: ITEM_SIZE }, () => [
    ...sparks(TREASURE),
    ...['light', 'frame'].map(name => sprite('chosen', ITEM_SIZE + 1, ITEM_SIZE + 1, { name, opacity: 0 })),
  ]);
  return attach(root, PropItemAppearEffectView, { effect: playerOn(root, { appear: treasure }) });
}

/**
 * Both sprites are scaled down inside the full-size box: the type from 96 to about 82, the icon
 * from 44 to about 37.
 */
function rune(): PropItemRuneView {
  const runeTypeSprite = sprite(null, 96, 96, { scale: 0.85 });
  const runeIconSprite = sprite(null, 44, 44, { scale: 0.85 });
  return attach(free({ w: ITEM_SIZE, h: ITEM_SIZE }, [runeTypeSprite, runeIconSprite]), PropItemRuneView, {
    runeTypeSprite,
    runeIconSprite,
  });
}

/**
 * The quality picture fills the item and comes first, so the smaller icon lies over it.
 */
function blessing(): PropItemBlessView {
  const blessQualitySprite = sprite(null, ITEM_SIZE);
  const blessIconSprite = sprite(null, 70);
  return attach(over([blessQualitySprite, blessIconSprite]), PropItemBlessView, { blessQualitySprite, blessIconSprite });
}

/** Optional parts of item widgets, by the ends of their prefabs' paths. */
export const widgetParts: Readonly<Record<string, PrefabFunction | undefined>> = {
  // Keys without a slash answer paths directly under the component folder, and those with one
  // answer its subfolders. Here the veil has an opacity of 170 out of 255, about two thirds, and
  // the tick comes after it so as not to be dimmed.
  PropItemCompleteMask: () => over([veil(170), sprite('check', 46)]),
  PropItemCountProgress: progress,
  PropItemAppearEffect: appearEffect,
  // Positive offsets keep the lock inside the corner.
  PropItemLockEffect: () => over([sprite('lock', 30, 30, { pin: { left: 3, top: 3 } })]),
  // Negative offsets push the tag out of the corner, 4 to the right and 6 upwards.
  PropItemNewTag: () => over([stack({ bg: 'tagRed', pad: [1, 8], pin: { right: -4, top: -6 } }, [label('新', { look: 'rim', size: 20 })])]),
  // This one is a bare sprite without the item-sized box, as it is 8 larger than the item and is
  // meant to stand out around it.
  PropItemYellowSelectEffect: () => sprite('chosen', ITEM_SIZE + 8),
  PropItemLevelView: level,
  'Equip/PropItemEquipLevelUpEffect': () => over([sprite('rise', 28, 28, { pin: { right: 3, top: 4 } })]),
  'Equip/PropItemEquipForbidWearEffect': () =>
    over([
      sprite('plain', ITEM_SIZE - 14, ITEM_SIZE - 14, { tint: 'bad', opacity: 90 }),
      sprite('cross', 26, 26, { pin: { right: 4, top: 4 } }),
    ]),
  'Equip/PropItemEquipUnIdentifilyEffect': () => over([veil(230), label('?', { look: 'count', size: 54, colour: 'gold' })]),
  'Rune/PropItemRuneView': rune,
  'Bless/PropItemBlessView': blessing,
};
