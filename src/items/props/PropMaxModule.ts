import { Singleton } from '#framework/base/Singleton';
import { PropConsume } from '../records/PropConst';

/** How much of the map's resources and of experience can be stored. The team's level sets them. */
export class PropMaxModule extends Singleton<PropMaxModule>() {
  private readonly caps = new Map<number, number>();

  updateMax(meat: number, wood: number, mine: number): void {
    this.caps.set(PropConsume.Meat, meat).set(PropConsume.Wood, wood).set(PropConsume.BlueOre, mine);
  }
  updateMaxTeamExp(exp: number): void {
    this.caps.set(PropConsume.Exp, exp);
  }
  /** The most that can be stored of an item; 0 where there is no limit. */
  capOf(id: number): number {
    return this.caps.get(id) ?? 0;
  }
}
