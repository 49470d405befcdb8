import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import { Inventory } from '../rules/Inventory';

export default (handlers: Handlers): void => {
  handlers.onLogin((info, player) => {
    info.UserPropInfo = { ...info.UserPropInfo, PropInfos: player.part(Inventory).list() };
  });
  handlers.measure(pb.TASK_TYPE.TASK_TYPE_OWN_PROP_COUNT, (player, [id]) => player.count(id));
  /** Nobody makes equipment or runes yet. */
  handlers.on(pb.GetLootRewardPreviewReq, () => ({}));
};
