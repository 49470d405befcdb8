/** Stops the clock, so that only `work` takes time, however busy the machine is. To be imported before what is tested. */
let time = 0;
performance.now = () => time;

export function work(milliseconds: number): void {
  time += milliseconds;
}
