import { median } from './measure';

/** One of two implementations to compare. `step` changes the scene and draws it once. */
export interface Implementation {
  step(frame: number): unknown;
}

/** The clock as it is at load, since a page may replace it later. */
const now = performance.now.bind(performance);
const { setTimeout } = globalThis;
const pixel = new Uint8Array(4);

/**
 * Main-thread time of `ours` as a multiple of `theirs`. They run in turn, so that a busy machine slows both alike. Returns the median of
 * the rounds' ratios.
 */
export async function frameRatio(
  gl: WebGLRenderingContext,
  ours: Implementation,
  theirs: Implementation,
  rounds: number,
  frames: number,
): Promise<number> {
  // Waits until the graphics device has drawn, so that its work isn't counted in the next turn.
  const waitForGraphics = (): void => gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
  const ratios: number[] = [];
  let frame = 0;
  const time = async (implementation: Implementation): Promise<number> => {
    waitForGraphics();
    let sum = 0;
    for (let i = 0; i < frames; i++) {
      const start = now();
      await implementation.step(++frame);
      sum += now() - start;
      waitForGraphics();
    }
    return sum;
  };
  for (let round = 0; round < rounds + 2; round++) {
    const before = round % 2 ? await time(ours) : 0;
    const other = await time(theirs);
    const own = round % 2 ? before : await time(ours);
    // The first two rounds are for warming up.
    if (round > 1) ratios.push(own / other);
    await new Promise(done => setTimeout(done));
  }
  return median(ratios);
}
