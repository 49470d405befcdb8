/** After a whole run of the tests: fails if a request of the client got a good answer in none of them, as nothing hears a mistake in it. */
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
  console.error(`No played test sends these; go down their road in one, or say in ${import.meta.filename} why there is none:`);
  console.error(`  ${left.join('\n  ')}`);
  process.exitCode = 1;
}
