/** Commands that operators can enter in the chat, starting with a slash. */
import { pb } from '#protocol/pb';
import type { GameServer } from '../GameServer';
import type { Player } from '../Player';
import { ensure, ensureCount, refuse } from '../refuse';
import { setPaymentClosed } from '../rules/purchases';
import { ban, pardon } from './bans';
import { Closures, closableModes } from './closures';

const Kind = pb.BAN_ACC_REASON_TYPE;
const banKinds = new Map([
  ['account', Kind.BAN_ACC_REASON_TYPE_BANNED],
  ['role', Kind.BAN_ACC_REASON_TYPE_BANNED_ROLE],
  ['chat', Kind.BAN_ACC_REASON_TYPE_BANNED_PROHIBITION],
  ['alone', Kind.BAN_ACC_REASON_TYPE_BANNED_STANDALONE],
  ['rank', Kind.BAN_ACC_REASON_TYPE_BANNED_RANK],
]);

/**
 * Takes any of the three IDs. An openID shared by several roles finds the first of them in the
 * list.
 */
const playerOf = ({ players }: GameServer, id: string): Player =>
  players.find(({ openID, uid, roleID }) => [openID, uid, roleID].includes(id)) ?? refuse();
const modeOf = (word: string) => closableModes.find(mode => mode === word) ?? refuse();

/** Returns all scheduled activities whose type contains the word, such as those of a festival. */
function activitiesOf({ peer }: GameServer, word = '') {
  // The word must begin right after an underscore but may be cut short: qixi and qi both match a
  // name containing _QIXI. An empty word matches nothing, so the command is refused below instead
  // of touching every activity.
  const types = Object.entries(pb.ACTIVITY_TYPE).flatMap(([name, type]) => (word && name.includes(`_${word.toUpperCase()}`) ? type : []));
  const plans = [...peer.handlers.activities.values()].filter(plan => plan.runs !== 'triggered' && types.includes(plan.ActivityType));
  ensure(plans.length);
  return plans;
}

interface Command {
  /** Description of the arguments. */
  readonly usage: string;
  /** Runs the command. Refuses invalid arguments. */
  run(server: GameServer, ...words: string[]): void;
}

const commands: Record<string, Command> = {
  ban: {
    usage: `ID ${[...banKinds.keys()].join('|')} 分钟`,
    run(server, id, kind, minutes) {
      // Operators enter minutes, bans count seconds: 10 becomes 600. A missing word becomes NaN.
      ensureCount(60 * Number(minutes));
      ban(playerOf(server, id), banKinds.get(kind) ?? refuse(), 60 * Number(minutes));
    },
  },
  pardon: { usage: 'ID', run: (server, id) => pardon(playerOf(server, id)) },
  kick: {
    usage: 'ID',
    run: (server, id) =>
      playerOf(server, id).push(pb.BroadcastSrvCloseConnect, {
        DisconnectReason: pb.SERVER_DISCONNECT_REASON.SERVER_DISCONNECT_REASON_SRV_CLOSE,
      }),
  },
  pay: {
    usage: 'ID on|off',
    run(server, id, state) {
      // Checked strictly, since the next line would take any other word for on.
      ensure(state === 'on' || state === 'off');
      setPaymentClosed(playerOf(server, id), state === 'off');
    },
  },
  close: { usage: closableModes.join('|'), run: (server, mode) => void server.part(Closures).modes.add(modeOf(mode)) },
  open: { usage: closableModes.join('|'), run: (server, mode) => void server.part(Closures).modes.delete(modeOf(mode)) },
  start: {
    usage: '活动类型，如 qixi',
    // Reaches each player of this server. Those for whom the activity is already found are
    // skipped, so repeating the command doesn't start it twice.
    run(server, word) {
      for (const { ActivityType, ActivityID } of activitiesOf(server, word))
        for (const { activities } of server.players)
          if (!activities.find({ ActivityType, ActivityID })) activities.start(ActivityType, { ActivityID });
    },
  },
  end: {
    usage: '活动类型，如 qixi',
    // Ends by type alone, whereas start also passes the activity's ID.
    run(server, word) {
      for (const { ActivityType } of activitiesOf(server, word)) for (const { activities } of server.players) activities.end(ActivityType);
    },
  },
  say: {
    usage: '公告',
    run({ players }, ...words) {
      // The text arrives split at white space and is joined with single spaces, so wider gaps
      // shrink to one.
      ensure(words.length);
      for (const player of players) player.push(pb.BroadcastNoticeBarMsg, { NoticeBarMsgs: [{ Content: words.join(' '), IsReal: true }] });
    },
  },
};

/** Runs a command line, and returns the text for the operator. */
export function runCommand(server: GameServer, line: string): string {
  // Drops the slash and splits the rest: "/ban 7 chat 10" gives the name ban and the words 7, chat
  // and 10. A lone slash gives an empty name, which is answered with the list of commands.
  const [name, ...words] = line.slice(1).trim().split(/\s+/);
  // Looks at own keys only, or words such as constructor would be found on the prototype and pass
  // for commands.
  if (!Object.hasOwn(commands, name)) return `指令：/${Object.keys(commands).join(' /')}`;
  const { usage, run } = commands[name];
  // The command runs inside act, whose result picks the answer: done, or how the command is used.
  return server.peer.act(() => run(server, ...words)) ? `已执行 ${line}` : `用法：/${name} ${usage}`;
}
