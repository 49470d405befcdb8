import type { pb } from '#protocol/pb';

type SlotRow = Pick<pb.HeroSkill, 'SkillIndex' | 'SkillID' | 'SkillLevel' | 'HeroLevel' | 'PassiveSkillID'>;

/** A level of one of a hero's skills. */
export class HeroSkillSpotData {
  private readonly row: SlotRow | undefined;

  constructor(row?: SlotRow) {
    this.row = row;
  }

  /** The slot of the skill; 1 is the plain attack. */
  getSkillIndex(): number {
    return this.row?.SkillIndex ?? 0;
  }
  getSkillID(): number {
    return this.row?.SkillID ?? 0;
  }
  getSkillLevel(): number {
    return this.row?.SkillLevel ?? 0;
  }
  /** The hero's level from which he has it. */
  getHeroLevel(): number {
    return this.row?.HeroLevel ?? 0;
  }
  getPassiveSkillID(): number {
    return this.row?.PassiveSkillID ?? 0;
  }
  isValidSkill(level: number): boolean {
    return level !== 0 && level >= this.getHeroLevel();
  }
}

/** The skills that come with a hero's level. */
export class HeroSkillData {
  AllSkillAry: readonly HeroSkillSpotData[] = [];
  private readonly current = new Map<number, HeroSkillSpotData>();

  /** Reads the skills that the hero has at a level. A slot keeps the best one that it has had. */
  init(level: number, rows: readonly SlotRow[]): void {
    this.AllSkillAry = rows.map(row => new HeroSkillSpotData(row));
    for (const spot of this.AllSkillAry) {
      const held = this.current.get(spot.getSkillIndex());
      if (spot.isValidSkill(level) && (!held || spot.getSkillLevel() > held.getSkillLevel())) this.current.set(spot.getSkillIndex(), spot);
    }
  }
  /** The present skill of each slot. */
  getCurSkillSpotData(): Map<number, HeroSkillSpotData> {
    return this.current;
  }
}

/** The skills that come with a hero's awakening. Here `level` is his level of awakening. */
export class HeroAwakeSkillData extends HeroSkillData {}
