/** How far the player's bar reaches down from the upper edge, or from the device's notch. */
export const topBarHeight = 126;
