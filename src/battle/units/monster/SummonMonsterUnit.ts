/*
 * Runs the life of a monster that a skill creates: setup, appearance, an optional time limit and
 * release from the map. `initSummonMonster` must run before loading finishes, since `onLoadFinish`
 * reads the durations and effects that it stores in the attributes. The monster leaves either by
 * its timer, through a disappear skill and a fade, or by death, when the AI releases it after the
 * corpse has faded. While it appears or disappears, `isInactive` keeps it out of the search for
 * targets.
 */
import { type CreatureInfo, SkillPositionData } from '#battle/skills/data/SkillPositionData';
import { SkillFactory } from '#battle/skills/SkillFactory';
import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import { BattleSettlement } from '#battle/skills/settlement/BattleSettlement';
import { mapDelayCall, stopMapTimer } from '#map/MapGameTime';
import { pb } from '#protocol/pb';
import { currentMap } from '../core/currentMap';
import { UnitState } from '../core/UnitConst';
import type { BattleUnit } from '../fighting/BattleUnit';
import { FADED_OPACITY, MonsterAI } from './MonsterAI';
import type { MonsterRow } from './MonsterAttribute';
import { MonsterController } from './MonsterController';
import { MonsterUnit } from './MonsterUnit';
import type { SummonMonsterAttribute, SummonRow } from './SummonMonsterAttribute';

const { SUMMON_UNIT_TYPE: S, MONSTER_UNIT_TYPE: M } = pb;
const unitTypes = new Map([
  [S.SUMMON_UNIT_TYPE_NORMAL_MONSTER, M.MONSTER_UNIT_TYPE_NORMAL_SUMMON],
  [S.SUMMON_UNIT_TYPE_ENEMY_HERO_PHANTASM, M.MONSTER_UNIT_TYPE_HERO_PHANTASM],
]);

/** A monster created by a skill, sometimes for a limited time. It belongs to no area, drops no loot and doesn't respawn. */
export class SummonMonsterUnit extends MonsterUnit {
  declare protected _attribute: SummonMonsterAttribute;
  declare protected _controller: SummonMonsterController;
  private _creatureInfo!: CreatureInfo;
  private _creatorUnit: BattleUnit | null = null;
  /** True while the monster appears or disappears, and takes no part in the fight. */
  private isInactive = false;
  private _lifeTimer: number | null = null;
  private _idleTimer: number | null = null;

  override get Attribute(): SummonMonsterAttribute {
    return this._attribute;
  }
  /** The monster's index among the units of its cast. */
  get CreatureInfo(): CreatureInfo {
    return this._creatureInfo;
  }
  override getCreatorUnit(): BattleUnit | null {
    return this._creatorUnit;
  }

  initSummonMonster(result: BattleResult, monster: MonsterRow | null, summon: SummonRow, indexID: number, info: CreatureInfo): void {
    this._unitID = summon.UnitID;
    this._indexID = indexID;
    this._creatureInfo = info;
    this._creatorUnit = result.Unit;
    // An unknown type is reported, but the setup continues with the unit type that the monster
    // already has.
    const type = unitTypes.get(summon.SummonType);
    if (type) this._unitType = type;
    else console.error('Unknown summon unit type:', summon.SummonType);
    this._attribute.initSummonAttributeData(result, monster, summon);
    // Needs `_creatureInfo`, which is set above: the controller uses it to find this monster's
    // place among the units of the cast.
    this._controller.initSummonController(result, summon);
    this.takeRanges();
  }
  override onLoadFinish(): void {
    super.onLoadFinish();
    this.onSummonMonsterAppear();
    const { LifeDuration } = this._attribute;
    // The limit counts from the end of loading, not from the cast. The row has milliseconds and
    // the timer takes seconds, so 8000 gives 8.
    if (LifeDuration > 0) this._lifeTimer = mapDelayCall(() => this.onSummonMonsterDisappear(), LifeDuration / 1000);
  }
  override onReleaseBegin(): void {
    this.stopTimers();
    super.onReleaseBegin();
  }
  private stopTimers(): void {
    this._lifeTimer = stopMapTimer(this._lifeTimer);
    this._idleTimer = stopMapTimer(this._idleTimer);
  }

  protected onSummonMonsterAppear(): void {
    const { AppearEffectResIDs, InitBuffIDs, AppearIdleDuration } = this._attribute;
    this._controller.playAdditionalEffects(AppearEffectResIDs, this);
    for (const id of InitBuffIDs) BattleSettlement.Instance.onSettleUnitBuff(this, this, id);
    if (!AppearIdleDuration) return;
    this.takePart(false);
    // A monster that died while it was idle must not be put back into the fight.
    this._idleTimer = mapDelayCall(() => this.takePart(!this.isDeathState()), AppearIdleDuration / 1000);
  }
  onSummonMonsterDisappear(): void {
    if (this.isDeathState()) return;
    // Otherwise the idle timer could fire during the fade and put the monster back into the fight.
    this.stopTimers();
    this.stopMoveToUnit();
    this.setUnitState(UnitState.IDLE);
    this.triggerDisappearSkill();
    this.takePart(false);
    if (this.Collision) this.Collision.canCollision = false;
    this.onPlayFadeAnimation(FADED_OPACITY, 1, 0, () => currentMap().releaseUnit(this));
  }
  protected triggerDisappearSkill(): void {
    const { DisappearSkillID: id, DisappearSkillResIDs: resIDs } = this._attribute;
    const skill = id && SkillFactory.Instance.createAtkSkill(this._attribute, id, 1);
    if (skill) BattleSettlement.Instance.settleTriggerSkill(this, this._ai.getCurTargetUnit(), skill, resIDs);
  }

  private takePart(on: boolean): void {
    // Must come before `setSearchSurround`, which reads the flag: with the old value,
    // `takePart(true)` would pass false on to the base class.
    this.isInactive = !on;
    this.setSearchSurround(on);
    if (this.Collision) this.Collision.canBeSurround = on && !this._attribute.DisableBeSurround;
  }
  /**
   * Also holds back calls from elsewhere, such as the one in `onLanded`, which switches the search
   * on after a landing even if the idle time still runs.
   */
  override setSearchSurround(on: boolean): void {
    super.setSearchSurround(on && !this.isInactive);
  }
}

export class SummonMonsterAI extends MonsterAI {
  protected override onDeathFadeOutComplete(): void {
    currentMap().releaseUnit(this._unit);
  }
}

export class SummonMonsterController extends MonsterController {
  declare protected readonly _unit: SummonMonsterUnit;

  /** Places the centre of the monster's body at the skill's position, which also becomes its start position. */
  initSummonController(result: BattleResult, summon: SummonRow): void {
    const layout = new SkillPositionData(summon.Position);
    layout.setStandardPos(result.Unit, result.TargetUnit);
    const point = layout.getUnitPos(this._unit.CreatureInfo);
    const body = this.getSubNodeConfig('CollisionNode');
    // `StartPos` belongs to the node, not the body, so the body's offset is taken off: for a point
    // at (300, 200) and a body at (0, 40), the node starts at (300, 160). Without a
    // `CollisionNode` the offset is 0.
    this._unit.StartPos = { x: point.x - (body?.x ?? 0), y: point.y - (body?.y ?? 0) };
    this.resetStartPos();
  }
}
