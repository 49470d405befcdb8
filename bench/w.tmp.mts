/*
 * Prints the byte size and row count of sample tables: the first six, then the eight with the most
 * rows, the total bytes, and one message's number of fields.
 */
import * as c from './content.ts';
import { ConfigModule } from '../src/framework/config/ConfigModule';
import { ResManager } from '../src/framework/content/ResManager';
import { gameProtocol } from '../src/protocol/pb';
ConfigModule.bindRequiredConfig();
const t = (c as any).sampleTables();
const l=[...t].map(([n,b]:any)=>[n, b.length, (ResManager.getProtoClass(n)!.decode(b) as any).Ary.length]);
console.log(l.slice(0,6), l.sort((a,b)=>b[2]-a[2]).slice(0,8), l.reduce((a,b)=>a+b[1],0));
console.log(gameProtocol.type('AdventureTreasure').fields[0].message!.fields.length)
