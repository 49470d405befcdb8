import type { pb } from '#protocol/pb';

/** The progress of a track. */
export class BaseAwakeData {
  /** The ids of the lit nodes, in the order in which they were lit. */
  private ids: readonly number[] = [];
  private grade = 1;
  private level = 0;
  private power = 0;
  private isMaxGrade = false;

  init(info: pb.AwakeInfo | null): void {
    if (!info) return;
    this.setIDs(info.IDs);
    this.setGrade(info.Grade);
    this.level = info.Level;
    this.power = info.Power;
    this.isMaxGrade = info.IsMaxGrade;
  }

  getIDs(): readonly number[] {
    return this.ids;
  }
  setIDs(ids: readonly number[]): void {
    this.ids = ids;
  }
  /** Adds the id of a lit node. */
  setIDsWithDetla(id: number): void {
    if (!this.isTargetActived(id)) this.ids = [...this.ids, id];
  }
  /** Whether a node is lit. */
  isTargetActived(id: number): boolean {
    return this.ids.includes(id);
  }
  getGrade(): number {
    return this.grade;
  }
  setGrade(grade: number): void {
    this.grade = Math.max(1, grade);
  }
  getIsMaxGrade(): boolean {
    return this.isMaxGrade;
  }
  getLevel(): number {
    return this.level;
  }
  setLevel(level: number): void {
    this.level = level;
  }
  getPower(): number {
    return this.power;
  }
  setPower(power: number): void {
    this.power = power;
  }
}
