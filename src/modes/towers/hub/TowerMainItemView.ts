/*
 * Draws one floor of a tower as locked, passed or current, and offers the single steps by which a
 * climb turns one state into the next. Binding compares the item's floor with the tower's current
 * floor, resets the whole row and then draws the final state, partly with the same steps the climb
 * uses. The steps also clear flags on the shared item, so that binding the row again during or
 * after a climb gives the state already reached. The tower's data comes from one of two modules,
 * chosen by the item's type.
 */
import type { HeroFigure } from '#battle/display/HeroFigure';
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { sufficiencyColour } from '#modes/core/rangeText';
import { ElementTowerModule } from '#modes/towers/ElementTowerModule';
import { TrialTowerModule } from '#modes/towers/TrialTowerModule';
import { pb } from '#protocol/pb';
import type { BaseTowerData } from '../data/BaseTowerData';
import { floorLabel, TowerItemData } from '../data/TowerItemData';
import { TRIAL_TOWER_NOT_AVATOR_VALUE } from '../data/TrialTowerConst';

/** A floor on a tower's page. The list draws its final state; `TowerClimb` calls the steps of the animation. */
export class TowerMainItemView extends BaseComponent implements ListRow<TowerItemData> {
  storey!: Part<Sprite>;
  foundation!: Part<Sprite>;
  namesNode!: Part<Node>;
  tittleTowerName!: Part<Label>;
  tittleName!: Part<Label>;
  powerNode!: Part<Node>;
  recommandPower!: Part<Label>;
  selfPower!: Part<Label>;
  rewards!: Part<RewardStrip>;
  figures!: Part<HeroFigure[]>;
  rewardBoxAni!: Part<ClipAnimation>;
  passedNode!: Part<ClipAnimation>;
  passedText!: Part<Label>;
  notPassedBg!: Part<Node>;
  fireNode!: Part<Node>;
  effect!: Part<SkeletonPlayer>;

  /**
   * A blank item stands in until the first binding, so that the getter and the steps have
   * something to read.
   */
  private item = new TowerItemData();

  private get tower(): BaseTowerData {
    return (this.item.elementTowerType ? ElementTowerModule : TrialTowerModule).Instance.Data;
  }

  override onLoad(): void {
    // Keeps the figures current when the player's power changes while the row is on screen.
    this.addEvent(EventEnum.TRIAL_TOWER_POWER_CHANGED, this.showPower);
  }

  onBindItem(_index: number, item: TowerItemData): void {
    this.item = item;
    const { currentFloor } = this.tower;
    // With current floor 5, floor 6 is locked and floor 4 is passed. Floor 5 is neither, unless
    // useLockState draws it as locked for a climb that has yet to unlock it.
    const isLocked = item.useLockState || item.floor > currentFloor;
    const isPassed = item.floor < currentFloor;
    void this.setSpriteFrame(this.storey, `System/Tower/Textures/Storey/${item.elementTowerType}`);
    this.foundation.node.active = item.floor === 1;
    if (item.floor === 1) void this.setSpriteFrame(this.foundation, `System/Tower/Textures/Foundation/${item.elementTowerType}`);
    this.tittleTowerName.string = item.getEnemyName();
    this.tittleName.string = floorLabel(item.floor);
    this.namesNode.active = !isPassed;
    // The item can hold back the passed mark, so that stamp() can bring it in with an animation.
    this.passedNode.node.active = isPassed && !item.strightDisablePassNode;
    this.passedText.string = item.isTreasure ? languages.trial_tower_passed : languages.common_btn_cliamed;
    this.notPassedBg.active = isLocked;
    // unlock() fades this cover to 0, so a row that is bound again needs its full opacity back.
    this.notPassedBg.opacity = 255;
    // Rows are bound to one floor after another, so whatever the last one showed is switched off
    // before the new state is drawn.
    this.powerNode.active = this.rewards.node.active = this.rewardBoxAni.node.active = this.fireNode.active = false;
    for (const figure of this.figures) void figure.show(0);
    this.effect.node.active = false;
    if (isLocked) this.playLock(item.getIdleLockSpineName(), true);
    else if (isPassed) this.showBox();
    else {
      this.light();
      for (const slot of this.figures.keys()) this.showEnemy(slot);
      this.showRewards(false);
    }
  }

