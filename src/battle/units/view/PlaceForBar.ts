import { Component } from '#engine/component';
import { director } from '#engine/director';
import type { Point } from '#engine/node';
import { type Area, emptyArea } from '#ui/helpers/areaOf';
import { currentView } from '../core/currentMap';
import { glide } from './glide';

const ASIDE = [0, 10, -10, 20, -20, 30, -30, 40, -40, 50, -50];
const RISE = [0, -9, -18, -27, 12, 24, 36, 48];
/** Offsets from the bar's normal position in pixels, the nearest first. */
const places = ASIDE.flatMap(x => RISE.map(y => ({ x, y, way: Math.hypot(x, y) }))).sort((a, b) => a.way - b.way);
const FARTHEST = 50;
/** Pixels between a bar and a face. */
const AIR = 2;
/** Cost of covering a whole face, in pixels of distance. */
const FACE = 300;
/** Cost of covering another bar completely. */
const BAR = 150;
/** Cost of touching a face or a bar at all. */
const EDGE = 20;
/** Frames between two searches for a better place. */
const PACE = 6;
/** Speed of a moving bar, in pixels per second. */
const GLIDE = 160;
/** Cost that a new place must save before the bar moves, so that the bar doesn't follow every step in a crowd. */
const MIN_SAVING = 25;
/** Minimum time in seconds between two changes of place. */
const MIN_STAY = 0.8;

const faces: Area[] = [];
let count = 0;
let readAt = Number.NEGATIVE_INFINITY;
/** Faces near the bar. Reused by every search. */
const nearFaces: Area[] = [];
/** Other bars near the bar. Reused by every search. */
const nearBars: Area[] = [];
/** Areas of all visible bars. */
const shown: Area[] = [];

/** Updates the list of faces, at most once for all bars in the same frame. */
function readFaces(): void {
  if (director.totalFrames - readAt < PACE) return;
  readAt = director.totalFrames;
  count = 0;
  for (const unit of currentView().getUnitList()) {
    if (!unit.node?.activeInHierarchy || !unit.isBattleUnit() || unit.isDeathState()) continue;
    const face = (faces[count] ??= emptyArea());
    if (unit.readFace(face)) count++;
  }
}
/** Returns the share of an area that lies under another, from 0 to 1. */
function hiddenPart({ left, right, bottom, top }: Readonly<Area>, under: Readonly<Area>): number {
  const across = Math.min(right, under.right + AIR) - Math.max(left, under.left - AIR);
  const up = Math.min(top, under.top + AIR) - Math.max(bottom, under.bottom - AIR);
  return across > 0 && up > 0 ? (across * up) / ((right - left) * (top - bottom)) : 0;
}

function faultOver(hidden: readonly Area[], under: Readonly<Area>, price: number, most: number): number {
  let fault = 0;
  for (let i = 0; i < hidden.length && fault < most; i++) {
    const part = hiddenPart(hidden[i], under);
    if (part) fault += EDGE + price * part;
  }
  return fault;
}

/** Moves a fighter's life bar off faces and other bars, but no farther than necessary. */
export class PlaceForBar extends Component {
  /** The bar's normal position, over its owner's head. */
  readonly home: Point = { x: 0, y: 0 };
  /** Current offset from `home`. */
  private readonly now: Point = { x: 0, y: 0 };
  /** Target offset from `home`. */
  private readonly goal: Point = { x: 0, y: 0 };
  /** The bar's area on the map at its target offset. */
  private readonly area = emptyArea();
  private calm = 0;

  hang(x: number, y: number): void {
    this.home.x = x;
    this.home.y = y;
    this.put();
  }
  override onEnable(): void {
    const { now, goal } = this;
    shown.push(this.area);
    goal.x = goal.y = this.calm = 0;
    this.look();
    now.x = goal.x;
    now.y = goal.y;
    this.put();
  }
  /** Returns the bar to its normal position. Numbers and speech bubbles use that position while the bar is hidden. */
  override onDisable(): void {
    shown.splice(shown.indexOf(this.area), 1);
    this.now.x = this.now.y = 0;
    this.put();
  }
  override lateUpdate(dt: number): void {
    const { now, goal } = this;
    this.calm -= dt;
    if (director.totalFrames % PACE === 0) this.look();
    if (glide(now, goal, GLIDE * dt)) this.put();
  }
  private put(): void {
    this.node.setPosition(this.home.x + this.now.x, this.home.y + this.now.y);
  }

  private look(): void {
    const { goal } = this;
    readFaces();
    this.findNear();
    const fault = this.faultAt(goal.x, goal.y);
    const way = Math.hypot(goal.x, goal.y);
    // One of the faces is the owner's.
    const isInMelee = nearFaces.length > 1;
    if ((fault || way) && this.calm <= 0) this.choose(fault + way - (isInMelee ? MIN_SAVING : 0));
    this.readArea(goal.x, goal.y);
  }
  private choose(least: number): void {
    const { goal } = this;
    for (const { x, y, way } of places) {
      if (way >= least) return;
      const cost = way + this.faultAt(x, y, least - way);
      if (cost >= least) continue;
      least = cost;
      goal.x = x;
      goal.y = y;
      this.calm = MIN_STAY;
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
    for (let i = 0; i < count; i++) if (this.canReach(faces[i])) nearFaces.push(faces[i]);
    for (const bar of shown) if (bar !== this.area && this.canReach(bar)) nearBars.push(bar);
  }
  private canReach({ left, right, bottom, top }: Readonly<Area>): boolean {
    const { area } = this;
    const isAbreast = right > area.left - FARTHEST && left < area.right + FARTHEST;
    return isAbreast && top > area.bottom - FARTHEST && bottom < area.top + FARTHEST;
  }
  /** Returns the cost of what the bar would cover at an offset. The result may be too low once it has reached `most`. */
  private faultAt(aside: number, rise: number, most = Number.POSITIVE_INFINITY): number {
    this.readArea(aside, rise);
    const overFaces = faultOver(nearFaces, this.area, FACE, most);
    return overFaces < most ? overFaces + faultOver(nearBars, this.area, BAR, most - overFaces) : overFaces;
  }
}
