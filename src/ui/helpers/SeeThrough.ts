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
const veiled = new WeakSet<Node>();

/**
 * Makes its node transparent while the face of a hero, boss or elite monster is below it. The node stays opaque during the tutorial, which
 * may point at it.
 */
export class SeeThrough extends GivesWay<boolean> {
  /** Opacity of the transparent node, from 0 to 255. */
  faint = 80;
  /** Whether the node also becomes transparent over a boss's grave. */
  showsGraves = false;
  protected state = false;
  private clearChecks = CHECKS_UNTIL_OPAQUE;

  protected choose(): boolean {
    // While a view is open nothing changes, since the map isn't visible.
    if (GameUIManager.Instance.hasShowingView()) return this.state;
    const area = areaOf(this.node);
    const isInTheWay = MapCover.hidesHero(area) || MapCover.hidesChief(area) || (this.showsGraves && MapCover.hidesGrave(area));
    this.clearChecks = isInTheWay ? 0 : this.clearChecks + 1;
    return this.clearChecks < CHECKS_UNTIL_OPAQUE && !this.isVeiled() && !services.NoviceModule.isPlayingNovice();
  }
  protected show(isFaint: boolean): void {
    tween(this.node)
      .to(0.2, { opacity: isFaint ? this.faint : 255 })
      .start();
  }
  private isVeiled(): boolean {
    for (let list = this.node.parent; list; list = list.parent) if (veiled.has(list)) return true;
    return false;
  }
  /** Marks a list as transparent as a whole, so that the nodes in it stay opaque themselves. */
  static veil(list: Node, isVeiled: boolean): void {
    if (isVeiled) veiled.add(list);
    else veiled.delete(list);
    for (const disc of list.getComponentsInChildren(SeeThrough)) disc.look();
  }
}
