import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';

/** Badges that the server knows of. */
export class RedDots {
  readonly counts = new Map<number, number>();
}

export default (handlers: Handlers): void => {
  handlers.on(pb.HeartBeatReq, () => ({}));
  handlers.on(pb.GetRedDotInfoListReq, (_, { player }) => ({
    RedDotInfos: [...player.part(RedDots).counts].map(([RedDotType, Count]) => ({ RedDotType, Count })),
  }));
  handlers.on(pb.ClearRedDotInfoReq, ({ RedDotType }, { player }) => {
    player.part(RedDots).counts.delete(RedDotType);
    return {};
  });
  handlers.on(pb.SyncWorldInfoReq, () => ({}));
};
