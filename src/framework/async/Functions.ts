/** Functions that are called in turn. */
export class Functions<A extends unknown[]> {
  private readonly list: ((...args: A) => void)[] = [];

  add(callback: (...args: A) => void): void {
    this.list.push(callback);
  }
  /** Removes the function, however often it was added. */
  remove(callback: (...args: A) => void): void {
    for (let at = this.list.indexOf(callback); at >= 0; at = this.list.indexOf(callback)) this.list.splice(at, 1);
  }
  invoke(...args: A): void {
    for (const callback of [...this.list]) callback(...args);
  }
}
