import { languages } from '#framework/text/languages';
import { PropConfigManager } from '#items/records/PropConfigManager';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { DaemonData } from '../growth/daemons/DaemonData';
import type { HeroData } from './HeroData';
import type { TeamModule } from './TeamModule';

/** The list of daemons, with an entry for each worn one and for each stack in the bag. */
export class TeamDaemons {
  private readonly team: TeamModule;

  constructor(team: TeamModule) {
    this.team = team;
  }

  /** Creates a daemon's record; undefined if the id isn't a daemon's. */
  readonly getDaemonDataByID = (id: number): DaemonData | undefined => {
    const row = PropConfigManager.Instance.getDaemonConfigWithId(id);
    if (!row) return undefined;
    const daemon = new DaemonData();
    daemon.init(row);
    return daemon;
  };
  /** The entry of a worn daemon. Without a wearer, the entry of the stack in the bag. */
  readonly getDaemonData = (id: number, wearerID = 0): DaemonData | undefined =>
    this.team.Data.daemonList.find(daemon => daemon.DaemonID === id && (daemon.heroData?.UnitID ?? 0) === wearerID);
  /** Number of copies in the bag. Worn ones don't count. */
  readonly getDaemonNum = (id: number): number => this.getDaemonData(id)?.getPropCount() ?? 0;
  readonly sortDaemonDataList = (): void => {
    this.team.Data.daemonList.sort(
      (a, b) => Number(!a.heroData) - Number(!b.heroData) || b.getQuailty() - a.getQuailty() || b.Star - a.Star || a.DaemonID - b.DaemonID,
    );
  };

  readonly getDaemonInfo = async (): Promise<void> => {
    const reply = await this.team.ask(new pb.GetDaemonInfoReq());
    if (!reply) return;
    this.team.Data.daemonList.length = 0;
    for (const { PropID, Count, Expiretime } of reply.DaemonInfo?.DaemonProps ?? []) {
      const stack = this.listDaemon(PropID);
      if (!stack) continue;
      stack.setPropCount(Count);
      stack.Expiretime = Expiretime;
    }
    this.relistWornDaemons();
  };
  /** Puts a daemon on a hero. With `HeroUnitID` 0, takes it off the hero `PreHeroUnitID`. */
  readonly equipDaemon = async (DaemonID: number, HeroUnitID: number, PreHeroUnitID = 0): Promise<boolean> => {
    const reply = await this.team.ask<pb.EquipDaemonRsp | pb.UnEquipDaemonRsp>(
      HeroUnitID
        ? new pb.EquipDaemonReq({ DaemonID, HeroUnitID, PreHeroUnitID })
        : new pb.UnEquipDaemonReq({ DaemonID, HeroUnitID: PreHeroUnitID }),
    );
    if (!reply) return false;
    this.updateDaemond(reply.Rewards);
    this.team.updateHeroHandle(reply);
    return true;
  };
  /** Rebuilds the entries of worn daemons after the heroes' `DaemonID` has changed. */
  readonly relistWornDaemons = (): void => {
    for (const worn of this.team.Data.daemonList.filter(daemon => daemon.heroData)) this.unlistDaemon(worn);
    for (const hero of this.team.Data.OwnHeroAry) this.listDaemon(hero.DaemonID, hero);
    this.sortDaemonDataList();
  };
  readonly upgradeDaemonStar = async (DaemonID: number, HeroUnitID = 0): Promise<boolean> => {
    const reply = await this.team.sendReq(new pb.DaemonUpgradeStarReq({ DaemonID, HeroUnitID }));
    if (!this.team.isValidRsp(reply)) {
      if (reply) tell(languages.daemon_upgrade_fail);
      return false;
    }
    this._updateDaemonInfo(DaemonID, HeroUnitID, reply.Rewards);
    this.team.updateHeroHandle(reply);
    return true;
  };
  /** Updates the stacks in the bag from a reply's rewards. */
  readonly updateDaemond = (rewards: readonly pb.Reward[]): void => {
    this._updateDaemonInfo(0, 0, rewards);
  };

  /**
   * Updates the list after a daemon has gained a star. Stacks get their new counts from the rewards, and a worn daemon is replaced by the
   * one with the next star.
   */
  readonly _updateDaemonInfo = (raisedID: number, wearerID: number, rewards: readonly pb.Reward[]): void => {
    const worn = wearerID ? this.getDaemonData(raisedID, wearerID) : undefined;
    if (worn) this.unlistDaemon(worn);
    // For heroes on the bench, the server sends only their power. Their daemon's id is therefore set here.
    if (worn?.heroData) worn.heroData.DaemonID = worn.UpgradeStarID;
    let hasGrown = !!worn && !!this.listDaemon(worn.UpgradeStarID, worn.heroData);
    for (const { PropInfos, UpdateTimeMS } of rewards)
      for (const info of PropInfos) {
        const stack = this.getDaemonData(info.PropID);
        if (stack && info.Count > 0) stack.updateWithPropInfo(info, UpdateTimeMS);
        else if (stack) this.unlistDaemon(stack);
        else if (info.Count > 0 && info.PropID !== raisedID) {
          const fresh = this.listDaemon(info.PropID);
          fresh?.initDaemonCountWithPropInfo(info, UpdateTimeMS);
          hasGrown ||= !!fresh;
        }
      }
    if (hasGrown) this.sortDaemonDataList();
  };

  private listDaemon(id: number, wearer: HeroData | null = null): DaemonData | undefined {
    const daemon = this.getDaemonDataByID(id);
    if (!daemon) return undefined;
    daemon.heroData = wearer;
    this.team.Data.daemonList.push(daemon);
    return daemon;
  }
  private unlistDaemon(daemon: DaemonData): void {
    this.team.Data.daemonList.splice(this.team.Data.daemonList.indexOf(daemon), 1);
  }
}
