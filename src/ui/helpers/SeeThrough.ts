import { tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import { services } from '#framework/services';
import { GameUIManager } from '../views/GameUIManager';
import { areaOf } from './areaOf';
import { GivesWay } from './GivesWay';
import { MapCover } from './MapCover';

/** After so many checks in a row without anybody below, the node is whole again. */
const CLEAR_LOOKS = 5;

/** Lists that are faint as a whole. */
const veiled = new WeakSet<Node>();

/** Stays faint while the face of a hero, a boss or an elite is beneath it, but never while a lesson may point at it. */
export class SeeThrough extends GivesWay<boolean> {
  /** The node's opacity while it is faint. */
  faint = 80;
  /** True if the node turns faint over a grave, too. A hand that shows what can be opened stays whole there. */
  showsGraves = false;
  protected state = false;
  private clearLooks = CLEAR_LOOKS;

  protected choose(): boolean {
    // Pages have such buttons too, and a panel hides the one that opened it.
    if (GameUIManager.Instance.hasShowingView()) return this.state;
    const area = areaOf(this.node);
    const isInTheWay = MapCover.hidesHero(area) || MapCover.hidesChief(area) || (this.showsGraves && MapCover.hidesGrave(area));
    this.clearLooks = isInTheWay ? 0 : this.clearLooks + 1;
    return this.clearLooks < CLEAR_LOOKS && !this.isVeiled() && !services.NoviceModule.isPlayingNovice();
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
  /** Marks a list as faint as a whole. The discs in it, also those still to come, needn't turn faint themselves. */
  static veil(list: Node, isVeiled: boolean): void {
    if (isVeiled) veiled.add(list);
    else veiled.delete(list);
    for (const disc of list.getComponentsInChildren(SeeThrough)) disc.look();
  }
}
