/*
 * Shows the figures of the current floor and lets collected items fly into the bag button. It
 * keeps no figures of its own: each change event makes it read them again from the floor, so it
 * can stay open while one floor replaces another. The flying pictures are nodes borrowed from the
 * unit pool, and each goes back there when it arrives or when the view closes.
 */
import { UnitPoolManager } from '#battle/display/UnitPoolManager';
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import { stopTweens, tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { Sprite } from '#engine/widgets/sprite';
import { EventEnum } from '#framework/lists/EventEnum';
import { GameMapManager } from '#map/GameMapManager';
import { untilEvent } from '#ui/helpers/animationWaits';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { CommonAnimationHelper } from '#ui/widgets/motion/CommonAnimationHelper';
import { currentFloor } from './DungeonMapManager';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    DungeonMainView: DungeonMainView;
  }
}

/** The display over a dungeon, open for the whole run. */
export class DungeonMainView extends BaseUIComponent {
  dungeonName!: Part<Label>;
  dungeonDifficulty!: Part<Label>;
  propCount!: Part<Label>;
  floorText!: Part<Label>;
  monsterCount!: Part<Label>;
  bossCount!: Part<Label>;
  monsterNode!: Part<Node>;
  bossNode!: Part<Node>;
  btnBag!: Part<BaseButton>;
  btnExit!: Part<BaseButton>;
  /** Shows that heroes fight automatically. A tap has no effect. */
  btnAutoFight!: Part<BaseButton>;
  hitAnimation?: Part<ClipAnimation>;

  /**
   * Nodes that are still in the air. They belong to the pool, so each must leave this set through
   * endFlight.
   */
  private readonly flights = new Set<Node>();

  override onLoad(): void {
    this.btnBag.addClick(() => GameViewCtrl.Instance.showDungeonBagView());
    this.btnAutoFight.addClick(() => {});
    this.btnExit.addClick(() => {
      // The map stands still while the player decides. DungeonExitView asks the floor to resume
      // when it closes.
      GameMapManager.Instance.pauseMapView();
      void GameViewCtrl.Instance.showDungeonExitView();
    });
  }

  /** Listens for the floor's events, since the floor doesn't exist yet when the view opens. */
  override onShow(): void {
    this.addEvent(EventEnum.DUNGEON_UI_DATA_CHANGED, this.updateUI);
    this.addEvent(EventEnum.DUNGEON_PLAY_COLLECT_EFFECT, this.flyIntoBag);
  }

  override onClose(): void {
    this.offEvent();
    // Returns pictures that haven't arrived yet. A Set allows the current entry to be removed
    // during the loop, as endFlight does.
    for (const flight of this.flights) this.endFlight(flight);
  }

  updateUI(): void {
    const floor = currentFloor();
    if (!floor) return;
    // Counts bag cells, not items, so a stack that fits into one cell adds 1.
    this.propCount.string = `x${floor.getDroppedPropSize()}`;
    this.floorText.string = `${floor.getDungeonFloorIndex()}F`;
    // A counter without anything to count is hidden, so a floor without bosses doesn't show "0/0".
    this.monsterNode.active = floor.getMonsterCount() > 0;
    this.bossNode.active = floor.getBossCount() > 0;
    this.monsterCount.string = `${floor.getKilledMonsterCount()}/${floor.getMonsterCount()}`;
    this.bossCount.string = `${floor.getKilledBossCount()}/${floor.getBossCount()}`;
    this.dungeonDifficulty.string = floor.getDungeonDescription();
    this.dungeonName.string = floor.getDungeonName();
  }

  private flyIntoBag(icon: Node): void {
    const bag = this.btnBag.node;
    // The icon lies in the map's world and the bag in the UI, so the start is converted into the
    // space of the bag's parent, where the tween's target is given too.
    const from = bag.parent && GameMapManager.Instance.GameMapCamera.toUI(icon.worldPosition, bag.parent);
    const flight = from && UnitPoolManager.Instance.getLootItemNode();
    const picture = flight?.child('Sprite');
    if (!from || !flight || !picture) return;
    picture.need(Sprite).frame = icon.need(Sprite).frame;
    picture.setSize(icon.width, icon.height);
    bag.parent?.add(flight);
    flight.setPosition(from.x, from.y);
    Object.assign(flight, { scale: 0.8, angle: icon.angle, active: true });
    // The copy takes over from here; with both visible the item would appear twice.
    icon.active = false;
    this.flights.add(flight);
    tween(flight)
      .to(0.7, { x: bag.x, y: bag.y, scale: 0.7 }, 'cubicIn')
      .call(() => {
        this.endFlight(flight);
        void this.flashBag();
      })
      .start();
  }

  /**
   * Stops the tween before the node goes back, since it would otherwise go on moving a node that
   * the pool may have lent out again. Scale, angle and visibility are reset for the next user.
   */
  private endFlight(flight: Node): void {
    this.flights.delete(flight);
    stopTweens(flight);
    Object.assign(flight, { scale: 1, angle: 0, active: false });
    UnitPoolManager.Instance.recycleLootItemNode(flight);
  }

  private async flashBag(): Promise<void> {
    const flash = this.hitAnimation;
    // Without the clip the bag icon's own motion is left out as well.
    if (!flash) return;
    flash.node.active = true;
    flash.play();
    CommonAnimationHelper.iconCollectedAnimation(this.btnBag.node);
    if (await untilEvent(flash)) flash.node.active = false;
  }
}
