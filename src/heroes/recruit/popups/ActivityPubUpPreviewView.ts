/*
 * Presents the featured heroes of a rate-up activity in a popup, and switches between a locked
 * state with a countdown and an open state with a button. `onShow` looks up the activity, fills
 * the hero rows and chooses the state from the start time. If the popup is still open when the
 * countdown ends, the timer's callback unlocks it. Closing it calls the callback that was given to
 * `onShow`.
 */
import type { HeroFigure } from '#battle/display/HeroFigure';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { GameTime } from '#framework/clock/GameTime';
import { services } from '#framework/services';
import { TimeFormatType } from '#framework/text/CommonConst';
import type { HeroData } from '#heroes/team/HeroData';
import { TeamModule } from '#heroes/team/TeamModule';
import { pb } from '#protocol/pb';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import { gradeLight } from '../cards/gradeLight';
import { PubConfigManager } from '../model/PubConfigManager';

/**
 * Adds this view to the shared `Views` interface, so that its name is typed there.
 */
declare module '#ui/lists/ViewFacade' {
  interface Views {
    ActivityPubUpPreviewView: ActivityPubUpPreviewView;
  }
}

export class FeaturedHero extends BaseComponent {
  /** The light behind the hero, in the colour of his quality. */
  glow!: Part<Sprite>;
  hero!: Part<HeroFigure>;
  nameTxt!: Part<Label>;

  setData({ UnitID, HeroName, Quality }: HeroData): void {
    // The light and the name get the same colour, chosen by the hero's quality.
    this.glow.colour = this.nameTxt.colour = gradeLight(Quality);
    this.nameTxt.string = HeroName;
    void this.hero.show(UnitID);
  }
}

/** Announces a rate-up pool at the login, with the time until it opens or a button that leads there. */
export class ActivityPubUpPreviewView extends BaseUIComponent {
  heroes!: Part<Node>;
  heroRow!: Part<RowTemplate>;
  timeView!: Part<CDTimerView>;
  jumpBtn!: Part<Button>;
  lock!: Part<Node>;
  unlock!: Part<Node>;
  /**
   * Stays 0 if there is no activity.
   */
  private scheduleID = 0;
  private onClosed: (() => void) | undefined;
  private featured!: ReusedRows<FeaturedHero>;

  override onLoad(): void {
    // Created once; each `onShow` fills the same rows with its own heroes.
    this.featured = new ReusedRows(this.heroes, this.heroRow, FeaturedHero);
    this.addButtonEvent(this.jumpBtn.node, () => {
      // The id is read at the press, so the button leads to the pool of the latest `onShow`.
      void GameViewCtrl.Instance.showPubMainView(null, null, this.scheduleID);
      this.close();
    });
  }
  override onShow(onClosed?: () => void): void {
    const activity = services.ActivityModule.Data.getActivityDataByActivityType(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_HERO_PUB_UP);
    // A missing activity counts as started at 0, so the popup is shown as open, without a
    // countdown.
    const start = activity?.starTime ?? 0;
    this.onClosed = onClosed;
    this.scheduleID = activity?.scheduleID ?? 0;
    // Reads the tables, since the pool's board hasn't been fetched at the login.
    const bonus = PubConfigManager.Instance.getHeroPubUpBonusData(activity?.activityID ?? 0, 1);
    // Heroes without data are left out, and a missing bonus gives an empty list.
    const heroes = bonus?.getBonusHeroItems().flatMap(({ HeroID }) => TeamModule.Instance.getHeroDataById(HeroID) ?? []) ?? [];
    this.featured.fill(heroes, (shown, hero) => shown.setData(hero));
    // The start itself counts as open: with a start of 1000, a game time of 940 shows the lock,
    // and 1000 shows the button.
    this.showOpen(start <= GameTime.getGameTime());
    // Relies on `showOpen` having just set `lock.active`, so the timer starts only in the locked
    // state.
    if (this.lock.active) this.timeView.init(start, TimeFormatType.HHMMSS, null, undefined, () => this.showOpen(true));
  }
  override onClose(): void {
    this.onClosed?.();
  }
  private showOpen(isOpen: boolean): void {
    this.lock.active = !isOpen;
    this.unlock.active = isOpen;
  }
}
