/*
 * Keeps a hero's two awakening levels and the item for the next skill awakening. `init` fills them
 * from a server message, and the setters change them individually afterwards.
 */
import { ElementSkillAwakeSingleLineItemData } from '#heroes/growth/elementAwake/ElementSkillAwakeSingleLineItemData';
import { pb } from '#protocol/pb';

/** A hero's progress in the awakening of elements and skills, which follows the last ordinary awakening. */
export class HeroElementAwakeData {
  private elementAwakeLevel = 0;
  private skillAwakeLevel = 0;
  private next: ElementSkillAwakeSingleLineItemData | undefined;

  init(info: pb.AwakeModuleInfo | null | undefined): void {
    if (!info) return;
    this.elementAwakeLevel = info.ElementAwakeLevel;
    this.skillAwakeLevel = info.SkillAwakeLevel;
    // Without a next skill in the message, the levels are updated but the earlier item stays.
    if (!info.NextSkillConf) return;
    // Reuses the existing item, so views that hold it see the new contents.
    this.next ??= new ElementSkillAwakeSingleLineItemData();
    this.next.init(info.NextSkillConf);
    // Each new configuration starts out locked, so another state must be set after `init`.
    this.next.setLockState(pb.LOCK_STATE.LOCK_STATE_LOCKED);
  }

  getElementAwakeLevel(): number {
    return this.elementAwakeLevel;
  }
  setElementAwakeLevel(level: number): void {
    this.elementAwakeLevel = level;
  }
  getSkillAwakeLevel(): number {
    return this.skillAwakeLevel;
  }
  setSkillAwakeLevel(level: number): void {
    this.skillAwakeLevel = level;
  }
  getNextSkillAwakeItemData(): ElementSkillAwakeSingleLineItemData | undefined {
    return this.next;
  }
  updateNextSkillAwakeItemData(state: pb.LOCK_STATE): void {
    this.next?.setLockState(state);
  }
}
