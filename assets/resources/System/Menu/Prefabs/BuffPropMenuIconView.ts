import { BuffPropMenuIconView } from '#items/buffs/BuffPropMenuIconView';
import { entry } from '../entry';

export default () => entry(BuffPropMenuIconView, ['icon/health-potion/red', '增益'], {});
