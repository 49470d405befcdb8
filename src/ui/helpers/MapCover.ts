import type { BaseUnit } from '#battle/units/core/BaseUnit';
import { Component } from '#engine/component';
import { director } from '#engine/director';
import type { Node } from '#engine/node';
import { screen } from '#engine/screen';
import { findService } from '#framework/services';
import { pb } from '#protocol/pb';
import { topBarHeight } from '../topBar/topBarHeight';
import { insetBelowButton, topInset } from '../views/SafeAreaComponent';
import { type Area, areaOf, emptyArea } from './areaOf';

/** Height of a game mode's status display, from the top of the screen. */
export const modeDisplayHeight = 238;
/** Height kept free for rising damage numbers where there is no display. */
const NUMBERS_HEIGHT = 100;
/** Overlap in pixels that doesn't count, so that neighbours may touch. */
const TOLERANCE = 1;
/** Maximum distance in pixels that a text may be moved from the thing it belongs to. */
const MAX_STEP = 140;
/** Maximum distance in pixels if the text also has to avoid buttons. */
const MAX_STEP_AMONG_BUTTONS = 200;

/** Opacity, from 0 to 1, above which a cover hides the numbers on the map. */
const SOLID_OPACITY = 0.45;

const none: readonly Readonly<Area>[] = [];
const covers = new Set<MapCover>();
let measuredFrame = -1;
/** Scratch area, reused to avoid allocations. */
const scratch = emptyArea();

/** Marks a node that covers part of the map. The static methods tell which areas of the screen are covered, and what stands there. */
export class MapCover extends Component {
  /** Screen area that the node covers, as last measured. */
  readonly area = emptyArea();
  /** For a cover that is shrunken for a time: a node that has its full size. */
  fullSizeNode: Node | null = null;

  override onEnable(): void {
    covers.add(this);
    measuredFrame = -1;
  }
  override onDisable(): void {
    covers.delete(this);
  }

