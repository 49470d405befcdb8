import type { CommonAtkSkill } from '#battle/skills/active/CommonAtkSkill';
import type { SkillChange } from '#battle/skills/buffs/states/ChangeSkillBuffEffectData';

/** What stands in for a skill: another one, or a unique number while it is disabled. */
export type ChangedSkill = CommonAtkSkill | number;
type MakeSkill = (skillID: number, index: number) => CommonAtkSkill | null;

/** The attacks of one fighter: his own, and what buffs add, replace and disable. */
export class SkillSet {
  /** The fighter's own skills by index. The first is the basic attack. */
  readonly own: CommonAtkSkill[] = [];
  private added: CommonAtkSkill[] = [];
  private readonly changed = new Map<number, ChangedSkill>();
  private readonly special = new Map<number, CommonAtkSkill>();
  private disabledCount = 0;
  private readonly make: MakeSkill;

  constructor(make: MakeSkill) {
    this.make = make;
  }

  /** Gives the fighter a skill, in place of another at that index. One that can't be made changes nothing. */
  learn(skillID: number, index: number): void {
    const place = this.own.findIndex(skill => skill.getSkillIndex() === index);
    const skill = this.own[place]?.getSkillID() === skillID ? null : this.make(skillID, index);
    if (!skill) return;
    this.own[place < 0 ? this.own.length : place] = skill;
    this.own.sort((a, b) => a.getSkillIndex() - b.getSkillIndex());
  }

  /** The skill to cast next: the newest added one that is ready, else the own one of the highest index. */
  next(): CommonAtkSkill | null {
    for (let rank = this.added.length + this.own.length - 1; rank >= 0; rank--) {
      const skill = this.ofRank(rank);
      if (skill?.isCanUse()) return skill;
    }
    return null;
  }
  /** Milliseconds until a skill is ready; 0 also when there is none. */
  waitingTime(): number {
    let least = Number.POSITIVE_INFINITY;
    for (let rank = this.added.length + this.own.length - 1; rank >= 0; rank--) {
      least = Math.min(least, this.ofRank(rank)?.getSkillEnableTime() ?? least);
    }
    return Number.isFinite(least) ? least : 0;
  }
  private ofRank(rank: number): CommonAtkSkill | null {
    return rank < this.own.length ? this.inPlaceOf(this.own[rank]) : this.added[rank - this.own.length];
  }
  inPlaceOf(skill: CommonAtkSkill): CommonAtkSkill | null {
    const other = this.changed.get(skill.getSkillIndex()) ?? skill;
    return typeof other === 'number' ? null : other;
  }

  /** Applies a buff's changes. The answer is for `undo`. */
  change(changes: readonly SkillChange[]): ChangedSkill[] {
    const made: ChangedSkill[] = [];
    for (const { SourceSkillID, ChangeSkillID } of changes) {
      if (!SourceSkillID) {
        // The index isn't one higher, since the figure has no attack animation of that number.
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

  /** A skill that an attribute or a buff casts, and that is never chosen. Each is made once. */
  specialOf(skillID: number): CommonAtkSkill | null {
    const skill = this.special.get(skillID) ?? this.make(skillID, 1);
    if (skill) this.special.set(skillID, skill);
    return skill;
  }

  /** Ends the casts that go on by their own timers. */
  resetAll(): void {
    for (const skill of [...this.own, ...this.added, ...this.changed.values(), ...this.special.values()]) {
      if (typeof skill !== 'number') skill.resetData();
    }
  }
}
