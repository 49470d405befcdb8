import { table } from '#content/table';
import { goods } from '../items';

export default table('PropShowConditionList', [{ PropID: goods.dungeonScroll.id, Value: 1 }], { refs: { PropID: 'PropList.PropID' } });
