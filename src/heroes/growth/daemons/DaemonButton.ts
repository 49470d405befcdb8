/*
 * Shows the daemon that a hero wears and, on a press, leads to the choice of another. `setData`
 * must supply the hero first; a press then checks the feature lock, refreshes the daemon data and
 * opens the view with the first daemon in the list. If the list is empty, a message appears
 * instead.
 */
import type { Part } from '#engine/parts';
import type { SpriteFrame } from '#engine/picture';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';
import { TeamModule } from '#heroes/team/TeamModule';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { DaemonItem } from './DaemonItem';

/**
 * Asked afresh on each use, so a press follows the present state even if the icon was set earlier.
 */
const isOpen = (): boolean => services.FeatureUnlockModule.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_HERO_EXCLUSIVE);

/** The slot for a hero's daemon. */
export class DaemonButton extends BaseComponent {
  btn!: Part<BaseButton>;
  btnIcon!: Part<Sprite>;
  daemonItem!: Part<DaemonItem>;
  lockSpriteFrame!: Part<SpriteFrame>;
  addSpriteFrame!: Part<SpriteFrame>;
  private hero: HeroData | undefined;

  override onLoad(): void {
    this.btn.addClick(onePress(() => this.offerDaemons()));
  }
  setData(hero: HeroData): void {
    this.hero = hero;
    const daemon = TeamModule.Instance.getDaemonDataByID(hero.DaemonID);
    // Without a daemon the item is hidden, which leaves the icon of the button to tell an open
    // slot from a locked one.
    this.daemonItem.node.active = !!daemon;
    if (daemon) this.daemonItem.onBindItem(0, daemon);
    this.btnIcon.frame = isOpen() ? this.addSpriteFrame : this.lockSpriteFrame;
  }

  private async offerDaemons(): Promise<void> {
    if (!isOpen()) return tell(services.FeatureUnlockModule.getDaemonFeatureUnlockTips());
    // Taken before the wait, so that a cancellation during the request is noticed afterwards.
    const token = this.getCancelToken();
    await TeamModule.Instance.getDaemonInfo();
    // The hero is read after the wait: if `setData` ran meanwhile, the view opens for the newer
    // hero.
    if (token.isCancellationRequested || !this.hero) return;
    const [first] = TeamModule.Instance.Data.daemonList;
    if (first) await GameViewCtrl.Instance.showDaemonDeployedView(this.hero, first);
    else tell(languages.daemon_no_beast);
  }
}
