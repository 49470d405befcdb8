import { ClipAnimationEvent } from '#engine/animation/clipAnimation';
import type { Prefab } from '#engine/assets/prefab';
import { type Node, NodeEvent } from '#engine/node';
import { nameClass } from '#framework/base/classNames';
import type { pb } from '#protocol/pb';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import { MapButtonStyle } from '#ui/lists/MapButtonStyle';
import type { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import type { FunctionUnit } from '../unitKinds';
import { MapButtonItem } from './MapButtonItem';
import { MapOverlay } from './MapOverlay';
import { type ButtonTarget, leavingCircle, noviceTarget } from './noviceTargets';

/** Milliseconds for which a removed button is kept, in case the team returns. */
const KEEP_MILLISECONDS = 10_000;

const clipsOf = (style: MapButtonStyle): string => (style === MapButtonStyle.MARK ? 'BuildingButton' : 'BuildingButton02');

interface Entry {
  readonly item: MapButtonItem;
  readonly unit: FunctionUnit;
  readonly style: MapButtonStyle;
  /** True once the button fades out. It is then kept for a while. */
  isRemoved: boolean;
  timer?: ReturnType<typeof setTimeout>;
  /** Callbacks for the end of the button's appearance. */
  readonly callbacks: (() => void)[];
}

/** The buttons over function units near the team. */
export class MapButtonView extends MapOverlay implements NoviceTarget {
  private readonly prefabs = new Map<MapButtonStyle, Prefab>();
  /** Buttons by their unit's unique id. */
  private readonly entries = new Map<number, Entry>();

  override onLoad(): void {
    this.loadPrefabs().catch(error => this.logger.error(error));
  }
  private async loadPrefabs(): Promise<void> {
    for (const style of Object.values(MapButtonStyle))
      this.prefabs.set(style, await this.loadAssetByPath<Prefab>(`Main/Operation/Prefabs/BuildingButton0${style}`));
    if (this.isValid) this.followCamera();
  }
  override onDestroy(): void {
    super.onDestroy();
    for (const { timer } of this.entries.values()) clearTimeout(timer);
  }

  /**
   * Adds a unit's button. `onShown` is called when the button has appeared. If the layer hasn't loaded yet, it is called at once and the
   * method returns false.
   */
  addButton(unit: FunctionUnit, onShown?: () => void): boolean {
    const style = unit.mapButtonStyle();
    const prefab = this.prefabs.get(style);
    if (!this.camera || !prefab) {
      onShown?.();
      return false;
    }
    const known = this.entries.get(unit.IndexID);
    // A unit that was created again has the same id, but needs a new button.
    const entry = known?.style === style && known.unit === unit ? known : this.make(unit, style, prefab);
    clearTimeout(entry.timer);
    entry.isRemoved = false;
    if (onShown) entry.callbacks.push(onShown);
    entry.item.node.active = true;
    this.place(entry);
    entry.item.animation.play(`${clipsOf(style)}_appear`);
    return true;
  }
  private make(unit: FunctionUnit, style: MapButtonStyle, prefab: Prefab): Entry {
    this.removeButton(unit, true);
    const item = this.node.add(prefab.instantiate()).need(MapButtonItem);
    const entry: Entry = { item, unit, style, isRemoved: false, callbacks: [] };
    this.entries.set(unit.IndexID, entry);
    item.setData(unit);
    item.button.node.on(NodeEvent.Click, () => void unit.unitButtonOnClick());
    item.animation.on(ClipAnimationEvent.Finished, () => this.onClipEnd(entry));
    return entry;
  }
  private place({ item, unit }: Entry): void {
    this.placeOver(item.node, unit.Unlock ? unit.getButtonWorldPos() : unit.getLockButtonWorldPos());
  }
  private onClipEnd(entry: Entry): void {
    if (entry.isRemoved) {
      entry.item.node.active = false;
      entry.timer = setTimeout(() => this.removeButton(entry.unit, true), KEEP_MILLISECONDS);
    } else for (const onShown of entry.callbacks.splice(0)) onShown();
  }

  removeButton({ IndexID }: FunctionUnit, immediate = false): void {
    const entry = this.entries.get(IndexID);
    if (entry && immediate) {
      clearTimeout(entry.timer);
      this.entries.delete(IndexID);
      entry.item.node.destroy();
    } else if (entry && !entry.isRemoved) {
      entry.isRemoved = true;
      entry.callbacks.length = 0;
      entry.item.animation.play(`${clipsOf(entry.style)}_disappear`);
    }
  }
  hasButton({ IndexID }: FunctionUnit): boolean {
    return this.entries.get(IndexID)?.isRemoved === false;
  }
  removeAllButtons(): void {
    for (const { unit } of [...this.entries.values()]) this.removeButton(unit, true);
    this.showAllButton();
  }
  /** Hides all buttons, including those that are added meanwhile. */
  hideAllButton(): void {
    this.node.active = false;
  }
  /** Shows all buttons that haven't been removed. */
  showAllButton(): void {
    this.node.active = true;
    for (const entry of this.entries.values()) if (!entry.isRemoved) this.place(entry);
  }

  tweenCount({ IndexID }: FunctionUnit, seconds: number): void {
    this.entries.get(IndexID)?.item.tweenCount(seconds);
  }
  /** Returns the unit's button, even if the button is hidden. */
  getFunctionUnitButton(unitID: number, type: pb.FUNCTION_UNIT_TYPE): MapButtonItem | undefined {
    return this.find({ type, unitID })[0]?.item;
  }

  // --- targets of the tutorial

  getNoviceStepNode(start: NoviceStartPoint, step: number): Node | undefined {
    return this.find(noviceTarget(start, step))[0]?.item.button.node;
  }
  async noviceStepNodeClickFunction(start: NoviceStartPoint, step: number): Promise<void> {
    this.tap(noviceTarget(start, step));
  }
  /** Taps the button of the circle that leads out of the tutorial's map. */
  functionUnitUnitButtonOnClick(): void {
    this.tap(leavingCircle);
  }
  private tap(target: ButtonTarget | undefined): void {
    for (const { unit } of this.find(target)) if (target?.tap) unit[target.tap]?.();
  }
  private find(target: ButtonTarget | undefined): Entry[] {
    return [...this.entries.values()].filter(({ unit, item }) => {
      if (unit.UnitType !== target?.type) return false;
      return 'unitID' in target ? unit.UnitID === target.unitID : unit.BuildType === target.building && item.node.activeInHierarchy;
    });
  }
}
nameClass('MapButtonView', MapButtonView);
