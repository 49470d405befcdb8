import { ActivitesPageView } from '../../../../../../src/ui/menu/icons/ActivitesPageView';
import { attach, stack } from '../../../../kit/node';
import { iconHeight, iconSize } from '../../entry';

export default () => {
  const pageContainer = stack({ w: iconSize, h: iconHeight });
  return attach(stack({ w: iconSize, h: iconHeight }, [pageContainer]), ActivitesPageView, { pageContainer });
};
