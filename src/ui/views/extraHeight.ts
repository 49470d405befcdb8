import { designSize, screen } from '#engine/screen';

/** What a long phone's screen has more than a short one's. */
export const extraHeight = (): number => screen.height - designSize.height;

/** Upright, with too little of it for fighters to stand below what hangs from the screen's top. */
export const isShortPhone = (): boolean => screen.width < screen.height && extraHeight() < 140;
