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
const BODY_HALF_WIDTH = 32;
/** The same for a boss. */
const BOSS_HALF_WIDTH = 165;
/** Pixels above a life bar that stay free for numbers. */
const NUMBERS_HEIGHT = 38;
/** Pixels below a unit's feet that stay free for the tail. */
const TAIL_SPACE = 26;
/** Vertical distance in pixels within which other units are considered. */
const MAX_UNIT_DISTANCE = 420;
/** Horizontal offsets to try, in pixels. The largest ones are for speakers beside a boss. */
const X_OFFSETS = [0, 60, -60, 120, -120, 180, -180, 240, -240, 300, -300];
/** Number of vertical positions to try for each horizontal offset. */
const TRIES_PER_OFFSET = 3;
/** Pixels between two of these positions. */
const TRY_DISTANCE = 60;
/** Cost of a bubble that is off-screen, behind an interface element or over a hero's face, in pixels of tail length. */
const HIDDEN_COST = 1000;
/** Cost of a tail that crosses a face or another bubble. */
const TAIL_CROSSING_COST = 400;
/** Cost of covering a body, a building's name or a chest. */
const COVERING_COST = 60;
/** Cost of each pixel of horizontal offset. */
const OFFSET_COST = 0.1;
/** Pixels between a tail and faces or other bubbles. */
const TAIL_MARGIN = 12;
/** Height in pixels above a unit's feet that a bubble may cover. */
const FEET_HEIGHT = 22;
/** Height in pixels above the speaker's feet at which the tail points. */
const CHEST_HEIGHT = 50;
/** Maximum length of a tail in pixels. If the speaker is farther away, the tail only shows the direction. */
export const MAX_TAIL_LENGTH = 160;
/** Pixels between the tail's root and the bubble's corners. */
const CORNER_MARGIN = 28;
/** Pixels by which the tail's root overlaps the bubble. */
const TAIL_OVERLAP = 3;
/** Speed of a moving bubble, in pixels per second. Text that jumps can't be read. */
const GLIDE_SPEED = 600;
/** Cost that a new place must save before the bubble moves there, so that the bubble doesn't move to and fro. */
const MIN_SAVING = 500;
/** Distance in pixels from its place at which a bubble counts as moving. */
const MOVING_DISTANCE = 40;
/** Radius of the area around the stick's centre that bubbles avoid. They may cover the rim outside it. */
const STICK_RADIUS = 77;
const stickArea: Area = { left: -STICK_RADIUS, right: STICK_RADIUS, bottom: -STICK_RADIUS, top: STICK_RADIUS };
/** Seconds between two searches for a better place. */
const SEARCH_INTERVAL = 0.1;
/** Minimum time in seconds between two changes of place. */
const MIN_STAY = 1;

const none: readonly Node[] = [];
const activeChildren = ({ children }: Node): Node[] => children.filter(({ active }) => active);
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
const screenArea = emptyArea();
const mapArea = emptyArea();
/** All visible bubbles, in the order of their appearance. Later ones avoid earlier ones. */
const visibleBubbles = new Set<BubblePlace>();

/**
 * Finds a place for a hero's speech bubble: near the hero, on the screen, and clear of faces, interface elements and other bubbles. The
 * bubble stays at its place on the screen until something gets in its way or another place is much better.
 */
