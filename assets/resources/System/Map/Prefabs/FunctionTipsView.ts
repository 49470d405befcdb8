import { attach, column, edges, free } from '#kit/node';
import { label } from '#kit/show';
import { SaveAreaComponent } from '#ui/views/SafeAreaComponent';
import { FunctionTipsView } from '#world/functions/FunctionTipsView';

export default () => {
  const tipLabel = label('', { look: 'title', size: 32, w: 400, wrap: true, align: 'center' });
  const subTipLabel = label('', { look: 'rim', size: 20, w: 400, wrap: true, align: 'center' });
  const tipOpacity = column({ w: 440, bg: 'bandGold', pad: [4, 20] }, [tipLabel, subTipLabel]);
  const rise = free({ w: 0, h: 0 }, [tipOpacity]);
  const line = free({ w: 0, h: 0, pin: { top: 0 } }, [rise]);
  attach(line, SaveAreaComponent, {});
  return attach(free({ pin: edges }, [line]), FunctionTipsView, { tipLabel, subTipLabel, tipOpacity, rise, line });
};
