import { tween } from '#engine/animation/tween';
import { PictureFrame } from '#engine/assets/picture';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Drawing } from '#engine/picture';
import { screen } from '#engine/screen';
import type { Sprite } from '#engine/widgets/sprite';
import { extraHeight } from '#ui/views/extraHeight';
import { FitsScreen } from '#ui/views/FitsScreen';

/** Units between the upper edge of the screen and the tops of the land, in the smallest frame. */
const skyHeight = 306;

/** Units from the screen's lower edge to a little above the end of the writing. */
const duskHeight = 500;

/** The painted world behind the first screen. Only what the window's shape shows is painted. */
export class Scenery extends FitsScreen {
  sky!: Part<Node>;
  sun!: Part<Node>;
  /** Each of them drifts at its own pace. */
  clouds!: Part<Node>;
  land!: Part<Sprite>;
  dusk!: Part<Node>;
  /** Stand on the land and move with it. */
  heroes!: Part<Node>;
  paintLand!: Part<(width: number, height: number) => Drawing>;
  /** Loads the heroes. The scene doesn't wait for them. */
  loadHeroes!: Part<() => Promise<Node>>;

  override start(): void {
    // Leaves time for the first picture.
    this.scheduleOnce(() => void this.showHeroes(), 0.4);
  }
  private async showHeroes(): Promise<void> {
    const party = await this.loadHeroes();
    if (!this.isValid) return;
    party.opacity = 0;
    this.heroes.add(party);
    tween(party).to(0.5, { opacity: 255 }, 'sineOut').start();
  }

  override update(dt: number): void {
    const edge = screen.width / 2 + 200;
    for (const cloud of this.clouds.children) cloud.x = cloud.x > edge ? -edge : cloud.x + dt * 9 * cloud.scale;
  }

  protected fit(): void {
    const { width, height } = screen;
    const top = height / 2;
    // On a higher screen, the sky takes more of the additional height than the meadow.
    const landTop = top - skyHeight - extraHeight() * 0.55;
    cover(this.sky, width, height, 0);
    this.sun.setPosition(0, landTop - 250);
    this.sun.scale = Math.max(8, width / 130);
    this.clouds.setPosition(0, landTop);
    const landHeight = landTop + top;
    this.showLand(Math.ceil(width), Math.ceil(landHeight));
    this.land.node.setPosition(0, landTop - landHeight / 2);
    this.heroes.setPosition(0, landTop);
    cover(this.dusk, width, duskHeight, duskHeight / 2 - top);
  }
  private showLand(width: number, height: number): void {
    const { land } = this;
    const former = land.frame;
    if (former?.width === width && former.height === height) return;
    land.frame = new PictureFrame('launch/land', { width, height, drawing: this.paintLand(width, height) });
    land.node.setSize(width, height);
    if (former instanceof PictureFrame) former.release();
  }
}

/** Stretches what was painted small, its soft edges beyond those of the screen. */
function cover(node: Node, width: number, height: number, y: number): void {
  node.setScale(width / (node.width - 2), height / (node.height - 2));
  node.setPosition(0, y);
}
