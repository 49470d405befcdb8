import { NetworkConfirmPopupView } from '../../../../../src/ui/popups/NetworkConfirmPopupView';
import { dialog } from './dialog';

export default () => dialog(NetworkConfirmPopupView);
