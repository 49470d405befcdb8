import { Component } from '#engine/component';
import { director } from '#engine/director';
import type { Point } from '#engine/node';
import { type Area, emptyArea } from '#ui/helpers/areaOf';
import { currentView } from '../core/currentMap';
import { glide } from './glide';

const X_OFFSETS = [0, 10, -10, 20, -20, 30, -30, 40, -40, 50, -50];
const Y_OFFSETS = [0, -9, -18, -27, 12, 24, 36, 48];
/** Offsets from the bar's normal position in pixels, the nearest first. */
const places = X_OFFSETS.flatMap(x => Y_OFFSETS.map(y => ({ x, y, distance: Math.hypot(x, y) }))).sort((a, b) => a.distance - b.distance);
const MAX_OFFSET = 50;
/** Pixels between a bar and a face. */
const FACE_MARGIN = 2;
/** Cost of covering a whole face, in pixels of distance. */
const FACE_COST = 300;
/** Cost of covering another bar completely. */
const BAR_COST = 150;
/** Cost of touching a face or a bar at all. */
const TOUCH_COST = 20;
/** Frames between two searches for a better place. */
const SEARCH_FRAMES = 6;
/** Speed of a moving bar, in pixels per second. */
const GLIDE_SPEED = 160;
/** Cost that a new place must save before the bar moves, so that the bar doesn't follow every step in a crowd. */
const MIN_SAVING = 25;
/** Minimum time in seconds between two changes of place. */
const MIN_STAY = 0.8;

const faces: Area[] = [];
let faceCount = 0;
let readFrame = Number.NEGATIVE_INFINITY;
/** Faces near the bar. Reused by every search. */
const nearFaces: Area[] = [];
/** Other bars near the bar. Reused by every search. */
const nearBars: Area[] = [];
/** Areas of all visible bars. */
const visibleBars: Area[] = [];

/** Updates the list of faces, at most once for all bars in the same frame. */
function readFaces(): void {
  if (director.totalFrames - readFrame < SEARCH_FRAMES) return;
  readFrame = director.totalFrames;
  faceCount = 0;
  for (const unit of currentView().getUnitList()) {
    if (!unit.node?.activeInHierarchy || !unit.isBattleUnit() || unit.isDeathState()) continue;
    const face = (faces[faceCount] ??= emptyArea());
    if (unit.readFace(face)) faceCount++;
  }
}
/** Returns the share of an area that lies under another, from 0 to 1. */
function hiddenPart({ left, right, bottom, top }: Readonly<Area>, under: Readonly<Area>): number {
  const across = Math.min(right, under.right + FACE_MARGIN) - Math.max(left, under.left - FACE_MARGIN);
  const up = Math.min(top, under.top + FACE_MARGIN) - Math.max(bottom, under.bottom - FACE_MARGIN);
  return across > 0 && up > 0 ? (across * up) / ((right - left) * (top - bottom)) : 0;
}

function costOfCovering(hidden: readonly Area[], under: Readonly<Area>, fullCost: number, most: number): number {
  let cost = 0;
  for (let i = 0; i < hidden.length && cost < most; i++) {
    const part = hiddenPart(hidden[i], under);
    if (part) cost += TOUCH_COST + fullCost * part;
  }
  return cost;
}

/** Moves a fighter's life bar off faces and other bars, but no farther than necessary. */
export class LifeBarPlace extends Component {
  /** The bar's normal position, over its owner's head. */
  readonly home: Point = { x: 0, y: 0 };
  /** Current offset from `home`. */
  private readonly now: Point = { x: 0, y: 0 };
  /** Target offset from `home`. */
  private readonly goal: Point = { x: 0, y: 0 };
  /** The bar's area on the map at its target offset. */
  private readonly area = emptyArea();
  private untilMove = 0;

  setHome(x: number, y: number): void {
    this.home.x = x;
    this.home.y = y;
    this.applyOffset();
  }
  override onEnable(): void {
    const { now, goal } = this;
    visibleBars.push(this.area);
    goal.x = goal.y = this.untilMove = 0;
    this.search();
    now.x = goal.x;
    now.y = goal.y;
    this.applyOffset();
  }
  /** Returns the bar to its normal position. Numbers and speech bubbles use that position while the bar is hidden. */
  override onDisable(): void {
    visibleBars.splice(visibleBars.indexOf(this.area), 1);
    this.now.x = this.now.y = 0;
    this.applyOffset();
  }
  override lateUpdate(dt: number): void {
    const { now, goal } = this;
    this.untilMove -= dt;
    if (director.totalFrames % SEARCH_FRAMES === 0) this.search();
    if (glide(now, goal, GLIDE_SPEED * dt)) this.applyOffset();
  }
  private applyOffset(): void {
    this.node.setPosition(this.home.x + this.now.x, this.home.y + this.now.y);
  }

  private search(): void {
    const { goal } = this;
    readFaces();
    this.findNear();
    const cost = this.costAt(goal.x, goal.y);
    const distance = Math.hypot(goal.x, goal.y);
    // One of the faces is the owner's.
    const isInMelee = nearFaces.length > 1;
    if ((cost || distance) && this.untilMove <= 0) this.choose(cost + distance - (isInMelee ? MIN_SAVING : 0));
    this.readArea(goal.x, goal.y);
  }
  private choose(least: number): void {
    const { goal } = this;
    for (const { x, y, distance } of places) {
      if (distance >= least) return;
      const cost = distance + this.costAt(x, y, least - distance);
      if (cost >= least) continue;
      least = cost;
      goal.x = x;
      goal.y = y;
      this.untilMove = MIN_STAY;
    }
  }
  private readArea(aside: number, rise: number): void {
    const { area, home, node } = this;
    const { x, y } = node.parent!;
    area.left = x + home.x + aside - node.width / 2;
    area.right = area.left + node.width;
    area.bottom = y + home.y + rise - node.height / 2;
    area.top = area.bottom + node.height;
  }
  private findNear(): void {
    nearFaces.length = nearBars.length = 0;
    this.readArea(0, 0);
    for (let i = 0; i < faceCount; i++) if (this.canReach(faces[i])) nearFaces.push(faces[i]);
    for (const bar of visibleBars) if (bar !== this.area && this.canReach(bar)) nearBars.push(bar);
  }
  private canReach({ left, right, bottom, top }: Readonly<Area>): boolean {
    const { area } = this;
    const isAbreast = right > area.left - MAX_OFFSET && left < area.right + MAX_OFFSET;
    return isAbreast && top > area.bottom - MAX_OFFSET && bottom < area.top + MAX_OFFSET;
  }
  /** Returns the cost of what the bar would cover at an offset. The result may be too low once it has reached `most`. */
  private costAt(aside: number, rise: number, most = Number.POSITIVE_INFINITY): number {
    this.readArea(aside, rise);
    const overFaces = costOfCovering(nearFaces, this.area, FACE_COST, most);
    return overFaces < most ? overFaces + costOfCovering(nearBars, this.area, BAR_COST, most - overFaces) : overFaces;
  }
}
