import type { HeroData } from '#heroes/team/HeroData';
import { fightersOf } from '#modes/core/fightersOf';
import { pb } from '#protocol/pb';
import type { TowerItemData } from './TowerItemData';

/** One fight, as the server has set it up. */
export class TowerBattleData {
  /** The floor at the start of the fight. After a victory, the tower's own record changes to the next floor. */
  readonly floorConfig: pb.TowerFloorConfig;
  readonly enemyName: string;
  readonly fightFloor: number;
  readonly fightMapID: number;
  readonly fightMapStartPointID: number;
  readonly fightSelfHeroDatas: readonly HeroData[];
  readonly enemy: pb.TowerEnemyInfo;
  readonly fightBattleConditions: readonly pb.BattleCondition[];
  /** The fight's time limit in seconds. */
  readonly currentTotalBattleTime: number;
  /** The power of the player's line-up. */
  readonly mineFightPower: number;
  /** Seconds that are left. The map counts them down. */
  currentLeaveBattleTime: number;

  constructor(target: TowerItemData, info: pb.TowerFightInfo, power: number) {
    // For the element tower, only the reply to the challenge has these two.
    const { BattleTime, MapStartPointID } = target.elementTowerType ? info : target.config;
    this.floorConfig = target.config;
    this.enemyName = target.getEnemyName();
    this.fightFloor = info.Floor;
    this.fightMapID = info.MapID;
    this.fightMapStartPointID = MapStartPointID;
    this.fightSelfHeroDatas = fightersOf(info.SelfHeroInfos);
    this.enemy = info.EnemyInfo ?? new pb.TowerEnemyInfo();
    this.fightBattleConditions = info.BattleConditions;
    this.currentTotalBattleTime = this.currentLeaveBattleTime = BattleTime;
    this.mineFightPower = power;
  }

  get secondsUsed(): number {
    return this.currentTotalBattleTime - this.currentLeaveBattleTime;
  }

  /** The number of enemies, including those whose point the map lacks. */
  getTotalEnemyCount(): number {
    return [...this.enemy.MonsterArea, ...this.enemy.HeroArea].reduce((sum, { Count }) => sum + Count, 0);
  }

  getHeroDataWithUnitID(unitID: number): HeroData | undefined {
    return fightersOf(this.enemy.TargetHeroInfos.flatMap(hero => (hero.UintID === unitID && hero.HeroInfo) || []))[0];
  }
}
