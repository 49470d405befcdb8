import { assets } from '#engine/assets/assets';
import { mainBundle } from '#engine/assets/bundle';
import { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import { initLanguages } from '#framework/text/initLanguages';
import { fullScreen, sheet } from '#kit/frames';
import { view } from '#resources/Common/view';
import { initViewForms } from '#ui/lists/initViewForms';
import { ViewForms } from '#ui/lists/ViewForms';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { ground } from './battle';
import lettersView from './LettersView';
import { openGameScene } from './scene';

const ownViews: Readonly<Record<string, Prefab>> = {
  'Pages/MailView': new Prefab(lettersView),
  'Pages/ShopView': new Prefab(() => view(fullScreen('商店', { topBar: true }, [sheet({}, [])]), BaseUIComponent, {})),
};

/** The interface without a server, over meadows. The forms of letters and shop open views of these pages. */
export async function openGame(): Promise<Node> {
  assets.defineBundle(mainBundle).addSource({
    // Slow, so that views can be closed while they load.
    load: path => (path in ownViews ? new Promise(done => setTimeout(done, 150, ownViews[path])) : undefined),
  });
  await Promise.all([initLanguages(), initViewForms()]);
  for (const form of [ViewForms.MailView, ViewForms.ShopView]) form.assetPath = `Pages/${form.name}`;
  const root = openGameScene().add((await assets.load<Prefab>('Common/Prefabs/Root')).instantiate());
  ground(root.find('GameScene/OperationCanvas')!);
  return root;
}
