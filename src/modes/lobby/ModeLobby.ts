import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { RichText } from '#engine/widgets/richText';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageManager } from '#framework/storage/StorageManager';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { openSelectTeamView } from '#framework/util/lineUps';
import { Utils } from '#framework/util/Utils';
import type { SelectTeamConfig, SelectTeamResult } from '#heroes/team/lineUp/BaseSelectTeamView';
import { TeamModule } from '#heroes/team/TeamModule';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { GameMapManager } from '#map/GameMapManager';
import { sufficiencyColour } from '#modes/core/rangeText';
import { pb } from '#protocol/pb';
import { holdingInput } from '#ui/helpers/holdInput';
import { onePress } from '#ui/helpers/onePress';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import { CommonHeroIcon } from '#ui/widgets/props/CommonHeroIcon';
import type { EnemyAttrs } from './EnemyAttrs';
import type { ModeBattleData } from './ModeBattleData';
import type { ModeLevel } from './ModeLevel';
import type { UpHeroData } from './UpHeroData';

type LobbyBattle = Pick<ModeBattleData, 'mapID' | 'startHeroDataList' | 'reset'>;

/** The settings in which the modes' lobbies differ. */
export interface LobbyTraits {
  readonly mapType: pb.MAP_TYPE;
  /** The title of the view where the heroes are chosen. */
  readonly teamTitle: string;
  /** The question whether to fight with a team that is too weak. */
  readonly powerTip: string;
  /** The storage key for the time of the last tip about a favoured hero. */
  readonly heroTipKey: string;
  power(): number;
  lineUp(): readonly number[];
  saveLineUp(unitIDs: number[]): Promise<boolean | undefined>;
  battle(): LobbyBattle;
}

/** The lobby of a mode, where the player sees a level, chooses heroes and starts the fight. `lobby` of the kit makes one. */
export abstract class ModeLobby<Level extends ModeLevel, Battle extends LobbyBattle = ModeBattleData> extends BaseUIComponent {
  timeView!: Part<CDTimerView>;
  recommandPowerText!: Part<Label>;
  recommandHeroParent!: Part<Node>;
  heroIconPrefab!: Part<RowTemplate>;
  enemyAttrs!: Part<EnemyAttrs>;
  rewardBtnText!: Part<Label>;
  rewards!: Part<RewardStrip>;
  fightNode!: Part<Node>;
  fightBtn!: Part<BaseButton>;
  fightBtnText!: Part<Label>;
  fightCost!: Part<CommonCostItem>;
  teamLockNode!: Part<Node>;
  teamLockText!: Part<RichText>;
  lineUpBtn!: Part<BaseButton>;
  rankBtn!: Part<BaseButton>;
  closeBtn!: Part<BaseButton>;

  protected abstract readonly traits: LobbyTraits;
  /** Undefined until the first reply. */
  protected currentLevelData: Level | undefined;
  private upHeroItems!: ReusedRows<CommonHeroIcon>;

  /**
   * Checks the mode's own conditions for a fight, including the price. If one isn't met, tells the player why. The team is checked
   * afterwards.
   */
  protected abstract mayFight(): boolean | Promise<boolean>;
  /** Requests the fight. Undefined if the server refuses. */
  protected abstract challenge(level: Level): Promise<Battle | undefined>;
  protected abstract onRankBtnClick(): unknown;
  /** Called when the fight's map has been loaded. The lobby is closed by then. */
  protected onMapEntered(_battle: Battle): void {}

  override onLoad(): void {
    this.upHeroItems = new ReusedRows(this.recommandHeroParent, this.heroIconPrefab, CommonHeroIcon);
    this.fightBtn.addClick(onePress(() => this.onFightBtnClick()));
    this.lineUpBtn.addClick(() => this.openLineUp());
    this.rankBtn.addClick(() => this.onRankBtnClick());
    // Not in `onClose`: the change of map closes the lobby, too, and would reset the new fight.
    this.closeBtn.addClick(() => {
      this.close();
      this.traits.battle().reset();
    });
  }

  override onClose(): void {
    EventManager.Instance.emit(EventEnum.SHOW_MENU_VIEW);
  }

  // --- the level

  /** Shows the recommended power, the favoured heroes and the enemies' attributes. */
  protected showLevel(level: Level): void {
    this.currentLevelData = level;
    this.showTeam(level);
    this.upHeroItems.fill(level.upHeroDatas, (icon, hero) =>
      icon.showWithConfig(UnitConfigManager.Instance.getHeroConfig(hero.unitID), showUpHeroTip, hero),
    );
    this.enemyAttrs.show(level.enemyAttrData);
  }

