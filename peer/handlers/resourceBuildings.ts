/*
 * Runs the resource buildings, which fill a store over time that the player empties by claiming.
 * Nothing counts up in the background: only the time at which the store is full is kept, and the
 * contents are worked out from it with the terms of the current level. Each request creates a
 * Works, whose constructor brings the building up to date, including an upgrade that has ended
 * since the last request. The handlers rely on this and read the state only afterwards.
 */
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { speedUpsFor, storedAt } from '#world/resources/production';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { teamLevelOf } from '../rules/itemUse';
import { limitToStorage } from '../rules/storage';
import { row } from '../tables';
import { Explored } from '../world/Explored';

const { ERR_CODE } = pb;

/** Contents of a resource building. Levels are stored with the other buildings. Times are Unix seconds. */
export class BuildingStore {
  /** When the storage is full; null until the building is first used. */
  fullAt: number | null;
  /**
   * Zero while no upgrade is running.
   */
  upgradeEnd = 0;

  constructor({ isSettled }: Player) {
    // For a settled player the full time is 0, long past, so the store begins full. For others
    // null makes the first Works start it empty.
    this.fullAt = isSettled ? 0 : null;
  }
}

/** A resource building, for the duration of a request. */
class Works {
  readonly store: BuildingStore;
  private readonly player: Player;
  private readonly id: number;

  constructor(player: Player, id: number) {
    this.player = player;
    this.id = id;
    this.store = player.part(BuildingStore, id);
    // Has to come before the lines below, which look up the terms of the building's level.
    ensure(this.level > 0, ERR_CODE.ERR_CODE_FEATURE_LOCKED);
    if (this.store.fullAt === null) this.stored = 0;
    if (this.store.upgradeEnd > 0 && this.store.upgradeEnd <= player.now) this.finishUpgrade();
  }

  get level(): number {
    return this.player.part(Explored).buildingLevels.get(this.id) ?? 0;
  }
  terms(Level = this.level) {
    return row('ResourceBuilding', { BuildingID: this.id, Level });
  }
  get stored(): number {
    return this.storedBy(this.player.now);
  }
  set stored(count: number) {
    this.fillFrom(this.player.now, count);
  }
  /** Raises the level. The store has filled at the new level since the upgrade's end, which may be hours ago. */
  finishUpgrade(): void {
    // A speed-up calls this before the planned end, and then the present counts instead.
    const end = Math.min(this.store.upgradeEnd, this.player.now);
    // The contents are measured before the level rises, because storedBy uses the terms of the
    // current level. The call of fillFrom below then converts the same amount to a full time at
    // the new level.
    const stored = this.storedBy(end);
    this.player.part(Explored).buildingLevels.set(this.id, this.level + 1);
    this.store.upgradeEnd = 0;
    this.fillFrom(end, stored);
  }
  get info(): Plain<pb.ResourceBuildingInfo> {
    return { BuildingID: this.id, Level: this.level, OutputMaxTime: this.store.fullAt ?? 0, LevelUpEndTime: this.store.upgradeEnd };
  }

  private storedBy(time: number): number {
    return storedAt(time, this.store.fullAt ?? 0, this.terms());
  }
  private fillFrom(time: number, count: number): void {
    const { OutputLimit, OutputNum, OutputTime } = this.terms();
    // With a limit of 100, contents of 40 and an output of 10 in 60 seconds, the missing 60 take
    // 360 seconds from `time`. A store that is already full gets `time` itself.
    this.store.fullAt = time + Math.floor(((OutputLimit - count) * OutputTime) / OutputNum);
  }
}

export default (handlers: Handlers): void => {
  handlers.on(pb.GetResourceBuildingInfoReq, ({ BuildingIDs }, { player }) => ({
    ResourceBuildingInfos: BuildingIDs.map(id => new Works(player, id).info),
  }));

  handlers.on(pb.ClaimResourceBuildingOutputReq, ({ BuildingID }, { player }) => {
    const works = new Works(player, BuildingID);
    const Value = works.stored;
    // An empty store gives no reward, and its full time stays as it is.
    if (Value <= 0) return { ResourceBuildingInfo: works.info };
    const reward = limitToStorage(player, player.give({ PropID: works.terms().OutputPropID, Value }));
    // Resources beyond the team's limit stay in the building.
    works.stored = reward.PropInfos?.[0].Overflow ?? 0;
    return { Rewards: [reward], ResourceBuildingInfo: works.info };
  });

  handlers.on(pb.UpgradeResourceBuildingReq, ({ BuildingID }, { player }) => {
    const works = new Works(player, BuildingID);
    const { TeamLevel, UpgradeCost, UpgradeTime } = works.terms(works.level + 1);
    // A building has one upgrade at a time. One whose end has passed doesn't block the next, since
    // the constructor has already completed it.
    ensure(works.store.upgradeEnd === 0);
    ensure(teamLevelOf(player) >= TeamLevel, ERR_CODE.ERR_CODE_FEATURE_LOCKED);
    // The full time isn't touched, so the store goes on filling at the old level during the
    // upgrade.
    works.store.upgradeEnd = player.now + UpgradeTime;
    return { Rewards: [player.pay(UpgradeCost)], ResourceBuildingInfo: works.info };
  });

  handlers.on(pb.SpeedUpResourceBuildingUpgradeReq, ({ BuildingID }, { player }) => {
    const works = new Works(player, BuildingID);
    const terms = row('BuildingConst');
    // An upgrade that has run out was completed by the constructor and is refused here, so the
    // time to be paid for below is above 0.
    ensure(works.store.upgradeEnd > 0);
    const paid = player.pay({ PropID: terms.SpeedUpPropID, Value: speedUpsFor(works.store.upgradeEnd - player.now, terms) });
    // Clears the end of the upgrade, so it has to follow the payment, whose amount depends on that
    // end.
    works.finishUpgrade();
    return { Rewards: [paid], ResourceBuildingInfo: works.info };
  });
};
