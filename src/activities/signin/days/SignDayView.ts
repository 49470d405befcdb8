import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { AudioManager } from '#framework/audio/AudioManager';
import { BaseComponent } from '#framework/base/BaseComponent';
import { AudioNames } from '#framework/lists/AudioNames';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { PropItemView } from '#items/widget/PropItemView';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { SELL_OUT_COMPLETE_TEXT_COLOR } from '#ui/widgets/looks/ColorConst';
import type { NoviceSignItemData } from './NoviceSignActivityData';

export interface SignIn {
  /** The paths of the backgrounds for claimable and for other days. */
  readonly backgrounds: readonly [claimable: string, plain: string];
  claim(day: NoviceSignItemData): Promise<unknown>;
}

/** A day of a sign-in, for new players or for a festival. */
export class SignDayView extends BaseComponent {
  rewardBtn!: Part<BaseButton>;
  bg!: Part<Sprite>;
  dayTxt!: Part<Label>;
  propIcon!: Part<PropItemView>;
  /** The mark of a claimed day. */
  statusNode!: Part<Node>;
  /** The glow of a claimable day. */
  guang!: Part<Node>;
  /** The sparkle of a claimable day. */
  spineNode!: Part<Node>;
  private bound: { day: NoviceSignItemData; signIn: SignIn } | undefined;

  override onLoad(): void {
    const press = onePress(() => this.press());
    this.rewardBtn.addClick(press);
    this.propIcon.setClickCallBack(press, true);
  }
  onBindItem(day: NoviceSignItemData | undefined, signIn: SignIn): void {
    this.bound = day && { day, signIn };
    this.node.active = !!day;
    this.propIcon.show(day?.getPropData());
    this.draw();
  }

  private draw(): void {
    if (!this.bound) return;
    const { day, signIn } = this.bound;
    void this.setSpriteFrame(this.bg, signIn.backgrounds[day.RewardAble ? 0 : 1]);
    this.dayTxt.string = Formatter.formatText(languages.novice_sign_day_title, day.Day);
    this.dayTxt.colour = day.RewardAble ? SELL_OUT_COMPLETE_TEXT_COLOR : 0xffffff;
    this.guang.active = this.spineNode.active = day.RewardAble;
    this.statusNode.active = day.isClaimed;
  }
  private async press(): Promise<void> {
    if (!this.bound?.day.RewardAble) return this.propIcon.showDetailPanel();
    const { day, signIn } = this.bound;
    await signIn.claim(day);
    if (!this.isValid) return;
    this.draw();
    if (day.isClaimed) AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_REWARD_CLAIM);
  }
}

/** Shows the days in the slots. Days without a slot are left out. */
export function showDays(slots: readonly SignDayView[], days: readonly NoviceSignItemData[] | undefined, signIn: SignIn): void {
  if (days) for (const [i, slot] of slots.entries()) slot.onBindItem(days[i], signIn);
}
