import { designSize, screen } from '#engine/screen';

/** How much higher the screen is than a short phone's. */
export const extraHeight = (): number => screen.height - designSize.height;

/** True for an upright screen that is too low for fighters to stand below what hangs from its top. */
export const isShortPhone = (): boolean => screen.width < screen.height && extraHeight() < 140;
