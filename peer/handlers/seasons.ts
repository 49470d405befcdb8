import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';

/** Stand-in until there are arenas and a dragon's nest: no season has begun. Who builds one takes its line away. */
export default (handlers: Handlers): void => {
  handlers.on(pb.GetArenaInfoReq, () => ({}));
  handlers.on(pb.GetDragonNestInfoReq, () => ({}));
};
