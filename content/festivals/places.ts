import { allFestivals, festivals } from '#activities/collection/festivals';

/**
 * Members of festivals that have an icon in the menu. In the forest all members do, and the icon stays until the last one has ended. In
 * other festivals only the store does.
 */
const membersWithIcon: readonly number[] = [
  ...allFestivals.map(({ members }) => members.store),
  ...Object.values(festivals.energyForest.members),
];

/** The menu position of a festival's member. Festivals share the carousel, so that six of them need one place on the screen. */
export const placeOfMember = (type: number) => (membersWithIcon.includes(type) ? 'ACT_PAGE_CENTER' : 'INIT');

export const FESTIVAL_DAYS = 10;
