/*
 * Draws one place of the line-up as filled, free to add a hero, or locked. The owner calls init
 * with the status and, for a filled place, the hero; a click opens the hero management unless the
 * place is locked.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

/**
 * The object and the type below share a name, so it works both as a value and as the type 0 | 1 |
 * 2.
 */
export const SettingHeroItemStatus = { Normal: 0, Add: 1, Lock: 2 } as const;
export type SettingHeroItemStatus = (typeof SettingHeroItemStatus)[keyof typeof SettingHeroItemStatus];

/** A place of the line-up, as shown in the profile. */
export class SettingHeroItemView extends BaseComponent {
  heroNode!: Part<Node>;
  heroIcon!: Part<Sprite>;
  heroTypeIcon!: Part<Sprite>;
  qualityBg!: Part<Sprite>;
  addNode!: Part<Node>;
  lockNode!: Part<Node>;
  levelLabel!: Part<Label>;
  btn!: Part<BaseButton>;

  override onLoad(): void {
    this.btn.addClick(() => void GameViewCtrl.Instance.showHeroManagementView({ defaultIndex: 1 }));
  }

  /**
   * Can be called again for another status, as each call sets all three nodes. Status 2, for
   * example, shows only lockNode and disables the button.
   */
  init(status: SettingHeroItemStatus, hero?: HeroData, level = 0): void {
    this.heroNode.active = status === SettingHeroItemStatus.Normal;
    this.addNode.active = status === SettingHeroItemStatus.Add;
    this.lockNode.active = status === SettingHeroItemStatus.Lock;
    this.btn.interactable = !this.lockNode.active;
    this.levelLabel.string = Formatter.formatText(languages.setting_panel_level, level);
    // Without a hero the three pictures stay unchanged, since their paths are built from the
    // hero's data.
    if (!hero) return;
    void this.setSpriteFrame(this.heroIcon, `System/UI/HeroIcon/${hero.ResID}`);
    void this.setSpriteFrame(this.heroTypeIcon, `System/UI/HeroTypeIcon/${hero.AttrType}`);
    void this.setSpriteFrame(this.qualityBg, `System/Props/Textures/Quality/${hero.Quality}`);
  }
}
