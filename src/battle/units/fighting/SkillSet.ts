import type { CommonAtkSkill } from '#battle/skills/active/CommonAtkSkill';
import type { SkillChange } from '#battle/skills/buffs/states/ChangeSkillBuffEffectData';

/** The replacement of a skill: another skill, or a unique number if the skill is disabled. */
export type ChangedSkill = CommonAtkSkill | number;
type MakeSkill = (skillID: number, index: number) => CommonAtkSkill | null;

/** The attack skills of a fighter, including those that buffs add, replace or disable. */
export class SkillSet {
  /** The fighter's own skills, sorted by index. The first one is the basic attack. */
  readonly own: CommonAtkSkill[] = [];
  private added: CommonAtkSkill[] = [];
  private readonly changed = new Map<number, ChangedSkill>();
  private readonly special = new Map<number, CommonAtkSkill>();
  private disabledCount = 0;
  private readonly make: MakeSkill;

  constructor(make: MakeSkill) {
    this.make = make;
  }

  /** Adds a skill, or replaces the one with the same index. Does nothing if the skill can't be created. */
  learn(skillID: number, index: number): void {
    const place = this.own.findIndex(skill => skill.getSkillIndex() === index);
    const skill = this.own[place]?.getSkillID() === skillID ? null : this.make(skillID, index);
    if (!skill) return;
    this.own[place < 0 ? this.own.length : place] = skill;
    this.own.sort((a, b) => a.getSkillIndex() - b.getSkillIndex());
  }

  /** Returns the skill to cast: the newest added skill that is ready, else the own skill with the highest index that is ready. */
  next(): CommonAtkSkill | null {
    for (let rank = this.added.length + this.own.length - 1; rank >= 0; rank--) {
      const skill = this.ofRank(rank);
      if (skill?.isCanUse()) return skill;
    }
    return null;
  }
  /** Milliseconds until the first skill is ready; 0 if there are no skills. */
  waitingTime(): number {
    let least = Number.POSITIVE_INFINITY;
    for (let rank = this.added.length + this.own.length - 1; rank >= 0; rank--) {
      least = Math.min(least, this.ofRank(rank)?.getSkillEnableTime() ?? least);
    }
    return Number.isFinite(least) ? least : 0;
  }
  private ofRank(rank: number): CommonAtkSkill | null {
    return rank < this.own.length ? this.replacementOf(this.own[rank]) : this.added[rank - this.own.length];
  }
  replacementOf(skill: CommonAtkSkill): CommonAtkSkill | null {
    const other = this.changed.get(skill.getSkillIndex()) ?? skill;
    return typeof other === 'number' ? null : other;
  }

  /** Applies a buff's changes. Returns the values that `undo` needs. */
  change(changes: readonly SkillChange[]): ChangedSkill[] {
    const made: ChangedSkill[] = [];
    for (const { SourceSkillID, ChangeSkillID } of changes) {
      if (!SourceSkillID) {
        // Not one higher: the figure has no attack animation for that number.
        const skill = this.make(ChangeSkillID, this.own.length + this.added.length);
        if (!skill) continue;
        this.added.push(skill);
        made.push(skill);
      }
      for (const source of this.own) {
        if (source.getSkillID() !== SourceSkillID) continue;
        const other = (ChangeSkillID && this.make(ChangeSkillID, source.getSkillIndex())) || ++this.disabledCount;
        this.changed.set(source.getSkillIndex(), other);
        made.push(other);
      }
    }
    return made;
  }
  undo(made: readonly ChangedSkill[]): void {
    this.added = this.added.filter(skill => !made.includes(skill));
    for (const [index, other] of this.changed) if (made.includes(other)) this.changed.delete(index);
  }

  /** Returns a skill that only attributes or buffs cast. There is one instance of each. */
  specialOf(skillID: number): CommonAtkSkill | null {
    const skill = this.special.get(skillID) ?? this.make(skillID, 1);
    if (skill) this.special.set(skillID, skill);
    return skill;
  }

  /** Ends all casts, including those that continue by their own timers. */
  resetAll(): void {
    for (const skill of [...this.own, ...this.added, ...this.changed.values(), ...this.special.values()]) {
      if (typeof skill !== 'number') skill.resetData();
    }
  }
}
