import { pb } from '#protocol/pb';

/** The type's name in the protocol, for messages to developers. Undefined for types that this client doesn't know. */
export const nameOfActivity = (type: pb.ACTIVITY_TYPE): string | undefined =>
  Object.entries(pb.ACTIVITY_TYPE).find(([, number]) => number === type)?.[0];
