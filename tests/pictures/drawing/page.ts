import '@fontsource-variable/noto-sans-sc/index.css';
import '@fontsource-variable/noto-serif-sc/index.css';
import '@fontsource/lilita-one/index.css';
import { openStage } from '../../../src/engine/pixi/openStage';

/** Everything that drawing can do, at a glance. `?view=` names a file of this folder. */
const stage = await openStage(document.querySelector('canvas')!);
const view = new URLSearchParams(location.search).get('view') ?? 'pieces';
const views = { pieces: () => import('./pieces'), map: () => import('./map') } as const;
const letters = '0123456789+闪避英雄公会大厅招募国服战力确认取消今日捐献第一章金色标题副本等级背包任务';
await Promise.all(
  ['500 24px "Noto Sans SC Variable"', '700 24px "Noto Sans SC Variable"', '900 24px "Noto Serif SC Variable"', '24px "Lilita One"'].map(
    font => document.fonts.load(font, letters),
  ),
);
const { show } = await views[view as keyof typeof views]();
Object.assign(globalThis, { stage, result: await show(stage) });
stage.start();
