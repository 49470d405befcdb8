import type { Node, Point } from '#engine/node';
import { screen } from '#engine/screen';
import { services } from '#framework/services';
import { type Area, areaOf, emptyArea } from '#ui/helpers/areaOf';
import { MapCover } from '#ui/helpers/MapCover';
import type { BaseUnit } from '../core/BaseUnit';
import { currentView } from '../core/currentMap';
import { isFighting } from '../core/isFightOn';
import { glide } from '../view/glide';

/** Half the width in pixels that a bubble must keep free at a unit and its life bar. */
const BODY = 32;
/** The same for a boss. */
const BOSS = 165;
/** Pixels above a life bar that stay free for numbers. */
const GAP = 38;
/** Pixels below a unit's feet that stay free for the tail. */
const AIR = 26;
/** Vertical distance in pixels within which other units are considered. */
const NEAR = 420;
/** Horizontal offsets to try, in pixels. The largest ones are for speakers beside a boss. */
const ASIDE = [0, 60, -60, 120, -120, 180, -180, 240, -240, 300, -300];
/** Number of vertical positions to try for each horizontal offset. */
const TRIES = 3;
/** Pixels between two of these positions. */
const AWAY = 60;
/** Cost of a bubble that is off-screen, behind an interface element or over a hero's face, in pixels of tail length. */
const HIDDEN = 1000;
/** Cost of a tail that crosses a face or another bubble. */
const CROSSED = 400;
/** Cost of covering a body, a building's name or a chest. */
const ACROSS = 60;
/** Cost of each pixel of horizontal offset. */
const STEP = 0.1;
/** Pixels between a tail and faces or other bubbles. */
const TAIL_ROOM = 12;
/** Height in pixels above a unit's feet that a bubble may cover. */
const FEET = 22;
/** Height in pixels above the speaker's feet at which the tail points. */
const CHEST = 50;
/** Maximum length of a tail in pixels. If the speaker is farther away, the tail only shows the direction. */
export const TAIL = 160;
/** Pixels between the tail's root and the bubble's corners. */
const CORNER = 28;
/** Pixels by which the tail's root overlaps the bubble. */
const DEPTH = 3;
/** Speed of a moving bubble, in pixels per second. Text that jumps can't be read. */
const GLIDE = 600;
/** Cost that a new place must save before the bubble moves there, so that the bubble doesn't move to and fro. */
const MIN_SAVING = 500;
/** Distance in pixels from its place at which a bubble counts as moving. */
const STRIDE = 40;
/** Radius of the area around the stick's centre that bubbles avoid. They may cover the rim outside it. */
const RIM = 77;
const ofStick: Area = { left: -RIM, right: RIM, bottom: -RIM, top: RIM };
/** Seconds between two searches for a better place. */
const PACE = 0.1;
/** Minimum time in seconds between two changes of place. */
const MIN_STAY = 1;

const none: readonly Node[] = [];
const shownIn = ({ children }: Node): Node[] => children.filter(({ active }) => active);
/** Returns the area on the map of a building's name or of a chest. */
function nameOrChest(unit: BaseUnit): Area[] {
  const { node, spriteConfig } = unit;
  const name = node.child('NameSprite');
  const box = unit.isChest() ? spriteConfig : name?.active && { x: name.x, y: name.y, w: name.width, h: name.height };
  if (!box) return [];
  const [x, y] = [node.x + box.x, node.y + box.y];
  return [{ left: x - box.w / 2, right: x + box.w / 2, bottom: y - box.h / 2, top: y + box.h / 2 }];
}
/** Scratch areas, reused by every search so that it allocates nothing. */
const own = emptyArea();
const there = emptyArea();
/** All visible bubbles, in the order of their appearance. Later ones avoid earlier ones. */
const visibleBubbles = new Set<PlaceForWords>();

/**
 * Finds a place for a hero's speech bubble: near the hero, on the screen, and clear of faces, interface elements and other bubbles. The
 * bubble stays at its place on the screen until something gets in its way or another place is much better.
 */
