/*
 * Runs the content measures in turn, printing results and milliseconds.
 */
import { contentMeasures } from '/work/main/bench/content.ts';
for (const m of contentMeasures) { const t=performance.now(); console.log(m.name, await m.run(), 'in', performance.now()-t); }
