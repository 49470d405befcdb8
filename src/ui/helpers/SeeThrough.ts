import { tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import { services } from '#framework/services';
import { GameUIManager } from '../views/GameUIManager';
import { areaOf } from './areaOf';
import { GivesWay } from './GivesWay';
import { MapCover } from './MapCover';

/** Number of consecutive checks without anything below the node until it becomes opaque again. */
const CHECKS_UNTIL_OPAQUE = 5;

/** Lists that are transparent as a whole. */
const transparentLists = new WeakSet<Node>();

/**
 * Makes its node transparent while the face of a hero, boss or elite monster is below it. The node stays opaque during the tutorial, which
 * may point at it.
 */
export class SeeThrough extends GivesWay<boolean> {
  /** Opacity of the transparent node, from 0 to 255. */
  faintOpacity = 80;
  /** Whether the node also becomes transparent over a boss's grave. */
  avoidsGraves = false;
  protected state = false;
  private clearChecks = CHECKS_UNTIL_OPAQUE;

  protected findState(): boolean {
    // While a view is open nothing changes, since the map isn't visible.
    if (GameUIManager.Instance.hasShowingView()) return this.state;
    const area = areaOf(this.node);
    const isInTheWay = MapCover.hidesHero(area) || MapCover.hidesChief(area) || (this.avoidsGraves && MapCover.hidesGrave(area));
    this.clearChecks = isInTheWay ? 0 : this.clearChecks + 1;
    return this.clearChecks < CHECKS_UNTIL_OPAQUE && !this.isInTransparentList() && !services.NoviceModule.isPlayingNovice();
  }
  protected show(isFaint: boolean): void {
    tween(this.node)
      .to(0.2, { opacity: isFaint ? this.faintOpacity : 255 })
      .start();
  }
  private isInTransparentList(): boolean {
    for (let list = this.node.parent; list; list = list.parent) if (transparentLists.has(list)) return true;
    return false;
  }
  /** Marks a list as transparent as a whole, so that the nodes in it stay opaque themselves. */
  static setListTransparent(list: Node, isTransparent: boolean): void {
    if (isTransparent) transparentLists.add(list);
    else transparentLists.delete(list);
    for (const child of list.getComponentsInChildren(SeeThrough)) child.check();
  }
}
