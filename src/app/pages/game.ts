import '#art/folders/all';
import { assets } from '#engine/assets/assets';
import { mainBundle } from '#engine/assets/bundle';
import { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import { initLanguages } from '#framework/text/initLanguages';
import { fullScreen, popup, sheet } from '#kit/frames';
import { edges, node } from '#kit/node';
import { backdrop } from '#kit/scenes';
import { view } from '#resources/Common/view';
import { initViewForms } from '#ui/lists/initViewForms';
import { ViewForms } from '#ui/lists/ViewForms';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { openGameScene } from './scene';

const ownViews: Readonly<Record<string, Prefab>> = {
  'Pages/MailView': new Prefab(() => view(popup('邮件', { h: 900 }, []), BaseUIComponent, {})),
  'Pages/ShopView': new Prefab(() => view(fullScreen('商店', { topBar: true }, [sheet({}, [])]), BaseUIComponent, {})),
};

/** Opens the interface without a server. Mail and shop need one, so they are replaced by an empty pop-up and an empty full-screen view. */
export async function openGame(): Promise<Node> {
  assets.defineBundle(mainBundle).addSource({
    // The delay allows a view to be closed while it loads.
    load: path => (path in ownViews ? new Promise(done => setTimeout(done, 150, ownViews[path])) : undefined),
  });
  await Promise.all([initLanguages(), initViewForms()]);
  for (const form of [ViewForms.MailView, ViewForms.ShopView]) form.assetPath = `Pages/${form.name}`;
  const root = openGameScene().add((await assets.load<Prefab>('Common/Prefabs/Root')).instantiate());
  root.find('GameScene/OperationCanvas')!.add(node({ pin: edges }, [backdrop('goddess')]));
  return root;
}
