import { DirectorEvent, director } from '../director';

export interface FrameLoop {
  start(): void;
  stop(): void;
}

/** Ticks the director once for each frame of the host. */
export function frameLoop(): FrameLoop {
  let request = 0;
  let last = 0;
  const restart = (): void => {
    last = performance.now();
  };
  const frame = (now: number): void => {
    request = requestAnimationFrame(frame);
    const seconds = Math.max(0, now - last) / 1000;
    last = now;
    director.tick(seconds);
  };
  return {
    start() {
      if (request) return;
      // Time in the background is no frame: the clocks that follow the real time catch up by themselves.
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
