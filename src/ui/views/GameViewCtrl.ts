import { Singleton } from '#framework/base/Singleton';
import { provide } from '#framework/services';
import { CLOSE_MEMBERS, SHOW_MEMBERS, type ShowMember } from '../lists/facadeMembers';
import type { ViewFacade } from '../lists/ViewFacade';
import { VIEW_FORM_NAMES, type ViewFormName, ViewForms } from '../lists/ViewForms';
import { GameUIManager } from './GameUIManager';

/** Creates the function that shows a view. It fills in the default arguments, and drops those beyond the maximum. */
const showFunctionOf =
  ({ form, args: maxArgs, defaults }: ShowMember) =>
  (...args: unknown[]) => {
    for (const [i, value] of defaults?.entries() ?? []) args[i] ??= value;
    return GameUIManager.Instance.showView(ViewForms[form], ...args.slice(0, maxArgs));
  };
const closeFunctionOf = (form: ViewFormName) => () => GameUIManager.Instance.closeView(ViewForms[form]);

const members: Record<string, unknown> = { setFullScreenUI: (on: boolean) => GameUIManager.Instance.setFullScreenUI(on) };
for (const form of VIEW_FORM_NAMES) {
  members[`show${form}`] = showFunctionOf({ form });
  members[`close${form}`] = closeFunctionOf(form);
}
for (const [name, member] of Object.entries<ShowMember>(SHOW_MEMBERS)) members[name] = showFunctionOf(member);
for (const [name, form] of Object.entries(CLOSE_MEMBERS)) members[name] = closeFunctionOf(form);

/** Functions to show and close each view, named after its form. */
export class GameViewCtrl extends Singleton<ViewFacade>() {
  constructor() {
    super();
    Object.assign(this, members);
  }
}
provide('GameViewCtrl', () => GameViewCtrl.Instance);
