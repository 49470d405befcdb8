import type { Node, Point } from '#engine/node';
import { screen } from '#engine/screen';
import { services } from '#framework/services';
import { type Area, areaOf, nowhere } from '#ui/helpers/areaOf';
import { MapCover } from '#ui/helpers/MapCover';
import type { BaseUnit } from '../core/BaseUnit';
import { currentView } from '../core/currentMap';
import { isFighting } from '../core/isFightOn';

/** Pixels to both sides of somebody in which words hide him or his life bar, and of a boss. */
const [BODY, BOSS] = [45, 165];
/** Above a life bar, the numbers of a fight have room for a row. Below somebody's feet there is room for a tail. */
const [GAP, AIR] = [38, 26];
/** Who is farther from the speaker isn't of his company. */
const NEAR = 420;
/** So far to the speaker's side they may stand: the farthest is beside a boss. */
const ASIDE = [0, 60, -60, 120, -120, 180, -180, 240, -240, 300, -300];
/** Where somebody else speaks, or a button lies, there may be room farther off. */
const AWAY = [0, 60, 120];
/** Pixels of a longer tail that are better than words out of sight or on a face, than a tail across a neighbour's face, and than a step aside. */
const [HIDDEN, CROSSED, STEP] = [1000, 200, 0.1];
/** The same for words before a boss or amid his numbers: he is taller than his life bar. */
const ON_BOSS = 400;
/** A tail nearer to somebody's face would cross its edge. */
const TAIL_ROOM = 20;
/** From the speaker's feet up to where the tail points. */
const CHEST = 50;
/** A longer tail would lie across the fight: it only says where the speaker is. */
export const TAIL = 90;
/** The tail's root keeps so far from the paper's corners, and lies so deep in it. */
const [CORNER, DEPTH] = [28, 3];
/** Pixels in a second to a new place: words that leap can't be read. */
const GLIDE = 600;
/** They leave a place only for one that is better by so much: words that go to and fro can't be read. */
const WORTH = 500;
/** Farther from their place, they are on their way to it. */
const STRIDE = 40;
/** From the middle of the stick to its rim, where words may lie. */
const RIM = 77;
const ofStick: Area = { left: -RIM, right: RIM, bottom: -RIM, top: RIM };
/** Seconds between two looks at who and what is near, and from one place to the next: heroes who spread and a menu that comes back need time. */
const [PACE, CALM] = [0.1, 1];

const none: readonly Node[] = [];
const shownIn = ({ children }: Node): Node[] => children.filter(({ active }) => active);
/** Used again in each look. */
const [part, own, face] = [nowhere(), nowhere(), nowhere()];
/** Whoever began earlier keeps his place. */
const speaking = new Set<PlaceForWords>();

/**
 * Where a hero's words stand: as near to him as they can be read whole, clear of faces, menu, buttons and others' words.
 * There they stay before the camera, however he leaps about; who comes beneath them or over them pushes them aside.
 * They leave for another place only when it is much better.
 */
export class PlaceForWords {
  /** Where the tail begins and what it points at, as seen from the node's parent. */
  readonly root: Point = { x: 0, y: 0 };
  readonly chest: Point = { x: 0, y: 0 };
  /** It lies across nobody's face. */
  isTailFree = true;
  /** They are leaving for another place, and may cross faces. */
  isOnWay = false;
  private readonly node: Node;
  private readonly ground: Node;
  /** Of the node's parent, on the map. */
  private readonly origin: Point = { x: 0, y: 0 };
  /** From the team's leader, whom the camera follows. */
  private readonly now: Point = { x: 0, y: 0 };
  private readonly goal: Point = { x: 0, y: 0 };
  /** On the screen. */
  private readonly area = nowhere();
  /** All whom the words might hide. */
  private company: readonly BaseUnit[] = [];
  private isBelow = false;
  private wait = 0;
  private calm = 0;

