/** `npm run bench`: every measure of `bench/`, ratios taken side by side. With `-- --json` one object, by name. Words choose measures. */
import { readdirSync } from 'node:fs';
import type { Measure } from '../bench/measure';

const words = process.argv.slice(2).filter(a => !a.startsWith('-'));
const asJson = process.argv.includes('--json');
const folder = new URL('../bench/', import.meta.url);
const results: Record<string, { ratio: number; goal: number; better: Measure['better'] }> = {};

for (const file of readdirSync(folder).sort()) {
  if (!file.endsWith('.ts')) continue;
  const module = (await import(new URL(file, folder).href)) as Record<string, unknown>;
  for (const [name, measures] of Object.entries(module)) {
    if (!name.endsWith('Measures')) continue;
    for (const measure of measures as Measure[]) {
      if (words.length && !words.some(w => measure.name.includes(w))) continue;
      const ratio = await measure.run();
      const { goal, better } = measure;
      results[measure.name] = { ratio, goal, better };
      const met = better === 'lower' ? ratio <= goal : ratio >= goal;
      if (!asJson)
        console.log(
          `${met ? 'ok  ' : 'MISS'} ${ratio.toFixed(3).padStart(9)}  (goal ${better === 'lower' ? '≤' : '≥'} ${goal})  ${measure.name}`,
        );
    }
  }
}
if (asJson) console.log(JSON.stringify(results, null, 2));
process.exit(0);
