import { designSize, screen } from '#engine/screen';

/** How much higher the screen is than the design size. */
export const extraHeight = (): number => screen.height - designSize.height;

/** Whether the screen is upright and so low that fighters don't fit below the display at its top. */
export const isShortPhone = (): boolean => screen.width < screen.height && extraHeight() < 140;
