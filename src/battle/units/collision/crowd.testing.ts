/*
 * Drives the real collision manager with lightweight units and records what it reports back.
 * `Crowd` builds a node tree and a manager, and `add` turns a kind into a `Body` and registers it.
 * `step` then runs the manager, which calls the overridden callbacks, and these store their
 * arguments in plain fields to be read afterwards. The bodies never get a controller, so inherited
 * methods that go through `_controller` can't be used on them.
 */
import { Node } from '#engine/node';
import { pb } from '#protocol/pb';
import { BaseUnit } from '../core/BaseUnit';
import { UnitCollision } from './UnitCollision';
import { UnitCollisionManager } from './UnitCollisionManager';

const C = pb.UNIT_CATEGORY;
/**
 * `as const` keeps the method names literal, which lets `this.box[join]()` type-check.
 */
const kinds = {
  hero: [C.UNIT_CATEGORY_HERO, 'setHero'],
  safeHero: [C.UNIT_CATEGORY_HERO, 'setSafeHero'],
  monster: [C.UNIT_CATEGORY_MONSTER, 'setMonster'],
  material: [C.UNIT_CATEGORY_MATERIAL, 'setMaterial'],
  heroBullet: [C.UNIT_CATEGORY_BULLET, 'setHeroBullet'],
  monsterBullet: [C.UNIT_CATEGORY_BULLET, 'setMonsterBullet'],
} as const;
export type Kind = keyof typeof kinds;

/** A unit that records the callbacks of the collision manager. */
export class Body extends BaseUnit {
  readonly box = new UnitCollision();
  kind: Kind = 'monster';
  contactCount = 0;
  contactReports = 0;
  target: BaseUnit | null = null;
  targetReports = 0;
  hasStrayed = false;
  isSeen = false;

  become(kind: Kind, node: Node): this {
    const [category, join] = kinds[kind];
    this.kind = kind;
    this._category = category;
    this.node = node;
    this.Collision = this.box.initCollision(this, node);
    this.box[join]();
    this.box.canCollision = true;
    return this;
  }
  search(range: number, activeRange = 1e6): this {
    this.box.setSurroundRange(range, activeRange);
    this.box.setSurroundState(true);
    return this;
  }
  /**
   * Writes to the node directly because the inherited `setPosition` goes through the controller.
   * The box must still be marked dirty, as it is there.
   */
  place(x: number, y: number): void {
    this.node.setPosition(x, y);
    this.box.dirty = true;
  }
  get contacts(): BaseUnit[] {
    // The manager reuses this list, so slots beyond the last reported count aren't current
    // contacts.
    return this.box.collisionUnitAry.slice(0, this.contactCount).map(record => record.unit);
  }

  override onUnitCollision(_contacts: UnitCollision[], count: number): void {
    this.contactCount = count;
    this.contactReports++;
  }
  override onSurrounding(target: BaseUnit | null): void {
    this.target = target;
    this.targetReports++;
  }
  /**
   * Stays true once set, unlike `isSeen`, which follows the latest report.
   */
  override onOutofActivityRange(): void {
    this.hasStrayed = true;
  }
  override onScreenChange(inScreen: boolean): void {
    this.isSeen = inScreen;
  }
}

/** Units around a team, without a map. */
export class Crowd {
  readonly bodies: Body[] = [];
  readonly heroes: Body[] = [];
  readonly team = new Node('team');
  readonly manager: UnitCollisionManager;

  constructor(width: number, height: number, isFullTree: boolean) {
    const tree = this.team.add(new Node('tree'));
    tree.setSize(width, height);
    this.manager = new UnitCollisionManager({ node: this.team, getCollisionTreeNode: () => tree }, { isFullTree });
  }

  add(kind: Kind, x: number, y: number, width = 40, height = 60): Body {
    const node = new Node(kind);
    node.setSize(width, height);
    node.setPosition(x, y);
    const body = new Body().become(kind, node);
    this.bodies.push(body);
    // Relies on `become` having already run the kind's join method on the box.
    if (body.box.isHero) this.heroes.push(body);
    this.manager.push(body);
    return body;
  }
  remove(body: Body): void {
    this.manager.pop(body);
    this.bodies.splice(this.bodies.indexOf(body), 1);
  }
  /**
   * Runs the updates back to back with a fixed step, so `step(30)` advances the manager by 30 ×
   * 1/60 = 0.5 without waiting.
   */
  step(frames = 1): void {
    for (let i = 0; i < frames; i++) this.manager.update(1 / 60, this.bodies, this.heroes);
  }
}
