import { arenas } from './legs/arenas';
import { bag } from './legs/bag';
import { dungeons } from './legs/dungeons';
import { festivals } from './legs/festivals';
import { goddess } from './legs/goddess';
import { guild } from './legs/guild';
import { heroes } from './legs/heroes';
import { popups } from './legs/popups';
import { shops } from './legs/shops';
import { timedModes } from './legs/timedModes';
import { village } from './legs/village';

/** Each leg can be walked alone, or all in this order. */
export const itinerary = { village, bag, heroes, goddess, shops, festivals, dungeons, arenas, timedModes, guild, popups };
export type LegName = keyof typeof itinerary;

/** Noon (China time) of the day on which all played tests begin. */
export const tourDay = Date.UTC(2025, 2, 3, 4);
