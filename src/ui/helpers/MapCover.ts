import type { BaseUnit } from '#battle/units/core/BaseUnit';
import { Component } from '#engine/component';
import { director } from '#engine/director';
import type { Node } from '#engine/node';
import { screen } from '#engine/screen';
import { findService } from '#framework/services';
import { pb } from '#protocol/pb';
import { topBarHeight } from '../topBar/topBarHeight';
import { insetBelowButton, topInset } from '../views/SafeAreaComponent';
import { type Area, areaOf, nowhere } from './areaOf';

/** What modes show of the fight reaches so far down. */
export const displayHeight = 238;
/** Where nothing is shown, a row of numbers still has to fit below the edge of the screen. */
const ROW = 100;
/** Neighbours may touch. */
const SLACK = 1;
/** From what they belong to up to words that have stepped aside: farther off they are nobody's. */
const APART = 140;
/** Between buttons, words on their other side are better than words that nobody can read. */
const APART_IN_CROWD = 200;

/** Through what is fainter, numbers can be read. */
const SOLID = 0.45;

const none: readonly Readonly<Area>[] = [];
const covers = new Set<MapCover>();
let knownAt = -1;
/** Used again for each. */
const face = nowhere();

/** Stands over the map and leaves nothing to read below it. It knows all of its kind, and answers for areas of the screen. */
export class MapCover extends Component {
  /** On the screen, in the frame in which anybody last asked. */
  readonly area = nowhere();
  /** Where what is small for a time will lie again. */
  whole: Node | null = null;

  override onEnable(): void {
    covers.add(this);
    knownAt = -1;
  }
  override onDisable(): void {
    covers.delete(this);
  }

  /** What the present map shows at the top, also in a fight, reaches so far down from the upper edge or the device's notch. */
  static get topHeight(): number {
    return isInWorld() ? topBarHeight : displayHeight + MapCover.drop;
  }
  /** So much lower than all else a mode's display begins, on short screens where a host lays a button over the corner. */
  static get drop(): number {
    return !screen.hostCorner.height || isInWorld() ? 0 : insetBelowButton() - topInset();
  }
  /** Between what a mode shows in the corners of a wide screen. */
  static get isMiddleFree(): boolean {
    return screen.width > screen.height && !!findService('GameMapManager')?.CurMapManager?.isDisplayInCorners();
  }
  /** As `topHeight`, above the middle of the screen, where chiefs are fought. */
  static get heightAboveMiddle(): number {
    return MapCover.isMiddleFree ? ROW : MapCover.topHeight;
  }
  /** What hides the numbers that rise on the map. In a fight the menu doesn't: it is faint then. */
  static forEachSolid(use: (area: Readonly<Area>) => void): void {
    for (const { node, area } of covers) if (isSolid(node)) use(areaOf(node, undefined, area));
  }
  /** Where those that are small for a time will lie again. */
  static addWhole(to: Area[]): void {
    for (const { whole } of covers) if (whole) to.push(areaOf(whole));
  }
  /** Whether something lies over a part of it, also of `others`. */
  static liesOver(area: Readonly<Area>, others = none): boolean {
    readCovers();
    return isUnderAny(area, 0, others);
  }
  /** How far something has to go aside to be seen whole, also beside `others`: to the left below 0. It stays where no place is near. */
  static stepAside(area: Readonly<Area>, others = none): number {
    readCovers();
    const farthest = (others.length ? APART_IN_CROWD : APART) + (area.right - area.left) / 2;
    let best = farthest;
    const consider = (step: number): void => {
      const isInSight = area.left + step > -SLACK && area.right + step < screen.width + SLACK;
      if (Math.abs(step) < Math.abs(best) && isInSight && !isUnderAny(area, step, others)) best = step;
    };
    const considerBeside = (other: Readonly<Area>): void => {
      consider(other.right - area.left);
      consider(other.left - area.right);
    };
    consider(0);
    if (best === 0) return 0;
    consider(-area.left);
    consider(screen.width - area.right);
    for (const cover of covers) considerBeside(cover.area);
    for (const other of others) considerBeside(other);
    return best === farthest ? 0 : best;
  }
  /** Whether a hero's face is there. */
  static hidesHero(area: Readonly<Area>): boolean {
    return !!currentView()
      ?.getHeroUnitList()
      .some(hero => hidesFace(area, hero));
  }
  /** Whether the face of a boss or an elite is there: who comes near wants to see whom he is about to fight. */
  static hidesChief(area: Readonly<Area>): boolean {
    const isHidden = (unit: BaseUnit): boolean => unit.isChief() && !unit.isDeathState() && hidesFace(area, unit);
    return !!currentView()?.getUnitList().some(isHidden);
  }
  /** Whether a chest stands there: who won it wants to see it. */
  static hidesChest(area: Readonly<Area>): boolean {
    return !!currentView()
      ?.getUnitList()
      .some(unit => unit.isChest() && hidesBody(area, unit));
  }
  /** Whether the grave of a boss is there, or its countdown: when he comes back is to be read. */
  static hidesGrave(area: Readonly<Area>): boolean {
    return !!currentView()
      ?.getUnitList()
      .some(unit => unit.isGrave() && (hidesBody(area, unit) || hidesPart(area, unit, 'ReviveTime')));
  }
  /** Whether nothing is there that anybody wants to see: no cover, face, chest or name. */
  static isFreeGround(area: Readonly<Area>): boolean {
    const isInTheWay = (unit: BaseUnit): boolean =>
      unit.isChest() ? hidesBody(area, unit) : hidesFace(area, unit) || hidesPart(area, unit, 'NameSprite');
    return !MapCover.liesOver(area) && !currentView()?.getUnitList().some(isInTheWay);
  }
}

