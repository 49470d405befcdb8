import { Debug } from '../log/Debug';
import { services } from '../services';
import { Singleton } from './Singleton';

export class FrameworkConfig {
  /** Root address of the content server. */
  readonly CDNRoot: string;
  /** File name of the content server's map from names to digests. */
  readonly ConfigMD5: string;

  constructor(CDNRoot: string, ConfigMD5: string) {
    this.CDNRoot = CDNRoot;
    this.ConfigMD5 = ConfigMD5;
  }
}

export class Framework extends Singleton<Framework>() {
  config: FrameworkConfig | null = null;
  private isListening = false;

  /** A launch that is tried again calls it again. */
  async initialize(config: FrameworkConfig): Promise<void> {
    this.config = config;
    await services.ResManager.initialize(config.CDNRoot, config.ConfigMD5);
    if (this.isListening) return;
    this.isListening = true;
    // Node has no such event, and reports by itself.
    globalThis.addEventListener?.('unhandledrejection', event => Debug.log('unhandled failure', event.reason));
  }
}
