/*
 * Shows widgets that normally read from a running game, by giving them just enough invented data.
 * Importing it registers the prefabs of two folders; after that a scene is called with the canvas
 * and adds its content there. The attribute scene replaces services before it loads its view, and
 * the reward scene keeps starting flights of coins and gems.
 */
import { column, type Picture, row } from '../../../assets/resources/kit/node';
import { sprite } from '../../../assets/resources/kit/show';
import { assets } from '../../../src/engine/assets/assets';
import type { Prefab } from '../../../src/engine/assets/prefab';
import { folderLoaders, PrefabSource } from '../../../src/engine/assets/prefabFolder';
import type { Node } from '../../../src/engine/node';
import { replaceService } from '../../../src/framework/services';
import { pb } from '../../../src/protocol/pb';
import { CommonAttrInfoView } from '../../../src/ui/widgets/attributes/CommonAttrInfoView';
import { CommonAnimationHelper } from '../../../src/ui/widgets/motion/CommonAnimationHelper';
import type { AttributeTexts } from '../../../src/ui/widgets/neighbours';

/** Widgets that need a game around them: `?view=attributes`, `?view=rewards`. */
const bundles = import.meta.glob('../../../assets/resources/System/{Common,Animation}/bundle.ts');
assets.defineBundle('resources').addSource(new PrefabSource(folderLoaders(bundles, '../../../assets/resources/')));

const names = ['暴击率', '闪避率', '命中率', '吸血', '反伤', '破甲', '火焰伤害', '冰霜伤害', '毒素伤害'];
/**
 * The types are numbered from 20 in the order of the names: '暴击率' is 20 and '毒素伤害' is 28.
 * `getAttrLabel` takes the 20 off again.
 */
const types = names.map((_, i) => (i + 20) as pb.ATTR_TYPE);
const texts: AttributeTexts = {
  getAttrLabel: type => names[type - 20],
  getAttrValueText: (_, value) => `${(value / 100).toFixed(2)}%`,
  getAttrShowMap: () => new Map(types.map((AttrType, i) => [AttrType, row20(AttrType, i < 5)])),
};
const { ATTR_SHOW_TYPE_ADVANCED, ATTR_SHOW_TYPE_SPECIAL } = pb.ATTR_SHOW_TYPE;
/**
 * `texts` above mentions this constant before it is set, which works because `getAttrShowMap` runs
 * later. The first five types, 20 to 24, become advanced and the other four special.
 */
const row20 = (AttrType: pb.ATTR_TYPE, advanced: boolean) =>
  Object.assign(new pb.AttrShowRow(), { AttrType, IsShow: true, ShowType: advanced ? ATTR_SHOW_TYPE_ADVANCED : ATTR_SHOW_TYPE_SPECIAL });

async function attributes(canvas: Node): Promise<void> {
  // Both services have to be in place before the view is created and shown, as it may ask them at
  // once.
  replaceService('AttributeUtility', texts);
  replaceService('TeamModule', { Data: { TeamLevel: { Value: 60 } } } as never);
  const prefab = await assets.load<Prefab>('System/Common/Prefabs/AttrInfoView/CommonAttrInfoView');
  const view = canvas.add(prefab.instantiate()).need(CommonAttrInfoView);
  // Types below 20 share one large value; the others differ by type. Type 20 gives 1140, which
  // `getAttrValueText` turns into 11.40%.
  const attributeData = { getAttrItemValue: (type: pb.ATTR_TYPE) => (type < 20 ? 18_460 : type * 57) };
  await view.onShow({ attributeData, mainTittleName: '英雄属性', powerValue: 928_500 });
}

async function rewards(canvas: Node): Promise<void> {
  const pictures: Picture[] = ['icon/two-coins', 'icon/cut-diamond/blue'];
  canvas.add(
    column({ w: 600, h: 800 }, [
      row(
        {},
        pictures.map(p => sprite(p, 60)),
      ),
    ]),
  );
  const fly = (): void => {
    void CommonAnimationHelper.PlayRewardCollectEffect(pb.PROP_ID.PROP_ID_COIN, canvas, { x: 200, y: 400 });
    void CommonAnimationHelper.PlayRewardCollectEffect(pb.PROP_ID.PROP_ID_GEM, canvas, { x: 520, y: 400 });
  };
  fly();
  // Flights start again every 700 ms, whatever moment the picture is taken at. Nothing stops the
  // timer but the end of the page.
  setInterval(fly, 700);
}

/**
 * The keys are the names that `?view=` accepts besides those of the gallery.
 */
export const scenes: Readonly<Record<string, (canvas: Node) => Promise<void>>> = { attributes, rewards };
