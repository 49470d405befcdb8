import type { Node } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import { LifeBarPlace } from './LifeBarPlace';

const SHOWN_MS = 2000;
/** The share of HP below which a hero's life bar shows danger. */
const DANGER_SHARE = 0.3;

/** The life bar over a unit. It appears when the HP change, and hides after a while. */
export class LifeBar {
  readonly node: Node;
  readonly place: LifeBarPlace;
  private readonly life: Sprite | null;
  private readonly shield: Sprite | null;
  /** The part that marks low HP. Only heroes' bars have it. */
  private readonly danger: Sprite | null;
  private readonly originalSize: readonly [width: number, height: number];
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor(node: Node) {
    this.node = node;
    this.place = node.getOrAdd(LifeBarPlace);
    this.life = node.child('HpProgress')?.getComponent(Sprite) ?? null;
    this.shield = node.child('ShieldHpProgress')?.getComponent(Sprite) ?? null;
    this.danger = node.child('DangerProgress')?.getComponent(Sprite) ?? null;
    this.originalSize = [node.width, node.height];
    node.active = false;
  }

  /** Resizes the bar's background and all its parts. */
  resize(width: number, height: number): void {
    for (const part of [this.node, ...this.node.children]) part.setSize(width, height);
  }
  /** Hides the bar and restores its size, since the node returns to a pool. */
  release(): void {
    this.onHideHpProgress();
    this.resize(...this.originalSize);
  }
  isShowShieldHp(): boolean {
    return this.shield !== null;
  }
  onShowHpProgress(hp: number, maxHp: number, shield: number): void {
    if (!this.life) return;
    const total = maxHp + (this.shield ? shield : 0) || 1;
    if (this.shield) {
      this.shield.node.active = shield > 0;
      this.shield.fillRange = (hp + shield) / total;
    }
    this.life.fillRange = hp / total;
    if (this.danger) {
      this.danger.node.active = hp > 0 && hp < DANGER_SHARE * maxHp;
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
