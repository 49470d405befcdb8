/** One role on the test server. Each subsystem keeps its own part of the player, made when first asked for. */
export class Player {
  readonly openID: string;
  readonly serverID: number;
  readonly uid: string;
  readonly roleID: string;
  private readonly parts = new Map<new (player: Player) => object, object>();

  constructor(openID: string, serverID: number, number: number) {
    this.openID = openID;
    this.serverID = serverID;
    this.uid = String(100_000 + number);
    this.roleID = `${serverID}${String(number).padStart(6, '0')}`;
  }

  part<T extends object>(Type: new (player: Player) => T): T {
    let part = this.parts.get(Type) as T | undefined;
    if (!part) {
      part = new Type(this);
      this.parts.set(Type, part);
    }
    return part;
  }
}
