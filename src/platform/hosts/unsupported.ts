import { services } from '#framework/services';

export const unsupported = '暂不支持此功能！';
/** Tells the player that his host doesn't offer what he has pressed for. */
export const tellUnsupported = (): void => void services.GameViewCtrl.showToast(unsupported);
