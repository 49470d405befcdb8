import type { Node } from '#engine/node';
import type { SpriteFrame } from '#engine/picture';
import { Sprite } from '#engine/widgets/sprite';
import { Code } from './recordText';

/** Lists the nodes in the order of a record's numbering: the root first, then depth first. */
export const nodesOf = (root: Node): Node[] => [root, ...root.children.flatMap(nodesOf)];

const halfDegree = Math.PI / 360;
const shiftOf = (code: number): number => (Code.Blue - code) * 8;

/** Numbers the pictures of a record, from 1. */
export class SpriteNumbers {
  readonly list: readonly SpriteFrame[];

  constructor(list: readonly SpriteFrame[] = []) {
    this.list = list;
  }
  /** Returns the number of a picture, or 0 if the record doesn't list it. */
  numberOf(frame: SpriteFrame | null): number {
    return frame ? this.list.findLastIndex(({ name }) => name === frame.name) + 1 : 0;
  }
}
const noSprites = new SpriteNumbers();

/** A node whose properties a record reads and writes as numbers, by their codes. */
export class RecordTarget {
  readonly node: Node;
  readonly sprite: Sprite | null;
  private readonly sprites: SpriteNumbers;
  /** The sprite's original picture, which the number 0 restores. */
  private readonly originalFrame: SpriteFrame | null;
  /** The last picture set. Most frames only show the next one, so it saves a search. */
  private lastFrame: SpriteFrame | undefined;
  /** The number of `lastFrame`. */
  private lastNumber = 0;
  /** Rotation as a quaternion, which some records use. It isn't normalised. */
  private z: number;
  private w: number;

  constructor(node: Node, sprites = noSprites) {
    this.node = node;
    this.sprite = node.getComponent(Sprite);
    this.sprites = sprites;
    this.originalFrame = this.sprite?.frame ?? null;
    this.z = Math.sin(node.angle * halfDegree);
    this.w = Math.cos(node.angle * halfDegree);
  }

  get(code: number): number {
    const { node, sprite } = this;
    switch (code) {
      case Code.Frame:
        if (!sprite) return 0;
        return sprite.frame === this.lastFrame ? this.lastNumber : this.sprites.numberOf(sprite.frame);
      case Code.X:
        return node.x;
      case Code.Y:
        return node.y;
      case Code.Width:
        return node.width;
      case Code.Height:
        return node.height;
      case Code.RotationZ:
        return this.z;
      case Code.RotationW:
        return this.w;
      case Code.ScaleX:
        return node.scaleX;
      case Code.ScaleY:
        return node.scaleY;
      case Code.AnchorX:
        return node.anchorX;
      case Code.AnchorY:
        return node.anchorY;
      case Code.Active:
        return node.active ? 1 : 0;
      case Code.Alpha:
        return sprite?.alpha ?? 255;
      case Code.Opacity:
        return node.opacity;
      case Code.Angle:
        return node.angle;
      default:
        return sprite ? (sprite.colour >> shiftOf(code)) & 255 : 255;
    }
  }

  set(code: number, value: number): void {
    const { node } = this;
    switch (code) {
      case Code.X:
        node.x = value;
        return;
      case Code.Y:
        node.y = value;
        return;
      case Code.Width:
        node.width = value;
        return;
      case Code.Height:
        node.height = value;
        return;
      case Code.RotationZ:
      case Code.RotationW:
        if (code === Code.RotationZ) this.z = value;
        else this.w = value;
        node.angle = Math.atan2(this.z, this.w) / halfDegree;
        return;
      case Code.ScaleX:
        node.scaleX = value;
        return;
      case Code.ScaleY:
        node.scaleY = value;
        return;
      case Code.AnchorX:
        node.setAnchor(value, node.anchorY);
        return;
      case Code.AnchorY:
        node.setAnchor(node.anchorX, value);
        return;
      case Code.Active:
        node.active = value === 1;
        return;
      case Code.Opacity:
        node.opacity = value;
        return;
      case Code.Angle:
        node.angle = value;
        return;
      default:
        if (this.sprite) this.paint(this.sprite, code, value);
    }
  }

  add(code: number, change: number): void {
    this.set(code, code === Code.Active ? 1 - this.get(code) : this.get(code) + change);
  }

  /** Returns the values of all codes, to be restored with `set`. */
  snapshot(): number[] {
    return [0, ...Object.values(Code).map(code => this.get(code))];
  }

  private paint(sprite: Sprite, code: number, value: number): void {
    if (code === Code.Frame) {
      this.lastFrame = this.sprites.list[value - 1];
      this.lastNumber = value;
      sprite.frame = this.lastFrame ?? this.originalFrame;
    } else if (code === Code.Alpha) sprite.alpha = value;
    else sprite.colour = (sprite.colour & ~(255 << shiftOf(code))) | (Math.min(255, Math.max(0, value)) << shiftOf(code));
  }
}
