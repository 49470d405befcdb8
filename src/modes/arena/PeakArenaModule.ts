import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';

declare module '#framework/services' {
  interface Services {
    PeakArenaModule: PeakArenaModule;
  }
}

/** Stand-in until there is a peak arena: its season has not begun. */
export class PeakArenaModule extends BaseModule<PeakArenaModule>() {
  readonly Data = {
    getSeasonStatus: (): pb.PEAK_ARENA_STATUS_TYPE => pb.PEAK_ARENA_STATUS_TYPE.PEAK_ARENA_STATUS_INIT,
    getSeasonStatusTime: (): number => 0,
  };

  peakSystemIsOpen(): boolean {
    return false;
  }
  async peakSeasonIsStart(): Promise<boolean> {
    return false;
  }
}
provide('PeakArenaModule', () => PeakArenaModule.Instance);
