import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { MapTeleportNameMap, MapTeleportPoint } from '#map/MapConst';
import { tell } from '#ui/helpers/tell';
import type { CommonHeadIcon } from '#ui/widgets/props/CommonHeadIcon';
import { BackHomeMenuIconView } from '../city/BackHomeMenuIconView';
import { showTeam } from './showTeam';
import type { TeleportData } from './TeleportModule';
import { travelTo } from './travel';

const dragonRidge = { MapID: 1, UnitID: 14 };

/** The vertical anchor for an entry. Entries near the top of the chart hang lower, so that the tabs don't cover them. */
const anchorAt = (y: number): number => 0.58 + y / 3000;

/** A teleport in the list. */
export class TeleportSelectItemView extends BaseComponent implements ListRow<TeleportData> {
  sight!: Part<Sprite>;
  picture!: Part<Sprite>;
  nameLabel!: Part<Label>;
  powerLabel!: Part<Label>;
  tipLabel!: Part<Label>;
  /** Parent of the team's head. */
  currentMark!: Part<Node>;
  currentHead!: Part<CommonHeadIcon>;
  /** Darkens the entry and shows a lock. */
  lockedMark!: Part<Node>;
  /** The view that contains the list. Set when the entry is created. */
  parentView: { itemSelected(): void } | null = null;
  private teleport!: TeleportData;

  override onLoad(): void {
    this.addButtonEvent(this.node, this.onClick);
  }
  /** The teleport's position on the chart. Undefined on the second page, which has no chart. */
  get place(): { readonly x: number; readonly y: number } | undefined {
    return MapTeleportPoint.get(this.teleport.MapID)?.get(this.teleport.UnitID);
  }
  onBindItem(_index: number, teleport: TeleportData): void {
    const { MapID, UnitID, Unlock } = teleport;
    this.teleport = teleport;
    this.powerLabel.string = Unlock ? String(teleport.PowerValue) : '????';
    this.currentMark.active = this.isTeamHere;
    showTeam(this.currentHead, this.isTeamHere);
    this.nameLabel.string = MapTeleportNameMap.get(MapID)?.get(UnitID) ?? '';
    this.lockedMark.active = !Unlock;
    void this.setSpriteFrame(this.picture, teleport.BgSpritePath);
    this.showSight();
    this.tipLabel.string = '';
    if (MapID === dragonRidge.MapID && UnitID === dragonRidge.UnitID) void this.showDragonSeason(teleport);
  }
  private showSight(): void {
    const { place, sight, node } = this;
    const { MapID, UnitID, Unlock } = this.teleport;
    node.setAnchor(0.5, place ? anchorAt(place.y) : 0.5);
    sight.grey = !Unlock;
    void this.setSpriteFrame(sight, `${ResourceConst.TELEPORT_VIEW_PATH}sight/${MapID}/${UnitID}`);
  }
  private async showDragonSeason(teleport: TeleportData): Promise<void> {
    const isInSeason = await services.DragonNestModule.dragonNestIsStart();
    if (isInSeason && this.isValid && this.teleport === teleport) this.tipLabel.string = languages.dragon_nest_tip;
  }
  /** Whether the team is at this teleport. Always false in the town, where the list is opened from afar. */
  private get isTeamHere(): boolean {
    return BackHomeMenuIconView.getIsBack() && this.teleport.isCurrent();
  }

  onClick(): void {
    if (this.isTeamHere) return;
    if (!this.teleport.Unlock) return void tell(languages.teleportation_point_unlock);
    void travelTo(this.teleport.MapID, this.teleport.UnitID);
    this.parentView?.itemSelected();
  }
}
