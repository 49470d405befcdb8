import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';

const { ACTIVITY_TYPE } = pb;

export default (handlers: Handlers): void => {
  handlers.on(pb.GetActivityInfoListReq, (_, { player }) => ({ ActivityInfos: player.activities.running() }));
  handlers.on(pb.TriggerActivityReq, (request, { player }) => ({ ActivityInfos: player.activities.trigger(request) }));

  // Stand-in until these two have handlers of their own, which enter them.
  handlers.activity(ACTIVITY_TYPE.ACTIVITY_TYPE_STARTER_PACK, { runs: 'newcomer' });
  handlers.activity(ACTIVITY_TYPE.ACTIVITY_TYPE_NOVICE_SIGN, { runs: 'newcomer' });
};
