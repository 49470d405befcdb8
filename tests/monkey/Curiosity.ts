/** How many touches before a discovery get credit for it, and the factor by which each earlier one gets less. */
const credit = { reach: 8, fades: 0.85 };

/** Prefers what was touched least, and doors behind which such things were found lately. Without it, deep views are never met. */
export class Curiosity {
  private readonly known = new Map<string, { touches: number; promise: number }>();
  private way: { promise: number }[] = [];

  about(name: string): number {
    const { touches = 0, promise = 0 } = this.known.get(name) ?? {};
    return 0.05 + 1 / (1 + touches) ** 2 + promise;
  }
  touch(name: string): void {
    const thing = this.known.get(name) ?? { touches: 0, promise: 0 };
    this.known.set(name, thing);
    const news = 1 / (1 + thing.touches++) ** 2;
    thing.promise *= 0.8;
    for (const [back, door] of this.way.entries()) door.promise += 0.1 * news * credit.fades ** back;
    this.way = [thing, ...this.way.slice(0, credit.reach - 1)];
  }
  forgetWay(): void {
    this.way = [];
  }
}
