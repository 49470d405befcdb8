import type { Node } from '#engine/node';
import type { FrameTarget, PNComponent } from '#framework/base/PNComponent';

/** What the widgets ask of rooms that aren't built yet. Whoever builds one of them takes its entry over: the type then comes from the real thing. */
declare module '#framework/services' {
  interface Services {
    UserTitleHelpTool: {
      /** Rows of `UserTitle` by the title's item id. */
      readonly ConfigDic: ReadonlyMap<number, object>;
      SetUrl(titleId: number, sprite: FrameTarget, owner: PNComponent): void;
    };
  }
}

/** The cell of a hero's own piece of equipment. */
export interface ExclusiveItem {
  readonly node: Node;
  setNodeActive(active: boolean): void;
  setBaseInfo(info: ExclusiveInfo): void;
  updateItemView(qualityPath: string, iconPath: string): void;
  /** A click on it. */
  onBtnClick(): void;
}
export interface ExclusiveInfo {
  readonly Quality: number;
  readonly ResID: number;
}
