/** Makes every texture folder of the game paintable. Loaded after the first screen: it brings the outlines of all items along. */
import { addOutlines } from '../icons/icon';
import items from '../icons/items.gen.json';
import '../pictures';
import './dungeons';
import './activities';
import './faces';
import './funds';
import './gear';
import './goods';
import './grades';
import './heroes';
import './land';
import './limitedPacks';
import './menus';
import './offers';
import './others';
import './powers';
import './shop';
import './signIns';
import './recruit';
import './skills';
import './travel';
import './social';
import './units';
import '../scenes/scenes';
import '../scenes/emblems';

addOutlines(items);
