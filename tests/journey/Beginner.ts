import type { Point } from '#engine/node';
import { Contender } from './Contender';

/** Does what the story tells him and no more: goes where the arrow leads, stops there, and leaves the rest to his heroes. */
export class Beginner extends Contender {
  override async hunt(place: string | Point): Promise<void> {
    if (await this.reach(place, 60)) await this.stay(5);
  }
  override canRaise(): boolean {
    return false;
  }
  protected override async dodge(): Promise<void> {}
}
