/*
 * Offers the ways on after a lost floor. Each button stores its choice in the tower's data, if
 * there is one to store, and closes the view. The close callback from the base class then leads
 * back to the hub, which reads the choice there.
 */
import type { Part } from '#engine/parts';
import { languages } from '#framework/text/languages';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { TOWER_LOSE_JUMP_TYPE } from '../data/TrialTowerConst';
import { foughtTower } from '../TowerBattleModule';
import { TowerResultView } from './TowerResultView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    TrialTowerBattleLoseView: TrialTowerBattleLoseView;
  }
}

export class TrialTowerBattleLoseView extends TowerResultView {
  returnBtn!: Part<BaseButton>;
  againFightBtn!: Part<BaseButton>;
  upgradeBtn!: Part<BaseButton>;
  pubBtn!: Part<BaseButton>;
  trainingBtn!: Part<BaseButton>;

  private floor = 0;

  override onLoad(): void {
    // Stores nothing, so the hub opens as usual.
    this.returnBtn.addClick(() => this.close());
    this.upgradeBtn.addClick(() => this.jump(TOWER_LOSE_JUMP_TYPE.HERO_UPGRADE));
    this.pubBtn.addClick(() => this.jump(TOWER_LOSE_JUMP_TYPE.PUB));
    this.trainingBtn.addClick(() => this.jump(TOWER_LOSE_JUMP_TYPE.TRAINING));
    this.againFightBtn.addClick(() => this.fightAgain());
  }

  override onShow(floor: number, closeCallback: () => unknown): void {
    this.floor = floor;
    this.open(floor, closeCallback);
    void this.result.show('lose');
  }

  private jump(type: TOWER_LOSE_JUMP_TYPE): void {
    const tower = foughtTower();
    // Stored before the close, because closing runs the callback that leads away from the fight.
    if (tower) tower.lastLoseJumpType = type;
    this.close();
  }

  private fightAgain(): void {
    const tower = foughtTower();
    // A closed tower gives a notice and leaves this view open, so the player can still pick
    // another way.
    if (tower?.isClose) tell(languages.three_kingdoms_cant_play_tip);
    if (!tower || tower.isClose) return;
    // The hub compares this with the current floor, which a defeat leaves unchanged, and so starts
    // the same floor again.
    tower.autoFightFloor = this.floor;
    this.close();
  }
}
