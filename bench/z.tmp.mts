/*
 * Runs the first content measure and prints the 24 spans with the most processor time, each with
 * the garbage collections and marks that fall into it.
 */
import './marks.tmp.mts';
import { PerformanceObserver } from 'node:perf_hooks';
const gcs:number[][]=[]; new PerformanceObserver(l=>{for(const e of l.getEntries()) gcs.push([e.startTime, e.duration,(e as any).detail.kind])}).observe({entryTypes:['gc']});
import * as c from './content2.tmp.ts';
const spans:number[][]=[]; (globalThis as any).spans=spans;
const marks:any[]=[]; (globalThis as any).mark=(n:string)=>marks.push([performance.now(),n]);
await c.contentMeasures[0].run();
// The observer gets its entries asynchronously, so the last collections need a moment to arrive.
await new Promise(r=>setTimeout(r,200));
for (const [a,b,cpu] of spans.sort((x,y)=>y[2]-x[2]).slice(0,24)) console.log(Math.round(cpu), 'wall', Math.round(b-a), 'gc', gcs.filter(g=>g[0]>=a&&g[0]<=b).map(g=>g[2]+':'+Math.round(g[1])).join(' '), marks.filter(m=>m[0]>=a-1&&m[0]<=b).map(m=>m[1]).filter((m,i,l)=>i<3||i>l.length-3).join("|"));
