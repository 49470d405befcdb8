import type { Node } from '#engine/node';
import type { pb } from '#protocol/pb';

/** The cell of a hero's own piece of equipment. */
export interface ExclusiveItem {
  readonly node: Node;
  setNodeActive(active: boolean): void;
  setBaseInfo(info: ExclusiveInfo): void;
  updateItemView(qualityPath: string, iconPath: string): void;
  /** A click on it. */
  onBtnClick(): void;
}
export type ExclusiveInfo = pb.ExclusiveEquipmentBaseInfo;
