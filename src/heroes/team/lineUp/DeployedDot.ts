/*
 * Draws one place of a line-up as locked, empty or deployed. The setters all end in `look`, which
 * swaps the ground picture and the optional sign. The subclass extends `look` to wipe its own
 * extras too, so a setter only has to add what its state needs.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { PNComponent } from '#framework/base/PNComponent';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { teamImagePath } from '#heroes/team/widgets/heroPictures';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';

/** A place in a line-up. */
export class BaseSelectTeamDot extends PNComponent {
  dot!: Part<Sprite>;
  statusIcon!: Part<Sprite>;

  setLock(_level?: number): void {
    this.look('buzhen_title_di_02', 'buzhen_suo_01');
  }
  setEmpty(): void {
    this.look('buzhen_title_di_01', 'buzhen_add_01');
  }
  setDeployed(): void {
    this.look('buzhen_title_di_01');
  }

  protected look(ground: string, sign?: string): void {
    void this.setSpriteFrame(this.dot, teamImagePath(ground));
    this.statusIcon.node.active = !!sign;
    if (sign) void this.setSpriteFrame(this.statusIcon, teamImagePath(sign));
  }
}

/** A place that shines while it is free. While locked, it shows the level that unlocks it. */
export class DeployedDot extends BaseSelectTeamDot {
  clickBtn!: Part<BaseButton>;
  lockText!: Part<Label>;
  freeEffect!: Part<Node>;
  private currentUnLockLevel: number | undefined;

  override onLoad(): void {
    // Without a stored level the tap does nothing, so free and occupied places stay silent.
    this.clickBtn.addClick(() => this.currentUnLockLevel && tell(languages.team_traing_unlock_tip, this.currentUnLockLevel));
  }
  override setLock(level?: number): void {
    // This ends in the overridden `look`, which clears the level and the text, so both must be set
    // afterwards or they would be lost.
    super.setLock();
    this.currentUnLockLevel = level;
    if (level) this.lockText.string = Formatter.formatText(languages.team_lock_traing_tip, level);
  }
  override setEmpty(): void {
    // Bypasses the base version, so no sign is shown. The effect comes second because `look`
    // switches it off.
    this.setDeployed();
    this.freeEffect.active = true;
  }
  protected override look(ground: string, sign?: string): void {
    super.look(ground, sign);
    this.currentUnLockLevel = undefined;
    this.lockText.string = '';
    this.freeEffect.active = false;
  }
}
