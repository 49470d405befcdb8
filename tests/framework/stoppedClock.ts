/** Replaces `performance.now` with a clock that only `work` advances. Import this file before the tested modules. */
let time = 0;
performance.now = () => time;

export function work(milliseconds: number): void {
  time += milliseconds;
}
