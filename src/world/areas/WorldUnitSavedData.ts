import { BaseUnitSaveData } from '#map/areas/BaseUnitSaveData';

export class WorldUnitSavedData extends BaseUnitSaveData {
  /** Of a place's chest. */
  ChestID = 0;
  /** Of a monster's chest: who dropped it. */
  FormMonsterUnitID = 0;
}
