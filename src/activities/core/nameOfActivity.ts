import { pb } from '#protocol/pb';

/** The type's name in the protocol, for developers. Nothing for a type that only a newer server has. */
export const nameOfActivity = (type: pb.ACTIVITY_TYPE): string | undefined =>
  Object.entries(pb.ACTIVITY_TYPE).find(([, number]) => number === type)?.[0];
