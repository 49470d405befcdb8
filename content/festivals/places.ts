import { allFestivals, festivals } from '#activities/collection/festivals';

/**
 * Members of festivals that bear an icon. In the forest every member bears its icon, which stays until the last has gone; of the other
 * festivals only the store does.
 */
const bearers: readonly number[] = [...allFestivals.map(({ members }) => members.store), ...Object.values(festivals.energyForest.members)];

/** Festivals take turns in the carousel, so that six of them need one place on the screen. */
export const placeOfMember = (type: number) => (bearers.includes(type) ? 'ACT_PAGE_CENTER' : 'INIT');

export const FESTIVAL_DAYS = 10;
