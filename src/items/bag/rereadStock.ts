import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide, services } from '#framework/services';
import { PropModule } from '#items/props/PropModule';
import { pb } from '#protocol/pb';
import { BagModule } from './BagModule';

/**
 * Fetches the counts of all items again, in case replies were lost. The request is repeated until the server replies, which may take long,
 * so an open bag keeps its layout.
 */
export async function rereadStock(): Promise<void> {
  const reply = await BagModule.Instance.getPropInfoReq(pb.BAG_PAGE_TYPE.BAG_PAGE_TYPE_PROP, { tries: Infinity, isQuiet: true });
  const records = PropModule.Instance.getConsumePropDataMap();
  const before = new Map([...records].map(([id, record]) => [id, record.getPropCount()]));
  PropModule.Instance.updateWithStock(reply?.PropInfos);
  // `updateWithStock` sends no events, so the counters on screen are told here.
  for (const [id, record] of records) {
    const change = record.getPropCount() - (before.get(id) ?? 0);
    if (change) EventManager.Instance.emit(EventEnum.PROP_COUNT_CHANGED, record, change);
  }
  // Called even if the experience hasn't changed, since an opened bag may have counted it already.
  services.TeamModule.onExperienceGained();
}
provide('rereadStock', () => rereadStock);
