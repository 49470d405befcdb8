import { backend } from './backend';
import { Component } from './component';
import type { Node, Point } from './node';
import { screen } from './screen';

const cameras: Camera[] = [];

/** The angle of view at which a camera neither enlarges nor shrinks. */
export const NORMAL_FOV = 75;
const halfTangent = (degrees: number): number => Math.tan((degrees * Math.PI) / 360);
export const zoomAt = (fov: number): number => halfTangent(NORMAL_FOV) / halfTangent(fov);

/** The running cameras, the top one first. Touches try them in this order. */
export function camerasFromTop(): readonly Camera[] {
  return cameras;
}

/** Shows its canvas, centred on the camera's node. `zoom` is window units per world unit. */
export class Camera extends Component {
  canvas: Canvas | null = null;
  private _priority = 0;
  private _zoom = 1;

  /** Cameras with a higher priority are drawn later, on top. Equal ones are drawn in the order of their start. */
  get priority(): number {
    return this._priority;
  }
  set priority(p: number) {
    this._priority = p;
    sortCameras();
  }
  get zoom(): number {
    return this._zoom;
  }
  set zoom(z: number) {
    this._zoom = z;
    this.follow();
  }

  /** The zoom as a field of view in degrees. A wider field shows more. */
  get fov(): number {
    return (Math.atan(halfTangent(NORMAL_FOV) / this._zoom) * 360) / Math.PI;
  }
  set fov(degrees: number) {
    this.zoom = zoomAt(degrees);
  }

  override onEnable(): void {
    cameras.unshift(this);
    this.node.on('transform-changed', this.follow, this);
    screen.on('resize', this.follow, this);
    sortCameras();
  }
  override onDisable(): void {
    cameras.splice(cameras.indexOf(this), 1);
    this.node.off('transform-changed', this.follow, this);
    screen.off('resize', this.follow, this);
    this.canvas?.show();
  }

  /** Converts a point on the screen, in design units from the lower left, to the scene's space. */
  screenToWorld(x: number, y: number, out: Point = { x: 0, y: 0 }): Point {
    const cameraPosition = this.node.toWorld(0, 0, out);
    out.x = cameraPosition.x + (x - screen.width / 2) / this._zoom;
    out.y = cameraPosition.y + (y - screen.height / 2) / this._zoom;
    return out;
  }
  worldToScreen(x: number, y: number, out: Point = { x: 0, y: 0 }): Point {
    const cameraPosition = this.node.toWorld(0, 0, out);
    out.x = (x - cameraPosition.x) * this._zoom + screen.width / 2;
    out.y = (y - cameraPosition.y) * this._zoom + screen.height / 2;
    return out;
  }

  /** Moves and scales the drawn canvas according to the camera's position and zoom. */
  follow(): void {
    const canvas = this.canvas;
    if (!canvas?.isRunning) return;
    const cameraPosition = this.node.toWorld(0, 0, place);
    backend.placeStage(
      canvas.node.view,
      screen.width / 2 - cameraPosition.x * this._zoom,
      screen.height / 2 - cameraPosition.y * this._zoom,
      this._zoom,
    );
  }
}
const place: Point = { x: 0, y: 0 };

/** Sorts all cameras by priority. They share the window. */
function sortCameras(): void {
  cameras.sort((a, b) => b.priority - a.priority);
  for (let i = cameras.length - 1; i >= 0; i--) cameras[i].canvas?.show();
}

/** The root of what one camera draws. A disabled canvas isn't drawn. With `fit` it fills the screen, with its centre on the screen's. */
export class Canvas extends Component {
  camera!: Camera;
  fit = true;
  private isOnStage = false;

  override onAttach(): void {
    const { node } = this;
    if (node.parent) node.parent.view.remove(node.view);
    node.ownStage = true;
  }
  override onEnable(): void {
    this.camera.canvas = this;
    screen.on('resize', this.resize, this);
    this.resize();
    sortCameras();
  }
  override onDisable(): void {
    screen.off('resize', this.resize, this);
    this.show();
  }
  override onDestroy(): void {
    if (this.camera.canvas === this) this.camera.canvas = null;
  }

  show(): void {
    const { view } = this.node;
    if (this.isRunning && this.camera.isRunning) {
      backend.addStage(view, this.camera.priority);
      this.isOnStage = true;
      this.camera.follow();
    } else if (this.isOnStage) {
      backend.removeStage(view);
      this.isOnStage = false;
    }
  }
  private resize(): void {
    if (!this.fit) return;
    this.node.setSize(screen.width, screen.height);
    this.node.setWorldPosition(screen.width / 2, screen.height / 2);
  }
}

/** Converts a point that one camera shows to the space of a node that another camera draws. */
export function convertBetween(from: Camera, x: number, y: number, to: Camera, node: Node, out: Point = { x: 0, y: 0 }): Point {
  from.worldToScreen(x, y, out);
  to.screenToWorld(out.x, out.y, out);
  return node.toLocal(out.x, out.y, out);
}
