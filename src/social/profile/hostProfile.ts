import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { CommonConst } from '#framework/text/CommonConst';
import { cutText } from '#framework/text/cutText';
import { languages } from '#framework/text/languages';
import { PlayerModule } from '#player/PlayerModule';
import { pb } from '#protocol/pb';
import { GamePlatform } from '#settings/GamePlatform';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { MarkModule } from '../marks/MarkModule';

// Copies the player's name and picture from the platform.

interface HostAnswer {
  userInfo?: { nickName?: string; avatarUrl?: string };
}

const { MARK_TYPE_AUTH_POP } = pb.MARK_TYPE;

/** Asks for permission, once for each role. This is marked as done on every platform, even if the player refuses. */
export async function askForHostProfile(): Promise<void> {
  const marks = MarkModule.Instance;
  if (marks.Data.isSet(MARK_TYPE_AUTH_POP)) return;
  if (GamePlatform.isWXPlatform() || GamePlatform.isByteDancePlatform())
    void GameViewCtrl.Instance.showAuthPopupView({
      authCallback: (isAllowed, answer) => isAllowed && void applyProfile(answer as HostAnswer),
    });
  if (!marks.isValidRsp(await marks.setMarkInfo(MARK_TYPE_AUTH_POP, 1))) return;
  marks.Data.setMarkInfo(MARK_TYPE_AUTH_POP, 1);
  marks.checkUserHeadRedDot();
}

async function applyProfile(answer: HostAnswer | undefined): Promise<void> {
  if (!answer?.userInfo) return;
  const { nickName = '', avatarUrl = '' } = answer.userInfo;
  const name = cutText(nickName, CommonConst.MaxNickNameLength);
  const player = PlayerModule.Instance;
  if (!player.isValidRsp(await player.updateUserInfo(name, avatarUrl))) return;
  player.Data.AvatarUrl = avatarUrl;
  if (name) player.Data.Name = name;
  EventManager.Instance.emit(EventEnum.UPDATE_USER_HEAD_ICON);
}

/** Offers to copy the name and picture from the platform, if the login has provided them. */
export function offerHostProfile(): void {
  const account = services.LoginManager.getLoginModule()?.Data;
  if (!account?.nickName && !account?.avatarUrl) return;
  void GameViewCtrl.Instance.showConfirmPopup({
    title: languages.common_tip,
    content: languages.auth_pop_update_avatar_and_nickname,
    okTxt: languages.common_confirm,
    cancelTxt: languages.common_cancel,
    isMask: true,
    callback: () => void PlayerModule.Instance.onSyncAvatarAndName(),
  });
}
