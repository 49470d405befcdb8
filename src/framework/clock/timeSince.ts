/**
 * The time since a reading of the device's clock, in the unit of both. Never negative: after the player has set the clock back, a pause
 * would otherwise last until the clock has caught up.
 */
export const timeSince = (reading: number, now = Date.now()): number => Math.abs(now - reading);
