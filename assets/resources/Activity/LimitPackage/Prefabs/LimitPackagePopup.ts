import { LimitPackagePopup } from '#activities/packs/limited/limitPackageViews';
import { popup } from '#kit/frames';
import { label } from '#kit/show';
import { view } from '#resources/Common/view';
import { packCard } from '../packCard';

export default () => {
  const itemView = packCard();
  const hint = label('点击空白区域关闭界面', { look: 'rim', size: 'small', colour: 'dim', pin: { bottom: -44 } });
  return view(popup('限时礼包', {}, [itemView, hint]), LimitPackagePopup, { itemView });
};
