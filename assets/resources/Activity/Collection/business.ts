/*
 * Builds the business side of a festival: a screen with three foot tabs, and the fund, task and
 * pack pages. The screen has just an empty parent for pages; each page is built by its own
 * function and returned with its component attached. Callers supply the page and row classes
 * together with a theme, so festivals share the layout and differ in classes and looks. Rows are
 * made by the lists through `taskRow` and `packRow`.
 */
import type { FundPage } from '#activities/business/funds/FundPage';
import type { EventPack } from '#activities/business/packs/EventPack';
import type { PackItemView, PackPage } from '#activities/business/packs/PackPage';
import type { EventTask } from '#activities/business/tasks/EventTaskData';
import type { TaskItemView, TaskPage } from '#activities/business/tasks/TaskPage';
import type { Festival } from '#activities/collection/festivals';
import type { Rung } from '#activities/common/Ladder';
import { FundHelpTool } from '#activities/packs/funds/FundHelpTool';
import { FundInstance } from '#activities/packs/funds/FundInstance';
import { themeOfFestival } from '#art/folders/festivals';
import type { PropName } from '#art/scenes/props';
import type { Theme } from '#art/scenes/themes';
import type { ComponentType } from '#engine/component';
import { flexOf } from '#engine/layout/flex';
import { Sprite } from '#engine/widgets/sprite';
import { languages } from '#framework/text/languages';
import { buttonFace, buttonParts, clickable } from '#kit/buttons';
import { bar } from '#kit/controls';
import { hubPage } from '#kit/hubs';
import { itemView, rewardStrip } from '#kit/items';
import { ladderBoard } from '#kit/ladder';
import { list } from '#kit/lists';
import { attach, type Child, column, edges, node, row, stack } from '#kit/node';
import { offerLook, offerTile } from '#kit/offers';
import { priceTag } from '#kit/prices';
import { banner } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { footTabs } from '#kit/tabs';
import { gap } from '#kit/theme';
import { fundLevel } from '../Fund/pieces';
import { festivalScreen } from './entrance';

/** The frame and the parts of a `BusinessView`. */
export function businessScreen() {
  // Stays empty here; it takes the height left above the tabs.
  const panelParent = node({ name: 'pages', grow: 1 });
  const { root, tabs, group } = footTabs(['', '', '']);
  // Lets the tab component switch its selected picture. A tab without such a picture keeps
  // `selectImg` undefined.
  for (const { tab } of tabs) tab.selectImg = tab.selectedImage?.need(Sprite);
  const { frame, scenery: bgSprite } = festivalScreen([panelParent, root]);
  // The names follow the order of the tabs: fund, tasks, packs. Reordering the tabs without this
  // line would put the red dots on the wrong ones.
  const [fundRedItemView, taskRedItemView, packRedItemView] = tabs.map(({ dot }) => dot);
  return { frame, parts: { tabGroup: group, panelParent, bgSprite, fundRedItemView, taskRedItemView, packRedItemView } };
}

/**
 * Returns a copy with other props, so the festival's theme, which the pages share, stays
 * unchanged.
 */
const withProps = (look: Theme, ...props: PropName[]): Theme => ({ ...look, props });

export interface FundLook {
  title: string;
  /** Worth of the paid track, in per cent of its price. */
  benefit: number;
  /** Prefix of the text keys for the tracks' names. */
  tracks?: string;
  /**
   * Makes one rung; it is called by the ladder for each row it needs, so it must return a new
   * node.
   */
  level: () => Child & object;
}

export function fundPage(
  type: ComponentType<FundPage>,
  look: Theme,
  { title, benefit, tracks = 'three_kingdoms_act_fund', level }: FundLook,
) {
  const cdTimerView = countdown();
  const consumeIcon = itemView({ size: 52 });
  const consumeCount = label('', { look: 'count', size: 32 });
  // Reads as one sentence across three labels. A benefit of 500, for example, shows as "500%" in
  // the middle one.
  const bargain = row({ bg: 'tagRed', pad: [2, 16], gap: gap.s }, [
    label(languages.three_kingdoms_act_fund_unlock_receive, { look: 'rim', size: 22 }),
    label(`${benefit}%`, { look: 'count', size: 34, colour: 'gold' }),
    label(languages.common_value_name + languages.common_reward_desc, { look: 'rim', size: 22 }),
  ]);
  const consumeContent = row({ gap: gap.s, hidden: true }, [label('已获得', { look: 'rim' }), consumeIcon, consumeCount]);
  const payGetRewardBtnText = priceTag({ size: 28 });
  // A plain row drawn with a button's face, so that it can hold a caption and a price tag side by
  // side; `clickable` below makes it respond to taps.
  const unlock = row(
    { w: 290, h: 68, bg: buttonFace('main'), pad: [0, 0, 6, 0], gap: gap.m, justify: 'center', hidden: true, pin: { right: 10 } },
    [label('解锁基金', { look: 'button', size: 26 }), payGetRewardBtnText],
  );
  // Both children start hidden, but the fixed height keeps the ladder from moving when one of them
  // appears.
  const buyBar = row({ h: 88, bg: 'night', pad: [0, 24] }, [consumeContent, unlock]);
  // With the default prefix the keys are `three_kingdoms_act_fund_normal` and
  // `three_kingdoms_act_fund_advanced`. Another prefix needs texts with both endings.
  const board = ladderBoard<Rung>(level, [languages[`${tracks}_normal`], '目标', languages[`${tracks}_advanced`]]);
  const head = banner(withProps(look, 'coins', 'gems'), { title }, [bargain, cdTimerView]);
  return attach(hubPage([head, buyBar, board], { gap: gap.s }, { isLong: true }), type, {
    listView: board.listView,
    cdTimerView,
    payGetRewardBtn: clickable(unlock),
    payGetRewardBtnText,
    consumeContent,
    consumeIcon,
    consumeCount,
  });
}

