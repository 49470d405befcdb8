/*
 * Shows the player's VIP level, sells a gift for each level reached, and keeps the privileges in
 * step with the level. Claims are held in one counter per level, which the info request reads
 * back.
 */
import { vipPrivileges } from '#content/shop/vip';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { vipExpOf, vipLevelOf } from '../rules/vip';
import { row, rows } from '../tables';
import { Privileges } from './privileges';

const { ACTIVITY_TYPE_VIP: ActivityType } = pb.ACTIVITY_TYPE;

const giftClaims = (player: Player, level: number) => player.counter(`vip gift ${level}`);

export default (handlers: Handlers): void => {
  handlers.activity(ActivityType, { runs: 'permanent' });

  handlers.on(pb.GetVIPActivityInfoReq, (_, { player }) => {
    const levels = rows('VIPActivityLevel').map(({ VIPLevel }) => VIPLevel);
    const ClaimedVIPLevels = levels.filter(level => giftClaims(player, level).value > 0);
    return { VIPInfo: { VIPLevel: vipLevelOf(player), VIPExp: vipExpOf(player), ClaimedVIPLevels } };
  });
  handlers.on(pb.PurchaseVIPActivityPrivilegeRewardReq, ({ VIPLevel }, { player }) => {
    const { Costs, VIPPrivilegeLoots } = row('VIPActivityLevel', { VIPLevel });
    player.activities.get({ ActivityType });
    ensure(VIPLevel <= vipLevelOf(player));
    giftClaims(player, VIPLevel).claim();
    // Only the first of the listed costs is charged, and it is paid before the gift is handed
    // over.
    return { Rewards: [player.pay(Costs[0]), player.give(VIPPrivilegeLoots)] };
  });
  handlers.onDeed(({ type, id }, player) => {
    if (type !== pb.TASK_TYPE.TASK_TYPE_GAIN_PROP_COUNT || id !== pb.PROP_ID.PROP_ID_VIP_EXP) return;
    // Recomputed at every gain of VIP experience. Setting the same key replaces the former list,
    // so privileges of an earlier level don't pile up.
    player.part(Privileges).bySource.set('vip', { items: vipPrivileges(vipLevelOf(player)).map(({ item }) => item) });
  });
};