  /** The node's parent stands over the speaker's head; the ground is the paper of his words. */
  constructor(node: Node, ground: Node) {
    this.node = node;
    this.ground = ground;
  }
  end(): void {
    speaking.delete(this);
    this.company = [];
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
    const way = isNew ? 0 : Math.hypot(goal.x - now.x, goal.y - now.y);
    const share = way === 0 ? 1 : Math.min(1, (GLIDE * dt) / way);
    now.x += share * (goal.x - now.x);
    now.y += share * (goal.y - now.y);
    this.isOnWay = way > STRIDE;
    node.setPosition(now.x - left, now.y - down);
    this.readRoot(node.x, node.y);
  }
  /** Meanwhile the goal is seen from the node's parent. */
  private look(isNew: boolean): void {
    const { goal, node, chest } = this;
    chest.y = CHEST - node.parent!.y;
    this.company = this.findCompany();
    const others = this.readOthers();
    const cost = isNew ? Number.POSITIVE_INFINITY : this.giveWay(others);
    if ((isNew || this.calm <= 0) && cost > WORTH && this.choose(others, cost - WORTH)) this.calm = CALM;
    this.readArea(goal.x, goal.y, this.area);
    this.readRoot(goal.x, goal.y);
    this.isTailFree = !this.company.some(unit => this.tailCrosses(unit));
  }
  /** Away from who came beneath them, and aside from what came over them where that is enough. */
  private giveWay(others: readonly Area[]): number {
    const { goal, ground } = this;
    goal.y = this.beyond(this.edge(goal.x), goal.y);
    const cost = this.cost(goal.x, goal.y, others);
    if (cost < HIDDEN) return cost;
    const area = this.readArea(goal.x, goal.y);
    const x = goal.x + (MapCover.stepAside(area, others) * ground.width) / (area.right - area.left);
    const y = this.beyond(this.edge(x), goal.y);
    const costAside = this.cost(x, y, others, cost);
    if (costAside >= cost) return cost;
    goal.x = x;
    goal.y = y;
    return costAside;
  }
  private beyond(edge: number, y: number): number {
    return this.isBelow ? Math.min(edge, y) : Math.max(edge, y);
  }
  /** Whether any place costs less. */
  private choose(others: readonly Area[], most: number): boolean {
    const { goal, isBelow: wasBelow } = this;
    let [least, isBestBelow] = [most, wasBelow];
    for (const isBelow of [false, true]) {
      this.isBelow = isBelow;
      for (const x of ASIDE) {
        const edge = this.edge(x);
        for (const away of AWAY) {
          const y = edge + (isBelow ? -away : away);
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
  /** Of most places the way alone is dearer than the best so far: what else is wrong with them isn't looked for. */
  private cost(x: number, y: number, others: readonly Area[], least = Number.POSITIVE_INFINITY): number {
    const { root, chest } = this;
    this.readRoot(x, y);
    const way = Math.hypot(root.x - chest.x, root.y - chest.y) + STEP * Math.abs(x);
    if (way >= least) return way;
    const crossed = this.company.filter(unit => this.tailCrosses(unit)).length;
    return way + HIDDEN * this.countFaults(x, y, others) + (this.liesOnBoss(x) ? ON_BOSS : 0) + CROSSED * crossed;
  }
  /** Out of sight, under something, over a face. */
  private countFaults(x: number, y: number, others: readonly Area[]): number {
    const { left, right, bottom, top } = this.readArea(x, y);
    const isOff = left < 0 || right > screen.width || bottom < 0 || top > screen.height;
    return Number(isOff) + Number(MapCover.liesOver(own, others)) + Number(MapCover.hidesHero(own));
  }
  private tailCrosses(unit: BaseUnit): boolean {
    if (unit.node === this.node.parent!.parent || !unit.readFace(face)) return false;
    const { root, chest, origin } = this;
    const [toX, toY] = [root.x - chest.x, root.y - chest.y];
    const [faceX, faceY] = [(face.left + face.right) / 2 - origin.x - chest.x, (face.bottom + face.top) / 2 - origin.y - chest.y];
    const way = Math.hypot(toX, toY);
    const share = Math.max(0, 1 - TAIL / way, Math.min(1, (faceX * toX + faceY * toY) / (way * way)));
    return Math.hypot(faceX - share * toX, faceY - share * toY) < (face.right - face.left) / 2 + TAIL_ROOM;
  }
  private liesOnBoss(x: number): boolean {
    return !this.isBelow && this.company.some(unit => unit.isBoss() && this.isAbreast(unit, x));
  }
  private isAbreast(unit: BaseUnit, x: number): boolean {
    return Math.abs(unit.node.x - this.origin.x - x) < this.ground.width / 2 + (unit.isBoss() ? BOSS : BODY);
  }
  /** Words may hide foes whom nobody fights. */
  private findCompany(): BaseUnit[] {
    const { y } = this.origin;
    return currentView()
      .getUnitList()
      .filter(unit => (unit.isHero() || isFighting(unit)) && !unit.isDeathState() && unit.isInScreen() && Math.abs(unit.node.y - y) < NEAR);
  }
  /** Above the heads of all whom words there would cover, or below their feet. */
  private edge(x: number): number {
    const { node, ground, origin, isBelow } = this;
    const tall = ground.y + ground.height / 2;
    let edge = isBelow ? -node.parent!.y - AIR - tall : 0;
    for (const unit of this.company) {
      if (!this.isAbreast(unit, x)) continue;
      if (isBelow) edge = Math.min(edge, unit.node.y - origin.y - AIR - tall);
      else edge = Math.max(edge, unit.getLabelEffectPos()[1] + (isFighting(unit) ? GAP : 0) - origin.y);
    }
    return edge;
  }
  private readRoot(x: number, y: number): void {
    const { ground, root, isBelow } = this;
    const reach = ground.width / 2 - CORNER;
    root.x = Math.max(x - reach, Math.min(x + reach, 0));
    root.y = y + ground.y + (ground.height / 2 - DEPTH) * (isBelow ? 1 : -1);
  }
  /** On the screen, once the words have swollen. */
  private readArea(x: number, y: number, out = own): Area {
    const { ground, node } = this;
    part.left = x - ground.width / 2;
    part.right = part.left + ground.width;
    part.bottom = y + ground.y - ground.height / 2;
    part.top = part.bottom + ground.height;
    return areaOf(node.parent!, part, out);
  }
  /** The map's buttons, the stick, what will be larger once the player rests, and the words of those who began earlier. */
  private readOthers(): readonly Area[] {
    const map = services.GameMapManager.CurMapManager;
    const [buttons, stick] = [map?.MapButtonView?.node, map?.OperationView?.joyStick];
    // Of a wounded hero's button he himself is a part.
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
