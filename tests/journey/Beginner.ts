import type { Point } from '#engine/node';
import { Contender } from './Contender';

/** A player who does only what the story asks: walks to where the arrow points, stops there, and leaves the fighting to the heroes. */
export class Beginner extends Contender {
  override async hunt(place: string | Point): Promise<void> {
    if (await this.reach(place, 60)) await this.stay(5);
  }
  override canRaise(): boolean {
    return false;
  }
  protected override async dodge(): Promise<void> {}
}