/**
 * Takes the title and benefit from the fund's data at the moment the page is built, so `fundInfo`
 * must already have an entry for this fund. Later changes don't reach the labels.
 */
export function festivalFundPage(Page: ComponentType<FundPage>, festival: Festival) {
  const type = festival.members.fund;
  const title = FundInstance.Instance.fundInfo[type].name;
  // Without a config the page is still built, and the bargain line shows "0%".
  const benefit = FundHelpTool.GetCurConfig(type)?.benefit ?? 0;
  return fundPage(Page, themeOfFestival(festival), { title, benefit, level: fundLevel });
}

export interface TaskViews {
  Page: ComponentType<TaskPage>;
  Row: ComponentType<TaskItemView>;
}

/**
 * Makes one task row in three layers: description and rewards, the unfinished or claimable state,
 * and the finished state.
 */
function taskRow({ Row }: TaskViews): TaskItemView {
  const tittleText = label('', { look: 'button', size: 20, w: 100 });
  const showDesc = label('', { look: 'bold', size: 25, w: 500, align: 'left' });
  const band = stack({ w: 120, h: 36, bg: 'tag' }, [tittleText]);
  const propParent = rewardStrip({ size: 84, room: 476, pin: { left: 16, top: 58 } });
  const progress = bar(170, { h: 24 });
  const jump = buttonParts('main', '', { w: 170, h: 58 });
  const receive = buttonParts('take', languages.common_get, { w: 170, h: 58 });
  // Jump and receive share one place under the progress bar, so hiding this column removes the bar
  // and both buttons together.
  const unCompleteContent = column({ gap: gap.s, pin: { right: 18, bottom: 12 } }, [progress, stack({}, [jump, receive])]);
  const completeContent = column({ w: 170, pin: { right: 18, bottom: 18 }, hidden: true }, [
    sprite('check', 48),
    label(languages.sign_activity_finish, { look: 'bold', colour: 'good', size: 'small' }),
  ]);
  // Comes after the row's content and before `completeContent`, so it greys the task but leaves
  // the check mark clear.
  const completeMask = node({ pin: edges, bg: 'cardGrey', opacity: 130, hidden: true });
  const root = stack({ h: 158, bg: 'card' }, [
    row({ gap: gap.m, pin: { left: 14, top: 12 } }, [band, showDesc]),
    propParent,
    unCompleteContent,
    completeMask,
    completeContent,
  ]);
  return attach(root, Row, {
    bg: root.need(Sprite),
    tittleBg: band.need(Sprite),
    tittleText,
    showDesc,
    propParent,
    progress: progress.bar,
    progressTxt: progress.label,
    jumpBtn: jump.button,
    jumpText: jump.caption,
    receiveBtn: receive.button,
    unCompleteContent,
    completeContent,
    completeMask,
  });
}

/**
 * The page class goes on the whole page, and `views` is passed on so that each row gets the
 * matching row class.
 */
export function taskPage(views: TaskViews, look: Theme): TaskPage {
  const cdTimerView = countdown();
  const listView = list<EventTask>(() => taskRow(views), { grow: 1, gap: 10 });
  const words = { title: languages.three_kingdoms_act_task_tittle_1, subtitle: languages.three_kingdoms_act_task_tittle_2 };
  return attach(hubPage([banner(withProps(look, 'scroll', 'flag'), words, [cdTimerView]), listView], {}, { isLong: true }), views.Page, {
    cdTimerView,
    listView,
  });
}

export interface PackViews {
  Page: ComponentType<PackPage>;
  Row: ComponentType<PackItemView>;
  /** Daily packs count down to their renewal. */
  showsRenewal?: boolean;
}

function packRow({ Row, showsRenewal }: PackViews): PackItemView {
  // The looks stay empty here; the pack's module sets them.
  const { root, parts } = offerTile(offerLook('', '', '', 0));
  // Releases the tile from its own fixed width, so that the list can decide how wide the row is.
  flexOf(root).fixedWidth = false;
  // Made just for packs that renew; otherwise the row class receives `undefined` and must allow
  // for it. It starts hidden even when made.
  const timerView = showsRenewal ? countdown('', { bg: 'tag', pad: [2, 10], pin: { left: 270, top: 17 }, hidden: true }) : undefined;
  if (timerView) root.add(timerView.node);
  return attach<PackItemView>(root, Row, { ...parts, timerView });
}

/**
 * This countdown in the banner is for the page; the timers made by `packRow` belong to single
 * packs.
 */
export function packPage(views: PackViews, look: Theme): PackPage {
  const cdTimerView = countdown();
  const listView = list<EventPack>(() => packRow(views), { grow: 1, gap: 10 });
  const words = { title: languages.three_kingdoms_act_pack_tittle_1, subtitle: languages.three_kingdoms_act_pack_tittle_2 };
  return attach(hubPage([banner(withProps(look, 'gifts', 'gems'), words, [cdTimerView]), listView], {}, { isLong: true }), views.Page, {
    cdTimerView,
    listView,
  });
}
