/*
 * The shared `dialog` again, run by the view for system questions.
 */
import { SystemConfirmPopupView } from '#ui/popups/SystemConfirmPopupView';
import { dialog } from './dialog';

export default () => dialog(SystemConfirmPopupView);
