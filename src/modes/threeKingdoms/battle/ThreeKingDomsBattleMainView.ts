/*
 * Draws the state of the running battle and follows it through events. On opening, it reads the
 * shared battle data once for a first picture, then subscribes to changes of round, monster count,
 * warnings and chosen buffs. Progress has no event here, so a timer reads it once a second.
 * Closing removes the listeners, the timer and the bar's animation. The countdown and the buff
 * slots are separate components that this view only triggers.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import { stopTweens, tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { SpriteFrame } from '#engine/picture';
import type { Label } from '#engine/widgets/label';
import type { ProgressBar } from '#engine/widgets/progressBar';
import type { Sprite } from '#engine/widgets/sprite';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import type { EnemyAttrs } from '#modes/lobby/EnemyAttrs';
import { currentRun } from '#modes/lobby/run/RunMapManager';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { MonsterWarningLevel } from '../run/ThreeKingDomsBattleData';
import { HINT_LEAD, ThreeKingDomsMapManager } from '../run/ThreeKingDomsMapManager';
import { ThreeKingDomsModule } from '../ThreeKingDomsModule';
import type { BuffSlots } from './BuffSlots';
import type { WaveCountdown } from './WaveCountdown';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ThreeKingDomsBattleMainView: ThreeKingDomsBattleMainView;
  }
}

/**
 * `showAlive` looks up the colour without a fallback, so a further warning level needs an entry
 * here.
 */
const aliveColours = {
  [MonsterWarningLevel.NORMAL]: 0x349147,
  [MonsterWarningLevel.MIDDLE]: 0xeb8308,
  [MonsterWarningLevel.HIGH]: 0xec4c48,
};

/**
 * The display over the battlefield: rounds, monsters and their limit, warnings, and the chosen buffs. It opens before the map has loaded.
 */
export class ThreeKingDomsBattleMainView extends BaseUIComponent {
  aliveMonsterCount!: Part<Label>;
  limitMonsterCount!: Part<Label>;
  roundText!: Part<Label>;
  /** The icons for the rounds of the current block. */
  monsterIcons!: Part<Sprite[]>;
  bossSpriteFrame!: Part<SpriteFrame>;
  monsterSpriteFrame!: Part<SpriteFrame>;
  progressBar!: Part<ProgressBar>;
  countdown!: Part<WaveCountdown>;
  warningNode!: Part<Node>;
  warningText!: Part<Label>;
  enemyAttrs!: Part<EnemyAttrs>;
  buffSlots!: Part<BuffSlots>;
  startAnimation!: Part<ClipAnimation>;
  btnExit!: Part<BaseButton>;

  /**
   * Can be kept for the life of the view, because a new run refills this object instead of
   * replacing it.
   */
  private readonly battle = ThreeKingDomsModule.Instance.Data.currentBattleData;

  override onLoad(): void {
    // As long as there is no current run of this type, a tap does nothing.
    this.btnExit.addClick(onePress(() => currentRun(ThreeKingDomsMapManager)?.offerExit(languages.three_kingdoms_leave_desc)));
  }

  override onShow(): void {
    const { battle } = this;
    this.enemyAttrs.show(battle.currentLevelData?.enemyAttrData);
    this.limitMonsterCount.string = String(battle.overLimit.OverLimitCountHigh);
    // Events from before the view opened don't reach it, so the current values are drawn once by
    // hand.
    this.showRound();
    this.showAlive();
    this.showProgress();
    this.schedule(() => this.showProgress(), 1);
    this.addEvent(EventEnum.THREE_KINGDOMS_ROUND_CHANGED, this.showRound);
    this.addEvent(EventEnum.THREE_KINGDOMS_UPDATE_MONSTER_COUNT, this.showAlive);
    this.addEvent(EventEnum.THREE_KINGDOMS_SHOW_WARNING, this.showWarning);
    this.addEvent(EventEnum.THREE_KINGDOMS_START_PLAY, () => this.startAnimation.play());
    // If there is no next round, the countdown runs without the boss hint.
    this.addEvent(EventEnum.THREE_KINGDOMS_SHOW_MONSTER_HINT, () => this.countdown.countFrom(HINT_LEAD, !!battle.nextRound?.hasBoss));
    // A buff chosen by the server has no starting place on the screen, so it flies from the
    // position of this view.
    this.addEvent(EventEnum.THREE_KINGDOMS_CHOOSE_BUFF_COMPLETE, (buff, from) =>
      this.buffSlots.flyIn(buff, from ?? this.node.worldPosition),
    );
  }

  override onClose(): void {
    // `onShow` subscribes and schedules at each opening. Without this cleanup, a second opening
    // would add to the first.
    this.offEvent();
    this.unscheduleAll();
    stopTweens(this.progressBar);
  }

  private showRound(): void {
    const { battle } = this;
    this.roundText.string = `${battle.currentRound}/${battle.totalRound}`;
    const bosses = battle.getRoundBossAry();
    // Icons beyond the end of the list find undefined and get the ordinary monster's picture.
    for (const [i, icon] of this.monsterIcons.entries()) icon.frame = bosses[i] ? this.bossSpriteFrame : this.monsterSpriteFrame;
  }

  private showAlive(): void {
    this.aliveMonsterCount.string = String(this.battle.aliveMonsterCount);
    this.aliveMonsterCount.colour = aliveColours[this.battle.getMonsterOverWarningLevel()];
  }

  /** Shows the progress within the current block of rounds. The bar moves forward smoothly, and jumps back when a new block begins. */
  private showProgress(): void {
    const bar = this.progressBar;
    const progress = this.battle.getProgress();
    // A tween still under way would go on writing to the bar and compete with the new value.
    stopTweens(bar);
    // The tween lasts as long as the timer's interval, so the bar glides from one reading to the
    // next. From 0.4 to 0.5 it moves; from 0.9 to 0 it is set at once.
    if (progress > bar.progress) tween(bar).to(1, { progress }).start();
    else bar.progress = progress;
  }

  /**
   * When a warning is hidden without a text, the default also clears the old one.
   */
  private showWarning(isShown: boolean, text = ''): void {
    this.warningNode.active = isShown;
    this.warningText.string = text;
  }
}
