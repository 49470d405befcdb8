import { Singleton } from '#framework/base/Singleton';
import { provide } from '#framework/services';
import { CLOSE_MEMBERS, SHOW_MEMBERS, type ShowMember } from '../lists/facadeMembers';
import type { ViewFacade } from '../lists/ViewFacade';
import { ViewForms } from '../lists/ViewForms';
import { GameUIManager } from './GameUIManager';

const members: Record<string, unknown> = { setFullScreenUI: (on: boolean) => GameUIManager.Instance.setFullScreenUI(on) };
for (const [name, { form, args: most, otherwise }] of Object.entries<ShowMember>(SHOW_MEMBERS))
  members[name] = (...args: unknown[]) => {
    for (const [i, value] of otherwise?.entries() ?? []) args[i] ??= value;
    return GameUIManager.Instance.showView(ViewForms[form], ...args.slice(0, most));
  };
for (const [name, form] of Object.entries(CLOSE_MEMBERS)) members[name] = () => GameUIManager.Instance.closeView(ViewForms[form]);

/** One function to show a view and one to close it, for every view that code opens. The names stand in `facadeMembers.ts`. */
export class GameViewCtrl extends Singleton<ViewFacade>() {
  constructor() {
    super();
    Object.assign(this, members);
  }
}
provide('GameViewCtrl', () => GameViewCtrl.Instance);
