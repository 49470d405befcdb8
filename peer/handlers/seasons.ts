import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';

/** Stand-in until there are arenas: no season has begun. */
export default (handlers: Handlers): void => {
  handlers.on(pb.GetArenaInfoReq, () => ({}));
};
