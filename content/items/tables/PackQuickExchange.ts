/*
 * Lists two exchanges paid in gems: 100 for one pub ticket, or 50 for 10 star stones.
 */
import { table } from '#content/table';
import { pb } from '#protocol/pb';
import { goods } from '../items';

const { PROP_ID, PROP_TYPE } = pb;
const { PROP_TYPE_CONSUME_CURRENCY: currency } = PROP_TYPE;
/**
 * Wraps the price in a list, because `Costs` has the same shape as `Loots` and could hold several
 * items.
 */
const gems = (Value: number) => [{ PropType: currency, PropID: PROP_ID.PROP_ID_GEM, Value }];

export default table(
  'PackQuickExchange',
  [
    { ActivityID: 1, AvailableNum: 10, Loots: [{ PropType: currency, PropID: goods.pubTicket.id, Value: 1 }], Costs: gems(100) },
    { ActivityID: 2, AvailableNum: 5, Loots: [{ PropType: currency, PropID: PROP_ID.PROP_ID_STAR_STONE, Value: 10 }], Costs: gems(50) },
  ],
  { unique: 'ActivityID', refs: { 'Loots.PropID': 'PropList.PropID', 'Costs.PropID': 'PropList.PropID' } },
);
