import { backend } from '#engine/backend';
import { Logger } from '../log/Logger';

/** How many megabytes above the measured use the next release is due. */
const addMemSize = 15;
/** The use in megabytes below which nothing is released. */
const minMemSize = 50;
/** Seconds between two releases that are not forced. */
const minInterval = 20;
/** Milliseconds until a release shows in the measured use. */
const settling = 5000;

const logger = new Logger('MemoryUtility');
const releases: (() => void)[] = [];
let maxMemSize = minMemSize;
let lastRelease = 0;

const inUse = (): number => Math.ceil(backend.textureBytes / 1048576);

/** Watches the memory that textures take and has it freed when it grows. */
export const MemoryUtility = {
  /** The use in megabytes, rounded up. */
  getUseMemorySize: inUse,

  /** Registers a function that frees memory, for good. */
  pushReleaseFunc(release: () => void): void {
    releases.push(release);
  },

  /** Makes the next release due some way above this use. */
  checkMemorySize(mb = inUse()): number {
    maxMemSize = Math.max(minMemSize, mb + addMemSize);
    logger.info('checkMemorySize mem(M)', mb, 'maxMemSize', maxMemSize);
    return mb;
  },

  /** Frees memory if that is due. Returns whether it did. */
  tryReleaseMemory(force = false): boolean {
    const use = inUse();
    logger.info('getUseMemorySize mem(M)', use, 'maxMemSize', maxMemSize);
    if (use <= maxMemSize && !force) {
      if (maxMemSize > minMemSize && use + addMemSize < maxMemSize) MemoryUtility.checkMemorySize(use);
      return false;
    }
    const now = Math.ceil(Date.now() / 1000);
    if (!force && now - lastRelease < minInterval) {
      logger.info('release interval', now - lastRelease);
      return false;
    }
    lastRelease = now;
    for (const release of releases) release();
    setTimeout(() => MemoryUtility.checkMemorySize(), settling);
    return true;
  },
};
