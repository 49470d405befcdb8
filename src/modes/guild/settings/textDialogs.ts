/*
 * Dialogs for a guild's name and notice, built on one shared sequence. `confirm` runs the local
 * check `errorOf`, then the asynchronous `submit`, and only if both return undefined passes the
 * text to the caller and closes. Subclasses supply the check and may extend the submission, as the
 * renaming dialog does to change the name on the server. After an error the dialog stays open with
 * the text in place.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { EditBox } from '#engine/widgets/editBox';
import type { Label } from '#engine/widgets/label';
import { CommonConst } from '#framework/text/CommonConst';
import { languages } from '#framework/text/languages';
import { Utils } from '#framework/util/Utils';
import { PropModule } from '#items/props/PropModule';
import { BlockedWords } from '#launch/words/BlockedWords';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GuildModule } from '../GuildModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GuildEditNameView: GuildEditNameView;
    GuildEditNoticeView: GuildEditNoticeView;
    GuildChangeNameView: GuildChangeNameView;
  }
}

/** Returns `ifBlocked` if the text has blocked words, another error text if their list is missing, and undefined if the text is fine. */
export function blockedWordsIn(text: string, ifBlocked: string): string | undefined {
  const blocked = BlockedWords.getBlockedWords(text);
  // A missing list counts as an objection, so no text gets through unchecked. An empty list is
  // truthy and goes on to the next line.
  if (!blocked) return languages.blocked_words2;
  return blocked.length ? ifBlocked : undefined;
}

/** A dialog for entering a text. Passes the text to a callback once it is accepted. */
abstract class TextDialog extends BaseUIComponent {
  editBox!: Part<EditBox>;
  okBtn!: Part<BaseButton>;
  cancelBtn!: Part<BaseButton>;
  private onDone: ((text: string) => void) | undefined;

  /**
   * The check that needs no request. Undefined means that the text may be submitted.
   */
  protected abstract errorOf(text: string): string | undefined;

  override onLoad(): void {
    this.okBtn.addClick(onePress(() => this.confirm()));
    this.cancelBtn.addClick(() => this.close());
  }
  override onShow(onDone?: (text: string) => void, current = ''): void {
    this.onDone = onDone;
    this.editBox.string = current;
  }

  protected async confirm(): Promise<void> {
    const text = this.editBox.string;
    // `submit` runs only if `errorOf` found nothing, so a text that fails locally is never sent.
    const error = this.errorOf(text) ?? (await this.submit(text));
    if (error) tell(error);
    // Compares with undefined because an empty error is still a failure: it is not displayed, but
    // it must keep the dialog open.
    if (error !== undefined) return;
    this.onDone?.(text);
    // Dropped after use, so the callback runs at most once each time the dialog is shown.
    this.onDone = undefined;
    if (this.isValid) this.close();
  }
  /** Sends the text. Returns undefined on success, otherwise the error text; an empty one if the player has been told already. */
  protected async submit(text: string): Promise<string | undefined> {
    return (await Utils.isMessageLegal(text)) ? undefined : languages.setting_panel_name_illegal;
  }
}

export class GuildEditNoticeView extends TextDialog {
  protected errorOf(text: string): string | undefined {
    // A notice of exactly the maximum length passes, and so does an empty one, unlike a name.
    return text.length > CommonConst.MaxGuildNoticeLength
      ? languages.guild_notice_len_exceed
      : blockedWordsIn(text, languages.blocked_words);
  }
}

export class GuildEditNameView extends TextDialog {
  protected errorOf(text: string): string | undefined {
    // An empty name and one that is too long get the same message. Blocked words come next and the
    // format last.
    if (!text || text.length > CommonConst.MaxGuildNameLength) return languages.guild_name_empty;
    return (
      blockedWordsIn(text, languages.blocked_words) ??
      (GuildModule.Instance.isGuildNameValid(text) ? undefined : languages.guild_name_format)
    );
  }
}

/** Renames the player's guild at once, for gems unless it is free. */
export class GuildChangeNameView extends GuildEditNameView {
  costNode!: Part<Node>;
  propCountText!: Part<Label>;

  override onShow(onDone?: (text: string) => void, current = ''): void {
    super.onShow(onDone, current);
    this.propCountText.string = String(GuildModule.Instance.RenameCostCount);
    this.costNode.active = !GuildModule.Instance.Data.isFreeRename();
  }
  protected override async confirm(): Promise<void> {
    const { Data, RenameCostCount } = GuildModule.Instance;
    // A free rename skips the gem check. If the gems don't suffice, nothing is submitted and the
    // dialog stays open.
    if (Data.isFreeRename() || PropModule.Instance.isEnough(pb.PROP_ID.PROP_ID_GEM, RenameCostCount)) await super.confirm();
  }
  protected override async submit(text: string): Promise<string | undefined> {
    // The name is sent only after the inherited legality check has passed. A failed rename gives
    // the empty error, so this dialog adds no message of its own.
    return (await super.submit(text)) ?? ((await GuildModule.Instance.renameGuild(text)) ? undefined : '');
  }
}