  /** Height of the current map's display, from the top of the screen or the device's notch. */
  static get topHeight(): number {
    return isInWorld() ? topBarHeight : modeDisplayHeight + MapCover.displayOffset;
  }
  /** Extra distance by which a game mode's display is moved down, to clear a button of the host app in the corner. */
  static get displayOffset(): number {
    // Without such a button the insets are equal. They aren't read then, since this runs every frame and some hosts are slow to answer.
    return !screen.hostCorner.height || isInWorld() ? 0 : insetBelowButton() - topInset();
  }
  /** Whether the current mode's display stands in the corners of a wide screen, so that the middle is free. */
  static get isMiddleFree(): boolean {
    return screen.width > screen.height && !!findService('GameMapManager')?.CurMapManager?.isDisplayInCorners();
  }
  /** Like `topHeight`, but for the middle of the screen, where bosses are fought. */
  static get heightAboveMiddle(): number {
    return MapCover.isMiddleFree ? NUMBERS_HEIGHT : MapCover.topHeight;
  }
  /**
   * Calls `use` for the screen area of each cover that hides rising numbers. Transparent covers, such as the menu during a fight, are left
   * out.
   */
  static forEachSolid(use: (area: Readonly<Area>) => void): void {
    for (const { node, area } of covers) if (isSolid(node)) use(areaOf(node, undefined, area));
  }
  /** Adds the areas that shrunken covers will have at full size. */
  static addFullSizeAreas(to: Area[]): void {
    for (const { fullSizeNode } of covers) if (fullSizeNode) to.push(areaOf(fullSizeNode));
  }
  /** Whether a cover or one of `others` overlaps the area. */
  static overlaps(area: Readonly<Area>, others = none): boolean {
    measureCovers();
    return isUnderAny(area, 0, others);
  }
  /**
   * How far to move an area sideways so that neither a cover nor one of `others` overlaps it. Negative values mean left. Returns 0 if there
   * is no free place nearby.
   */
  static findSideOffset(area: Readonly<Area>, others = none): number {
    measureCovers();
    const farthest = (others.length ? MAX_STEP_AMONG_BUTTONS : MAX_STEP) + (area.right - area.left) / 2;
    let best = farthest;
    const consider = (step: number): void => {
      const isInSight = area.left + step > -TOLERANCE && area.right + step < screen.width + TOLERANCE;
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
  /** Whether the area covers a hero's face. */
  static hidesHero(area: Readonly<Area>): boolean {
    return !!currentView()
      ?.getHeroUnitList()
      .some(hero => hidesFace(area, hero));
  }
  /** Whether the area covers the face of a living boss or elite monster. */
  static hidesChief(area: Readonly<Area>): boolean {
    const isHidden = (unit: BaseUnit): boolean => unit.isChief() && !unit.isDeathState() && hidesFace(area, unit);
    return !!currentView()?.getUnitList().some(isHidden);
  }
  /** Whether the area covers the life bar of a boss or elite monster. */
  static hidesChiefBar(area: Readonly<Area>): boolean {
    return !!currentView()
      ?.getUnitList()
      .some(unit => unit.isChief() && hidesPart(area, unit, 'HpBg'));
  }
  /** Whether the area covers a chest. */
  static hidesChest(area: Readonly<Area>): boolean {
    return !!currentView()
      ?.getUnitList()
      .some(unit => unit.isChest() && hidesBody(area, unit));
  }
  /** Whether the area covers a boss's grave or its respawn countdown. */
  static hidesGrave(area: Readonly<Area>): boolean {
    return !!currentView()
      ?.getUnitList()
      .some(unit => unit.isGrave() && (hidesBody(area, unit) || hidesPart(area, unit, 'ReviveTime')));
  }
  /** Whether the area is free of covers, faces, chests and names. */
  static isFreeGround(area: Readonly<Area>): boolean {
    const isInTheWay = (unit: BaseUnit): boolean =>
      unit.isChest() ? hidesBody(area, unit) : hidesFace(area, unit) || hidesPart(area, unit, 'NameSprite');
    return !MapCover.overlaps(area) && !currentView()?.getUnitList().some(isInTheWay);
  }
}

const isInWorld = (): boolean => !!findService('GameMapManager')?.checkCurrentMapType(pb.MAP_TYPE.MAP_TYPE_WORLD);
const currentView = () => findService('GameMapManager')?.CurMapView;

function isSolid(node: Node): boolean {
  let opacity = 1;
  for (let above: Node | null = node; above; above = above.parent) opacity *= above.opacity / 255;
  return opacity > SOLID_OPACITY;
}

/** Updates the areas of all covers, at most once a frame. */
function measureCovers(): void {
  if (measuredFrame === director.totalFrames) return;
  measuredFrame = director.totalFrames;
  for (const cover of covers) areaOf(cover.node, undefined, cover.area);
}
function hidesFace(area: Readonly<Area>, unit: BaseUnit): boolean {
  if (!unit.node?.activeInHierarchy || !unit.readFace(scratch)) return false;
  return isUnder(area, 0, areaOf(unit.node.parent!, scratch, scratch));
}
function hidesBody(area: Readonly<Area>, { node, spriteConfig: box }: BaseUnit): boolean {
  if (!node?.activeInHierarchy || !box) return false;
  const { x, y, w, h } = box;
  return isUnder(area, 0, areaOf(node, { left: x - w / 2, right: x + w / 2, bottom: y - h / 2, top: y + h / 2 }));
}
function hidesPart(area: Readonly<Area>, { node }: BaseUnit, name: 'NameSprite' | 'ReviveTime' | 'HpBg'): boolean {
  const part = node?.child(name);
  return !!part?.activeInHierarchy && isUnder(area, 0, areaOf(part));
}
function isUnderAny(area: Readonly<Area>, offsetX: number, others = none): boolean {
  for (const cover of covers) if (isUnder(area, offsetX, cover.area)) return true;
  return others.some(other => isUnder(area, offsetX, other));
}
const isUnder = ({ left, right, bottom, top }: Readonly<Area>, offsetX: number, cover: Readonly<Area>): boolean =>
  right + offsetX > cover.left + TOLERANCE && left + offsetX < cover.right - TOLERANCE && top > cover.bottom && bottom < cover.top;
