import { dayCount, midnight } from './calendar';
import type { Peer } from './Peer';
import { Player } from './Player';
import { type SimulatedPlayer, simulatePlayers } from './rules/simulatedPlayers';
import type { ServerEntry } from './servers';
import { type Keeper, Parts, type PartType } from './state/Parts';
import type { SaveFolder } from './state/SaveFolder';

const SETTLED_DAY = 30;

/** One of the servers that players choose from, with its roles and their shared data. */
export class GameServer {
  readonly id: number;
  readonly name: string;
  readonly isSettled: boolean;
  /**
   * When the server opened (Unix seconds): midnight of the day on which it was first used, or about a month earlier on a settled server.
   */
  readonly openedAt: number;
  readonly players: Player[];
  readonly peer: Peer;
  /** @internal */
  readonly keeper: Keeper;
  private readonly parts: Parts<GameServer>;
  private readonly folder: SaveFolder | undefined;
  private invented: readonly SimulatedPlayer[] | undefined;
  private isChanged = false;

  constructor(peer: Peer, { id, name, isSettled }: ServerEntry, folder: SaveFolder | undefined) {
    this.id = id;
    this.name = name;
    this.isSettled = isSettled;
    this.peer = peer;
    this.folder = folder;
    this.keeper = { ledger: peer.ledger, now: () => this.now, changed: () => void (this.isChanged = true) };
    const saved = folder?.read(id);
    this.openedAt = saved?.openedAt ?? midnight(this.now, isSettled ? 1 - SETTLED_DAY : 0);
    this.parts = new Parts<GameServer>(this, this.keeper, saved?.parts);
    this.players = saved?.players.map((player, i) => new Player(this, i + 1, player)) ?? [];
  }

  /** The current time in Unix seconds. */
  get now(): number {
    return Math.floor(this.peer.now() / 1000);
  }
  /** The server's day, counted from 1. */
  get day(): number {
    return dayCount(this.openedAt, this.now);
  }
  /** Simulated players for boards, guilds and arenas, the strongest first. They are the same after each start. */
  get simulatedPlayers(): readonly SimulatedPlayer[] {
    return (this.invented ??= simulatePlayers(this));
  }

  /** Returns a part of the players' shared data, such as guilds. See `Player.part`. */
  part<T extends object>(Type: PartType<GameServer, T>, key?: number | string): T {
    return this.parts.get(Type, key);
  }

  /** Returns the account's role on this server. Creates it if necessary. */
  enter(openID: string): Player {
    let player = this.players.find(one => one.openID === openID);
    if (!player) {
      player = new Player(this, this.players.length + 1, { openID, createdAt: this.now, parts: {} });
      this.players.push(player);
      this.isChanged = true;
    }
    return player;
  }

  /** @internal */
  save(): void {
    if (!this.isChanged) return;
    this.folder?.write(this.id, { openedAt: this.openedAt, parts: this.parts.saved, players: this.players.map(player => player.saved) });
    this.isChanged = false;
  }
}
