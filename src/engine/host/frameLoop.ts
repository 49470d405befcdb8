import { DirectorEvent, director } from '../director';

export interface FrameLoop {
  start(): void;
  stop(): void;
}

/** The longest time step in seconds. After a hitch nothing jumps farther than this, through walls or past its target. */
const LONGEST_STEP = 0.1;
/** The shortest time step in seconds. Faster screens skip frames: one with 120 frames a second shows every other frame. */
const SHORTEST_STEP = 0.0095;

/** Ticks the director with the frames of the host. */
export function frameLoop(): FrameLoop {
  let request = 0;
  let last = 0;
  const restart = (): void => {
    last = performance.now();
  };
  const frame = (now: number): void => {
    request = requestAnimationFrame(frame);
    const seconds = Math.max(0, now - last) / 1000;
    if (seconds < SHORTEST_STEP) return;
    last = now;
    director.tick(Math.min(seconds, LONGEST_STEP), seconds);
  };
  return {
    start() {
      if (request) return;
      // Time spent in the background isn't a frame. Clocks that follow real time catch up by themselves.
      director.on(DirectorEvent.Show, restart);
      restart();
      request = requestAnimationFrame(frame);
    },
    stop() {
      director.off(DirectorEvent.Show, restart);
      cancelAnimationFrame(request);
      request = 0;
    },
  };
}
