import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import { node } from './node';
import { label, sprite } from './show';

/** A dark background for a result without a frame, so that the page below can't be read through it. */
export const darkBackdrop = (opacity = 240): Node => node({ w: 4000, h: 3000, bg: 'plain', tint: 'night', opacity, pin: {} });

/** The height of a celebration on a phone, including the figure on its ribbon. */
export const triumphHeight = 1070;
/** The distance of a celebration below the screen's middle, in pixels. It leaves room for the figure on the ribbon. */
export const triumphDrop = 58;

/** A wide glow behind the prize, so that it doesn't stand alone in the dark of a large window. */
export const prizeGlow = (): Node => sprite('glow', 2300, 1250, { name: 'prizeGlow', tint: 0x4a8cf0, opacity: 120, pin: {} }).node;

/** A hint that a tap anywhere closes the window. */
export const closeLine = (): Node => label(languages.common_click_empty_tips, { look: 'rim', colour: 'sky', size: 24, h: 60 }).node;
