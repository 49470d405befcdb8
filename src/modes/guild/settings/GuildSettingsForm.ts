/*
 * Displays and edits a guild's name, notice, logo and joining terms. `show` must run first, since
 * it creates the `JoinTerms` that the buttons, the power box and `settings` rely on. Step buttons
 * and typed numbers change the terms, and `showTerms` then writes them all back to the widgets, so
 * the terms and not the labels hold the truth. The owner reads `settings`, and for a new guild
 * also `name`, when it is ready to send.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { joinLines } from '#engine/text/lines';
import { type EditBox, EditEvent } from '#engine/widgets/editBox';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { GuildInfo } from '../core/GuildInfo';
import { GuildModule, type GuildSettings } from '../GuildModule';
import type { GuildLogoItemView } from '../logo/GuildLogoItemView';
import { JoinTerms, type Step } from './JoinTerms';

/**
 * Zero stands for no demand and is displayed as words, which is why the power box can contain text
 * that isn't a number.
 */
const demandText = (value: number): string => (value > 0 ? String(value) : languages.guild_require_no);

/** The form for a guild's settings, used to found a guild and to change it later. It sends nothing itself. */
export class GuildSettingsForm extends BaseComponent {
  guildName!: Part<Label>;
  editNameBtn!: Part<BaseButton>;
  guildNotice!: Part<Label>;
  emptyNoticeNode!: Part<Node>;
  editNoticeBtn!: Part<BaseButton>;
  logoItemView!: Part<GuildLogoItemView>;
  changeIconBtn!: Part<BaseButton>;
  joinSwitchText!: Part<Label>;
  preJoinBtn!: Part<BaseButton>;
  nextJoinBtn!: Part<BaseButton>;
  requireLevelText!: Part<Label>;
  preLevelBtn!: Part<BaseButton>;
  nextLevelBtn!: Part<BaseButton>;
  powerEditBox!: Part<EditBox>;
  prePowerBtn!: Part<BaseButton>;
  nextPowerBtn!: Part<BaseButton>;
  name = '';
  private notice = '';
  private terms!: JoinTerms;
  /** True if the guild exists already. A new name is then sent at once, and everything else with the whole form. */
  private isFounded = false;

  /**
   * Built afresh on each read. `power` is the full value, whereas the box displays it in units.
   * The name is left out because it travels separately.
   */
  get settings(): GuildSettings {
    const { joinType, teamLevel, power } = this.terms;
    const { StyleResID: styleResID, EmblemResID: emblemResID } = this.logoItemView;
    return { joinType, teamLevel, power, styleResID, emblemResID, guildNotice: this.notice };
  }

  override onLoad(): void {
    this.editNameBtn.addClick(() => this.editName());
    this.editNoticeBtn.addClick(() => GameViewCtrl.Instance.showGuildEditNoticeView(text => this.showNotice(text), this.notice));
    this.changeIconBtn.addClick(() => this.editLogo());
    // The callbacks look up `this.terms` at each press, so they keep working after `show` has
    // replaced the object.
    this.stepWith(this.preJoinBtn, this.nextJoinBtn, by => this.terms.stepJoinType(by));
    this.stepWith(this.preLevelBtn, this.nextLevelBtn, by => this.terms.stepLevel(by));
    this.stepWith(this.prePowerBtn, this.nextPowerBtn, by => this.terms.stepPower(by));
    this.powerEditBox.node.on(EditEvent.Began, this.makeRoomForPower, this);
    this.powerEditBox.node.on(EditEvent.Ended, this.onPowerTyped, this);
  }
  /** Fills the form with a guild's settings, or empties it for a new guild. */
  show(guild: GuildInfo | null): void {
    const { RequireLevelList, RequirePowerList } = GuildModule.Instance;
    this.isFounded = !!guild;
    this.terms = new JoinTerms(RequireLevelList, RequirePowerList, guild);
    this.showName(guild?.GuildName ?? '');
    // `||` rather than `??`, so that an id of 0 also falls back to 1.
    this.logoItemView.change(guild?.StyleResID || 1, guild?.EmblemResID || 1);
    this.showNotice(guild?.GuildNotice ?? '');
    this.showTerms();
  }

  private editName(): void {
    const take = (name: string): void => {
      // The dialog may finish after this form is gone, and its labels must not be written then.
      if (this.isValid) this.showName(name);
    };
    // Both dialogs hand the accepted name to `take`, but the one for an existing guild has renamed
    // it on the server by then.
    if (this.isFounded) void GameViewCtrl.Instance.showGuildChangeNameView(take, this.name);
    else void GameViewCtrl.Instance.showGuildEditNameView(take, this.name);
  }
  private editLogo(): void {
    const take = (style: number, emblem: number): void => {
      if (this.isFounded) tell(languages.guild_fix_succ);
      this.logoItemView.change(style, emblem);
    };
    void GameViewCtrl.Instance.showGuildEmblemView(take, this.logoItemView.StyleResID, this.logoItemView.EmblemResID);
  }
  private showName(name: string): void {
    this.name = this.guildName.string = name;
  }
  private showNotice(text: string): void {
    // Keeps the text as entered, line breaks included. This copy is what gets sent and edited
    // again, not the joined one in the label.
    this.notice = text;
    // The field has room for the longest notice, but not for its lines.
    this.guildNotice.string = joinLines(text);
    this.emptyNoticeNode.active = !text;
  }

  private stepWith(back: BaseButton, on: BaseButton, step: (by: Step) => void): void {
    // Takes the direction first and returns the click handler: `move(-1)` is the handler that
    // steps back once per press.
    const move = (by: Step) => (): void => {
      step(by);
      this.showTerms();
    };
    back.addClick(move(-1));
    on.addClick(move(1));
  }
  /** Empties the box of words, behind which a number would count for nothing. */
  private makeRoomForPower(): void {
    if (this.powerEditBox.string === languages.guild_require_no) this.powerEditBox.string = '';
  }
  private onPowerTyped(): void {
    const text = this.powerEditBox.string;
    // Leaving the box unchanged doesn't count as typing. A guild's demand can be a fraction such
    // as 2.5 units, and parsing that again would cut it to 2.
    const isTyped = text !== '' && text !== languages.guild_require_no && text !== String(this.terms.powerUnits);
    // With choices from 10 to 100, typing 500 is refused with a tip and the old demand stays. Text
    // without a number is accepted as 0.
    if (isTyped && !this.terms.typePower(text)) tell(languages.guild_required_power_tip);
    // Needed in every case: it brings back the old value after a refused or emptied entry, and the
    // words for no demand after a 0.
    this.showTerms();
  }
  private showTerms(): void {
    this.joinSwitchText.string = GuildModule.Instance.getJoinSwitchDesc(this.terms.joinType);
    this.requireLevelText.string = demandText(this.terms.teamLevel);
    this.powerEditBox.string = demandText(this.terms.powerUnits);
  }
}
