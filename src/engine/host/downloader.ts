import { files } from './files';
import { httpGet } from './http';

/** Downloads files into the writable folder, a few at a time. */
export class Downloader {
  private running = 0;
  private readonly waiting: (() => void)[] = [];

  private readonly maxTasks: number;
  private readonly timeout: number;

  constructor(maxTasks = 1024, timeoutSeconds = 100) {
    this.maxTasks = maxTasks;
    this.timeout = timeoutSeconds * 1000;
  }

  /** Resolves when the file is written. The file's folder has to exist. */
  async download(url: string, path: string): Promise<void> {
    if (this.running >= this.maxTasks) await new Promise<void>(free => this.waiting.push(free));
    else this.running++;
    try {
      files.writeBytes(path, await httpGet(url, 'arraybuffer', this.timeout));
    } finally {
      const next = this.waiting.shift();
      if (next) next();
      else this.running--;
    }
  }
}
