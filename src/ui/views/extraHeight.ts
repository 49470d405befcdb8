import { designSize, screen } from '#engine/screen';

/** What a long phone's screen has more than a short one's. */
export const extraHeight = (): number => screen.height - designSize.height;
