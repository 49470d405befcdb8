/*
 * Builds the entry 回城 from the bare parts, because its view also takes the caption, under the name
 * `txt`.
 */
import { attach } from '#kit/node';
import { BackHomeMenuIconView } from '#world/city/BackHomeMenuIconView';
import { entryParts } from '../entry';

export default () => {
  const { caption, root, ...parts } = entryParts('icon/castle/gold', '回城');
  return attach(root, BackHomeMenuIconView, { ...parts, txt: caption });
};
