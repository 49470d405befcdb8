/*
 * Fills a hero's card and lets callers refresh single parts of it later. `setUI` stores the hero
 * before anything else, because the updates of the new marker, the exclusive equipment and the
 * grey state read it from there. Pictures are requested without waiting for them.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { PNComponent } from '#framework/base/PNComponent';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { Utility } from '#framework/util/Utility';
import type { HeroData } from '#heroes/team/HeroData';
import { TeamModule } from '#heroes/team/TeamModule';
import { facePath, teamImagePath, typePath } from './heroPictures';

/** A hero's card, as used by all lists of heroes. */
export class HeroItemView extends PNComponent {
  qulityImg!: Part<Sprite>;
  hero!: Part<Sprite>;
  heroType!: Part<Sprite>;
  nameTxt!: Part<Label>;
  /** The part of the card that is grey if the player doesn't have the hero. */
  content!: Part<Node>;
  upgradeImg!: Part<Sprite>;
  upgradeAnim!: Part<Node>;
  newTip!: Part<Node>;
  exclusivePropItemView?: Part<{ readonly node: Node; readonly frame: Sprite; readonly icon: Sprite }>;
  /**
   * The result of the check in `setUI`. Showing or hiding the marker by other calls doesn't change
   * it.
   */
  isShowUpgrade = false;
  private heroData: HeroData | undefined;

  setUI(hero: HeroData): void {
    this.heroData = hero;
    this.nameTxt.string = hero.HeroName;
    this.showFrame(hero.Quality);
    void this.setSpriteFrame(this.hero, facePath(hero));
    void this.setSpriteFrame(this.heroType, typePath(hero));
    this.isShowUpgrade = hero.checkUpgradeAble();
    // This has to come before the paler look below, since `setUpgradeImg` sets opacity and scale
    // back to 255 and 1.
    this.setUpgradeImg(this.isShowUpgrade ? ResourceConst.UPGRADE_ICON_GREEN : '');
    // Heroes outside the line-up get a smaller, paler marker.
    if (!hero.IsSelected) Object.assign(this.upgradeAnim, { opacity: 130, scale: 0.75 });
    this.updateNewTip();
    this.updateExclusiveEquip();
  }
  updateNewTip(): void {
    const hero = this.heroData;
    const lastSeen = TeamModule.Instance.Data.getLastShowHeroDeployTime();
    // The comparison is strict: if the last look was at 100, a hero gained at 101 is marked, one
    // gained at 100 isn't.
    this.newTip.active = !!hero?.IsOwn && !hero.IsSelected && hero.getNewHeroGetTime() > lastSeen;
  }
  updateExclusiveEquip(): void {
    const badge = this.exclusivePropItemView;
    // The badge is optional, so a card may do without it.
    if (!badge) return;
    const piece = this.heroData?.getBaseExclusiveEquipmentData();
    // A missing piece and one with a unit ID of 0 both hide the badge.
    badge.node.active = !!piece?.getUnitID();
    if (!piece?.getUnitID()) return;
    void this.setSpriteFrame(badge.frame, piece.getQualityPath());
    void this.setSpriteFrame(badge.icon, piece.getResPath() ?? '');
  }
  /**
   * A grey card gets the frame of grade 0. Turning it back restores the stored hero's quality, so
   * `setUI` has to come first.
   */
  setHeroStatus(grey: boolean): void {
    Utility.setNodeGray(this.content, grey);
    this.showFrame(grey ? 0 : (this.heroData?.Quality ?? 0));
  }
  /** Shows a marker on the card. Without a path, hides it. */
  setUpgradeImg(path: string | undefined, x = 57, y = 83): void {
    this.upgradeAnim.active = !!path;
    if (!path) return;
    Object.assign(this.upgradeAnim, { x, y, opacity: 255, scale: 1 });
    void this.setSpriteFrame(this.upgradeImg, path);
  }
  hideUpgradeNode(): void {
    this.upgradeAnim.active = false;
  }

  private showFrame(grade: number): void {
    // The grade is padded to two digits: 5 gives `hero_car_05`.
    void this.setSpriteFrame(this.qulityImg, teamImagePath(`hero_car_${String(grade).padStart(2, '0')}`));
  }
}
