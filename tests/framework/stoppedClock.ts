/** To be imported before what is tested: what it measures takes no time but that of `work`, however busy the machine is. */
let time = 0;
performance.now = () => time;

export function work(milliseconds: number): void {
  time += milliseconds;
}
