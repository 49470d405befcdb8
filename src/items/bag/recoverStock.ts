import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide } from '#framework/services';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import { PropModule } from '#items/props/PropModule';
import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { BagModule } from './BagModule';

const SECONDS_TO_RECONNECT = 5;
const { BAG_PAGE_TYPE_PROP } = pb.BAG_PAGE_TYPE;

/** After a paid request that failed: the server may have taken the price all the same, so the stock is read anew. */
export async function recoverStock(): Promise<void> {
  tell(languages.common_net_error);
  const net = GameNetService.Instance;
  for (let pass = 0; pass < SECONDS_TO_RECONNECT && !net.isOpen(); pass++) {
    if (pass === 0) void net.connect();
    await Utility.waitSeconds(1);
  }
  await tellingChanges(() => {
    BagModule.Instance.clearDataMap(BAG_PAGE_TYPE_PROP);
    return BagModule.Instance.getDataByType(BAG_PAGE_TYPE_PROP);
  });
}

/** For changes that the server has no message for. It may come at any time, so an open bag keeps its grids. */
export function rereadStock(): Promise<void> {
  return tellingChanges(async () => {
    const reply = await BagModule.Instance.getPropInfoReq(BAG_PAGE_TYPE_PROP);
    PropModule.Instance.updatePropDatasWithInfos(reply?.PropInfos);
  });
}

provide('rereadStock', () => rereadStock);

async function tellingChanges(read: () => Promise<unknown>): Promise<void> {
  const records = PropModule.Instance.getConsumePropDataMap();
  const before = new Map([...records].map(([id, record]) => [id, record.getPropCount()]));
  await read();
  // The bag takes its page quietly, and the counters on screen would keep their numbers.
  for (const [id, record] of records) {
    const change = record.getPropCount() - (before.get(id) ?? 0);
    if (change) EventManager.Instance.emit(EventEnum.PROP_COUNT_CHANGED, record, change);
  }
}
