import { median } from './measure';

/** One of several ways to show the same thing. `step` changes it and draws it once. */
export interface Way {
  step(frame: number): unknown;
}

/** Read once, since a page may replace its clock. */
const now = performance.now.bind(performance);
const { setTimeout } = globalThis;
const pixel = new Uint8Array(4);

/** Main-thread time of `ours` in units of `theirs`. Times in turn, so that a busy machine slows both alike; the median of the rounds' ratios. */
export async function frameRatio(gl: WebGLRenderingContext, ours: Way, theirs: Way, rounds: number, frames: number): Promise<number> {
  // Waits until the device has drawn, so that its work isn't counted in the next turn.
  const finish = (): void => gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
  const ratios: number[] = [];
  let frame = 0;
  const time = async (way: Way): Promise<number> => {
    finish();
    let sum = 0;
    for (let i = 0; i < frames; i++) {
      const start = now();
      await way.step(++frame);
      sum += now() - start;
      finish();
    }
    return sum;
  };
  for (let round = 0; round < rounds + 2; round++) {
    const before = round % 2 ? await time(ours) : 0;
    const other = await time(theirs);
    const own = round % 2 ? before : await time(ours);
    // The first two rounds only warm up.
    if (round > 1) ratios.push(own / other);
    await new Promise(done => setTimeout(done));
  }
  return median(ratios);
}
