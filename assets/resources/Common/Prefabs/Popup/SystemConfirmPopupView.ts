import { SystemConfirmPopupView } from '../../../../../src/ui/popups/SystemConfirmPopupView';
import { dialog } from './dialog';

export default () => dialog(SystemConfirmPopupView);
