/*
 * Takes the player out of his guild after one or two confirmations. `wantsToLeave` asks the
 * questions and gives a plain yes or no; `leaveGuild` then quits through the guild module and,
 * only if that succeeds, closes the guild's views and leaves its map.
 */
import { GameTime } from '#framework/clock/GameTime';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { relativeTime } from '#framework/text/utilityTexts';
import { waitSeconds } from '#framework/util/waits';
import { askPlayer } from '#ui/helpers/askPlayer';
import type { ConfirmOptions } from '#ui/popups/ConfirmPopupView';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { GuildModule } from '../GuildModule';

/** Seconds between two questions, so that the first pop-up is closed before the second opens. */
const QUESTION_GAP = 0.5;

/**
 * The caller's options are spread last, so they can replace the default title, as the question
 * about dissolving the guild does. Any answer but 'ok' counts as no.
 */
const agrees = async (options: ConfirmOptions): Promise<boolean> =>
  (await askPlayer({ title: languages.guild_quit, clickEmptyEnabled: true, ...options })) === 'ok';

/** Asks for confirmation. A president can only leave if there are no other members; the guild is dissolved then. */
async function wantsToLeave(): Promise<boolean> {
  if (await services.ExclusiveEquipmentModule.getIsChestActived()) {
    if (!(await agrees({ content: languages.exclusive_equip_quit_guild_tip }))) return false;
    await waitSeconds(QUESTION_GAP);
  }
  // Read after the first question and the pause, so a change of rank or member count in the
  // meantime still counts.
  const { Data, LeaveJoinCDTime } = GuildModule.Instance;
  // The cool-down is in seconds and the clock in milliseconds: a cool-down of 3600 gives a moment
  // 3,600,000 ms ahead.
  const withCoolDown = (text: string): string =>
    Formatter.formatText(text, relativeTime(GameTime.getGameTimeMS() + 1000 * LeaveJoinCDTime));
  if (!Data.isPresident()) return agrees({ content: withCoolDown(languages.guild_quit_desc) });
  if ((Data.GuildInfo?.MemberCount ?? 0) <= 1)
    return agrees({ title: languages.guild_delete, content: withCoolDown(languages.guild_delete_desc) });
  // Only a notice without a cancel button. Its answer is ignored, since a president with other
  // members can't leave either way.
  await agrees({ content: languages.guild_president_quit_hint, hideCancel: true });
  return false;
}

export async function leaveGuild(): Promise<void> {
  if (!(await wantsToLeave()) || !(await GuildModule.Instance.quitGuild())) return;
  void GameViewCtrl.Instance.closeGuildHallView();
  GuildModule.Instance.leaveGuildMap();
  // Reached only after the player has left, like the closing of the views. A refusal or a failed
  // request returns above and leaves the hall open.
  services.ExclusiveEquipmentModule.Data.setIsUpgradeChestDirty(true);
  void GameViewCtrl.Instance.closeGuildCityView();
}