const isInWorld = (): boolean => !!findService('GameMapManager')?.checkCurrentMapType(pb.MAP_TYPE.MAP_TYPE_WORLD);
const currentView = () => findService('GameMapManager')?.CurMapView;

function isSolid(node: Node): boolean {
  let opacity = 1;
  for (let above: Node | null = node; above; above = above.parent) opacity *= above.opacity / 255;
  return opacity > SOLID;
}

/** Once in a frame: signs and buttons ask one after the other. */
function readCovers(): void {
  if (knownAt === director.totalFrames) return;
  knownAt = director.totalFrames;
  for (const cover of covers) areaOf(cover.node, undefined, cover.area);
}
function hidesFace(area: Readonly<Area>, unit: BaseUnit): boolean {
  if (!unit.node?.activeInHierarchy || !unit.readFace(face)) return false;
  return isUnder(area, 0, areaOf(unit.node.parent!, face, face));
}
function hidesBody(area: Readonly<Area>, { node, spriteConfig: box }: BaseUnit): boolean {
  if (!node?.activeInHierarchy || !box) return false;
  const { x, y, w, h } = box;
  return isUnder(area, 0, areaOf(node, { left: x - w / 2, right: x + w / 2, bottom: y - h / 2, top: y + h / 2 }));
}
function hidesPart(area: Readonly<Area>, { node }: BaseUnit, name: 'NameSprite' | 'ReviveTime'): boolean {
  const part = node?.child(name);
  return !!part?.activeInHierarchy && isUnder(area, 0, areaOf(part));
}
function isUnderAny(area: Readonly<Area>, aside: number, others = none): boolean {
  for (const cover of covers) if (isUnder(area, aside, cover.area)) return true;
  return others.some(other => isUnder(area, aside, other));
}
const isUnder = ({ left, right, bottom, top }: Readonly<Area>, aside: number, cover: Readonly<Area>): boolean =>
  right + aside > cover.left + SLACK && left + aside < cover.right - SLACK && top > cover.bottom && bottom < cover.top;
