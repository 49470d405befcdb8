import { getQualityBgPath } from '#framework/util/propKinds';
import { PropPathManager } from '#items/props/PropPathManager';
import { pb } from '#protocol/pb';

const { PROP_QUALITY: Q } = pb;

/** The fields of a piece's full record that are read here. */
export interface ExclusivePiece {
  getUnitID(): number;
  getLevel(): number;
  getStage(): number;
  getResID(): number;
  getPropQuality(): pb.PROP_QUALITY;
}

/** The frame for a quality; gray if the quality is unknown. */
export const exclusiveQualityPath = (quality: pb.PROP_QUALITY): string =>
  getQualityBgPath(quality > Q.PROP_QUALITY_INIT && quality <= Q.PROP_QUALITY_PLATINUM ? quality : Q.PROP_QUALITY_GRAY);

/** The exclusive piece that a hero wears. */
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

  /** The identity of the piece, for requests to the server. */
  getBaseInfo(): pb.ExclusiveEquipmentBaseInfo | null {
    return this.baseInfo;
  }
  /** The unit id of the piece; 0 if the hero wears none. */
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
