/*
 * Lets the player set an amount for one guild task and donates it through GuildModule. onShow has
 * to run before any button is used, because it sets the task, the owned amount and the bounds that
 * the other methods read. Changes of the amount go through setCount, which clamps it and works out
 * the coins again. After the donation the view closes and tells its opener whether the level has
 * risen.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { setBtnNodeGray } from '#framework/util/looks';
import { TeamConfigManager } from '#heroes/team/model/TeamConfigManager';
import { PropModule } from '#items/props/PropModule';
import type { PropItemView } from '#items/widget/PropItemView';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { GuildUpTask } from '../core/GuildUpTaskInfo';
import { GuildModule } from '../GuildModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GuildUpgradeDonateView: GuildUpgradeDonateView;
  }
}

/** Asks how much to donate to a task, and shows the guild coins that it will earn. */
export class GuildUpgradeDonateView extends BaseUIComponent {
  propItem!: Part<PropItemView>;
  progressTxt!: Part<Label>;
  ownNumTxt!: Part<Label>;
  numTxt!: Part<Label>;
  btnLeft!: Part<BaseButton>;
  btnRight!: Part<BaseButton>;
  btnMax!: Part<BaseButton>;
  priceNum!: Part<Label>;
  /** Warns that today's limit of guild coins reduces the gain. */
  overflowNode!: Part<Node>;
  btnDonate!: Part<BaseButton>;
  private task!: GuildUpTask;
  private onDonated: ((hasRisen: boolean) => void) | undefined;
  private bounds = { least: 0, most: 0 };
  private owned = 0;
  private count = 0;

  override onLoad(): void {
    // A function and not a value, because the task is set in onShow and may be another one each
    // time. The step is read at the press.
    const step = (): number => this.task.Config.DonateStep;
    this.btnLeft.addClick(() => this.setCount(this.count - step()));
    this.btnRight.addClick(() => this.setCount(this.count + step()));
    // Rounds down to whole steps: with a most of 47 and a step of 10 it asks for 40. setCount
    // still raises a result that lies below the least amount.
    this.btnMax.addClick(() => this.setCount(this.bounds.most - (this.bounds.most % step())));
    this.btnDonate.addClick(onePress(() => this.donate()));
  }
  override onShow(task: GuildUpTask, onDonated?: (hasRisen: boolean) => void): void {
    this.task = task;
    this.onDonated = onDonated;
    this.owned = PropModule.Instance.getConsumePropCount(task.propID);
    this.bounds = task.getBounds(this.owned);
    this.propItem.show({ PropID: task.propID, Value: 0 });
    this.progressTxt.string = Formatter.formatText(languages.guild_level_upgrade_donate_progress, task.Progress, task.Config.TargetValue);
    this.ownNumTxt.string = Formatter.formatText(languages.guild_level_upgrade_donate_own, this.owned);
    setBtnNodeGray(this.btnDonate, this.owned < this.bounds.least);
    // Starts at the least amount even if the player owns less. The button is then grey and donate
    // refuses with a message.
    this.setCount(this.bounds.least);
  }

  private setCount(wanted: number): void {
    const guild = GuildModule.Instance;
    // The lower bound is applied last and wins if the two cross: least 10 and most 4 give 10.
    this.count = Math.max(this.bounds.least, Math.min(this.bounds.most, wanted));
    this.numTxt.string = String(this.count);

    const limit = TeamConfigManager.Instance.getTeamLevelConfig(services.TeamModule.Data.TeamLevel.Value)?.GuildCoinTodayLimit ?? 0;
    // With a limit of 100, a history of 60 and 10 for today, 30 coins are left; a gain of 50 then
    // shows as 30 with the warning. The result can be negative, as only the first difference is
    // clamped, so the price below is clamped to 0 again.
    const room = Math.max(0, limit - guild.getTodayHistoryDonate()) - guild.getTodayDonate();
    const gain = this.task.getDonateExp(this.count);
    this.overflowNode.active = gain > room;
    this.priceNum.string = String(Math.max(0, Math.min(gain, room)));
  }
  private async donate(): Promise<void> {
    if (this.owned < this.bounds.least) return tell(languages.guild_level_upgrade_donate_lt_minimal);
    this.clickEmptyEnabled = false;
    const hasRisen = await GuildModule.Instance.donateLevelTask(this.task.TaskID, this.count);
    this.clickEmptyEnabled = true;
    if (this.isValid) this.close();
    // Runs even if this view was closed during the wait, so that the opener still learns the
    // result.
    this.onDonated?.(hasRisen);
  }
}
