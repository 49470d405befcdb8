/*
 * Draws one row of the list of place sets and passes its clicks on to the view around the list.
 * Binding stores the set's id first, because the click handler and the selection state both read
 * it from there. The view is looked up through the list at each use, so a row without a list loads
 * no picture and ignores clicks.
 */
import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { ListView } from '#engine/widgets/listView';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { MapPlaceSetNameMap } from '#map/MapConst';
import type { CommonHeadIcon } from '#ui/widgets/props/CommonHeadIcon';
import { showTeam } from './showTeam';

/** Sets of places from this id on are on the second page of the list. */
const FIRST_FAR_SET = 100;

/** The view that contains the list. */
export interface PlaceChooser {
  getPlaceTeleports(page: 0 | 1, placeSetID: number): readonly { readonly BgSpritePath: string }[] | undefined;
  placeItemSelected(placeSetID: number): void;
  /** The set of places where the team is. */
  readonly teamPlaceSet: number;
}

/** One set of places in the list of teleports. */
export class PlaceItemView extends BaseComponent implements ListRow<number> {
  placeName!: Part<Label>;
  bgSprite!: Part<Sprite>;
  chosenMark!: Part<Node>;
  teamHead!: Part<CommonHeadIcon>;
  list?: ListView<number>;
  listId?: number;
  private placeSetID = 0;

  private get parentView(): PlaceChooser | undefined {
    return this.list?.getParentView<PlaceChooser>();
  }

  override onLoad(): void {
    this.node.on(NodeEvent.Click, () => this.parentView?.placeItemSelected(this.placeSetID));
  }
  onBindItem(_index: number, placeSetID: number): void {
    this.placeSetID = placeSetID;
    this.placeName.string = MapPlaceSetNameMap.get(placeSetID) ?? '';
    // Binding a row to another set must also redraw its selection state. This has to follow the
    // assignment of `placeSetID`, which is compared with the team's set.
    this.onSelectItem(this.list?.selectedId === this.listId);
    // Id 99 is looked up on page 0, id 100 on page 1. A set without teleports leaves the picture
    // as it was.
    const first = this.parentView?.getPlaceTeleports(placeSetID >= FIRST_FAR_SET ? 1 : 0, placeSetID)?.[0];
    if (first) void this.setSpriteFrame(this.bgSprite, first.BgSpritePath);
  }
  onSelectItem(selected: boolean): void {
    this.node.need(Button).interactable = !selected;
    this.chosenMark.active = selected;
    showTeam(this.teamHead, !selected && this.parentView?.teamPlaceSet === this.placeSetID);
  }
}
