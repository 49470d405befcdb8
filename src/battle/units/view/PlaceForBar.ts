import { Component } from '#engine/component';
import { director } from '#engine/director';
import type { Point } from '#engine/node';
import { type Area, nowhere } from '#ui/helpers/areaOf';
import { currentView } from '../core/currentMap';
import { glide } from './glide';

const ASIDE = [0, 10, -10, 20, -20, 30, -30, 40, -40, 50, -50];
const RISE = [0, -9, -18, -27, 12, 24, 36, 48];
/** Where a bar may hang, in pixels from its own place over its owner's head, the nearest first: also before his hat, and over it. */
const places = ASIDE.flatMap(x => RISE.map(y => ({ x, y, way: Math.hypot(x, y) }))).sort((a, b) => a.way - b.way);
const FARTHEST = 50;
/** Pixels between a bar and a face. */
const AIR = 2;
/** What a wholly hidden face costs, in pixels of way. */
const FACE = 300;
/** What a place on another bar costs. */
const BAR = 150;
/** What the edge of a face or bar costs. */
const EDGE = 20;
/** Frames between two looks at who stands where. */
const PACE = 6;
/** Pixels in a second to a new place. */
const GLIDE = 160;
/** How many pixels better a place has to be for a bar to move there: in a melee all step to and fro. */
const WORTH = 25;
/** Seconds that a bar stays in its place at least. */
const CALM = 0.8;

const faces: Area[] = [];
let count = 0;
let readAt = Number.NEGATIVE_INFINITY;
/** The faces that a bar can reach. Both lists are reused by every search. */
const nearFaces: Area[] = [];
/** The other bars that it can reach. */
const nearBars: Area[] = [];
/** The areas of all bars that are shown. */
const shown: Area[] = [];

/** Reads all faces, once for all bars, which look in the same frame. */
function readFaces(): void {
  if (director.totalFrames - readAt < PACE) return;
  readAt = director.totalFrames;
  count = 0;
  for (const unit of currentView().getUnitList()) {
    if (!unit.node?.activeInHierarchy || !unit.isBattleUnit() || unit.isDeathState()) continue;
    const face = (faces[count] ??= nowhere());
    if (unit.readFace(face)) count++;
  }
}
/** How much of an area lies under another, from 0 to 1. */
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

/** Keeps a fighter's life bar off all faces, as near to its own place as can be. It glides, and only where it has to. */
export class PlaceForBar extends Component {
  /** The bar's own place, over its owner's head. */
  readonly home: Point = { x: 0, y: 0 };
  /** Where the bar is, seen from `home`. */
  private readonly now: Point = { x: 0, y: 0 };
  /** Where the bar goes, seen from `home`. */
  private readonly goal: Point = { x: 0, y: 0 };
  /** The bar's area on the map, at its goal. */
  private readonly area = nowhere();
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
  /** Puts the bar back into its own place. Numbers and words go by it also while it is hidden, and its node will serve another unit. */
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
    // One of the faces is its owner's own.
    const isInMelee = nearFaces.length > 1;
    if ((fault || way) && this.calm <= 0) this.choose(fault + way - (isInMelee ? WORTH : 0));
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
      this.calm = CALM;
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
  /** What is wrong with a place, in pixels of way. From `most` on it needn't be exact. */
  private faultAt(aside: number, rise: number, most = Number.POSITIVE_INFINITY): number {
    this.readArea(aside, rise);
    const overFaces = faultOver(nearFaces, this.area, FACE, most);
    return overFaces < most ? overFaces + faultOver(nearBars, this.area, BAR, most - overFaces) : overFaces;
  }
}
