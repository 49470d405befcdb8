import { mapDelayCall, stopMapTimer } from '../MapGameTime';
import { UNIT_AREA_RELEASE_DELAY } from '../unitWords';
import type { AreaChange } from './BaseAreaManager';

/** Creates and releases the units of an area. */
interface AreaOwner {
  loadNewAreaUnit(areaID: number): void;
  releaseAreaUnit(areaID: number): void;
  setAreaUnitReleaseReady(areaID: number, ready: boolean): void;
  isAreaShowing(areaID: number): boolean;
}

const PRESENT = -1;
/** Seconds between the releases of two areas that were left at the same time. */
const STAGGER_SECONDS = 0.02;

/** Keeps track of loaded areas. An area that the team has left stays loaded for a while, in case the team returns. */
export class LoadedAreas {
  /** `PRESENT` or the id of the release timer, by area. */
  private readonly entries = new Map<number, number>();
  /** Areas loaded for a preview. The value is true if the preview has loaded them, and false if they were still loaded. */
  private readonly previewed = new Map<number, boolean>();
  private readonly owner: AreaOwner;

  constructor(owner: AreaOwner) {
    this.owner = owner;
  }

  has(areaID: number): boolean {
    return this.entries.has(areaID);
  }
  markLoaded(areaID: number): void {
    this.stopRelease(areaID);
    this.entries.set(areaID, PRESENT);
  }
  markReleased(areaID: number): void {
    this.stopRelease(areaID);
    this.entries.delete(areaID);
  }

  change({ newAreaList, releaseAreaList }: AreaChange): void {
    for (const [i, areaID] of releaseAreaList.entries()) this.leave(areaID, STAGGER_SECONDS * i);
    for (const areaID of newAreaList) this.enter(areaID);
  }
  releaseAll(): void {
    for (const areaID of [...this.entries.keys()]) this.owner.releaseAreaUnit(areaID);
    this.previewed.clear();
  }

  preview(areaID: number): void {
    if (!areaID || this.entries.get(areaID) === PRESENT) return;
    this.previewed.set(areaID, !this.entries.has(areaID));
    this.enter(areaID);
  }
  endPreview(areaID: number): void {
    const wasLoadedByPreview = this.previewed.get(areaID);
    if (!this.previewed.delete(areaID) || this.owner.isAreaShowing(areaID)) return;
    if (wasLoadedByPreview) this.owner.releaseAreaUnit(areaID);
    else this.leave(areaID, 0);
  }

  private enter(areaID: number): void {
    const entry = this.entries.get(areaID);
    if (entry === undefined) this.owner.loadNewAreaUnit(areaID);
    else if (entry !== PRESENT) {
      this.markLoaded(areaID);
      this.owner.setAreaUnitReleaseReady(areaID, false);
    }
  }
  private leave(areaID: number, extraDelay: number): void {
    this.stopRelease(areaID);
    this.owner.setAreaUnitReleaseReady(areaID, true);
    this.entries.set(
      areaID,
      mapDelayCall(() => this.owner.releaseAreaUnit(areaID), UNIT_AREA_RELEASE_DELAY + extraDelay),
    );
  }
  private stopRelease(areaID: number): void {
    const entry = this.entries.get(areaID);
    if (entry !== PRESENT) stopMapTimer(entry);
  }
}
