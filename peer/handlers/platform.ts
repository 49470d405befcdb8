import { pb } from '../../src/protocol/pb';
import type { Handlers } from '../Handlers';

export default (handlers: Handlers): void => {
  handlers.on(pb.ShareGameReq, () => ({}));
  // No advertisement is offered.
  handlers.on(pb.GetAdInfoReq, () => ({}));
};
