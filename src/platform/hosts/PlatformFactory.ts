import { Singleton } from '#framework/base/Singleton';
import { RUNTIME_PLATFORM } from '#settings/runtime';
import { adapters } from './adapters';
import { BasePlatform } from './BasePlatform';

export class PlatformFactory extends Singleton<PlatformFactory>() {
  private current: BasePlatform | undefined;

  /** The adapter of the host that this build was made for. */
  get CurrentPlatform(): BasePlatform {
    if (!this.current) {
      this.current = new (adapters[RUNTIME_PLATFORM] ?? BasePlatform)();
      this.current.init();
    }
    return this.current;
  }
}
