/*
 * Shows the guild's history as a mixed list of date rows and event rows, with a switch that hides
 * donations. The switch's state lives in the guild module, so it is read from there on loading and
 * written back on each change. Enabling the page and flipping the switch both lead to `reload`,
 * which replaces the whole list.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { RichText } from '#engine/widgets/richText';
import { type Toggle, ToggleEvent } from '#engine/widgets/toggle';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { GuildTrendInfoType, type GuildTrendRow } from '../core/trends';
import { GuildModule } from '../GuildModule';

/** The page with the guild's history. It is fetched whenever the page opens. */
export class GuildHistoryView extends BaseComponent {
  historyList!: Part<CommonListView<GuildTrendRow>>;
  hideDonateToggle!: Part<Toggle>;

  override onLoad(): void {
    // Set before the listener is added, so restoring the stored state can't run the handler.
    this.hideDonateToggle.isOn = GuildModule.Instance.getHistoryDonateFilter();
    this.hideDonateToggle.node.on(ToggleEvent, () => {
      GuildModule.Instance.setHistoryDonateFilter(this.hideDonateToggle.isOn);
      void this.reload();
    });
  }
  override onEnable(): void {
    void this.reload();
  }
  private async reload(): Promise<void> {
    const rows = await GuildModule.Instance.getGuildTrends();
    // The page may have been destroyed during the wait, and its list must not be touched then.
    if (this.isValid) this.historyList.setDataSource(rows);
  }
}

/** A row of the history: a date, or an event with its time. It is as high as its text. */
export class GuildHistoryItemView extends BaseComponent implements ListRow<GuildTrendRow> {
  dayBox!: Part<Node>;
  dayLabel!: Part<Label>;
  descBox!: Part<Node>;
  timeLabel!: Part<Label>;
  tipLabel!: Part<RichText>;

  onBindItem(_index: number, row: GuildTrendRow): void {
    // The check also narrows the type of `row`, which is what allows the calls to the date's and
    // the event's own methods below.
    const isDate = row.infoType === GuildTrendInfoType.DATE;
    // Both boxes are set on each bind, so a row that showed a date before can show an event next.
    this.dayBox.active = isDate;
    this.descBox.active = !isDate;
    if (isDate) this.dayLabel.string = row.getDayText();
    else {
      this.timeLabel.string = row.getHourMin();
      this.tipLabel.string = row.getTipText();
    }
  }
}
