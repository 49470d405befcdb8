import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';

/** Stand-in until the goddess gives her blessings: there are none. */
export default (handlers: Handlers): void => {
  handlers.on(pb.GetUserGoddessBlessingConfigReq, () => ({}));
  handlers.on(pb.GetGoddessBlessingInfoReq, () => ({}));
};
