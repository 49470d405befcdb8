import { trained } from '#app/pages/sandbox/trained';
import { gates } from '#content/eventModes/battlefield';
import { heroes } from '#content/world';
import { GameMapManager } from '#map/GameMapManager';
import type { ThreeKingDomsBattleData } from '#modes/threeKingdoms/run/ThreeKingDomsBattleData';
import { ThreeKingDomsModule } from '#modes/threeKingdoms/ThreeKingDomsModule';
import { pb } from '#protocol/pb';

/** A battlefield with ten immortal heroes, where new waves replace every monster that dies. */
export class Siege {
  /** The number of units that are alive. */
  size = 0;
  private readonly run: ThreeKingDomsBattleData;
  private readonly kinds: readonly pb.MonsterAttributeRow[];

  private constructor(run: ThreeKingDomsBattleData, kinds: readonly pb.MonsterAttributeRow[]) {
    this.run = run;
    this.kinds = kinds;
  }

  static async open(): Promise<Siege> {
    const module = ThreeKingDomsModule.Instance;
    const run = (await module.initThreeKingdomsActivityInfo()) && (await module.challengeThreeKingdoms());
    if (!run) throw new Error('the battlefield is closed');
    // The first rounds contain every kind of troop.
    const kinds = [0, 1, 2, 3, 4]
      .flatMap(currentRound => Object.assign(run, { currentRound }).nextRound?.info.MonsterAttr ?? [])
      .filter(({ UnitType }) => UnitType === pb.MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_NORMAL)
      .map(row => Object.assign(row, { Hp: 2000 }));
    run.currentRound = 1;
    run.overLimit = new pb.OverLimitInfo({ OverLimitCountMid: 400, OverLimitCountHigh: 500 });
    run.updateMonsterRoundInfo([new pb.ThreeKingdomsRoundInfo({ Round: 2, MonsterArea: [{ MonsterBornTime: 1e6 }] })]);
    const values = [[pb.ATTR_TYPE.ATTR_TYPE_HP_VALUE, 1e9]] as const;
    const team = Object.values(heroes)
      .slice(-10)
      .map(hero => trained(hero, { level: 10, values }));
    await GameMapManager.Instance.onChangeMapView(run.mapID, pb.MAP_TYPE.MAP_TYPE_THREE_KING_DOMS, team);
    return new Siege(run, kinds);
  }

  /** Called once a frame. Plans the next second's wave, unless that is done. */
  replenish(): void {
    const { run, kinds } = this;
    const MonsterBornTime = run.currentGameTime + 1;
    if (run.round?.bornTimes[0] === MonsterBornTime) return;
    const MonsterArea = Array.from({ length: Math.max(0, this.size - run.aliveMonsterCount) }, (_, i) => {
      const nth = MonsterBornTime + i;
      return { MonsterBornTime, UnitArea: { AreaPointID: 1 + (nth % gates.length), UnitID: kinds[nth % kinds.length].UnitID, Count: 1 } };
    });
    // An empty wave still marks the second as planned.
    run.updateMonsterRoundInfo([
      new pb.ThreeKingdomsRoundInfo({ Round: 1, MonsterAttr: [...kinds], MonsterArea: [...MonsterArea, { MonsterBornTime }] }),
    ]);
  }
}
