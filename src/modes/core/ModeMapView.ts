import type { TeamUnit } from '#battle/units/hero/TeamUnit';
import { nameClass } from '#framework/base/classNames';
import { BaseMapView } from '#map/BaseMapView';

/** The view of a map that needs nothing of its own but the path of its tile map. */
export class ModeMapView extends BaseMapView {
  tileMapPath = '';
  /** The width and height of the area in which units collide. Set for maps where they also fight far from the team. */
  collisionSize = 0;
  /** The height of that area, where it differs from the width. */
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
