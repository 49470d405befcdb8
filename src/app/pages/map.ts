/*
 * Fills a map with walking units, as a moving scene with many sprites. `map` opens the map,
 * creates the walkers around the viewed point and registers a system that calls `step` on each of
 * them in every update. A walker records its animation frames once and links its node to the unit
 * layer; afterwards it only changes position, direction and frame.
 */
import { chance } from '#art/brush/chance';
import { figureOf, puppetByName } from '#art/figures/cast';
import { homeland } from '#content/map/world/worldMaps';
import { director } from '#engine/director';
import { Node } from '#engine/node';
import type { SpriteFrame } from '#engine/picture';
import type { TiledLayer } from '#engine/tiled/tiledLayer';
import { TiledRecord } from '#engine/tiled/tiledRecord';
import { Sprite } from '#engine/widgets/sprite';
import { openEmptyCanvas } from './scene';
import { showMap } from './showMap';

/**
 * Shared by the walkers' fields and their placement, so an additional call shifts the values that
 * later calls get.
 */
const random = chance(5);

const kinds = ['knight', 'archer', 'mage', 'wolf', 'slime', 'goblin', 'skeleton', 'golem'];

class Walker {
  readonly node = new Node();
  private readonly sprite = this.node.add(new Node('Sprite')).addComponent(Sprite);
  private readonly frames: SpriteFrame[] = [];
  private readonly clip: { frames: number };
  private readonly speed = 30 + random() * 50;
  private way = random() < 0.5 ? -1 : 1;
  private time = random() * 60;
  private readonly middle: number;

  constructor(layer: TiledLayer, i: number, x: number, y: number) {
    this.middle = x;
    const name = kinds[i % kinds.length];
    const puppet = puppetByName(name)!;
    this.clip = puppet.clips.Move;
    // Takes every second frame of the clip, so `step` halves the time to find the index. With a
    // time of 13.4, it shows entry 6, which was made for frame 12.
    for (let at = 0; at < this.clip.frames; at += 2)
      this.frames.push({
        name,
        id: `${name}${at}`,
        width: puppet.width,
        height: puppet.height,
        isValid: true,
        quads: () => figureOf(puppet).quads('Move', at),
      });
    this.sprite.node.setSize(puppet.width, puppet.height);
    // The anchor is at the feet, so the unit stands on its position and mirroring doesn't move it
    // sideways.
    this.sprite.node.setAnchor(0.5, 0);
    const record = new TiledRecord(layer);
    this.node.setPosition(x, y);
    layer.node.add(this.node);
    // The record gets its node before it is linked to the layer.
    record.node = this.node;
    layer.link(record);
    if (i % 9 === 0) this.sprite.node.view.glow(256 * 200 + 1, 256 * 40 + 0.4, 256 * 30 + 0.4);
    if (i % 9 === 4) this.sprite.node.view.glow(0.6, 0.9, 2.2);
  }

  step(dt: number): void {
    const { node } = this;
    this.time = (this.time + dt * 60) % this.clip.frames;
    // Turns towards the middle rather than just reversing. A walker that is still outside the
    // range in the next frame therefore keeps going back instead of flipping to and fro.
    if (Math.abs(node.x - this.middle) > 80) this.way = Math.sign(this.middle - node.x);
    // The speed also shifts the phase of the vertical sway, so that the walkers don't move in
    // step.
    node.setPosition(node.x + this.way * this.speed * dt, node.y + Math.sin(this.time / 20 + this.speed) * 12 * dt);
    node.setScale(-this.way, 1);
    this.sprite.frame = this.frames[Math.floor(this.time / 2) % this.frames.length];
  }
}

/** The oak wood of the first map with 160 walking units. */
export function map(): void {
  const { tiled, lookAt } = showMap(openEmptyCanvas(), homeland, { mist: false });
  const { x, y } = lookAt(15, 84);
  const units = tiled.getLayer('unitLayer')!;
  const all = Array.from({ length: 160 }, (_, i) => new Walker(units, i, x + (random() - 0.5) * 700, y + (random() - 0.5) * 1250));
  // The limit keeps a long frame from making units jump: at the highest speed of 80, a step is at
  // most 4 sideways.
  director.addSystem({ name: 'walkers', priority: 1, update: dt => all.forEach(w => void w.step(Math.min(dt, 0.05))) });
}
