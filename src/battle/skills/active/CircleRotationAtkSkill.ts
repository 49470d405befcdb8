import type { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import type { Point } from '#engine/node';
import { GameMapManager } from '#map/GameMapManager';
import { MapRunningTime, mapLoopCall, stopMapTimer } from '#map/MapGameTime';
import type { pb } from '#protocol/pb';
import { cosOf, sinOf } from '../angles';
import type { DamageAreaUnit } from '../areas/DamageAreaUnit';
import { isDamageArea } from '../data/SkillCreatureData';
import type { SkillEffectData } from '../data/SkillEffectData';
import { BattleResult } from '../settlement/BattleResult';
import { BattleSettlement } from '../settlement/BattleSettlement';
import { CommonAtkSkill } from './CommonAtkSkill';

/** Seconds between two updates of the areas' positions. */
const UPDATE_INTERVAL = 0.02;

interface Ring {
  readonly row: pb.UnitSkillCircleRotationRow;
  readonly areas: readonly DamageAreaUnit[];
}

/** Creates rings of damage areas that rotate around the team's position at the time of the cast. */
export class CircleRotationAtkSkill extends CommonAtkSkill {
  private ringRows: readonly pb.UnitSkillCircleRotationRow[] = [];
  private rotating = false;
  private timer: number | null = null;

  initCircleRotationSkillData(
    attribute: BattleUnitAttribute,
    row: pb.UnitSkillListRow,
    skillIndex: number,
    ringRows: readonly pb.UnitSkillCircleRotationRow[],
  ): void {
    this.initSkillData(attribute, row, skillIndex);
    this.setResetOnRemove(false);
    this.ringRows = ringRows;
  }

  playCircleRotation(): void {
    const team = GameMapManager.Instance.getCurTeamUnit();
    const effect = this.firstEffect;
    if (this.rotating || !team || team.isTeamDefeat() || !effect?.isCreatureSkill()) return;
    this.rotating = true;
    const owner = this.attribute.getUnit();
    const result = new BattleResult(owner, owner, this, effect);
    const rings = this.ringRows.map(row => ({
      row,
      areas: Array.from({ length: row.UnitCount }, () => createArea(result, effect)).flat(),
    }));
    const lifeTime = rings.flatMap(ring => ring.areas)[0]?.Attribute.lifeDuration ?? 0;
    const centre = { x: team.node.x, y: team.node.y };
    const start = MapRunningTime;
    const update = (): void => {
      const elapsed = MapRunningTime - start;
      if (elapsed > lifeTime || owner.isRelease) this.resetData();
      else for (const ring of rings) turn(ring, centre, elapsed / 1000);
    };
    this.timer = mapLoopCall(update, UPDATE_INTERVAL);
    update();
  }

  /** Stops the rotation. The areas remain until their own life time is over. */
  override resetData(): void {
    super.resetData();
    this.rotating = false;
    this.timer = stopMapTimer(this.timer);
  }
}

/** Creates the first of the effect's damage areas for which that is possible. Returns a list of that area, or an empty one. */
function createArea(result: BattleResult, effect: SkillEffectData): DamageAreaUnit[] {
  for (const creature of effect.getCreatureUnitAry()) {
    const area = isDamageArea(creature) && BattleSettlement.Instance.settleDamageArea(result, creature.CreatureUnitID);
    if (area) return [area];
  }
  return [];
}

function turn({ row, areas }: Ring, centre: Point, seconds: number): void {
  for (let index = 0; index < areas.length; index++) {
    // A released area's node may already belong to another unit.
    if (areas[index].isRelease) continue;
    const angle = row.StartRotation + seconds * row.RotationSpeed + (index * 360) / row.UnitCount;
    areas[index].getUnitController().placeAt(centre.x + cosOf(angle) * row.Range, centre.y + sinOf(angle) * row.Range);
  }
}
