import { backend, type View } from './backend';

export const TransformPart = { Position: 1, Rotation: 2, Scale: 4 } as const;

export interface Point {
  x: number;
  y: number;
}

/** A node's place and size. Setters write to the drawn view at once. */
export abstract class Transform {
  readonly view: View = backend.createView();
  abstract parent: Transform | null;

  private readonly place = { x: 0, y: 0, z: 0 };
  /** The current place. The object is live: it follows every move. Change it through the node's setters. */
  readonly position: { readonly x: number; readonly y: number; readonly z: number } = this.place;
  private _scaleX = 1;
  private _scaleY = 1;
  private _angle = 0;
  private _width = 0;
  private _height = 0;
  private _anchorX = 0.5;
  private _anchorY = 0.5;

  /** Called after a change. `part` is one of `TransformPart`. */
  protected abstract onMoved(part: number): void;
  protected abstract onResized(): void;
  protected abstract onAnchored(): void;

  // --- place

  get x(): number {
    return this.place.x;
  }
  set x(x: number) {
    this.setPosition(x, this.place.y);
  }
  get y(): number {
    return this.place.y;
  }
  set y(y: number) {
    this.setPosition(this.place.x, y);
  }
  setPosition(x: number, y: number, z = this.place.z): void {
    const p = this.place;
    if (x === p.x && y === p.y && z === p.z) return;
    p.x = x;
    p.y = y;
    p.z = z;
    this.placed();
  }
  /** Moves to a point, for nodes that move every frame: numbers are boxed on their way through a call, a point is not. */
  moveTo({ x, y }: Readonly<Point>): void {
    const p = this.place;
    if (x === p.x && y === p.y) return;
    p.x = x;
    p.y = y;
    this.placed();
  }
  private placed(): void {
    this.view.place(this.place.x, this.place.y);
    this.onMoved(TransformPart.Position);
  }

  /** The angle in degrees. It reads back as written, also beyond 360. */
  get angle(): number {
    return this._angle;
  }
  set angle(degrees: number) {
    if (degrees === this._angle) return;
    this._angle = degrees;
    this.view.turn(degrees);
    this.onMoved(TransformPart.Rotation);
  }

  get scaleX(): number {
    return this._scaleX;
  }
  set scaleX(x: number) {
    this.setScale(x, this._scaleY);
  }
  get scaleY(): number {
    return this._scaleY;
  }
  set scaleY(y: number) {
    this.setScale(this._scaleX, y);
  }
  /** The scale in both directions. */
  get scale(): number {
    return this._scaleX;
  }
  set scale(s: number) {
    this.setScale(s, s);
  }
  setScale(x: number, y = x): void {
    if (x === this._scaleX && y === this._scaleY) return;
    this._scaleX = x;
    this._scaleY = y;
    this.view.scaleTo(x, y);
    this.onMoved(TransformPart.Scale);
  }

  // --- spaces

  /** Converts a point from this node's space to the scene's. */
  toWorld(x: number, y: number, out: Point = { x: 0, y: 0 }): Point {
    // The plus keeps the numbers unboxed. Parameters that change in a loop would be boxed in every round, and so would fields of `out`.
    let atX = +x;
    let atY = +y;
    for (let n: Transform | null = this; n; n = n.parent) {
      atX *= n._scaleX;
      atY *= n._scaleY;
      if (n._angle) {
        const r = (n._angle * Math.PI) / 180;
        const cos = Math.cos(r);
        const sin = Math.sin(r);
        const turned = atX * cos - atY * sin;
        atY = atX * sin + atY * cos;
        atX = turned;
      }
      atX += n.place.x;
      atY += n.place.y;
    }
    out.x = atX;
    out.y = atY;
    return out;
  }

  /** Converts a point from the scene's space to this node's. Returns the origin if the scale is 0. */
  toLocal(x: number, y: number, out: Point = { x: 0, y: 0 }): Point {
    if (!this.parent) return this.fromParent(x, y, out);
    this.parent.toLocal(x, y, out);
    return this.fromParent(out.x, out.y, out);
  }
  /** Converts a point from the parent's space to this node's. */
  fromParent(x: number, y: number, out: Point): Point {
    let dx = x - this.place.x;
    let dy = y - this.place.y;
    if (this._angle) {
      const r = (-this._angle * Math.PI) / 180;
      const cos = Math.cos(r);
      const sin = Math.sin(r);
      const turned = dx * cos - dy * sin;
      dy = dx * sin + dy * cos;
      dx = turned;
    }
    out.x = this._scaleX ? dx / this._scaleX : 0;
    out.y = this._scaleY ? dy / this._scaleY : 0;
    return out;
  }

  /** The place in the scene, as a fresh point that can be kept. */
  get worldPosition(): Point {
    return this.toWorld(0, 0);
  }
  setWorldPosition(x: number, y: number): void {
    const p = this.parent ? this.parent.toLocal(x, y) : { x, y };
    this.setPosition(p.x, p.y);
  }
  get worldScaleX(): number {
    let s = 1;
    for (let n: Transform | null = this; n; n = n.parent) s *= n._scaleX;
    return s;
  }

  // --- box

  get width(): number {
    return this._width;
  }
  set width(w: number) {
    this.setSize(w, this._height);
  }
  get height(): number {
    return this._height;
  }
  set height(h: number) {
    this.setSize(this._width, h);
  }
  setSize(width: number, height: number): void {
    if (width === this._width && height === this._height) return;
    this._width = width;
    this._height = height;
    this.onResized();
  }
  get anchorX(): number {
    return this._anchorX;
  }
  get anchorY(): number {
    return this._anchorY;
  }
  setAnchor(x: number, y: number): void {
    if (x === this._anchorX && y === this._anchorY) return;
    this._anchorX = x;
    this._anchorY = y;
    this.onAnchored();
  }
  /** The box's edges in the node's own space. */
  get left(): number {
    return -this._anchorX * this._width;
  }
  get bottom(): number {
    return -this._anchorY * this._height;
  }
  /** Whether the box contains the point, which is in the node's own space. */
  contains({ x, y }: Point): boolean {
    return x >= this.left && x <= this.left + this._width && y >= this.bottom && y <= this.bottom + this._height;
  }
}
