import type { Point } from '#engine/node';
import { Contender } from './Contender';

/** Goes where the arrow leads, stops there, and leaves the rest to his heroes. */
export class Beginner extends Contender {
  override async hunt(place: string | Point): Promise<void> {
    if (await this.reach(place, 60)) await this.stay(5);
  }
  protected override async dodge(): Promise<void> {}
}
