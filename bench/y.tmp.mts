/*
 * Unzips and decodes the sample tables five times, printing the time, the heap they hold and their
 * rows. Node must run with `--expose-gc`.
 */
import { zipSync, unzipSync } from 'fflate';
import * as c from './content.ts';
import { ConfigModule } from '../src/framework/config/ConfigModule';
import { ResManager } from '../src/framework/content/ResManager';
ConfigModule.bindRequiredConfig();
const tables = (c as any).sampleTables();
const zip = zipSync(Object.fromEntries(tables));
let keep:any;
// Drops the previous round's tables first, or they would count in the starting heap.
for (let r=0;r<5;r++){ keep=null; (globalThis as any).gc(); const h=process.memoryUsage().heapUsed; const t=performance.now();
 keep=Object.entries(unzipSync(zip)).map(([n,b])=>ResManager.getProtoClass(n)!.decode(b));
 const d=performance.now()-t; (globalThis as any).gc(); console.log(Math.round(d),'ms', Math.round((process.memoryUsage().heapUsed-h)/1e6),'MB', keep.reduce((n:number,k:any)=>n+k.Ary.length,0),'rows');
}
