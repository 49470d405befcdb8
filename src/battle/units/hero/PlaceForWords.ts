import type { Node, Point } from '#engine/node';
import { screen } from '#engine/screen';
import { services } from '#framework/services';
import { type Area, areaOf, nowhere } from '#ui/helpers/areaOf';
import { MapCover } from '#ui/helpers/MapCover';
import type { BaseUnit } from '../core/BaseUnit';
import { currentView } from '../core/currentMap';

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
/** From somebody's feet up to his face, and the reach of a tail that would cross it. */
const [FACE, FACE_SIZE] = [75, 36];
/** From the speaker's feet up to where the tail points. */
const CHEST = 50;
/** A longer tail would lie across the fight: it only says where the speaker is. */
export const TAIL = 90;
/** The tail's root keeps so far from the paper's corners, and lies so deep in it. */
const [CORNER, DEPTH] = [28, 3];
/** Pixels in a second to a new place: words that leap can't be read. */
const GLIDE = 600;
/** Whoever would drive them farther than this makes them look for another place. */
const DRIVEN = 60;
/** Seconds between two looks at who and what is near. */
const PACE = 0.1;

const none: readonly Node[] = [];
const shownIn = ({ children }: Node): Node[] => children.filter(({ active }) => active);
/** Used again in each look. */
const [part, own] = [nowhere(), nowhere()];
/** Whoever began earlier keeps his place. */
const speaking = new Set<PlaceForWords>();

const isFighting = (unit: BaseUnit): boolean => unit.isBattleUnit() && unit.isCombatState();
/** Some hero or enemy fights. */
export const isFightOn = (): boolean => currentView().getUnitList().some(isFighting);

/**
 * Where a hero's words stand: over all who are near him or below them, and clear of the menu, the map's buttons, the stick and
 * others' words. They keep their place before the camera, however he leaps about, and only go when something comes beneath them or over them.
 */
export class PlaceForWords {
  /** Where the tail begins and what it points at, as seen from the node's parent. */
  readonly root: Point = { x: 0, y: 0 };
  readonly chest: Point = { x: 0, y: 0 };
  /** It lies across nobody's face. */
  isTailFree = true;
  /** They have just left for a place to which others are in the way. */
  hasMoved = false;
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
  private isOfFight = false;
  private isBelow = false;
  private wait = 0;
  /** Their place was in sight when they took it. */
  private wasSeen = false;
  /** Something has come over them, as the menu does after a walk, and there is no room beside it: they go where they are seen. */
  private isCovered = false;

