/*
 * Lets the player pick a teleport: tabs choose the page, a list of place sets chooses the group,
 * and the group's teleports fill the entries. `onShow` first groups the teleports of both pages
 * and finds the team's set, since the rows and heads drawn afterwards read both; then it fills
 * each page and opens the first. Picking a set refills only the open page. Entries on the chart
 * are placed after each fill and whenever the background changes size.
 */
import { pin } from '#engine/layout/pin';
import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { ListView } from '#engine/widgets/listView';
import type { Sprite } from '#engine/widgets/sprite';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { languages } from '#framework/text/languages';
import { GameMapManager } from '#map/GameMapManager';
import { idsFrom } from '#map/MapConst';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import { holdInput } from '#ui/helpers/holdInput';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { tell } from '#ui/helpers/tell';
import { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonHeadIcon } from '#ui/widgets/props/CommonHeadIcon';
import type { TabPageButton } from '#ui/widgets/tabs/TabPageButton';
import { BackHomeMenuIconView } from '../city/BackHomeMenuIconView';
import type { FunctionTeleportUnit } from './FunctionTeleportUnit';
import type { PlaceChooser } from './PlaceItemView';
import { showTeam } from './showTeam';
import { type TeleportData, TeleportModule } from './TeleportModule';
import { TeleportSelectItemView } from './TeleportSelectItemView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    TeleportSelectView: TeleportSelectView;
  }
}

const farMaps = [...idsFrom(104010101, 104010103), 104010201, ...idsFrom(104020101, 104020104), 104030101, 104030104, 104050101];
/**
 * Titles and locks are functions, so they are read each time the view is shown and not once when
 * the module loads.
 */
const pages = [
  { title: () => languages.illustrated_tab_btn_type_2_204, maps: [1, ...idsFrom(103010101, 103010104)], isOpen: () => true },
  {
    title: () => languages.illustrated_tab_btn_type_2_205,
    maps: farMaps,
    isOpen: () => TeleportModule.Instance.isTeleportationCircleUnlock(2, 1),
  },
];
/** The size of the chart to which the teleports' positions refer. */
const chart = { width: 720, height: 1280 };
const SCALE_ON_CHART = 0.8;
/** Pixels from the middle of the chart to the town at its left. On wide charts, the team's head moves to the left with the town. */
const TOWN_OFFSET = 72;
const FIRST_TELEPORT_STEP = 11;

/** Lists the teleports by sets of places. The first page shows them on a chart, the second in rows. */
export class TeleportSelectView extends BaseUIComponent implements PlaceChooser, NoviceTarget {
  tabButtons!: Part<TabPageButton[]>;
  /** The list of places on each page. */
  placeLists!: Part<ListView<number>[]>;
  /** The list of teleports on each page. */
  teleportLists!: Part<Node[]>;
  teleportItem!: Part<RowTemplate>;
  placeBg!: Part<Sprite>;
  farBg!: Part<Sprite>;
  /** The team's head on the tab of each page. Shown if the team is on the other page. */
  tabHeads!: Part<CommonHeadIcon[]>;
  /** Shows that the team is in the town, which isn't in the list. */
  townHead!: Part<CommonHeadIcon>;
  teamPlaceSet = -1;
  /**
   * Changes only when page 0 gets a group that isn't empty, so it keeps its value while the second
   * page is open.
   */
  private shownPlaceSet = 0;
  private unit!: FunctionTeleportUnit;
  private page = -1;
  /** The teleports of each page, by set of places. */
  private groups: ReadonlyMap<number, readonly TeleportData[]>[] = [];
  private entries: ReusedRows<TeleportSelectItemView>[] = [];

  override onLoad(): void {
    this.entries = this.teleportLists.map(list => new ReusedRows(list, this.teleportItem, TeleportSelectItemView));
    this.placeBg.node.on(NodeEvent.SizeChanged, this.placeOnChart, this);
  }
  override onShow(unit: FunctionTeleportUnit): void {
    this.unit = unit;
    liftTopBar(this, { hideMenu: true });
    this.groups = pages.map(({ maps }) => this.groupsOf(maps));
    const sets = this.groups.flatMap(groups => [...groups]);
    const isInTown = !BackHomeMenuIconView.getIsBack();
    // In the town no teleport stands for the team, so the first set takes that role. Elsewhere it
    // is the set with the teleport that opened the list, which `groupsOf` has just marked. If
    // there is none, -1 matches no set.
    this.teamPlaceSet = (isInTown ? sets[0] : sets.find(([, teleports]) => teleports.some(teleport => teleport.isCurrent())))?.[0] ?? -1;
    for (const [page, { title, isOpen }] of pages.entries()) {
      this.fillPage(page);
      this.tabButtons[page].setData(page, {
        btnTxt: title(),
        isLock: !isOpen(),
        btnClickCallback: () => this.showPage(page),
        lockCallback: () => tell(languages.function_teleport_locked),
      });
    }
    // Opens the first page even if the team is on the second; the head on the other tab then
    // points there.
    this.showPage(0);
  }

