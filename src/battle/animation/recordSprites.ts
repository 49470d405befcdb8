import type { PictureFrame } from '#engine/assets/picture';
import type { SpriteFrame } from '#engine/picture';
import { ResModule, resMgr } from '#framework/content/resMgr';
import { Logger } from '#framework/log/Logger';
import { MemoryUtility } from '#framework/memory/MemoryUtility';
import { addMapCleaner } from '#map/mapCleaners';
import { AnimSpriteList } from './recordTables';

const logger = new Logger('Animation');

/** Milliseconds before the first of a hero's deferred clips is loaded. */
const deferredStart = 1000;
/** Milliseconds between the loading of two deferred clips. */
const deferredGap = 100;

/** The pictures of one record while they are in memory. */
export class RecordSprites {
  /** Number of callers that have preloaded the pictures and not released them; −1 if nobody has preloaded them. */
  holders = -1;
  frames: readonly PictureFrame[] | null = null;
  readonly group: string;
  private readonly name: string;
  private loading: Promise<boolean> | null = null;

  constructor(name: string) {
    this.name = name;
    this.group = `${ResModule.AnimRes}${name}`;
  }

  get isMissing(): boolean {
    return !this.frames && this.ids.length > 0;
  }
  private get ids(): readonly string[] {
    const list = AnimSpriteList.get(this.name);
    return list && 'ids' in list ? list.ids : [];
  }

  hold(): void {
    this.holders = Math.max(0, this.holders) + 1;
  }
  release(): void {
    if (this.holders > 0) this.holders--;
  }

  /** Loads the pictures once for all callers. A failed load isn't repeated until the pictures are released. */
  load(): Promise<boolean> {
    return (this.loading ??= this.loadAll());
  }
  private async loadAll(): Promise<boolean> {
    const frames = await Promise.all(this.ids.map(id => this.loadOne(id)));
    if (frames.every(frame => frame !== null)) this.frames = frames;
    return this.frames !== null;
  }
  private loadOne(id: string): Promise<PictureFrame | null> {
    return resMgr.loadAssetByUUID<PictureFrame>(id, this.group).catch(() => {
      logger.warn('Animation:loadSpriteList error!', id);
      return null;
    });
  }
}

const inUse = new Map<string, RecordSprites>();

export function spritesOf(name: string): RecordSprites {
  let sprites = inUse.get(name);
  if (!sprites) inUse.set(name, (sprites = new RecordSprites(name)));
  return sprites;
}

/** Returns the pictures of a record in the order of their numbers. */
export function framesOf(name: string): readonly SpriteFrame[] | undefined {
  const list = AnimSpriteList.get(name);
  return list && 'frames' in list ? list.frames : (inUse.get(name)?.frames ?? undefined);
}

/**
 * Loads the pictures of clips and counts the caller as their holder. They are added to `held`, for the caller to release. With `defer`, a
 * hero's idle and walking clips are loaded now and the others later. The folder is ignored, since clips are known by name.
 */
export async function PreloadAnimSpriteList(
  names: readonly string[],
  _folder?: string,
  defer = false,
  held?: RecordSprites[],
): Promise<boolean> {
  // Counts the holder of every clip before the first `await`, so that a caller who releases early releases what it holds.
  for (const name of names) {
    spritesOf(name).hold();
    held?.push(spritesOf(name));
  }
  const missing = names.filter(name => spritesOf(name).isMissing);
  const isHero = defer && missing[0]?.startsWith('Hero');
  const deferred = isHero ? missing.filter(name => !name.includes('Idle') && !name.includes('Move')) : [];
  for (const name of missing) if (!deferred.includes(name) && !(await spritesOf(name).load())) return false;
  for (const [i, name] of deferred.entries()) setTimeout(() => void inUse.get(name)?.load(), deferredStart + deferredGap * i);
  return true;
}

/** Releases pictures. With a delay (in seconds) it releases all; with 0, only those whose holders have all released them. */
export function ReleaseAnimRes(delay = 5): void {
  let released = 0;
  for (const [name, sprites] of inUse) {
    if (delay === 0 && sprites.holders !== 0) continue;
    inUse.delete(name);
    released = resMgr.clear(sprites.group, delay, released);
  }
  if (delay !== 0) released = resMgr.clear(ResModule.AnimRes, delay, released);
  logger.info(`ReleaseAnimRes ${released}`);
}

MemoryUtility.pushReleaseFunc(() => ReleaseAnimRes(0));
addMapCleaner({ caches: () => ReleaseAnimRes() });