export class PlaceForWords {
  /** Start of the tail, relative to the node's parent. */
  readonly root: Point = { x: 0, y: 0 };
  /** Target of the tail, relative to the node's parent. */
  readonly chest: Point = { x: 0, y: 0 };
  /** True if the tail crosses no face and no other bubble. */
  isTailFree = true;
  /** True while the bubble moves to another place. It may then cross faces. */
  isOnWay = false;
  private readonly node: Node;
  private readonly ground: Node;
  /** Position of the node's parent on the map. */
  private readonly origin: Point = { x: 0, y: 0 };
  /** Current position of the bubble, relative to the leader, whom the camera follows. */
  private readonly now: Point = { x: 0, y: 0 };
  /** Target position of the bubble, relative to the leader. */
  private readonly goal: Point = { x: 0, y: 0 };
  /** Area of the bubble on the screen at its target position. */
  private readonly area = emptyArea();
  /** Units nearby that the bubble shouldn't cover. */
  private unitsNearby: readonly BaseUnit[] = [];
  /** Areas on the map that the bubble should leave visible: bodies, names and chests. */
  private areasToShow: readonly Area[] = [];
  private isBelow = false;
  private wait = 0;
  private calm = 0;

  /** `node` is the bubble, whose parent is above the speaker's head. `ground` is the bubble's background. */
  constructor(node: Node, ground: Node) {
    this.node = node;
    this.ground = ground;
  }
  private get speaker(): Node {
    return this.node.parent!.parent!;
  }
  end(): void {
    visibleBubbles.delete(this);
    this.unitsNearby = this.areasToShow = [];
  }
  follow(dt: number): void {
    const { node, origin, now, goal } = this;
    const over = node.parent!;
    origin.x = over.parent!.x + over.x;
    origin.y = over.parent!.y + over.y;
    const leader = currentView().getTeamUnitPos() ?? origin;
    const left = origin.x - leader.x;
    const down = origin.y - leader.y;
    const isNew = !visibleBubbles.has(this);
    this.wait -= dt;
    this.calm -= dt;
    if (isNew) visibleBubbles.add(this);
    if (isNew || this.wait <= 0) {
      this.wait = PACE;
      goal.x -= left;
      goal.y -= down;
      this.look(isNew);
      goal.x += left;
      goal.y += down;
    }
    const way = glide(now, goal, isNew ? Number.POSITIVE_INFINITY : GLIDE * dt);
    this.isOnWay = !isNew && way > STRIDE;
    node.setPosition(now.x - left, now.y - down);
    this.readRoot(node.x, node.y);
  }
  /** Looks for a better place. During this call `goal` is relative to the node's parent. */
  private look(isNew: boolean): void {
    const { goal, node, chest } = this;
    chest.y = CHEST - node.parent!.y;
    this.unitsNearby = this.findUnitsNearby();
    this.areasToShow = this.findAreasToShow();
    const others = this.readOthers();
    const cost = isNew ? Number.POSITIVE_INFINITY : this.giveWay(others);
    if ((isNew || this.calm <= 0) && cost > MIN_SAVING && this.choose(others, cost - MIN_SAVING)) this.calm = MIN_STAY;
    this.readArea(goal.x, goal.y, this.area);
    this.readRoot(goal.x, goal.y);
    this.isTailFree = !this.countCrossed();
  }
  /**
   * Moves the bubble off units that have come near, and beside interface elements if that helps. Returns the cost of the resulting place.
   */
  private giveWay(others: readonly Area[]): number {
    const { goal, ground } = this;
    goal.y = this.clear(goal.x, goal.y);
    const cost = this.cost(goal.x, goal.y, others);
    if (cost < HIDDEN) return cost;
    const area = this.readArea(goal.x, goal.y);
    const x = goal.x + (MapCover.findSideOffset(area, others) * ground.width) / (area.right - area.left);
    const y = this.clear(x, goal.y);
    const costAside = this.cost(x, y, others, cost);
    if (costAside >= cost) return cost;
    goal.x = x;
    goal.y = y;
    return costAside;
  }
  /** Moves the goal to the cheapest place. Returns false if every place costs `most` or more. */
  private choose(others: readonly Area[], most: number): boolean {
    const { goal, isBelow: wasBelow } = this;
    let least = most;
    let isBestBelow = wasBelow;
    for (const isBelow of [false, true]) {
      this.isBelow = isBelow;
      for (const x of ASIDE) {
        let away = 0;
        for (let i = 0; i < TRIES; i++) {
          const y = this.clear(x, away);
          away = y + (isBelow ? -AWAY : AWAY);
          const cost = this.cost(x, y, others, least);
          if (cost >= least) continue;
          [least, isBestBelow] = [cost, isBelow];
          goal.x = x;
          goal.y = y;
        }
      }
    }
    this.isBelow = isBestBelow;
    return least < most;
  }
  /** Returns the cost of a place. If the distance alone costs `least` or more, the rest isn't computed. */
  private cost(x: number, y: number, others: readonly Area[], least = Number.POSITIVE_INFINITY): number {
    const { root, chest } = this;
    this.readRoot(x, y);
    const way = Math.hypot(root.x - chest.x, root.y - chest.y) + STEP * Math.abs(x);
    if (way >= least) return way;
    const faults = this.countFaults(x, y, others);
    return way + HIDDEN * faults + CROSSED * (this.countCrossed() + this.countCrossing(x, y)) + ACROSS * this.countAcross(x, y);
  }
  private countAcross(x: number, y: number): number {
    const { left, right, bottom, top } = this.readPaper(x, y, there);
    return this.areasToShow.filter(sight => sight.right > left && sight.left < right && sight.top > bottom && sight.bottom < top).length;
  }
  /** Counts the faults of a place: off-screen, behind an interface element, over a hero's face. */
  private countFaults(x: number, y: number, others: readonly Area[]): number {
    const { left, right, bottom, top } = this.readArea(x, y);
    const isOff = left < 0 || right > screen.width || bottom < 0 || top > screen.height;
    return Number(isOff) + Number(MapCover.overlaps(own, others)) + Number(MapCover.hidesHero(own));
  }
  /** Counts the faces and other bubbles that the tail crosses. */
  private countCrossed(): number {
    let count = 0;
    for (const unit of this.unitsNearby) if (unit.node !== this.speaker && unit.readFace(there) && this.tailCrosses(there)) count++;
    for (const other of visibleBubbles) if (other !== this && this.tailCrosses(other.readPaper(other.node.x, other.node.y, there))) count++;
    return count;
  }
  /** Counts the tails of other bubbles that this one would cover. */
  private countCrossing(x: number, y: number): number {
    let count = 0;
    this.readPaper(x, y, there);
    for (const other of visibleBubbles) if (other !== this && other.tailCrosses(there)) count++;
    return count;
  }
  /** True if the tail crosses an area of the map or comes close to it. */
  private tailCrosses({ left, right, bottom, top }: Readonly<Area>): boolean {
    const { root, chest, origin } = this;
    const [fromX, fromY] = [origin.x + root.x, origin.y + root.y];
    const [toX, toY] = [chest.x - root.x, chest.y - root.y];
    const end = Math.min(1, TAIL / Math.hypot(toX, toY));
    // The section of the tail between the area's lower and upper edge.
    const one = Math.max(0, Math.min(end, (bottom - TAIL_ROOM - fromY) / toY));
    const two = Math.max(0, Math.min(end, (top + TAIL_ROOM - fromY) / toY));
    const x1 = fromX + one * toX;
    const x2 = fromX + two * toX;
    return one !== two && Math.max(x1, x2) > left - TAIL_ROOM && Math.min(x1, x2) < right + TAIL_ROOM;
  }
  private isAbreast(unit: BaseUnit, x: number): boolean {
    return Math.abs(unit.node.x - this.origin.x - x) < this.ground.width / 2 + (unit.isBoss() ? BOSS : BODY);
  }
  /** Returns the living units nearby that the bubble must not cover: heroes, bosses, elite monsters and all fighting units. */
  private findUnitsNearby(): BaseUnit[] {
    const { y } = this.origin;
    return currentView()
      .getUnitList()
      .filter(
        unit =>
          (unit.isHero() || unit.isChief() || isFighting(unit)) &&
          !unit.isDeathState() &&
          unit.isInScreen() &&
          Math.abs(unit.node.y - y) < NEAR,
      )
      .sort((a, b) => a.node.y - b.node.y);
  }
  private findAreasToShow(): Area[] {
    const bodies = this.unitsNearby.filter(({ node }) => node !== this.speaker);
    const buildings = currentView()
      .getUnitList()
      .filter(unit => unit.isFunction() && unit.node?.activeInHierarchy);
    return [
      ...bodies.map(({ node: { x, y } }) => ({ left: x - BODY, right: x + BODY, bottom: y, top: y + CHEST })),
      ...buildings.flatMap(nameOrChest),
    ];
  }
  /**
   * Returns the nearest y, starting at the given one, at which the bubble covers no faces. During a fight it also leaves out life bars and
   * numbers.
   */
  private clear(x: number, y: number): number {
    const { node, ground, origin, isBelow, unitsNearby } = this;
    const low = ground.y - ground.height / 2;
    const high = ground.y + ground.height / 2;
    let at = isBelow ? Math.min(y, -node.parent!.y - AIR - high) : Math.max(y, 0);
    for (let i = 0; i < unitsNearby.length; i++) {
      const unit = unitsNearby[isBelow ? unitsNearby.length - 1 - i : i];
      if (!this.isAbreast(unit, x)) continue;
      const fights = isFighting(unit);
      const bar = unit.getLabelEffectPos()[1];
      // A tall boss's face is above the life bar.
      const top = Math.max(bar, unit.readFace(there) ? there.top : bar) - origin.y + (fights ? GAP : 0);
      const bottom = unit.node.y - origin.y + (fights ? -AIR : FEET);
      if (isBelow) {
        if (fights || at + low < top) at = Math.min(at, bottom - high);
      } else if (fights || at + high > bottom) at = Math.max(at, top);
    }
    return at;
  }
  private readRoot(x: number, y: number): void {
    const { ground, root, isBelow } = this;
    const reach = ground.width / 2 - CORNER;
    root.x = Math.max(x - reach, Math.min(x + reach, 0));
    root.y = y + ground.y + (ground.height / 2 - DEPTH) * (isBelow ? 1 : -1);
  }
  /** Returns the area on the map of the full-size bubble. */
  private readPaper(x: number, y: number, out: Area): Area {
    const { ground, origin } = this;
    out.left = origin.x + x - ground.width / 2;
    out.right = out.left + ground.width;
    out.bottom = origin.y + y + ground.y - ground.height / 2;
    out.top = out.bottom + ground.height;
    return out;
  }
  /** Returns the area on the screen of the full-size bubble. */
  private readArea(x: number, y: number, out = own): Area {
    return areaOf(this.speaker.parent!, this.readPaper(x, y, out), out);
  }
  /**
   * Returns the areas on the screen to avoid: the map's buttons, the stick, interface elements at their full size, and bubbles that
   * appeared earlier.
   */
  private readOthers(): readonly Area[] {
    const map = services.GameMapManager.CurMapManager;
    const buttons = map?.MapButtonView?.node;
    const stick = map?.OperationView?.joyStick;
    // Uses the visible children of each button, since the button of a wounded hero also covers the hero.
    const shown = buttons?.activeInHierarchy ? shownIn(buttons).flatMap(shownIn) : none;
    const others = shown.map(part => areaOf(part));
    MapCover.addFullSizeAreas(others);
    if (stick?.activeInHierarchy) others.push(areaOf(stick, ofStick));
    for (const earlier of visibleBubbles) {
      if (earlier === this) break;
      others.push(earlier.area);
    }
    return others;
  }
}
