import { type Node, NodeEvent, type Point, TransformPart } from '#engine/node';
import { PNComponent } from '#framework/base/PNComponent';
import { services } from '#framework/services';
import { type GameMapCamera, MAP_RESIZED } from '../GameMapCamera';

/** A layer of the interface whose nodes stay at points of the map. They are placed once and then moved with the camera. */
export abstract class MapOverlay extends PNComponent {
  protected camera: GameMapCamera | null = null;

  protected staysOverMap(_child: Node): boolean {
    return true;
  }

  protected followCamera(): void {
    this.camera = services.GameMapManager.GameMapCamera;
    this.camera.node.on(NodeEvent.TransformChanged, this.onCameraMoved, this);
    this.camera.node.on(MAP_RESIZED, this.onMapResized, this);
  }
  override onDestroy(): void {
    this.camera?.node.offTarget(this);
  }

  protected placeOver(node: Node, worldPoint: Readonly<Point>): void {
    const at = node.parent && this.camera?.toUI(worldPoint, node.parent);
    if (at) node.setPosition(at.x, at.y);
  }
  private onCameraMoved(part: number): void {
    if (!this.camera || !(part & TransformPart.Position)) return;
    const { x, y } = this.camera.getDeltaMove();
    const ratio = this.camera.ratioToUI;
    for (const node of this.node.children) if (this.staysOverMap(node)) node.setPosition(node.x - x * ratio, node.y - y * ratio);
  }
  /** Scales the nodes' positions when the zoom changes. That is enough, since the layer is centred on the screen. */
  private onMapResized(times: number): void {
    for (const node of this.node.children) if (this.staysOverMap(node)) node.setPosition(node.x * times, node.y * times);
  }
}
