/*
 * The shared `dialog`, run by the view for connection questions.
 */
import { NetworkConfirmPopupView } from '#ui/popups/NetworkConfirmPopupView';
import { dialog } from './dialog';

export default () => dialog(NetworkConfirmPopupView);
