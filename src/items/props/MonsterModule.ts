/*
 * Holds the player's monster cards in a map by id and answers questions about counts and prices
 * from it. A forced read replaces the whole map, while rewards pass down to
 * `updateConsumePropDataWithPropInfoList`, which changes single cards and sends an event for each
 * entry it accepts.
 */
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { MonsterPropData } from '../records/MonsterPropData';
import { PropDataFactory } from '../records/PropDataFactory';
import { PropUtils } from '../records/PropUtils';
import { type Amount, tellMissing } from './prices';

type Absent = null | undefined;

const { PROP_TYPE_CONSUME_MONSTER_CARD } = pb.PROP_TYPE;

/** The player's monster cards. The login's reply doesn't contain them; the handbook requests them. */
export class MonsterModule extends BaseModule<MonsterModule>() {
  private readonly _monsterPropDataMap = new Map<number, MonsterPropData>();

  /** The player's cards. With `force` they are fetched from the server; null if that fails. */
  async getMonsterPropDataMap(force = false): Promise<ReadonlyMap<number, MonsterPropData> | null> {
    // Without `force`, the map may still be empty if nothing has filled it yet.
    if (!force) return this._monsterPropDataMap;
    const PropCategory = pb.PROP_CATEGORY.PROP_CATEGORY_ATTRIBUTE;
    const reply = await this.ask(new pb.GetPropInfoReq({ PropCategory, PropType: PROP_TYPE_CONSUME_MONSTER_CARD }));
    // Leaves the map as it was, so the other methods go on with the old counts.
    if (!reply) return null;
    this.initWithPropInfo(reply.PropInfos);
    return this._monsterPropDataMap;
  }
  /**
   * A missing list changes nothing, but an empty one removes all cards.
   */
  initWithPropInfo(infos: readonly pb.PropInfo[] | Absent): void {
    if (!infos) return;
    this._monsterPropDataMap.clear();
    for (const info of infos) this.add(info, GameTime.getServerTimeMS());
  }
  getMonsterPropData(id: number): MonsterPropData | undefined {
    return this._monsterPropDataMap.get(id);
  }
  getMonsterPropCount(id: number): number {
    return this.getMonsterPropData(id)?.getLocalPropCount() ?? 0;
  }

  /**
   * Goes from the last reward to the first, on a copy, because `reverse` would reorder the
   * caller's array.
   */
  updatePropWithRewardList(rewards: readonly pb.Reward[] | Absent): void {
    for (const reward of [...(rewards ?? [])].reverse()) this.updatePropWithReward(reward);
  }
  updatePropWithReward({ PropInfos, UpdateTimeMS }: pb.Reward): void {
    this.updateConsumePropDataWithPropInfoList(PropInfos, UpdateTimeMS);
  }
  /** Updates the cards among these entries, and skips all other items. */
  updateConsumePropDataWithPropInfoList(infos: readonly pb.PropInfo[] | Absent, time: number | Absent): void {
    if (!infos || !time) return;
    // Goes forwards, unlike `PropModule`. Of two entries for one card with the same time, the
    // first wins: counts 2 and 3 leave the card at 2.
    for (const info of infos) {
      const known = this.getMonsterPropData(info.PropID);
      // A known card that refuses the entry as outdated sends no event.
      if (known && !known.updateWithPropInfo(info, time)) continue;
      // For an item that is no card, `add` returns null. This is how the other items of a mixed
      // reward are skipped.
      const card = known ?? this.add(info, time);
      if (card) EventManager.Instance.emit(EventEnum.PROP_COUNT_CHANGED, card, info.DeltaCount);
    }
  }

  isEnough(id: number, needed: number, showToast = true, showGetWay = true): boolean {
    // An id of 0 counts as no price at all.
    if (!id || this.getMonsterPropCount(id) >= needed) return true;
    if (showToast) tellMissing(PropUtils.getMonsterPropName(id));
    if (showGetWay) {
      // Depends on `showGetWay`, so it appears even if `showToast` is off.
      void GameViewCtrl.Instance.showToast(languages.common_tip_not_enough);
      services.CommonGetWayModule.showGetWayView(PROP_TYPE_CONSUME_MONSTER_CARD, id);
    }
    return false;
  }
  /**
   * Shows no toasts, unlike `isEnough`. Without a list there is nothing to pay, so the answer is
   * true.
   */
  isCostsEnough(costs: readonly Amount[] | Absent): boolean {
    return costs?.every(({ PropID, Value }) => this.getMonsterPropCount(PropID) >= Value) ?? true;
  }
  /** Returns `count`, since cards have no upper limit. */
  getInsertMaxPropCount(_id: number, count: number): number {
    return count;
  }

  private add(info: pb.PropInfo, time: number): MonsterPropData | null {
    const card = PropDataFactory.Instance.createMonsterPropDataWithPropInfo(info);
    if (!card) return null;
    card.setLastUpdateTime(time);
    // As in `PropModule`, keeps the record out of the pool when a view recycles what it has shown.
    card.isShared = true;
    this._monsterPropDataMap.set(card.getPID(), card);
    return card;
  }
}
