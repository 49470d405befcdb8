/*
 * Shows a player's portrait, frame, level and title, and handles taps on the portrait. Both
 * `showWithUserData` and `showWithConfig` set the level first and then pass the rest to
 * `showAvatar`. Level, title and button are optional parts, and a prefab without them skips the
 * matching steps.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { ImageLoader } from '#framework/content/ImageLoader';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import type { UserData } from '#player/UserData';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonTitle } from './CommonTitle';

export interface HeadIconConfig {
  avatarId: number;
  avatarURL: string;
  avatarFrameId: number;
  titleId: number;
  level: number;
}
export type HeadUser = Pick<UserData, 'Avatar' | 'AvatarUrl' | 'AvatarFrameId' | 'UserTittleID' | 'Level'>;

/** Portrait id of players who haven't chosen one. */
export const defaultAvatarID = 82001;

/** A player's portrait with its frame. */
export class CommonHeadIcon extends BaseComponent {
  headFrame!: Part<Sprite>;
  headIcon!: Part<Sprite>;
  titleInfo?: Part<CommonTitle>;
  level?: Part<Label>;
  clickBtn?: Part<BaseButton>;
  /** Loads remote pictures into `headIcon`. */
  imageLoader!: Part<ImageLoader>;
  /** Whether to show the player's title. Set this before the player is shown. */
  needShowTitle = false;
  private clickCallBack: (() => void) | null = null;

  override onLoad(): void {
    this.clickBtn?.onClick(this.clicked, this);
  }
  showWithUserData(user: HeadUser | null | undefined, showLevel = false): void {
    // Without a user the icon keeps whatever it showed before, which matters in reused rows.
    if (!user) return;
    this.showLevel(showLevel ? user.Level : null);
    this.showAvatar(user.Avatar, user.AvatarUrl, user.AvatarFrameId, user.UserTittleID);
  }
  showWithConfig({ avatarId, avatarURL, avatarFrameId, titleId, level }: HeadIconConfig): void {
    // Level 0 becomes null and hides the label here, whereas `showWithUserData` would show "Lv0"
    // if asked for the level.
    this.showLevel(level || null);
    this.showAvatar(avatarId, avatarURL, avatarFrameId, titleId);
  }
  /**
   * Shows portrait, frame and title. If there is a URL, its picture replaces the portrait once it is loaded. Ids of 0 leave the current
   * picture.
   */
  showAvatar(avatarId: number, avatarUrl: string | null | undefined, frameId: number, titleId = 0): void {
    if (avatarUrl || avatarId) {
      // Assigned even if it is empty, so that the loader doesn't keep the address of the player
      // shown before.
      this.imageLoader.url = avatarUrl ?? '';
      // Asked only after the new URL is set, since the answer must concern this player. The local
      // portrait fills in while there is no remote picture. A URL with portrait id 0 uses 82001
      // for this.
      if (!this.imageLoader.hasPicture)
        void this.setSpriteFrame(this.headIcon, ResourceConst.HERO_ICON_TEXTURE_PATH + (avatarId || defaultAvatarID));
    }
    if (frameId) void this.setSpriteFrame(this.headFrame, ResourceConst.USER_FRAME_PATH + frameId);
    // A title id of 0 reaches `display` as well, which then hides the badge.
    if (this.needShowTitle) this.titleInfo?.display(titleId);
    else if (this.titleInfo) this.titleInfo.node.active = false;
  }

  setClickCallBack(callback: (() => void) | null): void {
    this.clickCallBack = callback;
  }
  setHeadIconClickEnable(on: boolean): void {
    if (this.clickBtn) this.clickBtn.interactable = on;
  }

  private showLevel(level: number | null): void {
    if (!this.level) return;
    this.level.node.active = level !== null;
    if (level !== null) this.level.string = `Lv${level}`;
  }
  private clicked(): void {
    // A callback replaces the default toast; setting it to null brings the toast back.
    if (this.clickCallBack) this.clickCallBack();
    else void services.GameViewCtrl.showToast(languages.common_tip_coming_soon);
  }
}
