import { HelpView } from '../../../../../src/ui/popups/HelpView';
import { popup } from '../../../kit/frames';
import { scroll } from '../../../kit/lists';
import { column } from '../../../kit/node';
import { rich } from '../../../kit/show';
import { view } from '../../view';

export default () => {
  const desc = rich('', { wrap: true, lineHeight: 34 });
  const sheet = column({ bg: 'paper', pad: 24, align: 'stretch', grow: 1 }, [scroll({ grow: 1, align: 'stretch' }, [desc])]);
  const frame = popup('规则说明', { w: 620, h: 640 }, [sheet]);
  return view(frame, HelpView, { tittle: frame.title, desc, clickEmptyEnabled: true });
};
