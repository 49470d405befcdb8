/*
 * Builds the sign-in page: a banner with the time left, a grid of day cards and one button below
 * it. The common day card supplies the layout, and its neutral parts are renamed here to the claim
 * states that the cell switches.
 */
import { SignActivityGridViewCell, SignActivityView, type SignDay } from '#activities/signin/logins/SignActivityView';
import { Sprite } from '#engine/widgets/sprite';
import { buttonParts, helpButton } from '#kit/buttons';
import { hubPage } from '#kit/hubs';
import { grid } from '#kit/lists';
import { attach, column } from '#kit/node';
import { banner } from '#kit/scenes';
import { gap } from '#kit/theme';
import { timeLeft } from '#resources/Activity/SignIn/dayBoard';
import { dayCard } from '#resources/Activity/SignIn/dayCards';

function cell(): SignActivityGridViewCell {
  const { root, ground, title, item, shade, tick, rim, button } = dayCard(156, 186, { size: 104 });
  // The rim marks a day that can be claimed; the shade and the tick together mark one that has
  // been claimed.
  const marks = { canClaimNode: rim, hasClaimMask: shade, hasClaimNode: tick };
  return attach(root, SignActivityGridViewCell, { titleLabel: title, bgSp: ground, propItemView: item, claimNode: button, ...marks });
}

export default () => {
  const leftTimeLabel = timeLeft();
  const helpBtn = helpButton(undefined, { w: 44 });
  const head = banner('signIn', { h: 260, subtitle: ' ', beside: helpBtn }, [leftTimeLabel]);
  const itemList = grid<SignDay>(cell, { grow: 1, gap: gap.m, cellGap: 10, padStart: 8 });
  const sign = buttonParts('take', '', { w: 280, h: 80, self: 'center' });
  const days = column({ grow: 1, bg: 'night', pad: [12, 8, 20, 8], gap: gap.m, align: 'stretch' }, [itemList, sign]);
  // Backgrounds and titles are handed over as well, so SignActivityView can change the page's look
  // along with its content.
  return attach(hubPage([head, days]), SignActivityView, {
    topBg: head.picture,
    title_0_sp: head.title,
    title_1_sp: head.subtitle,
    leftTimeLabel,
    helpBtn,
    bottomBg: days.need(Sprite),
    itemList,
    signNode: sign.button,
    signTitle: sign.caption,
  });
};
