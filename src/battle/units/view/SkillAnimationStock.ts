/*
 * Keeps one prefab and a list of idle animations for each skill picture of a fighter. Loading
 * fills the map, after which animations are taken and recycled until unloading empties it. An ID
 * missing from the map yields no animation, and an animation returned after unloading is destroyed
 * instead of kept.
 */
import { UnitSkillAnimationResConfig } from '#battle/animation/animationTables';
import { UnitSkillAnimation } from '#battle/display/UnitSkillAnimation';
import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import { resMgr } from '#framework/content/resMgr';
import { Logger } from '#framework/log/Logger';
import type { BattleUnit } from '../fighting/BattleUnit';

const logger = new Logger('BattleUnitController');

/** Loads and reuses the pictures of one fighter's damage areas. */
export class SkillAnimationStock {
  /**
   * True once loading has run through the whole list, even if some pictures failed.
   */
  isLoaded = false;
  private readonly owner: () => BattleUnit;
  private readonly kinds = new Map<number, { readonly prefab: Prefab; readonly idle: UnitSkillAnimation[] }>();

  constructor(owner: () => BattleUnit) {
    this.owner = owner;
  }

  private get unit(): BattleUnit {
    return this.owner();
  }
  private get container(): Node | undefined {
    return this.unit.node.child('SkillAnimation');
  }
  /**
   * Loading and clearing must use the same name. The fighter's index keeps groups apart: ID 7 for
   * index 3 gives `SkillAnimation_7_3`.
   */
  private groupOf(id: number): string {
    return `SkillAnimation_${id}_${this.unit.IndexID}`;
  }

  /** Loads the pictures. Errors are logged, and only affect the skill that needs the picture. */
  async load(): Promise<void> {
    const { unit } = this;
    for (const id of (unit.isBattleUnit() && UnitSkillAnimationResConfig.get(unit.getResID())) || []) {
      if (this.kinds.has(id)) continue;
      const path = `Main/Unit/Prefabs/Effect/Skill/SkillAnimation_${id}`;
      const prefab = await resMgr.loadAssetByPath<Prefab>(path, this.groupOf(id)).catch(error => logger.error(path, error));
      // The unit may have been released during the wait. This ID isn't in `kinds` yet, so `unload`
      // would not clear its group.
      if (unit.isRelease) {
        resMgr.clear(this.groupOf(id));
        return;
      }
      if (prefab) this.kinds.set(id, { prefab, idle: [] });
    }
    this.isLoaded = true;
  }
  unload(): void {
    this.isLoaded = false;
    this.container?.destroyChildren();
    // Needs the keys, so it must run before `kinds` is cleared. Each call receives the running
    // total.
    const count = [...this.kinds.keys()].reduce((freed, id) => resMgr.clear(this.groupOf(id), undefined, freed), 0);
    if (count > 0) logger.info(`ReleaseSkillAnim ${count}`);
    this.kinds.clear();
  }

  take(id: number): UnitSkillAnimation | null {
    const kind = this.kinds.get(id);
    if (!kind) return null;
    // A new animation is built only when none is idle. Either way the node is handed out inactive,
    // and the caller has to activate it.
    const animation = kind.idle.pop() ?? new UnitSkillAnimation(kind.prefab.instantiate(), id, this.unit);
    animation.node.active = false;
    this.container?.add(animation.node);
    return animation;
  }
  recycle(animation: UnitSkillAnimation): void {
    const { node } = animation;
    const kind = this.kinds.get(animation.resID);
    if (!node.isValid || !kind || !this.container) {
      node.destroy();
      return;
    }
    // Stopped and moved back to the origin here, because `take` resets neither.
    node.active = false;
    animation.animation.stop();
    node.setPosition(0, 0);
    this.container.add(node);
    kind.idle.push(animation);
  }
}
