/** A list of functions that are called together. */
export class Functions<A extends unknown[]> {
  private readonly list: ((...args: A) => void)[] = [];

  add(callback: (...args: A) => void): void {
    this.list.push(callback);
  }
  /** Removes all entries of the function. */
  remove(callback: (...args: A) => void): void {
    for (let at = this.list.indexOf(callback); at >= 0; at = this.list.indexOf(callback)) this.list.splice(at, 1);
  }
  invoke(...args: A): void {
    for (const callback of [...this.list]) callback(...args);
  }
}