export class BubblePlace {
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
  private untilSearch = 0;
  private untilMove = 0;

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
    this.untilSearch -= dt;
    this.untilMove -= dt;
    if (isNew) visibleBubbles.add(this);
    if (isNew || this.untilSearch <= 0) {
      this.untilSearch = SEARCH_INTERVAL;
      goal.x -= left;
      goal.y -= down;
      this.search(isNew);
      goal.x += left;
      goal.y += down;
    }
    const distance = glide(now, goal, isNew ? Number.POSITIVE_INFINITY : GLIDE_SPEED * dt);
    this.isOnWay = !isNew && distance > MOVING_DISTANCE;
    node.setPosition(now.x - left, now.y - down);
    this.readRoot(node.x, node.y);
  }
  /** Looks for a better place. During this call `goal` is relative to the node's parent. */
  private search(isNew: boolean): void {
    const { goal, node, chest } = this;
    chest.y = CHEST_HEIGHT - node.parent!.y;
    this.unitsNearby = this.findUnitsNearby();
    this.areasToShow = this.findAreasToShow();
    const others = this.findAreasToAvoid();
    const cost = isNew ? Number.POSITIVE_INFINITY : this.evade(others);
    if ((isNew || this.untilMove <= 0) && cost > MIN_SAVING && this.choose(others, cost - MIN_SAVING)) this.untilMove = MIN_STAY;
    this.readScreenArea(goal.x, goal.y, this.area);
    this.readRoot(goal.x, goal.y);
    this.isTailFree = !this.countTailCrossings();
  }
  /**
   * Moves the bubble off units that have come near, and beside interface elements if that helps. Returns the cost of the resulting place.
   */
  private evade(others: readonly Area[]): number {
    const { goal, ground } = this;
    goal.y = this.findClearY(goal.x, goal.y);
    const cost = this.cost(goal.x, goal.y, others);
    if (cost < HIDDEN_COST) return cost;
    const area = this.readScreenArea(goal.x, goal.y);
    const x = goal.x + (MapCover.findSideOffset(area, others) * ground.width) / (area.right - area.left);
    const y = this.findClearY(x, goal.y);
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
      for (const x of X_OFFSETS) {
        let away = 0;
        for (let i = 0; i < TRIES_PER_OFFSET; i++) {
          const y = this.findClearY(x, away);
          away = y + (isBelow ? -TRY_DISTANCE : TRY_DISTANCE);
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
    const distance = Math.hypot(root.x - chest.x, root.y - chest.y) + OFFSET_COST * Math.abs(x);
    if (distance >= least) return distance;
    const faults = this.countFaults(x, y, others);
    return (
      distance +
      HIDDEN_COST * faults +
      TAIL_CROSSING_COST * (this.countTailCrossings() + this.countCoveredTails(x, y)) +
      COVERING_COST * this.countCovered(x, y)
    );
  }
  private countCovered(x: number, y: number): number {
    const { left, right, bottom, top } = this.readMapArea(x, y, mapArea);
    return this.areasToShow.filter(sight => sight.right > left && sight.left < right && sight.top > bottom && sight.bottom < top).length;
  }
  /** Counts the faults of a place: off-screen, behind an interface element, over a hero's face. */
  private countFaults(x: number, y: number, others: readonly Area[]): number {
    const { left, right, bottom, top } = this.readScreenArea(x, y);
    const isOffScreen = left < 0 || right > screen.width || bottom < 0 || top > screen.height;
    return Number(isOffScreen) + Number(MapCover.overlaps(screenArea, others)) + Number(MapCover.hidesHero(screenArea));
  }
  /** Counts the faces and other bubbles that the tail crosses. */
  private countTailCrossings(): number {
    let count = 0;
    for (const unit of this.unitsNearby) if (unit.node !== this.speaker && unit.readFace(mapArea) && this.tailCrosses(mapArea)) count++;
    for (const other of visibleBubbles)
      if (other !== this && this.tailCrosses(other.readMapArea(other.node.x, other.node.y, mapArea))) count++;
    return count;
  }
  /** Counts the tails of other bubbles that this one would cover. */
  private countCoveredTails(x: number, y: number): number {
    let count = 0;
    this.readMapArea(x, y, mapArea);
    for (const other of visibleBubbles) if (other !== this && other.tailCrosses(mapArea)) count++;
    return count;
  }
  /** True if the tail crosses an area of the map or comes close to it. */
  private tailCrosses({ left, right, bottom, top }: Readonly<Area>): boolean {
    const { root, chest, origin } = this;
    const [fromX, fromY] = [origin.x + root.x, origin.y + root.y];
    const [toX, toY] = [chest.x - root.x, chest.y - root.y];
    const end = Math.min(1, MAX_TAIL_LENGTH / Math.hypot(toX, toY));
    // The section of the tail between the area's lower and upper edge.
    const one = Math.max(0, Math.min(end, (bottom - TAIL_MARGIN - fromY) / toY));
    const two = Math.max(0, Math.min(end, (top + TAIL_MARGIN - fromY) / toY));
    const x1 = fromX + one * toX;
    const x2 = fromX + two * toX;
    return one !== two && Math.max(x1, x2) > left - TAIL_MARGIN && Math.min(x1, x2) < right + TAIL_MARGIN;
  }
  private isAbreast(unit: BaseUnit, x: number): boolean {
    return Math.abs(unit.node.x - this.origin.x - x) < this.ground.width / 2 + (unit.isBoss() ? BOSS_HALF_WIDTH : BODY_HALF_WIDTH);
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
          Math.abs(unit.node.y - y) < MAX_UNIT_DISTANCE,
      )
      .sort((a, b) => a.node.y - b.node.y);
  }
  private findAreasToShow(): Area[] {
    const bodies = this.unitsNearby.filter(({ node }) => node !== this.speaker);
    const buildings = currentView()
      .getUnitList()
      .filter(unit => unit.isFunction() && unit.node?.activeInHierarchy);
    return [
      ...bodies.map(({ node: { x, y } }) => ({ left: x - BODY_HALF_WIDTH, right: x + BODY_HALF_WIDTH, bottom: y, top: y + CHEST_HEIGHT })),
      ...buildings.flatMap(nameOrChest),
    ];
  }
  /**
   * Returns the nearest y, starting at the given one, at which the bubble covers no faces. During a fight it also leaves out life bars and
   * numbers.
   */
  private findClearY(x: number, y: number): number {
    const { node, ground, origin, isBelow, unitsNearby } = this;
    const low = ground.y - ground.height / 2;
    const high = ground.y + ground.height / 2;
    let at = isBelow ? Math.min(y, -node.parent!.y - TAIL_SPACE - high) : Math.max(y, 0);
    for (let i = 0; i < unitsNearby.length; i++) {
      const unit = unitsNearby[isBelow ? unitsNearby.length - 1 - i : i];
      if (!this.isAbreast(unit, x)) continue;
      const isFighter = isFighting(unit);
      const bar = unit.getLabelEffectPos()[1];
      // A tall boss's face is above the life bar.
      const top = Math.max(bar, unit.readFace(mapArea) ? mapArea.top : bar) - origin.y + (isFighter ? NUMBERS_HEIGHT : 0);
      const bottom = unit.node.y - origin.y + (isFighter ? -TAIL_SPACE : FEET_HEIGHT);
      if (isBelow) {
        if (isFighter || at + low < top) at = Math.min(at, bottom - high);
      } else if (isFighter || at + high > bottom) at = Math.max(at, top);
    }
    return at;
  }
  private readRoot(x: number, y: number): void {
    const { ground, root, isBelow } = this;
    const reach = ground.width / 2 - CORNER_MARGIN;
    root.x = Math.max(x - reach, Math.min(x + reach, 0));
    root.y = y + ground.y + (ground.height / 2 - TAIL_OVERLAP) * (isBelow ? 1 : -1);
  }
  /** Returns the area on the map of the full-size bubble. */
  private readMapArea(x: number, y: number, out: Area): Area {
    const { ground, origin } = this;
    out.left = origin.x + x - ground.width / 2;
    out.right = out.left + ground.width;
    out.bottom = origin.y + y + ground.y - ground.height / 2;
    out.top = out.bottom + ground.height;
    return out;
  }
  /** Returns the area on the screen of the full-size bubble. */
  private readScreenArea(x: number, y: number, out = screenArea): Area {
    return areaOf(this.speaker.parent!, this.readMapArea(x, y, out), out);
  }
  /**
   * Returns the areas on the screen to avoid: the map's buttons, the stick, interface elements at their full size, and bubbles that
   * appeared earlier.
   */
  private findAreasToAvoid(): readonly Area[] {
    const map = services.GameMapManager.CurMapManager;
    const buttons = map?.MapButtonView?.node;
    const stick = map?.OperationView?.joyStick;
    // Uses the visible children of each button, since the button of a wounded hero also covers the hero.
    const shown = buttons?.activeInHierarchy ? activeChildren(buttons).flatMap(activeChildren) : none;
    const others = shown.map(part => areaOf(part));
    MapCover.addFullSizeAreas(others);
    if (stick?.activeInHierarchy) others.push(areaOf(stick, stickArea));
    for (const earlier of visibleBubbles) {
      if (earlier === this) break;
      others.push(earlier.area);
    }
    return others;
  }
}
