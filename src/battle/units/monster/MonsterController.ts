import type { Point } from '#engine/node';
import { currentMap } from '../core/currentMap';
import { strollGoal } from '../core/strolls';
import { UnitToward } from '../core/UnitConst';
import type { FigureKind } from '../figure/figureTables';
import { BattleUnitController } from '../view/BattleUnitController';
import type { MoveDone } from '../view/Walk';
import type { MonsterUnit } from './MonsterUnit';

/** Length of an elite monster's life bar in pixels. It is longer than others, so that it stands out. */
const ELITE_BAR_LENGTH = 150;
/** Height of an elite monster's life bar in pixels. */
const ELITE_BAR_HEIGHT = 18;

export class MonsterController extends BattleUnitController {
  declare protected readonly _unit: MonsterUnit;
  protected override _animatorNamePrefix: FigureKind = 'Monster';

  override onLoad(): void {
    super.onLoad();
    if (this._unit.isEliteMonster()) this.lifeBar?.resize(ELITE_BAR_LENGTH, ELITE_BAR_HEIGHT);
    this._unit.setMistyAreaID(currentMap().getMistyAreaIDWithTilePos(...this.getTilePos()));
  }
  override onLoadFinish(): void {
    if (this._unit.isDeathState()) this._setDieAnimation();
    this.resetSubColor();
    super.onLoadFinish();
  }
  /** Hides a monster that was already dead when it loaded. */
  private _setDieAnimation(): void {
    this.lifeBar?.onHideHpProgress();
    this.setOpacity(0);
    this._unit.setActive(false);
  }
  protected override _initMoveSpeed(): void {
    this.walk._moveSpeed = this._unit.getMoveSpeed();
  }
  protected override _initNodeFlip(): void {
    this.unitTowardChange(Math.random() < 0.5 ? UnitToward.Left : UnitToward.Right, true);
  }
  resetStartPos(): void {
    this._initNodePosition();
  }

  onPlayStrollAnimation(range: number, centre: Readonly<Point> = this._unit.StartPos ?? this.node.position, done?: MoveDone): boolean {
    const goal = strollGoal(centre, range);
    if (goal) this.moveToPos(goal.x, goal.y, 0, done);
    return !!goal;
  }
}
