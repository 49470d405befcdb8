import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import { node } from './node';
import { label, sprite } from './show';

/** The dark under a result without a frame: the page below must not be read through it. */
export const dusk = (opacity = 240): Node => node({ w: 4000, h: 3000, bg: 'plain', tint: 'night', opacity, pin: {} });

/** How much of a phone's height a celebration takes, with whoever stands on its ribbon. */
export const triumphHeight = 1070;
/** How far a celebration stands below the middle, in pixels: whoever stands on the ribbon needs more room than the card's end. */
export const triumphDrop = 58;

/** A glow that widens behind what was won, so that it doesn't stand alone in the dark of a large window. */
export const dawn = (): Node => sprite('glow', 2300, 1250, { name: 'dawn', tint: 0x4a8cf0, opacity: 120, pin: {} }).node;

/** Tells that a tap anywhere closes the window. */
export const closeLine = (): Node => label(languages.common_click_empty_tips, { look: 'rim', colour: 'sky', size: 24, h: 60 }).node;
