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

/** How far a mode's display reaches down from the upper edge. */
export const displayHeight = 238;
/** The height that a row of rising numbers needs below the upper edge where no display is. */
const ROW = 100;
/** How far an area may reach into a cover and still count as free, so that neighbours may touch. */
const SLACK = 1;
/** How far words may step aside from what they belong to. Farther off nobody could tell whose they are. */
const APART = 140;
/** How far words may step aside among buttons: better far off than unreadable. */
const APART_IN_CROWD = 200;

/** Opacity, from 0 to 1, above which a cover hides the numbers on the map. */
const SOLID = 0.45;

const none: readonly Readonly<Area>[] = [];
const covers = new Set<MapCover>();
let knownAt = -1;
/** Scratch area, reused for every face. */
const face = nowhere();

/**
 * Marks a node that stands over the map and hides what is below it. The class knows all such nodes, and tells which areas of the screen are
 * free.
 */
export class MapCover extends Component {
  /** What the node covers on the screen, as of the last frame in which anybody asked. */
  readonly area = nowhere();
  /** Set for a cover that shrinks for a time: a node that still has the full size. */
  whole: Node | null = null;

  override onEnable(): void {
    covers.add(this);
    knownAt = -1;
  }
  override onDisable(): void {
    covers.delete(this);
  }

  /** How far the present map's display reaches down from the upper edge or the device's notch, also in a fight. */
  static get topHeight(): number {
    return isInWorld() ? topBarHeight : displayHeight + MapCover.drop;
  }
  /** How much lower than the rest a mode's display begins. Above 0 only on short screens where a host lays a button over the corner. */
  static get drop(): number {
    return !screen.hostCorner.height || isInWorld() ? 0 : insetBelowButton() - topInset();
  }
  /** True when a mode shows its display in the corners of a wide screen, and leaves the middle free. */
  static get isMiddleFree(): boolean {
    return screen.width > screen.height && !!findService('GameMapManager')?.CurMapManager?.isDisplayInCorners();
  }
  /** As `topHeight`, but only above the middle of the screen, where chiefs are fought. */
  static get heightAboveMiddle(): number {
    return MapCover.isMiddleFree ? ROW : MapCover.topHeight;
  }
  /** Goes through the covers that hide the numbers that rise on the map. In a fight the menu isn't among them: it is faint then. */
  static forEachSolid(use: (area: Readonly<Area>) => void): void {
    for (const { node, area } of covers) if (isSolid(node)) use(areaOf(node, undefined, area));
  }
  /** Adds the areas that shrunken covers will take up again. */
  static addWhole(to: Area[]): void {
    for (const { whole } of covers) if (whole) to.push(areaOf(whole));
  }
  /** Whether a cover, or one of `others`, lies over a part of the area. */
  static liesOver(area: Readonly<Area>, others = none): boolean {
    readCovers();
    return isUnderAny(area, 0, others);
  }
  /** How far an area has to move sideways to be free of covers and `others`; below 0 to the left. It is 0 when no free place is near. */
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
  /** Whether a hero's face is in the area. */
  static hidesHero(area: Readonly<Area>): boolean {
    return !!currentView()
      ?.getHeroUnitList()
      .some(hero => hidesFace(area, hero));
  }
  /** Whether the face of a boss or an elite is in the area. Who comes near wants to see whom he is about to fight. */
  static hidesChief(area: Readonly<Area>): boolean {
    const isHidden = (unit: BaseUnit): boolean => unit.isChief() && !unit.isDeathState() && hidesFace(area, unit);
    return !!currentView()?.getUnitList().some(isHidden);
  }
  /** Whether a chest stands in the area. Who won it wants to see it. */
  static hidesChest(area: Readonly<Area>): boolean {
    return !!currentView()
      ?.getUnitList()
      .some(unit => unit.isChest() && hidesBody(area, unit));
  }
  /** Whether a boss's grave is in the area, or its countdown, which tells when he comes back. */
  static hidesGrave(area: Readonly<Area>): boolean {
    return !!currentView()
      ?.getUnitList()
      .some(unit => unit.isGrave() && (hidesBody(area, unit) || hidesPart(area, unit, 'ReviveTime')));
  }
  /** Whether the area holds nothing that anybody wants to see: no cover, face, chest or name. */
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

/** Measures all covers, once in a frame: signs and buttons ask one after the other. */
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
