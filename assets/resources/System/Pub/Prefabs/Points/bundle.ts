import { prefabFolder } from '#engine/assets/prefabFolder';
import { flyingIcon } from '#resources/System/Animation/flyingIcon';

/** A chunk of its own: the launch asks for it, long before the recruitment opens. */
export default prefabFolder({ './Points.ts': { default: () => flyingIcon('icon/scroll-unfurled/paper') } });
