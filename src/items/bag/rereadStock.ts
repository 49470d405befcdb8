import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide } from '#framework/services';
import { isMonsterCard } from '#framework/util/propKinds';
import { PropModule } from '#items/props/PropModule';
import { pb } from '#protocol/pb';
import { BagModule } from './BagModule';

/** For changes of which no reply has told. It may come at any time, so an open bag keeps its grids. Gives what has come. */
export async function rereadStock(): Promise<pb.Reward> {
  const reply = await BagModule.Instance.getPropInfoReq(pb.BAG_PAGE_TYPE.BAG_PAGE_TYPE_PROP);
  const records = PropModule.Instance.getConsumePropDataMap();
  const before = new Map([...records].map(([id, record]) => [id, record.getPropCount()]));
  PropModule.Instance.updateWithStock(reply?.PropInfos);
  // The records are taken quietly, and the counters on screen would keep their numbers.
  const gained = new pb.Reward();
  for (const [id, record] of records) {
    const change = record.getPropCount() - (before.get(id) ?? 0);
    if (change) EventManager.Instance.emit(EventEnum.PROP_COUNT_CHANGED, record, change);
    const news = PropModule.Instance.takeUntold(record);
    // Monsters' cards are counted in silence, and shown by the handbook alone.
    if (news > 0 && !isMonsterCard(record.getPropType()))
      gained.PropInfos.push(new pb.PropInfo({ PropID: id, Count: record.getPropCount(), DeltaCount: news }));
  }
  return gained;
}
provide('rereadStock', () => rereadStock);
