import { tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { type Area, areaOf } from '#ui/helpers/areaOf';
import { MapCover } from '#ui/helpers/MapCover';
import { needsNewLevelRoom } from '#world/isNewLevelInSight';
import { MainTaskModule } from './MainTaskModule';

/** Seconds between two looks for who stands below. */
const LOOK = 0.25;
/** Looks in which nobody stood below, after which it may open. */
const CLEAR_LOOKS = 4;
/** Looks after a walk or a fight, before it opens. */
const HALT_LOOKS = 3;
/** Looks after the task is done, before it opens: the chest of a boss needs a moment to land. */
const DONE_LOOKS = 3;
/** Looks for which a new task is shown, whoever stands below. */
const NEW_LOOKS = 10;
/** Looks for which the place of words that have gone still takes their tap. */
const LATE_LOOKS = 4;
/** Of a body that its edge may cover. */
const SHOULDER = 16;
/** Nobody at its edge makes it go to and fro. */
const SLACK = 8;
/** Of the icon while a face or a grave is beneath it. */
const FAINT = 90;

/** The task's card lies where the team fights: while the player looks there, and until no hero stands below, only icon and count remain. */
export class BriefInFight extends BaseComponent {
  card!: Part<Node>;
  /** Holds the card, whose left edge stays where it is, in this component's node. */
  holder!: Part<Node>;
  /** What goes. */
  words!: readonly Node[];
  task!: Part<Label>;
  progress!: Part<Label>;
  /** Stands on the icon instead. */
  count!: Part<Label>;
  countPlate!: Part<Node>;
  /** What it says there once the task is done. */
  claim = '';
  /** Takes the card's tap. */
  button!: Part<Button>;
  /** Unseen, where the whole card lies: for a tap that was meant for the words. */
  lateButton!: Part<Button>;
  /** Of the card. */
  width = 0;
  briefWidth = 0;

  private isBrief = false;
  private isFaint = false;
  private isOnMap = false;
  private clearLooks = CLEAR_LOOKS;
  private known = '';
  private newLooks = 0;
  private doneLooks = 0;
  private lateLooks = 0;

  override onLoad(): void {
    this.lateButton.onClick(() => this.button.click());
    this.addEvent(EventEnum.EYES_ON_MAP, isOnMap => {
      // Who stops before a foe fights at once: an empty card would flash there.
      if (!isOnMap) this.clearLooks = Math.min(this.clearLooks, CLEAR_LOOKS - HALT_LOOKS);
      this.isOnMap = isOnMap;
      this.choose();
    });
    this.schedule(() => this.look(), LOOK);
  }

  private look(): void {
    this.clearLooks = MapCover.hidesHero(this.wholeArea) ? 0 : this.clearLooks + 1;
    this.doneLooks = MainTaskModule.Instance.Data.isFinish ? this.doneLooks + 1 : 0;
    if (!this.isBrief) this.newLooks--;
    if (this.known && this.known !== this.task.string) this.newLooks = NEW_LOOKS;
    this.known = this.task.string;
    this.holder.visible = !needsNewLevelRoom();
    if (--this.lateLooks <= 0 && !this.lateButton.pressed) this.lateButton.node.active = false;
    this.choose();
    this.letFacesBeSeen();
  }
  private choose(): void {
    const isInTheWay = this.isOnMap || (this.newLooks <= 0 && this.clearLooks < CLEAR_LOOKS);
    const area = this.wholeArea;
    // A grave stays for minutes: a new task is read over it first.
    const isOverRemains = MapCover.hidesChest(area) || (this.newLooks <= 0 && MapCover.hidesGrave(area));
    const mayBeBrief = (isInTheWay && this.doneLooks < DONE_LOOKS) || isOverRemains;
    // A lesson points at the whole card. It opens when there is a reward, but not over what a boss has just left.
    const isBrief = mayBeBrief && !services.NoviceModule.isPlayingNovice();
    this.count.string = MainTaskModule.Instance.Data.isFinish ? this.claim : this.progress.string;
    // Nor does it shrink away from under a finger.
    if (isBrief !== this.isBrief && !this.button.pressed) this.show(isBrief);
  }
  /** Where it would lie. Buttons of the map come out from under it by themselves. */
  private get wholeArea(): Area {
    const { node, card, width } = this;
    const [right, top] = [width / 2 + SHOULDER + (this.isBrief ? SLACK : -SLACK), card.height / 2];
    return areaOf(node, { left: -width / 2, right, bottom: -top, top });
  }
  private letFacesBeSeen(): void {
    const area = areaOf(this.card);
    // Faces move on, but a reward would stay faint for as long as the grave is there.
    const isOverGrave = !MainTaskModule.Instance.Data.isFinish && MapCover.hidesGrave(area);
    const isFaint = this.isBrief && (isOverGrave || MapCover.hidesHero(area) || MapCover.hidesChief(area));
    if (isFaint === this.isFaint) return;
    this.isFaint = isFaint;
    tween(this.holder)
      .to(0.15, { opacity: isFaint ? FAINT : 255 })
      .start();
  }
  private show(isBrief: boolean): void {
    const { card, holder, words, countPlate } = this;
    this.isBrief = isBrief;
    const showWords = (): void => {
      for (const node of words) node.visible = !this.isBrief;
    };
    if (isBrief) showWords();
    countPlate.active = this.lateButton.node.active = isBrief;
    this.lateLooks = LATE_LOOKS;
    const width = isBrief ? this.briefWidth : this.width;
    // They would hang over a card that is still narrow.
    tween(card).to(0.15, { width }).call(showWords).start();
    tween(holder)
      .to(0.15, { x: (width - this.width) / 2 })
      .start();
  }
}
