/*
 * Wraps methods of `MemoryFiles`, `ZipUtils` and `ResManager` so that each call reports a label to
 * a global `mark`, if there is one, and then runs the original. Importing it is enough; calls made
 * earlier aren't reported.
 */
import { MemoryFiles } from '../src/engine/host/files';
import { ZipUtils } from '../src/framework/storage/ZipUtils';
import { ResManager } from '../src/framework/content/ResManager';
const M=(n:string)=>(globalThis as any).mark?.(n);
for (const k of ['writeBytes','readBytes','remove','rename','makeDirectory'] as const) { const f=(MemoryFiles.prototype as any)[k]; (MemoryFiles.prototype as any)[k]=function(...a:any[]){ M(k+' '+String(a[0]).slice(-20)); return f.apply(this,a);} }
{ const f=ZipUtils.loadAsync; ZipUtils.loadAsync=function(a){M('zip'); return f(a).then(x=>{M('zipdone');return x});}; }
{ const f=ResManager.loadProto; ResManager.loadProto=function(a){M('proto'+a); return f.call(this,a).then((x:any)=>{M('done '+a);return x});}; }
{ const f=ResManager.clearCacheMap; ResManager.clearCacheMap=function(){M('clear'); f.call(this); }; }
