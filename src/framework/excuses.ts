/** Read by the watch of played tests. */
export const excuses: RegExp[] = [];

/** For a stand-in's own file: played tests pass over this fault for as long as the stand-in is there. */
export function excuse(fault: RegExp): void {
  excuses.push(fault);
}
