/*
 * Merges the pictures of all groups into one table, passes it through `scalableAll` as the module
 * loads, and derives the type of valid picture names from its keys.
 */
import type { Drawing } from '#engine/picture';
import { scalableAll } from '../brush/scalable';
import { badges } from './badges';
import { bars } from './bars';
import { battle } from './battle';
import { bubbles } from './bubbles';
import { buttons } from './buttons';
import { cells } from './cells';
import { controls } from './controls';
import { frames } from './frames';
import { marks } from './marks';
import { ribbons } from './ribbons';

/**
 * If two groups share a name, the later one silently wins. An annotation with string keys would
 * widen `UiPicture` to any string.
 */
const groups = { ...frames, ...ribbons, ...buttons, ...controls, ...bars, ...badges, ...cells, ...bubbles, ...marks, ...battle };

/** Everything that windows are made of, by name. */
export type UiPicture = keyof typeof groups;
export const ui: Readonly<Record<UiPicture, Drawing>> = scalableAll<UiPicture>(groups);
