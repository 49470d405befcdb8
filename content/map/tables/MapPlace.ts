/*
 * Sorts the places of each map into villages, camps and fields, with one row for each place.
 */
import { table } from '#content/table';
import { maps } from '#content/world';
import { pb } from '#protocol/pb';

const { MAP_PLACE_TYPE_VILLAGE: village, MAP_PLACE_TYPE_CAMP: camp, MAP_PLACE_TYPE_FIELD: field } = pb.MAP_PLACE_TYPE;

/**
 * Numbers count per map, so place 1 exists on all four. A new number in a homeland zone's place or
 * places needs its entry in these lists too.
 */
const places = ({ id }: { id: number }, PlaceType: pb.MAP_PLACE_TYPE, ...ids: number[]) =>
  ids.map(PlaceID => ({ MapID: id, MapType: pb.MAP_TYPE.MAP_TYPE_WORLD, PlaceID, PlaceType }));

/** The kinds of places, by the numbers that the maps' zones give them. */
export default table('MapPlace', [
  ...places(maps.homeland, village, 8),
  ...places(maps.homeland, camp, 2, 3, 11),
  ...places(maps.homeland, field, 1, 4, 6, 12, 13, 14, 15, 16, 17, 19, 24, 27, 28),
  ...places(maps.northland, camp, 1),
  ...places(maps.northland, field, 2, 3, 4, 5, 6),
  ...places(maps.treasureCave, field, 1),
  ...places(maps.farLand, field, 1),
]);
