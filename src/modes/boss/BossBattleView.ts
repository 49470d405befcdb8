import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { Utils } from '#framework/util/Utils';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { BossBattleData } from './BossBattleData';
import type { BossHealthBars } from './BossHealthBars';
import { type BossMode, currentBossMap } from './BossMapManager';
import { percentLeft } from './healthBars';

const DAMAGE_CAP = 9_999_999_999_999;

export interface BossBattleInfo {
  name: string;
  difficulty: string;
  /** The damage that earlier fights have done to the boss. */
  priorDamage?: number;
  /** True if only the damage counts. The boss's health is hidden then. */
  isEndless?: boolean;
}

/**
 * The display over a fight against a boss: its health, the damage dealt, the time left and the exit button. `bossHud` of the kit has the
 * parts.
 */
export abstract class BossBattleView extends BaseUIComponent {
  bossName!: Part<Label>;
  dungeonDesc!: Part<Label>;
  timeText!: Part<Label>;
  damageText!: Part<Label>;
  progressText!: Part<Label>;
  health!: Part<BossHealthBars>;
  healthGroup!: Part<Node>;
  btnExit!: Part<BaseButton>;
  startAnimation!: Part<ClipAnimation>;

  private battle: BossBattleData | undefined;
  private priorDamage = 0;
  private damage = 0;
  private writtenDamage = 0;

  protected abstract readonly mode: BossMode;
  /** Asks the player whether to give up. */
  protected abstract confirmExit(): Promise<boolean>;

  override onLoad(): void {
    this.btnExit.addClick(onePress(() => currentBossMap()?.offerExit(() => this.confirmExit())));
  }

  protected showBattle(battle: BossBattleData, { name, difficulty, priorDamage = 0, isEndless = false }: BossBattleInfo): void {
    this.battle = battle;
    this.priorDamage = Math.max(0, priorDamage);
    this.damage = 0;
    this.bossName.string = name;
    this.dungeonDesc.string = difficulty;
    this.healthGroup.active = !isEndless;
    this.health.show(battle.HpList, this.priorDamage);
    this.writeDamage();
    this.refreshTime();
    this.addEvent(this.mode.startEvent, () => void this.startAnimation.play());
    this.addEvent(this.mode.damageEvent, this.onDamage);
    this.schedule(this.refreshTime, 1);
  }
  override onClose(): void {
    this.offEvent();
    this.unschedule(this.refreshTime);
  }

  private onDamage(before: number, after: number): void {
    this.damage = Math.min(after, DAMAGE_CAP);
    if (this.healthGroup.active) this.health.addHit(this.priorDamage + Math.min(before, DAMAGE_CAP), this.priorDamage + this.damage);
  }
  /** Updates the damage texts at most once a frame, however many hits there were. */
  override lateUpdate(): void {
    if (this.damage !== this.writtenDamage) this.writeDamage();
  }
  private writeDamage(): void {
    this.writtenDamage = this.damage;
    this.damageText.string = Utils.convertNumWithKeepCount(this.damage);
    this.progressText.string = `${percentLeft(this.battle?.TotalHp ?? 0, this.priorDamage + this.damage)}%`;
  }
  private readonly refreshTime = (): void => {
    this.timeText.string = Utils.formatTimeToHMS(Math.max(0, this.battle?.clock.left ?? 0));
  };
}
