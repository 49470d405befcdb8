/*
 * Times the engine's drawing code without a browser: the context's methods do nothing, so no
 * pixels are painted. Each of 1,000 frames moves every second view, then clears the batch and
 * walks the tree through the drawer. Both steps are timed apart and printed per view.
 */
import { Batch } from '../src/engine/pixi/batch';
import { Drawer } from '../src/engine/pixi/drawer';
import { Pictures } from '../src/engine/pixi/pictures';
import { PixiView } from '../src/engine/pixi/pixiView';
import { Sheets } from '../src/engine/pixi/sheets';
const nothing = () => {};
const context: any = { save: nothing, restore: nothing, translate: nothing, scale: nothing, clip: nothing, rect: nothing, beginPath: nothing, clearRect: nothing, fillRect: nothing };
const sheets = new Sheets(2048, 1, 8, () => ({ context, changed: nothing }));
const pictures = new Pictures(sheets);
const window = { pictures, stale: false };
const batch = new Batch(sheets), drawer = new Drawer(batch, pictures);
for (const n of [2000, 10000]) {
  const root = new PixiView(window), all: PixiView[] = [];
  const drawing = { width: 8, height: 8, draw: nothing };
  const frame = { name: '', id: '', width: 8, height: 8, drawing, isValid: true };
  for (let i = 0; i < n; i++) { const v = new PixiView(window); v.picture({ frame, left: -4, bottom: -4, width: 8, height: 8, fill: 'whole', fillStart: 0, fillRange: 1, grey: false }); v.place(i * 97 % 700, i * 61 % 1200); root.insert(v, i); all.push(v); }
  const times: number[] = [], moves: number[] = [];
  for (let f = 0; f < 1000; f++) {
    let s = performance.now();
    for (let i = 0; i < n; i += 2) all[i].place((i * 97 + f) % 700, i * 61 % 1200);
    moves.push(performance.now() - s);
    s = performance.now(); sheets.frame++; batch.clear(); drawer.stage(root, 0, 0, 1); times.push(performance.now() - s);
  }
  // Takes index 125 of the 1,000 sorted times, so slow outliers have no influence.
  const med = (a: number[]) => a.sort((x, y) => x - y)[a.length >> 3];
  // Converts milliseconds to nanoseconds. The second factor is doubled since only half the views
  // move: 0.05 ms for 10,000 views gives 10 ns.
  console.log(n, 'walk ns/node', (med(times) / n * 1e6).toFixed(1), 'move', (med(moves) / n * 2e6).toFixed(1));
}