  private groupsOf(maps: readonly number[]): Map<number, TeleportData[]> {
    const all = maps.flatMap(mapID => [...(TeleportModule.Instance.teleportDataMap.get(mapID)?.values() ?? [])]);
    // Marks every teleport anew, because the data objects outlive the view and may still carry the
    // mark of an earlier opening.
    for (const teleport of all) teleport.setCurrentID(this.unit.UnitID, GameMapManager.Instance.CurMapManager?.MapID ?? 0);
    // A `Map` keeps the order of insertion, so this sort also orders the sets: teleports of sets
    // 3, 1, 1 give the keys 1, 3. Within a set, the unit id decides, then the power.
    all.sort((a, b) => a.PlaceSetID - b.PlaceSetID || a.UnitID - b.UnitID || a.PowerValue - b.PowerValue);
    return new Map(all.map(({ PlaceSetID }) => [PlaceSetID, all.filter(teleport => teleport.PlaceSetID === PlaceSetID)]));
  }
  private fillPage(page: number): void {
    const sets = [...this.groups[page]];
    // `findIndex` gives -1 if the team is on the other page or in the town; the first set is then
    // selected.
    const current = Math.max(
      0,
      sets.findIndex(([, teleports]) => teleports.some(teleport => teleport.isCurrent())),
    );
    const places = this.placeLists[page];
    // Rows reach this view through their list while they are bound, so the parent is set before
    // the data.
    places.setParentView(this);
    places.setDataSource(sets.map(([id]) => id));
    places.selectedId = sets.length ? current : -1;
    // Filled directly, because `placeItemSelected` works on the open page, which needn't be the
    // one filled here.
    this.showTeleports(page, sets[current]?.[1] ?? []);
  }
  private showPage(page: number): void {
    this.page = page;
    for (const [i, tab] of this.tabButtons.entries()) {
      tab.setStatus(i === page);
      // The open page shows the team's head in the list itself.
      showTeam(this.tabHeads[i], i !== page && this.groups[i].has(this.teamPlaceSet));
      this.placeLists[i].node.active = this.teleportLists[i].active = i === page;
    }
    // Must follow the change of `page`, on which the town's head depends.
    this.markTown();
    this.placeBg.node.active = page === 0;
    this.farBg.node.active = page !== 0;
  }
  private markTown(): void {
    showTeam(this.townHead, !BackHomeMenuIconView.getIsBack() && this.page === 0 && this.shownPlaceSet === this.teamPlaceSet);
  }
  private showTeleports(page: number, teleports: readonly TeleportData[]): void {
    // An empty group keeps the earlier background and set.
    if (page === 0 && teleports.length) {
      this.shownPlaceSet = teleports[0].PlaceSetID;
      void this.setSpriteFrame(this.placeBg, `${ResourceConst.TELEPORT_VIEW_PATH}1/bg/${this.shownPlaceSet}`);
    }
    this.markTown();
    this.entries[page].fill(teleports, (entry, teleport, index) => {
      entry.parentView = this;
      entry.onBindItem(index, teleport);
    });
    // A new group may leave the background's size as it is. No size event would then place the new
    // entries.
    if (page === 0) this.placeOnChart();
  }
  /** Horizontal scale of the chart. */
  get widthmultiple(): number {
    return this.placeBg.node.width / chart.width;
  }
  /** Vertical scale of the chart. */
  get hightmultiple(): number {
    return this.placeBg.node.height / chart.height;
  }
  private placeOnChart(): void {
    // At a width of 720 the shift is 0. At 1080 the scale is 1.5, which gives 72 * (1 - 1.5) =
    // -36, to the left.
    pin(this.townHead.node, { x: TOWN_OFFSET * (1 - this.widthmultiple) });
    for (const { node, place } of this.entries[0].shown) {
      // Entries are reused, so the scale is set in both cases. One without a position on the chart
      // gets its full size back and isn't moved.
      node.setScale(place ? SCALE_ON_CHART : 1);
      if (place) node.setPosition(place.x * this.widthmultiple, place.y * this.hightmultiple);
    }
  }

  getPlaceTeleports(page: 0 | 1, placeSetID: number): readonly TeleportData[] | undefined {
    return this.groups[page].get(placeSetID);
  }
  placeItemSelected(placeSetID: number): void {
    this.showTeleports(this.page, this.groups[this.page].get(placeSetID) ?? []);
  }
  /** Called when the player has chosen a teleport. */
  itemSelected(): void {
    holdInput(this);
    // The unit on the map may have been unloaded while the list was open; its button is dismissed
    // only if it is still there.
    if (this.unit.isLoad()) this.unit.dismissButton(true);
    this.close();
  }

  getNoviceStepNode(point: NoviceStartPoint, step: number): Node | undefined {
    return point === NoviceStartPoint.NoviceUpgradeHero && step === FIRST_TELEPORT_STEP ? this.teleportLists[0].children[0] : undefined;
  }
  async noviceStepNodeClickFunction(point: NoviceStartPoint, step: number): Promise<void> {
    // Runs the same handler as a tap, so a locked teleport only shows its message and the team's
    // own teleport does nothing.
    this.getNoviceStepNode(point, step)?.need(TeleportSelectItemView).onClick();
  }
}
