import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { pb } from '#protocol/pb';
import { MonsterAttribute } from './MonsterAttribute';
import { MonsterController } from './MonsterController';
import { EverPresentMonsterUnit } from './MonsterUnit';

export class BossUnit extends EverPresentMonsterUnit {
  protected override _unitType: number = pb.MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_BOSS;
}

export class BossAttribute extends MonsterAttribute {}

/** Its warning stands still with the map. */
export class BossController extends MonsterController {
  override onLoad(): void {
    super.onLoad();
    EventManager.Instance.on(EventEnum.MAP_PAUSE, this._onMapPause, this);
    EventManager.Instance.on(EventEnum.MAP_RESUME, this._onMapResume, this);
  }
  override onReleaseBegin(): void {
    super.onReleaseBegin();
    EventManager.Instance.off(EventEnum.MAP_PAUSE, this._onMapPause, this);
    EventManager.Instance.off(EventEnum.MAP_RESUME, this._onMapResume, this);
  }
  override getHpFixPos(): readonly [x: number, y: number] {
    return [0, 30];
  }
  private _onMapPause(): void {
    this._curChargeSkillAnimation?.pause();
  }
  private _onMapResume(): void {
    this._curChargeSkillAnimation?.resume();
  }
}
