import { BaseModule } from '#net/BaseModule';

/** Stand-in until there is a training ground. */
export class TrainingModule extends BaseModule<TrainingModule>() {
  readonly Data = { CurIndexAdvance: 0 };

  async getTrainingList(): Promise<void> {}
}
