import { table } from '#content/table';
import { gemPacks, purchase } from '../goods';

/** Everything that costs money. Other features add their rows with `moreRows`. */
export default table(
  'PurchaseList',
  gemPacks.map(({ id, yuan }, i) => purchase(id, yuan, `gems_${i + 1}`)),
  { unique: 'PurchaseID', texts: { LanguageKey: 'purchase_goods_name_' } },
);
