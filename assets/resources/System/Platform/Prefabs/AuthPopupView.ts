/*
 * Builds the authorisation popup from the shared dialog layout, driven by AuthPopupView.
 */
import { AuthPopupView } from '#platform/hosts/AuthPopupView';
import { dialog } from '#resources/Common/Prefabs/Popup/dialog';

export default () => dialog(AuthPopupView);
