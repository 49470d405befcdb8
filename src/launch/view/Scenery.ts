import { tween } from '#engine/animation/tween';
import { PictureFrame } from '#engine/assets/picture';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Drawing } from '#engine/picture';
import { screen } from '#engine/screen';
import type { Sprite } from '#engine/widgets/sprite';
import { extraHeight } from '#ui/views/extraHeight';
import { FitsScreen } from '#ui/views/FitsScreen';

/** The height of the sky on the smallest screen, from the upper edge to the top of the land. */
const skyHeight = 306;

/** The height of the dark area at the bottom, which ends a little above the text. */
const duskHeight = 500;

/** The painted landscape behind the launch screen, as large as the window. */
export class Scenery extends FitsScreen {
  sky!: Part<Node>;
  sun!: Part<Node>;
  /** The clouds drift sideways, the larger ones faster. */
  clouds!: Part<Node>;
  land!: Part<Sprite>;
  dusk!: Part<Node>;
  /** Holds the heroes, and moves with the land. */
  heroes!: Part<Node>;
  paintLand!: Part<(width: number, height: number) => Drawing>;
  /** Loads the heroes, who fade in when they are ready. */
  loadHeroes!: Part<() => Promise<Node>>;

  override start(): void {
    // Leaves time to paint the first frame.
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
    // On a higher screen, the sky takes 55 % of the additional height.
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

/** Stretches a small picture over the screen's width and the given height. Its soft edges end up outside. */
function cover(node: Node, width: number, height: number, y: number): void {
  node.setScale(width / (node.width - 2), height / (node.height - 2));
  node.setPosition(0, y);
}
