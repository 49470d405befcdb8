import { backend } from '#engine/backend';
import { timeSince } from '../clock/timeSince';
import { Logger } from '../log/Logger';

/** Megabytes that usage may grow until the next release. */
const addMemSize = 15;
/** Megabytes of usage below which nothing is released. */
const minMemSize = 50;
/** Minimum seconds between two releases, unless forced. */
const minInterval = 20;
/** Milliseconds until a release shows in the measured usage. */
const settleTime = 5000;

const logger = new Logger('MemoryUtility');
const releaseFuncs: (() => void)[] = [];
let maxMemSize = minMemSize;
let lastRelease = 0;

const usedMegabytes = (): number => Math.ceil(backend.textureBytes / 1048576);

/** Tracks the memory used by textures, and frees unused assets when it grows. */
export const MemoryUtility = {
  /** Texture memory in megabytes, rounded up. */
  getUseMemorySize: usedMegabytes,

  /** Registers a function that frees memory. It can't be removed. */
  pushReleaseFunc(release: () => void): void {
    releaseFuncs.push(release);
  },

  /** Sets the limit for the next release, based on the current usage. */
  checkMemorySize(mb = usedMegabytes()): number {
    maxMemSize = Math.max(minMemSize, mb + addMemSize);
    logger.info('checkMemorySize mem(M)', mb, 'maxMemSize', maxMemSize);
    return mb;
  },

  /** Frees memory if usage is above the limit, or if forced. Returns whether it did. */
  tryReleaseMemory(force = false): boolean {
    const used = usedMegabytes();
    logger.info('getUseMemorySize mem(M)', used, 'maxMemSize', maxMemSize);
    if (used <= maxMemSize && !force) {
      if (maxMemSize > minMemSize && used + addMemSize < maxMemSize) MemoryUtility.checkMemorySize(used);
      return false;
    }
    const now = Math.ceil(Date.now() / 1000);
    if (!force && timeSince(lastRelease, now) < minInterval) {
      logger.info('release interval', now - lastRelease);
      return false;
    }
    lastRelease = now;
    for (const release of releaseFuncs) release();
    setTimeout(() => MemoryUtility.checkMemorySize(), settleTime);
    return true;
  },
};
