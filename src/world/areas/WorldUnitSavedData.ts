import { BaseUnitSaveData } from '#map/areas/BaseUnitSaveData';

export class WorldUnitSavedData extends BaseUnitSaveData {
  /** The id of a place's chest. */
  ChestID = 0;
  /** The unit id of the monster that dropped this chest. */
  FormMonsterUnitID = 0;
}
