/*
 * Checks a new name and has the server change it. After a click on OK, confirm waits until the
 * keyboard's text is complete, runs the checks of errorKeyOf, and only then calls rename. Both
 * report a failure as a text key and success as undefined.
 */
import type { Part } from '#engine/parts';
import { type EditBox, EditEvent } from '#engine/widgets/editBox';
import type { Label } from '#engine/widgets/label';
import { CommonConst } from '#framework/text/CommonConst';
import { languages } from '#framework/text/languages';
import { Utils } from '#framework/util/Utils';
import { waitSeconds } from '#framework/util/waits';
import { PropModule } from '#items/props/PropModule';
import { RewardManager } from '#items/rewards/RewardManager';
import { BlockedWords } from '#launch/words/BlockedWords';
import { PlayerModule } from '#player/PlayerModule';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { copyKeyboardText } from '../keyboard';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    EditNameView: EditNameView;
  }
}

export const CHANGE_NAME_PROP_ID = 9;

/** Text keys by the error code with which the server refuses a name. */
const refusals = new Map<number | undefined, string>([
  [pb.ERR_CODE.ERR_CODE_USER_INFO_NAME_REPEATED, 'setting_panel_name_exist'],
  [pb.ERR_CODE.ERR_CODE_USER_INFO_NAME_INVALID, 'setting_panel_name_invalid'],
]);

/** Lets the player change the name. Each change costs a card. */
export class EditNameView extends BaseUIComponent {
  okBtn!: Part<BaseButton>;
  cancelBtn!: Part<BaseButton>;
  nameEditBox!: Part<EditBox>;
  countTxt!: Part<Label>;
  /**
   * Read when the window is shown, for both the label and the check; it isn't updated while the
   * window stays open.
   */
  private cards = 0;
  private onRenamed: (() => void) | undefined;
  /**
   * An edit event sets this to false, and the callback of copyKeyboardText sets it back. It starts
   * as true so that confirm doesn't wait for a box that was never edited.
   */
  private isEditComplete = true;

  override onLoad(): void {
    this.okBtn.addClick(onePress(() => this.confirm()));
    this.cancelBtn.addClick(() => this.close());
    for (const event of [EditEvent.Changed, EditEvent.Ended]) this.nameEditBox.node.on(event, () => (this.isEditComplete = false));
    copyKeyboardText(this.nameEditBox, () => (this.isEditComplete = true));
  }
  override onShow(onRenamed?: () => void): void {
    this.onRenamed = onRenamed;
    this.cards = PropModule.Instance.getConsumePropCount(CHANGE_NAME_PROP_ID);
    this.countTxt.string = `${this.cards}/1`;
  }

  private async confirm(): Promise<void> {
    // Looks again every 0.1 seconds. Closing the window ends the wait, and the next line then
    // gives up the change.
    while (this.isValid && !this.isEditComplete) await waitSeconds(0.1);
    if (!this.isValid) return;
    const name = this.nameEditBox.string;
    // A key from errorKeyOf skips rename, so a name refused here causes no request.
    const failure = this.errorKeyOf(name) ?? (await rename(name));
    if (failure) tell(languages[failure]);
    // Only undefined means success; rename can also fail without leaving anything to tell.
    if (failure !== undefined) return;
    // Called even if the window was closed during the request, because the name has changed by
    // then.
    this.onRenamed?.();
    if (this.isValid) this.close();
  }
  private errorKeyOf(name: string): string | undefined {
    if (name.includes('*')) return 'setting_panel_name_invalid';
    // The length is in UTF-16 units, so an emoji usually counts as two or more. A name that is too
    // long gets the same text as an empty one.
    if (!name || name.length > CommonConst.MaxNickNameLength) return 'setting_panel_name_empty';
    const blocked = BlockedWords.getBlockedWords(name);
    // A missing result is refused as well; only an empty list lets the name pass.
    if (!blocked) return 'blocked_words2';
    if (blocked.length) return 'blocked_words';
    if (this.cards < 1) return 'setting_panel_card_lack';
    return name === PlayerModule.Instance.Data.Name ? 'setting_panel_name_exist' : undefined;
  }
}

/**
 * Changes the name. Returns undefined on success, otherwise the text key of the reason. The key is empty if there was no reply, which the
 * player has already been told.
 */
async function rename(name: string): Promise<string | undefined> {
  if (!(await Utils.isMessageLegal(name))) return 'setting_panel_name_illegal';
  const player = PlayerModule.Instance;
  const reply = await player.reqUserRename(name);
  if (!reply) return '';
  if (!player.isValidRsp(reply)) return refusals.get(reply.Head?.Code) ?? 'setting_panel_rename_failed';
  // Set only after the server has accepted the name, and before onRenamed runs, which can
  // therefore read the new one.
  player.Data.Name = name;
  RewardManager.Instance.updatePropModuleWithRewardList(reply.Rewards);
  return undefined;
}
