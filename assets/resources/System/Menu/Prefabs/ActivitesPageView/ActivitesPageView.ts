import { attach, stack } from '#kit/node';
import { iconHeight, iconSize } from '#resources/System/Menu/entry';
import { ActivitesPageView } from '#ui/menu/icons/ActivitesPageView';

export default () => {
  const pageContainer = stack({ w: iconSize, h: iconHeight });
  return attach(stack({ w: iconSize, h: iconHeight }, [pageContainer]), ActivitesPageView, { pageContainer });
};
