import { tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { GameMapManager } from '#map/core/GameMapManager';

/** Seconds between two looks at the fight, and the looks without one after which it is over. */
const LOOK = 0.25;
const CALM_LOOKS = 6;

/** The task's card lies where the team fights: while it does, and while the stick is held, only the icon and the count remain. */
export class BriefInFight extends BaseComponent {
  card!: Part<Node>;
  /** Holds the card, whose left edge stays where it is. */
  holder!: Part<Node>;
  /** What goes. */
  words!: readonly Node[];
  progress!: Part<Label>;
  /** Stands on the icon instead. */
  count!: Part<Label>;
  countPlate!: Part<Node>;
  /** Of the card. */
  width = 0;
  briefWidth = 0;

  private isBrief = false;
  private isStickHeld = false;
  private calmLooks = CALM_LOOKS;

  override onEnable(): void {
    this.addEvent(EventEnum.STICK_HELD, isHeld => {
      this.isStickHeld = isHeld;
      this.look();
    });
    this.schedule(this.look, LOOK);
  }
  override onDisable(): void {
    this.unscheduleAll();
    this.offEvent();
  }

  private readonly look = (): void => {
    const isFighting = GameMapManager.Instance.CurMapView?.getHeroUnitList().some(hero => hero.isCombatState());
    this.calmLooks = isFighting ? 0 : this.calmLooks + 1;
    // A lesson points at the whole card.
    const isBrief = (this.isStickHeld || this.calmLooks < CALM_LOOKS) && !services.NoviceModule.isPlayingNovice();
    this.count.string = this.progress.string;
    if (isBrief !== this.isBrief) this.show(isBrief);
  };
  private show(isBrief: boolean): void {
    const { card, holder, words, countPlate } = this;
    this.isBrief = isBrief;
    const showWords = (): void => {
      for (const node of words) node.visible = !this.isBrief;
    };
    if (isBrief) showWords();
    countPlate.active = isBrief;
    const width = isBrief ? this.briefWidth : this.width;
    // They would hang over a card that is still narrow.
    tween(card).to(0.15, { width }).call(showWords).start();
    tween(holder)
      .to(0.15, { x: (width - this.width) / 2 })
      .start();
  }
}