  /**
   * An item without an animation name hides the effect, rather than leaving the previous animation
   * running.
   */
  private playLock(animation: string | undefined, loops: boolean): void {
    this.effect.node.active = !!animation;
    if (animation) this.effect.setAnimation(0, animation, loops);
  }

  // --- steps of the climb

  /** Marks the floor as passed. */
  stamp(): void {
    // Cleared on the item too, not just in the row: a later binding then keeps the mark.
    this.item.strightDisablePassNode = false;
    this.passedNode.node.active = true;
    this.passedNode.play('passedNode_appear');
    this.fireNode.active = this.effect.node.active = this.namesNode.active = false;
    this.showBox();
  }

  unlock(): void {
    // From here on a new binding draws the floor as current instead of locked.
    this.item.useLockState = false;
    this.playLock(this.item.getUnlockSpineName(), false);
    // The fade ends after 0.5 + 0.4 = 0.9 seconds, within the 1 second that TowerClimb waits
    // before it lights the floor.
    tween(this.notPassedBg).delay(0.5).to(0.4, { opacity: 0 }).start();
  }

  /** Lights the floor as the current one. */
  light(): void {
    this.fireNode.active = this.effect.node.active = true;
    // Replaces the lock animation, which plays on the same track 0 of the same effect.
    this.effect.setAnimation(0, 'common_idle', true);
    this.powerNode.active = !this.item.isTreasure;
    this.showPower();
    this.showBox();
  }

  /** Shows one of the floor's enemies. If a slot has both a hero and a monster, the hero is shown. */
  showEnemy(slot: number): void {
    const { ShowHeroUnitIDs, ShowMonsterUnitIDs } = this.item.config;
    // A list that is too short counts as an empty slot: with one hero and two monsters, slot 1 has
    // no hero and shows the second monster. If neither is found, the figure stays as it was,
    // hidden by the binding.
    const [hero, monsterID] = [ShowHeroUnitIDs, ShowMonsterUnitIDs].map(ids => ids.at(slot) ?? TRIAL_TOWER_NOT_AVATOR_VALUE);
    const monster = UnitConfigManager.Instance.getMonsterAttrConfig(monsterID);
    if (hero !== TRIAL_TOWER_NOT_AVATOR_VALUE) void this.figures[slot].show(hero);
    else if (monster)
      void this.figures[slot].show(monster.ResID, { scale: monster.UnitType === pb.MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_BOSS ? 0.6 : 1 });
  }

  showRewards(fadesIn: boolean): void {
    const { node } = this.rewards;
    // Treasure floors show a box instead, so the strip stays hidden for them.
    if (this.item.isTreasure) return;
    node.active = true;
    // Opacity is set in both cases, because a fade cut short on a reused row could have left it
    // partly transparent.
    node.opacity = fadesIn ? 0 : 255;
    this.rewards.show(this.item.config.Loots);
    if (fadesIn) tween(node).to(0.3, { opacity: 255 }, 'sineOut').start();
  }

  showBox(): void {
    this.rewardBoxAni.node.active = this.item.isTreasure;
    // The box idles while it can still be opened and otherwise shows its locked clip.
    if (this.item.isTreasure) this.rewardBoxAni.play(this.item.hasBoxToOpen ? 'rewardBox_idle' : 'rewardBox_lock');
  }

  private showPower(): void {
    // Rounded down before the comparison, so the colour agrees with the number shown: 999.9
    // against 1000 appears as 999 and counts as 999.
    const own = Math.floor(this.tower.currentMinePower);
    const needed = this.item.config.RecommendPower;
    this.recommandPower.string = String(needed);
    this.recommandPower.colour = sufficiencyColour(own, needed);
    this.selfPower.string = String(own);
  }
}
