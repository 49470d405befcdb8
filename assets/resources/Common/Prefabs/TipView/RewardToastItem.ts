/*
 * Builds the toast for one reward, a band with icon, name and number.
 */
import { RewardToastItemView } from '#items/rewards/RewardToastItemView';
import { attach, row } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';

export default () => {
  const parts = {
    propIcon: sprite(null, 40),
    propName: label('', { look: 'rim', colour: 'cream' }),
    propNum: label('', { look: 'rim', colour: 'lime' }),
  };
  // `Object.values` keeps the order of the keys, so the order in `parts` is the order on screen
  // from left to right.
  const root = row({ bg: 'band', pad: [8, 70], gap: gap.m }, Object.values(parts));
  root.setAnchor(0.5, 0);
  return attach(root, RewardToastItemView, parts);
};
