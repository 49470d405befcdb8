import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import type { HeroData } from '#heroes/team/HeroData';
import { TeamModule } from '#heroes/team/TeamModule';
import { PropConfigManager } from '#items/records/PropConfigManager';
import type { pb } from '#protocol/pb';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import type { DaemonData } from './DaemonData';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.DAEMON_DEPLOYED]: [worn: DaemonData];
    [EventEnum.DAEMON_UPGRADE_STAR]: [raised: DaemonData];
  }
}

export interface AttrGrowth {
  readonly type: pb.ATTR_TYPE;
  readonly value: number;
  readonly increase: number;
}

export const nextStarOf = (daemon: DaemonData): DaemonData | undefined => TeamModule.Instance.getDaemonDataByID(daemon.UpgradeStarID);

/** The daemon's attributes with their increase at the next star, followed by the attributes that only `next` has. */
export function growthOf(daemon: DaemonData, next?: DaemonData): AttrGrowth[] {
  const merged = new Map(daemon.AttrInfos.map(({ AttrType, Value }) => [AttrType, { type: AttrType, value: Value, increase: 0 }]));
  for (const { AttrType, Value } of next?.AttrInfos ?? []) {
    const value = merged.get(AttrType)?.value ?? 0;
    merged.set(AttrType, { type: AttrType, value, increase: Value - value });
  }
  return [...merged.values()];
}

/** Number of copies of an item that can be spent on the daemon. A daemon in the bag can't be spent on itself. */
export function materialFor(daemon: DaemonData, id: number): number {
  return TeamModule.Instance.getDaemonNum(id) - Number(!daemon.heroData && id === daemon.DaemonID);
}
export function canPayStarUp(daemon: DaemonData): boolean {
  return daemon.UpgradeCost.every(cost => materialFor(daemon, cost.getPropID()) >= cost.getPropCount());
}
/** Whether the team's level and the daemons that the player has allow the next star. */
export function meetsStarUpConditions(daemon: DaemonData): boolean {
  const config = PropConfigManager.Instance.getDaemonConfigWithId(daemon.DaemonID);
  const { daemonList, TeamLevel } = TeamModule.Instance.Data;
  if (!config || TeamLevel.Value < config.UpgradeStarTeamLevel) return false;
  return config.UpgradeStarDaemonPropConditions.every(({ Num, Quality, Star }) => {
    const fitting = daemonList.filter(held => held.getQuailty() >= Quality && held.Star >= Star);
    return fitting.reduce((sum, held) => sum + held.getPropCount(), 0) >= Num;
  });
}

/**
 * Puts a daemon on a hero. Its former wearer gets the hero's old daemon. Returns the worn daemon's list entry, or undefined if the server
 * refused.
 */
export async function deployDaemon(hero: HeroData, { DaemonID, heroData: wearer }: DaemonData): Promise<DaemonData | undefined> {
  const team = TeamModule.Instance;
  const former = hero.DaemonID;
  // If the request got no reply, the heroes were fetched again. `DaemonID` then tells whether the hero wears the daemon.
  if (!(await team.equipDaemon(DaemonID, hero.UnitID, wearer?.UnitID)) && hero.DaemonID !== DaemonID) return undefined;
  if (wearer) wearer.DaemonID = former;
  hero.DaemonID = DaemonID;
  team.relistWornDaemons();
  TaskCenterModule.Instance.updateDeployDaemon();
  const worn = team.getDaemonData(DaemonID, hero.UnitID);
  if (worn) EventManager.Instance.emit(EventEnum.DAEMON_DEPLOYED, worn);
  return worn;
}
