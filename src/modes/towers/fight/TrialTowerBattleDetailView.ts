/*
 * Shows health, time left and conditions during a tower fight, and lets the player give up. It
 * holds no rules of its own: the map manager emits events, and each one refreshes the part it
 * concerns. The battle data is fetched anew whenever a floor starts, and changes to the standing
 * are merged into one record from which the conditions are coloured. Quitting goes back to the map
 * manager, which alone ends the fight.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { formatterTime } from '#framework/text/utilsTexts';
import { GameMapManager } from '#map/GameMapManager';
import type { SideHealth } from '#modes/core/SideHealth';
import { PlayerModule } from '#player/PlayerModule';
import { askPlayer } from '#ui/helpers/askPlayer';
import { onePress } from '#ui/helpers/onePress';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GREEN_UP_COLOR, LESS_ZERO_RED_COLOR } from '#ui/widgets/looks/ColorConst';
import { conditionText, holds, type Standing } from '../data/conditions';
import type { TowerBattleData } from '../data/TowerBattleData';
import { floorLabel } from '../data/TowerItemData';
import { foughtTower } from '../TowerBattleModule';
import { TowerMapManager } from './TowerMapManager';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    TrialTowerBattleDetailView: TrialTowerBattleDetailView;
  }
}

export class TrialTowerBattleDetailConditionItem extends BaseComponent {
  conditionText!: Part<Label>;
}

/** The display over the fights of both towers. */
export class TrialTowerBattleDetailView extends BaseUIComponent {
  mineBattleItem!: Part<SideHealth>;
  otherBattleItem!: Part<SideHealth>;
  battleTime!: Part<Label>;
  floorName!: Part<Label>;
  quitBattleBtn!: Part<BaseButton>;
  battleConditionParent!: Part<Node>;
  currentConditionItemPrefab!: Part<RowTemplate>;
  /** Brings in everything that the view shows. Hidden until the first floor begins. */
  showAnimation!: Part<ClipAnimation>;

  /**
   * Holds the rows for the conditions, which are filled again at every change of the standing.
   */
  private conditions!: ReusedRows<TrialTowerBattleDetailConditionItem>;
  private battle: TowerBattleData | undefined;
  /**
   * Full health and no victory yet. The figures 1 of 1 stand for 100 percent until real ones
   * arrive.
   */
  private standing: Standing = { hp: 1, maxHp: 1, fallen: 0, isWon: false };

  override onLoad(): void {
    this.conditions = new ReusedRows(this.battleConditionParent, this.currentConditionItemPrefab, TrialTowerBattleDetailConditionItem);
    this.quitBattleBtn.addClick(onePress(() => this.askToQuit()));
    this.addEvent(EventEnum.TRIAL_TOWER_START_PLAYING, this.onStartPlaying);
    this.addEvent(EventEnum.TRIAL_TOWER_RECEIVE_BATTLE_CUT_DOWN, this.showTime);
    // Empties the bar of the side that was wiped out. The standing is left alone, so the
    // conditions keep the figures by which they were judged.
    this.addEvent(EventEnum.TRIAL_TOWER_SETTLE_END_HP, isOwnSide =>
      (isOwnSide ? this.mineBattleItem : this.otherBattleItem).refreshHp(0, 0),
    );
    // Changes isWon alone; health and fallen heroes stay as last announced.
    this.addEvent(EventEnum.TRIAL_TOWER_RECEIVE_BATTLE_RESULT, isWon => this.showConditions({ isWon }));
    this.addEvent(EventEnum.TRIAL_TOWER_SETTLE_UNIT_HP, (hp, maxHp, enemyHp, enemyMaxHp, fallen) => {
      this.mineBattleItem.refreshHp(hp, maxHp);
      this.otherBattleItem.refreshHp(enemyHp, enemyMaxHp);
      this.showConditions({ hp, maxHp, fallen });
    });
  }

  private onStartPlaying(): void {
    // Replaces the battle of the previous floor. Without a current one the method stops here, and
    // the display is not brought in.
    const battle = (this.battle = foughtTower()?.currentBattleData);
    if (!battle) return;
    this.showAnimation.node.active = true;
    this.showAnimation.play('TrialTowerBattleDetailView_appear');
    this.floorName.string = floorLabel(battle.fightFloor);
    this.mineBattleItem.init(PlayerModule.Instance.Data.Name, battle.mineFightPower);
    this.otherBattleItem.init(battle.enemyName, battle.floorConfig.RecommendPower);
    // Shows the full time at once, since the first countdown event comes only after a second of
    // fighting.
    this.showTime();
    // Sets all four fields, so nothing of an earlier floor survives the merge. Otherwise a past
    // victory would show the new floor's conditions as met.
    this.showConditions({ hp: 1, maxHp: 1, fallen: 0, isWon: false });
  }

  private showTime(): void {
    this.battleTime.string = formatterTime(this.battle?.currentLeaveBattleTime ?? 0);
  }

  private showConditions(change: Partial<Standing>): void {
    // Each event knows only part of the standing. The health event, for example, says nothing
    // about isWon, so the missing fields are kept from before.
    this.standing = { ...this.standing, ...change };
    this.conditions.fill(this.battle?.fightBattleConditions ?? [], ({ conditionText: text }, condition) => {
      text.string = conditionText(condition);
      // Uses the same test as the final decision. A health condition of 5000 is green at 60 of 100
      // health and turns red at 40.
      text.colour = holds(condition, this.standing) ? GREEN_UP_COLOR : LESS_ZERO_RED_COLOR;
    });
  }

  /**
   * The map and tower are taken before the question, so the answer applies to the fight in which
   * it was asked.
   */
  private async askToQuit(): Promise<void> {
    const map = GameMapManager.Instance.CurMapManager;
    const tower = foughtTower();
    // Also refuses during the delay before the fight, when isFighting is still false.
    if (!(map instanceof TowerMapManager) || !map.isFighting || !tower) return;
    const texts = { title: languages.common_tip, okTxt: languages.common_confirm, cancelTxt: languages.common_cancel };
    // The fight goes on while the question is open. If it ends in the meantime, battleEnd closes
    // the popup, and a late giveUp is ignored because the phase has changed.
    if ((await askPlayer({ ...texts, content: tower.getQuitTowerContent(), isMask: true })) === 'ok') map.giveUp();
  }
}
