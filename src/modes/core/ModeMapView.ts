import type { TeamUnit } from '#battle/units/hero/TeamUnit';
import { nameClass } from '#framework/base/classNames';
import { BaseMapView } from '#map/BaseMapView';

/** The view of a map that needs nothing of its own but the beginning of its path. */
export class ModeMapView extends BaseMapView {
  tileMapPath = '';
  /** Where units fight also far from the team: width and height of what collides. */
  collisionSize = 0;
  /** Where it is less high than wide. */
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
