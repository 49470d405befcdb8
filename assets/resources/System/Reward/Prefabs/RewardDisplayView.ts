/*
 * Builds the plain reward display, with nothing below the main section.
 */
import { RewardDisplayView } from '#items/rewards/RewardDisplayView';
import { attach } from '#kit/node';
import { display } from '../display';

export default () => {
  const { root, parts } = display();
  return attach(root, RewardDisplayView, parts);
};
