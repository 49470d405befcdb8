import { enterGame } from '#app/pages/enterGame';
import { openResources } from '#app/resources';
import { director } from '#engine/director';
import { useHttpTransport } from '#engine/host/http';
import { useWebSocket } from '#engine/host/webSocket';
import { openStage } from '#engine/pixi/openStage';
import { joinInMemory } from '#peer/memory';
import { ask, remotePeer } from '#scripts/picture/remotePeer';
import { SteppedClock } from '#scripts/picture/SteppedClock';
import { bareSprites } from './bareSpritesPage';
import { frameRatio, type Implementation } from './inTurn';
import { bytesOf, median } from './measure';

declare const gc: () => void;
declare const performance: { memory: { usedJSHeapSize: number } };

const FRAME = 1 / 60;
const { backend } = await openStage(document.querySelector('canvas')!);
const { renderer } = backend;
const { gl } = renderer;
const clock = new SteppedClock(Date.now());
const turns = new MessageChannel();

// Filling pixels is the graphics device's work. Done by software, it would empty the processor's caches between our frames, but not between
// those of the bare page.
gl.enable(gl.RASTERIZER_DISCARD);
// Frames are drawn by hand, when they are measured.
const draw = backend.render.bind(backend);
backend.render = () => {};

async function step(): Promise<void> {
  clock.advance(FRAME * 1000);
  director.tick(FRAME);
  // Promises that were started by the frame are part of it.
  for (let i = 0; i < 8; i++) await null;
}
/** Runs frames until the work is done. The work may wait for files. */
async function finish<T>(work: Promise<T>): Promise<T> {
  let isDone = false;
  const done = work.finally(() => (isDone = true));
  while (!isDone) {
    await step();
    await new Promise(turned => {
      turns.port1.onmessage = turned;
      turns.port2.postMessage(0);
    });
  }
  return done;
}

/** A fight whose number of units can be kept constant. */
interface Fight {
  size: number;
  replenish(): void;
}
const fights = {
  brawl: async (): Promise<Fight> => (await import('#app/pages/sandbox/Brawl')).Brawl.open(),
  siege: async (): Promise<Fight> => (await import('./fights/Siege')).Siege.open(),
};
type Kind = keyof typeof fights;

async function logIn(): Promise<void> {
  const { http, WebSocket } = joinInMemory(remotePeer);
  useHttpTransport(http);
  useWebSocket(WebSocket);
  openResources(async path => ask('read', path));
  await finish(enterGame());
}

async function openBrawl(kind: Kind = 'brawl') {
  await logIn();
  const brawl = await finish(fights[kind]());
  const play = async (seconds: number, size: number): Promise<void> => {
    brawl.size = size;
    for (let frame = 0; frame < seconds / FRAME; frame++) {
      await fight.step(frame, frame % 60 === 0);
    }
  };
  const fight = {
    async step(_frame: number, isDrawn = true): Promise<void> {
      brawl.replenish();
      await step();
      if (isDrawn) draw();
    },
  };
  // By now every skill has been cast, and its pictures are painted.
  await finish(play(40, 150));
  return { fight, play };
}

/** The draw calls and quads of some frames. */
async function count(fight: Implementation): Promise<{ calls: number; quads: number }> {
  const { drawElements } = gl;
  const frames: { calls: number; quads: number }[] = [];
  gl.drawElements = (mode, indices, type, offset) => {
    frames[0].calls++;
    frames[0].quads += indices / 6;
    drawElements.call(gl, mode, indices, type, offset);
  };
  for (let frame = 0; frame < 61; frame++) {
    frames.unshift({ calls: 0, quads: 0 });
    await fight.step(frame);
  }
  gl.drawElements = drawElements;
  return { calls: Math.max(...frames.map(({ calls }) => calls)), quads: median(frames.map(({ quads }) => quads)) };
}

async function frame(kind?: Kind): Promise<number> {
  const { fight } = await openBrawl(kind);
  return frameRatio(gl, fight, bareSprites(renderer, (await count(fight)).quads), 15, 20);
}

async function drawCalls(kind?: Kind): Promise<number> {
  return (await count((await openBrawl(kind)).fight)).calls;
}

/** The two fights can't run side by side, so each is compared with the same bare page. */
async function growth(): Promise<number> {
  const { fight, play } = await openBrawl();
  const yardstick = bareSprites(renderer, 3000);
  const small = await frameRatio(gl, fight, yardstick, 11, 20);
  await play(15, 300);
  return (await frameRatio(gl, fight, yardstick, 11, 20)) / small;
}

async function heap(): Promise<number> {
  const { play } = await openBrawl();
  const after = async (seconds: number): Promise<number> => {
    await finish(play(seconds, 150));
    // Figures keep the quads of all their movements once painted. On a busy machine, that would happen between the two measurements.
    while (!backend['prepaintQueue'].isEmpty) draw();
    gc();
    return performance.memory.usedJSHeapSize;
  };
  const early = await after(80);
  return (await after(480)) / early;
}

async function bytesOfHit(): Promise<number> {
  await logIn();
  const hit = await finish((await import('./fights/titanHits')).titanHits());
  return bytesOf(hit, 50_000, () => performance.memory.usedJSHeapSize);
}

Object.assign(globalThis, { measures: { frame, drawCalls, growth, heap, bytesOfHit } });
