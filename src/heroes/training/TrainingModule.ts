import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';

declare module '#framework/services' {
  interface Services {
    TrainingModule: TrainingModule;
  }
}

/** Stand-in until there is a training ground. */
export class TrainingModule extends BaseModule<TrainingModule>() {
  readonly Data = { CurIndexAdvance: 0 };

  async getTrainingList(): Promise<void> {}
  reddotCheck(): void {}
  getCurIndexByType(_advanced: boolean): number {
    return 0;
  }
  getConsumeByIndex(_index: number, _advanced: boolean): { getPropCount(): number } | undefined {
    return undefined;
  }
}
provide('TrainingModule', () => TrainingModule.Instance);
