import { openStage } from '#engine/pixi/openStage';
import { show } from './probes';

if (new URLSearchParams(location.search).has('old')) {
  const { prototype } = HTMLCanvasElement;
  const { getContext } = prototype;
  // As a device answers that knows only the first version of WebGL.
  Object.assign(prototype, {
    getContext(this: HTMLCanvasElement, ...asked: Parameters<typeof getContext>) {
      return (asked[0] as string) === 'webgl2' ? null : getContext.apply(this, asked);
    },
  });
}

const stage = await openStage(document.querySelector('canvas')!);
Object.assign(globalThis, { stage, result: show(stage) });
stage.start();
