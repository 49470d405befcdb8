import { ConfirmPopupView } from './ConfirmPopupView';

declare module '../lists/ViewFacade' {
  interface Views {
    SystemConfirmPopupView: SystemConfirmPopupView;
  }
}

/** A second confirm pop-up, which can be open at the same time as the first. */
export class SystemConfirmPopupView extends ConfirmPopupView {}
