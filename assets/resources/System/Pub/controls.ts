/*
 * Builds the controls that stand around the cards: the bet picker, the bar with the recruit
 * button, the refresh timer and the bonus bar. Most builders make their widgets, lay them out in
 * rows and columns, and attach a view that receives the same widgets by name. The bonus bar
 * attaches no view of its own and returns its parts to the caller. Pieces that depend on the state
 * of the page start hidden or transparent.
 */
import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import type { Node } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import { languages } from '#framework/text/languages';
import { BetPicker } from '#heroes/recruit/pages/BetPicker';
import { PubRecruitButtonView } from '#heroes/recruit/pages/PubRecruitButtonView';
import { PubTimerView } from '#heroes/recruit/pages/PubTimerView';
import { button, buttonFace, clickable, iconButton } from '#kit/buttons';
import { bar } from '#kit/controls';
import { attach, column, node, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';

export function betPicker(): BetPicker {
  const subBtn = iconButton('minus', { disc: 'blue' });
  const addBtn = iconButton('plus', { disc: 'blue' });
  const maxBtn = button('other', languages.pub_bet_max_text, { small: true, w: 92 });
  const betNumTxt = label('', { look: 'rim', size: 26 });
  // Hidden from the start. The bar below keeps a fixed height, so showing the picker does not push
  // its neighbours about.
  const root = row({ gap: gap.m, justify: 'center', hidden: true }, [
    subBtn,
    stack({ w: 180, h: 50, bg: 'pill' }, [betNumTxt]),
    addBtn,
    maxBtn,
  ]);
  return attach(root, BetPicker, { subBtn, addBtn, maxBtn, betNumTxt });
}

export function buttonBar(): PubRecruitButtonView {
  const betNode = betPicker();
  const propIcon = sprite(null, 40);
  const propNum = label('', { look: 'count', size: 30 });
  const propNumOrigin = label('', { look: 'count', size: 20, colour: 'dim', hidden: true });
  // The line that strikes out the old price is a child of the number. It reaches 2 pixels past
  // both ends however long the number is, and it hides along with it.
  propNumOrigin.node.add(node({ bg: 'plain', tint: 'bad', h: 3, pin: { left: -2, right: -2 } }));
  const discountLabel = label('', { look: 'rim', size: 20 });
  // The negative pins let the tag stick out of the button, 8 pixels to the right and 12 above.
  const discountNode = stack({ bg: 'tagRed', pad: [2, 10], pin: { right: -8, top: -12 }, hidden: true }, [discountLabel]);
  const recruitBtn = clickable(
    column({ w: 290, h: 108, bg: buttonFace('main'), pad: [4, 14, 12, 14], justify: 'center' }, [
      label('招募', { look: 'button', size: 34 }),
      row({ gap: gap.s, h: 38 }, [propIcon, propNum, propNumOrigin]),
      discountNode,
    ]),
  );
  const giveUpBtn = button('lose', languages.pub_give_up, { w: 160, h: 76, hidden: true });
  const recruitSettingBtn = button('other', '自动', { w: 160, h: 76, icon: 'icon/cycle/paper', hidden: true });
  const tipsTxt = label(languages.pub_recruit_tips_text, { look: 'rim', size: 22, colour: 'cream' });
  // Both side buttons stand in boxes of equal size. The recruit button thus stays in the middle
  // when just one of them is shown, or neither.
  const wing = (side: Node) => stack({ w: 160, h: 76 }, [side]);
  // The fixed height with the content at the lower end keeps the recruit button in place, and
  // whatever stands above the bar too, whether or not the bet picker is shown.
  const root = column({ gap: gap.m, h: 222, justify: 'end' }, [
    betNode,
    row({ gap: gap.l }, [wing(giveUpBtn.node), recruitBtn, wing(recruitSettingBtn.node)]),
    stack({ h: 28 }, [tipsTxt]),
  ]);
  const parts = {
    betNode,
    propIcon,
    propNum,
    propNumOrigin,
    discountLabel,
    discountNode,
    recruitBtn,
    giveUpBtn,
    recruitSettingBtn,
    tipsTxt,
  };
  return attach(root, PubRecruitButtonView, parts);
}

export function timer(): PubTimerView {
  const reFreshTimeTxt = label('', { look: 'rim', colour: 'lime' });
  const reFreshBtn = button('other', languages.common_refresh, { small: true });
  const words = row({ gap: gap.xs }, [
    sprite('icon/hourglass/gold', 30),
    reFreshTimeTxt,
    label(languages.pub_refresh_desc, { look: 'rim' }),
  ]);
  return attach(row({ w: 600, h: 60, bg: 'band', gap: gap.l, justify: 'center' }, [words, reFreshBtn]), PubTimerView, {
    reFreshTimeTxt,
    reFreshBtn,
  });
}

/** Hides a piece, and adds a clip that shows it for three seconds. */
export function passing(piece: Node, name: string): ClipAnimation {
  // The piece fades in within 0.15 seconds while it grows from 0.7 with a slight overshoot, stays
  // until 2.7, and is gone at 3. The caller chooses the name under which the clip is known.
  const clip = new Clip({
    name,
    tracks: [track('', 'opacity', [0, 0], [0.15, 255], [2.7, 255], [3, 0]), track('', 'scale', [0, 0.7], [0.25, 1, 'backOut'])],
  });
  // Transparent and not hidden, since the clip changes opacity but not visibility. The clip also
  // ends at 0, so the piece returns to this state and can be shown again.
  piece.opacity = 0;
  return attach(piece, ClipAnimation, { clips: [clip], defaultClip: clip });
}

/** Shows the tip in place of the title for three seconds. */
const titleSaysTip = new Clip({
  name: 'TipNode_idle',
  tracks: [
    track('title', 'opacity', [0, 255], [0.15, 0], [2.85, 0], [3, 255]),
    track('tip', 'opacity', [0, 0], [0.15, 255], [2.85, 255], [3, 0]),
  ],
});

/** The parts that both kinds of bonus bar have. */
export function bonusBar(title: string, tip: string, w: number) {
  const { root: trough, bar: bonusProBar, filling: proImg, label: bonusValTxt } = bar(w, { h: 28, colour: 'gold' });
  const bonusImg = sprite(null, 68);
  clickable(bonusImg);
  // The pin lays the tip over the title's place instead of beside it, so that one can fade into
  // the other. Opacity 0 agrees with both ends of the clip.
  const tipLabel = label(tip, { name: 'tip', look: 'rim', size: 20, colour: 'cream', pin: { left: 0 }, opacity: 0 });
  const caption = row({}, [label(title, { name: 'title', look: 'rim', size: 20, colour: 'gold' }), tipLabel]);
  const root = row({ h: 68, gap: gap.s, hidden: true }, [bonusImg, column({ align: 'start' }, [caption, trough])]);
  // The animation belongs on the caption, because the tracks look for `title` and `tip` directly
  // below it.
  const tipAnim = attach(caption, ClipAnimation, { clips: [titleSaysTip], defaultClip: titleSaysTip });
  // The root and the tip's label stay outside `parts`, so a caller can pass `parts` on to a view
  // and still place the bar or change the tip.
  return { root, tipLabel, parts: { bonusProBar, proImg, bonusValTxt, bonusImg, tipAnim, proBarBg: trough.need(Sprite) } };
}
