/*
 * Draws the rows for ranked players, both in the list and for the player's own place. `init` does
 * the shared work: it finds the board by the entry's type, shows the rank and head icon, then asks
 * `namesOf` and `scoreOf` what to write. Subclasses thus return plain values and leave the labels
 * alone. Parts they leave out are hidden, so a reused row keeps nothing from its previous entry.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { Utils } from '#framework/util/Utils';
import { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonHeadIcon } from '#ui/widgets/props/CommonHeadIcon';
import type { ActivityRankItemData } from '../core/ranks/ActivityRankItemData';
import { RankUtils } from '../core/ranks/RankUtils';
import { RankRow } from './RankRow';

const R = pb.USER_RANK_TYPE;

/** The contents of a row's right side. */
interface Score {
  text?: string | number;
  /** The path of the icon before the text. */
  icon?: string;
  below?: string;
  /** Whether to show a button that explains the value. */
  hasDetail?: boolean;
}

/** The base of rows for ranked players. Subclasses choose the names and the format of the value. */
export abstract class BaseActivityRankItemView extends RankRow {
  headIcon!: Part<CommonHeadIcon>;
  userNameText!: Part<Label>;
  serverNameText!: Part<Label>;
  commonIcon!: Part<Sprite>;
  commonScoreText!: Part<Label>;
  timeText!: Part<Label>;
  rightClickBtn!: Part<BaseButton>;
  /**
   * The entry shown now. The click handler is attached once, so it reads the entry from here.
   */
  protected currentItemData: ActivityRankItemData | null = null;

  protected abstract scoreOf(entry: ActivityRankItemData): Score;
  protected namesOf({ userData }: ActivityRankItemData): readonly [name?: string, below?: string] {
    return [userData?.Name, userData?.ServerName];
  }
  onRightBtnClick(): void {}

  override onLoad(): void {
    // Calls the method through an arrow function, so that a subclass's override runs with the row
    // as `this`.
    this.rightClickBtn.addClick(() => this.onRightBtnClick());
  }
  onBindItem(_index: number, entry: ActivityRankItemData): void {
    this.init(entry);
  }
  init(entry: ActivityRankItemData, ownBg?: string): void {
    const { rankIndex, rankType, userData } = (this.currentItemData = entry);
    const board = RankUtils.getBoard(rankType);
    // With a maximum of 100, rank 100 is listed, while 0 and 101 are not and get an empty number.
    // Without a board the maximum is 0, so no rank counts as listed.
    const isListed = rankIndex > 0 && rankIndex <= (board?.Data.maxRankIndex ?? 0);
    this.showRank(board, rankIndex, isListed ? String(rankIndex) : '', ownBg);
    this.headIcon.needShowTitle = true;
    this.headIcon.showWithUserData(userData);

    const [name, server] = this.namesOf(entry);
    const { text, icon, below, hasDetail = false } = this.scoreOf(entry);
    write(this.userNameText, name);
    write(this.serverNameText, server);
    write(this.commonScoreText, text);
    write(this.timeText, below);
    this.commonIcon.node.active = !!icon;
    void this.setSpriteFrame(this.commonIcon, icon ?? '');
    this.rightClickBtn.node.active = hasDetail;
  }
}

/**
 * The default replaces only undefined, and only an empty text hides the label. A value of 0 is
 * therefore shown as "0".
 */
function write(label: Label, text: string | number = ''): void {
  label.string = String(text);
  label.node.active = text !== '';
}
/**
 * A value of 0 or less gives an empty score, which hides the text, the icon and the button
 * together.
 */
const reached = (key: string, value: number): Score => (value > 0 ? { text: Formatter.formatText(languages[key], value) } : {});
const withCurrency = ({ rankType, rankValue }: ActivityRankItemData): Score => ({
  text: Math.trunc(rankValue),
  icon: RankUtils.getActivityRankModule(rankType)?.getCommonIconPath(),
});

export class ActivityRankItemView extends BaseActivityRankItemView {
  protected scoreOf(entry: ActivityRankItemData): Score {
    // What `param1` holds depends on the type: a time for the temple, a second score for the three
    // kingdoms.
    const { rankType, rankValue, param1 } = entry;
    if (rankType === R.USER_RANK_TYPE_HAVOC_TEMPLE)
      return rankValue > 0 ? { ...reached('rank_itemDesc_5', rankValue), below: Utils.formatTimeToHMS(param1) } : {};
    // The row shows the sum, so 300 and 50 appear as 350, and the button opens the two parts. It
    // stays empty only if both are 0.
    if (rankType === R.USER_RANK_TYPE_THREE_KINGDOMS) return rankValue || param1 ? { text: rankValue + param1, hasDetail: true } : {};
    // Other types show a value only if their module wants the common icon. Without a module the
    // right side stays empty.
    return RankUtils.getActivityRankModule(rankType)?.getIsShowCommonIcon() ? withCurrency(entry) : {};
  }
  override onRightBtnClick(): void {
    const entry = this.currentItemData;
    // An entry without a rank has no details to open.
    if (!entry || entry.rankIndex <= 0) return;
    const lines = [
      `${languages.three_kingdoms_pass_score_name}：${entry.rankValue}`,
      `${languages.three_kingdoms_reward_score_name}：${entry.param1}`,
    ];
    void GameViewCtrl.Instance.showCommonTipView({
      tittle: languages.three_kingdoms_score_detail_tip,
      desc: `<b><color=#5B6C77>${lines.join('\n')}</color></b>`,
      clickNode: this.rightClickBtn.node,
      velocity: { x: -15, y: 32 },
    });
  }
}

/** A row in a ranking of servers. */
export class ActivityServerRankItemView extends BaseActivityRankItemView {
  protected override namesOf({ userData }: ActivityRankItemData): readonly [string?] {
    return [userData?.ServerName];
  }
  protected scoreOf(entry: ActivityRankItemData): Score {
    return withCurrency(entry);
  }
}

export class RushRankItemView extends BaseActivityRankItemView {
  protected override namesOf({ userData }: ActivityRankItemData): readonly [string?] {
    return [userData?.Name];
  }
  protected scoreOf({ rankType, rankValue }: ActivityRankItemData): Score {
    // The boss ranking shows its value even at 0, unlike the two texts below, which are left out
    // then.
    if (rankType === R.USER_RANK_TYPE_BOSS_FIRST_KILL) return { text: rankValue, icon: 'Art/icon/crossed-swords/gold' };
    return reached(rankType === R.USER_RANK_TYPE_ARENA ? 'rank_itemDesc_4' : 'rank_itemDesc_3', rankValue);
  }
}
