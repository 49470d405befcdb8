import { tween } from '#engine/animation/tween';
import { nodeToScreen } from '#engine/input/touch';
import type { Node } from '#engine/node';
import { screen } from '#engine/screen';
import { services } from '#framework/services';
import { nowhere } from '#ui/helpers/areaOf';
import { GivesWay } from '#ui/helpers/GivesWay';
import { MapCover } from '#ui/helpers/MapCover';

/** Pixels farther out, or in. */
const STEPS = [0, 30, -30, 60, -60, 90, 120, 160, 200];
/** From the middle of a sign to where it would hide a face. */
const HALF = 46;
const FAINT = 90;

/** Used again in each look. */
const [team, place, area] = [{ x: 0, y: 0 }, { x: 0, y: 0 }, nowhere()];

/** Signs that go round the team keep off the heroes' faces and come out from under the menu. Where there is no such place they are faint. */
export class BeyondHeroes extends GivesWay<number | null> {
  protected state: number | null = 0;
  /** What they point at is near: farther out they would lie beyond it. */
  isBound = false;

  /** Shown anew, they come up where they belong. */
  override onEnable(): void {
    this.state = 0;
    this.state = this.choose();
    this.node.x = this.state ?? 0;
    this.node.opacity = 0;
    this.show(this.state);
  }
  protected choose(): number | null {
    if (this.isBound) return 0;
    if (this.state !== null && this.isFree(this.state)) return this.state;
    return STEPS.find(step => this.isFree(step)) ?? (services.NoviceModule.isPlayingNovice() ? 0 : null);
  }
  protected show(step: number | null): void {
    tween(this.node)
      .to(0.2, { x: step ?? 0, opacity: step === null ? FAINT : 255 })
      .start();
  }
  private isFree(step: number): boolean {
    return this.node.children.every(sign => !sign.active || isFreeAt(this.node.parent!, sign.x + step));
  }
}

/** On a line from the team to what lies there. */
function isFreeAt(line: Node, distance: number): boolean {
  const { x: teamX, y: teamY } = nodeToScreen(line, 0, 0, team);
  const { x, y } = nodeToScreen(line, distance, 0, place);
  const half = (HALF * Math.hypot(x - teamX, y - teamY)) / distance;
  Object.assign(area, { left: x - half, right: x + half, bottom: y - half, top: y + half });
  const isInSight = area.left > 0 && area.right < screen.width && area.bottom > 0 && area.top < screen.height;
  return isInSight && !MapCover.hidesHero(area) && !MapCover.liesOver(area);
}
