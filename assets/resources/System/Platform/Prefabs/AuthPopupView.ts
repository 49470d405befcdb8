import { AuthPopupView } from '../../../../../src/platform/hosts/AuthPopupView';
import { dialog } from '../../../Common/Prefabs/Popup/dialog';

export default () => dialog(AuthPopupView);
