/** Run after all tests. Fails if a request of the client never got a successful reply, since no test would notice a mistake in it. */
import { answeredIn } from '../play/watch/answered';
import { kinds } from './kinds';

/** Requests that a module has, but that nothing in the client calls. */
const uncalled: Readonly<Record<string, string>> = {
  GetTrialTowerHeroTeamInfoReq: 'the line-up comes with the record of the tower',
  GetUserRankInfoReq: 'each board brings the place of the player himself',
  UnEquipDaemonReq: 'a daemon only moves from hero to hero',
};

const answered = answeredIn();
const left = kinds.filter(kind => !answered.has(kind) && !uncalled[kind]);
if (left.length) {
  console.error(`No played test gets a good reply to these. Send them in one, or say in ${import.meta.filename} why that can't be:`);
  console.error(`  ${left.join('\n  ')}`);
  process.exitCode = 1;
}
