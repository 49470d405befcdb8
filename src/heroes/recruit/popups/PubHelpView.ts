/*
 * Fills a help popup with a pool's title, its rules and one row of odds for each quality. The
 * schedule's id selects one of two sets of text keys, and the platform decides at which quality
 * the rows begin. All the texts come from `languages`, so another quality needs its own name and
 * rate keys there.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { RichText } from '#engine/widgets/richText';
import { BaseComponent } from '#framework/base/BaseComponent';
import { COMMON_QUALITY_COLOR } from '#framework/lists/qualityColours';
import { languages } from '#framework/text/languages';
import { idsFrom } from '#map/MapConst';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { RUNTIME_PLATFORM } from '#settings/runtime';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { PUB_PERMANENT_SCHEDULE_ID } from '../PubEnum';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    PubHelpView: PubHelpView;
  }
}

/** The text keys for each kind of pool. The keys of the odds end with the quality's number. */
const pools = {
  permanent: {
    title: 'pub_recruit_text',
    rules: 'pub_recruit_content_tips',
    name: 'pub_recruit_hero_',
    rate: 'pub_recruit_hero_rate_',
    last: 6,
  },
  rateUp: {
    title: 'pub_up_help_title_text',
    rules: 'pub_up_help_content_tips',
    name: 'pub_up_recruit_hero_',
    rate: 'pub_up_help_hero_rate_',
    last: 7,
  },
};

/**
 * One row of the odds. It has no logic of its own; `onShow` writes its labels directly.
 */
export class PubHelpItemView extends BaseComponent {
  nameLabel!: Part<Label>;
  rateLabel!: Part<Label>;
}

/** Shows the rules of a pool, and the odds of each quality. */
export class PubHelpView extends BaseUIComponent {
  title2!: Part<Label>;
  richText!: Part<RichText>;
  rates!: Part<Node>;
  rateItem!: Part<RowTemplate>;
  private rows!: ReusedRows<PubHelpItemView>;

  override onLoad(): void {
    this.rows = new ReusedRows(this.rates, this.rateItem, PubHelpItemView);
  }
  /**
   * Without an id the permanent pool is shown.
   */
  override onShow(scheduleID = PUB_PERMANENT_SCHEDULE_ID): void {
    // Any id other than the permanent one gets the texts for rate-up pools.
    const { title, rules, name, rate, last } = scheduleID === PUB_PERMANENT_SCHEDULE_ID ? pools.permanent : pools.rateUp;
    this.title2.string = languages[title];
    this.richText.string = languages[rules];
    // This platform requires the odds of the lower qualities as well.
    const first = RUNTIME_PLATFORM === GAME_PLATFORM.QQ_PLAY_GAME ? 2 : 4;
    this.rows.fill(idsFrom(first, last), (row, quality) => {
      // The quality's number completes the key: for the permanent pool, quality 4 reads
      // `pub_recruit_hero_4` here and `pub_recruit_hero_rate_4` for the rate.
      row.nameLabel.string = languages[name + quality];
      // A quality without a colour in the table is written in white.
      row.nameLabel.colour = COMMON_QUALITY_COLOR[quality] ?? 0xffffff;
      row.rateLabel.string = languages[rate + quality];
    });
  }
}
