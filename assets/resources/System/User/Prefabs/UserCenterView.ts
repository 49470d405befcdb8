/*
 * Builds the popup with a player's profile: a banner with head, name and power, rows of facts with
 * their buttons, the heroes in use, and a line of buttons at the bottom. Local helpers keep rows
 * and buttons alike, and the parts that change are gathered at the end for UserCenterView. The
 * frame carries a second component for the phone button alone. Hero slots aren't built with the
 * popup; the view gets the function that makes them.
 */
import { theme } from '#art/scenes/themes';
import { pictureAt } from '#engine/assets/picture';
import { languages } from '#framework/text/languages';
import { button, buttonParts, clickable, iconButton } from '#kit/buttons';
import { bar } from '#kit/controls';
import { heading, popup, sheet } from '#kit/frames';
import type { Child, Picture } from '#kit/node';
import { attach, column, row, space, stack, wrap } from '#kit/node';
import { headIcon } from '#kit/portraits';
import { scenePath } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { SettingHeroItemView } from '#social/profile/SettingHeroItemView';
import { UserCenterBindTelephone } from '#social/profile/UserCenterBindTelephone';
import { UserCenterView } from '#social/profile/UserCenterView';

/**
 * Shared by the slot and its three layers, so that each layer covers the same square.
 */
const SLOT_SIZE = 104;

function heroSlot() {
  const whole = { w: SLOT_SIZE, h: SLOT_SIZE };
  // The three pictures start as null, and SettingHeroItemView gets all of them to fill in.
  const qualityBg = sprite(null, SLOT_SIZE);
  const face = sprite(null, 90);
  const heroTypeIcon = sprite(null, 32, 32, { pin: { left: -4, top: -4 } });
  const levelLabel = label('', { look: 'rim', size: 'small' });
  const heroNode = stack(whole, [qualityBg, face, heroTypeIcon]);
  const addNode = stack({ ...whole, bg: 'slotNight' }, [sprite('plus', 44)]);
  const lockNode = column({ ...whole, bg: 'slotNight', justify: 'center' }, [sprite('lockGrey', 38), levelLabel]);
  // The layers lie on top of each other: a hero, a plus, and a lock with a level. None is hidden
  // here, so the component has to choose which one shows.
  const root = stack(whole, [heroNode, addNode, lockNode]);
  const parts = { heroNode, qualityBg, heroTypeIcon, addNode, lockNode, levelLabel };
  // The root takes the clicks rather than a layer, so one button serves all three states. `attach`
  // returns the component, hence `.node` for a function that is to yield a node.
  return attach(root, SettingHeroItemView, { ...parts, heroIcon: face, btn: clickable(root, 0.95) }).node;
}

/**
 * The name has a fixed width so that the values line up from row to row: icon 32, gap 10 and name
 * 70 make 112 before whatever `rest` adds.
 */
const entry = (icon: Picture, name: string, ...rest: Child[]) =>
  row({ h: 58, bg: 'card', pad: [0, 8, 0, 14], gap: 10 }, [
    sprite(icon, 32),
    label(name, { colour: 'soft', size: 22, w: 70, align: 'left' }),
    ...rest,
  ]);
/**
 * Grows into the free width of its row, which moves a button after it to the far end.
 */
const value = () => label('', { look: 'bold', align: 'left', grow: 1 });
const action = (text: string) => buttonParts('other', text, { small: true });

export default () => {
  const head = headIcon({ w: 124 });
  const nameLabel = label('', { look: 'rim', size: 28 });
  const editNameBtn = iconButton('icon/pencil/silver', { w: 46, disc: 'blue' });
  const vipLabel = label('', { look: 'rim', size: 'small' });
  const powerLabel = label('', { look: 'count', size: 32, colour: 'gold' });
  const card = row({ h: 210, bg: pictureAt(scenePath('banner', theme('meadow', '#4c9ce8', null, 'flag'))), pad: [0, 28, 0, 30], gap: 26 }, [
    column({ pad: [0, 0, 26, 0] }, [head]),
    column({ gap: 10, align: 'start' }, [
      row({ gap: gap.m }, [nameLabel, editNameBtn]),
      stack({ bg: 'tagGold', pad: [2, 14] }, [vipLabel]),
      row({ gap: gap.s }, [sprite('icon/crossed-swords/gold', 36), powerLabel]),
    ]),
  ]);

  const roleLabel = value();
  const guildLabel = value();
  const serverLabel = value();
  const titleLabel = value();
  const copy = action('复制');
  const titles = action('更换');
  const changeServer = action('切换');
  const levelLabel = label('', { look: 'bold' });
  const exp = bar(230, { h: 26 });
  const levelBreakBtn = button('main', '突破', { small: true });
  // Starts without children. Five slots to a line take 5 × 104 = 520 plus four gaps, so a larger
  // SLOT_SIZE needs a wider popup or fewer columns.
  const heroLayout = wrap({ columns: 5, gap: gap.m, justify: 'center' });
  const bottom = (text: string) => buttonParts('other', text, { small: true, w: 146, h: 54 });
  // Names and captions are matched by position alone, so both lists must change together. `map`
  // also passes an index, which `bottom` ignores.
  const [fightDetail, advance, feedback, phone] = ['战力详情', '进阶', '联系客服', '绑定手机'].map(bottom);
  const frame = popup('个人信息', {}, [
    card,
    sheet({ gap: gap.s }, [
      entry('icon/flying-flag/red', '队伍', levelLabel, exp, space(), levelBreakBtn),
      entry('icon/crown/gold', languages.setting_panel_user_title_default, titleLabel, titles),
      entry('icon/person/blue', '编号', roleLabel, copy),
      entry('icon/globe/buttonGreen', '区服', serverLabel, changeServer),
      entry('icon/griffin-symbol/amber', '公会', guildLabel),
    ]),
    column({ bg: 'well', pad: [10, 12, 16, 12], gap: 10, align: 'stretch' }, [heading('上阵英雄', { colour: 'gold' }), heroLayout]),
    row({ justify: 'center', gap: gap.m }, [fightDetail, advance, feedback, phone]),
  ]);
  // UserCenterBindTelephone gets the phone button and its red dot, which is why `phone` doesn't
  // appear among the view's parts below.
  attach(frame, UserCenterBindTelephone, { entry: phone.button, redDot: phone.dot });
  // `heroItemPrefab` is the function itself, not a finished slot, so that each call can make a new
  // one.
  return view(frame, UserCenterView, {
    head,
    nameLabel,
    editNameBtn,
    vipLabel,
    powerLabel,
    roleLabel,
    guildLabel,
    serverLabel,
    titleLabel,
    levelLabel,
    levelBreakBtn,
    heroLayout,
    expLabel: exp.label,
    expBar: exp.bar,
    heroItemPrefab: heroSlot,
    titleBtn: titles.button,
    titleRedDot: titles.dot,
    copyBtn: copy.button,
    changeServerBtn: changeServer.button,
    feedbackBtn: feedback.button,
    fightDetailBtn: fightDetail.button,
    advanceBtn: advance.button,
  });
};
