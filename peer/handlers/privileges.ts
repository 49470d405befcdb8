import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';

const dropBonus = pb.PRIVILEGE_TYPE.PRIVILEGE_TYPE_WORLD_DROP_BONUS;
const NO_LIMIT = -1;

export class Privileges {
  /** Privileges by source, such as a card or the VIP level. `until` is in Unix seconds. */
  readonly bySource = new Map<string, { items: Plain<pb.PrivilegeItem>[]; until?: number }>();
}

/** Returns the privileges that are currently active. */
export function privilegesOf(player: Player): Plain<pb.PrivilegeItem>[] {
  return [...player.part(Privileges).bySource.values()].flatMap(({ items, until = Infinity }) => (player.now < until ? items : []));
}

export default (handlers: Handlers): void => {
  handlers.on(pb.GetPrivilegeInfoReq, (_, { player }) => {
    const PrivilegeItems = privilegesOf(player);
    const bonuses = PrivilegeItems.filter(({ PrivilegeType }) => PrivilegeType === dropBonus);
    const ExtraRemainProps = bonuses.map(({ ExtraParam }) => ({ PropID: ExtraParam?.[0], Count: NO_LIMIT }));
    return { PrivilegeInfo: { PrivilegeItems, ExtraRemainProps: [{ PrivilegeType: dropBonus, ExtraRemainProps }] } };
  });
};
