/*
 * Draws a fighter from the hero or the monster tables. One prefix selects the table set and the
 * unit's resource ID selects the entry, so clips, frames, layouts and resource path stay in step.
 * Gaps in the tables are logged rather than thrown. On entry, the fighter drops in the beam if
 * there is one, and starts searching for targets once landed.
 */
import {
  type FrameAnimationConfig,
  HeroAnimationConfig,
  HeroAnimatorConfig,
  MonsterAnimationConfig,
  MonsterAnimatorConfig,
} from '#battle/animation/animationTables';
import { UnitAnimateName, UnitAnimationRecorderPath } from '#battle/animation/vocabulary';
import { HeroUnitPrefabNodeConfig, type LayoutTable, MonsterUnitPrefabNodeConfig } from '#battle/display/layoutTables';
import { Logger } from '#framework/log/Logger';
import { BattleUnitController } from './BattleUnitController';

const tables = {
  Hero: { clips: HeroAnimatorConfig, frames: HeroAnimationConfig, layouts: HeroUnitPrefabNodeConfig },
  Monster: { clips: MonsterAnimatorConfig, frames: MonsterAnimationConfig, layouts: MonsterUnitPrefabNodeConfig },
};
export type FigureKind = keyof typeof tables;

const logger = new Logger('FigureController');
const missed = new Set<string>();
/**
 * Logs each distinct text once per session, however many fighters lack the same thing. It returns
 * undefined so that a lookup can report and give up in one expression.
 */
function missOnce(what: string): undefined {
  if (!missed.has(what)) logger.error('there is no', what);
  missed.add(what);
}

/** A fighter who walks at his own speed and is drawn as a hero or as a monster, whichever side he is on. */
export class FigureController extends BattleUnitController {
  /**
   * Read anew at every lookup, so a change affects all later ones. Its value must be a key of
   * `tables`.
   */
  protected override _animatorNamePrefix: FigureKind = 'Monster';

  override onLoad(): void {
    super.onLoad();
    if (!this._unit.isTeam() && !this.getNodeConfigList()) missOnce(`figure ${this._animatorNamePrefix}${this._unit.getResID()}`);
  }
  /** An attack without its clip would never end. */
  override getAnimatorName(name: string, index: number): string | undefined {
    const clip = super.getAnimatorName(name, index);
    // Only an attack clip is checked against the unit's clip list. Other names pass through even
    // if the clip is missing.
    return name !== UnitAnimateName.Attack || (clip && this.getAnimatorConfig()?.includes(clip)) ? clip : missOnce(`clip ${clip}`);
  }
  override getAnimatorConfig(): readonly string[] | undefined {
    return tables[this._animatorNamePrefix].clips.get(this._unit.getResID());
  }
  override getAnimationConfig(): readonly FrameAnimationConfig[] | undefined {
    return tables[this._animatorNamePrefix].frames.get(this._unit.getResID());
  }
  override getAnimatorResPath(): string {
    return `${UnitAnimationRecorderPath[this._animatorNamePrefix]}${this._unit.getResID()}/`;
  }
  protected override _getSubNodeConfig(): LayoutTable | undefined {
    return tables[this._animatorNamePrefix].layouts;
  }
  protected override _initMoveSpeed(): void {
    this._moveSpeed = this._unit.getMoveSpeed();
  }

  /** He drops in from the sky, and then looks for targets. */
  TransitionInAnimation(done?: () => void): void {
    // `done` runs after `onLanded`, so the search flag is already set when the caller continues.
    // Without a beam, both run before this method returns.
    const land = (): void => {
      this.onLanded();
      done?.();
    };
    if (this.beam) this.beam.drop(land);
    else land();
  }
  protected onLanded(): void {
    // The fighter may have died during the drop, and a dead one must not start searching.
    if (!this._unit.isDeathState()) this._unit.setSearchSurround(true);
  }
}
