import { onUnhandledRejection } from '#engine/host/system';
import { Singleton } from './base/Singleton';
import './clock/CustomTimers';
import { ResManager } from './content/ResManager';
import { Debug } from './log/Debug';

export class FrameworkConfig {
  /** Root URL of the content server. */
  readonly CDNRoot: string;
  /** Name of the file that maps content files to their digests. */
  readonly ConfigMD5: string;

  constructor(CDNRoot: string, ConfigMD5: string) {
    this.CDNRoot = CDNRoot;
    this.ConfigMD5 = ConfigMD5;
  }
}

export class Framework extends Singleton<Framework>() {
  config: FrameworkConfig | null = null;
  private isListening = false;

  /** Prepares the content server's files. Called again if the launch is retried. */
  async initialize(config: FrameworkConfig): Promise<void> {
    this.config = config;
    await ResManager.initialize(config.CDNRoot, config.ConfigMD5);
    if (this.isListening) return;
    this.isListening = true;
    onUnhandledRejection(reason => Debug.error('unhandled failure', reason));
  }
}
