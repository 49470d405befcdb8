import type { TeamUnit } from '#battle/units/hero/TeamUnit';
import { nameClass } from '#framework/base/classNames';
import { BaseMapView } from '#map/BaseMapView';

/** A map view that only needs the path of its tile map and the size of its collision area. */
export class ModeMapView extends BaseMapView {
  tileMapPath = '';
  /** Width and height of the collision area around the team; 0 for the default. Set on maps where units also fight far from the team. */
  collisionSize = 0;
  /** Height of the collision area, if it differs from the width. */
  collisionHeight = 0;

  override getTiledMapResPath(): string {
    return this.tileMapPath + this._mapID;
  }

  protected override _onAddTeamUnit(team: TeamUnit): void {
    if (this.collisionSize) team.getCollisionTreeNode().setSize(this.collisionSize, this.collisionHeight || this.collisionSize);
  }

  protected override _initCollision(): void {
    super._initCollision(this.collisionSize > 0);
  }
}
nameClass('ModeMapView', ModeMapView);
