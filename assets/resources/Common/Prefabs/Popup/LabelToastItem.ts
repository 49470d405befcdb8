import { ToastItemView } from '../../../../../src/ui/popups/ToastItemView';
import { attach, stack } from '../../../kit/node';
import { label } from '../../../kit/show';

export default () => {
  const toastTxt = label('', { look: 'rim', colour: 'cream', size: 26 });
  return attach(stack({ bg: 'band', pad: [12, 70] }, [toastTxt]), ToastItemView, { toastTxt });
};
