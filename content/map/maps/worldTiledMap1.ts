import { tasks } from '#content/world';
import { mapOf } from '../mapOf';

const tree = (kind: string, unitID: number, ground = '.') => ({ ground, picture: `Nature/${kind}`, unitID });

/** The first map: a city where two roads meet, a wood and a mountain in the north, fields and a river in the south. */
export default mapOf({
  plan: `
-----~~~~~---~~~~~~~~------~~~~~~~~~~~~~
-___------------------_____------------~
-_T_____________--____...T___--_______-~
-_...T____.....____...Tm...._____...._-~
-__...""P"""...T...........T^^^^^.T.._-~
--_.s"""PP""P"......,......^IR^^^^..._-~
~-__P"""P""P""".....,......^^^^^g^R.._-~
~-__""P"""""P"""T...,.....^R^^^^^^^I._-~
~--__"Pw""PP"PPP....,..T..^I^^^^^^^^._-~
~--__P"""""P""""....,.....^^^^^^^^Ig._-~
~--_"P""""P""wP.....,.....^^I^^^I^^.._-~
~-__""""""P"""......,.....^^^^^^^^..._-~
~-__""""P"PP...s....,....b--^^^^^...._-~
~-__.P"""w".........,......--^^^..m.._-~
~-_..T"P".T.........,......--T......._-~
~-_..b..............,.T.....--......._-~
~-_......T..........,........--......_-~
~-_...T....T......,,,,..T.....--....T_-~
~-_.....T.........,,,,........--...._-~~
~-__...........m..,K,,........--...._-~~
~-__..............H,,H........--...._-~~
~-__,,,,,,,,,,,,,,,,,,,,,,,,,##,,,,,_-~~
~-__............V...,...A....--....._-~~
~-_...T.............,.T.....--....T._-~~
--_.................,.......--..s...._-~
-__...T.T.........T.,..T....--......._-~
-__....m===...W.....,.......--......._-~
-__.s..======.......,........--..T..._-~
-__...=======.......,......bT.--....._-~
-__...=======.....s.,..........--...._-~
--__..=======m......,..T.......--...._-~
~-__..=======.......,....s.....s--m.._-~
~--_.T.=====....T...,.........m--..b._-~
~--__...............,...T......--...._~~
~~-__.m........T....,..........--..._-~~
~~-_T__..........___,..m......--...._-~~
~--_______....___---___-------__..__-~~~
~-_-----_______-------______----____--~~
~---------------~~~~~-----------------~~
~--~~~~~~~---~~~~~~~~~-----~~~~~~~~~~~~~`,
  ground: {
    '~': ['Ground/deep'],
    '-': ['Ground/water1', 'Ground/water2'],
    _: ['Ground/sand1', 'Ground/sand2'],
    '.': ['Ground/grass1', 'Ground/grass2', 'Ground/grass4', 'Ground/grass1', 'Ground/grass3'],
    '"': ['Ground/dark1', 'Ground/dark1', 'Ground/dark2'],
    '^': ['Ground/rock1'],
    '=': ['Ground/field'],
    ',': ['Ground/path1', 'Ground/path2'],
    '#': ['Ground/planks'],
  },
  blocked: '~-KHVAW',
  things: {
    K: { ground: ',', picture: 'Buildings/castle', unitID: 5000001 },
    H: { ground: ',', picture: 'Buildings/house', unitID: 5000002 },
    V: { ground: '.', picture: 'Buildings/tavern', unitID: 5000003 },
    A: { ground: '.', picture: 'Buildings/barracks', unitID: 5000004 },
    W: { ground: '.', picture: 'Buildings/mill', unitID: 5000005 },
    T: tree('oak', 5000011),
    P: tree('fir', 5000012, '"'),
    I: { ground: '^', group: 'materialLayer', point: 'material' },
    R: { ground: '^', group: 'materialLayer', point: 'material' },
    s: { ground: '.', group: 'materialLayer', point: 'material' },
    b: { ground: '.', group: 'materialLayer', point: 'material' },
    m: { ground: '.', group: 'monsterLayer', point: 'monster' },
    w: { ground: '"', group: 'monsterLayer', point: 'monster' },
    g: { ground: '^', group: 'monsterLayer', point: 'monster' },
  },
  places: { 4: [9, 9], 5: [31, 9], 7: [36, 32], 8: [20, 19], 9: [16, 23], 10: [24, 23], 11: [30, 22], 12: [9, 30], 13: [28, 34] },
  tasks: {
    [tasks.firstRescue.id]: [34, 33],
    [tasks.islandSlimes.id]: [35, 31],
    [tasks.islandWood.id]: [33, 34],
    [tasks.secondRescue.id]: [34, 30],
    [tasks.islandMist.id]: [36, 30],
    [tasks.leaveIsland.id]: [35, 28],
    [tasks.villageMist.id]: [30, 21],
    [tasks.openPub.id]: [20, 20],
    [tasks.clearFields.id]: [27, 8],
    [tasks.chopWood.id]: [23, 22],
    [tasks.levelHeroes.id]: [31, 11],
    [tasks.passMist.id]: [20, 31],
  },
});
