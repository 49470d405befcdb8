import { type Tween, tween } from '#engine/animation/tween';
import { Camera, convertBetween, NORMAL_FOV, zoomAt } from '#engine/canvas';
import { cameraOf } from '#engine/input/touch';
import type { Node, Point } from '#engine/node';
import { screen } from '#engine/screen';
import { FitsScreen } from '#ui/views/FitsScreen';
import type { BaseMapView } from './BaseMapView';
import { UNIT_MOVE_NORMAL_SPEED } from './unitWords';

const PULLED_UP_FOV = 95;
/** Field of view in degrees on wide screens. The map appears larger than on phones, since the screen shows more of it anyway. */
const WIDE_FOV = 63;
const restingFov = (): number => (screen.width > screen.height ? WIDE_FOV : NORMAL_FOV);
/** Event of the camera's node when the zoom changes. The parameter is the new zoom divided by the old one. */
export const MAP_RESIZED = 'map-resized';
const PULL_SECONDS = 0.8;

/** Moves the camera over the map. The map updates its visible part once per frame, after all movements. */
export class GameMapCamera extends FitsScreen {
  CurMapView: BaseMapView | null = null;
  moveSpeed = UNIT_MOVE_NORMAL_SPEED;
  /** True while the camera shows another place, and until it is back at the team. */
  isAway = false;
  /** Factor by which the map is temporarily enlarged, for example in fights. */
  nearness = 1;
  private isEnlarged = false;
  private readonly deltaMove: Point = { x: 0, y: 0 };
  /** Sum of the camera's movements with the team. */
  private readonly followed: Point = { x: 0, y: 0 };

  protected fit(): void {
    if (!this.isEnlarged) this.show(this.usualRatio * this.nearness);
  }
  private show(times: number): void {
    const before = this.ratioToUI;
    this.getCamera().zoom = times;
    if (times !== before) this.node.emit(MAP_RESIZED, times / before);
  }

  getCamera(): Camera {
    return this.node.need(Camera);
  }
  /** Returns the camera's last movement. */
  getDeltaMove(): Readonly<Point> {
    return this.deltaMove;
  }
  /** Current zoom: the interface's units per unit of the map. */
  get ratioToUI(): number {
    return this.getCamera().zoom;
  }
  /** The value of `ratioToUI` without temporary enlargement. */
  get usualRatio(): number {
    return zoomAt(restingFov());
  }
  /** Converts a world position of the map to the coordinates of an interface node. */
  toUI({ x, y }: Readonly<Point>, space: Node): Point {
    const camera = this.getCamera();
    return convertBetween(camera, x, y, cameraOf(space) ?? camera, space);
  }
  updateMoveSpeed(speed = 0): void {
    this.moveSpeed = speed;
  }

  moveTo({ x, y }: Readonly<Point>): void {
    this.shift(x - this.node.x, y - this.node.y);
  }
  /** Moves the camera together with the team, by `distance` pixels in a direction. */
  onMoveAction(direction: Readonly<Point>, distance: number): void {
    this.followed.x += direction.x * distance;
    this.followed.y += direction.y * distance;
    this.shift(direction.x * distance, direction.y * distance);
  }
  private shift(dx: number, dy: number): void {
    this.deltaMove.x = dx;
    this.deltaMove.y = dy;
    this.node.setPosition(this.node.x + dx, this.node.y + dy);
  }
  /**
   * Moves the camera to a position on the map. With `glide` the movement takes `seconds`, its end follows the team, and `done` is called
   * afterwards.
   */
  moveToPos(x: number, y: number, glide = false, seconds = 0.5, done?: () => void): Tween | undefined {
    const canvas = this.node.parent?.child('GameMapCanvas');
    const goal = { x: x + (canvas?.x ?? 0), y: y + (canvas?.y ?? 0) };
    if (!glide) {
      this.moveTo(goal);
      this.CurMapView?.updateTileMapCulling();
      return undefined;
    }
    const { followed } = this;
    const { x: fromX, y: fromY } = followed;
    const onStep = (_: number, at: Point): void => this.moveTo({ x: at.x + followed.x - fromX, y: at.y + followed.y - fromY });
    return tween({ x: this.node.x, y: this.node.y })
      .to(seconds, goal, { easing: 'cubicInOut', onStep })
      .call(() => done?.())
      .start();
  }

  /** Sets the zoom until the map is left. */
  enlarge(times: number): void {
    this.show(times);
    this.isEnlarged = true;
  }
  setNearness(times: number): void {
    if (times === this.nearness) return;
    this.nearness = times;
    this.fit();
  }
  /** Called before the map is unloaded. Restores the normal zoom. */
  leaveMap(): void {
    this.CurMapView = null;
    if (this.isEnlarged || this.nearness !== 1) this.getCamera().fov = restingFov();
    this.isEnlarged = this.isAway = false;
    this.nearness = 1;
  }

  /** Zooms out, as if the camera rose above the map. */
  pullUpCamera(done?: () => void): void {
    this.pull(PULLED_UP_FOV, done);
  }
  /** Returns to the normal zoom after `pullUpCamera`. */
  publlBackCamera(done?: () => void): void {
    this.pull(restingFov(), done);
  }
  private pull(fov: number, done?: () => void): void {
    this.nearness = 1;
    tween(this.getCamera())
      .to(PULL_SECONDS, { fov }, 'sineOut')
      .call(() => done?.())
      .start();
  }
}
