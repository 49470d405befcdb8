import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { openSelectTeamView } from '#framework/util/lineUps';
import type { SelectTeamConfig, SelectTeamResult } from '#heroes/team/lineUp/BaseSelectTeamView';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import { askAtEnd } from '#ui/helpers/askAtEnd';
import { holdingInput } from '#ui/helpers/holdInput';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { onePress, PressGuard } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { ArenaBattleModule, type EnemyPosTable } from './ArenaBattleModule';
import type { ArenaFightModule, LineUps } from './BaseArenaModule';

const { LINE_UP_HERO_TYPE_DEFEND, LINE_UP_HERO_TYPE_ATTACK } = pb.LINE_UP_HERO_TYPE;

/** The settings in which the two arenas' pages differ. */
export interface PageTraits {
  readonly module: ArenaFightModule & { initArenaData(): Promise<void>; setArenaHeroTeam(lineUps: LineUps): Promise<boolean> };
  readonly currency: string;
  /** The map type under which line-ups are stored. It differs between the arenas; the map type of their fights doesn't. */
  readonly lineUpMap: pb.MAP_TYPE;
  readonly lineUpTitle: string;
  readonly enemyPosTable: EnemyPosTable;
}

/** A page of the arena hub. Saves line-ups and starts fights. */
export abstract class ArenaPage<Target = never> extends BaseComponent {
  /** Everything on the page. Its entrance plays after the arena's state has been requested. */
  content!: Part<ClipAnimation>;
  rankBtn!: Part<BaseButton>;
  rewardBtn!: Part<BaseButton>;
  reportBtn!: Part<BaseButton>;
  selectTeamBtn!: Part<BaseButton>;

  protected abstract readonly traits: PageTraits;
  /** Shows the page anew at the end of a countdown. */
  protected readonly showAgain = askAtEnd(this, () => this.show());
  private readonly guard = new PressGuard();

  protected abstract refreshView(): void;
  /** Sends the attack, and calls `enterFight` if the server accepts it. */
  protected abstract startAttack(target: Target): Promise<void>;

  override onLoad(): void {
    this.selectTeamBtn.addClick(onePress(() => this.selectTeam(result => void this.setSelectTeam(result))));
  }
  override onEnable(): void {
    this.content.rewind();
    liftTopBar(this, { currency: this.traits.currency });
  }

  async show(): Promise<void> {
    const token = this.getCancelToken();
    await this.ask();
    if (!token.isCancellationRequested) this.content.play();
  }
  /** Requests the arena's state. If that fails, the page shows the cached one. */
  override async ask(): Promise<void> {
    const token = this.getCancelToken();
    await this.traits.module.initArenaData();
    if (!token.isCancellationRequested) this.refreshView();
  }

  /** Attacks a target. A player without a line-up chooses one first; the fight starts when that window closes. */
  protected readonly attack = onePress(async (target: Target) => {
    if (this.traits.module.Data.attackingUnitIDs.length) await this.startFight(target);
    else
      await holdingInput(this, () =>
        this.selectTeam(
          onePress(result => this.startFight(target, result), this.guard),
          true,
        ),
      );
  }, this.guard);

  private async startFight(target: Target, selection?: SelectTeamResult): Promise<void> {
    if (!this.isRunning) return;
    await holdingInput(this, async () => {
      if (selection) await this.setSelectTeam(selection);
      if (this.isRunning) await this.startAttack(target);
    });
  }

  protected async enterFight(mapID: number): Promise<void> {
    const { module, enemyPosTable } = this.traits;
    ArenaBattleModule.Instance.initBattle(module, module.Data.currentArenaBattleData, enemyPosTable);
    await GameMapManager.Instance.onChangeMapView(mapID, pb.MAP_TYPE.MAP_TYPE_ARENA, module.getSelfHeroDataList());
  }

  private selectTeam(closeCallBack: (result: SelectTeamResult) => void, beginsFight = false): Promise<void> {
    return openSelectTeamView({
      mapType: this.traits.lineUpMap,
      tittleName: this.traits.lineUpTitle,
      tabNames: [languages.common_def_select_team_name, languages.common_atk_select_team_name],
      lineUpTypes: [LINE_UP_HERO_TYPE_DEFEND, LINE_UP_HERO_TYPE_ATTACK],
      showPower: true,
      closeCallBack,
      beginsFight,
    } satisfies SelectTeamConfig);
  }

  protected async setSelectTeam({ attackStartUnits, defendStartUnits }: SelectTeamResult): Promise<void> {
    await this.traits.module.setArenaHeroTeam({ AttackHeroUnitIDs: attackStartUnits[0], DefenseHeroUnitIDs: defendStartUnits[0] });
  }

  /** True on the first call for this player and season. */
  protected isNewResult(seasonID: number): boolean {
    const key = Formatter.formatText(StorageKey.ARENA_SEASON_REWARD_HAD_SHOW, this.traits.module.Data.arenaType, seasonID);
    if (StorageManager.Instance.getBooleanWithUID(key)) return false;
    StorageManager.Instance.setBooleanWithUID(key, true);
    return true;
  }
}
