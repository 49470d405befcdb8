import {
  type FrameAnimationConfig,
  HeroAnimationConfig,
  HeroAnimatorConfig,
  MonsterAnimationConfig,
  MonsterAnimatorConfig,
} from '#battle/animation/animationTables';
import { UnitAnimationRecorderPath } from '#battle/animation/vocabulary';
import { HeroUnitPrefabNodeConfig, type LayoutTable, MonsterUnitPrefabNodeConfig } from '#battle/display/layoutTables';
import { Logger } from '#framework/log/Logger';
import { BattleUnitController } from './BattleUnitController';

const tables = {
  Hero: { clips: HeroAnimatorConfig, frames: HeroAnimationConfig, layouts: HeroUnitPrefabNodeConfig },
  Monster: { clips: MonsterAnimatorConfig, frames: MonsterAnimationConfig, layouts: MonsterUnitPrefabNodeConfig },
};
export type FigureKind = keyof typeof tables;

const logger = new Logger('FigureController');
/** The figures that were missed; each is told of once. */
const missed = new Set<string>();

/** A fighter who walks at his own speed and is drawn as a hero or as a monster, whichever side he is on. */
export class FigureController extends BattleUnitController {
  protected override _animatorNamePrefix: FigureKind = 'Monster';

  override onLoad(): void {
    super.onLoad();
    if (this._unit.isTeam() || this.getNodeConfigList()) return;
    const figure = `${this._animatorNamePrefix}${this._unit.getResID()}`;
    if (!missed.has(figure)) logger.error('there is no figure', figure);
    missed.add(figure);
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
    const land = (): void => {
      this.onLanded();
      done?.();
    };
    if (this.beam) this.beam.drop(land);
    else land();
  }
  protected onLanded(): void {
    if (!this._unit.isDeathState()) this._unit.setSearchSurround(true);
  }
}
