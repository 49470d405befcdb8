import { Singleton } from '#framework/base/Singleton';
import { Logger } from '#framework/log/Logger';
import { MemoryUtility } from '#framework/memory/MemoryUtility';
import { provide } from '#framework/services';
import { isEquipment, isRune } from '#framework/util/propKinds';
import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';
import type { BasePropData } from '../records/BasePropData';
import { PropDataFactory } from '../records/PropDataFactory';
import { rewardRecords } from './rewardRecords';

declare module '#framework/services' {
  interface Services {
    LootManager: LootManager;
  }
}

type Entry = pb.Loot | null | undefined;
type Entries = readonly Entry[] | null | undefined;

const logger = new Logger('LootManager');

/**
 * Creates records for possible rewards. With `useCache`, callers that pass the same entry or list get the same records, and must not change
 * them.
 */
export class LootManager extends Singleton<LootManager>() {
  /** Shared records, by loot entry. */
  private readonly _lootPropDataMap = new WeakMap<pb.Loot, BasePropData | null>();
  /** Shared records, by list of loot entries. */
  private _lootPropDatasMap = new WeakMap<readonly Entry[], BasePropData[]>();

  createPropData(loot: Entry, useCache = false): BasePropData | null {
    if (!loot) return null;
    const known = useCache ? this._lootPropDataMap.get(loot) : undefined;
    if (known !== undefined) return known;
    const record = PropDataFactory.Instance.createPropDataWithLoot(loot);
    if (!useCache) return record;
    if (record) record.isShared = true;
    else logger.error(loot, '检查Prop配置中是否存在该道具');
    this._lootPropDataMap.set(loot, record);
    return record;
  }

  /** Null for an empty list. */
  createPropDatas(loots: Entries, useCache = false): BasePropData[] | null {
    if (!loots?.length) return null;
    const known = useCache && this._lootPropDatasMap.get(loots);
    if (known) return known;
    const records = loots.map(loot => this.createPropData(loot)).filter(record => record !== null);
    if (useCache) {
      for (const record of records) record.isShared = true;
      this._lootPropDatasMap.set(loots, records);
    }
    return records;
  }

  /** Creates records for loot. For equipment and runes, it asks the server for the very pieces that the player will get. */
  async createPropDatasWithSendMsg(loots: Entries): Promise<BasePropData[]> {
    return this.previewed(loots ?? [], 0);
  }
  /** As `createPropDatasWithSendMsg`, for a single entry. `index` is the entry's number in the request. */
  async createPropDataWithSendMsg(loot: Entry, index = 0): Promise<BasePropData[]> {
    return this.previewed([loot], index);
  }

  async getLootPreviewReward(loots: pb.PreviewLoot[]): Promise<pb.PreviewReward[] | null> {
    const request = new pb.GetLootRewardPreviewReq();
    request.Loots = loots;
    const reply = await GameNetService.Instance.sendMsg(request);
    return reply?.Head?.Code === 0 ? reply.PreviewReward : null;
  }
  /** The rewards that the server previewed for the entry with this number. */
  getRewardsByPerviewReward(index: number, previews: readonly pb.PreviewReward[] | null | undefined): pb.Reward[] | null {
    return previews?.find(({ PosIndex }) => PosIndex === index)?.Rewards ?? null;
  }

  ReleaseMemory(): void {
    this._lootPropDatasMap = new WeakMap();
  }

  private async previewed(loots: readonly Entry[], firstIndex: number): Promise<BasePropData[]> {
    const asked = loots.flatMap((loot, i) => (loot && isDecidedLate(loot) ? [{ Loots: [loot], PosIndex: firstIndex + i }] : []));
    const previews = asked.length ? await this.getLootPreviewReward(asked) : null;
    return loots.flatMap((loot, i) => {
      const rewards = loot && this.getRewardsByPerviewReward(firstIndex + i, previews);
      if (rewards?.length) return rewards.flatMap(rewardRecords);
      return this.createPropData(loot) ?? [];
    });
  }
}
MemoryUtility.pushReleaseFunc(() => LootManager.Instance.ReleaseMemory());
provide('LootManager', () => LootManager.Instance);

/** Whether the server chooses the item. For equipment and runes, the tables name only the kind. */
const isDecidedLate = ({ PropType }: pb.Loot): boolean => isEquipment(PropType) || isRune(PropType);
