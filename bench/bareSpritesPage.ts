import { Container, type Renderer, Sprite, Texture } from 'pixi.js';
import type { Implementation } from './inTurn';

/** The measure for our frames: PixiJS by itself, moving and drawing `number` sprites. */
export function bareSprites(renderer: Renderer, number: number): Implementation {
  const root = new Container();
  const sprites = Array.from({ length: number }, () => root.addChild(new Sprite(Texture.WHITE)));
  return {
    step(frame) {
      for (let i = 0; i < number; i++) sprites[i].position.set((i * 97 + frame) % 720, (i * 61) % 1280);
      renderer.render(root);
    },
  };
}
