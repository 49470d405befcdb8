import type { Node } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import { PlaceForBar } from './PlaceForBar';

const SHOWN_MS = 2000;
/** The share of a hero's life below which he may fall with the next blow. */
const DANGER = 0.3;

/** The life bar over a unit that was hit or healed. It hides by itself. */
export class LifeBar {
  readonly node: Node;
  readonly place: PlaceForBar;
  private readonly life: Sprite | null;
  private readonly shield: Sprite | null;
  /** What fills the bar of a life in danger. Only heroes have it. */
  private readonly danger: Sprite | null;
  private readonly ownSize: readonly [width: number, height: number];
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor(node: Node) {
    this.node = node;
    this.place = node.getOrAdd(PlaceForBar);
    this.life = node.child('HpProgress')?.getComponent(Sprite) ?? null;
    this.shield = node.child('ShieldHpProgress')?.getComponent(Sprite) ?? null;
    this.danger = node.child('DangerProgress')?.getComponent(Sprite) ?? null;
    this.ownSize = [node.width, node.height];
    node.active = false;
  }

  /** Resizes the trough and what fills it. */
  resize(width: number, height: number): void {
    for (const part of [this.node, ...this.node.children]) part.setSize(width, height);
  }
  /** Leaves the node as it was, since it will serve another unit. */
  release(): void {
    this.onHideHpProgress();
    this.resize(...this.ownSize);
  }
  isShowShieldHp(): boolean {
    return this.shield !== null;
  }
  onShowHpProgress(hp: number, maxHp: number, shield: number): void {
    if (!this.life) return;
    const whole = maxHp + (this.shield ? shield : 0) || 1;
    if (this.shield) {
      this.shield.node.active = shield > 0;
      this.shield.fillRange = (hp + shield) / whole;
    }
    this.life.fillRange = hp / whole;
    if (this.danger) {
      this.danger.node.active = hp > 0 && hp < DANGER * maxHp;
      this.danger.fillRange = this.life.fillRange;
    }
    this.node.active = true;
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.onHideHpProgress(), SHOWN_MS);
  }
  onHideHpProgress(): void {
    clearTimeout(this.timer);
    this.node.active = false;
  }
}
