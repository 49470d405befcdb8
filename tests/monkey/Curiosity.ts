/** A discovery gives credit to the `reach` touches before it. Each earlier touch gets `fades` times the credit of the next one. */
const credit = { reach: 8, fades: 0.85 };

/**
 * Weighs what the monkey may touch: higher for what was rarely touched, and for what has lately led to something new. Without the second,
 * it would never get to views that take many taps.
 */
export class Curiosity {
  private readonly known = new Map<string, { touches: number; merit: number }>();
  private recentTouches: { merit: number }[] = [];

  weightOf(name: string): number {
    const { touches = 0, merit = 0 } = this.known.get(name) ?? {};
    return 0.05 + 1 / (1 + touches) ** 2 + merit;
  }
  touch(name: string): void {
    const thing = this.known.get(name) ?? { touches: 0, merit: 0 };
    this.known.set(name, thing);
    const news = 1 / (1 + thing.touches++) ** 2;
    thing.merit *= 0.8;
    for (const [back, door] of this.recentTouches.entries()) door.merit += 0.1 * news * credit.fades ** back;
    this.recentTouches = [thing, ...this.recentTouches.slice(0, credit.reach - 1)];
  }
  forgetRecentTouches(): void {
    this.recentTouches = [];
  }
}
