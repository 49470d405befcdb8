/*
 * Loads unit pictures and skeletons through `resMgr` and keeps them for later requests. A
 * flip-book request picks a table by unit category, turns its entries into picture paths and
 * stores one set per category and resource id, with a count of holders. Giving back a hold frees
 * nothing by itself; `ReleaseAnimAssets` later clears the sets without holders. Skeletons have no
 * count and are dropped together on map cleaning.
 */
import { frameSuffix } from '#engine/assets/asset';
import type { PictureFrame } from '#engine/assets/picture';
import type { Prefab } from '#engine/assets/prefab';
import type { SpriteFrame } from '#engine/picture';
import { Singleton } from '#framework/base/Singleton';
import { ResModule, resMgr, UnitAnimateModule } from '#framework/content/resMgr';
import { Logger } from '#framework/log/Logger';
import { MemoryUtility } from '#framework/memory/MemoryUtility';
import { provide } from '#framework/services';
import { addMapCleaner } from '#map/mapCleaners';
import { pb } from '#protocol/pb';
import {
  BulletAnimationConfig,
  type FrameAnimationConfig,
  type FrameAnimationTable,
  FunctionAnimationConfig,
  InfoDisplayFrameAnimationConfig,
  LootAnimationConfig,
  MaterialAnimationConfig,
  StaticAnimationConfig,
} from './animationTables';
import { twoDigits } from './vocabulary';

declare module '#framework/services' {
  interface Services {
    UnitResManager: UnitResManager;
  }
}

export interface FrameAnimation {
  readonly config: FrameAnimationConfig;
  readonly frames: readonly SpriteFrame[];
}
export type FrameSet = readonly FrameAnimation[];

const C = pb.UNIT_CATEGORY;
/**
 * Categories that have flip-books; for others, such as heroes, `loadAnimationFrame` gives
 * undefined. The folder is also the prefix of the file names.
 */
const sources = new Map<pb.UNIT_CATEGORY, [table: FrameAnimationTable, folder: string]>([
  [C.UNIT_CATEGORY_MATERIAL, [MaterialAnimationConfig, 'Material']],
  [C.UNIT_CATEGORY_STATIC, [StaticAnimationConfig, 'Static']],
  [C.UNIT_CATEGORY_FUNCTION, [FunctionAnimationConfig, 'Function']],
  [C.UNIT_CATEGORY_BULLET, [BulletAnimationConfig, 'Bullet']],
  [C.UNIT_CATEGORY_LOOT, [LootAnimationConfig, 'Loot']],
  [C.UNIT_CATEGORY_INFORMATION_DISPLAY, [InfoDisplayFrameAnimationConfig, 'InfoDisplay']],
]);

const logger = new Logger('UnitResManager');

/**
 * Material 7, 'Die', index 12, frame 2 gives
 * "Main/Unit/Textures/Material/7/Animation/Die/12/Material7_Die12_2" plus the suffix. With
 * `animatePath` the frame number isn't used, so all frames ask for the same sheet.
 */
function framePath(folder: string, resID: number, { animatePath, animateName, animateIndex }: FrameAnimationConfig, frame: number): string {
  const index = twoDigits(animateIndex);
  const path = animatePath ?? `${folder}/${resID}/Animation/${animateName}/${index}/${folder}${resID}_${animateName}${index}_${frame}`;
  return `Main/Unit/Textures/${path}${frameSuffix}`;
}

/** Loads one flip-book. A frame that can't be loaded is left out. */
async function loadFrames(key: string, folder: string, resID: number, config: FrameAnimationConfig): Promise<FrameAnimation> {
  const paths = Array.from({ length: config.maxFrameCount }, (_, frame) => framePath(folder, resID, config, frame));
  const loads = await Promise.allSettled(paths.map(path => resMgr.loadAssetByPath<PictureFrame>(path, key)));
  // Later frames move up into a gap: if picture 1 of 4 fails, `frames[1]` is picture 2 and the
  // length is 3, not `maxFrameCount`.
  const frames = loads.flatMap(load => (load.status === 'fulfilled' ? [load.value] : []));
  if (frames.length < paths.length) logger.warn(`${paths.length - frames.length} frames are missing beside ${paths[0]}`);
  return { config, frames };
}

