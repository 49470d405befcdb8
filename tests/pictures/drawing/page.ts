import '@fontsource-variable/noto-sans-sc/index.css';
import '@fontsource-variable/noto-serif-sc/index.css';
import '@fontsource/lilita-one/index.css';
import { openStage } from '../../../src/engine/pixi/openStage';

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

/** `?view=` names a file of this folder. */
const stage = await openStage(document.querySelector('canvas')!);
const view = new URLSearchParams(location.search).get('view') ?? 'map';
const views = { map: () => import('./map'), probes: () => import('./probes') } as const;
const { show } = await views[view as keyof typeof views]();
Object.assign(globalThis, { stage, result: await show(stage) });
stage.start();
