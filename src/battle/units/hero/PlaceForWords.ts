import type { Node, Point } from '#engine/node';
import { screen } from '#engine/screen';
import { services } from '#framework/services';
import { type Area, areaOf, nowhere } from '#ui/helpers/areaOf';
import { MapCover } from '#ui/helpers/MapCover';
import type { BaseUnit } from '../core/BaseUnit';
import { currentView } from '../core/currentMap';
import { isFighting } from '../core/isFightOn';
import { glide } from '../view/glide';

/** Half the width in which words hide somebody or his life bar, in pixels. */
const BODY = 32;
/** The same for a boss. */
const BOSS = 165;
/** The room left above a life bar, for a row of numbers. */
const GAP = 38;
/** The room left below somebody's feet, for a tail. */
const AIR = 26;
/** Pixels up or down within which others count as the speaker's company. */
const NEAR = 420;
/** How far to the speaker's side words may stand: the farthest is beside a boss. */
const ASIDE = [0, 60, -60, 120, -120, 180, -180, 240, -240, 300, -300];
/** How many places farther off are tried where somebody else speaks or a button lies. */
const TRIES = 3;
/** The pixels from one of these places to the next. */
const AWAY = 60;
/** What words out of sight or on a face cost, in pixels of a longer tail. */
const HIDDEN = 1000;
/** What a tail across a face or words costs. */
const CROSSED = 400;
/** What words across a body, a building's name or a chest cost. */
const ACROSS = 60;
/** What each pixel of a step aside costs. */
const STEP = 0.1;
/** Pixels that a tail keeps from faces and from others' words. */
const TAIL_ROOM = 12;
/** How far up from somebody's feet words may cover him. */
const FEET = 22;
/** How far up from a speaker's feet the tail points. */
const CHEST = 50;
/** The greatest length of a tail. One that would have to be longer only shows the direction. */
export const TAIL = 160;
/** The distance that the tail's root keeps from the paper's corners. */
const CORNER = 28;
/** How deep the root lies in the paper. */
const DEPTH = 3;
/** Pixels in a second to a new place: words that leap can't be read. */
const GLIDE = 600;
/** How much less another place has to cost for words to move there: words that go to and fro can't be read. */
const WORTH = 500;
/** Pixels from their place beyond which words are on their way to it. */
const STRIDE = 40;
/** Pixels from the middle of the stick to its rim, on which words may lie. */
const RIM = 77;
const ofStick: Area = { left: -RIM, right: RIM, bottom: -RIM, top: RIM };
/** Seconds between two looks at who and what is near. */
const PACE = 0.1;
/** Seconds that words stay in a place at least, since heroes who spread and a menu that comes back need time. */
const CALM = 1;

const none: readonly Node[] = [];
const shownIn = ({ children }: Node): Node[] => children.filter(({ active }) => active);
/** The area of a building's name or of a chest, on the map. */
function nameOrChest(unit: BaseUnit): Area[] {
  const { node, spriteConfig } = unit;
  const name = node.child('NameSprite');
  const box = unit.isChest() ? spriteConfig : name?.active && { x: name.x, y: name.y, w: name.width, h: name.height };
  if (!box) return [];
  const [x, y] = [node.x + box.x, node.y + box.y];
  return [{ left: x - box.w / 2, right: x + box.w / 2, bottom: y - box.h / 2, top: y + box.h / 2 }];
}
/** Scratch areas, reused by every search so that it allocates nothing. */
const own = nowhere();
const there = nowhere();
/** All words that are shown. Whoever began earlier keeps his place. */
const speaking = new Set<PlaceForWords>();

/**
 * Where a hero's words stand: as near to him as they can be read whole, clear of faces, menu, buttons and others' words. On the screen they
 * stay there, however he leaps about, until somebody comes beneath or over them, or another place is much better.
 */
