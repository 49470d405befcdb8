import type { CreatureInfo } from '#battle/skills/data/SkillPositionData';
import { UnitConfigManager } from '../core/UnitConfigManager';
import { MonsterAI } from './MonsterAI';

export class BossAI extends MonsterAI {
  /** Positions of the boss's muzzles, from the table row of the first bullet that it fires. */
  private _bulletPosList: readonly { readonly X: number; readonly Y: number }[] | undefined;

  override beforeBulletAddToMap(bulletUnitID: number, { Index }: CreatureInfo): void {
    this._bulletPosList ??= UnitConfigManager.Instance.getBulletAttributeConfig(bulletUnitID)?.PosList;
    const muzzle = this._bulletPosList?.[Index] ?? this._bulletPosList?.[0];
    if (muzzle) this._unit.getUnitController().getBulletNode()?.setPosition(muzzle.X, muzzle.Y);
  }
}
