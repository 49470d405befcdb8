/** Height of the top bar, from the upper edge of the screen or the device's notch. */
export const topBarHeight = 126;
