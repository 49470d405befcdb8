/** Numbers by which prefabs refer to activities. */
export const ActivityEnum = { Init: 0, FirstPay: 1, NoviceSign: 2 } as const;
export type ActivityEnum = (typeof ActivityEnum)[keyof typeof ActivityEnum];
