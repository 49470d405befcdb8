import { prefabFolder } from '#engine/assets/prefabFolder';
import { goodsFrame } from '#kit/show';
import { pb } from '#protocol/pb';
import { flyingIcon } from '#resources/System/Animation/flyingIcon';

/** This is a chunk of its own, since the launch asks for it long before the recruitment opens. */
export default prefabFolder({
  './Points.ts': { default: () => flyingIcon(goodsFrame(pb.PROP_ID.PROP_ID_HERO_PUB_UP_POINT), true) },
});