  /** Shows everything that depends on the line-up. */
  protected showTeam(level: Level): void {
    this.recommandPowerText.string = String(level.powerValue);
    this.recommandPowerText.colour = sufficiencyColour(this.traits.power(), level.powerValue);
  }

  /** Shows the fight button, or `text` in its place. */
  protected showLock(text: string | undefined): void {
    this.fightNode.active = text === undefined;
    this.teamLockNode.active = text !== undefined;
    if (text !== undefined) this.teamLockText.string = text;
  }

  protected teamLevelLock({ teamLevel }: Level): string | undefined {
    return TeamModule.Instance.Data.TeamLevel.Value < teamLevel
      ? Formatter.formatText(languages.havoc_temple_team_level_lock_tip, teamLevel)
      : undefined;
  }

  /** Shows once a day what the first favoured hero gains. */
  protected showDailyHeroTip(): void {
    const [icon] = this.upHeroItems.shown;
    const hero = this.currentLevelData?.upHeroDatas[0];
    if (!icon || !hero || !Utils.isTodayPassedByKey(this.traits.heroTipKey, false)) return;
    showUpHeroTip(hero, icon.node, true);
    StorageManager.Instance.setNumberWithUID(this.traits.heroTipKey, GameTime.getGameTimeMS());
  }

  // --- into the fight

  private async onFightBtnClick(): Promise<void> {
    if (!(await this.mayFight())) return;
    if (this.traits.lineUp().length >= TeamModule.Instance.Data.StartingMax.Value) return this.fightIfStrong(this.traits.powerTip);
    void GameViewCtrl.Instance.showCommonTeamLessTipView({
      tip: languages.common_less_team_tip,
      changeTeamBtnText: languages.common_less_team_btn_change,
      continueBtnText: languages.common_less_team_btn_continue,
      changeCallback: () => void this.openLineUp(),
      continueCallback: () => void this.fightIfStrong(languages.havoc_temple_fight_power_tip),
    });
  }

  private async fightIfStrong(content: string): Promise<void> {
    const level = this.currentLevelData;
    if (!level) return;
    if (level.powerValue <= this.traits.power()) return this.goToBattle(level);
    void GameViewCtrl.Instance.showConfirmPopup({
      title: languages.common_tip,
      content,
      okTxt: languages.common_confirm,
      cancelTxt: languages.common_cancel,
      isMask: true,
      callback: () => void this.goToBattle(level),
    });
  }

  /**
   * Starts the fight. Input is blocked meanwhile: a second request would be charged again, and closing the lobby would reset the record.
   */
  private async goToBattle(level: Level): Promise<void> {
    if (!this.isValid) return;
    await holdingInput(this, async () => {
      const battle = await this.challenge(level);
      if (battle && (await GameMapManager.Instance.onChangeMapView(battle.mapID, this.traits.mapType, battle.startHeroDataList)))
        this.onMapEntered(battle);
    });
  }

  // --- the line-up

  private openLineUp(): Promise<void> {
    return openSelectTeamView(this.getSelectTeamConfig(result => void this.saveLineUp(result)));
  }

  private getSelectTeamConfig(closeCallBack: (result: SelectTeamResult) => void): SelectTeamConfig {
    const showRedUnits = this.currentLevelData?.upHeroDatas.map(({ unitID }) => unitID) ?? [];
    return {
      mapType: this.traits.mapType,
      tittleName: this.traits.teamTitle,
      tabNames: [languages.common_atk_select_team_name],
      lineUpTypes: [pb.LINE_UP_HERO_TYPE.LINE_UP_HERO_TYPE_ATTACK],
      closeCallBack,
      showPower: true,
      redConfig: showRedUnits.length ? { showRedPath: 'Common/Textures/UI/youshi_01', showRedUnits } : {},
    };
  }

  private async saveLineUp({ attackStartUnits: [unitIDs] }: SelectTeamResult): Promise<void> {
    if (!unitIDs?.length || !(await this.traits.saveLineUp(unitIDs))) return;
    tell(languages.common_team_set_success);
    if (this.isValid && this.currentLevelData) this.showTeam(this.currentLevelData);
  }
}

function showUpHeroTip(hero: UpHeroData, clickNode: Node, isAutomatic = false): void {
  void GameViewCtrl.Instance.showCommonTipView({ tittle: hero.getShowTittle(), desc: hero.getShowDesc(), clickNode, isAutomatic });
}
