/** After a whole run of the tests: names the requests of the client that got no good answer in any played one. */
import { answeredIn } from '../play/watch/answered';
import { kinds } from './kinds';

const answered = answeredIn();
const left = kinds.filter(kind => !answered.has(kind));
console.log(`${kinds.length - left.length} of ${kinds.length} requests were answered in some test.`);
if (left.length) console.log(`No played test sends these, so nothing hears a mistake in them:\n  ${left.join('\n  ')}`);
