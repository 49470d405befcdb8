import { ConfirmPopupView } from './ConfirmPopupView';

declare module '../lists/ViewFacade' {
  interface Views {
    SystemConfirmPopupView: SystemConfirmPopupView;
  }
}

/** A second question that can be open beside the first. */
export class SystemConfirmPopupView extends ConfirmPopupView {}
