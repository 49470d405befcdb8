/** Deployment stages. The stage decides which servers the client connects to. */
export const APP_ENV = { DEVELOP: 0, TEST: 1, BETA: 2, REVIEW: 3, RELEASE: 4, APP_AUDIT: 5 } as const;
export type APP_ENV = (typeof APP_ENV)[keyof typeof APP_ENV];

/** Development servers. Further numbers are the machines of single developers, see `BuildSettings.developers`. */
export const DEV_APP_ENV = { DEV: 0, PRODUCT: 1, NUMERICAL: 2, OVERSEAS_TEST: 11 } as const;
export type DEV_APP_ENV = (typeof DEV_APP_ENV)[keyof typeof DEV_APP_ENV] | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10 | 12;
