import type { BattleResult } from './BattleResult';

/** Records that one chain of deferred actions may open: skills that fire each other must end somewhere. */
const MAX_CHAIN = 50;

/** Keeps records from overlapping: what a hook starts while one is open waits until it is shut. */
export class OpenRecord {
  private record: BattleResult | null = null;
  private deferred: (() => void)[] = [];
  private chainCount = 0;
  private flushDepth = 0;

  open(result: BattleResult): boolean {
    if (++this.chainCount > MAX_CHAIN) {
      console.error('Multiple trigger skill:', result.Skill?.getSkillID());
      return false;
    }
    if (this.record) console.warn('Multiple handling BattleResult', result.Skill?.getSkillID());
    this.record = result;
    return true;
  }

  defer(action: () => void): void {
    if (this.record) this.deferred.push(action);
    else action();
  }

  shut(): void {
    this.record = null;
    if (this.deferred.length > 0) this.flush();
    if (this.flushDepth === 0) this.chainCount = 0;
  }

  private flush(): void {
    const actions = this.deferred;
    this.deferred = [];
    this.flushDepth++;
    for (const action of actions) {
      try {
        action();
      } catch (error) {
        console.error(error);
      }
    }
    this.flushDepth--;
  }
}
