/*
 * Reads and writes a map's line-ups through requests to the game server. Opening the selection
 * first fetches the saved teams, puts them into the caller's params and then shows the view with
 * that same object. Saving checks team sizes locally, flattens attack and defence teams into one
 * list and sends it. Both paths judge the reply by its head code.
 */
import type { SelectTeamConfig } from '#heroes/team/lineUp/BaseSelectTeamView';
import { pb } from '#protocol/pb';
import { services } from '../services';

/** Opens the hero selection for a map, with its current line-up. */
export async function openSelectTeamView(params: SelectTeamConfig | undefined): Promise<void> {
  if (!params?.mapType) return;
  const reply = await services.GameNetService.sendReq(new pb.GetLineUpHeroInfoReq({ MapType: params.mapType }));
  if (!isSuccess(reply)) return;
  const info = reply!.LineUpHeroInfo;
  if (info) {
    params.totalChangedHeros = info.LineUpHeroes;
    // Sorts a copy, so the reply's own list keeps its order. The higher type comes first, then the
    // lower index: (1,0), (2,1), (2,0) becomes (2,0), (2,1), (1,0).
    params.startHeroItems = [...info.LineUpHeroItems].sort((a, b) => b.LineUpType - a.LineUpType || a.LineupIndex - b.LineupIndex);
  }
  await services.GameViewCtrl.showBaseSelectTeamView(params);
}

/** Sets the line-up for a map. Each team is a list of unit ids. Resolves to true if the server accepted it. */
export async function setHeroTeam(mapType: number, attackTeams?: number[][] | null, defendTeams?: number[][] | null): Promise<boolean> {
  attackTeams ??= [];
  defendTeams ??= [];
  const teams = [...attackTeams, ...defendTeams];
  const maxHeroes = services.TeamModule.Data.StartingMax.Value;
  // Without any team, or with one above the limit, nothing is sent.
  if (!teams.length || teams.some(({ length }) => length > maxHeroes)) return false;

  const { LINE_UP_HERO_TYPE_ATTACK, LINE_UP_HERO_TYPE_DEFEND } = pb.LINE_UP_HERO_TYPE;
  const LineUpHeroes = [...lineUp(LINE_UP_HERO_TYPE_ATTACK, attackTeams), ...lineUp(LINE_UP_HERO_TYPE_DEFEND, defendTeams)];
  return isSuccess(await services.GameNetService.sendReq(new pb.SetLineUpHeroInfoReq({ MapType: mapType, LineUpHeroes })));
}

function lineUp(type: pb.LINE_UP_HERO_TYPE, teams: number[][]): pb.LineUpHeroItem[] {
  // The index restarts at 0 for each type, so a team is identified by type and index together.
  return teams.map((UnitIDs, LineupIndex) => new pb.LineUpHeroItem({ LineUpType: type, LineupIndex, UnitIDs }));
}

const isSuccess = (reply: { Head: pb.RspHead | null } | null) => reply?.Head?.Code === 0;
