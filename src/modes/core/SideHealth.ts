import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { fraction, percentOf } from '#framework/util/fraction';

/** One side of a fight: its name, power and health. The bar empties towards the edge of the screen. `sideHealth` of the kit makes one. */
export class SideHealth extends BaseComponent {
  userName!: Part<Label>;
  powerText!: Part<Label>;
  hpPercent!: Part<Label>;
  hpSlider!: Part<Sprite>;
  isLeft = true;

  init(name: string, power: number): void {
    this.userName.string = name;
    this.powerText.string = String(power);
    this.refreshHp(1, 1);
  }

  refreshHp(hp: number, maxHp: number): void {
    const share = fraction(hp, maxHp, 0);
    this.hpPercent.string = `${percentOf(hp, maxHp, 0)}%`;
    this.hpSlider.fillStart = this.isLeft ? 1 - share : share;
  }
}
