import { ConfirmPopupView } from '../../../../../src/ui/popups/ConfirmPopupView';
import { dialog } from './dialog';

export default () => dialog(ConfirmPopupView);
