/** Activities that prefabs name by number. */
export const ActivityEnum = { Init: 0, FirstPay: 1, NoviceSign: 2 } as const;
export type ActivityEnum = (typeof ActivityEnum)[keyof typeof ActivityEnum];
