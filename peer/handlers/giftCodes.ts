/*
 * Gives the rewards of a gift code, with a counter per code that limits each player to one use.
 */
import { goods } from '#content/items/items';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import { refuse } from '../refuse';

const { PROP_ID, ERR_CODE } = pb;

/** Rewards by gift code. Each role can use a code once. */
const gifts = new Map([
  [
    'WELCOME',
    [
      { PropID: PROP_ID.PROP_ID_GEM, Value: 100 },
      { PropID: goods.pubTicket.id, Value: 1 },
    ],
  ],
]);

export default (handlers: Handlers): void => {
  handlers.on(pb.ClaimRedeemCodeReq, ({ Code }, { player }) => {
    // Codes in the map must be upper case to be found. The counter uses this form too, so
    // "welcome" and " WELCOME " count as the same code.
    const code = Code.trim().toUpperCase();
    const loots = gifts.get(code) ?? refuse(ERR_CODE.ERR_CODE_REDEEM_CODE_INVALID);
    player.counter(`gift code ${code}`).take(1, 1, ERR_CODE.ERR_CODE_REDEEM_CODE_CLAIM_LIMIT);
    return { Rewards: [player.give(loots)] };
  });
};
