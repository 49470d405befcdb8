import { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { type Tween, tween } from '#engine/animation/tween';
import type { Prefab } from '#engine/assets/prefab';
import { type Node, NodeEvent, type Point } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Sprite } from '#engine/widgets/sprite';
import { AudioManager } from '#framework/audio/AudioManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { services } from '#framework/services';
import type { FunctionUnit } from '../unitKinds';
import { MapOverlay } from './MapOverlay';
import type { MapSignPlacer } from './MapSignPlacer';

/** Buildings with an opening animation, by unit id: the prefix of the prefab's name, and the door's offset from the building's centre. */
const doors: Readonly<Record<number, readonly [name: string, x: number, y: number] | undefined>> = {
  4000003: ['Pub', 19, -10],
  4000012: ['Arena', 19, -8],
  4000013: ['Tower', 18, -9],
  4000016: ['DragonNest', -20, -60],
  4000018: ['DragonNest', -30, -3],
};
/** Direction in which the arrow's picture points, in degrees. */
export const ARROW_PICTURE_ANGLE = -140;
/** Pixels of the map between the team and the arrow. Any farther, a phone's menu would cover the arrow. */
export const ARROW_DISTANCE = 234;
/** Cosine of the smallest angle at which two arrows don't touch. */
const APART_COSINE = 0.9;

type Building = Pick<FunctionUnit, 'UnitID' | 'IndexID' | 'getSpriteCenterWorldPos'>;

/** Elements over the map other than unit buttons: opening buildings, the arrow around the team, and the button to the next floor. */
export class MapElementView extends MapOverlay {
  /** Parent of the arrow and the chest. It stays at the team. */
  chestParentNode!: Part<Node>;
  imgArrow!: Part<Sprite>;
  chestNode!: Part<Node>;
  arrowRotation!: Part<Node>;
  signs!: Part<MapSignPlacer>;
  /** The button to the next floor. */
  dungeonTeleportBtn!: Part<Button>;
  /** Running opening animations, by the unit's unique id. */
  private readonly openings = new Map<number, Node>();
  private arrowTween: Tween<Node> | null = null;
  private arrowAngle = 0;

  override onLoad(): void {
    this.followCamera();
    this.dungeonTeleportBtn.node.on(NodeEvent.Click, this.onTeleportClick, this);
  }
  /** Updates the arrow in each frame, since the camera may move and zoom independently of the team. */
  override lateUpdate(): void {
    if (this.chestParentNode.active) this.followTeam();
  }
  private followTeam(): void {
    const team = services.GameMapManager.CurMapView?.getTeamUnit()?.node;
    if (!team || !this.camera) return;
    this.placeOver(this.chestParentNode, team.toWorld(0, 0));
    this.chestParentNode.scale = this.camera.ratioToUI;
    const { teamArrow } = this;
    if (teamArrow) teamArrow.visible = Math.cos(((teamArrow.angle + 90 - this.arrowAngle) * Math.PI) / 180) < APART_COSINE;
  }
  /** The team's own arrow, which shows the steered direction. It is hidden if the other arrow points the same way. */
  private get teamArrow(): Node | undefined {
    return services.GameMapManager.CurMapView?.getTeamUnit()?.node?.child('arrowNode');
  }
  protected override staysOverMap(child: Node): boolean {
    return child.active && child !== this.chestParentNode;
  }
  clearAllElements(): void {
    this.hideChestArrow();
    for (const node of this.openings.values()) node.destroy();
    this.openings.clear();
    this.dungeonTeleportBtn.node.active = false;
  }

  // --- a building opens

  /**
   * Plays the opening animation. The caller listens for its event "appear" to complete the unlocking. Rejects if the prefab can't be
   * loaded.
   */
  async playBuildingAnimationAt(unit: Building, onComplete?: (player: SkeletonPlayer) => void): Promise<SkeletonPlayer> {
    const [name = '', x = 0, y = 0] = doors[unit.UnitID] ?? [];
    const prefab = await this.loadAssetByPath<Prefab>(`Main/Operation/Prefabs/${name}BuildingSpine`);
    this.removeBuildingAnimation(unit);
    const node = this.node.add(prefab.instantiate());
    this.openings.set(unit.IndexID, node);
    const centre = unit.getSpriteCenterWorldPos();
    this.placeOver(node, { x: centre.x + x, y: centre.y + y });
    // The animation covers the building, so it needs the map's scale.
    node.scale = this.camera?.ratioToUI ?? 1;
    AudioManager.Instance.playSoundWithPath(name ? AudioNames.COMMON_DOOR_OPEN : AudioNames.COMMON_BUILDING_BUILD);
    const player = node.need(SkeletonPlayer);
    player.onComplete = () => onComplete?.(player);
    player.setAnimation(0, 'appear');
    return player;
  }
  removeBuildingAnimation({ IndexID }: Pick<Building, 'IndexID'>): void {
    this.openings.get(IndexID)?.destroy();
    this.openings.delete(IndexID);
  }

  // --- the arrow; angles are degrees from the right, counter-clockwise

  showChestArrow(angle: number): void {
    this.showArrow(angle, ARROW_DISTANCE, true);
  }
  showArrow(angle: number, distance = ARROW_DISTANCE, isToChest = false): void {
    this.hideChestArrow();
    this.imgArrow.node.x = distance;
    this.chestNode.active = isToChest;
    this.arrowAngle = angle;
    this.arrowRotation.angle = angle - ARROW_PICTURE_ANGLE;
    // Keeps the chest upright while the arrow turns.
    this.chestNode.angle = -angle;
    this.signs.isBound = distance < ARROW_DISTANCE;
    this.followTeam();
    this.chestParentNode.active = true;
    this.imgArrow.node.opacity = 0;
    this.arrowTween = tween(this.imgArrow.node)
      .to(0.5, { opacity: 255 }, 'sineInOut')
      .delay(3)
      .call(() => this.hideChestArrow())
      .start();
  }
  /** Shows or hides the arrow. It must be hidden while the camera is away from the team. */
  setArrowVisible(isVisible: boolean): void {
    this.chestParentNode.visible = isVisible;
  }
  /** Hides the arrow, whether or not it points at a chest. */
  hideChestArrow(): void {
    this.arrowTween?.stop();
    this.arrowTween = null;
    this.chestParentNode.active = false;
    const { teamArrow } = this;
    if (teamArrow) teamArrow.visible = true;
  }

  // --- the next floor

  /** Shows the button to the next floor. */
  activeDungeonTeleportAtPos(worldPoint: Readonly<Point>): void {
    const button = this.dungeonTeleportBtn;
    this.placeOver(button.node, worldPoint);
    button.node.scale = this.camera?.ratioToUI ?? 1;
    button.node.active = true;
    button.interactable = true;
  }
  private async onTeleportClick(): Promise<void> {
    const button = this.dungeonTeleportBtn;
    button.interactable = false;
    if (await services.GameMapManager.CurMapManager?.enterNextFloor()) button.node.active = false;
    else button.interactable = true;
  }
}
