/*
 * Builds one hint: a padded glass box around a rich text that starts empty.
 */
import { attach, stack } from '#kit/node';
import { rich } from '#kit/show';
import { DevHintItemView } from '#tools/overlays/DevHintView';

export default () => {
  const hintTxt = rich('', { colour: 'cream', lineHeight: 40 });
  return attach(stack({ bg: 'glass', pad: [0, 20] }, [hintTxt]), DevHintItemView, { hintTxt });
};
