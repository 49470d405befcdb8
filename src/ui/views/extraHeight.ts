import { screen } from '#engine/screen';

/** Of the shortest phones. */
const SHORT = 1280;

/** What a long phone's screen has more than a short one's. */
export const extraHeight = (): number => Math.max(0, screen.height - SHORT);
