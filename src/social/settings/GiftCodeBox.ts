/*
 * Sends the typed gift code when the button is pressed, then hands over the rewards or tells the
 * player why it failed. Two fields count the invalid codes and hold the time of the first, and
 * redeem checks them before sending. They belong to this component, so a new one starts from zero.
 */
import type { Part } from '#engine/parts';
import type { EditBox } from '#engine/widgets/editBox';
import { BaseComponent } from '#framework/base/BaseComponent';
import { GameTime } from '#framework/clock/GameTime';
import { languages } from '#framework/text/languages';
import { RewardManager } from '#items/rewards/RewardManager';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { copyKeyboardText } from '../keyboard';
import { SettingPanelModule } from './SettingPanelModule';

/** After `maxCount` wrong codes, none is sent until `windowMs` milliseconds after the first of them. */
const wrongCodeLimit = { maxCount: 10, windowMs: 60_000 };

export class GiftCodeBox extends BaseComponent {
  box!: Part<EditBox>;
  exchangeBtn!: Part<BaseButton>;
  private invalidCount = 0;
  private firstInvalidAt = 0;

  override onLoad(): void {
    copyKeyboardText(this.box);
    this.exchangeBtn.addClick(onePress(() => this.redeem()));
  }

  private async redeem(): Promise<void> {
    if (GameTime.getGameTimeMS() - this.firstInvalidAt > wrongCodeLimit.windowMs) this.invalidCount = 0;
    if (this.invalidCount >= wrongCodeLimit.maxCount) return tell(languages.exchange_code_continuously_error_prompts);
    await SettingPanelModule.Instance.useExchangeCode(this.box.string).then(
      ({ Rewards }) => {
        // The component may be gone by the time the reply arrives. The rewards are processed even
        // then.
        if (this.isValid) this.box.string = '';
        RewardManager.Instance.onProcessRewards(Rewards);
      },
      (reason: unknown) => {
        tell(reason === 'claimLimit' ? languages.exchange_code_use_limit_prompts : languages.exchange_code_fail);
        // The count is compared before it goes up, so only the first invalid code of a series sets
        // the time. Other failures, such as claimLimit, don't count.
        if (reason === 'invalid' && this.invalidCount++ === 0) this.firstInvalidAt = GameTime.getGameTimeMS();
      },
    );
  }
}
