import type { BattleResult } from './BattleResult';

/** The most records in one chain of deferred actions. It stops skills that would trigger each other forever. */
const MAX_CHAIN = 50;

/** Keeps records from overlapping: actions that are started while a record is open run after it has closed. */
export class DeferredActions {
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

  close(): void {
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
