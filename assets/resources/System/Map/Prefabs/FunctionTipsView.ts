import { attach, column, free } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { FunctionTipsView } from '#map/world/functions/FunctionTipsView';

export default () => {
  const tipLabel = label('', { look: 'rim', size: 38, w: 540, wrap: true, align: 'center' });
  const subTipLabel = label('', { look: 'rim', w: 540, wrap: true, align: 'center' });
  const tipOpacity = column({ w: 600, bg: 'bandGold', pad: [22, 20], gap: gap.xs }, [tipLabel, subTipLabel]);
  const rest = free({}, [tipOpacity]);
  rest.y = 200;
  return attach(free({}, [rest]), FunctionTipsView, { tipLabel, subTipLabel, tipOpacity });
};
