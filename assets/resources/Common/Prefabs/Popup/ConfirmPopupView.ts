/*
 * The general confirm popup: the shared `dialog` with its own view class.
 */
import { ConfirmPopupView } from '#ui/popups/ConfirmPopupView';
import { dialog } from './dialog';

export default () => dialog(ConfirmPopupView);
