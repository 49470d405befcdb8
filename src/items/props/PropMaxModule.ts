import { Singleton } from '#framework/base/Singleton';
import { PropConsume } from '../records/PropConst';

/** The storage limits for the map's resources and for experience. They depend on the team's level. */
export class PropMaxModule extends Singleton<PropMaxModule>() {
  private readonly caps = new Map<number, number>();

  updateMax(meat: number, wood: number, mine: number): void {
    this.caps.set(PropConsume.Meat, meat).set(PropConsume.Wood, wood).set(PropConsume.BlueOre, mine);
  }
  updateMaxTeamExp(exp: number): void {
    this.caps.set(PropConsume.Exp, exp);
  }
  /** The storage limit of an item; 0 for no limit. */
  capOf(id: number): number {
    return this.caps.get(id) ?? 0;
  }
}
