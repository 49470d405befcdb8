import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';

const day = 86_400;
const { ACTIVITY_TYPE_STARTER_PACK, ACTIVITY_TYPE_NOVICE_SIGN } = pb.ACTIVITY_TYPE;

export default (handlers: Handlers): void => {
  handlers.on(pb.GetActivityInfoListReq, (_, { peer }) => {
    const now = Math.floor(peer.now() / 1000);
    return {
      ActivityInfos: [ACTIVITY_TYPE_STARTER_PACK, ACTIVITY_TYPE_NOVICE_SIGN].map((ActivityType, i) => ({
        ScheduleID: i + 1,
        ActivityID: i + 1,
        ActivityType,
        ResID: 1,
        PreviewTime: now - day,
        StartTime: now - day,
        EndTime: now + 7 * day,
      })),
    };
  });
  /** Nothing starts on occasion yet. */
  handlers.on(pb.TriggerActivityReq, () => ({}));
};
