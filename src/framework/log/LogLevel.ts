/**
 * Ordered by number: loggers compare levels with <=, so the order matters.
 */
export const LogLevel = { INVALID: 0, DEBUG: 1, INFO: 2, WARN: 3, EVENT: 4, ERROR: 5, FATAL: 6, MAX_LEVEL: 7 } as const;
export type LogLevel = (typeof LogLevel)[keyof typeof LogLevel];
