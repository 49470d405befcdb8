import { Canvas } from '#engine/canvas';
import { nodeToScreen } from '#engine/input/touch';
import type { Node } from '#engine/node';
import { screen } from '#engine/screen';
import { Label } from '#engine/widgets/label';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { button } from '#kit/buttons';
import { wrap } from '#kit/node';
import { HelpID } from '#ui/lists/HelpID';
import { type ViewForm, type ViewFormName, ViewForms } from '#ui/lists/ViewForms';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { CloseView } from '#ui/views/CloseView';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

const game = GameViewCtrl.Instance;

/** Functions that open views of all kinds, by the text of their button. */
const openers: Readonly<Record<string, () => unknown>> = {
  信: () => game.showMailView(),
  店: () => game.showShopView(),
  问: () => game.showConfirmPopup({ content: '问？', clickEmptyEnabled: true }),
  系: () => game.showSystemConfirmPopup({ content: '系？', hideCancel: true }),
  网: () => game.showNetworkConfirmPopup({ content: '网？', isMask: true }),
  助: () => game.showCommonHelpView(HelpID.GUILD),
  队: () => game.showCommonTeamLessTipView({ tip: '队？' }),
  点: () => game.showCommonTipView({ desc: '点' }),
  语: () => game.showToast('语'),
  白: () => game.showWhiteView(),
};

/**
 * Adds a button for each of the `openers` on top of all views. The global `tour` lets outside scripts find out what is shown, and where.
 */
export async function openPad(root: Node): Promise<void> {
  const pad = wrap(
    { w: 700, gap: 4, pin: { top: 4 } },
    Object.entries(openers).map(([text, open]) => {
      const made = button('other', text, { small: true, w: 64 });
      made.isCD = false;
      made.onClick(open);
      return made;
    }),
  );
  root.find('UIScene/UICanvas/Dev')!.add(pad);
  const events: string[] = [];
  for (const name of ['UI_OPEN', 'UI_CLOSE', 'UI_ALL_CLOSE', 'HIDE_MENU_VIEW', 'SHOW_MENU_VIEW'] as const)
    EventManager.Instance.on(EventEnum[name], (form?: ViewForm) => events.push(form ? `${name} ${form.name}` : name));
  Object.assign(globalThis, { tour: { events, find: (text: string) => findText(root, text), cross: findCross, state } });
}

/** The position of a node in the window, in pixels. */
function place(node: Node | undefined): { x: number; y: number } | null {
  if (!node) return null;
  const { x, y } = nodeToScreen(node, 0, 0);
  return { x: x * screen.scale, y: (screen.height - y) * screen.scale };
}
/** The position of the topmost label with this text. */
const findText = (root: Node, text: string): ReturnType<typeof place> =>
  place(root.getComponentsInChildren(Label).findLast(l => l.string === text && l.node.activeInHierarchy)?.node);
/** The position of the view's close button. */
const findCross = (name: ViewFormName): ReturnType<typeof place> =>
  place(GameUIManager.Instance.getUIComponent(ViewForms[name])?.node.getComponentsInChildren(CloseView)[0]?.node);

function state(): object {
  const manager = GameUIManager.Instance;
  const children = Object.values(ViewLayer).flatMap(layer => manager.getLayerChildren(layer));
  return {
    showing: [...manager.showingViews.values()].map(form => form.name),
    // Includes views that are fading out.
    top: children.findLast(n => n.active && Object.hasOwn(ViewForms, n.name))?.name ?? '',
    backgrounds: children.filter(n => n.name === 'Modal').length,
    mapIsDrawn: manager.getViewLayer(ViewLayer.Map)!.need(Canvas).enabled,
  };
}