export class PlaceForWords {
  /** Where the tail begins, seen from the node's parent. */
  readonly root: Point = { x: 0, y: 0 };
  /** What the tail points at, seen from the node's parent. */
  readonly chest: Point = { x: 0, y: 0 };
  /** True while the tail lies across nobody's face or words. */
  isTailFree = true;
  /** True while the words leave for another place, and may cross faces. */
  isOnWay = false;
  private readonly node: Node;
  private readonly ground: Node;
  /** Where the node's parent is on the map. */
  private readonly origin: Point = { x: 0, y: 0 };
  /** Where the words are, seen from the team's leader, whom the camera follows. */
  private readonly now: Point = { x: 0, y: 0 };
  /** Where the words go, seen from the leader as well. */
  private readonly goal: Point = { x: 0, y: 0 };
  /** The area that the words take on the screen, at their goal. */
  private readonly area = nowhere();
  /** All whom the words might hide. */
  private company: readonly BaseUnit[] = [];
  /** What had better stay in sight besides faces, on the map. */
  private sights: readonly Area[] = [];
  private isBelow = false;
  private wait = 0;
  private calm = 0;

  /** The node's parent stands over the speaker's head; the ground is the paper of his words. */
  constructor(node: Node, ground: Node) {
    this.node = node;
    this.ground = ground;
  }
  private get speaker(): Node {
    return this.node.parent!.parent!;
  }
  end(): void {
    speaking.delete(this);
    this.company = this.sights = [];
  }
  follow(dt: number): void {
    const { node, origin, now, goal } = this;
    const over = node.parent!;
    origin.x = over.parent!.x + over.x;
    origin.y = over.parent!.y + over.y;
    const leader = currentView().getTeamUnitPos() ?? origin;
    const left = origin.x - leader.x;
    const down = origin.y - leader.y;
    const isNew = !speaking.has(this);
    this.wait -= dt;
    this.calm -= dt;
    if (isNew) speaking.add(this);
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
  /** Looks for a better place. Meanwhile `goal` is seen from the node's parent. */
  private look(isNew: boolean): void {
    const { goal, node, chest } = this;
    chest.y = CHEST - node.parent!.y;
    this.company = this.findCompany();
    this.sights = this.findSights();
    const others = this.readOthers();
    const cost = isNew ? Number.POSITIVE_INFINITY : this.giveWay(others);
    if ((isNew || this.calm <= 0) && cost > WORTH && this.choose(others, cost - WORTH)) this.calm = CALM;
    this.readArea(goal.x, goal.y, this.area);
    this.readRoot(goal.x, goal.y);
    this.isTailFree = !this.countCrossed();
  }
  /**
   * Moves the words away from whoever came beneath them, and aside from what came over them where that is enough. Answers what their place
   * costs.
   */
  private giveWay(others: readonly Area[]): number {
    const { goal, ground } = this;
    goal.y = this.clear(goal.x, goal.y);
    const cost = this.cost(goal.x, goal.y, others);
    if (cost < HIDDEN) return cost;
    const area = this.readArea(goal.x, goal.y);
    const x = goal.x + (MapCover.stepAside(area, others) * ground.width) / (area.right - area.left);
    const y = this.clear(x, goal.y);
    const costAside = this.cost(x, y, others, cost);
    if (costAside >= cost) return cost;
    goal.x = x;
    goal.y = y;
    return costAside;
  }
  /** Moves the goal to the cheapest place. False when none costs less than `most`. */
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
  /** What a place costs. Where the way alone costs `least` or more, nothing else is looked at. */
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
    return this.sights.filter(sight => sight.right > left && sight.left < right && sight.top > bottom && sight.bottom < top).length;
  }
  /** Counts what is wrong with a place: out of sight, under something, over a face. */
  private countFaults(x: number, y: number, others: readonly Area[]): number {
    const { left, right, bottom, top } = this.readArea(x, y);
    const isOff = left < 0 || right > screen.width || bottom < 0 || top > screen.height;
    return Number(isOff) + Number(MapCover.liesOver(own, others)) + Number(MapCover.hidesHero(own));
  }
  /** Counts the faces and others' words under the tail. */
  private countCrossed(): number {
    let count = 0;
    for (const unit of this.company) if (unit.node !== this.speaker && unit.readFace(there) && this.tailCrosses(there)) count++;
    for (const other of speaking) if (other !== this && this.tailCrosses(other.readPaper(other.node.x, other.node.y, there))) count++;
    return count;
  }
  /** Counts others' tails that the words would hide. */
  private countCrossing(x: number, y: number): number {
    let count = 0;
    this.readPaper(x, y, there);
    for (const other of speaking) if (other !== this && other.tailCrosses(there)) count++;
    return count;
  }
  /** Whether the tail comes near an area of the map. */
  private tailCrosses({ left, right, bottom, top }: Readonly<Area>): boolean {
    const { root, chest, origin } = this;
    const [fromX, fromY] = [origin.x + root.x, origin.y + root.y];
    const [toX, toY] = [chest.x - root.x, chest.y - root.y];
    const end = Math.min(1, TAIL / Math.hypot(toX, toY));
    // The part of the tail that is as high as the area.
    const one = Math.max(0, Math.min(end, (bottom - TAIL_ROOM - fromY) / toY));
    const two = Math.max(0, Math.min(end, (top + TAIL_ROOM - fromY) / toY));
    const x1 = fromX + one * toX;
    const x2 = fromX + two * toX;
    return one !== two && Math.max(x1, x2) > left - TAIL_ROOM && Math.min(x1, x2) < right + TAIL_ROOM;
  }
  private isAbreast(unit: BaseUnit, x: number): boolean {
    return Math.abs(unit.node.x - this.origin.x - x) < this.ground.width / 2 + (unit.isBoss() ? BOSS : BODY);
  }
  /** All whom words must not hide: heroes, great foes, and whoever fights. */
  private findCompany(): BaseUnit[] {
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
  private findSights(): Area[] {
    const bodies = this.company.filter(({ node }) => node !== this.speaker);
    const buildings = currentView()
      .getUnitList()
      .filter(unit => unit.isFunction() && unit.node?.activeInHierarchy);
    return [
      ...bodies.map(({ node: { x, y } }) => ({ left: x - BODY, right: x + BODY, bottom: y, top: y + CHEST })),
      ...buildings.flatMap(nameOrChest),
    ];
  }
  /** The nearest place from `y` on, up or down, where words cover nobody's face; in a fight, neither bars nor numbers. */
  private clear(x: number, y: number): number {
    const { node, ground, origin, isBelow, company } = this;
    const low = ground.y - ground.height / 2;
    const high = ground.y + ground.height / 2;
    let at = isBelow ? Math.min(y, -node.parent!.y - AIR - high) : Math.max(y, 0);
    for (let i = 0; i < company.length; i++) {
      const unit = company[isBelow ? company.length - 1 - i : i];
      if (!this.isAbreast(unit, x)) continue;
      const fights = isFighting(unit);
      const bar = unit.getLabelEffectPos()[1];
      // A giant's head is above his life bar.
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
  /** The area on the map of the paper at its full size. */
  private readPaper(x: number, y: number, out: Area): Area {
    const { ground, origin } = this;
    out.left = origin.x + x - ground.width / 2;
    out.right = out.left + ground.width;
    out.bottom = origin.y + y + ground.y - ground.height / 2;
    out.top = out.bottom + ground.height;
    return out;
  }
  /** The area on the screen of the paper at its full size. */
  private readArea(x: number, y: number, out = own): Area {
    return areaOf(this.speaker.parent!, this.readPaper(x, y, out), out);
  }
  /**
   * What words must keep clear of on the screen: the map's buttons, the stick, what will be larger once the player rests, and the words of
   * those who began earlier.
   */
  private readOthers(): readonly Area[] {
    const map = services.GameMapManager.CurMapManager;
    const buttons = map?.MapButtonView?.node;
    const stick = map?.OperationView?.joyStick;
    // The button of a wounded hero covers the hero as well.
    const shown = buttons?.activeInHierarchy ? shownIn(buttons).flatMap(shownIn) : none;
    const others = shown.map(part => areaOf(part));
    MapCover.addWhole(others);
    if (stick?.activeInHierarchy) others.push(areaOf(stick, ofStick));
    for (const earlier of speaking) {
      if (earlier === this) break;
      others.push(earlier.area);
    }
    return others;
  }
}
