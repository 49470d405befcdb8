import { AttributeData } from '#battle/units/attributes/AttributeData';
import { changeBuffToAttrs } from '#framework/util/attributes';
import type { pb } from '#protocol/pb';
import type { UpHeroData } from './UpHeroData';

export interface LevelInfo {
  readonly LevelIndex: number;
  readonly PowerValue: number;
  readonly TeamLevel: number;
  readonly EnemyUpBuffs: readonly number[];
  readonly Cost: readonly pb.Cost[];
}

/** A level of a mode. Replies update the record in place. */
export class ModeLevel<UpHero extends UpHeroData = UpHeroData> {
  levelIndex = 0;
  /** The recommended power. */
  powerValue = 0;
  /** The team level that is needed. */
  teamLevel = 0;
  enemyUpBuffIDs: readonly number[] = [];
  /** The attributes that `enemyUpBuffIDs` give, summed by type. */
  enemyAttrData = new AttributeData();
  upHeroDatas: readonly UpHero[] = [];
  /** The price of one fight. Stays as it is if a reply has none. */
  cost: pb.Cost | undefined;

  getPowerValue(): number {
    return this.powerValue;
  }

  protected fill(info: LevelInfo, upHeroes: readonly UpHero[]): void {
    this.levelIndex = info.LevelIndex;
    this.powerValue = info.PowerValue;
    this.teamLevel = info.TeamLevel;
    this.enemyUpBuffIDs = info.EnemyUpBuffs;
    this.enemyAttrData = new AttributeData();
    this.enemyAttrData.init(changeBuffToAttrs(info.EnemyUpBuffs));
    this.upHeroDatas = upHeroes;
    this.cost = info.Cost[0] ?? this.cost;
  }
}
