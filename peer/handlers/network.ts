/*
 * Lists the player's red dots with their counts, and sets a dot to 0 when asked; both requests use
 * the same RedDots part.
 */
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import { RedDots } from '../rules/RedDots';

export default (handlers: Handlers): void => {
  handlers.on(pb.GetRedDotInfoListReq, (_, { player }) => ({
    RedDotInfos: [...player.part(RedDots).counts].map(([RedDotType, Count]) => ({ RedDotType, Count })),
  }));
  handlers.on(pb.ClearRedDotInfoReq, ({ RedDotType }, { player }) => {
    player.part(RedDots).set(RedDotType, 0);
    return {};
  });
};
