import { UnitPoolManager } from '#battle/display/UnitPoolManager';
import { assets } from '#engine/assets/assets';
import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import { replaceService, services } from '#framework/services';
import { gallery } from '#kit/gallery';
import { row } from '#kit/node';
import { sprite } from '#kit/show';
import { pb } from '#protocol/pb';
import { CommonAttrInfoView } from '#ui/widgets/attributes/CommonAttrInfoView';
import { CommonAnimationHelper } from '#ui/widgets/motion/CommonAnimationHelper';
import { ground } from './battle';
import { openEmptyCanvas } from './scene';

const { ATTR_SHOW_TYPE_ADVANCED, ATTR_SHOW_TYPE_SPECIAL } = pb.ATTR_SHOW_TYPE;
const names = ['暴击率', '闪避率', '命中率', '吸血', '反伤', '破甲', '火焰伤害', '冰霜伤害', '毒素伤害'];
const firstType = 20;
const rows = names.map(
  (_, i) =>
    new pb.AttrShowRow({
      AttrType: firstType + i,
      IsShow: true,
      ShowType: i < 5 ? ATTR_SHOW_TYPE_ADVANCED : ATTR_SHOW_TYPE_SPECIAL,
    }),
);
const texts = {
  getAttrLabel: (type: number) => names[type - firstType],
  getAttrValueText: (_: number, value: number) => `${(value / 100).toFixed(2)}%`,
  getAttrShowMap: () => new Map(rows.map(row => [row.AttrType, row])),
};

async function attributes(): Promise<void> {
  await import('../ModuleMap');
  replaceService('AttributeUtility', texts);
  services.TeamModule.Data.TeamLevel.Value = 60;
  const prefab = await assets.load<Prefab>('System/Common/Prefabs/AttrInfoView/CommonAttrInfoView');
  const view = openEmptyCanvas().add(prefab.instantiate()).need(CommonAttrInfoView);
  const attributeData = { getAttrItemValue: (type: pb.ATTR_TYPE) => (type < firstType ? 18_460 : type * 57) };
  await view.onShow({ attributeData, mainTittleName: '英雄属性', powerValue: 928_500 });
}

/** Coins and gems fly, again and again. */
async function rewards(): Promise<void> {
  await UnitPoolManager.Instance.createCacheNode();
  const canvas = openEmptyCanvas();
  ground(canvas);
  canvas.add(row({ gap: 200 }, [sprite('icon/two-coins', 60), sprite('icon/cut-diamond/blue', 60)]));
  const fly = (): void => {
    void CommonAnimationHelper.PlayRewardCollectEffect(pb.PROP_ID.PROP_ID_COIN, canvas, { x: 200, y: 400 });
    void CommonAnimationHelper.PlayRewardCollectEffect(pb.PROP_ID.PROP_ID_GEM, canvas, { x: 520, y: 400 });
  };
  fly();
  setInterval(fly, 700);
}

const shown = (make: () => Node) => () => openEmptyCanvas().add(make());
export const kit = {
  ...Object.fromEntries(Object.entries(gallery).map(([name, make]) => [name, shown(make)])),
  attributes,
  rewards,
};
