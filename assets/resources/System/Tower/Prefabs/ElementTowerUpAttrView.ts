/*
 * Builds the popup that lists a floor's strengthened heroes, its strengthened enemies and the
 * attributes they gain. Two tabs share one body: faces in a strip at the top, attribute texts in a
 * list below. The view gets both face rows, both notes for an empty result and the factories that
 * fill them.
 */
import type { Node } from '#engine/node';
import { languages } from '#framework/text/languages';
import { heading, headingText, popup, tabbed } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, column, edges, node, row, stack } from '#kit/node';
import { heroIcon } from '#kit/portraits';
import { label, rich, sprite } from '#kit/show';
import { tabs } from '#kit/tabs';
import { gap } from '#kit/theme';
import { ElementTowerUpAttrItem, ElementTowerUpAttrView, ElementTowerUpEnemyItem } from '#modes/towers/popups/ElementTowerUpAttrView';
import { view } from '#resources/Common/view';

/**
 * Returns the component, since the list works with item views, whereas badge returns the bare
 * node, since it serves as a prefab.
 */
function attributeRow(): ElementTowerUpAttrItem {
  const highLight = node({ bg: 'card', pin: edges });
  const attrText = rich('');
  return attach(stack({ h: 48 }, [highLight, attrText]), ElementTowerUpAttrItem, { highLight, attrText });
}

function badge(): Node {
  const attrBg = sprite(null, 88);
  const attrIcon = sprite(null, 56);
  const attrNameText = label('', { look: 'bold', size: 20 });
  return attach(column({ w: 130, gap: gap.xs }, [stack({}, [attrBg, attrIcon]), attrNameText]), ElementTowerUpEnemyItem, {
    attrBg,
    attrIcon,
    attrNameText,
  }).node;
}

/**
 * A function and not a constant, because a node has one parent and the note is needed in two
 * places.
 */
const none = (): Node => label('本层没有', { colour: 'soft', pin: {} }).node;

export default () => {
  const strip = tabs([languages.three_kingdoms_up_hero_name, languages.three_kingdoms_enemy_add]);
  const tittleText = headingText('');
  const upHeroParent = row({ gap: gap.l });
  const upEnemyParent = row({ gap: gap.l });
  const emptyFacesNode = none();
  // Neither note starts hidden, so both show until the view turns them off.
  const emptyAttrNode = none();
  const attrListView = list<string>(attributeRow, { pin: edges });
  const frame = popup(languages.element_tower_add_detail, { h: 780, theme: 'elementTower', motto: '元素共鸣' }, [
    tabbed(strip, {}, [
      heading(tittleText),
      stack({ h: 130 }, [upHeroParent, upEnemyParent, emptyFacesNode]),
      node({ grow: 1 }, [attrListView, emptyAttrNode]),
    ]),
    label(languages.element_tower_up_hero_tip, { colour: 'sky', size: 22 }),
  ]);
  return view(frame, ElementTowerUpAttrView, {
    tabGroup: strip.group,
    tittleText,
    upHeroParent,
    upEnemyParent,
    emptyFacesNode,
    emptyAttrNode,
    attrListView,
    // Wrapped so that the view receives a node, the same kind of result as from badge.
    heroIconPrefab: () => heroIcon().node,
    enemyItemPrefab: badge,
  });
};
