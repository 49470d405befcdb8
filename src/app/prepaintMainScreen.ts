import type { Prefab } from '#engine/assets/prefab';
import { backend } from '#engine/backend';
import type { Node } from '#engine/node';
import { fontOf, styleOf } from '#engine/text/fonts';
import { Label } from '#engine/widgets/label';
import { Sprite } from '#engine/widgets/sprite';
import { PNContext } from '#framework/async/PNContext';
import { ResManager } from '#framework/content/ResManager';
import { MenuPosEnum } from '#ui/lists/MenuPosEnum';
import { MenuConst } from '#ui/menu/MenuConst';

const parts = [
  'System/Menu/Prefabs/TopView',
  'System/Menu/Prefabs/TopCurrency/TopViewCurrencyItem',
  'System/Menu/Prefabs/MenuView',
  'System/Task/Prefabs/MainTaskView',
  'Main/Operation/Prefabs/OperationView',
  ...[...MenuConst.ConstMenu, ...MenuConst.TT_AdditionalMenu]
    .filter(({ POS }) => POS !== MenuPosEnum.RIGHT_TOP_MORE)
    .map(({ ASSET }) => ASSET),
];

/** Paints the interface on the map ahead of time, so that it appears together with the map. Stops when `hasTime` returns false. */
export async function prepaintMainScreen(hasTime: () => boolean): Promise<void> {
  for (const path of parts) {
    const prefab = await ResManager.loadAssetByPath<Prefab>(path);
    await PNContext.Instance.waitFrames(1);
    if (!hasTime()) return;
    const sample = prefab.instantiate();
    prepaintNode(sample);
    sample.destroy();
  }
}

function prepaintNode(node: Node): void {
  for (const { frame, node: box } of node.getComponentsInChildren(Sprite)) {
    // Pictures with fixed borders are painted once, and stretched to each node's size.
    if (frame?.drawing?.inset) backend.prepaint(frame);
    else if (frame && box.width && box.height) backend.prepaint(frame, box.width, box.height);
  }
  for (const { look, fontSize, string } of node.getComponentsInChildren(Label))
    backend.prepaintText(fontOf(styleOf(look, fontSize)), string);
}
