import type { pb } from '#protocol/pb';

type SlotRow = Pick<pb.HeroSkill, 'SkillIndex' | 'SkillID' | 'SkillLevel' | 'HeroLevel' | 'PassiveSkillID'>;

/** One level of a hero's skill. */
export class HeroSkillSpotData {
  private readonly row: SlotRow | undefined;

  constructor(row?: SlotRow) {
    this.row = row;
  }

  /** The number of the skill's slot; 1 is the normal attack. */
  getSkillIndex(): number {
    return this.row?.SkillIndex ?? 0;
  }
  getSkillID(): number {
    return this.row?.SkillID ?? 0;
  }
  getSkillLevel(): number {
    return this.row?.SkillLevel ?? 0;
  }
  /** The hero's level that unlocks this level of the skill. */
  getHeroLevel(): number {
    return this.row?.HeroLevel ?? 0;
  }
  getPassiveSkillID(): number {
    return this.row?.PassiveSkillID ?? 0;
  }
  /** Whether a hero of this level has unlocked this level of the skill. */
  isValidSkill(level: number): boolean {
    return level !== 0 && level >= this.getHeroLevel();
  }
}

/** The skills that a hero's level unlocks. */
export class HeroSkillData {
  /** All levels of all skills, unlocked or not. */
  AllSkillAry: readonly HeroSkillSpotData[] = [];
  private readonly current = new Map<number, HeroSkillSpotData>();

  /** Finds the skills that the hero has at a level. Each slot keeps its highest skill level, even if `level` is lower later. */
  init(level: number, rows: readonly SlotRow[]): void {
    this.AllSkillAry = rows.map(row => new HeroSkillSpotData(row));
    for (const spot of this.AllSkillAry) {
      const held = this.current.get(spot.getSkillIndex());
      if (spot.isValidSkill(level) && (!held || spot.getSkillLevel() > held.getSkillLevel())) this.current.set(spot.getSkillIndex(), spot);
    }
  }
  /** The present skill level of each slot. */
  getCurSkillSpotData(): Map<number, HeroSkillSpotData> {
    return this.current;
  }
}

/** The skills that awakening unlocks. Here, `level` is the awakening level. */
export class HeroAwakeSkillData extends HeroSkillData {}
