import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';

const { ACTIVITY_TYPE } = pb;

export default (handlers: Handlers): void => {
  handlers.on(pb.GetActivityInfoListReq, (_, { player }) => ({ ActivityInfos: player.activities.running() }));
  handlers.on(pb.TriggerActivityReq, (request, { player }) => ({ ActivityInfos: player.activities.trigger(request) }));

  // Stand-in until payments add up to rewards.
  handlers.on(pb.GetTotalAccumulatedRechargeActivityStatusInfosReq, () => ({}));
  // Stand-in until it has a handler of its own, which enters it.
  handlers.activity(ACTIVITY_TYPE.ACTIVITY_TYPE_STARTER_PACK, { runs: 'newcomer' });
};