  /** The node's parent stands over the speaker's head; the ground is the paper of his words. */
  constructor(node: Node, ground: Node) {
    this.node = node;
    this.ground = ground;
  }
  end(): void {
    speaking.delete(this);
    this.company = [];
  }
  follow(dt: number, isOfFight: boolean): void {
    const { node, origin, now, goal } = this;
    const over = node.parent!;
    origin.x = over.parent!.x + over.x;
    origin.y = over.parent!.y + over.y;
    const leader = currentView().getTeamUnitPos() ?? origin;
    const left = origin.x - leader.x;
    const down = origin.y - leader.y;
    const isNew = !speaking.has(this);
    if (isNew) this.begin(isOfFight);
    this.hasMoved = false;
    this.wait -= dt;
    if (isNew || this.wait <= 0) {
      this.wait = PACE;
      this.look(left, down, isNew);
    }
    const way = Math.hypot(goal.x - now.x, goal.y - now.y);
    const share = isNew || this.hasMoved || way === 0 ? 1 : Math.min(1, (GLIDE * dt) / way);
    now.x += share * (goal.x - now.x);
    now.y += share * (goal.y - now.y);
    node.setPosition(now.x - left, now.y - down);
    this.readRoot(node.x, node.y);
  }
  private begin(isOfFight: boolean): void {
    speaking.add(this);
    this.isOfFight = isOfFight;
    this.chest.y = CHEST - this.node.parent!.y;
  }
  /** The speaker is so far from the leader. */
  private look(left: number, down: number, isNew: boolean): void {
    const { goal } = this;
    this.company = this.findCompany();
    const others = this.readOthers();
    const mustGo = isNew || this.isDrivenOff(goal.x - left, goal.y - down, others);
    if (mustGo || this.isCovered) {
      const { x, y } = goal;
      const { isBelow } = this;
      this.choose(others);
      if (mustGo || this.wasSeen) {
        // In a fight, words that come and go can't be read.
        this.hasMoved = !isNew && !this.isOfFight;
        goal.x += left;
        goal.y += down;
      } else {
        goal.x = x;
        goal.y = y;
        this.isBelow = isBelow;
      }
    }
    const x = goal.x - left;
    const edge = this.edge(x);
    const y = this.isBelow ? Math.min(goal.y - down, edge) : Math.max(goal.y - down, edge);
    const area = this.readArea(x, y, this.area);
    const step = MapCover.stepAside(area, others);
    goal.x += (step * this.ground.width) / (area.right - area.left);
    goal.y = y + down;
    area.left += step;
    area.right += step;
    this.isCovered = MapCover.liesOver(area, others);
    this.readRoot(goal.x - left, y);
    this.isTailFree = !this.company.some(unit => this.tailCrosses(unit));
  }
  private isDrivenOff(x: number, y: number, others: readonly Area[]): boolean {
    const edge = this.edge(x);
    const way = (edge - y) * (this.isBelow ? -1 : 1);
    return way > DRIVEN || (way > 0 && this.wasSeen && !this.isOfFight && this.isHidden(x, edge, others));
  }
  /** The goal is seen from the node's parent at first. */
  private choose(others: readonly Area[]): void {
    let [least, isBestBelow] = [Number.POSITIVE_INFINITY, false];
    for (const isBelow of [false, true]) {
      this.isBelow = isBelow;
      for (const x of ASIDE) {
        const edge = this.edge(x);
        for (const away of AWAY) {
          const y = edge + (isBelow ? -away : away);
          const cost = this.cost(x, y, others, least);
          if (cost >= least) continue;
          [least, isBestBelow] = [cost, isBelow];
          this.goal.x = x;
          this.goal.y = y;
        }
      }
    }
    this.isBelow = isBestBelow;
    this.wasSeen = least < HIDDEN;
  }
  /** Of most places the way alone is dearer than the best so far: what else is wrong with them isn't looked for. */
  private cost(x: number, y: number, others: readonly Area[], least: number): number {
    const { root, chest } = this;
    this.readRoot(x, y);
    const way = Math.hypot(root.x - chest.x, root.y - chest.y) + STEP * Math.abs(x);
    if (way >= least) return way;
    const crossed = this.company.filter(unit => this.tailCrosses(unit)).length;
    return way + (this.isHidden(x, y, others) ? HIDDEN : 0) + (this.liesOnBoss(x) ? ON_BOSS : 0) + CROSSED * crossed;
  }
  private isHidden(x: number, y: number, others: readonly Area[]): boolean {
    const { left, right, bottom, top } = this.readArea(x, y);
    const isOff = left < 0 || right > screen.width || bottom < 0 || top > screen.height;
    return isOff || MapCover.liesOver(own, others) || MapCover.hidesHero(own);
  }
  private tailCrosses({ node: { x, y }, node }: BaseUnit): boolean {
    if (node === this.node.parent!.parent) return false;
    const { root, chest, origin } = this;
    const [toX, toY] = [root.x - chest.x, root.y - chest.y];
    const [faceX, faceY] = [x - origin.x - chest.x, y + FACE - origin.y - chest.y];
    const way = Math.hypot(toX, toY);
    const share = Math.max(0, 1 - TAIL / way, Math.min(1, (faceX * toX + faceY * toY) / (way * way)));
    return Math.hypot(faceX - share * toX, faceY - share * toY) < FACE_SIZE;
  }
  private liesOnBoss(x: number): boolean {
    return !this.isBelow && this.company.some(unit => unit.isBoss() && this.isAbreast(unit, x));
  }
  private isAbreast(unit: BaseUnit, x: number): boolean {
    return Math.abs(unit.node.x - this.origin.x - x) < this.ground.width / 2 + (unit.isBoss() ? BOSS : BODY);
  }
  /** Outside a fight, words may hide foes. */
  private findCompany(): BaseUnit[] {
    return currentView()
      .getUnitList()
      .filter(
        unit =>
          (this.isOfFight ? unit.isBattleUnit() : unit.isHero()) &&
          !unit.isDeathState() &&
          unit.isInScreen() &&
          Math.abs(unit.node.y - this.origin.y) < NEAR,
      );
  }
  /** Above the heads of all whom words there would cover, or below their feet. */
  private edge(x: number): number {
    const { node, ground, origin, isBelow } = this;
    const tall = ground.y + ground.height / 2;
    let edge = isBelow ? -node.parent!.y - AIR - tall : 0;
    for (const unit of this.company) {
      if (!this.isAbreast(unit, x)) continue;
      if (isBelow) edge = Math.min(edge, unit.node.y - origin.y - AIR - tall);
      else edge = Math.max(edge, unit.getLabelEffectPos()[1] + (this.isOfFight ? GAP : 0) - origin.y);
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
  /** The map's buttons, the stick, and the words of those who began earlier. */
  private readOthers(): readonly Area[] {
    const map = services.GameMapManager.CurMapManager;
    const [buttons, stick] = [map?.MapButtonView?.node, map?.OperationView?.joyStick];
    // Of a wounded hero's button he himself is a part.
    const shown = buttons?.activeInHierarchy ? shownIn(buttons).flatMap(shownIn) : none;
    const others = shown.map(part => areaOf(part));
    if (stick?.activeInHierarchy) others.push(areaOf(stick));
    for (const earlier of speaking) {
      if (earlier === this) break;
      others.push(earlier.area);
    }
    return others;
  }
}
