import { Singleton } from '#framework/base/Singleton';

/** Stand-in until heroes speak. */
export class HeroBubbleManager extends Singleton<HeroBubbleManager>() {
  initWithConfig(..._args: unknown[]): void {}
}
