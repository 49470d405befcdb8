import { pb } from '#protocol/pb';
import type { FightClock } from './FightClock';
import { splitHealth } from './healthBars';

/** The fields that the server sends for any fight against a boss. */
export interface BossFight {
  readonly MapID: number;
  readonly MapStartPointID: number;
  readonly MonsterArea: readonly pb.UnitAreaConfig[];
  readonly MonsterAttr: readonly pb.MonsterAttributeRow[];
}

/** A fight against one boss. Each mode has one record, and refills it for each fight. */
export abstract class BossBattleData {
  MapID = 0;
  MapStartPointID = 0;
  MonsterAreaConfigs: readonly pb.UnitAreaConfig[] = [];
  MonsterAttrConfigs: readonly pb.MonsterAttributeRow[] = [];
  BossUnitID = 0;
  TotalHp = 0;
  /** The health of each bar, in the order in which the bars are emptied. */
  HpList: readonly number[] = [];
  IsSettling = false;
  /** Bosses killed in this fight. */
  struckBossCount = 0;
  struckMonsterCount = 0;

  /** The clock of the fight, or of its present round. */
  abstract readonly clock: FightClock;

  get HpBarCount(): number {
    return this.HpList.length;
  }

  startBattle(): void {
    this.clock.start();
  }
  finishBattle(): void {
    this.clock.finish();
  }

  protected initFight({ MapID, MapStartPointID, MonsterArea, MonsterAttr }: BossFight): void {
    this.MapID = MapID;
    this.MapStartPointID = MapStartPointID;
    this.MonsterAreaConfigs = MonsterArea;
    this.MonsterAttrConfigs = MonsterAttr;
    this.IsSettling = false;
    this.struckBossCount = this.struckMonsterCount = 0;
    const boss = MonsterAttr.find(({ UnitType }) => UnitType === pb.MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_BOSS);
    this.BossUnitID = boss?.UnitID ?? 0;
    this.TotalHp = boss?.Hp ?? 0;
    this.HpList = boss ? splitHealth(boss.Hp, boss.HealthBar, boss.HealthBarRatio) : [];
  }
}
