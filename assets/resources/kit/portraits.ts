/*
 * Builds three portraits out of sprites and labels: a title's badge, a player's face and a hero's
 * face. Each function makes its parts empty or hidden, stacks them, and attaches a view component
 * that receives the parts by name and fills them later. Part sizes are rounded fractions of the
 * width, so a single `w` scales a whole portrait, while a few small pins stay fixed. What is left
 * of the box goes to the outer stack. The player's face carries a title badge made by the same
 * code.
 */
import { pictureAt } from '#engine/assets/picture';
import { ImageLoader } from '#framework/content/ImageLoader';
import { CommonHeadIcon } from '#ui/widgets/props/CommonHeadIcon';
import { CommonHeroIcon } from '#ui/widgets/props/CommonHeroIcon';
import { CommonTitle } from '#ui/widgets/props/CommonTitle';
import '#art/folders/grades';
import { clickable } from './buttons';
import { pieceFace } from './exclusive';
import { attach, type Box, free, node, stack } from './node';
import { label, sprite } from './show';
import { stars } from './stars';

/** The badge of a player's title. */
export function titleBadge(box: Box = {}): CommonTitle {
  const { w = 120, h = 44, ...outer } = box;
  const icon = sprite(null, w, h);
  const clickNode = node({ w, h });
  clickable(clickNode, 1);
  return attach(stack({ w, h, ...outer }, [icon, clickNode]), CommonTitle, { icon, clickNode });
}

/** A player's face; `showWithUserData(user)` fills it. */
export function headIcon(box: Box = {}): CommonHeadIcon {
  const { w = 84, ...outer } = box;
  const headFrame = sprite(pictureAt('System/UI/Frame/1'), w);
  // At the default width of 84 the head is 71 wide and the ground behind it 74, so the ground
  // reaches a little past the head under the frame.
  const head = sprite(null, Math.round(w * 0.84));
  // The frame is open in the middle, so it needs a background.
  const ground = sprite('slotNight', Math.round(w * 0.88));
  const level = label('', { look: 'rim', size: Math.round(w * 0.23), pin: { bottom: -4 }, hidden: true });
  // For `w` = 84 this gives a badge of 92 by 34 that hangs 20 below the face.
  const titleInfo = titleBadge({ w: Math.round(w * 1.1), h: Math.round(w * 0.4), pin: { bottom: -Math.round(w * 0.24) }, hidden: true });
  const root = stack({ w, h: w, ...outer }, [ground, head, headFrame, level, titleInfo]);
  // The loader draws into the head's sprite and is handed to the view below, so it has to be
  // attached first.
  const imageLoader = attach(root, ImageLoader, { renderSprite: head });
  return attach(root, CommonHeadIcon, { headFrame, headIcon: head, level, titleInfo, clickBtn: clickable(root), imageLoader });
}

/** A hero's face with stars and level; `show(data)` fills it. */
export function heroIcon(box: Box = {}): CommonHeroIcon {
  const { w = 104, ...outer } = box;
  const heroBg = sprite('quality1', w);
  const face = sprite(null, Math.round(w * 0.86));
  const heroLevel = label('', { look: 'rim', size: Math.round(w * 0.2), pin: { right: 8, top: 4 } });
  // At the default width of 104 the stars are 23 high and hang 7 below the edge.
  const starListView = stars(Math.round(w * 0.22), { pin: { bottom: -Math.round(w * 0.07) } });
  const exclusivePropItem = pieceFace(Math.round(w * 0.38), [], { pin: { left: -2, top: -2 }, hidden: true });
  const root = stack({ w, h: w, ...outer }, [heroBg, free({ w: 1, h: 1 }, [face]), heroLevel, starListView, exclusivePropItem]);
  return attach(root, CommonHeroIcon, { heroBg, heroIcon: face, starListView, heroLevel, exclusivePropItem, clickBtn: clickable(root) });
}
