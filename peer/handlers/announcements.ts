/*
 * Sets up two activities and serves the reward of the official guide. Its status is unable until
 * the player has paid, then able, and complete once the counter in `claims` is no longer zero.
 */
import { goods } from '#content/items/items';
import { amount } from '#content/shop/goods';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { Payments } from '../rules/purchases';

const { ACTIVITY_TYPE, AVAILABLE_TYPE, PROP_ID } = pb;

const Loots = [amount(PROP_ID.PROP_ID_GEM, 100), amount(goods.pubTicket.id, 3), amount(PROP_ID.PROP_ID_COIN, 5000)];
const claims = (player: Player) => player.counter('official guide');
/** True if the player has followed the payment guide, that is, has paid. */
const hasFollowed = (player: Player): boolean => player.part(Payments).total > 0;

export default (handlers: Handlers): void => {
  handlers.activity(ACTIVITY_TYPE.ACTIVITY_TYPE_SERVER_100, { runs: 'settled' });
  handlers.activity(ACTIVITY_TYPE.ACTIVITY_TYPE_OFFICIAL_GUIDE, { runs: 'permanent' });

  handlers.on(pb.GetActivityOfficialGuideInfoReq, (_, { player }) => {
    const open = hasFollowed(player) ? AVAILABLE_TYPE.AVAILABLE_TYPE_ABLE : AVAILABLE_TYPE.AVAILABLE_TYPE_UNABLE;
    // A finished claim takes precedence over `open`.
    return { RewardStatus: claims(player).value ? AVAILABLE_TYPE.AVAILABLE_TYPE_COMPLETE : open, Loots };
  });
  handlers.on(pb.ClaimActivityOfficialGuideRewardReq, (_, { player }) => {
    // Checked here again because a client can send the claim without asking for the status. The
    // claim is recorded before the goods are given, so if `claim` throws, nothing is given.
    ensure(hasFollowed(player));
    claims(player).claim();
    return { Reward: [player.give(Loots)] };
  });
};
