/*
 * Builds the main screen of the recruitment: a panel for the pages and, over it, a bottom bar with
 * the close button and the tabs. The panel and the tab row start empty. The view gets builders for
 * the permanent page and for a tab, so neither exists until it is called for.
 */
import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import { PubMainTabItemView } from '#heroes/recruit/PubMainTabItemView';
import { PubMainView } from '#heroes/recruit/PubMainView';
import { PubBonusView } from '#heroes/recruit/pages/bonusBars';
import { PubView } from '#heroes/recruit/pages/PubView';
import { clickable, iconButton } from '#kit/buttons';
import { attach, edges, node, row, shield, space, stack } from '#kit/node';
import { backdrop, banner } from '#kit/scenes';
import { sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { fundEntry } from '#resources/Activity/Fund/pieces';
import { view } from '#resources/Common/view';
import { DoublePage, pageEdge } from '#ui/views/PageWidth';
import { bonusBar } from '../controls';
import { fadeInTracks, fadeOutTracks, page } from '../page';

/**
 * The bar's tip label comes back apart from its other parts and is added to them here for the
 * component.
 */
function permanentPage(): Node {
  const bonus = bonusBar('贵客将至', '', 300);
  const bonusView = attach(bonus.root, PubBonusView, { ...bonus.parts, tipLabel: bonus.tipLabel });
  const { root, parts } = page({
    prefix: 'PubView',
    ground: backdrop('recruit'),
    hasPictures: false,
    // The page makes the help button and passes it in, so that this row can place it at its right
    // end.
    head: helpBtn => [
      banner('recruit', { h: 170, title: '酒馆招募', subtitle: '四方豪杰，在此歇脚' }),
      row({ h: 68, pad: [0, 6] }, [bonusView, space(), row({ pad: [0, gap.m] }, [fundEntry()]), helpBtn]),
    ],
  });
  return attach(root, PubView, { ...parts, bonusView }).node;
}

function tabItem(): Node {
  const icon = sprite(null, 44);
  const nameSprite = sprite(null, 124, 36);
  // The selected look is the first child, so it covers the plain background but stays under the
  // icon and the name.
  const selectedImage = node({ bg: 'choiceOn', pin: edges, hidden: true });
  const root = stack({ w: 210, h: 66, bg: 'choiceOff' }, [selectedImage, row({ gap: gap.s }, [icon, nameSprite])]);
  clickable(root, 1);
  return attach(root, PubMainTabItemView, { icon, nameSprite, selectedImage }).node;
}

export default () => {
  const panel = node({ name: 'Panel', pin: edges });
  const closeBtn = iconButton('arrowLeft', { w: 72, disc: 'gold' });
  const tabContainer = row({ gap: gap.m });
  const bottom = row({ h: 72, pin: { left: pageEdge, right: pageEdge, bottom: 14 } }, [closeBtn, space(), tabContainer]);
  // The bar lies in a full-size node of its own, later than the panel, so pages are drawn beneath
  // it.
  const bars = attach(node({ pin: edges }, [bottom]), DoublePage, {});
  const clips = [
    new Clip({ name: 'PubMainView_appear', tracks: fadeInTracks('') }),
    new Clip({ name: 'PubMainView_disappear', tracks: fadeOutTracks('') }),
  ];
  // The player sits on the bottom bar, so both clips play there and not on the panel with the
  // pages.
  const bottomAnim = attach(bottom, ClipAnimation, { clips });
  const root = shield(node({ pin: edges, bg: 'well' }, [node({ name: 'Content', pin: edges }, [panel, bars])]));
  // The key is a path through the nodes named Content and Panel above; renaming either of them
  // means changing the key as well.
  return view({ root, closeBtn }, PubMainView, {
    ownPages: { 'Content/Panel/PubView': permanentPage },
    panel,
    closeBtn,
    tabContainer,
    tabItem,
    bottomAnim,
  });
};
