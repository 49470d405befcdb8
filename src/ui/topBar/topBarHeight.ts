/** The player's bar reaches so far down from the upper edge, or from the device's notch. */
export const topBarHeight = 126;