/** Loads flip-books and skeletons, and shares them between units of the same resource id. */
export class UnitResManager extends Singleton<UnitResManager>() {
  /** The loaded sets. Callers count as holders from their request on, so a set isn't released while it loads. */
  private readonly sets = new Map<string, { readonly loaded: Promise<FrameSet>; holders: number }>();
  private readonly spines = new Map<number, Promise<Prefab | undefined>>();

  /** Loads a set of flip-books. Each caller must release it with `unloadAnimationFrame`. */
  async loadAnimationFrame(resID: number, category: pb.UNIT_CATEGORY, fallbackID = -1, onlyName?: string): Promise<FrameSet | undefined> {
    const source = sources.get(category);
    if (!source) return undefined;
    // The key holds neither `fallbackID` nor `onlyName`: while a set is stored, later calls get it
    // as the first call built it.
    const key = UnitAnimateModule(category, resID);
    let set = this.sets.get(key);
    if (!set) {
      const [table, folder] = source;
      // The fallback lends only its configuration; paths are still built with `resID`. A name that
      // matches nothing leaves an empty list, which is truthy and so gives an empty set instead of
      // undefined.
      const configs = (table.get(resID) ?? table.get(fallbackID))?.filter(config => !onlyName || config.animateName === onlyName);
      if (!configs) return undefined;
      set = { loaded: Promise.all(configs.map(config => loadFrames(key, folder, resID, config))), holders: 0 };
      // Stored while still loading, so that requests in the meantime share the promise.
      this.sets.set(key, set);
    }
    set.holders++;
    return set.loaded;
  }
  unloadAnimationFrame(resID: number, category: pb.UNIT_CATEGORY): void {
    const set = this.sets.get(UnitAnimateModule(category, resID));
    // The count stops at 0, and the pictures stay loaded for the next request.
    if (set && set.holders > 0) set.holders--;
  }
  /** Releases all sets without holders after `delay` seconds. */
  ReleaseAnimAssets(delay = 10): void {
    let released = 0;
    for (const [key, { holders }] of this.sets) {
      if (holders > 0) continue;
      released = resMgr.clear(key, delay, released);
      // Otherwise the next request would get the old promise, whose frames have been cleared. A
      // Map allows deleting the current entry during iteration.
      this.sets.delete(key);
    }
    logger.info(`ReleaseAnimAssets ${released}`);
  }

  /** Loads a unit's skeleton. Resolves to undefined if that fails; the next call tries again. */
  loadUnitSpine(resID: number): Promise<Prefab | undefined> {
    let loading = this.spines.get(resID);
    if (!loading) {
      loading = resMgr.loadAssetByPath<Prefab>(`Main/Unit/Spines/${resID}/Spine`, ResModule.UnitSpine).catch(error => {
        logger.error(`the skeleton of unit ${resID} can't be loaded:`, error);
        // The handler runs asynchronously, after the promise has been stored below, so the failed
        // entry isn't put back after this delete.
        this.spines.delete(resID);
        return undefined;
      });
      this.spines.set(resID, loading);
    }
    return loading;
  }
  unloadAllUnitSpine(): void {
    this.spines.clear();
    resMgr.clear(ResModule.UnitSpine);
  }
}

provide('UnitResManager', () => UnitResManager.Instance);
addMapCleaner({
  caches() {
    UnitResManager.Instance.ReleaseAnimAssets();
    UnitResManager.Instance.unloadAllUnitSpine();
  },
});
// Uses no delay, unlike map cleaning, and leaves the skeletons loaded.
MemoryUtility.pushReleaseFunc(() => UnitResManager.Instance.ReleaseAnimAssets(0));
