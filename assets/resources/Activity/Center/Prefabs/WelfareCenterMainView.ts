/*
 * Builds a hub whose entries use `WelfareCenterItemView`, then attaches the main view to its
 * frame.
 */
import { WelfareCenterItemView, WelfareCenterMainView } from '#activities/centre/WelfareCenterMainView';
import { hub } from '#kit/hubs';
import { view } from '#resources/Common/view';

export default () => {
  const { frame, parts } = hub('signIn', WelfareCenterItemView);
  return view(frame, WelfareCenterMainView, parts);
};
