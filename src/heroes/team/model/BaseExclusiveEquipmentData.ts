import { getQualityBgPath } from '#framework/util/propKinds';
import { PropPathManager } from '#items/props/PropPathManager';
import { pb } from '#protocol/pb';

const { PROP_QUALITY: Q } = pb;

/** The fields of an exclusive piece's record that the hero's data needs. */
export interface ExclusivePiece {
  getUnitID(): number;
  getLevel(): number;
  getStage(): number;
  getResID(): number;
  getPropQuality(): pb.PROP_QUALITY;
}

/** The path of the frame for a quality. Unknown qualities get the grey one. */
export const exclusiveQualityPath = (quality: pb.PROP_QUALITY): string =>
  getQualityBgPath(quality > Q.PROP_QUALITY_INIT && quality <= Q.PROP_QUALITY_PLATINUM ? quality : Q.PROP_QUALITY_GRAY);

/** The exclusive piece of equipment that a hero wears. */
export class BaseExclusiveEquipmentData {
  private baseInfo: pb.ExclusiveEquipmentBaseInfo | null = null;
  private qualityPath = '';

  init(info: pb.ExclusiveEquipmentBaseInfo | null | undefined): void {
    this.baseInfo = info ?? null;
    this.qualityPath = info ? exclusiveQualityPath(info.Quality) : '';
  }
  initWithPropData(piece: ExclusivePiece | null | undefined): void {
    if (!piece) {
      this.dispose();
      return;
    }
    const UnitID = piece.getUnitID();
    const Level = piece.getLevel();
    const Stage = piece.getStage();
    const ResID = piece.getResID();
    this.init(new pb.ExclusiveEquipmentBaseInfo({ UnitID, Level, Stage, ResID, Quality: piece.getPropQuality() }));
  }
  dispose(): void {
    this.baseInfo &&= new pb.ExclusiveEquipmentBaseInfo();
    this.qualityPath = '';
  }

  /** The piece's ids for requests to the server; null if the hero wears none. */
  getBaseInfo(): pb.ExclusiveEquipmentBaseInfo | null {
    return this.baseInfo;
  }
  /** The piece's unit id; 0 if the hero wears none. */
  getUnitID(): number {
    return this.baseInfo?.UnitID ?? 0;
  }
  getLevel(): number {
    return this.baseInfo?.Level ?? 0;
  }
  getStage(): number {
    return this.baseInfo?.Stage ?? 0;
  }
  getResID(): number {
    return this.baseInfo?.ResID ?? 0;
  }
  getQualityPath(): string {
    return this.qualityPath;
  }
  getResPath(): string | null {
    const resID = this.getResID();
    return resID ? PropPathManager.Instance.getPropPathByType(pb.PROP_TYPE.PROP_TYPE_CONSUME_EXCLUSIVE_EQUIP_CLIP, resID) : null;
  }
}
