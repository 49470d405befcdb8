import '@fontsource-variable/noto-sans-sc/index.css';
import '@fontsource-variable/noto-serif-sc/index.css';
import '@fontsource/lilita-one/index.css';
import { openStage } from '../../../src/engine/pixi/openStage';

/** `?view=` names a file of this folder. */
const stage = await openStage(document.querySelector('canvas')!);
const view = new URLSearchParams(location.search).get('view') ?? 'map';
const views = { map: () => import('./map'), probes: () => import('./probes') } as const;
const { show } = await views[view as keyof typeof views]();
Object.assign(globalThis, { stage, result: await show(stage) });
stage.start();
