import { pb } from '#protocol/pb';
import { services } from '../services';

export interface SelectTeamParams {
  mapType?: number;
  totalChangedHeros?: readonly Pick<pb.BriefHeroInfo, 'UnitID' | 'Power'>[];
  startHeroItems?: readonly { readonly UnitIDs: readonly number[] }[];
  [more: string]: unknown;
}

/** Opens the choice of heroes for a map, with those that are lined up there now. */
export async function openSelectTeamView(params: SelectTeamParams | undefined): Promise<void> {
  if (!params?.mapType) return;
  const request = new pb.GetLineUpHeroInfoReq();
  request.MapType = params.mapType as pb.MAP_TYPE;
  const reply = await services.GameNetService.sendMsg(request);
  if (!succeeded(reply)) return;
  const info = reply!.LineUpHeroInfo;
  if (info) {
    params.totalChangedHeros = info.LineUpHeroes;
    params.startHeroItems = [...info.LineUpHeroItems].sort((a, b) => b.LineUpType - a.LineUpType || a.LineupIndex - b.LineupIndex);
  }
  await services.GameViewCtrl.showBaseSelectTeamView(params);
}

/** Lines up heroes for a map, each team a list of unit ids. True when the server took it. */
export async function setHeroTeam(mapType: number, attackTeams?: number[][] | null, defendTeams?: number[][] | null): Promise<boolean> {
  attackTeams ??= [];
  defendTeams ??= [];
  const teams = [...attackTeams, ...defendTeams];
  const most = services.TeamModule.Data.StartingMax.Value;
  if (!teams.length || teams.some(({ length }) => length > most)) return false;

  const { LINE_UP_HERO_TYPE_ATTACK, LINE_UP_HERO_TYPE_DEFEND } = pb.LINE_UP_HERO_TYPE;
  const request = new pb.SetLineUpHeroInfoReq();
  request.MapType = mapType as pb.MAP_TYPE;
  request.LineUpHeroes = [...lineUp(LINE_UP_HERO_TYPE_ATTACK, attackTeams), ...lineUp(LINE_UP_HERO_TYPE_DEFEND, defendTeams)];
  return succeeded(await services.GameNetService.sendMsg(request));
}

function lineUp(type: pb.LINE_UP_HERO_TYPE, teams: number[][]): pb.LineUpHeroItem[] {
  return teams.map((UnitIDs, LineupIndex) => new pb.LineUpHeroItem({ LineUpType: type, LineupIndex, UnitIDs }));
}

const succeeded = (reply: { Head: pb.RspHead | null } | null) => reply?.Head?.Code === 0;
