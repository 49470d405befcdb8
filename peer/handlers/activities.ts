/*
 * Hands elapsed time and the client's activity requests to `player.activities`, and wraps what it
 * returns in the replies.
 */
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';

export default (handlers: Handlers): void => {
  handlers.onTimePassed(player => player.activities.catchUp());
  handlers.on(pb.GetActivityInfoListReq, (_, { player }) => ({ ActivityInfos: player.activities.announce() }));
  handlers.on(pb.TriggerActivityReq, (request, { player }) => ({ ActivityInfos: player.activities.trigger(request) }));
};
