import { Utility } from '../framework/util/Utility';

/** The device's own day, "2024-08-23": marks of what happens once a day hold it. */
export const today = (): string => Utility.formatTime(Date.now(), 'YYYY-MM-DD');
